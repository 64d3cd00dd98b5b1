/*
 * Turns a number of seconds into one of three displays: a finished text, a row of days and hours,
 * or a clock. `init`, `updateTime` and each layout setter that gets a new value lead to `refresh`,
 * which hides all the nodes and lets one show method bring back those it needs. Nodes are made on
 * first use and then kept, so a style change goes both to the nodes that exist and to the fields
 * that later ones read.
 */
#include "ui/time/LocalizedTimeLabel.h"

#include "data/DateUtil.h"
#include "engine/base/Truncate.h"
#include "framework/core/QNNumber.h"
#include "framework/core/time/QNTimerUtil.h"
#include "ui/time/ClockText.h"
#include "ui/util/Fitted.h"
#include "ui/util/UIText.h"

using quarn2d::QNNumber;
using quarn2d::QNTimerUtil;

LocalizedTimeLabel::LocalizedTimeLabel() : unitSpaceWidth(fitted(13)) {}

// The fields are filled before `refresh`, because the first digits are made from `folder` and the
// first texts from the font sizes.
bool LocalizedTimeLabel::init(double newSeconds, const std::string& newFolder, float fontSize) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    seconds = newSeconds;
    folder = newFolder;
    unitFontSize = finishedFontSize = fontSize;
    refresh();
    return true;
}

void LocalizedTimeLabel::updateTime(double newSeconds) {
    seconds = newSeconds;
    refresh();
}

void LocalizedTimeLabel::refresh() {
    for (Node* node : std::initializer_list<Node*>{clock, daysNumber, daysUnit, hoursNumber, hoursUnit, finishedText}) {
        if (node) node->setVisible(false);
    }
    // Half a second left is not over yet: it truncates to 0 and shows the clock at zero.
    const bool isOver = seconds <= 0 || QNNumber::isDoubleEqual(seconds, 0);
    const int time = isOver ? 0 : truncated<int>(seconds);
    if (isOver && finishedTextEnabled) {
        showFinishedLabel();
    } else if (time >= kDailySecondsPerDay) {
        // 183600 seconds give 183600 / 86400 = 2 days and 183600 / 3600 = 51 hours, of which 51 %
        // 24 = 3 are shown.
        showUnitTimeLabel(time / kDailySecondsPerDay, time / kSecondsPerHour % kHoursPerDay);
    } else {
        showCoolTimeLabel(time);
    }
}

void LocalizedTimeLabel::showFinishedLabel() {
    showText(finishedText, uiText("Common.Finished"), finishedFontSize);
    const Size& size = finishedText->getContentSize();
    setContentSize(size);
    finishedText->setPosition(Vec2(size) / 2 + finishedTextOffset);
}

void LocalizedTimeLabel::showCoolTimeLabel(int time) {
    showDigits(clock, clockText(time));
    setContentSize(clock->getContentSize());
    clock->setPosition(Vec2(getContentSize()) / 2);
}

void LocalizedTimeLabel::showUnitTimeLabel(int days, int hours) {
    const float space = QNTimerUtil::hasSpace() ? unitSpaceWidth : 0;
    showDigits(daysNumber, std::to_string(days));
    const float height = daysNumber->getContentSize().height;

    float x = 0;
    // `x` is the right edge of the row so far. A node 30 wide with an offset of 2 at `x` = 20 gets
    // its middle at 37 and moves `x` to 52, so the offset also pushes what follows.
    auto place = [&x, height](Node* node, const Vec2& offset) {
        const float width = node->getContentSize().width;
        node->setPosition(Vec2(x + width / 2, height / 2) + offset);
        x += width + offset.x;
    };
    place(daysNumber, Vec2());
    // Whole days take the long word after a space. With hours, the short words follow their
    // numbers directly and the space parts the two pairs.
    if (hours == 0) {
        x += space;
        showText(daysUnit, QNTimerUtil::localizedUnitDays(days, 0), unitFontSize);
        place(daysUnit, unitTextOffset);
    } else {
        showText(daysUnit, QNTimerUtil::localizedUnitDaysShort(days, 0), unitFontSize);
        place(daysUnit, unitTextOffset);
        x += space;
        showDigits(hoursNumber, std::to_string(hours));
        place(hoursNumber, Vec2());
        showText(hoursUnit, QNTimerUtil::localizedUnitHoursShort(hours, 0), unitFontSize);
        place(hoursUnit, unitTextOffset);
    }
    setContentSize({x, height});
}

void LocalizedTimeLabel::showDigits(Digits*& digits, const std::string& text) {
    if (!digits) {
        digits = Digits::create(text, folder);
        digits->setCharacterOffset(numCharacterOffset);
        addChild(digits);
    }
    digits->setString(text);
    digits->setVisible(true);
}

// `fontSize` counts only when the label is made; later sizes come through `setFontSize`. Colour
// and shadow are applied here because earlier setter calls had no label to reach.
void LocalizedTimeLabel::showText(Label*& label, const std::string& text, float fontSize) {
    if (!label) {
        label = uiLabel(text, fontSize);
        label->setTextColor(textColor);
        if (shadowEnabled) label->enableShadow(shadowColor, shadowOffset);
        addChild(label);
    }
    label->setString(text);
    label->setVisible(true);
}

// Needs no `refresh`, as a colour does not change the layout.
void LocalizedTimeLabel::setTextColor(const Color4& color) {
    textColor = color;
    for (Label* label : {daysUnit, hoursUnit, finishedText}) {
        if (label) label->setTextColor(color);
    }
}

void LocalizedTimeLabel::enableTextShadow(const Color4& color, const Vec2& offset) {
    shadowEnabled = true;
    shadowColor = color;
    shadowOffset = offset;
    for (Label* label : {daysUnit, hoursUnit, finishedText}) {
        if (label) label->enableShadow(color, offset);
    }
}

// The digits get the offset before `change` refreshes, so the row is measured with the new
// spacing.
void LocalizedTimeLabel::setNumCharacterOffset(const Vec2& offset) {
    for (Digits* digits : {clock, daysNumber, hoursNumber}) {
        if (digits) digits->setCharacterOffset(offset);
    }
    change(numCharacterOffset, offset);
}

void LocalizedTimeLabel::setUnitFontSize(float size) {
    setFontSize({daysUnit, hoursUnit}, size);
    change(unitFontSize, size);
}

void LocalizedTimeLabel::setFinishedFontSize(float size) {
    setFontSize({finishedText}, size);
    change(finishedFontSize, size);
}

// Starts from each label's own config, so that only the size changes.
void LocalizedTimeLabel::setFontSize(std::initializer_list<Label*> labels, float size) {
    for (Label* label : labels) {
        if (!label) continue;
        TTFConfig config = label->getTTFConfig();
        config.fontSize = size;
        label->setTTFConfig(config);
    }
}

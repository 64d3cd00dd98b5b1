#include "ui/time/TreasureCountdown.h"

#include "engine/base/Tell.h"
#include "engine/base/Truncate.h"
#include "framework/core/time/QNDateOnline.h"
#include "framework/core/time/QNTimerUtil.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/time/ClockText.h"
#include "ui/util/Fitted.h"
#include "ui/util/LocalizeUtil.h"
#include "ui/util/SpriteUtil.h"
#include "ui/util/UIText.h"
#include "ui/words/Timing.h"

#include <algorithm>

using quarn2d::QNDate;
using quarn2d::QNDateOnline;
using quarn2d::QNTimerUtil;

namespace {

constexpr int kHour = 3600;
constexpr int kDay = 24 * kHour;

constexpr UISpineAnimationID kCountdown{75};
constexpr float kClockFade = 1;

// Lengths are pixels of the layout. Those by language are in the order of CountdownStyle::ByLanguage.
constexpr float kOutline = 6;
constexpr Vec2 kShadowOffset(4, -4);
constexpr float kUnitGap = 2;
constexpr CountdownStyle::ByLanguage kUnitRise = {5, 4.5f, 1, 1, 4.5f, 5, 5, 5, 5, 5, 5, 4.5f, 5};
constexpr CountdownStyle::ByLanguage kHoursGap = {16, 2, 2, 2, 16, 16, 16, 16, 16, 16, 16, 16, 16};
constexpr CountdownStyle::ByLanguage kDaysSpace = {4, 1, 1, 1, 1, 4, 4, 4, 4, 4, 4, 4, 4};
constexpr CountdownStyle::ByLanguage kFinishRise = {-1, -1, -4, -4, -1, -1, -1, -1, -1, -4, -1, -1, -1};
// The long words push the still clock aside.
constexpr CountdownStyle::ByLanguage kClockShift = {0, 0, 0, 0, 0, -8, -7, -7, -6, -7, -9, -8, 0};

float fittedInLanguage(const CountdownStyle::ByLanguage& lengths) {
    return fitted(CountdownStyle::inGameLanguage(lengths));
}

void outline(Label* label, const Color4& color) {
    if (color.a > 0) label->enableOutline(color, static_cast<int>(fitted(kOutline)));
}

void hide(Node* node) {
    if (node) node->setVisible(false);
}

float widthOf(const Node* node) { return node->getContentSize().width; }

}

bool TreasureCountdown::init(double newEndDate, CountdownType newType) {
    if (!Node::init()) return false;
    endDate = newEndDate;
    type = newType;
    setOpacityCascading(true);
    initContentAndBG();
    initCountdown();
    updateTime();
    return true;
}

void TreasureCountdown::initContentAndBG() {
    const CountdownStyle::Frame& frame = getStyle().frame;
    setContentSize(fitted(frame.size));
    if (!frame.background) return;
    Sprite* background = SpriteUtil::createWithSpriteFrameName(frame.background);
    background->setPosition(fromMiddle(frame.backgroundOffset));
    background->setOpacityCascading(true);
    addChild(background);
}

void TreasureCountdown::initCountdown() {
    const CountdownStyle::Frame& frame = getStyle().frame;
    Node* icon = nullptr;
    if (frame.clockScale > 0) {
        icon = clock = UISpineLoader::sharedInstance()->getAnimation(UISpineFileID::TreasureCountdownAni, nullptr);
        if (clock) clock->setScale(frame.clockScale);
    } else {
        icon = clockPicture = SpriteUtil::createWithSpriteFrameName("TreasureCountdown/Clock.png");
        clockPicture->setOpacityCascading(true);
    }
    if (!icon) return;
    icon->setPosition(fromMiddle(frame.clockOffset));
    addChild(icon);
}

Vec2 TreasureCountdown::fromMiddle(const Vec2& offset) const { return Vec2(getContentSize()) / 2 + fitted(offset); }

void TreasureCountdown::startUpdateTime() {
    if (isScheduled(&TreasureCountdown::updateTime)) return;
    playCountdownSpine();
    schedule(&TreasureCountdown::updateTime, 1);
}

void TreasureCountdown::stopUpdateTime() {
    if (!isScheduled(&TreasureCountdown::updateTime)) return;
    stopCountdownSpine();
    unschedule(&TreasureCountdown::updateTime);
}

void TreasureCountdown::setEndDate(double date) {
    endDate = date;
    startUpdateTime();
}

void TreasureCountdown::setEndDateAndUpdate(double date) {
    endDate = date;
    updateTime();
}

void TreasureCountdown::follow(std::function<double()> date, std::function<void()> onEnd) {
    followedDate = std::move(date);
    followedEnd = std::move(onEnd);
    followDate();
}

void TreasureCountdown::followDate(float) {
    setEndDateAndUpdate(followedDate());
    const bool runs = getSecondsLeft() >= 0;
    tickWhile(this, runs, &TreasureCountdown::followDate);
    if (runs) return playCountdownSpine();
    stopCountdownSpine();
    tell(followedEnd);
}

void TreasureCountdown::playCountdownSpine() {
    if (isPlaying) return;
    isPlaying = true;
    if (clock) clock->setAnimation(kCountdown, true);
}

void TreasureCountdown::stopCountdownSpine() {
    if (!isPlaying) return;
    isPlaying = false;
    if (clock) clock->stopAnimation(kClockFade);
}

double TreasureCountdown::getSecondsLeft() const {
    const bool byServer = isServerTime && QNDateOnline::isUpdated();
    return endDate - (byServer ? QNDateOnline::serverDate() : QNDate::now())->getSecondsSince1970();
}

void TreasureCountdown::updateTime(float) {
    const double left = getSecondsLeft();
    if (left <= 0) {
        hide(timeLabel);
        hide(unitTime);
        displayFinishLabel();
        return stopUpdateTime();
    }
    hide(finishLabel);
    const int seconds = truncated<int>(left);
    if (seconds < kDay) {
        hide(unitTime);
        displayTimeLabel(seconds);
    } else {
        hide(timeLabel);
        displayUnitTime(seconds / kDay, seconds / kHour % 24);
    }
}

void TreasureCountdown::displayTimeLabel(int seconds) {
    const std::string text = clockText(seconds);
    if (!timeLabel) {
        const CountdownStyle::Time& time = getStyle().time;
        timeLabel = Digits::create(text, time.digits);
        timeLabel->setScale(time.scale);
        timeLabel->setCharacterOffset(fitted(time.clockSpacing, 0));
        timeLabel->setPosition(fromMiddle(time.offset));
        addChild(timeLabel);
    }
    timeLabel->setString(text);
    timeLabel->setVisible(true);
}

void TreasureCountdown::displayUnitTime(int days, int hours) {
    const CountdownStyle::Time& time = getStyle().time;
    if (!unitTime) {
        unitTime = Node::create();
        unitTime->setPosition(fromMiddle(time.offset));
        unitTime->setOpacityCascading(true);
        addChild(unitTime);
    }
    unitTime->setVisible(true);

    showNumber(daysNumber, days);
    float width = 0;
    if (hours == 0) {
        hide(hoursNumber);
        hide(hoursUnit);
        showUnit(daysUnit, QNTimerUtil::localizedUnitDays(days, 0));
        width = placeDays();
    } else {
        showUnit(daysUnit, QNTimerUtil::localizedUnitDaysShort(days, 0));
        showNumber(hoursNumber, hours);
        showUnit(hoursUnit, QNTimerUtil::localizedUnitHoursShort(hours, 0));
        width = placeDaysAndHours();
    }
    unitTime->setScale(time.scale * std::min(fitted(time.maxWidth) / width, 1.0f));
}

void TreasureCountdown::showNumber(Digits*& digits, int number) {
    const std::string text = std::to_string(number);
    if (!digits) {
        const CountdownStyle::Time& time = getStyle().time;
        digits = Digits::create(text, time.digits);
        digits->setCharacterOffset(fitted(time.digitSpacing, 0));
        unitTime->addChild(digits);
    }
    digits->setString(text);
    digits->setVisible(true);
}

void TreasureCountdown::showUnit(Label*& label, const std::string& text) {
    if (!label) {
        const CountdownStyle::UnitText& unit = getStyle().time.unit;
        label = uiLabel(text, fittedInLanguage(unit.fontSize));
        label->setPositionY(fittedInLanguage(kUnitRise));
        label->setTextColor(unit.color);
        outline(label, unit.outline);
        unitTime->addChild(label);
    }
    label->setString(text);
    label->setVisible(true);
}

float TreasureCountdown::placeDays() {
    const float space = fittedInLanguage(kDaysSpace);
    daysNumber->setPositionX(-widthOf(daysUnit) / 2 - space);
    daysUnit->setPositionX(widthOf(daysNumber) / 2 + space);
    return widthOf(daysNumber) + widthOf(daysUnit) + 2 * space;
}

float TreasureCountdown::placeDaysAndHours() {
    const float unitGap = fitted(kUnitGap);
    const float hoursGap = fittedInLanguage(kHoursGap);
    const float width =
        widthOf(daysNumber) + widthOf(daysUnit) + widthOf(hoursNumber) + widthOf(hoursUnit) + 2 * unitGap + hoursGap;
    float x = -width / 2;
    auto place = [&x](Node* node, float gap) {
        node->setPositionX(x + widthOf(node) / 2);
        x += widthOf(node) + gap;
    };
    place(daysNumber, unitGap);
    place(daysUnit, hoursGap);
    place(hoursNumber, unitGap);
    place(hoursUnit, 0);
    return width;
}

void TreasureCountdown::displayFinishLabel() {
    if (!finishLabel) createFinishLabel();
    finishLabel->setVisible(true);
}

void TreasureCountdown::createFinishLabel() {
    const CountdownStyle::FinishedText& style = getStyle().finished;
    finishLabel = uiLabel(uiText("Common.Finished"), fittedInLanguage(style.fontSize));
    finishLabel->setScale(style.scale);
    finishLabel->setPosition(fromMiddle(style.offset) + Vec2(0, fittedInLanguage(kFinishRise)));
    finishLabel->setTextColor(style.color);
    outline(finishLabel, style.outline);
    if (style.shadow.a > 0) finishLabel->enableShadow(style.shadow, fitted(kShadowOffset));
    addChild(finishLabel);
    if (clockPicture) clockPicture->setPositionX(clockPicture->getPositionX() + fittedInLanguage(kClockShift));
}

void TreasureCountdown::onLanguageChanged() {
    for (Label* label : {daysUnit, hoursUnit}) {
        if (!label) continue;
        TTFConfig config = label->getTTFConfig();
        config.fontFilePath = LocalizeUtil::getLocalizedUIFont();
        label->setTTFConfig(config);
    }
}

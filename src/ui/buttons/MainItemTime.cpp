/*
 * Shows the time left until a date as a clock, as days and hours, or as a word for finished. Every
 * change of date and every tick leads to updateTime, which works out the remaining seconds, fills
 * the one part that fits, hides the others and decides whether ticking goes on. The parts are made
 * when first needed and then reused. The date is either set by the owner or asked for through a
 * callback, and the callback wins where there is one.
 */
#include "ui/buttons/MainItemTime.h"

#include "data/DateUtil.h"
#include "engine/base/Truncate.h"
#include "ui/time/ClockText.h"
#include "ui/time/UnitTimeRow.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Words.h"

#include <utility>

namespace {

constexpr Size kBareSize(252, 86);
constexpr float kClockSpacing = 2;

void setShown(Node* node, bool shown) {
    if (node) node->setVisible(shown);
}

// Takes the pointer by reference and clears it, so the next update builds the part anew.
template <class T> void discard(T*& part) {
    if (part) std::exchange(part, nullptr)->removeFromParent();
}

}

bool MainItemTime::init(double date, const ItemTimeLook& value) {
    look = &value;
    if (look->plate ? !initWithSpriteFrameName(look->plate) : !Sprite::init()) return false;
    // Without a plate there is no picture to give a size, and the parts are placed by the size of
    // this node.
    if (!look->plate) setContentSize(fitted(kBareSize));
    setOpacityCascading(true);
    setEndDateAndUpdate(date);
    listen(this, kEventLanguageChanged, [this] { languageChanged(); });
    return true;
}

void MainItemTime::setEndDateAndUpdate(double date) {
    endDate = date;
    updateTime();
}

void MainItemTime::setEndDate(double date) {
    endDate = date;
    startUpdateTime();
}

void MainItemTime::follow(std::function<double()> date, std::function<void()> onEnd) {
    followedDate = std::move(date);
    endCallback = std::move(onEnd);
    // The callbacks must be in place first: if the date has already passed, this update may run
    // `onEnd` before follow returns.
    updateTime();
}

void MainItemTime::startUpdateTime() { tickWhile(this, true, &MainItemTime::updateTime); }

void MainItemTime::stopUpdateTime() { unschedule(&MainItemTime::updateTime); }

void MainItemTime::updateTime(float) {
    // Overwrites a date given through setEndDate, so the two ways are not to be mixed.
    if (followedDate) endDate = followedDate();
    const double left = endDate - DateUtil::now();
    const int seconds = truncated<int>(left);
    // Judged by the fraction and not by whole seconds: with 0.4 seconds left the clock shows zero,
    // but the countdown still runs.
    const bool runs = left > 0;
    if (!runs) {
        showFinished();
    } else if (seconds < kDailySecondsPerDay) {
        showClock(seconds);
    } else {
        showDays(seconds);
    }
    setShown(finishedLabel, !runs);
    setShown(timeLabel, runs && seconds < kDailySecondsPerDay);
    setShown(dayRow, seconds >= kDailySecondsPerDay);

    // For its owner an event is over only after its last moment.
    const bool goesOn = followedDate ? left >= 0 : runs;
    tickWhile(this, goesOn, &MainItemTime::updateTime);
    // An update after the end, such as one after a change of language, runs this again, so the
    // callback must bear being called more than once.
    if (!goesOn && endCallback) endCallback();
}

void MainItemTime::showClock(int seconds) {
    if (!timeLabel) {
        Node* clock =
            look->digits ? static_cast<Node*>(digits("", {look->digits, kClockSpacing})) : literal("", look->number);
        timeLabel = put(this, clock, look->clockAt, {.scale = look->clockScale});
    }
    // The clock is either a row of digit pictures or a text, and this interface is what the two
    // share. Only the text is given a colon as its separator.
    dynamic_cast<TextProtocol&>(*timeLabel).setString(look->digits ? clockText(seconds) : clockText(seconds, ':'));
}

void MainItemTime::showDays(int seconds) {
    if (!dayRow) {
        const UnitTimeRow::Style style{.digits = {look->digits ? look->digits : ""},
                                       .number = look->number,
                                       .numberY = look->countY,
                                       .unit = look->unit,
                                       .unitY = look->unitY,
                                       .betweenPairs = look->hoursGap,
                                       .maxWidth = look->daysWidth};
        dayRow = put(this, UnitTimeRow::create(style), look->daysAt);
    }
    dayRow->setSeconds(seconds);
}

void MainItemTime::showFinished() {
    if (!finishedLabel) finishedLabel = put(this, text("Common.Finished", look->finished), look->finishedAt);
}

void MainItemTime::languageChanged() {
    // These two parts contain words and are rebuilt in the new language by the update below; the
    // clock has only digits and stays.
    discard(dayRow);
    discard(finishedLabel);
    updateTime();
}

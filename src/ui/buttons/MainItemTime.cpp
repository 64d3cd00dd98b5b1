#include "ui/buttons/MainItemTime.h"

#include "data/DateUtil.h"
#include "engine/base/Truncate.h"
#include "framework/core/time/QNTimerUtil.h"
#include "ui/time/ClockText.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <utility>

using quarn2d::QNTimerUtil;

namespace {

constexpr Size kBareSize(252, 86);
constexpr float kClockSpacing = 2;
constexpr float kUnitGap = 2;
constexpr Fit kWholeDaysGap(8, Cjk(2));
constexpr int kHoursPerDay = 24;

void setShown(Node* node, bool shown) {
    if (node) node->setVisible(shown);
}

void write(Node* number, const std::string& string) { dynamic_cast<TextProtocol&>(*number).setString(string); }

void discard(Label*& label) {
    if (label) std::exchange(label, nullptr)->removeFromParent();
}

}

bool MainItemTime::init(double date, const ItemTimeLook& value) {
    look = &value;
    if (look->plate ? !initWithSpriteFrameName(look->plate) : !Sprite::init()) return false;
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
    updateTime();
}

void MainItemTime::startUpdateTime() { tickWhile(this, true, &MainItemTime::updateTime); }

void MainItemTime::stopUpdateTime() { unschedule(&MainItemTime::updateTime); }

void MainItemTime::updateTime(float) {
    if (followedDate) endDate = followedDate();
    const double left = endDate - DateUtil::now();
    const int seconds = truncated<int>(left);
    const bool runs = left > 0;
    if (!runs) {
        showFinished();
    } else if (seconds < kDailySecondsPerDay) {
        showClock(seconds);
    } else {
        showDays(seconds / kSecondsPerHour);
    }
    setShown(finishedLabel, !runs);
    setShown(timeLabel, runs && seconds < kDailySecondsPerDay);
    setShown(dayGroup, seconds >= kDailySecondsPerDay);

    // For its owner an event is over only after its last moment.
    const bool goesOn = followedDate ? left >= 0 : runs;
    tickWhile(this, goesOn, &MainItemTime::updateTime);
    if (!goesOn && endCallback) endCallback();
}

Node* MainItemTime::createNumber(float spacing) const {
    if (look->digits) return digits("", {look->digits, spacing});
    return literal("", look->number);
}

void MainItemTime::showClock(int seconds) {
    if (!timeLabel) timeLabel = put(this, createNumber(kClockSpacing), look->clockAt, {.scale = look->clockScale});
    std::string clock = clockText(seconds);
    if (!look->digits) std::ranges::replace(clock, 's', ':');
    write(timeLabel, clock);
}

void MainItemTime::showCount(Count& count, int value, const std::string& word) {
    if (!count.number) count.number = createNumber(0);
    if (!count.unit) count.unit = literal(word, look->unit);
    write(count.number, std::to_string(value));
    count.unit->setString(word);
}

void MainItemTime::showDays(int hourCount) {
    if (std::exchange(shownHours, hourCount) == hourCount) return;
    if (!dayGroup) dayGroup = put(this, group(), look->daysAt);
    const int dayCount = hourCount / kHoursPerDay;
    const int hoursOver = hourCount % kHoursPerDay;
    if (hoursOver == 0) {
        showCount(days, dayCount, QNTimerUtil::localizedUnitDays(dayCount, 0));
        lineUp(dayGroup, {{days.number, look->countY}, {days.unit, look->unitY}}, {kWholeDaysGap, look->daysWidth});
    } else {
        showCount(days, dayCount, QNTimerUtil::localizedUnitDaysShort(dayCount, 0));
        showCount(hours, hoursOver, QNTimerUtil::localizedUnitHoursShort(hoursOver, 0));
        lineUp(dayGroup,
               {{days.number, look->countY},
                {days.unit, look->unitY, kUnitGap},
                {hours.number, look->countY, look->hoursGap},
                {hours.unit, look->unitY, kUnitGap}},
               {.maxWidth = look->daysWidth});
    }
    setShown(hours.number, hoursOver > 0);
    setShown(hours.unit, hoursOver > 0);
}

void MainItemTime::showFinished() {
    if (!finishedLabel) finishedLabel = put(this, text("Common.Finished", look->finished), look->finishedAt);
}

void MainItemTime::languageChanged() {
    discard(days.unit);
    discard(hours.unit);
    discard(finishedLabel);
    shownHours = 0;
    updateTime();
}

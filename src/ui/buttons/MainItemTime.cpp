#include "ui/buttons/MainItemTime.h"

#include "data/DateUtil.h"
#include "engine/base/Truncate.h"
#include "framework/core/time/QNTimerUtil.h"
#include "ui/time/ClockText.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Words.h"

#include <utility>

using quarn2d::QNTimerUtil;

namespace {

constexpr Size kBareSize(252, 86);
constexpr Color4 kInk(172, 76, 59);

constexpr DigitStyle kClock{"MainButtonLayer/Time/", 2};
constexpr Spot kClockAt{0, 1};

constexpr DigitStyle kCount{"MainButtonLayer/Time/"};
constexpr float kCountY = 0.5f;
constexpr TextStyle kUnit{
    .size = Fit(43, Zh(37), (Zht | Ja | Ko | Vi)(38)), .color = kInk, .shadow = {Color4::White, {2, -2}}};
constexpr Fit kUnitY(2.5f, (Zh | Ko)(2), (Zht | Ja)(-1), Th(0));
constexpr float kUnitGap = 2;
constexpr Fit kHoursGap(13, (Chinese | Ja)(2));
constexpr Fit kWholeDaysGap(8, Cjk(2));
constexpr float kDaysWidth = 170;

constexpr TextStyle kFinished{.size = Fit(43, Ru(30), (Pt | Es | It)(40), (Vi | Tr)(35), Th(41)), .color = kInk};
constexpr Spot kFinishedAt{0, Fit(1.5f, Zh(2), (Zht | Ja)(-1), Vi(-2.5f))};

void setShown(Node* node, bool shown) {
    if (node) node->setVisible(shown);
}

void discard(Label*& label) {
    if (label) std::exchange(label, nullptr)->removeFromParent();
}

}

bool MainItemTime::init(double date) {
    if (!initWithSpriteFrameName("MainButtonLayer/ButtonNameBG.png")) return false;
    begin(date);
    return true;
}

bool MainItemTime::initNoBG(double date) {
    if (!Sprite::init()) return false;
    setContentSize(fitted(kBareSize));
    begin(date);
    return true;
}

void MainItemTime::begin(double date) {
    setOpacityCascading(true);
    setEndDateAndUpdate(date);
    listen(this, kEventLanguageChanged, [this] { languageChanged(); });
}

void MainItemTime::setEndDateAndUpdate(double date) {
    endDate = date;
    updateTime();
}

void MainItemTime::setEndDate(double date) {
    endDate = date;
    startUpdateTime();
}

void MainItemTime::startUpdateTime() { tickWhile(this, true, &MainItemTime::updateTime); }

void MainItemTime::stopUpdateTime() { unschedule(&MainItemTime::updateTime); }

void MainItemTime::updateTime(float) {
    const double left = endDate - DateUtil::now();
    const int seconds = truncated<int>(left);
    const bool runs = left > 0;
    if (!runs) {
        showFinished();
    } else if (seconds < kDailySecondsPerDay) {
        showClock(seconds);
    } else {
        showDays(seconds / kDailySecondsPerDay, seconds % kDailySecondsPerDay / kSecondsPerHour);
    }
    setShown(finishedLabel, !runs);
    setShown(timeLabel, runs && seconds < kDailySecondsPerDay);
    setShown(dayGroup, seconds >= kDailySecondsPerDay);
    tickWhile(this, runs, &MainItemTime::updateTime);
}

void MainItemTime::showClock(int seconds) {
    if (!timeLabel) timeLabel = put(this, digits("", kClock), kClockAt);
    timeLabel->setString(clockText(seconds));
}

void MainItemTime::Count::show(int value, const std::string& word) {
    if (!number) number = digits(value, kCount);
    if (!unit) unit = literal(word, kUnit);
    number->setString(std::to_string(value));
    unit->setString(word);
}

void MainItemTime::showDays(int dayCount, int hourCount) {
    if (!dayGroup) dayGroup = put(this, group());
    if (hourCount == 0) {
        days.show(dayCount, QNTimerUtil::localizedUnitDays(dayCount, 0));
        lineUp(dayGroup, {{days.number, kCountY}, {days.unit, kUnitY}}, {kWholeDaysGap, kDaysWidth});
    } else {
        days.show(dayCount, QNTimerUtil::localizedUnitDaysShort(dayCount, 0));
        hours.show(hourCount, QNTimerUtil::localizedUnitHoursShort(hourCount, 0));
        lineUp(dayGroup,
               {{days.number, kCountY},
                {days.unit, kUnitY, kUnitGap},
                {hours.number, kCountY, kHoursGap},
                {hours.unit, kUnitY, kUnitGap}},
               {.maxWidth = kDaysWidth});
    }
    setShown(hours.number, hourCount > 0);
    setShown(hours.unit, hourCount > 0);
}

void MainItemTime::showFinished() {
    if (!finishedLabel) finishedLabel = put(this, text("Common.Finished", kFinished), kFinishedAt);
}

void MainItemTime::languageChanged() {
    discard(days.unit);
    discard(hours.unit);
    discard(finishedLabel);
    updateTime();
}

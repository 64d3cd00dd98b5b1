/*
 * Compares an end date with the current time and shows a clock, a row of units or a finished text.
 * `updateTime` picks the display and, at the end, stops the timer. It is driven by the timer of
 * `startUpdateTime`, by `followDate`, which asks for the date before each update, or by an owner
 * that calls it. `isPlaying` keeps repeated play calls from restarting the clock's animation.
 */
#include "ui/time/TreasureCountdown.h"

#include "data/DateUtil.h"
#include "engine/base/Tell.h"
#include "engine/base/Truncate.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/time/ClockText.h"
#include "ui/time/CountdownStyle.h"
#include "ui/time/UnitTimeRow.h"
#include "ui/words/Pictures.h"
#include "ui/words/Timing.h"

namespace {

constexpr UISpineAnimationID kCountdown{75};
constexpr float kClockFade = 1;

constexpr Fit kUnitRise(5, (Zh | Ko | Th)(4.5f), (Zht | Ja)(1));
// The first number holds unless the language has its own: 16 in general, 2 in Chinese and
// Japanese.
constexpr Fit kHoursGap(16, (Chinese | Ja)(2));
constexpr Fit kFinishRise(-1, (Zht | Ja | Vi)(-4));
// The long words push the still clock aside.
constexpr Fit kClockShift(0, (Ru | Th)(-8), (Pt | Es | Vi)(-7), It(-6), Tr(-9));

void conceal(Node* node) {
    if (node) node->setVisible(false);
}

}

// `type` is set first because the style depends on it. The clock is made before `updateTime`,
// which may already show the finished text and move the still clock aside.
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

const CountdownStyle& TreasureCountdown::getStyle() const { return CountdownStyle::of(type); }

bool TreasureCountdown::isLightColorType() const { return getStyle().isLight(); }

void TreasureCountdown::initContentAndBG() {
    const CountdownStyle::Frame& look = getStyle().frame;
    setContentSize(fitted(look.size));
    if (look.background) put(this, frame(look.background), look.backgroundOffset);
}

void TreasureCountdown::initCountdown() {
    const CountdownStyle::Frame& look = getStyle().frame;
    // A positive scale picks the animated clock. With the still one, playing and stopping only
    // switch `isPlaying`.
    if (look.clockScale > 0) {
        clock = UISpineLoader::sharedInstance()->getAnimation(SharedSkeletons::TreasureCountdownAni, nullptr);
        put(this, clock, look.clockOffset, {.scale = look.clockScale});
    } else {
        clockPicture = put(this, frame("TreasureCountdown/Clock.png"), look.clockOffset);
    }
}

// A call while the timer runs changes nothing, so the rhythm of one second is kept.
void TreasureCountdown::startUpdateTime() {
    if (isScheduled(&TreasureCountdown::updateTime)) return;
    playCountdownSpine();
    schedule(&TreasureCountdown::updateTime, 1);
}

void TreasureCountdown::stopUpdateTime() {
    // Without this timer the animation is left alone, so an owner that plays the clock itself must
    // also stop it.
    if (!isScheduled(&TreasureCountdown::updateTime)) return;
    stopCountdownSpine();
    unschedule(&TreasureCountdown::updateTime);
}

// Redraws nothing itself; the next tick shows the new date.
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

// `updateTime` stops the clock only together with its own timer, so this method stops it itself.
// The end is told last, when the clock has been stopped. A date already past ends within the first
// call.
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

// `DateUtil::now()` stands in while the server's time is unknown. The flag is read at each call,
// so a switch shows with the next update.
double TreasureCountdown::getSecondsLeft() const {
    return endDate - (isServerTime ? DateUtil::serverTime().value_or(DateUtil::now()) : DateUtil::now());
}

void TreasureCountdown::updateTime(float) {
    const double left = getSecondsLeft();
    if (left <= 0) {
        conceal(timeLabel);
        conceal(unitTime);
        displayFinishLabel();
        return stopUpdateTime();
    }
    // An earlier end may have left this text showing; a later date brings the time back.
    conceal(finishLabel);
    const int seconds = truncated<int>(left);
    // 86399 seconds still make a clock, 86400 are the first to make a row of units.
    if (seconds < kDailySecondsPerDay) {
        conceal(unitTime);
        displayTimeLabel(seconds);
    } else {
        conceal(timeLabel);
        displayUnitTime(seconds);
    }
}

void TreasureCountdown::displayTimeLabel(int seconds) {
    const CountdownStyle::Time& look = getStyle().time;
    if (!timeLabel)
        timeLabel = put(this, digits("", {look.digits, look.clockSpacing}), look.offset, {.scale = look.scale});
    timeLabel->setString(clockText(seconds));
    timeLabel->setVisible(true);
}

void TreasureCountdown::displayUnitTime(int seconds) {
    // The style is read only when the row is made; later calls just pass the seconds.
    if (!unitTime) {
        const CountdownStyle::Time& look = getStyle().time;
        const UnitTimeRow::Style style{.digits = {look.digits, look.digitSpacing},
                                       .unit = look.unit,
                                       .unitY = kUnitRise,
                                       .betweenPairs = kHoursGap,
                                       .maxWidth = look.maxWidth,
                                       .scale = look.scale};
        unitTime = put(this, UnitTimeRow::create(style), look.offset);
    }
    unitTime->setSeconds(seconds);
    unitTime->setVisible(true);
}

void TreasureCountdown::displayFinishLabel() {
    if (finishLabel) return finishLabel->setVisible(true);
    const CountdownStyle::FinishedText& look = getStyle().finished;
    finishLabel = put(this, text("Common.Finished", look.getTextStyle()), look.offset + Vec2(0, kFinishRise.get()),
                      {.scale = look.scale});
    // Only the still clock makes room; an animated one keeps its place.
    if (clockPicture) shift(clockPicture, getStyle().frame.clockOffset + Vec2(kClockShift.get(), 0));
}

// The words themselves follow with the next `updateTime` that shows the row.
void TreasureCountdown::onLanguageChanged() {
    if (unitTime) unitTime->takeLanguageFont();
}

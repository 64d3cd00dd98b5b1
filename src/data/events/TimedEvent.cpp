#include "data/events/TimedEvent.h"

#include "data/Amounts.h"
#include "data/DateUtil.h"

namespace {

// A clock that corrects itself by a few seconds does not end the window.
constexpr double kClockTolerance = 10;

}

bool TimedEvent::hasBegun() const { return DateUtil::now() >= beginDate - kClockTolerance; }

bool TimedEvent::isExpired() const { return !hasBegun() || DateUtil::now() > endDate; }

double TimedEvent::getEndDate() const { return isOpen() && hasBegun() ? endDate : 0; }

double TimedEvent::getLeftTime() const { return DateUtil::secondsUntil(getEndDate()); }

void TimedEvent::startWindow(double duration) {
    beginDate = DateUtil::now();
    endDate = beginDate + duration;
    dataChanged();
}

bool TimedEvent::hasEndedWithin(double seconds) const {
    // An end that is still to come was set by a clock that was ahead.
    const double passed = DateUtil::now() - endDate;
    return endDate != 0 && passed >= -kClockTolerance && passed < seconds;
}

int TimedEvent::secondsOr(int count, int unit, int builtIn) { return count > 0 ? cappedProduct(count, unit) : builtIn; }

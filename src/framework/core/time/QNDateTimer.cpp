/*
 * Measures spans between points of the steady clock: each timer keeps the clock reading and the
 * seconds added to it apart, and they meet only when two timers are subtracted.
 */
#include "framework/core/time/QNDateTimer.h"

#include "engine/app/Clock.h"

#include <cmath>

namespace quarn2d {

namespace {

// Rounds to whole microseconds before scaling to nanoseconds: 1.2345678 s gives 1234568000.
std::int64_t steadyNanoseconds() { return std::llround(Clock::current().getSteadySeconds() * 1e6) * 1000; }

}

QNDateTimer* QNDateTimer::createWithSecondsSinceNow(double seconds) { return createWithSinceDate(nullptr, seconds); }

QNDateTimer* QNDateTimer::createWithSinceDate(const QNDateTimer* other, double seconds) {
    auto* timer = makeValue<QNDateTimer>(other);
    timer->addSeconds(seconds);
    return timer;
}

QNDateTimer::QNDateTimer() : timePoint(steadyNanoseconds()) {}

QNDateTimer::QNDateTimer(const QNDateTimer* other)
    : timePoint(other ? other->timePoint : steadyNanoseconds()), addedSeconds(other ? other->addedSeconds : 0) {}

QNDateTimer& QNDateTimer::operator+=(double seconds) {
    addSeconds(seconds);
    return *this;
}

QNDateTimer QNDateTimer::operator+(double seconds) const {
    QNDateTimer timer(this);
    timer.addSeconds(seconds);
    return timer;
}

double QNDateTimer::timeIntervalSinceDate(const QNDateTimer* other) const {
    return timeIntervalSinceDate(other ? *other : QNDateTimer());
}

double QNDateTimer::timeIntervalSinceDate(const QNDateTimer& other) const {
    // The large clock readings are subtracted as integers, before anything becomes a double. Both
    // are multiples of 1000, so the division drops nothing.
    std::int64_t microseconds = (timePoint - other.timePoint) / 1000;
    return addedSeconds + static_cast<double>(microseconds) / 1e6 - other.addedSeconds;
}

}

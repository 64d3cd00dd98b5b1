/*
 * Reads the system's clocks, or lets a borrowed object answer for them.
 */
#include "engine/app/Clock.h"

#include <atomic>
#include <chrono>

namespace {

std::atomic<Clock*> standIn = nullptr;

template <class SystemClock> double secondsOf() {
    auto time = std::chrono::duration_cast<std::chrono::microseconds>(SystemClock::now().time_since_epoch());
    return static_cast<double>(time.count()) / 1e6;
}

}

Clock& Clock::current() {
    // Never deleted, so it can still be read while other static objects are destroyed.
    static Clock& system = *new Clock;
    // Read once, so that another thread cannot change it between test and use.
    Clock* clock = standIn;
    return clock ? *clock : system;
}

void Clock::setStandIn(Clock* clock) { standIn = clock; }

double Clock::getWallSeconds() const { return secondsOf<std::chrono::system_clock>(); }

double Clock::getSteadySeconds() const { return secondsOf<std::chrono::steady_clock>(); }

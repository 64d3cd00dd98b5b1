/*
 * Starts the phone's clock at a date read from text, in the pace that follows frames, and sets the
 * process's time zone.
 */
#include "tests/support/TestClock.h"

#include "engine/scene/Director.h"
#include "engine/schedule/Scheduler.h"
#include "framework/core/time/QNDateOnline.h"

#include <cstdlib>
#include <ctime>
#include <stdexcept>

using quarn2d::QNDateOnline;

TestClock::TestClock(std::string_view date) : PhoneClock(Pace::Frames, secondsOf(date)) {}

double TestClock::secondsOf(std::string_view date) {
    if (std::optional<double> seconds = parse(date)) return *seconds;
    throw std::invalid_argument("no date: " + std::string(date));
}

void TestClock::setZone(const char* zone) {
    setenv("TZ", zone, 1);
    // Makes the C library take up the changed variable.
    tzset();
}

bool TestClock::fetchServerTime() {
    // Ticks of zero length let the scheduler deliver the answer without moving its time.
    QNDateOnline::updateServerTime(1);
    while (QNDateOnline::isUpdating()) Director::sharedInstance()->getScheduler()->tick(0);
    return !isOffline();
}

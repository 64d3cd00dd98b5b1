#pragma once

#include "desktop/PhoneClock.h"

#include <string_view>

// Lengths of time, in seconds.
constexpr double minutes(double count) { return count * 60; }
constexpr double hours(double count) { return minutes(count * 60); }
constexpr double days(double count) { return hours(count * 24); }

// The time of a test, in UTC: wall clock, boot clock and time server, which need neither Java nor a network. They move
// with stepped frames and by `pass`, and never by themselves.
//
//     TestClock clock{"2025-12-24 18:00"};
//     clock.fetchServerTime();
//     clock.pass(hours(6));
class TestClock : public PhoneClock {
public:
    // A Wednesday, far from any holiday.
    static constexpr const char* kStart = "2025-03-12 12:00";

    explicit TestClock(std::string_view date = kStart);

    // The seconds since 1970 of a date in one of the forms that `parse` reads.
    static double secondsOf(std::string_view date);
    // The time zone, as the variable TZ takes it: "JST-9".
    static void setZone(const char* zone);

    // Lets the time pass until the wall clock shows the date.
    void passUntil(std::string_view date) { pass(secondsOf(date) - getWallSeconds()); }
    // Lets the game ask the server and hear its answer, for tests that run no frames. False when it was offline.
    bool fetchServerTime();
};

#pragma once

#include <string>

inline constexpr int kSecondsPerMinute = 60;
inline constexpr int kSecondsPerHour = 3600;
inline constexpr int kDailySecondsPerDay = 86400;

// Dates as the game saves them: seconds since 1970. Days are those of the device's local calendar.
class DateUtil {
public:
    // By the device's clock.
    static double now();
    static bool isSameDay(double first, double second);
    static bool isToday(double date) { return isSameDay(date, now()); }
    // As the clock on the wall counts them: 86,400 less the time of day.
    static int secondsToMidnight(double date);

    // The midnight with which a date such as "2024-12-25" begins. A day or month out of range carries over. On failure
    // `seconds` stays as it is.
    static bool parseUTCDate(const std::string& text, double& seconds);
    static bool parseLocalDate(const std::string& text, double& seconds);
    static bool parseLocalDate(int year, int month, int day, double& seconds);
};

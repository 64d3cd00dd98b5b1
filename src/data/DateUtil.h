#pragma once

#include <optional>
#include <string>

inline constexpr int kSecondsPerMinute = 60;
inline constexpr int kMinutesPerHour = 60;
inline constexpr int kHoursPerDay = 24;
inline constexpr int kSecondsPerHour = 3600;
inline constexpr int kDailySecondsPerDay = 86400;

// Dates as the game saves them: seconds since 1970. Days are those of the device's local calendar.
class DateUtil {
public:
    // By the device's clock.
    static double now();
    // None until a time server has answered.
    static std::optional<double> serverTime();
    // From now, and 0 once the date has passed.
    static double secondsUntil(double date);

    static int yearOf(double date);
    static bool isSameDay(double first, double second);
    static bool isToday(double date) { return isSameDay(date, now()); }
    // As the clock on the wall counts them: 86,400 less the time of day.
    static int secondsToMidnight(double date);
    // The start of the day that is so many after the date's, however long a change of clocks makes those between.
    static double midnightAfter(double date, int days);

    // The midnight with which a date such as "2024-12-25" begins. A day or month out of range carries over. On failure
    // `seconds` stays as it is.
    static bool parseUTCDate(const std::string& text, double& seconds);
    static bool parseLocalDate(const std::string& text, double& seconds);
    static bool parseLocalDate(int year, int month, int day, double& seconds);
};

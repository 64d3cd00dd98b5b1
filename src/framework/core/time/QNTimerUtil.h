#pragma once

#include <string>

namespace quarn2d {

// Writes counts of days, hours, minutes and seconds in the player's language: the time that an offer still runs, or
// what a reward lasts.
//
// The functions for days also take hours, those for hours minutes, and those for minutes seconds. What is too much for
// the second unit goes over into the first.
class QNTimerUtil {
public:
    // The table of the unit words and its keys.
    static constexpr const char* kLocalizedFile = "Text/QNDateText/QNDateText.plist";
    static constexpr const char* kLocalizedKeyDay = "Day";
    static constexpr const char* kLocalizedKeyDays = "Days";
    static constexpr const char* kLocalizedKeyDaysShort = "Days.Short";
    static constexpr const char* kLocalizedKeyHour = "Hour";
    static constexpr const char* kLocalizedKeyHours = "Hours";
    static constexpr const char* kLocalizedKeyHoursShort = "Hours.Short";
    static constexpr const char* kLocalizedKeyMinute = "Minute";
    static constexpr const char* kLocalizedKeyMinutes = "Minutes";
    static constexpr const char* kLocalizedKeyMinutesShort = "Minutes.Short";
    static constexpr const char* kLocalizedKeySecond = "Second";
    static constexpr const char* kLocalizedKeySeconds = "Seconds";
    static constexpr const char* kLocalizedKeySecondsShort = "Seconds.Short";

    // Whether the language puts a space between a number and its unit, and a comma before decimals.
    static bool hasSpace();
    static bool isCommaFloat();

    static void normalizeDays(int& days, int& hours);
    static void normalizeHours(int& hours, int& minutes);
    static void normalizeMinutes(int& minutes, int& seconds);

    // The number with one decimal, such as "1.5"; a tenth or less of the unit is dropped.
    static std::string localizedDaysNumber(int days, int hours);
    static std::string localizedHoursNumber(int hours, int minutes);
    static std::string localizedMinutesNumber(int minutes, int seconds);
    static std::string localizedSecondsNumber(int seconds);

    // The unit word that goes with that number.
    static std::string localizedUnitDays(int days, int hours);
    static std::string localizedUnitHours(int hours, int minutes);
    static std::string localizedUnitMinutes(int minutes, int seconds);
    static std::string localizedUnitSeconds(int seconds);
    static std::string localizedUnitDaysShort(int days, int hours);
    static std::string localizedUnitHoursShort(int hours, int minutes);
    static std::string localizedUnitMinutesShort(int minutes, int seconds);
    static std::string localizedUnitSecondsShort(int seconds);

    // Number and unit: "1.5 days", "1.5d".
    static std::string localizedDays(int days, int hours);
    static std::string localizedHours(int hours, int minutes);
    static std::string localizedMinutes(int minutes, int seconds);
    static std::string localizedSeconds(int seconds);
    static std::string localizedDaysShort(int days, int hours);
    static std::string localizedHoursShort(int hours, int minutes);
    static std::string localizedMinutesShort(int minutes, int seconds);
    static std::string localizedSecondsShort(int seconds);

    // Both units, the second one only when there is something of it: "1 day 12 hours", "1d 12h".
    static std::string localizedDaysHours(int days, int hours);
    static std::string localizedHoursMinutes(int hours, int minutes);
    static std::string localizedMinutesSeconds(int minutes, int seconds);
    static std::string localizedDaysHoursShort(int days, int hours);
    static std::string localizedHoursMinutesShort(int hours, int minutes);
    static std::string localizedMinutesSecondsShort(int minutes, int seconds);
};

}

/*
 * Turns a count and a remainder in the next smaller unit into localized text. Where the remainder
 * matters, a short-lived Duration first carries any excess into the count and then writes either
 * one number with a decimal or both units as whole numbers. Unit words come from the localized
 * table, while spacing and the decimal comma depend on the game language at the moment of the
 * call. The normalize functions use the same carry.
 */
#include "framework/core/time/QNTimerUtil.h"

#include "framework/presentation/language/QNLanguageManager.h"
#include "framework/presentation/language/QNLocalizedString.h"

#include <algorithm>
#include <cstdio>
#include <iterator>

namespace quarn2d {

namespace {

using Language = QNLanguageType;

constexpr Language kLanguagesWithoutSpace[] = {Language::SimplifiedChinese, Language::TraditionalChinese,
                                               Language::Japanese};
constexpr Language kLanguagesWithComma[] = {
    Language::French,  Language::Italian,    Language::German,    Language::Spanish, Language::Dutch,
    Language::Russian, Language::Portuguese, Language::Norwegian, Language::Turkish, Language::Vietnamese};

// Holds table keys, not translated words, so the constants fit any language. The size sets both
// the carry and the fraction: 12 hours of a 24-hour day are 0.5.
struct Unit {
    const char* singular;
    const char* plural;
    const char* abbreviation;
    // How many of the next smaller unit make one.
    int size;
};

constexpr Unit kDay = {QNTimerUtil::kLocalizedKeyDay, QNTimerUtil::kLocalizedKeyDays,
                       QNTimerUtil::kLocalizedKeyDaysShort, 24};
constexpr Unit kHour = {QNTimerUtil::kLocalizedKeyHour, QNTimerUtil::kLocalizedKeyHours,
                        QNTimerUtil::kLocalizedKeyHoursShort, 60};
constexpr Unit kMinute = {QNTimerUtil::kLocalizedKeyMinute, QNTimerUtil::kLocalizedKeyMinutes,
                          QNTimerUtil::kLocalizedKeyMinutesShort, 60};
// Nothing smaller follows a second. With size 1 and the rest of 0 that callers pass, a Duration
// neither carries nor has a fraction, and the division by the size stays valid.
constexpr Unit kSecond = {QNTimerUtil::kLocalizedKeySecond, QNTimerUtil::kLocalizedKeySeconds,
                          QNTimerUtil::kLocalizedKeySecondsShort, 1};

// Fractions up to this are not shown.
constexpr float kSmallestFraction = 0.1f;

template <std::size_t Count> bool isAmong(const Language (&languages)[Count]) {
    return std::ranges::find(languages, QNLanguageManager::currentGameLanguage()) != std::end(languages);
}

std::string word(const char* key) {
    return QNLocalizedString::sharedInstance()->getLocalizedString(key, QNTimerUtil::kLocalizedFile)->getString();
}

// For whole numbers: 0 and 1 take the singular, 2 and more the plural.
std::string unitOf(int count, const Unit& unit) { return word(count < 2 ? unit.singular : unit.plural); }

const char* space() { return QNTimerUtil::hasSpace() ? " " : ""; }

// A count of one unit with what is left over in the next smaller one.
class Duration {
public:
    // Afterwards the rest is below the unit's size, which the fraction and the texts with both
    // units rely on. 1 day and 30 hours become 2 days and 6 hours; exactly 24 hours become one
    // more day and a rest of 0. A negative rest is left as it is.
    Duration(const Unit& unit, int count, int rest) : unit(unit), count(count), rest(rest) {
        if (rest < unit.size) return;
        this->count += rest / unit.size;
        this->rest = rest % unit.size;
    }

    int getCount() const { return count; }
    int getRest() const { return rest; }

    // 1 day 12 hours gives "1.5". 1 day 2 hours gives "1", as 2/24 is about 0.08 and under the
    // limit, while 3 hours make 0.125 and so "1.1".
    std::string number() const {
        if (!hasFraction()) return std::to_string(count);
        char text[32];
        std::snprintf(text, sizeof text, "%.1f", static_cast<float>(count) + fraction());
        std::string number = text;
        if (QNTimerUtil::isCommaFloat()) std::ranges::replace(number, '.', ',');
        return number;
    }
    // Follows the number as shown: 1 day 12 hours is "1.5" and takes the plural, 1 day 2 hours is
    // "1" and takes the singular. Less than one, such as 0 days 12 hours, stays singular.
    std::string unitWord() const {
        bool isPlural = count > 1 || (count == 1 && hasFraction());
        return word(isPlural ? unit.plural : unit.singular);
    }
    std::string text() const { return number() + space() + unitWord(); }
    std::string shortText() const { return number() + word(unit.abbreviation); }

    // Both counts are written whole here, so each word goes by its own count through unitOf.
    // unitWord would make the day of 1 day 12 hours plural because of the fraction. A count of 0
    // is still written in front of a rest.
    std::string bothUnits(const Unit& smaller) const {
        if (rest == 0) return text();
        return std::to_string(count) + space() + unitOf(count, unit) + space() + std::to_string(rest) + space() +
               unitOf(rest, smaller);
    }
    // The space stands only between the two parts, not between a number and its abbreviation, and
    // it vanishes in languages without spaces.
    std::string bothUnitsShort(const Unit& smaller) const {
        if (rest == 0) return shortText();
        return std::to_string(count) + word(unit.abbreviation) + space() + std::to_string(rest) +
               word(smaller.abbreviation);
    }

private:
    float fraction() const { return static_cast<float>(rest) / static_cast<float>(unit.size); }
    // Strictly greater: 6 minutes of an hour are exactly the limit and not shown, 7 are.
    bool hasFraction() const { return fraction() > kSmallestFraction; }

    // Only a reference, so the Unit must outlive the Duration, as the constants above do.
    const Unit& unit;
    int count;
    int rest;
};

// The Duration carries on copies, and both results are then written back: 1 hour 75 minutes become
// 2 hours 15 minutes.
void carryOver(const Unit& unit, int& count, int& rest) {
    Duration duration(unit, count, rest);
    count = duration.getCount();
    rest = duration.getRest();
}

}

bool QNTimerUtil::hasSpace() { return !isAmong(kLanguagesWithoutSpace); }
bool QNTimerUtil::isCommaFloat() { return isAmong(kLanguagesWithComma); }

void QNTimerUtil::normalizeDays(int& days, int& hours) { carryOver(kDay, days, hours); }
void QNTimerUtil::normalizeHours(int& hours, int& minutes) { carryOver(kHour, hours, minutes); }
void QNTimerUtil::normalizeMinutes(int& minutes, int& seconds) { carryOver(kMinute, minutes, seconds); }

std::string QNTimerUtil::localizedDaysNumber(int days, int hours) { return Duration(kDay, days, hours).number(); }
std::string QNTimerUtil::localizedHoursNumber(int hours, int minutes) {
    return Duration(kHour, hours, minutes).number();
}
std::string QNTimerUtil::localizedMinutesNumber(int minutes, int seconds) {
    return Duration(kMinute, minutes, seconds).number();
}
std::string QNTimerUtil::localizedSecondsNumber(int seconds) { return std::to_string(seconds); }

std::string QNTimerUtil::localizedUnitDays(int days, int hours) { return Duration(kDay, days, hours).unitWord(); }
std::string QNTimerUtil::localizedUnitHours(int hours, int minutes) {
    return Duration(kHour, hours, minutes).unitWord();
}
std::string QNTimerUtil::localizedUnitMinutes(int minutes, int seconds) {
    return Duration(kMinute, minutes, seconds).unitWord();
}
std::string QNTimerUtil::localizedUnitSeconds(int seconds) { return unitOf(seconds, kSecond); }
// An abbreviation is the same for any count, so the arguments are ignored here and in the next
// three.
std::string QNTimerUtil::localizedUnitDaysShort(int, int) { return word(kDay.abbreviation); }
std::string QNTimerUtil::localizedUnitHoursShort(int, int) { return word(kHour.abbreviation); }
std::string QNTimerUtil::localizedUnitMinutesShort(int, int) { return word(kMinute.abbreviation); }
std::string QNTimerUtil::localizedUnitSecondsShort(int) { return word(kSecond.abbreviation); }

std::string QNTimerUtil::localizedDays(int days, int hours) { return Duration(kDay, days, hours).text(); }
std::string QNTimerUtil::localizedHours(int hours, int minutes) { return Duration(kHour, hours, minutes).text(); }
std::string QNTimerUtil::localizedMinutes(int minutes, int seconds) {
    return Duration(kMinute, minutes, seconds).text();
}
std::string QNTimerUtil::localizedSeconds(int seconds) { return Duration(kSecond, seconds, 0).text(); }
std::string QNTimerUtil::localizedDaysShort(int days, int hours) { return Duration(kDay, days, hours).shortText(); }
std::string QNTimerUtil::localizedHoursShort(int hours, int minutes) {
    return Duration(kHour, hours, minutes).shortText();
}
std::string QNTimerUtil::localizedMinutesShort(int minutes, int seconds) {
    return Duration(kMinute, minutes, seconds).shortText();
}
std::string QNTimerUtil::localizedSecondsShort(int seconds) { return Duration(kSecond, seconds, 0).shortText(); }

std::string QNTimerUtil::localizedDaysHours(int days, int hours) {
    return Duration(kDay, days, hours).bothUnits(kHour);
}
std::string QNTimerUtil::localizedHoursMinutes(int hours, int minutes) {
    return Duration(kHour, hours, minutes).bothUnits(kMinute);
}
std::string QNTimerUtil::localizedMinutesSeconds(int minutes, int seconds) {
    return Duration(kMinute, minutes, seconds).bothUnits(kSecond);
}
std::string QNTimerUtil::localizedDaysHoursShort(int days, int hours) {
    return Duration(kDay, days, hours).bothUnitsShort(kHour);
}
std::string QNTimerUtil::localizedHoursMinutesShort(int hours, int minutes) {
    return Duration(kHour, hours, minutes).bothUnitsShort(kMinute);
}
std::string QNTimerUtil::localizedMinutesSecondsShort(int minutes, int seconds) {
    return Duration(kMinute, minutes, seconds).bothUnitsShort(kSecond);
}

}

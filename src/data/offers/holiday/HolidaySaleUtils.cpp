/*
 * Works out on which day a holiday falls in a given year and turns that day into a local
 * timestamp. Month and day come from dayOf, except for the Lunar New Year text, which goes
 * straight to the table. Some days are constants, the lunar one is looked up, and those of late
 * November are computed from a weekday.
 */
#include "data/offers/holiday/HolidaySaleUtils.h"

#include "data/DateUtil.h"
#include "framework/core/time/QNDate.h"

#include <cstdio>

namespace {

struct Day {
    int month;
    int day;
};

// The moon's calendar meets the sun's again after 19 years: by the remainder of the year.
constexpr Day kLunarNewYears[] = {{1, 31}, {2, 19}, {2, 8},  {1, 28}, {2, 15}, {2, 4},  {1, 24},
                                  {2, 12}, {2, 1},  {1, 22}, {2, 10}, {1, 29}, {2, 17}, {2, 6},
                                  {1, 26}, {2, 13}, {2, 3},  {1, 23}, {2, 11}};

constexpr int kNovember = 11;
constexpr int kThursday = 4;
constexpr int kDaysPerWeek = 7;

Day lunarNewYear(int year) {
    // 2024 leaves 10 when divided by 19, and entry 10 is February 10. Earlier years count as 2024,
    // which also keeps the index from going negative.
    return kLunarNewYears[std::max(year, HolidaySaleUtils::kLunarNewYearStartYear) % std::size(kLunarNewYears)];
}

int fourthThursdayOfNovember(int year) {
    double seconds = 0;
    DateUtil::parseLocalDate(year, kNovember, 1, seconds);
    const int firstWeekday = quarn2d::QNDate::createWithSecondsSince1970(seconds)->getWeekday();
    // In 2024 November 1 is a Friday, 5, so 1 + (7 + 4 - 5) % 7 + 21 = 28. The result is at most
    // 28, so the day after it is still in November.
    return 1 + (kDaysPerWeek + kThursday - firstWeekday) % kDaysPerWeek + 3 * kDaysPerWeek;
}

Day dayOf(HolidaySaleType type, int year) {
    switch (type) {
    case HolidaySaleType::Christmas:
        return {12, 25};
    case HolidaySaleType::LunarNewYear:
        return lunarNewYear(year);
    case HolidaySaleType::Valentine:
        return {2, 14};
    case HolidaySaleType::Halloween:
        return {10, 31};
    case HolidaySaleType::Harvest:
        return {kNovember, 15};
    case HolidaySaleType::BlackFriday:
        return {kNovember, fourthThursdayOfNovember(year) + 1};
    case HolidaySaleType::Thanksgiving:
        return {kNovember, fourthThursdayOfNovember(year)};
    case HolidaySaleType::None:
    case HolidaySaleType::NewYear:
        break;
    }
    // New Year takes this day as its own.
    return {1, 1};
}

}

int HolidaySaleUtils::getHolidayMonthForYear(HolidaySaleType type, int year) { return dayOf(type, year).month; }

int HolidaySaleUtils::getHolidayDayForYear(HolidaySaleType type, int year) { return dayOf(type, year).day; }

std::string HolidaySaleUtils::getLunarNewYearDate(int year) {
    const auto [month, day] = lunarNewYear(year);
    char text[32];
    std::snprintf(text, sizeof text, "%02d-%02d", month, day);
    return text;
}

double HolidaySaleUtils::getDateBefore(HolidaySaleType type, int year, double seconds) {
    const auto [month, day] = dayOf(type, year);
    double midnight = 0;
    return DateUtil::parseLocalDate(year, month, day, midnight) ? midnight - seconds : 0;
}

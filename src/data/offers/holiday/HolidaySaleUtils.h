#pragma once

#include "data/offers/holiday/HolidaySaleType.h"

#include <string>

// The calendar of the holidays.
class HolidaySaleUtils {
public:
    static constexpr int kLunarNewYearStartYear = 2024;

    static int getHolidayMonthForYear(HolidaySaleType type, int year);
    static int getHolidayDayForYear(HolidaySaleType type, int year);
    // Such as "02-10".
    static std::string getLunarNewYearDate(int year);
    // The local midnight with which the holiday begins, less the seconds; 0 for a year beyond the calendar.
    static double getDateBefore(HolidaySaleType type, int year, double seconds);
};

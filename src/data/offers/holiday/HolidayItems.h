#pragma once

#include "data/offers/holiday/HolidaySaleType.h"

// The picture and the frame for the profile that only one holiday's offer grants.
struct HolidayItems {
    HolidaySaleType holiday;
    int avatarID;
    int frameID;
};

inline constexpr HolidayItems kChristmasItems = {HolidaySaleType::Christmas, 9, 6};
inline constexpr HolidayItems kLunarNewYearItems = {HolidaySaleType::LunarNewYear, 10, 7};
inline constexpr HolidayItems kValentineItems = {HolidaySaleType::Valentine, 11, 8};
inline constexpr HolidayItems kHalloweenItems = {HolidaySaleType::Halloween, 12, 9};

#pragma once

#include "app/purchase/IAPProductID.h"
#include "data/offers/holiday/HolidayItems.h"

#include <array>

// A picture for the player's profile with its frame, and the packs of a holiday that unlock both.
struct SeasonalLook : HolidayItems {
    std::array<IAPProductID, 4> products;
};

inline constexpr SeasonalLook kChristmasLook{kChristmasItems, {702, 704, 706, 708}};
inline constexpr SeasonalLook kLunarNewYearLook{kLunarNewYearItems, {803, 804, 807, 808}};
inline constexpr SeasonalLook kHalloweenLook{kHalloweenItems, {613, 614, 617, 618}};
inline constexpr SeasonalLook kSeasonalLooks[] = {kChristmasLook, kLunarNewYearLook, kHalloweenLook};

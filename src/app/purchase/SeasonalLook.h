#pragma once

#include "app/purchase/IAPProductID.h"

#include <array>

// A picture for the player's profile with its frame, and the packs of a holiday that unlock both.
struct SeasonalLook {
    int avatarID;
    int frameID;
    std::array<IAPProductID, 4> products;
};

inline constexpr SeasonalLook kChristmasLook{9, 6, {702, 704, 706, 708}};
inline constexpr SeasonalLook kLunarNewYearLook{10, 7, {803, 804, 807, 808}};
inline constexpr SeasonalLook kHalloweenLook{12, 9, {613, 614, 617, 618}};
inline constexpr SeasonalLook kSeasonalLooks[] = {kChristmasLook, kLunarNewYearLook, kHalloweenLook};

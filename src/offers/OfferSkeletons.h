/*
 * Names the numbers of the offers' spine files as constants of a scoped enum, so that code which
 * takes a `UISpineFileID` gets a typed id and a bare integer does not slip in.
 */
#pragma once

#include "ui/animation/UISpineFileID.h"

// The skeletons of the offers.
namespace OfferSkeletons {

// The enum has a fixed underlying type, so braces may turn an integer constant into an id that has
// no enumerator of its own.
inline constexpr UISpineFileID ChristmasGiftItemAni{107};
inline constexpr UISpineFileID SpringFestivalItemAni{124};
inline constexpr UISpineFileID MainValentineItemAni{125};
inline constexpr UISpineFileID ValentineAni{126};
inline constexpr UISpineFileID ValentineLockAni{127};
inline constexpr UISpineFileID ValentineLightAni{128};
inline constexpr UISpineFileID ValentineBoxAni{129};
inline constexpr UISpineFileID MainHalloweenItemAni{133};
inline constexpr UISpineFileID MainHarvestItemAni{134};
inline constexpr UISpineFileID MainBlackFridayItemAni{135};
inline constexpr UISpineFileID MainThanksgivingItemAni{136};
inline constexpr UISpineFileID MainChristmasAni1{137};
inline constexpr UISpineFileID MainNewYearItemAni{138};

}

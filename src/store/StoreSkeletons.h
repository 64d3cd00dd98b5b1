/*
 * Ties names to the numeric ids of skeleton files. The numbers are not positions in the list: they
 * run from 84 to 93, then jump to 106 and 148, so lines may be reordered but numbers must stay.
 */
#pragma once

#include "ui/animation/UISpineFileID.h"

// The skeletons of the store.
namespace StoreSkeletons {

inline constexpr UISpineFileID MainPiggyItemAni{84};
inline constexpr UISpineFileID PiggyBankHelpAni{85};
inline constexpr UISpineFileID PiggyBankLight{86};
inline constexpr UISpineFileID PiggyBankCollectAniLv1{87};
inline constexpr UISpineFileID PiggyBankCollectAniLv2{88};
inline constexpr UISpineFileID PiggyBankCollectAniLv3{89};
inline constexpr UISpineFileID PiggyBankLightLarge{90};
inline constexpr UISpineFileID PiggyBankOpenAniLv1{91};
inline constexpr UISpineFileID PiggyBankOpenAniLv2{92};
inline constexpr UISpineFileID PiggyBankOpenAniLv3{93};
inline constexpr UISpineFileID GoldPassRewardAni{106};
inline constexpr UISpineFileID CouponLightAni{148};

}

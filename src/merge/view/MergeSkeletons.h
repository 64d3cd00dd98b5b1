/*
 * Gives names to the numeric ids of the map's skeleton files, so that views such as the cloud lock
 * and the cloud sprites can choose one without writing its number. The constants are inline, which
 * lets any number of sources include them.
 */
#pragma once

#include "ui/animation/UISpineFileID.h"

// The skeletons of the merge map.
namespace MergeSkeletons {

inline constexpr UISpineFileID MergeitemMergeAni{228};
inline constexpr UISpineFileID MergeNormalBubbleAni{229};
inline constexpr UISpineFileID MergeTileUnlockAni{230};
inline constexpr UISpineFileID MergeCloudLockAni{231};
inline constexpr UISpineFileID MergeCloudLockAni2{232};
inline constexpr UISpineFileID MergeBalloonAni1{233};
inline constexpr UISpineFileID MergeLockAni{234};
inline constexpr UISpineFileID MergeItemCollectAni{235};
inline constexpr UISpineFileID MergeCategoryBoxAni{236};
inline constexpr UISpineFileID MergeUnlockHelpAni{237};
inline constexpr UISpineFileID MergeBuildHelpAni{238};
inline constexpr UISpineFileID MergeItemNewMergeAni{239};
inline constexpr UISpineFileID MergeItemComboMergeAni{240};
inline constexpr UISpineFileID MergeItemSeniorMergeAni{241};
inline constexpr UISpineFileID MoneyFlowerAni{242};
inline constexpr UISpineFileID MainMergeBookItemAni{243};
inline constexpr UISpineFileID MainMergeShopItemAni{244};
// The ids jump from 244 to 252 here, so one cannot be worked out from its place in the list.
inline constexpr UISpineFileID MergeAirShipAni1{252};
inline constexpr UISpineFileID MergeAirShipAni2{253};
inline constexpr UISpineFileID MergeAirShipAni3{254};
inline constexpr UISpineFileID MergeAirShipAni4{255};
inline constexpr UISpineFileID MergeAirShipSmokeAni{256};
inline constexpr UISpineFileID MergeTaskAni{257};

}

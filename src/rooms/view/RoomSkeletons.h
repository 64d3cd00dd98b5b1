/*
 * Gives the skeleton animations of the room screens fixed ids, so that the code that loads one and
 * the code that unloads it name the same skeleton.
 */
#pragma once

#include "ui/animation/UISpineFileID.h"

// The skeletons that appear while a room is furnished.
namespace RoomSkeletons {

inline constexpr UISpineFileID RoomRewardsAni{42};
inline constexpr UISpineFileID BuildUnlockAni{43};
inline constexpr UISpineFileID DesignAni{59};
inline constexpr UISpineFileID UnlockNewRoomAni{60};
inline constexpr UISpineFileID SlotItemAni{61};
inline constexpr UISpineFileID StoryBuildDoneAni{144};
inline constexpr UISpineFileID StoryBuildRewardAni{145};
inline constexpr UISpineFileID StoryBuildUnlockAni{146};

}

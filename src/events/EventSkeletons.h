/*
 * Names the numbered skeleton files that the events show, so that screens pass a name and not a
 * bare number. The values are compile-time constants without state, and `inline` lets all files
 * that include them share one definition.
 */
#pragma once

#include "ui/animation/UISpineFileID.h"

// The skeletons of the events.
namespace EventSkeletons {

inline constexpr UISpineFileID LuckySpinDisplayAni{2};
inline constexpr UISpineFileID LuckySpinRewardAni{3};
inline constexpr UISpineFileID LuckySpinGiftAni{4};
inline constexpr UISpineFileID LuckySpinHelpAni{5};
// The numbers jump, here from 5 to 65, so a skeleton's number cannot be derived from its position
// in the list. Reordering the lines changes nothing, while changing a number selects another file.
inline constexpr UISpineFileID TreasureRoomDoorAni{65};
inline constexpr UISpineFileID TreasureRoomHelpAni{66};
inline constexpr UISpineFileID TreasureRoomBoxAni{67};
// RewardBoxAlertBase loads this one for the box of the treasure room and picks its skin by a
// table.
inline constexpr UISpineFileID TreasureChallengeRewardAni{68};
inline constexpr UISpineFileID TreasureMysteryAni{71};
inline constexpr UISpineFileID CupChallengeAni{73};
inline constexpr UISpineFileID CupChallengeAni1{74};
inline constexpr UISpineFileID CollectProgressAni{76};
inline constexpr UISpineFileID CollectProgressAni1{77};
inline constexpr UISpineFileID CollectProgressAni2{78};
// RewardBoxAlertBase loads this one for stage boxes, with skins named "Box" and the number of the
// box, such as "Box1".
inline constexpr UISpineFileID CollectRewardAni{79};
inline constexpr UISpineFileID MainBoatRaceItemAni{95};
inline constexpr UISpineFileID MainKnightRaceItemAni{96};
inline constexpr UISpineFileID RaceHelpAni{97};
inline constexpr UISpineFileID BoatRaceAni{98};
inline constexpr UISpineFileID KnightRaceAni{99};
inline constexpr UISpineFileID RaceBoxAni{100};
inline constexpr UISpineFileID RaceRewardAni{101};
inline constexpr UISpineFileID DailyChallengeGitAni{103};
inline constexpr UISpineFileID DailyChallengeRewardAni{104};
inline constexpr UISpineFileID MainDailyMissionItemAni{105};
inline constexpr UISpineFileID MainDungeonQuestItemAni{116};
inline constexpr UISpineFileID DungeonQuestAvatarAni{117};
inline constexpr UISpineFileID DungeonQuestHelpAni{118};
inline constexpr UISpineFileID DungeonQuestStartAni{119};
inline constexpr UISpineFileID DungeonQuestLavaAni{120};
inline constexpr UISpineFileID DungeonQuestRewardAni{121};
inline constexpr UISpineFileID DungeonQuestPillarAni{122};
inline constexpr UISpineFileID DungeonQuestLightAni{123};
inline constexpr UISpineFileID StoryBuildIconAni{143};
inline constexpr UISpineFileID MagicGiftIconAni{203};
inline constexpr UISpineFileID MagicGiftIconAni2{204};
inline constexpr UISpineFileID RoyalGiftIconAni{206};
inline constexpr UISpineFileID RoyalGiftIconAni2{207};

}

/*
 * Names the numbers that identify the skeletons of the level dialogs; putOneShotEmblem(), for
 * instance, plays number 132. The constants are inline, so the files that include this header
 * share one definition of each.
 */
#pragma once

#include "ui/animation/UISpineFileID.h"

// The skeletons of the dialogs before and after a level.
namespace LevelSkeletons {

inline constexpr UISpineFileID LevelSuccessGirlAni2{23};
inline constexpr UISpineFileID LevelSuccessTripleAni{24};
inline constexpr UISpineFileID LevelCompleteAni2{26};
inline constexpr UISpineFileID TreasureSuccessAni{70};
inline constexpr UISpineFileID NewUserGiftAni{80};
inline constexpr UISpineFileID PlayOnAddAni{102};
inline constexpr UISpineFileID LevelBeginShootAni{130};
inline constexpr UISpineFileID LevelFailAni{131};
inline constexpr UISpineFileID PlayOnShootAni{132};
inline constexpr UISpineFileID LevelSuccessFlowerAni{141};
inline constexpr UISpineFileID LevelSuccessTripleFlowerAni{142};

}

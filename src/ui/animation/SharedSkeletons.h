/*
 * Names the numbers of skeleton files, so that features pass the same UISpineFileID to functions
 * such as addSkeleton without repeating a bare number. A number changed here changes the skeleton
 * for every user of that name. The constants are inline, so all sources that include them share
 * one definition.
 */
#pragma once

#include "ui/animation/UISpineFileID.h"

// Skeletons that several features show.
namespace SharedSkeletons {

inline constexpr UISpineFileID DailyBonusAni{1};
inline constexpr UISpineFileID LevelSuccessAni{6};
inline constexpr UISpineFileID TitleShowEn{7};
inline constexpr UISpineFileID GirlAni{22};
inline constexpr UISpineFileID LevelCompleteAni{25};
inline constexpr UISpineFileID LevelCompleteHintShowAniEn{27};
inline constexpr UISpineFileID DecoratingCompleteTitleShowAniEn{44};
inline constexpr UISpineFileID TreasureCountdownAni{69};
inline constexpr UISpineFileID CoinAni{75};
inline constexpr UISpineFileID Light{81};
inline constexpr UISpineFileID EnvelopAni{94};
inline constexpr UISpineFileID AvatarAni9{108};
inline constexpr UISpineFileID AvatarAni10{109};
inline constexpr UISpineFileID AvatarAni11{110};
inline constexpr UISpineFileID AvatarAni12{111};
inline constexpr UISpineFileID FrameAni6{112};
inline constexpr UISpineFileID FrameAni7{113};
inline constexpr UISpineFileID FrameAni8{114};
inline constexpr UISpineFileID FrameAni9{115};

}

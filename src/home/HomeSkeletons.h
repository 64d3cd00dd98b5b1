/*
 * Gives names to the skeleton file ids of the home screen, so that users such as the help pages
 * and the download alert carry no bare numbers.
 */
#pragma once

#include "ui/animation/UISpineFileID.h"

// The skeletons of the home screen.
namespace HomeSkeletons {

inline constexpr UISpineFileID CrownHelpAni{62};
inline constexpr UISpineFileID TreasureRoomButtonAni{64};
inline constexpr UISpineFileID MainItemDownloadFail{82};
inline constexpr UISpineFileID MainItemDownloading{83};
inline constexpr UISpineFileID MainGardenItemAni{139};
inline constexpr UISpineFileID FlowerHelpAni{140};
inline constexpr UISpineFileID StoryIconAni{147};
inline constexpr UISpineFileID MainMergeCastleItemAni{245};

}

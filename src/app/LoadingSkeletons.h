/*
 * Numbers the skeletons that the loading cover plays: the first for the level tips, the others for
 * those about merging.
 */
#pragma once

#include "ui/animation/UISpineFileID.h"

// The skeletons of the loading screen.
namespace LoadingSkeletons {

inline constexpr UISpineFileID LoadingAni{63};
inline constexpr UISpineFileID LoadingAni2{246};
inline constexpr UISpineFileID LoadingAni3{247};
inline constexpr UISpineFileID LoadingAni4{248};
inline constexpr UISpineFileID LoadingAni5{249};
inline constexpr UISpineFileID LoadingAni6{250};
inline constexpr UISpineFileID LoadingAni7{251};

}

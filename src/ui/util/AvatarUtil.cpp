/*
 * Finds the animation file of an avatar or frame by its distance from the first animated number,
 * so the file IDs must run in the same order without gaps.
 */
#include "ui/util/AvatarUtil.h"

#include "ui/animation/SharedSkeletons.h"

namespace {

// A run of numbers, and the animation of the first of them.
struct Animated {
    int first;
    int last;
    UISpineFileID firstFile;
};
constexpr Animated kAvatars{9, 12, SharedSkeletons::AvatarAni9};
constexpr Animated kFrames{6, 9, SharedSkeletons::FrameAni6};

// Avatar 11 gives the file of `AvatarAni9` + 2; 8 and 13 lie outside the run and give 0.
UISpineFileID fileOf(int number, const Animated& animated) {
    const bool moves = number >= animated.first && number <= animated.last;
    return static_cast<UISpineFileID>(moves ? static_cast<int>(animated.firstFile) + number - animated.first : 0);
}

}

UISpineFileID AvatarUtil::getAvatarSpineID(int avatar) { return fileOf(avatar, kAvatars); }

UISpineFileID AvatarUtil::getFrameSpineID(int frame) { return fileOf(frame, kFrames); }

#include "ui/util/AvatarUtil.h"

namespace {

// A run of numbers, and the animation of the first of them.
struct Animated {
    int first;
    int last;
    int firstFile;
};
constexpr Animated kAvatars{9, 12, 108};
constexpr Animated kFrames{6, 9, 112};

UISpineFileID fileOf(int number, const Animated& animated) {
    const bool moves = number >= animated.first && number <= animated.last;
    return static_cast<UISpineFileID>(moves ? animated.firstFile + number - animated.first : 0);
}

}

UISpineFileID AvatarUtil::getAvatarSpineID(int avatar) { return fileOf(avatar, kAvatars); }

UISpineFileID AvatarUtil::getFrameSpineID(int frame) { return fileOf(frame, kFrames); }

#include "puzzle/view/locks/LockChain.h"

namespace {
using Animation = UISpineAnimationID;

struct Look {
    Animation idle;
    Animation touch;
};
// By displayed level.
constexpr Look kLeft[] = {{Animation{390}, Animation{394}}, {Animation{391}, Animation{395}}};
constexpr Look kRight[] = {{Animation{392}, Animation{396}}, {Animation{393}, Animation{397}}};
constexpr float kTouchTime = 0.67f;

Look lookOf(const Element* element) {
    if (!isChain(element->getLockType())) return {};
    return entryOf(element->getLockType() == LockType::ChainLeft ? kLeft : kRight, element->getDisplayLockLevel());
}
}

void LockChain::updateLockSprite() {
    if (isTouching) return;
    playLoop(showSkeleton(chainAnimation, this, UISpineFileID::LockChainAniNew, middleOf(this)), lookOf(element).idle);
}

void LockChain::runLockTouchAnim() {
    if (!element->isLocked() || !chainAnimation) return;
    stopActionByTag(kLockTouchAnimTag);
    isTouching = true;
    playOnce(chainAnimation, lookOf(element).touch);
    tagged(kLockTouchAnimTag, runAfter(this, kTouchTime, [this] {
               isTouching = false;
               updateLockSprite();
           }));
}

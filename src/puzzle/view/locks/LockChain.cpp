/*
 * Draws a chain by its side and displayed level, and rattles it on a touch. While it rattles,
 * updateLockSprite does nothing, and the timer of the touch redraws the chain afterwards.
 */
#include "puzzle/view/locks/LockChain.h"
#include "puzzle/model/BoardSkeletons.h"

namespace {
using Animation = UISpineAnimationID;

struct Look {
    Animation idle;
    Animation touch;
};
// By displayed level.
constexpr Look kLeft[] = {{.idle = Animation{390}, .touch = Animation{394}},
                          {.idle = Animation{391}, .touch = Animation{395}}};
constexpr Look kRight[] = {{.idle = Animation{392}, .touch = Animation{396}},
                           {.idle = Animation{393}, .touch = Animation{397}}};
constexpr float kTouchTime = 0.67f;

Look lookOf(const Element* element) {
    // The lock may be gone when a redraw comes; the look is then empty.
    if (!isChain(element->getLockType())) return {};
    return entryOf(element->getLockType() == LockType::ChainLeft ? kLeft : kRight, element->getDisplayLockLevel());
}
}

void LockChain::updateLockSprite() {
    if (isTouching) return;
    playLoop(showSkeleton(chainAnimation, this, BoardSkeletons::LockChainAniNew, middleOf(this)), lookOf(element).idle);
}

void LockChain::runLockTouchAnim() {
    if (!element->isLocked() || !chainAnimation) return;
    // A new touch cancels the timer of the one before, so the rattle gets its full time: touches
    // at 0 and 0.5 seconds end at 1.17.
    stopActionByTag(kLockTouchAnimTag);
    isTouching = true;
    playOnce(chainAnimation, lookOf(element).touch);
    tagged(kLockTouchAnimTag, runAfter(this, kTouchTime, [this] {
               isTouching = false;
               updateLockSprite();
           }));
}

/*
 * Plays a lock skeleton on a button's face: idle in a loop, one shake on demand, or the opening
 * that ends it. The skeleton pointer doubles as the locked state.
 */
#include "offers/holiday/OfferLock.h"

#include "offers/OfferParts.h"
#include "offers/OfferSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/buttons/ItemParts.h"

namespace {
constexpr UISpineAnimationID kIdle{234};
constexpr UISpineAnimationID kOpen{235};
constexpr UISpineAnimationID kShake{236};
}

void OfferLock::putOn(Node* face, const Spot& at, const Placing& placing) {
    skeleton = putLooping(face, OfferSkeletons::ValentineLockAni, kIdle, at, placing);
}

// Its button may be giving way under the finger.
Vec2 OfferLock::getWorldPosition() const {
    if (!skeleton) return {};
    Node* face = skeleton->getParent();
    const float scale = face->getScaleX();
    // Measured at full size, then scaled back, so a pressed button does not shift the result.
    face->setScale(1);
    const Vec2 place = worldMiddleOf(skeleton);
    face->setScale(scale);
    return place;
}

void OfferLock::shake() {
    if (!skeleton) return;
    skeleton->stopAllActions();
    runAfterAnimation(skeleton, playOnce(skeleton, kShake), [lock = skeleton] { playOnce(lock, kIdle); });
}

void OfferLock::open() {
    if (skeleton) skeleton->stopAllActions();
    // The pointer is cleared before the animation plays, so isLocked() is false at once.
    playAndRemove(std::exchange(skeleton, nullptr), kOpen);
}

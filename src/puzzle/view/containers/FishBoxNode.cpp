/*
 * Draws a small box that can gain a fish, or a big one with a fish skeleton for each level. For
 * the big box, updateElementSprite fills it when it holds no fish; otherwise, if the display level
 * has fallen below their number, it moves one random fish to readyFlyFishes. fishOutPlaying keeps
 * the idle loop from cutting off the fish-out animation.
 */
#include "puzzle/view/containers/FishBoxNode.h"

#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/Draw.h"
#include "puzzle/model/elements/ElementFishBox.h"
#include "ui/util/Fitted.h"

namespace {
constexpr UISpineAnimationID kFishOut{637};
constexpr UISpineAnimationID kBigIdle{638};
constexpr UISpineAnimationID kFishIdle{639};
constexpr UISpineAnimationID kCollect{640};
constexpr UISpineAnimationID kFishIn{641};
constexpr UISpineAnimationID kSmallIdle{642};
constexpr UISpineAnimationID kSmallIdleWithFish{643};

constexpr Vec2 kFishPlaces[] = {{0, 15},   {-45, -45}, {45, -45}, {90, 15},    {-90, 15},
                                {0, -105}, {45, 75},   {-45, 75}, {-90, -105}, {90, -105}};
constexpr float kFishScale = 0.8f;
constexpr Vec2 kOutlet{0, 118};
constexpr Vec2 kInlet{-3, 63};
}

void FishBoxNode::updateElementSprite() {
    bool isBig = element->isBigFishBox();
    if (!showBody(boxSpine, isBig ? BoardSkeletons::BigFishBoxAni : BoardSkeletons::SmallFishBoxAni)) return;
    if (!isBig) {
        auto* box = dynamic_cast<ElementFishBox*>(element.get());
        playLoop(boxSpine, box && box->getDisplayHoldType() == HoldType::FishGained ? kSmallIdleWithFish : kSmallIdle);
        return;
    }
    if (!fishOutPlaying) playLoop(boxSpine, kBigIdle);
    if (fishes.empty()) {
        addFishes();
    } else if (element->getDisplayLevel() < std::ssize(fishes)) {
        // One fish per call: with eight fish and display level 7 one is taken, and a further call
        // at the same level takes none.
        readyFlyFishes.append(takeRandom(fishes));
    }
}

void FishBoxNode::addFishes() {
    for (int i = 0; i < element->getLevel(); ++i) {
        // The places repeat after ten: an eleventh fish would share the place of the first, (0,
        // 15).
        auto* fish = addSkeleton(boxSpine, BoardSkeletons::FishAni, fitted(kFishPlaces[i % std::size(kFishPlaces)]));
        if (!fish) return;
        fish->setScale(kFishScale);
        playLoop(fish, kFishIdle);
        fishes.append(fish);
    }
}

void FishBoxNode::runClearFishBoxAction() {
    clearDisplayLevel();
    updateElementSprite();
}

void FishBoxNode::playFishOutAnim() {
    float length = fishOutPlaying ? 0 : playOnce(boxSpine, kFishOut);
    // The length is 0 while the animation already runs, so a second call neither restarts it nor
    // sets another timer.
    if (length <= 0) return;
    fishOutPlaying = true;
    runAfter(this, length, [this] {
        playLoop(boxSpine, kBigIdle);
        fishOutPlaying = false;
    });
}

Vec2 FishBoxNode::worldPosOf(const Vec2& offset) const {
    // Offsets count from the middle of the skeleton; without one, the middle of the node stands
    // in.
    return boxSpine ? boxSpine->toWorld(middleOf(boxSpine) + fitted(offset)) : toWorld(getMiddle());
}

Vec2 FishBoxNode::getFishBoxOutletWorldPos() const { return worldPosOf(kOutlet); }

Vec2 FishBoxNode::getFishBoxInletWorldPos() const { return worldPosOf(kInlet); }

void FishBoxNode::readyGainFish() {
    if (auto* box = dynamic_cast<ElementFishBox*>(element.get())) box->readyGainFish();
}

void FishBoxNode::gainFish() {
    auto* box = dynamic_cast<ElementFishBox*>(element.get());
    if (!box) return;
    box->gainFish();
    // The redraw waits for the fish-in animation to end; for a small box it then picks the idle
    // loop by the display hold type.
    runAfter(this, playOnce(boxSpine, kFishIn), [this] { updateElementSprite(); });
}

void FishBoxNode::playCollectAnim() { playOnce(boxSpine, kCollect); }

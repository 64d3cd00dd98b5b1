/*
 * Shows a safe with a skeleton that idles by level and shakes or bursts at a hit. setFromLevel()
 * has to be called before the hit, since the burst is chosen by the level the safe fell from.
 */
#include "puzzle/view/boxes/SafeNode.h"
#include "puzzle/model/BoardSkeletons.h"

namespace {
using Animation = UISpineAnimationID;

// By displayed level.
constexpr Animation kIdles[] = {Animation{694}, Animation{695}, Animation{696}, Animation{697}, Animation{698}};
// By the displayed level that is left, from 0.
constexpr Animation kShakes[] = {Animation{680}, Animation{681}, Animation{682}, Animation{683}, Animation{684}};
// When one hit takes all levels, by their number from 2.
constexpr Animation kBursts[] = {Animation{685}, Animation{686}, Animation{687}, Animation{688}};
}

void SafeNode::updateElementSprite() {
    Animation idle = entryOf(kIdles, element->getDisplayLevel());
    if (!hitPlaying && idle != Animation{}) playLoop(showBody(safeSpine, BoardSkeletons::SafeAni), idle);
}

Animation SafeNode::getHitAnimation() const {
    // From 3 to 0, entry 3 - 2 = 1 gives burst 686; from 1 to 0 there is no burst, so shake 680
    // plays.
    Animation burst = entryOf(kBursts, getFromLevel(), 2);
    if (element->getDisplayLevel() == 0 && burst != Animation{}) return burst;
    return entryOf(kShakes, element->getDisplayLevel(), 0);
}

void SafeNode::runClearBoxAction() {
    clearDisplayLevel();
    float length = playOnce(safeSpine, getHitAnimation());
    if (length <= 0) return updateElementSprite();

    hitPlaying = true;
    // A later hit replaces the timer, so an earlier one cannot bring the idle back too soon.
    contentNode->stopActionByTag(kShakingActionTag);
    tagged(kShakingActionTag, runAfter(contentNode, length, [this] {
               hitPlaying = false;
               updateElementSprite();
           }));
}

/*
 * Takes a knot apart layer by layer, with a clear animation and an idle one for each displayed
 * level. Only one clear plays at a time: hits that come meanwhile are counted, and the end of each
 * clear starts the next until the count is 0, when the knot goes idle. The recoil from a nearby
 * hit runs apart from this, under a flag of its own.
 */
#include "puzzle/view/elements/BowKnotNode.h"

#include "engine/actions/Actions.h"
#include "puzzle/view/PageGeometry.h"

namespace {
using Animation = UISpineAnimationID;

struct Clear {
    Animation animation{};
    // The last layer goes without an animation.
    float time = 1;
};
// By the displayed level that is left.
constexpr Clear kClears[] = {
    {.animation = Animation{603}, .time = 0.63f},
    {.animation = Animation{604}, .time = 0.63f},
    {.animation = Animation{605}, .time = 0.67f},
    {.animation = Animation{606}, .time = 0.67f},
};
constexpr Animation kIdles[] = {Animation{607}, Animation{608}, Animation{609}, Animation{610}, Animation{611}};
}

void BowKnotNode::updateElementSprite() {
    if (clearPlaying || !showKnot()) return;
    Animation idle = entryOf(kIdles, element->getDisplayLevel());
    playOnce(bowKnotSpine, idle);
    // A level without an idle animation hides the knot.
    bowKnotSpine->setVisible(idle != Animation{});
}

void BowKnotNode::runClearBowKnotAction() {
    if (clearPlaying) {
        ++pendingClears;
    } else {
        playClearAnim();
    }
}

void BowKnotNode::playClearAnim() {
    clearDisplayLevel();
    if (!showKnot()) return;
    clearPlaying = true;
    // The level is already lowered here. If 3 is left, animation 606 plays for 0.67 seconds, and
    // idle 610 follows.
    Clear clear = entryOf(kClears, element->getDisplayLevel());
    playOnce(bowKnotSpine, clear.animation);
    runAfter(contentNode, clear.time, [this] { didPlayClearAnim(); });
}

void BowKnotNode::didPlayClearAnim() {
    // Has to come first, since updateElementSprite does nothing while the flag is set.
    clearPlaying = false;
    if (pendingClears == 0) return updateElementSprite();
    --pendingClears;
    playClearAnim();
}

void BowKnotNode::runShakingAction(TilePos hit) {
    // A hit during a recoil is ignored, so that two recoils don't mix.
    if (!bowKnotSpine || shaking || !TileArea::around(getTilePos(), 1).contains(hit)) return;
    shaking = true;
    Vec2 toHit = screenOffset(hit - getTilePos());
    // The factors 4, -14, 12, -4 and 2 add up to zero, so the knot ends where it began.
    const KeyFrame recoil[] = {
        {.time = 0.13f, .ease = Ease::Out, .move = toHit * 4},
        {.time = 0.13f, .ease = Ease::In, .move = toHit * -14},
        {.time = 0.17f, .ease = Ease::InOut, .move = toHit * 12},
        {.time = 0.17f, .ease = Ease::InOut, .move = toHit * -4},
        {.time = 0.2f, .ease = Ease::InOut, .move = toHit * 2},
    };
    bowKnotSpine->runAction(sequence({keyFrames(recoil), call([this] { shaking = false; })}));
}

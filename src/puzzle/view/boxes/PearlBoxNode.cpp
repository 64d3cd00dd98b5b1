/*
 * Plays each hit on a shell with a skeleton while the picture is hidden, then brings the picture
 * back or, at level 0, removes the view. The level from before the hit is read first, as the
 * choice of animation may need it as well as the level left. The time answered is the one the
 * picture waits for.
 */
#include "puzzle/view/boxes/PearlBoxNode.h"

#include "engine/actions/Actions.h"

namespace {
using Animation = UISpineAnimationID;

constexpr float kFootPivot = 0.07f;

struct Hit {
    Animation animation{};
    float time = 1.16f;
};
// By the displayed level that is left, from 0.
constexpr Hit kHits[] = {
    {.animation = Animation{424}},
    {.animation = Animation{425}},
    {.animation = Animation{427}},
    {.animation = Animation{428}, .time = 0.8f},
    {.animation = Animation{429}, .time = 0.76f},
};
constexpr Hit kOpensEmpty{.animation = Animation{426}, .time = 1};
// When one hit takes all levels, by their number from 2.
constexpr Animation kBursts[] = {Animation{435}, Animation{436}, Animation{437}, Animation{438}};
constexpr float kBurstTime = 1.5f;

constexpr Animation kCollect1{433};
constexpr Animation kCollect2{434};

bool isOpenAndEmpty(const Element* shell) {
    return shell->getDisplayLevel() == 1 && shell->getHoldType() != HoldType::Pearl;
}

Hit hitOf(const Element* shell, int levelBefore) {
    // Taken from level 3 in one hit, entry 3 - 2 = 1 gives animation 436 for 1.5 s. Otherwise a
    // hit that leaves level 3 gives 428 for 0.8 s.
    if (shell->isSpecialCenter())
        return levelBefore == 1 ? kHits[0] : Hit{entryOf(kBursts, levelBefore, 2), kBurstTime};
    return isOpenAndEmpty(shell) ? kOpensEmpty : entryOf(kHits, shell->getDisplayLevel(), 0);
}
}

void PearlBoxNode::updateElementSprite() {
    if (element->getDisplayLevel() <= 0) return setVisibleIfAny(elementSprite, false);
    std::string frame =
        "Elements/PearlBox_" + numeral(isOpenAndEmpty(element) ? 0 : element->getDisplayLevel()) + ".png";
    if (elementSprite) {
        elementSprite->setSpriteFrame(frame);
    } else {
        showPicture(frame, kFootPivot);
    }
}

float PearlBoxNode::runClearPearlBoxAction() {
    int levelBefore = element->getDisplayLevel();
    clearDisplayLevel();
    updateElementSprite();

    // Without a skeleton the time is 0, and the picture's sequence still runs to its end, where
    // the view can leave.
    Hit hit = showPearlBoxSpine() ? hitOf(element, levelBefore) : Hit{.time = 0};
    playOnce(pearlBoxSpine, hit.animation);
    if (elementSprite) {
        // The sequence of an earlier hit would show the picture and hide the skeleton in the
        // middle of this one.
        elementSprite->stopActionByTag(kClearActionTag);
        elementSprite->runAction(tagged(
            kClearActionTag, sequence({hide(), delay(hit.time), show(), call([this] { hidePearlBoxSpine(); })})));
    }
    return hit.time;
}

void PearlBoxNode::hidePearlBoxSpine() {
    setVisibleIfAny(pearlBoxSpine, false);
    if (element->getDisplayLevel() == 0) removeFromParent();
}

void PearlBoxNode::playPearlBoxCollectAnim(bool secondWay) {
    playOnce(showPearlBoxSpine(), secondWay ? kCollect2 : kCollect1);
}

/*
 * Draws a ring on its track or the box that awaits one, chosen by the element's hold type, and
 * plays the ring's moves and light changes. While a light change runs, updateElementSprite leaves
 * the skeleton alone so that the change is not cut short. A move has to be ended from outside
 * through didMoveFinish.
 */
#include "puzzle/view/elements/RingNode.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/elements/ElementRing.h"
#include "puzzle/view/BoardTimes.h"

namespace {
using Animation = UISpineAnimationID;

constexpr Animation kBoxIdle{477};
constexpr Animation kIdle{478};
constexpr Animation kToIdle{479};
constexpr Animation kLight{480};
constexpr Animation kToLight{481};
constexpr float kLightChangeTime = 1;

// By the side that the ring comes from.
constexpr std::pair<TileDirection, Animation> kJumps[] = {{TileDirection::Down, Animation{482}},
                                                          {TileDirection::Up, Animation{483}},
                                                          {TileDirection::Left, Animation{484}},
                                                          {TileDirection::Right, Animation{485}}};
}

void RingNode::updateElementSprite() {
    if (showingLight || hidingLight) return;
    showBody(ringSpine, BoardSkeletons::RingAni);
    if (element->getHoldType() == HoldType::RingOnTrack) playOnce(ringSpine, kIdle);
    if (element->getHoldType() == HoldType::RingAwaited) playOnce(ringSpine, kBoxIdle);
}

void RingNode::runMoveActionTo(const Vec2& position) {
    // A call during a move is dropped, not queued. Until didMoveFinish is called, the element
    // stays Falling and later moves are ignored.
    if (std::exchange(moving, true)) return;
    element->setStatus(MoveStatus::Falling);
    runAction(sineInOut(moveTo(kRingMoveTime, position)));
}

void RingNode::didMoveFinish() {
    moving = false;
    element->setStatus(MoveStatus::AtRest);
}

void RingNode::showLight() { changeLight(showingLight, kToLight, kLight); }

void RingNode::hideLight() { changeLight(hidingLight, kToIdle, kIdle); }

void RingNode::changeLight(bool& isChanging, Animation change, Animation afterwards) {
    if (!isFreeRing() || std::exchange(isChanging, true)) return;
    playOnce(ringSpine, change);
    // Only the last change to end starts its loop. If hideLight comes 0.4 seconds after showLight,
    // the first timer finds hidingLight set at 1 second and does nothing, and the second starts
    // kIdle at 1.4.
    runAfter(this, kLightChangeTime, [this, &isChanging, afterwards] {
        isChanging = false;
        if (isFreeRing() && !showingLight && !hidingLight) playLoop(ringSpine, afterwards);
    });
}

void RingNode::ringJumpFrom(TilePos from) {
    if (element->getHoldType() != HoldType::RingAwaited) return;
    for (const auto& [side, jump] : kJumps) {
        if (getTilePos().step(side) == from) playOnce(ringSpine, jump);
    }
}

void RingNode::gainRing() {
    // The model takes the ring first, because the redraw reads the hold type from it.
    if (auto* box = dynamic_cast<ElementRing*>(element.get())) box->gainRing();
    updateElementSprite();
}

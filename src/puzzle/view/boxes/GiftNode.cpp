/*
 * Arms a gift with a looping skeleton high above the board, then fires it with a squash and a
 * jump, after which the skeleton is hidden.
 */
#include "puzzle/view/boxes/GiftNode.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/BoardZOrder.h"

namespace {
constexpr UISpineAnimationID kReady{527};
constexpr KeyFrame kFiring[] = {{.scale = 1},
                                {.time = 0.06f, .scale = {1.08f, 0.88f}},
                                {.time = 0.04f, .move = {0, 10}, .scale = {1.056f, 1.008f}}};
}

void GiftNode::playReadyAnimation() {
    // A gift that is armed already keeps its running loop.
    if (std::exchange(ready, true)) return;
    setZOrder(BoardZOrder::kArmed);
    playLoop(showSkeleton(readySpine, this, BoardSkeletons::GiftAniNew, getMiddle(), kPictureZOrder), kReady);
}

void GiftNode::clearWhenReady() {
    ready = false;
    if (readySpine) readySpine->runAction(sequence({keyFrames(kFiring), hide()}));
}

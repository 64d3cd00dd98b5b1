/*
 * Shows a swan as a looping skeleton and plays its collect animation once on request, making the
 * skeleton first if there is none.
 */
#include "puzzle/view/elements/SwanNode.h"

#include "framework/core/QNRandom.h"
#include "puzzle/model/BoardSkeletons.h"
#include "ui/util/Fitted.h"

namespace {
constexpr UISpineAnimationID kCollect{443};
constexpr UISpineAnimationID kIdle{444};
constexpr Vec2 kOffset{6, -6};
}

void SwanNode::showSwanSpine() {
    bool isNew = !swanSpine;
    showSkeleton(swanSpine, contentNode, BoardSkeletons::SwanAni, getMiddle() + fitted(kOffset), kPictureZOrder);
    playLoop(swanSpine, kIdle);
    // Only a new skeleton is shifted, by a random amount up to 2, so that neighbouring swans do
    // not move alike.
    if (isNew && swanSpine) putOutOfStep(swanSpine, 2 * quarn2d::QNRandom::random0_1());
}

void SwanNode::playSwanCollectAnim() {
    showSwanSpine();
    playOnce(swanSpine, kCollect);
}

/*
 * Shows a looping balloon that can be pressed, tapped and popped. Presses scale the whole node,
 * while the wobble and the pop run on the skeleton inside.
 */
#include "merge/view/clouds/MergeCloudSaleBalloon.h"

#include "merge/view/MapParts.h"
#include "merge/view/MergeSkeletons.h"

namespace {
constexpr Size kSize{600, 1000};
constexpr UISpineAnimationID kIdle{747};
constexpr Button::Press kPress{0.95f, 1.05f};
}

bool MergeCloudSaleBalloon::init() {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    // This size is the touch area, since containsPoint tests the node's bounds.
    setContentSize(fitted(kSize));
    balloon = putLooping(this, MergeSkeletons::MergeBalloonAni1, kIdle);
    return true;
}

void MergeCloudSaleBalloon::runTapAction() {
    if (balloon) balloon->runAction(wobble(1));
}

void MergeCloudSaleBalloon::runZoomInAction() { pressDown(this, 1, kPress.down); }

void MergeCloudSaleBalloon::runZoomOutAction() { letGo(this, 1, kPress.up); }

void MergeCloudSaleBalloon::playDismissAnimation() {
    if (!balloon) return;
    // Ends a running wobble so that it does not compete with the pop.
    balloon->stopAllActions();
    balloon->runAction(popAway());
}

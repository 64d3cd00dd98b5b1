/*
 * Bobs an inner body, so the node's own position stays free for placing and dragging. Holding
 * still stops the bob and records the reason; returning to normal starts it again.
 */
#include "merge/view/floating/MergeHoveringNode.h"

#include "merge/view/MapParts.h"

namespace {
constexpr int kActionTagFloating = 101;
}

void MergeHoveringNode::initHovering(const Size& size, float height) {
    rise = height;
    setOpacityCascading(true);
    setAnchorPoint(At::Middle);
    setContentSize(fitted(size));
    body = put(this, group(size));
}

void MergeHoveringNode::runFloatingAction() {
    // A bob already under way is left alone, so repeated calls don't make it jump back to its
    // start.
    if (!body->getActionByTag(kActionTagFloating)) runAnew(body, kActionTagFloating, bobbing(pointIn(this, {}), rise));
}

void MergeHoveringNode::stopFloatingAction() { body->stopActionByTag(kActionTagFloating); }

void MergeHoveringNode::holdStill(Status reason) {
    stopFloatingAction();
    status = reason;
}

void MergeHoveringNode::changeToNormalStatus() {
    runFloatingAction();
    status = Status::Normal;
}

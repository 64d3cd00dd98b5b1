/*
 * Lays a hammer over a bubble as two separate pictures, so that turning the bubble leaves the
 * hammer upright.
 */
#include "merge/view/land/MergeBuildHammerHintNode.h"

#include "ui/words/Pictures.h"
#include "ui/words/Placing.h"

namespace {
constexpr Size kSize{139, 139};
constexpr float kArrowDistance = 100;
}

bool MergeBuildHammerHintNode::init() {
    if (!Node::init()) return false;
    setContentSize(fitted(kSize));
    setOpacityCascading(true);
    // This anchor is the pivot of setHintRotation, a little below the middle of the bubble.
    bubble = put(this, frame("MergeUI/BuildTip/HintBubble.png"), {}, {.anchor = {0.5f, 0.44f}});
    put(this, frame("MergeUI/BuildTip/Hammer.png"), {-5, -2}, {.scale = 0.415f});
    return true;
}

float MergeBuildHammerHintNode::getArrowDistance() const { return fitted(kArrowDistance); }

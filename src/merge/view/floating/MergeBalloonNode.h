/*
 * Adds to a drifting flyer the balloon's touch type and typed access to its data.
 */
#pragma once

#include "merge/model/flying/MergeBalloon.h"
#include "merge/view/floating/MergeFlyerNode.h"

// The balloon that offers items for a video.
class MergeBalloonNode : public MergeFlyerNode {
public:
    static MergeBalloonNode* create(MergeBalloon* balloon, const Vec2& direction) {
        return make<MergeBalloonNode>(balloon, direction);
    }
    using Node::init;
    bool init(MergeBalloon* balloon, const Vec2& heading);

    // The cast holds because init() gives initFlyer() a MergeBalloon.
    MergeBalloon* getBalloon() const { return static_cast<MergeBalloon*>(flyer.get()); }

    MergeTouchItemType getTouchItemType() const override { return MergeTouchItemType::Balloon; }
};

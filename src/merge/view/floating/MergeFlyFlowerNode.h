/*
 * Adds to a drifting flyer the flower's touch type, its readiness for taps and typed access to its
 * data.
 */
#pragma once

#include "merge/model/flying/MergeFlyFlower.h"
#include "merge/view/floating/MergeFlyerNode.h"

// A flower in the wind, which takes root when it is tapped.
class MergeFlyFlowerNode : public MergeFlyerNode {
public:
    static MergeFlyFlowerNode* create(MergeFlyFlower* flower, const Vec2& direction) {
        return make<MergeFlyFlowerNode>(flower, direction);
    }
    using Node::init;
    bool init(MergeFlyFlower* flower, const Vec2& heading);

    // The cast relies on init(), which gives initFlyer() a MergeFlyFlower.
    MergeFlyFlower* getFlyFlower() const { return static_cast<MergeFlyFlower*>(flyer.get()); }

    MergeTouchItemType getTouchItemType() const override { return MergeTouchItemType::FlyFlower; }
    bool isActiveForTap() const override { return true; }
};

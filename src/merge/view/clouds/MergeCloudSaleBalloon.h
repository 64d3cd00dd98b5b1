#pragma once

#include "engine/scene/Node.h"

// The balloon over a land that is for sale.
class MergeCloudSaleBalloon : public Node {
public:
    static MergeCloudSaleBalloon* create() { return make<MergeCloudSaleBalloon>(); }
    bool init() override;

    bool containsPoint(const Vec2& worldPoint) const { return containsWorldPoint(worldPoint); }
    void runTapAction();
    void runZoomInAction();
    void runZoomOutAction();
    void playDismissAnimation();

private:
    // Null without its skeleton.
    Node* balloon = nullptr;
};

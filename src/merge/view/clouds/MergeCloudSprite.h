#pragma once

#include "engine/scene/Node.h"
#include "merge/model/map/MergeCloudCfg.h"

// One cloud, over a locked area or in the scenery.
class MergeCloudSprite : public Node {
public:
    static MergeCloudSprite* create(MergeCloudCfg* cfg) { return make<MergeCloudSprite>(cfg); }
    using Node::init;
    // False without a configuration.
    bool init(MergeCloudCfg* cloudCfg);

    std::string getCloudFrameName() const;
    bool containsPoint(const Vec2& worldPoint) const;
    void runTapAction();
    void runZoomInAction();
    void runZoomOutAction();
    void playDismissAnimation();

private:
    RefPtr<MergeCloudCfg> cfg;
    Node* cloud = nullptr;
    bool dismissing = false;
};

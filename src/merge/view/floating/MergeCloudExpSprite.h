#pragma once

#include "engine/scene/Node.h"

class FiniteAction;
class IntervalAction;
class MergeMapLayer;

// The spark that a healed tile sends to the lock of the next clouds.
class MergeCloudExpSprite : public Node {
public:
    static constexpr float kFlySpeed = 330;
    static constexpr float kFlyDurationMin = 0.8f;

    static MergeCloudExpSprite* create(int expNum) { return make<MergeCloudExpSprite>(expNum); }
    using Node::init;
    bool init(int carried);

    int getExpNum() const { return expNum; }
    // From where it stands; then it removes itself. Its tail goes into the map, or else beside it.
    void doFlyToCloud(float wait, MergeMapLayer* map, const Vec2& target, FiniteAction* arrival);
    static IntervalAction* getFlyAction(const Vec2& from, const Vec2& to);

private:
    int expNum = 1;
    RefPtr<Node> tail;
};

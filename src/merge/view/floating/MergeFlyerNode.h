#pragma once

#include "merge/model/flying/MergeFlyer.h"
#include "merge/view/floating/MergeHoveringNode.h"
#include "ui/animation/UISpineAnimationID.h"

enum class UISpineFileID : int;

// Something that drifts across the map in a straight line, and tells its data where it is.
class MergeFlyerNode : public MergeHoveringNode {
public:
    // A second, in the lengths of the layout.
    static constexpr float kMoveSpeed = 70;

    const Vec2& getMoveDirection() const { return direction; }
    void updatePosition(float delta);
    // Makes up for the time in which the map was not shown.
    void updatePositionByTime();
    bool containsPoint(const Vec2& worldPoint) const { return hasPicture && body->containsWorldPoint(worldPoint); }

protected:
    struct Look {
        Size size;
        UISpineFileID file;
        UISpineAnimationID animation;
        float scale = 1;
    };
    // False without data.
    bool initFlyer(MergeFlyer* data, const Vec2& heading, const Look& look);

    RefPtr<MergeFlyer> flyer;

private:
    Vec2 direction;
    bool hasPicture = false;
};

/*
 * Passes the balloon's size, skeleton and looping animation to initFlyer(), which does the setup
 * and answers false without a balloon.
 */
#include "merge/view/floating/MergeBalloonNode.h"
#include "merge/view/MergeSkeletons.h"

bool MergeBalloonNode::init(MergeBalloon* balloon, const Vec2& heading) {
    return initFlyer(balloon, heading,
                     {.size = {MergeBalloon::kFlyBalloonWidth1620, MergeBalloon::kFlyBalloonHeight1620},
                      .file = MergeSkeletons::MergeAirShipAni4,
                      .animation = UISpineAnimationID{781}});
}

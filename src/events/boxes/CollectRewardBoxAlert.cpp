/*
 * Adds the stage's box and lifts it to its place on a curve.
 */
#include "events/boxes/CollectRewardBoxAlert.h"

#include "engine/actions/Actions.h"
#include "ui/animation/UISpineAnimation.h"

bool CollectRewardBoxAlert::init(TreasureCollectItemCfg* stage) {
    if (!RewardBoxAlertBase::init()) return false;
    addStageBox(stage);
    return true;
}

float CollectRewardBoxAlert::showBox() {
    if (box) {
        const Vec2 from = box->getPosition();
        const Vec2 to = getBoxPlace();
        // From (0, 0) to (200, 400) the control points are (100, 0) and (200, 100): sideways
        // first, then up.
        raiseStageBox(
            sineInOut(bezierTo(0.43f, {(from.x + to.x) / 2, from.y}, {to.x, from.y + (to.y - from.y) / 4}, to)));
    }
    return 1.5f;
}

/*
 * Starts a flyer at the position its data holds, moves it along a fixed heading and reports each
 * new position back.
 */
#include "merge/view/floating/MergeFlyerNode.h"

#include "data/DateUtil.h"
#include "merge/view/MapParts.h"

namespace {
constexpr float kRise = 50;
}

bool MergeFlyerNode::initFlyer(MergeFlyer* data, const Vec2& heading, const Look& look) {
    flyer = data;
    direction = heading;
    if (!Node::init() || !flyer) return false;
    initHovering(look.size, kRise);
    setPosition(flyer->getCurrentPosition());
    hasPicture = putLooping(body, look.file, look.animation, {}, {.scale = look.scale});
    return true;
}

void MergeFlyerNode::updatePosition(float delta) {
    // The heading is not normalized here, so its length scales the speed.
    setPosition(getPosition() + direction * fitted(kMoveSpeed) * delta);
    flyer->updatePosition(getPosition());
}

void MergeFlyerNode::updatePositionByTime() {
    const double elapsed = DateUtil::now() - flyer->getLastUpdateDate();
    // Ten seconds away move it 700 layout lengths at once; a clock that went backwards moves
    // nothing.
    if (elapsed >= 0) updatePosition(static_cast<float>(elapsed));
}

#include "merge/view/floating/MergeFlyerNode.h"

#include "framework/core/time/QNDate.h"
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
    setPosition(getPosition() + direction * fitted(kMoveSpeed) * delta);
    flyer->updatePosition(getPosition());
}

void MergeFlyerNode::updatePositionByTime() {
    const double elapsed = quarn2d::QNDate().getSecondsSince1970() - flyer->getLastUpdateDate();
    if (elapsed >= 0) updatePosition(static_cast<float>(elapsed));
}

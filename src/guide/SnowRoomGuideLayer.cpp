/*
 * Scales the hole over a snow room's build icon by the room's zoom and the device's building
 * scale, and leaves every other hole to the base class.
 */
#include "guide/SnowRoomGuideLayer.h"

#include "events/rooms/snow/SnowRoomLayer.h"
#include "guide/model/GuideRoundMaskCfg.h"
#include "ui/util/DeviceUtil.h"

SnowRoomGuideLayer::SnowRoomGuideLayer() = default;

SnowRoomGuideLayer::~SnowRoomGuideLayer() = default;

bool SnowRoomGuideLayer::init(RoomGuideData* data, SnowRoomLayer* room) {
    // Set before the base starts, so that a mask scale asked for during its init finds the room.
    roomLayer = room;
    return RoomGuideLayer::init(data);
}

float SnowRoomGuideLayer::getRoundMaskScale(const GuideRoundMaskCfg* mask) const {
    if (mask->getMaskPos() != GuideMaskPos::SnowBuildIcon || !roomLayer) return RoomGuideLayer::getRoundMaskScale(mask);
    return roomLayer->getZoomScale() * DeviceUtil::getStoryBuildingScale();
}

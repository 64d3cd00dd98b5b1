#pragma once

#include "guide/RoomGuideLayer.h"

class SnowRoomLayer;

// A tutorial over a snow room. Its steps end with the press, without waiting for the guide.
class SnowRoomGuideLayer : public RoomGuideLayer {
public:
    static SnowRoomGuideLayer* create(RoomGuideData* data, SnowRoomLayer* room) {
        return make<SnowRoomGuideLayer>(data, room);
    }

    SnowRoomGuideLayer();
    ~SnowRoomGuideLayer() override;
    using RoomGuideLayer::init;
    bool init(RoomGuideData* data, SnowRoomLayer* room);

    void onBuildIconDidPress() { completeAtOnce(GuideType::PressSnowBuildIcon); }
    void onMainLayerLevelBeginPressed() { completeAtOnce(GuideType::PressPlay); }

private:
    float getRoundMaskScale(const GuideRoundMaskCfg* mask) const override;

    RefPtr<SnowRoomLayer> roomLayer;
};

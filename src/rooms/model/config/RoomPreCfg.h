#pragma once

#include "engine/base/RefVector.h"
#include "rooms/model/config/RoomPreItemCfg.h"

// The scene that plays before a room's story.
class RoomPreCfg : public Ref {
public:
    explicit RoomPreCfg(const quarn2d::QNArray* array);

    const RefVector<RoomPreItemCfg>& getRoomPreItems() const { return items; }

private:
    RefVector<RoomPreItemCfg> items;
};

#pragma once

#include "data/config/ConfigRecord.h"
#include "rooms/model/config/skins/ItemDisplayType.h"
#include "ui/animation/StorySpriteAction.h"

// One picture or skeleton of the scene that plays before a room's story.
class RoomPreItemCfg : public Ref {
public:
    explicit RoomPreItemCfg(ConfigRecord record);

    int getID() const { return id; }
    ItemDisplayType getDisplayType() const { return displayType; }
    PreStoryAction getPreStoryAction() const { return action; }
    // When its part is over; 0 leaves that to its animation or action.
    float getFinishTime() const { return finishTime; }
    // As written.
    const Vec2& getPosition() const { return position; }
    int getZOrder() const { return zOrder; }
    float getDefScale() const { return defScale; }

private:
    int id;
    ItemDisplayType displayType;
    PreStoryAction action;
    float finishTime;
    Vec2 position;
    int zOrder;
    float defScale;
};

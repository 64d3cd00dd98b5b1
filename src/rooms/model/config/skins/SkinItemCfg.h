#pragma once

#include "data/config/ConfigRecord.h"
#include "rooms/model/config/skins/ItemDisplayType.h"

// One picture or skeleton of a skin. The items of the merge map are written with short keys.
class SkinItemCfg : public Ref {
public:
    explicit SkinItemCfg(ConfigRecord record, bool shortKeys = false);

    int getID() const { return id; }
    ItemDisplayType getDisplayType() const { return displayType; }
    int getZOrder() const { return zOrder; }
    // In design units.
    const Vec2& getPosition() const { return position; }
    const Vec2& getAnchor() const { return anchor; }
    float getScaleX() const { return scale.x; }
    float getScaleY() const { return scale.y; }
    // A further scale, for this device's class of screens.
    float getDefScale() const { return defScale; }

private:
    int id;
    int zOrder;
    ItemDisplayType displayType;
    Vec2 position;
    Vec2 scale;
    Vec2 anchor;
    float defScale;
};

#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

class MergeCloudIDCfg;

namespace quarn2d {
class QNDictionary;
}

// One cloud over a locked area or, with land and area 0, in the map's scenery.
class MergeCloudCfg : public Ref {
public:
    MergeCloudCfg(int mapID, int landID, int areaID, const quarn2d::QNDictionary* entry);

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    int getAreaID() const { return areaID; }
    // Names the picture.
    int getCloudID() const { return cloudID; }
    MergeCloudIDCfg* getCloudIDCfg() const;
    const Vec2& getPosition() const { return position; }
    float getScale() const { return scale; }
    int getZOrder() const { return zOrder; }

private:
    int mapID;
    int landID;
    int areaID;
    int cloudID = 0;
    Vec2 position;
    float scale = 0;
    int zOrder = 0;
};

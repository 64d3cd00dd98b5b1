#pragma once

#include "engine/base/RefVector.h"
#include "merge/model/map/MergeCloudCfg.h"

// The cover of one locked area: its clouds, and where their shadow, the lock and the balloon are drawn.
class MergeAreaCloudCfg : public Ref {
public:
    MergeAreaCloudCfg(int mapID, int landID, const quarn2d::QNDictionary* entry);

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    int getAreaID() const { return areaID; }
    int getZOrder() const { return zOrder; }
    const Vec2& getShadowPosition() const { return shadowPosition; }
    const Vec2& getLockPosition() const { return lockPosition; }
    const Vec2& getBalloonPosition() const { return balloonPosition; }
    const RefVector<MergeCloudCfg>& getCloudCfgs() const { return clouds; }

private:
    int mapID;
    int landID;
    int areaID = 0;
    int zOrder = 0;
    Vec2 shadowPosition;
    Vec2 lockPosition;
    Vec2 balloonPosition;
    RefVector<MergeCloudCfg> clouds;
};

#pragma once

#include "app/purchase/IAPProductID.h"
#include "engine/base/RefMap.h"

class MergeAreaCfg;
class MergeAreaCloudCfg;
class MergeLandBuildCfg;
class MergeLandCoordCfg;
class MergeLandTilePageCfg;

namespace quarn2d {
class QNArray;
class QNDictionary;
}

// One land of a map. Its areas and their clouds stand in files of their own, which are read when first needed.
class MergeLandCfg : public Ref {
public:
    // Main lands open by playing; those with higher numbers are sold.
    static constexpr int kMainLandIDMax = 100;
    static bool isMainLandID(int landID) { return landID <= kMainLandIDMax; }

    MergeLandCfg(int mapID, int landID, const quarn2d::QNDictionary* entry);
    ~MergeLandCfg() override;

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    bool isSameLand(const MergeLandCfg* other) const {
        return other && other->mapID == mapID && other->landID == landID;
    }
    IAPProductID getProductID() const { return productID; }

    MergeLandCoordCfg* getCoordCfg() const { return coord; }
    // The tiles that a touch may select.
    int getTouchMinTileX() const { return touchMinX; }
    int getTouchMaxTileX() const { return touchMaxX; }
    int getTouchMinTileY() const { return touchMinY; }
    int getTouchMaxTileY() const { return touchMaxY; }

    MergeLandBuildCfg* getLandBuildCfg() const;
    MergeLandTilePageCfg* getLandTilePageCfg();
    MergeAreaCfg* getAreaCfg(int areaID);
    const RefMap<int, MergeAreaCloudCfg>& getAreaCloudCfgs();
    MergeAreaCloudCfg* getAreaCloudCfg(int areaID) { return getAreaCloudCfgs().get(areaID); }

    // These take the place of the files. Null changes nothing.
    void parseLandTilePageCfg(const quarn2d::QNArray* areas);
    void parseLandCloudCfg(const quarn2d::QNArray* covers);

private:
    int mapID;
    int landID;
    RefPtr<MergeLandCoordCfg> coord;
    int touchMinX = 0;
    int touchMaxX = 0;
    int touchMinY = 0;
    int touchMaxY = 0;
    IAPProductID productID = 0;
    RefPtr<MergeLandTilePageCfg> tilePage;
    bool cloudsParsed = false;
    RefMap<int, MergeAreaCloudCfg> areaClouds;
};

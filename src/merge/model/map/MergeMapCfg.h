#pragma once

#include "app/purchase/IAPProductID.h"
#include "engine/base/Geometry.h"
#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"

#include <vector>

class MergeCloudCfg;
class MergeLandBuildCfg;
class MergeLandCfg;
class MergeMapItemCfg;

namespace quarn2d {
class QNArray;
}

// One map: its lands and its scenery. The land pack and the build file are each read when first needed, and never again
// once that has succeeded.
class MergeMapCfg : public Ref {
public:
    MergeMapCfg(int mapID, const quarn2d::QNArray* landIDs);
    ~MergeMapCfg() override;

    int getMapID() const { return mapID; }
    // In the order of the configuration, which for the main lands is the order in which they open.
    const std::vector<int>& getMainLandIDs() const { return mainLandIDs; }
    const std::vector<int>& getPayLandIDs() const { return payLandIDs; }
    const std::vector<int>& getAllLandIDs() const { return allLandIDs; }
    bool isContainsLand(int landID) const;
    // 0 when there is none.
    int getFirstMainLandID() const { return mainLandIDs.empty() ? 0 : mainLandIDs.front(); }
    int getNextMainLandID(int landID) const;
    // −1 for a land that is no main land.
    int getMainLandIDIndex(int landID) const;

    MergeLandCfg* getLandCfg(int landID);
    MergeLandCfg* getPayLandCfg(IAPProductID productID);

    const Size& getContentSize();
    const RefMap<int, MergeMapItemCfg>& getMapItemCfgs();
    MergeLandBuildCfg* getLandBuildCfg(int landID);
    // The clouds that belong to no land.
    const RefVector<MergeCloudCfg>& getCloudCfgs();
    bool isBuildCfgParsed() const { return buildCfgParsed; }

private:
    void parseLandCfgFromPackageFile();
    void parseMapBuildCfg();

    int mapID;
    std::vector<int> mainLandIDs;
    std::vector<int> payLandIDs;
    std::vector<int> allLandIDs;

    bool landPackParsed = false;
    RefMap<int, MergeLandCfg> lands;

    bool buildCfgParsed = false;
    Size contentSize;
    RefMap<int, MergeMapItemCfg> mapItems;
    RefMap<int, MergeLandBuildCfg> buildings;
    RefVector<MergeCloudCfg> clouds;
};

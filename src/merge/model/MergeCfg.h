#pragma once

#include "app/purchase/IAPProductID.h"
#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"
#include "merge/model/items/MergeItemCategoryID.h"
#include "merge/model/items/MergeItemID.h"
#include "merge/model/store/MergeStoreItemType.h"

#include <memory>
#include <string>
#include <vector>

class MergeCloudIDCfg;
class MergeGlobalProduceCfg;
class MergeItemBoxCfg;
class MergeItemCfg;
class MergeItemCollectCfg;
class MergeItemGroupCfg;
class MergeItemProduceCfg;
class MergeItemTypeCfg;
class MergeLandBuildCfg;
class MergeLandCfg;
class MergeLevelBoxCfg;
class MergeMapCfg;
class MergeTaskCfg;

namespace quarn2d {
class QNArray;
class QNDictionary;
}

// The configuration of the merge map. The first look-up reads the main file, and its records then stay for good; the
// files of a map or a land are read when its record needs them. What is not configured is null, or an empty list.
class MergeCfg : public Ref {
public:
    static constexpr int kMainFirstMapID = 1;

    // The game's own, which DataConfig keeps.
    static MergeCfg* current();

    MergeCfg();
    ~MergeCfg() override;

    bool isContainsMap(int mapID) const;
    MergeMapCfg* getMergeMapCfg(int mapID);
    MergeLandCfg* getMergeLandCfg(int mapID, int landID);
    MergeLandBuildCfg* getLandBuildCfg(int mapID, int landID);
    // The land that a product buys.
    MergeLandCfg* getPayLandCfg(IAPProductID productID);
    MergeCloudIDCfg* getCloudIDCfg(int cloudID);

    MergeItemGroupCfg* getMergeItemGroupCfg(MergeItemID id);
    MergeItemTypeCfg* getMergeItemTypeCfg(MergeItemID id);
    MergeItemCfg* getMergeItemCfg(MergeItemID id, int level);
    MergeItemCfg* getMaxLevelItemCfg(MergeItemID id);
    const RefMap<MergeItemID, MergeItemGroupCfg>& getAllMergeItemGroupCfgs();
    // In the order of the file.
    RefVector<MergeItemGroupCfg> getAllItemGroupCfgs(MergeItemCategoryID category);
    RefVector<MergeItemGroupCfg> getAllItemGroupCfgs(MergeStoreItemType storeType);
    RefVector<MergeItemGroupCfg> getAllItemGroupCfgsForLevelBox(int mapID, int landID);

    MergeItemBoxCfg* getMergeItemBoxCfg(MergeItemID id, int level);
    MergeItemCollectCfg* getCollectCfg(MergeItemID id, int level);
    MergeLevelBoxCfg* getLevelBoxCfg();
    MergeTaskCfg* getTaskCfg();

    MergeItemProduceCfg* getProduceCfg(int produceID);
    MergeGlobalProduceCfg* getGlobalProduceCfg(MergeItemID id);
    // Every kind that is produced, once. Empty until another look-up has read the file.
    const std::vector<MergeItemID>& getAllProduceItemIDs() const;

    static std::string getMergeCfgPackageFile();
    static std::string getLandCfgPackageFile(int mapID);
    static std::string getLandTilePageCfgPackageFile(int mapID, int landID);
    static std::string getLandCloudCfgPackageFile(int mapID, int landID);
    static std::string getMapBuildCfgPackageFile(int mapID);
    static quarn2d::QNDictionary* readLandCfgFromPackageFile(int mapID);
    static quarn2d::QNArray* readLandTilePageCfgFromPackageFile(int mapID, int landID);
    static quarn2d::QNArray* readLandCloudCfgFromPackageFile(int mapID, int landID);
    static quarn2d::QNDictionary* readMapBuildCfgFromPackageFile(int mapID);

private:
    struct Tables;

    // The tables, filled from the main file unless that has been read already.
    const Tables& parseMergeConfig();

    std::unique_ptr<Tables> tables;
    bool parsed = false;
};

#pragma once

#include "data/events/collect/ElementCollectType.h"
#include "data/events/collect/TreasureCollectItemCfg.h"

// The stages of both kinds of treasure collect.
class TreasureCollectCfg : public Ref {
public:
    TreasureCollectCfg(const quarn2d::QNArray* red, const quarn2d::QNArray* single);

    const RefVector<TreasureCollectItemCfg>& getRedCfgs() const { return redCfgs; }
    const RefVector<TreasureCollectItemCfg>& getSingleCfgs() const { return singleCfgs; }
    const RefVector<TreasureCollectItemCfg>& getCollectItemCfgs(ElementCollectType type) const {
        return type == ElementCollectType::Single ? singleCfgs : redCfgs;
    }

    TreasureCollectItemCfg* getRedCfg(int id) const;
    TreasureCollectItemCfg* getSingleCfg(int id) const;
    // Null and 0 for what is neither kind.
    TreasureCollectItemCfg* getStageCfg(ElementCollectType type, int id) const;
    int getMaxStage(ElementCollectType type) const;

    // All are 1 for a kind without stages.
    int getMinRedStageID() const;
    int getMaxRedStageID() const;
    int getMinSingleStageID() const;
    int getMaxSingleStageID() const;

private:
    RefVector<TreasureCollectItemCfg> redCfgs;
    RefVector<TreasureCollectItemCfg> singleCfgs;
};

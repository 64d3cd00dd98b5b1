/*
 * Tracks a slot from locked through current to built, and whether its rewards were claimed. The
 * config may be given at the start or found later by slot number, which is why the getters go
 * through getSlotCfg(). Once the slot is built, getProduceItem() makes its production record on
 * demand, and that record is saved with the slot.
 */
#include "merge/model/construction/MergeBuildSlotData.h"

#include "data/saves/SavedFields.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeData.h"
#include "merge/model/SavedParts.h"
#include "merge/model/StarData.h"
#include "merge/model/construction/MergeLandBuildCfg.h"

MergeBuildSlotData::MergeBuildSlotData(int mapID, int landID, MergeBuildSlotCfg* cfg, bool isFirstMainLand)
    : mapID(mapID), landID(landID), cfg(cfg) {
    if (!cfg) return;
    slotID = cfg->getSlotID();
    // An open slot outside the first main land stays locked.
    if (cfg->getPreID() == MergeBuildSlotCfg::kOpenFromStart && isFirstMainLand) {
        status = Status::Current;
    } else if (cfg->getPreID() == MergeBuildSlotCfg::kBuiltFromStart) {
        status = Status::Built;
        // Nobody built this slot, so it has no rewards left to claim.
        rewardsClaimed = true;
    }
}

MergeBuildSlotCfg* MergeBuildSlotData::getSlotCfg() const {
    // A config that was found is kept; a failed search is tried again on the next call.
    if (cfg) return cfg;
    if (const MergeLandBuildCfg* building = MergeCfg::current()->getLandBuildCfg(mapID, landID))
        cfg = building->getSlotCfg(slotID);
    return cfg;
}

float MergeBuildSlotData::getProgressPercent() const {
    constexpr float kComplete = 100;
    // Also avoids dividing by 0. A slot without a config has price 0 and so counts as complete.
    if (getPrice() == 0) return kComplete;
    // With a price of 4, 3 stars give 75, and 6 stars give 150, which is cut to 100.
    return std::min(MergeData::current()->getStarData()->getStarReal() * kComplete / getPrice(), kComplete);
}

MergeItemProduce* MergeBuildSlotData::getProduceItem() {
    // The getSlotCfg() call also fills `cfg`, which the next line uses directly.
    if (produce || !isBuilt() || !getSlotCfg()) return produce;
    if (MergeItemProduceCfg* production = cfg->getProduceCfg()) produce = makeRef<MergeItemProduce>(production);
    return produce;
}

bool MergeBuildSlotData::isCoderNeed() const { return SavedEntry::isCoderNeed() || haveChanges(produce); }

void MergeBuildSlotData::coderCompleted() {
    SavedEntry::coderCompleted();
    markSaved(produce);
}

void MergeBuildSlotData::describe(SavedFields& fields) {
    fields.field("0", slotID);
    fields.field("1", status);
    fields.field("2", rewardsClaimed);
    fields.optional("3", produce);
}

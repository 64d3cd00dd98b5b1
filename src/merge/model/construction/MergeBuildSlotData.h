#pragma once

#include "data/saves/SavedData.h"
#include "merge/model/construction/MergeBuildSlotCfg.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/model/produce/MergeProduceDelegate.h"

// How far one slot of a land's building has come. Once built it may produce.
class MergeBuildSlotData : public SavedEntry, public MergeProduceDelegate {
public:
    // A current slot is one that the player can build next.
    enum class Status : int { Locked, Current, Built };

    MergeBuildSlotData(int mapID, int landID, MergeBuildSlotCfg* cfg = nullptr, bool isFirstMainLand = false);

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    int getSlotID() const { return slotID; }
    Status getStatus() const { return status; }
    void setStatus(Status value) { change(status, value); }
    bool isLocked() const { return status == Status::Locked; }
    bool isBuilt() const { return status == Status::Built; }
    bool isRewardsClaimed() const { return rewardsClaimed; }
    void claimRewards() { change(rewardsClaimed, true); }

    MergeBuildSlotCfg* getSlotCfg() const;
    int getPrice() const { return getSlotCfg() ? cfg->getPrice() : 0; }
    int getPreSlotID() const { return getSlotCfg() ? cfg->getPreID() : MergeBuildSlotCfg::kOpenFromStart; }
    bool shouldRenovateTiles() const { return getSlotCfg() && cfg->shouldRenovateTiles(); }
    // The player's stars against the price, up to 100.
    float getProgressPercent() const;

    MergeItemProduce* getProduceItem() override;

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    void describe(SavedFields& fields) override;

private:
    int mapID;
    int landID;
    int slotID = 0;
    Status status = Status::Locked;
    bool rewardsClaimed = false;
    RefPtr<MergeItemProduce> produce;
    mutable RefPtr<MergeBuildSlotCfg> cfg;
};

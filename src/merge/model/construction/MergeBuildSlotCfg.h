#pragma once

#include "data/player/rewards/Reward.h"
#include "engine/base/RefVector.h"
#include "merge/model/construction/MergeBuildHammerCfg.h"
#include "merge/model/construction/MergeBuildMapDisplayCfg.h"

class MergeItemProduceCfg;

// One step in the making of a land's building.
class MergeBuildSlotCfg : public Ref {
public:
    // In the place of the slot that has to be built first.
    static constexpr int kOpenFromStart = 0;
    static constexpr int kBuiltFromStart = -1;

    MergeBuildSlotCfg(int mapID, int landID, const quarn2d::QNDictionary* entry);

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    int getSlotID() const { return slotID; }
    int getPreID() const { return preID; }
    // In stars.
    int getPrice() const { return price; }
    // Whether building it replaces the land's old tiles.
    bool shouldRenovateTiles() const { return renovateTiles; }
    const RefVector<Reward>& getRewards() const { return rewards; }
    MergeBuildHammerCfg* getHammerCfg() const { return hammer; }
    MergeBuildMapDisplayCfg* getMapDisplayCfg() const { return mapDisplay; }
    // What the slot makes once it is built, and where that is shown.
    MergeItemProduceCfg* getProduceCfg() const;
    const Vec2& getProducePos() const { return producePos; }

private:
    int mapID;
    int landID;
    int slotID = 0;
    int preID = kOpenFromStart;
    int price = 0;
    bool renovateTiles = false;
    RefVector<Reward> rewards;
    RefPtr<MergeBuildHammerCfg> hammer;
    RefPtr<MergeBuildMapDisplayCfg> mapDisplay;
    int produceID = 0;
    Vec2 producePos;
};

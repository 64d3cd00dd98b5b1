#pragma once

#include "merge/model/boxes/MergeBoxPriceType.h"
#include "merge/model/boxes/MergeRewardGroupCfg.h"
#include "merge/model/items/MergeItemID.h"

// One box at one level: what it costs to open, and what it holds. The level box and the free box draw their contents by
// rules of their own.
class MergeItemBoxCfg : public Ref {
public:
    // Adds to the first of the list that gives the same thing, or else appends.
    static void addReward(Reward* reward, RefVector<Reward>& into);
    // The same for a whole list, which an empty one takes as it is.
    static void addRewards(const RefVector<Reward>& from, RefVector<Reward>& into);

    MergeItemBoxCfg(MergeItemID id, const quarn2d::QNDictionary* entry);
    // Without a skin, a price or contents.
    MergeItemBoxCfg(MergeItemID id, int level) : itemID(id), level(level) {}

    MergeItemID getID() const { return itemID; }
    int getLevel() const { return level; }
    bool isLevelBox() const { return itemID == MergeItemID::LevelBox; }
    bool isFreeBox() const { return itemID == MergeItemID::FreeBox; }
    // Above 0 it names a picture that is shown in the place of the item's own.
    int getSkinID() const { return skinID; }

    bool isFreeToOpen() const { return openPrice <= 0 || isLevelBox() || isFreeBox(); }
    int getOpenPrice() const { return openPrice; }
    MergeBoxPriceType getOpenPriceType() const { return priceType; }
    int getOpenMoneyPrice() const;
    int getOpenCoinPrice() const;

    const RefVector<MergeRewardGroupCfg>& getRewardGroups() const { return groups; }
    // Whether the chest dialog shows a single list.
    bool isOnlyOneRewardGroup() const;
    RefVector<Reward> openAndGetFinalRewards() const;

private:
    MergeItemID itemID;
    int level = 1;
    int skinID = 0;
    int openPrice = 0;
    MergeBoxPriceType priceType = MergeBoxPriceType::None;
    RefVector<MergeRewardGroupCfg> groups;
};

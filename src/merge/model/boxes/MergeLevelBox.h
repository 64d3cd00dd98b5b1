#pragma once

#include "data/player/rewards/ValueData.h"
#include "merge/model/boxes/LevelBoxOpening.h"

// The boxes that puzzle levels award: how many the player has yet to put on the map, and what is in them. Three merge
// into one of the next level, which holds what they would have held and a little more.
class MergeLevelBox : public ValueData {
public:
    static MergeItem* createMergeItem(int level);

    explicit MergeLevelBox(int value) : ValueData(value) {}

    RewardID getRewardID() const override { return RewardID::MergeLevelBox; }
    int getBoxReal() const { return getRealValue(); }

    // What levels have earned since the home screen last flew it to the counter. Not saved.
    int getLastLevelRewardNum() const { return lastLevelRewardNum; }
    void addLastLevelRewardNum(int amount) { lastLevelRewardNum += amount; }
    void clearLastLevelRewardNum() { lastLevelRewardNum = 0; }

    bool isNeverOpened() const { return openNum <= 0; }
    // The first boxes hold what is configured. Each later one holds everyday items, a character and a star.
    RefVector<Reward> openLevelBox(int level);

    // What such a later box may hold, and the everyday items alone.
    RefVector<MergeItem> getAllPossibleItems(int level) const;
    RefVector<MergeItem> getAllNormalPossibleItems() const;
    // In the order in which they are handed out.
    RefVector<MergeItemGroupCfg> getCharacterItems() const;

protected:
    void describe(SavedFields& fields) override;

private:
    // Answers how many of the boxes were configured ones.
    int openConfigured(int boxes, LevelBoxOpening& opening);
    LevelBoxPools getActiveItemPools() const;

    // Counted in boxes of level 1.
    int openNum = 0;
    // The characters before it are complete.
    std::size_t characterIndex = 0;
    int lastLevelRewardNum = 0;
};

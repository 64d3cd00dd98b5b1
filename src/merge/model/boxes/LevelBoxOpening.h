#pragma once

#include "data/player/rewards/Reward.h"
#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"
#include "merge/model/items/MergeItemGroupCfg.h"

// The kinds from which a level box draws its everyday items.
struct LevelBoxPools {
    // Those of which the map does not hold enough yet to merge the highest level, and those of which it does.
    RefVector<MergeItemGroupCfg> shortPool;
    RefVector<MergeItemGroupCfg> fullPool;

    std::size_t size() const { return shortPool.size() + fullPool.size(); }
};

// Gathers the contents of one level box, in one reward for each item kind.
class LevelBoxOpening {
public:
    static constexpr int kNormalItemsNumForLevel1 = 9;

    const RefVector<Reward>& getRewards() const { return rewards; }

    // Without the characters of which the player has enough.
    void addConfigured(const RefVector<Reward>& configured);
    // The everyday items of one box of level 1, of up to three kinds. No new kind is drawn beyond the limit.
    void addNormalItems(LevelBoxPools pools, std::size_t kindLimit);
    // One more of an everyday item that is in the box already.
    void addExtraItem();
    // Each of the first character, from the index on, of which the player lacks some. Answers the index reached.
    std::size_t addCharacters(int count, const RefVector<MergeItemGroupCfg>& characters, std::size_t index);
    // Items of level 1.
    void addItems(const MergeItemGroupCfg* group, int count);

private:
    bool hasEnoughOf(MergeItemID id) const;
    Reward* getRandomNormalReward(LevelBoxPools& pools, std::size_t kindLimit);
    // Null for a kind without a first level.
    Reward* startReward(const MergeItemGroupCfg* group);
    Reward* enter(const RefPtr<Reward>& reward);

    RefVector<Reward> rewards;
    RefMap<MergeItemID, Reward> rewardsByKind;
    // All but the characters and the stars.
    RefVector<Reward> normalRewards;
};

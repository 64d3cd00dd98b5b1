#pragma once

#include "engine/scene/Node.h"
#include "ui/words/Resources.h"

#include <map>

class MergeBuildHammerNode;
class MergeBuildSlotData;
class MergeItemNode;
class Reward;

// Flies what is won on the merge map to where it is counted. It grants nothing: the caller does, with the counter held
// back for that very reward object, and the counter catches up as the first piece lands.
//
// Positions are in the world. A flight answers how long it takes, its wait included.
class MergeRewardLayer : public Node {
public:
    using Hammers = RefVector<MergeBuildHammerNode>;

    static MergeRewardLayer* create() { return make<MergeRewardLayer>(); }

    // The slot's price, star by star, from the counter.
    float playFlyBuildStarsToHammer(MergeBuildSlotData* slot, MergeBuildHammerNode* hammer);
    // Without a hammer the stars float away. All hammers show the new progress.
    float playStarItemCollectAnimation(const Vec2& position, Reward* reward, MergeBuildHammerNode* hammer,
                                       const Hammers& hammers, float wait);
    // Any reward but stars.
    float playMergeItemCollectAnimation(const Vec2& position, Reward* reward, float wait);
    float playMergeTaskMoneyCollectAnimation(const Vec2& position, Reward* reward);
    void flyNewItemToMergeBook(MergeItemNode* item, const Vec2& position, float scale);

    bool init() override;

private:
    Resources resources;
};

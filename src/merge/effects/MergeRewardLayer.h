#pragma once

#include "data/player/rewards/RewardID.h"
#include "engine/scene/Node.h"
#include "ui/words/Resources.h"

#include <functional>
#include <map>

class FiniteAction;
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
    struct Curve;
    struct Piece;

    float playCollectCoinsOrMoneyAnimation(const Vec2& position, Reward* reward, float wait);
    float playCollectLivesOrPlayItemAnimation(const Vec2& position, Reward* reward, float wait);
    // The pieces jump out of the origin together, and fly on one after the other.
    float burst(Reward* reward, const Vec2& origin, float wait, const std::vector<Piece>& pieces, bool showsAmount,
                std::function<void()> firstLanded = {});
    FiniteAction* tailOf(Node* node, const Curve& curve, bool narrow = false);
    void playCoinOrMoneyRewardNumAni(const Reward* reward, const Vec2& position);
    void itemFlyReached(Node* piece, RewardID id);
    void starItemFlyReached(Node* piece, MergeBuildHammerNode* hammer);
    void showExplodeWhenMergeItemCollected(Node* piece, RewardID id);

    Resources resources;
    // On the device's clock.
    std::map<RewardID, double> explodeTimes;
};

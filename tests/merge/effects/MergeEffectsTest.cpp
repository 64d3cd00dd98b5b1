/*
 * Plays the effects of the two layers over the merge map and counts the children they leave. Each
 * test adds a fresh layer next to the map, starts effects, lets time pass and expects the layer to
 * be empty again, so a node that is never removed fails the test.
 */
#include "data/player/rewards/Reward.h"
#include "merge/effects/MergeAnimationLayer.h"
#include "merge/effects/MergeRewardLayer.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "tests/support/home/MapTest.h"
#include "ui/util/Fitted.h"

namespace {

class MergeEffects : public MapTest {
protected:
    MergeEffects() {
        prepareOnMap();
        startOnMap();
    }

    template <class Layer> static Layer* addLayer() {
        Layer* layer = Layer::create();
        map()->getParent()->addChild(layer);
        return layer;
    }
};

TEST_F(MergeEffects, WordsOverOneItemStackUntilTheLastHasGone) {
    layOut({"d1 d1"});
    auto* layer = addLayer<MergeAnimationLayer>();
    // Each call starts another word as well as returning its height, so measuring adds to the
    // stack.
    const auto heightOver = [&](int x) { return layer->playComboAnimation(itemAt({x, 0}), {0, 10}, 0).y; };
    EXPECT_FLOAT_EQ(heightOver(0), 10);
    EXPECT_FLOAT_EQ(heightOver(1), 10);
    seconds(2);
    // The first word is still up after two seconds, so the next one starts one step of 100 higher,
    // and the one after that at 200. Once the last has gone, the height falls back to 10.
    EXPECT_FLOAT_EQ(heightOver(0), 10 + fitted(100));
    seconds(1);
    EXPECT_FLOAT_EQ(heightOver(0), 10 + fitted(200));
    seconds(2.6);
    EXPECT_EQ(layer->getChildrenCount(), 0);
    EXPECT_FLOAT_EQ(heightOver(0), 10);
}

TEST_F(MergeEffects, ATileHasOneHealingLightOfEachKindAtATime) {
    auto* layer = addLayer<MergeAnimationLayer>();
    MergeTile* tile = garden()->getTileNode(kCorner, kCorner)->getTile();
    // Three requests of each kind leave one light of each, two in all. The second round shows that
    // a finished light makes room for a new one.
    for (int round = 0; round < 2; ++round) {
        for (int i = 0; i < 3; ++i) {
            layer->playHealingBGLightAnimation({}, tile);
            layer->playHealingTopLightAnimation({}, tile);
        }
        EXPECT_EQ(layer->getChildrenCount(), 2);
        seconds(1.2);
        EXPECT_EQ(layer->getChildrenCount(), 0);
    }
}

TEST_F(MergeEffects, ALargerRewardFliesInMorePiecesUpToALimitAndLeavesNothingBehind) {
    using enum RewardID;
    // The pairs around a limit matter most: 100 coins fly as 8 pieces, 101 as 10. A star flies in
    // none.
    const struct {
        RewardID id;
        int amount;
        int pieces;
    } kRewards[] = {{Coin, 3, 3},    {Coin, 100, 8}, {Coin, 101, 10},         {Money, 251, 14}, {Money, 1001, 18},
                    {Honey, 40, 10}, {Lives, 2, 2},  {UnlimitedLives, 30, 1}, {Hammer, 1, 1},   {MergeStar, 5, 0}};
    auto* layer = addLayer<MergeRewardLayer>();
    for (const auto& [id, amount, pieces] : kRewards) {
        SCOPED_TRACE(Reward(id, amount).getCfgString());
        const float time = layer->playMergeItemCollectAnimation({400, 240}, Reward::create(id, amount), 0.3f);
        EXPECT_EQ(layer->getChildrenCount(), pieces);
        // The returned time is when the pieces arrive; the rest lets their last effects fade.
        seconds(time + 1.5);
        EXPECT_EQ(layer->getChildrenCount(), 0);
    }
}

}

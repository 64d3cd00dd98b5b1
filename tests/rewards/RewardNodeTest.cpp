/*
 * Checks how a reward's icon tells its amount: the text for different rewards, the switch to a new
 * quantity, centring, icon size, hiding and showing, and the special nodes for coins and money.
 * Most tests put up one node at a time through addNode and then let time pass, reading the screen
 * in the middle of an action as well as after it. The pictures and labels are judged by what is on
 * screen.
 */
#include "rewards/nodes/RewardCoinsNode.h"
#include "rewards/nodes/RewardMoneyNode.h"
#include "tests/support/OnScreen.h"
#include "tests/ui/words/WordsStage.h"
#include "ui/words/Texts.h"

using enum RewardID;

namespace {

class RewardNodes : public WordsStage {
protected:
    // Empties the scene first, so read sees this node's texts alone. A node from an earlier call
    // has left the stage by then.
    RewardNode* addNode(RewardID id, int num, int quantity = 1, bool withoutNum = false) {
        scene->removeAllChildren();
        return add(RewardNode::create(Reward::create(id, num), quantity, withoutNum));
    }
    // Joins the texts without a separator, so a number and its unit in labels of their own read as
    // one: "15" and "m" give "15m".
    static std::string read() {
        std::string all;
        for (const std::string& each : onScreen::texts()) all += each;
        return all;
    }
};

}

TEST_F(RewardNodes, TellTheirAmountAndAfterAPulseTheDoubledOne) {
    struct Case {
        RewardID id;
        int num, quantity;
        const char *told, *doubled;
    };
    // The amount is num times quantity: 100 by 3 coins read "300", and 2 by 45 minutes pass the
    // hour and read "1.5h". Coins and money gain their "x" only with the update.
    const Case cases[] = {
        {Coin, 100, 3, "300", "x600"},
        {Money, 5, 1, "5", "x10"},
        {Hammer, 2, 1, "x2", "x4"},
        {UnlimitedLives, 15, 1, "15m", "30m"},
        {UnlimitedLives, 45, 1, "45m", "1.5h"},
        {UnlimitedBoosterBomb, 45, 2, "1.5h", "3h"},
        {GoldPass, 1, 1, "30d", "60d"},
    };
    for (const Case& each : cases) {
        RewardNode* node = addNode(each.id, each.num, each.quantity);
        node->setQuantity(2 * each.quantity);
        node->updateNumLabelWithAction();
        // The text changes during the action: the old one still stands at 0.2 seconds, the new one
        // by 0.3.
        seconds(0.2);
        EXPECT_EQ(read(), each.told);
        seconds(0.1);
        EXPECT_EQ(read(), each.doubled);
    }
}

TEST_F(RewardNodes, CentreANumberTogetherWithItsUnit) {
    RewardNode* node = addNode(UnlimitedLives, 40);
    const Node* unit = onScreen::find("m");
    // Halfway between the number's left edge and the unit's right edge is the point that must be
    // centred, not the middle of the number.
    const float left = node->getNumLabel()->toWorld({}).x;
    const float right = unit->toWorld(Vec2(unit->getContentSize())).x;
    EXPECT_TRUE(liesAt({(left + right) / 2, node->getNumLabel()->getPositionY()}, {128, -42}));
}

TEST_F(RewardNodes, EnlargeOnlyIconsThatAreSmallBothWays) {
    // Both pictures are 16 high. The one 32 wide is enlarged to a layout width of 190, while 64 on
    // one side is enough to keep the other at scale 1.
    addFrame("RewardsAlert/Icon30.png", 32, 16);
    addFrame("RewardsAlert/Icon31.png", 64, 16);
    EXPECT_EQ(addNode(Money, 1)->getIcon()->getScale(), 1);
    RewardNode* node = addNode(Coin, 1);
    EXPECT_NEAR(layoutWidth(node->getIcon()), 190, 0.01);

    node->runShowAction();
    EXPECT_EQ(node->getNumLabel()->getScale(), 0);
    seconds(0.45);
    // The show action must end at the enlarged size, not at scale 1.
    EXPECT_NEAR(layoutWidth(node->getIcon()), 190, 0.01);

    node->displayItemOriginSize();
    EXPECT_EQ(node->getIcon()->getBoundingBox(), Rect(0, 0, 32, 16));
    EXPECT_TRUE(liesAt(node->getNumLabel()->getPosition(), {54, -42}));
}

TEST_F(RewardNodes, HideAndShowTheirAmountIfTheyHaveOne) {
    for (bool withoutNum : {false, true}) {
        RewardNode* node = addNode(Hammer, 1, 1, withoutNum);
        for (bool immediately : {true, false}) {
            node->hideNum(immediately);
            // Without immediately the amount is still readable right after the call and has to be
            // gone 0.15 seconds later.
            EXPECT_EQ(read().empty(), immediately || withoutNum);
            seconds(0.15);
            EXPECT_EQ(read(), "");
            node->showNum(immediately);
            // Runs on top of showNum. The two together must still end at "x1", and must not bring
            // up an amount for a node made without one.
            node->updateNumLabelWithAction();
            seconds(0.3);
            EXPECT_EQ(read(), withoutNum ? "" : "x1");
        }
    }
}

TEST_F(RewardNodes, ShowCoinsAndMoneyInPicturesOfTheirOwn) {
    using enum RewardCoinsNode::RewardCoinsType;
    EXPECT_FALSE(RewardCoinsNode::create(Reward::create(Money, 5), 1, Labelled));
    // The printed picture reads 1000000000 in spite of the quantity 2, while the labelled one
    // below multiplies, 50 by 2 to 100.
    RewardNode* printed = add(RewardCoinsNode::create(Reward::create(Coin, 1000000000), 2, Printed));
    EXPECT_EQ(readAll(printed), "1000000000");
    EXPECT_FALSE(printed->getNumLabel());
    EXPECT_NEAR(layoutWidth(onScreen::find("1000000000")), 188, 0.01);
    EXPECT_EQ(readAll(RewardCoinsNode::create(Reward::create(Coin, 50), 2, Labelled)), "100");
    EXPECT_EQ(readAll(RewardMoneyNode::create(Reward::create(Hammer, 7), 2)), "14");
}

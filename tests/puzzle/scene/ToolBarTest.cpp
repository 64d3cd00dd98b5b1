/*
 * Checks the row of tools below the board from the tap on a button to the change in the player's
 * stock. A tap makes a tool ready and shows its explanation; the next tap on the board spends it,
 * while a miss or the back key puts it back. An empty button leads to the shop, and a locked one
 * only names its level. The stock belongs to the player and outlives a level, so tests set it
 * before they open one.
 */
#include "tests/support/board/LevelTest.h"

#include "data/player/Prop.h"
#include "data/player/rewards/CoinData.h"
#include "level/PropAlert.h"
#include "puzzle/scene/ToolInfoNode.h"
#include "puzzle/scene/ToolLayer.h"
#include "puzzle/scene/ToolMenuItem.h"
#include "tests/support/Existing.h"

namespace {

class ToolBar : public LevelTest {
protected:
    static constexpr const char* kBoard = R"(r g b # -
                                             g b r # #)";

    static Prop* hammer() { return user()->getProp(PropID::Hammer); }
    // Uses up whatever the player has before giving the new amount, so the stock is exactly count
    // whatever it was before.
    static void own(int count) {
        while (hammer()->use()) {
        }
        hammer()->reward(count);
    }
    ToolMenuItem* button(PropID id = PropID::Hammer) const { return bot.scene()->getToolLayer()->getButton(id); }
};

TEST_F(ToolBar, AHammerIsExplainedStrikesAndCostsItselfButNoMove) {
    own(77);
    bot.open(closedBoard(kBoard, {.moves = 9}));
    tap(button());
    seconds(0.3);
    EXPECT_TRUE(shows("PropAlertText.Title50"));
    EXPECT_FALSE(shows("77"));
    draw("ToolBar.Chosen");

    bot.tap({1, 0});
    EXPECT_FALSE(find<ToolInfoNode>());
    EXPECT_TRUE(shows("76"));
    // The green gem at {1, 0} is gone and the red one above has fallen into its place. Nothing
    // refills the closed board, so {0, 0} stays empty.
    EXPECT_EQ(boardAtRest(), tidyBoard(". g b # -\n r b r # #"));
    EXPECT_EQ(play()->getMoves(), 9);
    EXPECT_TRUE(play()->isUsedProp());
}

TEST_F(ToolBar, ItsExplanationStaysInTheWindowBesideAPageThatScrolls) {
    own(2);
    for (Size size : {Size(1280, 720), Size(1024, 768)}) {
        screenSize = size;
        // The new size takes hold only with a restart, so it has to be set first.
        restart();
        bot.open(closedBoard("r g b - r g b y r g b y r g b y r"));
        tap(button());
        seconds(0.3);
        const Node* explanation = existing(find<ToolInfoNode>());
        EXPECT_GT(explanation->toWorld({}).x, -1) << size.width;
    }
}

TEST_F(ToolBar, AMissOrTheBackKeyPutsTheHammerBack) {
    own(2);
    bot.open(closedBoard(kBoard));
    // {0, 3} holds nothing that a hammer could strike.
    const std::function<void()> ways[] = {[&] { bot.tap({0, 3}); }, [&] { pressBack(); }};
    for (const auto& way : ways) {
        tap(button());
        ASSERT_TRUE(play()->hasReadyUseProp());
        way();
        EXPECT_FALSE(play()->hasReadyUseProp());
        EXPECT_FALSE(button()->isPropSelected());
        EXPECT_EQ(hammer()->getNum(), 2);
    }
}

TEST_F(ToolBar, AnEmptyButtonSellsThreeAndCountsThemUp) {
    own(0);
    user()->getCoinData()->reward(5000, true);
    bot.open(closedBoard(kBoard));
    tap("+");
    await<PropAlert>();
    tap(std::to_string(hammer()->getPriceX3()));
    awaitGone<PropAlert>();
    seconds(2);
    EXPECT_EQ(hammer()->getNum(), 3);

    // The gift changes only the player's data; the button learns of it through the notice below
    // and then shows 3 + 40 = 43.
    hammer()->reward(40);
    ToolLayer::notifyHammerChanged();
    EXPECT_TRUE(shows("43"));
}

class BeginnersToolBar : public ToolBar {
    void SetUp() override {
        // The player's progress is prepared before the start. Level 9 lies below 14 and 18, so
        // both tools are still locked.
        prepare([] {
            sample::reachLevel(9);
            sample::skipIntroductions();
        });
        start();
    }
};

TEST_F(BeginnersToolBar, ALockedHammerTellsItsLevelUntilTheNextTap) {
    bot.open(closedBoard(kBoard));
    auto showsAfterTap = [&](Node* node, const std::string& text) {
        tap(node);
        seconds(0.3);
        return static_cast<bool>(shows(text));
    };
    EXPECT_TRUE(showsAfterTap(button(PropID::HammerCross), "Unlocks at level 14"));
    EXPECT_TRUE(showsAfterTap(button(PropID::HammerColor), "Unlocks at level 18"));
    draw("ToolBar.Locked");
    // A second tap on the same button hides the text and a third brings it back. A tap on the
    // board hides it too.
    EXPECT_FALSE(showsAfterTap(button(PropID::HammerColor), "Unlocks at level 18"));
    EXPECT_TRUE(showsAfterTap(button(PropID::HammerColor), "Unlocks at level 18"));
    EXPECT_FALSE(showsAfterTap(viewAt({0, 0}), "Unlocks at level 18"));
}

}

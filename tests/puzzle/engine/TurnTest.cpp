/*
 * Plays whole turns and checks what happens around the player's own move: reshuffles, belts,
 * boosters, gifts of a win streak, late scoring and the end of the level. The usual path is to
 * build a level from text, prepare it, open it with the bot, make one move or call the page
 * directly, and wait for the turn to end. Boosters and streak gifts act at the start, so they are
 * mostly added before opening. The last test leaves out the page and asks SubGoal directly.
 */
#include "tests/support/board/LevelTest.h"

#include "data/app/AppSettings.h"
#include "data/config/DataConfig.h"
#include "data/events/streak/StreakWinChallengeCfg.h"
#include "data/player/Prop.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "level/begin/LevelBeginAlert.h"
#include "puzzle/effects/streak/StreakGift.h"
#include "puzzle/model/play/Booster.h"
#include "puzzle/model/play/SubGoal.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/containers/FishBoxNode.h"

namespace {

class Turn : public LevelTest {
protected:
    int bombs(BombType type) const { return tiles()->getBombCount(type); }

    // Adds one booster to the level and returns it, so that a test can ask later whether it was
    // used.
    static Booster* boost(GameData* level, PropID id) {
        Booster* booster = Booster::create(makeRef<Prop>(nullptr, id, 1));
        level->addBooster(booster);
        return booster;
    }
};

TEST_F(Turn, ABoardWithoutAMoveIsReshuffledForFreeEvenWithHintsOff) {
    DataManager::sharedAppSettings()->setIsHintsOn(false);
    bot.open(closedBoard(R"(r r g g
                            y y b b
                            r r g g
                            # # # #
                            - # # #)",
                         {.moves = 9, .colors = "1,2,3,4"}));
    // Sets off the row bomb at the bottom. It costs the one move that is missing below, and it
    // leaves a board on which no swap matches.
    bot.tap({4, 0});
    until([&] { return page()->isLock(); }, "the reshuffle");
    // Taken while the page is locked for the reshuffle, to show that this does not shift the
    // board.
    const Vec2 cell = page()->getTileWorldPosition({0, 0});
    bot.awaitTurn();
    EXPECT_EQ(play()->getRefreshNum(), 1);
    EXPECT_EQ(play()->getMoves(), 8);
    EXPECT_LT(cell.distance(page()->getTileWorldPosition({0, 0})), 0.01f);
}

TEST_F(Turn, AMatchThatAReshuffleLeavesStandingIsCleared) {
    bot.open(closedBoard("r r g g\ny y b b\nr r g g\n#\n-", {.goals = {"5,9"}, .colors = "1,2,3,4"}));
    bot.tap({4, 0});
    until([&] { return page()->isLock(); }, "the reshuffle");
    // The level deals just colours 1 to 4, so three gems of colour 5 can come from here alone.
    // Done in the middle of the reshuffle, it leaves a match that no swap has made; clearing it
    // takes the goal from 9 to 6.
    for (int col = 0; col < 3; ++col) tiles()->getElementAt({0, col})->setColor(ElementColor{5});
    bot.awaitTurn();
    EXPECT_EQ(left(GoalID{5}), 6);
}

// Two gems can never make three in a row in any order, so the level fails without a move.
TEST_F(Turn, ALevelIsLostWhenNoReshuffleHelps) {
    bot.open(closedBoard("r g"));
    EXPECT_EQ(play()->getStatus(), GameStatus::Failed);
    await<LevelBeginAlert>();
}

// The single move matches three reds, while the goal asks for three greens. Those are collected
// afterwards, by the minecart or the weeder, when no moves are left. The level must not be called
// lost before that has happened.
TEST_F(Turn, TheLastMoveAlsoWinsWithWhatItBringsALittleLater) {
    const struct {
        const char* below;
        const char* board;
        std::vector<std::string> minecarts = {};
    } kCases[] = {
        {"a minecart", "r r b r # g g g", {"0_5_3_1_1_3"}},
        {"a weeder", "r r b r # # # g\n# # # # # g g 18_1_4||||3"},
    };
    for (const auto& [below, board, minecarts] : kCases) {
        SCOPED_TRACE(below);
        bot.open(closedBoard(board, {.goals = {"2,3"}, .moves = 1, .minecarts = minecarts}));
        bot.swap({0, 2}, {0, 3});
        bot.awaitTurn();
        EXPECT_EQ(play()->getStatus(), GameStatus::Completed);
    }
}

TEST_F(Turn, BeltsMoveOnceAfterEachCountedMove) {
    bot.open(closedBoard("A D E # #\n# # # # #\n- # # # #\n# # # # #\n- # # # #",
                         {.legend = {{"A", "r@||3_0_1"}, {"D", "g@||3_0_2"}, {"E", "b@||3_0_0_1"}}}));
    // The text has one character before the first row, and three cells with two spaces between
    // them take five.
    auto belt = [&] { return boardAtRest().substr(1, 5); };
    // This swap matches nothing and goes back, so it is not counted and the belt stands still. The
    // bomb counts: each gem moves one cell on and the last comes round to the front, from "r g b"
    // to "b r g".
    bot.swap({0, 0}, {0, 1});
    EXPECT_EQ(belt(), "r g b");
    bot.tap({2, 0});
    EXPECT_EQ(belt(), "b r g");
}

TEST_F(Turn, ABeltWaitsForAGiftsShotAtItsGem) {
    bot.open(closedBoard("A D E # #\n# # # # #\n- # # # #\n# # # # #\n- # # # #",
                         {.legend = {{"A", "r@||3_0_1"}, {"D", "g@||3_0_2"}, {"E", "b@||3_0_0_1"}}}));
    ElementNode* target = viewAt({0, 0});
    // Announces a shot that is still on its way to the red gem. If the belt moved now, the shot
    // would hit the wrong cell, so the belt has to hold even for three seconds after the turn's
    // bomb is spent.
    page()->addLockedByGiftElement(target);
    bot.tap({2, 0});
    seconds(3);
    EXPECT_EQ(viewAt({0, 0}), target);
    page()->changeElementByGift(target, GiftShootType::BombArea);
    // The shot has made the red gem a bomb, and the belt then takes its step: "* g b" becomes "b *
    // g".
    EXPECT_EQ(boardAtRest().substr(1, 5), "b * g");
    EXPECT_TRUE(tiles()->getElementAt({0, 1})->isStatusExchangeable());
}

TEST_F(Turn, EndsThoughAGiftsTargetHasForgottenItsShot) {
    bot.open(closedBoard("A D # # #\n#\n-\n#\n-", {.legend = {{"A", "r@||3_0_1"}, {"D", "g@||3_0_0_1"}}}));
    page()->addLockedByGiftElement(viewAt({0, 0}));
    bot.tap({2, 0});
    // The shot's kind is None, so nothing changes in the gem, but its lock has to be lifted all
    // the same. Otherwise the belt would wait and the turn would not end.
    page()->changeElementByGift(viewAt({0, 0}), GiftShootType::None);
    EXPECT_EQ(boardAtRest().substr(1, 3), "g r");
}

// The bomb gives the belt its step, which takes the green gem from {0, 0} to {0, 1}. The portal
// there leads to {1, 5}, beside two more greens, and the three of them bring the goal from 9 to 6.
TEST_F(Turn, WhatABeltBringsOverAPortalFallsThroughItAndMatches) {
    bot.open(closedBoard(
        "A D # # # #\n# # # g g O\n#\n- # # # # #\n#\n-",
        {.legend = {{"A", "g@||3_0_1"}, {"D", ".@||3_0_0_1|||1___1_5"}, {"O", ".@|||||2_0_1"}}, .goals = {"2,9"}}));
    bot.tap({3, 0});
    bot.awaitTurn();
    EXPECT_EQ(left(GoalID::GreenGem), 6);
}

TEST_F(Turn, BoostersBecomeBombsWhileThereAreGems) {
    GameData* level = closedBoard("r g b y");
    // They are served in this order. The row and column booster takes two of the four gems and the
    // rainbow one. The next gets its rainbow but finds no gem for its single bomb, so it does not
    // count as used, and nothing is left for the last. The first makes no bomb.
    const RefPtr<Booster> boosters[] = {
        boost(level, PropID{6}), boost(level, PropID::BoosterRowCol), boost(level, PropID::BoosterRainbow),
        boost(level, PropID::BoosterRainbowAndSingle), boost(level, PropID::BoosterBomb)};
    bot.open(level);
    EXPECT_EQ(bombs(BombType::Row), 1);
    EXPECT_EQ(bombs(BombType::Column), 1);
    EXPECT_EQ(bombs(BombType::Rainbow), 2);
    std::string used;
    for (const Booster* booster : boosters) used += booster->getIsUsed() ? 'x' : '.';
    EXPECT_EQ(used, ".xx..");
}

// The question mark is dealt from colour 1 and becomes the one gem that the level's design does
// not fix. The booster has to take that one, and the red gem that it replaces still counts: 5
// becomes 4.
TEST_F(Turn, BoostersSpareDesignedGemsAndCountWhatTheyReplace) {
    GameData* level = closedBoard("g g ? g b", {.goals = {"1,5"}, .colors = "1"});
    boost(level, PropID::BoosterBomb);
    bot.open(level);
    EXPECT_EQ(boardAtRest(), tidyBoard("g g * g b"));
    EXPECT_EQ(left(GoalID::RedGem), 4);
}

// In this level the boosters go to fixed cells, {3, 2} for the bomb and {2, 8} for the rainbow,
// even though the fifty random gems would offer plenty of others.
TEST_F(Turn, Level31HasCellsForItsBoosters) {
    std::string board;
    for (int row = 0; row < 5; ++row) board += "? ? ? ? ? ? ? ? ? ?\n";
    GameData* level = closedBoard(board, {}, 31);
    boost(level, PropID::BoosterBomb);
    boost(level, PropID::BoosterRainbow);
    bot.open(level);
    EXPECT_TRUE(viewAt({3, 2})->getElement()->isBomb(BombType::Area));
    EXPECT_TRUE(viewAt({2, 8})->getElement()->isBomb(BombType::Rainbow));
}

TEST_F(Turn, APageIsNotLeftLockedWhenATutorialsBoostersFindNoGem) {
    bot.open(closedBoard("B -"));
    boost(play(), PropID::BoosterBomb);
    // Starts the boosters as the end of a tutorial does, after the level is open. The page is
    // locked for them, and with no gem to turn into a bomb it still has to unlock.
    page()->guideComplete();
    EXPECT_TRUE(page()->isLock());
    EXPECT_TRUE(bot.awaitTurn());
}

TEST_F(Turn, AWinStreaksGiftsComeBeforePlayIfTheyFindRoom) {
    // The two rewards need two gems. With three there is room for both; with one neither is
    // placed, and the level is not marked as having had them.
    for (auto [board, expected] : {std::pair{"r g b # -", 2}, {"r B B # -", 0}}) {
        GameData* level = closedBoard(board);
        quarn2d::QNDictionary* amounts = quarn2d::QNDictionary::create();
        // The keys are the ids of the rewards, and each comes once.
        for (const char* reward : {"42", "43"}) amounts->set(quarn2d::QNNumber::create(1), reward);
        level->setStreakWinType(StreakWinType::RoyalGift);
        level->setStreakWinStageCfg(makeRef<StreakWinStageCfg>(2, amounts));
        bot.open(level);
        EXPECT_EQ(bombs(BombType::Single) + bombs(BombType::Rainbow), expected);
        EXPECT_EQ(play()->isAddedStreakWinRewards(), expected > 0);
    }
}

// It shows as many boosters as its stage brings.
TEST_F(Turn, AWinStreaksGiftTakesNoBoosterAway) {
    for (StreakWinType type : {StreakWinType::RoyalGift, StreakWinType::MagicGift}) {
        for (const auto& [stage, brought] :
             DataConfig::sharedInstance()->getStreakWinChallengCfg(type)->getStageCfgs()) {
            GameData* level = closedBoard("r g b y p r # -");
            level->setStreakWinType(type);
            level->setStreakWinStageCfg(brought);
            bot.enter(level);
            until([] { return find<StreakGift>(); }, "the gift");
            std::string carried;
            // Starts the list anew in each frame, so what is left after the loop are the boosters
            // still visible in the last frame before the gift vanished. It has to be empty, as by
            // then each booster must have left for the board.
            while (find<StreakGift>()) {
                carried.clear();
                for (const char* booster : {"41", "42", "43", "44"})
                    if (shows("RewardIcon/" + std::string(booster) + ".png")) carried += std::string(" ") + booster;
                frames(1);
            }
            EXPECT_EQ(carried, "") << "Type " << static_cast<int>(type) << ", stage " << stage;
        }
    }
}

TEST_F(Turn, AGiftsShotChangesTheGemThatItHits) {
    bot.open(closedBoard("r g b y r # -"));
    const ElementNode* chained = viewAt({0, 0});
    using enum GiftShootType;
    int col = 0;
    // One shot for each gem from the left. A chain or ice is put on the gem that is there, so its
    // view stays the same. A vase or a bomb is a new element, which is why those are looked up
    // again.
    for (GiftShootType shot : {ChainRight2, Ice1, Vase2, BombArea, GiftShootType{14}}) {
        page()->changeElementByGift(viewAt({0, col++}), shot);
    }
    bot.awaitTurn();
    EXPECT_EQ(viewAt({0, 0}), chained);
    EXPECT_EQ(chained->getElement()->getLockType(), LockType::ChainRight);
    EXPECT_EQ(chained->getElement()->getLockLevel(), 2);
    EXPECT_TRUE(viewAt({0, 1})->getElement()->isLockedByIce());
    EXPECT_TRUE(tiles()->getElementAt({0, 2})->isVase());
    EXPECT_EQ(tiles()->getElementAt({0, 2})->getLevel(), 2);
    EXPECT_TRUE(viewAt({0, 3})->getElement()->isBomb(BombType::Area));
    EXPECT_TRUE(viewAt({0, 4})->getElement()->isBomb(BombType::Rainbow));
}

TEST_F(Turn, ANewColourMatchesAtOnceAndGeneratorsKeepTheirs) {
    bot.open(closedBoard("r g r # 11_4 -", {.goals = {"1,9", "2,20"}}));
    // The generator makes blue gems, so blue is excluded from recolouring in both calls. Green is
    // excluded as well when no colour is given.
    EXPECT_EQ(page()->getCannotColoringColors(ElementColor::Red), std::vector{ElementColor::Blue});
    EXPECT_EQ(page()->getCannotColoringColors(ElementColor::None),
              (std::vector{ElementColor::Blue, ElementColor::Green}));
    EXPECT_TRUE(page()->isGeneratorGoal(GoalID::BlueGem));
    EXPECT_FALSE(page()->isGeneratorGoal(GoalID::RedGem));

    // The green gem between two reds turns red, and the three match without a move: 9 becomes 6.
    page()->changeNormalElementColor(ElementColor::Red, {0, 1});
    bot.awaitTurn();
    EXPECT_EQ(left(GoalID::RedGem), 6);
}

TEST_F(Turn, FishesWithoutABoxStayBehind) {
    bot.open(closedBoard("27_1_4 . # 27_2\n . . # -"));
    auto* big = static_cast<FishBoxNode*>(viewAt({0, 0}));
    // Each call frees one fish, so two are ready, while the board has a single small box for them
    // to fly to.
    big->runClearFishBoxAction();
    big->runClearFishBoxAction();
    ASSERT_EQ(big->getReadyFlyFishes().size(), 2u);
    page()->runFishFlyAction(big);
    // Both leave the list at once, also the one that finds no box; one that stayed would be sent
    // again by the next call.
    EXPECT_TRUE(big->getReadyFlyFishes().empty());
    seconds(1.1);
    EXPECT_EQ(tiles()->getElementAt({0, 3})->getHoldType(), HoldType::FishGained);
}

TEST_F(Turn, AShakeGivesWayOnlyToAStrongerOneAndLeavesTheBoardInPlace) {
    bot.open(closedBoard("r g -"));
    const Vec2 place = page()->getTileWorldPosition({0, 0});
    const Size size = page()->getContentSize();
    auto shake = [&] { return page()->getContainer()->getActionByTag(TilePageLayer::kShakeActionTag); };
    page()->runShakeAction(0);
    frames(3);
    // Holding a reference keeps the replaced action in memory. Otherwise the new one could be
    // created at the same address and the comparison below would prove nothing.
    RefPtr<Action> weak = shake();
    page()->runShakeAction(7);
    RefPtr<Action> strong = shake();
    // Weaker than the shake of strength 7 that is running, so that one has to go on undisturbed.
    page()->runShakeAction(2);
    EXPECT_NE(strong, weak);
    EXPECT_EQ(shake(), strong);
    seconds(0.3);
    EXPECT_LT(place.distance(page()->getTileWorldPosition({0, 0})), 0.01f);
    EXPECT_EQ(page()->getContentSize(), size);
}

// A level's window holds the player for as long as its SubGoal is incomplete. Each row puts one
// element before it and names a goal as id and number. A box holds for goal 8 but not for 9, and
// "5_" for 15 but not for 1. A key or its generator holds even when the goal is a colour.
TEST_F(Turn, AWindowHoldsThePlayerForWhatTheGoalNeedsOfIt) {
    struct Case {
        const char* cell;
        const char* goal;
        bool holds;
    };
    const Case cases[] = {
        {"r", "1,5", false},
        {"B", "8,1", true},
        {"B", "9,1", false},
        {"r||1_1", "14,1", true},
        {"r@||||||1_1", "20,1", true},
        {"r", "23,1", true},
        {"r@||1_1", "23,1", true},
        {"B", "23,1", true},
        {"r@||4", "23,1", false},
        {"r@||2", "23,1", false},
        {"30_2||||1+2_1 30_1_1@||4", "23,1", true},
        {"7_", "1,5", true},
        {"25_2", "1,5", true},
        {"5_", "15,3", true},
        {"5_", "1,5", false},
        {"10_1_2", "11,1", true},
        {"r@||1_1|1_4__0_0", "12,1", true},
        {"r@||4|1_4__0_0", "12,1", false},
        {"30_2||||1_1+16_1 30_1_1", "25,0", true},
        {"20_2_1", "1,5", false},
    };
    for (const auto& [cell, goal, holds] : cases) {
        // The level is neither opened nor played: the sub-goal is worked out from its data and the
        // current page alone.
        const GameData* level = closedBoard(cell, {.goals = {goal}});
        EXPECT_EQ(!SubGoal(*level, *level->currentTilePage()).isComplete(), holds) << cell << " with " << goal;
    }
}

}

/*
 * Sets off bombs, pairs of bombs and the things that make or meet them, and checks what they hit,
 * what they spare and what the goals count. Several tests are about timing: they start a swap or a
 * tap, let a measured part of it pass, change a gem that the bomb has to do with, and then wait
 * with rest() before they read the outcome. Some write the match status or delay of an element by
 * hand, to bring about a moment that play would reach only by luck. References taken before a
 * strike keep nodes alive so that they can be examined or used after leaving the board.
 */
#include "tests/puzzle/play/ClearTest.h"

#include "data/events/LiveEventData.h"
#include "data/events/collect/TreasureCollect.h"
#include "puzzle/model/BoardSkeletons.h"

namespace {

using Bombs = ClearTest;

// The swap puts four red gems in row 1. The one at {1, 2} turns into the bomb and must count like
// the other three: 10 - 4 = 6.
TEST_F(Bombs, LargeMatchLeavesABombAndCountsAllItsGems) {
    open("# # r #\nr r g r", {.goals = {"1,10"}});
    bot.swap({0, 2}, {1, 2});
    rest();
    EXPECT_TRUE(at({1, 2})->isBomb());
    EXPECT_EQ(left(GoalID::RedGem), 6);
}

// The bookcase lies below {1, 2} and {1, 3}. The gem at {1, 2} becomes a bomb but must still give
// its book, so 10 - 2 = 8; if it gave none, 9 would be left.
TEST_F(Bombs, MatchThatLeavesABombStillHitsTheBookcaseBesideThatCell) {
    open("# # r #\nr r g r\n# # 13_ .\n# # . .", {.goals = {"21,10"}});
    bot.swap({0, 2}, {1, 2});
    rest();
    EXPECT_EQ(left(GoalID::Bookcase), 8);
}

TEST_F(Bombs, ChainUnfoldsOneBlastAfterAnotherWhileThePageStaysBusy) {
    open("- B B B B B |\n# # # # # # B", {.goals = {"8,6"}});
    bot.tap({0, 0});
    // Read straight after the tap: the box below the second bomb must still be whole, which shows
    // that the blasts do not fall together.
    EXPECT_EQ(at({1, 6})->getLevel(), 1);
    // The page must stay busy in the gap between the two blasts. If it reported the end too early,
    // the sixth box would still be standing at the next check.
    until([&] { return !page()->getClearController()->isClearing(); }, "the end of the chain");
    EXPECT_EQ(left(GoalID::Box), 0);
}

// The row blast reaches the bush, which takes the hit. The column bomb below it stays, and so does
// the box at {1, 1} that it would have struck.
TEST_F(Bombs, UnderABushDoNotGoOff) {
    open("- |@||||||1_1\n# B", {.goals = {"8,1"}});
    bot.tap({0, 0});
    rest();
    EXPECT_EQ(left(GoalID::Box), 1);
    EXPECT_TRUE(at({0, 1})->isBomb());
}

TEST_F(Bombs, SinglesFlyToWhatTheGoalWants) {
    struct Case {
        const char* bombs;
        int boxes;
    };
    // Two singles send out three, which leaves 5 - 3 = 2. A single that carries a row bomb clears
    // the whole row of five, whichever of the two is moved.
    for (const Case& flight : {Case{"> .", 1}, Case{"> >", 3}, Case{"> -", 5}, Case{"- >", 5}}) {
        SCOPED_TRACE(flight.bombs);
        open(flight.bombs + std::string("\n#\n#\n#\nB B B B B"), {.goals = {"8,5"}});
        // A lone bomb has an empty cell beside it and is tapped, while a pair is swapped.
        at({0, 1}) ? bot.swap({0, 0}, {0, 1}) : bot.tap({0, 0});
        until([&] { return page()->getClearController()->isSingleFlying(); }, "the flight");
        seconds(0.5);
        EXPECT_EQ(left(GoalID::Box), 5) << "It has hit before it has landed";
        rest();
        EXPECT_EQ(left(GoalID::Box), 5 - flight.boxes);
    }
}

TEST_F(Bombs, SinglesFlyToABushThatAMatchIsHittingWhateverIsBelowIt) {
    for (const std::string below : {"g", "7_", "8_", "12_2"}) {
        for (const char* single : {">", "> -", "28_1_1|||1"}) {
            SCOPED_TRACE(below + " below the bush, aimed at by " + single);
            open(". . . " + below + "@||||||1_3\n#\n#\n" + single, {.goals = {"20,1"}});
            const bool isPair = at({3, 1});
            // The swap needs time before the bomb picks its target, so a pair starts ahead of the
            // match, and a lone single after it.
            if (isPair) bot.swap({3, 0}, {3, 1});
            // The swap is nearly over.
            if (isPair) frames(8);
            startMatch({0, 0}, ElementColor::Green);
            frames(2);
            // Makes sure that the match has hold of the bush at the moment of aiming; otherwise
            // the case would prove nothing.
            ASSERT_FALSE(at({0, 3})->isStatusMatchable(false));
            if (!isPair) blast({3, 0});
            rest();
            // The bush starts at 3. The match takes one level and the shot another, so 1 is left
            // whatever lies below.
            EXPECT_EQ(tiles()->getTileAboveAt({0, 3})->getTileAboveLevel(), 1);
        }
    }
}

TEST_F(Bombs, RainbowWithABombTurnsAColourIntoBombsButOnlyFreesWhatIsLocked) {
    open("% -\n#\nr\n#\nr\n#\n# # # r||1_1", {.goals = {"1,3"}, .colors = "1,6"});
    bot.swap({0, 0}, {0, 1});
    until([&] { return at({2, 0})->isBomb() && at({4, 0})->isBomb(); }, "the new bombs");
    rest();
    // The two free red gems become bombs and count, while the chained one at {6, 3} merely loses
    // its chain: 3 - 2 = 1.
    EXPECT_EQ(left(GoalID::RedGem), 1);
}

TEST_F(Bombs, RainbowPairCatchesGemsThatAreStillComingIn) {
    // The rays leave in a random order.
    for (int attempt = 0; attempt < 6; ++attempt) {
        bot.open("r #\n%@|||||||2 |@3\n#\n# # # # # *", {.colors = "1"});
        bot.swap({1, 1}, {1, 0});
        seconds(0.17);
        page()->getClearController()->clearElementDirect(viewAt({0, 0}));
        rest();
    }
}

TEST_F(Bombs, RainbowPairTakesAGemWhoseChainIsStillBeingHit) {
    for (const std::string chains : {"1", "2"}) {
        // From before the ray has come until after the pair has ended.
        for (float wait = 0.3f; wait < 1.5f; wait += 0.2f) {
            SCOPED_TRACE(chains + " chains, hit after " + std::to_string(wait));
            open("% -\n#\n# # r||1_" + chains, {.goals = {"14,5"}, .colors = "1,6"});
            bot.swap({0, 0}, {0, 1});
            // Type and delay are written before clearLock() starts the hit, so that the chain is
            // struck at a chosen moment of the pair's run.
            at({2, 2})->getMatchInfo()->setMatchType(MatchType::Explosion);
            at({2, 2})->getMatchInfo()->setMatchDelayTime(wait);
            page()->getClearController()->clearLock(viewAt({2, 2}));
            rest();
            // One chain counts once, 5 - 1 = 4, whether it has one level or two and whether the
            // hit or the ray comes first.
            EXPECT_EQ(left(GoalID::Chain), 4);
        }
    }
}

// The ice has two levels and both hits fall around the swap, so the gem is free when the ray
// comes. It must be taken, and counted once: 5 - 1 = 4.
TEST_F(Bombs, RainbowPairTakesAGemBetweenTwoHitsOnItsIce) {
    open("% -\n#\n# # r||3_2", {.goals = {"1,5"}, .colors = "1,6"});
    // The first hit lands before the swap is over and ends after it. The second lands in between, ahead of the ray.
    at({2, 2})->getMatchInfo()->setClearDelayTime(0.35f);
    blast({2, 2});
    frames(2);
    blast({2, 2}, 0.25f);
    bot.swap({0, 0}, {0, 1});
    rest();
    EXPECT_EQ(at({2, 2}), nullptr);
    EXPECT_EQ(left(GoalID::RedGem), 4);
}

TEST_F(Bombs, RainbowLeavesNoTraceOnAGemWhoseBushGoesBeforeTheRayHasCome) {
    for (const char* partner : {"-", "r"}) {
        // Steps through the first second, so that the bush goes at many points before and after
        // the ray sets out.
        for (float wait = 0; wait < 1; wait += 0.1f) {
            SCOPED_TRACE(partner + (" with the bush hit after " + std::to_string(wait)));
            open(std::string("% ") + partner + "\n#\n# # r@||||||1_1 . . .", {.colors = "1,6"});
            bot.swap({0, 0}, {0, 1});
            seconds(wait);
            startMatch({2, 3}, ElementColor::Green);
            rest();
            // The colouring animation belongs to a gem that is about to change. One still on
            // screen at rest would have been left behind by a ray whose target changed in the
            // meantime.
            for (const UISpineAnimation* shown : onScreen::all<UISpineAnimation>())
                EXPECT_NE(shown->getFileID(), BoardSkeletons::BombColoringAni);
        }
    }
}

TEST_F(Bombs, TwoSinglesWithoutATargetBothLeave) {
    bot.open(closedBoard("> >"));
    // Held by reference, since the nodes must outlive their removal for their parent to be asked
    // for.
    const RefPtr<ElementNode> bombs[] = {viewAt({0, 0}), viewAt({0, 1})};
    bot.swap({0, 0}, {0, 1});
    seconds(2);
    for (const ElementNode* bomb : bombs) EXPECT_FALSE(bomb->getParent());
}

TEST_F(Bombs, ACarriedOneSparesAGemThatAKeyIsFlyingTo) {
    open("> - # # .@||1_1", {.goals = {"2,9", "18,9"}});
    bot.swap({0, 0}, {0, 1});
    seconds(0.8);
    putGem({0, 4}, ElementColor::Green);
    // Marks the fresh gem as one that a key has already claimed, without a real key in flight. The
    // carried blast then arrives before the key does.
    at({0, 4})->setStatus(MatchStatus::Matched);
    at({0, 4})->getMatchInfo()->setMatchType(MatchType::Key);
    // The cover in the same cell goes with the blast, so its end proves that the blast has reached
    // the gem.
    until([&] { return tiles()->getTileCoverAt({0, 4})->isEmptyDisplay(); }, "the blast");
    seconds(0.2);
    page()->changeElementToKey(viewAt({0, 4}), ElementFactory::createElement(ElementType::Key, {0, 4}));
    rest();
    EXPECT_EQ(count(ElementType::Key), 1);
    EXPECT_EQ(left(GoalID::GreenGem), 8) << "The gem has been counted twice";
}

TEST_F(Bombs, AGiftMakesNoneOfAGemThatHasGoneMeanwhile) {
    open(". . .");
    startMatch({0, 0});
    const RefPtr target = viewAt({0, 1});
    rest();
    // The gift arrives after the match has removed its target. The cell must stay empty instead of
    // getting a bomb from a node that has left the board.
    page()->changeElementByGift(target, GiftShootType::BombRow);
    EXPECT_FALSE(at({0, 1}));
}

TEST_F(Bombs, NoneIsMadeOfAGemThatIsGoingAlready) {
    open(". . .");
    startMatch({0, 0});
    // The gem is part of a match that has begun, so the change comes too late and must be ignored.
    page()->changeElementToBomb(viewAt({0, 1}), BombType::Row);
    rest();
    EXPECT_FALSE(at({0, 1}));
}

TEST_F(Bombs, PayCoinsDuringTheBonus) {
    for (bool isOldRule : {false, true}) {
        user()->setIsOldCoinRewardLogic(isOldRule);
        open("- #");
        // Set directly, so that the bonus starts from this one-bomb board without a level having
        // to be won.
        play()->setStatus(GameStatus::Bonus);
        seconds(4);
        // With the area bomb in the corner.
        EXPECT_EQ(play()->getRewardCoinsExtra(), isOldRule ? 2 + 3 : 2);
    }
}

TEST_F(Bombs, RedGemsCountOnceForAnEventHoweverTheyGo) {
    for (const char* board : {"- r r g r", "% . r r g r", "> . r r g r"}) {
        SCOPED_TRACE(board);
        open(board, {.goals = {"1,9"}});
        LiveEventData* events = play()->getLiveEventData();
        events->setTreasureCollect(makeRef<TreasureCollect>());
        bot.tap({0, 0});
        rest();
        // Without this check the next one would also pass if no gem had gone, as 0 equals 0.
        EXPECT_LT(left(GoalID::RedGem), 9);
        EXPECT_EQ(events->getTreasureCollectNum(), 9 - left(GoalID::RedGem));
    }
}

TEST_F(Bombs, EveryPairLeavesASoundBoard) {
    const std::string signs = ">-|*%";
    // Five signs in both orders make 25 pairs, each in the middle row of a board of 7 by 7. The
    // goal of 999 is too high for a pair to reach.
    for (char first : signs) {
        for (char second : signs) {
            const std::string row = "? ? ? ? ? ? ?\n";
            const std::string pair = std::string("? ? ") + first + " " + second + " ? ? ?\n";
            SCOPED_TRACE(pair);
            bot.open(row + row + row + pair + row + row + row, {.goals = {"1,999"}});
            const RefPtr<ElementNode> bombs[] = {viewAt({3, 2}), viewAt({3, 3})};
            bot.swap({3, 2}, {3, 3});
            rest();
            for (const ElementNode* bomb : bombs) EXPECT_FALSE(bomb->getParent());
            // A dot stands for an empty cell, so finding none means that the refill has closed
            // every gap the pair tore.
            EXPECT_EQ(boardText(*tiles()).find('.'), std::string::npos) << boardText(*tiles());
        }
    }
}

}

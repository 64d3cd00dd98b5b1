/*
 * Checks what lies over, under and around the elements of a board: bushes, grass, curtains, locks,
 * water, carpet and the ribbons that rings travel on. The tests hit a cell with a match, a blast
 * or a hammer and see which layer takes the hit and what becomes of the others. Where two events
 * must overlap, the first is started without waiting for rest, and the second follows after a set
 * time or as soon as a state is seen. The closing rest then also proves that the page comes to a
 * standstill and has no faults.
 */
#include "tests/puzzle/play/ClearTest.h"

#include "puzzle/engine/RepairController.h"
#include "puzzle/model/elements/ElementRing.h"
#include "puzzle/rules/MatchingGroup.h"

namespace {

constexpr TilePos kRow{0, 0};

class Layers : public ClearTest {};

TEST_F(Layers, BushShieldsItsElementUntilItIsGone) {
    // The goal counts a bush when its last level goes, not for each hit. Two matches use up its
    // two levels, and only the third one reaches the box.
    open(". . . 2_1@||||||1_2", {.goals = {"20,1", "8,1"}});
    match(kRow);
    EXPECT_EQ(left(GoalID::Bush), 1);
    match(kRow);
    EXPECT_EQ(left(GoalID::Bush), 0);
    EXPECT_EQ(left(GoalID::Box), 1);
    match(kRow);
    EXPECT_EQ(left(GoalID::Box), 0);
}

TEST_F(Layers, LargeElementShedsAllItsBushesWithTheFirst) {
    // The match touches only the cell at column 3, whose bush has one level. The other three
    // bushes have three levels each, and still all four are counted at once.
    open(". . . 31_1@||||||1_1 H\n# # # H H", {.legend = {{"H", ".@||||||1_3"}}, .goals = {"20,4"}});
    match(kRow);
    EXPECT_EQ(left(GoalID::Bush), 0);
    EXPECT_TRUE(at({0, 3}));
}

TEST_F(Layers, OpenedBoxThatWaitsForTargetsKeepsItsCellsWhenItsBushGoes) {
    struct Case {
        const char* box;
        ElementType product;
        int products;
    };
    for (const Case& opened : {Case{"20_1_1|0_0_1_1#0_1_1_1#1_0_1_1#1_1_1_1", ElementType::Pinata, 4},
                               Case{"25_1|||1_2_0", ElementType::Key, 1}}) {
        SCOPED_TRACE(opened.box);
        // The first match hits the box from row 2, and the second removes the bush on its upper
        // right cell. The green gem above the box is there to fall into any cell that is wrongly
        // given up.
        open("# # # g\n# # # P .@||||||1_1 . . .\n. . . . .", {.legend = {{"P", opened.box}}, .goals = {"18,9"}});
        const RefPtr box = at({1, 3});
        startMatch({2, 0});
        // Time passes with seconds here, because the box keeps waiting for targets and the board
        // may not come to rest before it has them.
        seconds(3);
        startMatch({1, 5});
        seconds(3);
        ASSERT_FALSE(tiles()->isUnderBush({1, 4}));
        // Called directly so that the gem above gets its chance to fall at once. Every cell must
        // still hold the same box.
        page()->getRepairController()->repairAllElements();
        for (TilePos cell : box->getCells()) EXPECT_EQ(at(cell), box.get());

        // Three new gems join the green one, which makes four targets for four pinatas. Only two
        // of the blue ones are neighbours, so they do not match.
        for (TilePos cell : TileArea::sized({2, 0}, 2, 1)) putGem(cell, ElementColor::Blue);
        putGem({1, 7}, ElementColor::Blue);
        seconds(3);
        rest();
        EXPECT_TRUE(box->isStatusCleared());
        EXPECT_EQ(count(opened.product), opened.products);
    }
}

// The bush has taken a hit that lands late, and meanwhile a match has opened what it hid.
TEST_F(Layers, SmallShooterThatWaitsForTargetsKeepsItsCellWhenItsBushGoes) {
    const std::pair<const char*, ElementType> shooters[] = {{"19_1|||1||12_5", ElementType::Vase},
                                                            {"20_2_1", ElementType::Pinata}};
    for (const auto& [shooter, product] : shooters) {
        SCOPED_TRACE(shooter);
        open(std::string("# # # .\n. . . ") + shooter + "@||||||1_1\n#\n. . .");
        const RefPtr opened = at({1, 3});
        // The bush is hit now but the hit lands after 1.5 seconds. The match that follows opens
        // the shooter within that time.
        blast({1, 3}, 1.5f);
        startMatch({1, 0});
        seconds(3);
        ASSERT_FALSE(tiles()->isUnderBushDisplay({1, 3}));
        // This gem stands right above the shooter and would drop into its cell if the end of the
        // bush had freed it.
        put(ElementFactory::createElement(makeValue<ElementCfg>("1_2", TilePos{0, 3})));
        page()->getRepairController()->repairAllElements();
        ASSERT_EQ(at({1, 3}), opened.get());

        // The blue gem between two green ones keeps the row from matching, so that all three stay
        // as targets.
        for (int col = 0; col < 3; ++col) putGem({3, col}, col == 1 ? ElementColor::Blue : ElementColor::Green);
        seconds(3);
        rest();
        EXPECT_TRUE(opened->isStatusCleared());
        EXPECT_GE(count(product), 1);
    }
}

TEST_F(Layers, BushShieldsTheGrassBelowItFromABlast) {
    for (const std::string below : {".", "g", ">"}) {
        SCOPED_TRACE(below);
        open("- " + below + "@||1_1||||1_1");
        bot.tap({0, 0});
        rest();
        EXPECT_FALSE(tiles()->isUnderBush({0, 1}));
        // The blast has taken the bush, and the grass keeps its one level whether the cell was
        // free or held a gem or a bomb.
        EXPECT_EQ(tiles()->getTileCoverAt({0, 1})->getTileCoverLevel(), 1);
    }
}

TEST_F(Layers, GemThatIsFreedAndFallsBeforeItsLockHitEndsLeavesThePageIdle) {
    open("g||1_1\n.");
    ElementNode* gem = viewAt({0, 0});
    // Makes the hit on the lock last a second. The gem is freed and falls after two frames, so the
    // hit ends when the gem is already in another cell.
    gem->getElement()->getMatchInfo()->setClearDelayTime(1);
    page()->getClearController()->clearLock(gem);
    frames(2);
    gem->getElement()->setStatus(MatchStatus::None);
    page()->getRepairController()->repairAllElements();
    rest();
    EXPECT_EQ(viewAt({1, 0}), gem);
}

TEST_F(Layers, GemsThatABushUncoversMatch) {
    // The third gem cannot match while the bush covers it. One hammer hit on the bush is enough
    // for all three to be collected.
    open("g g g@||||||1_1", {.goals = {"2,3"}});
    hammer({0, 2});
    EXPECT_EQ(left(GoalID::GreenGem), 0);
}

TEST_F(Layers, GemThatAGiftHasChosenWhileItsBushWentStillGetsTheShot) {
    open("g@||||||1_1");
    blast({0, 0});
    until([&] { return !tiles()->isUnderBushDisplay({0, 0}); }, "the end of the bush");
    // Does by hand what marks a gem as chosen by a gift, just when the bush has ended but its last
    // steps may still run.
    at({0, 0})->setStatus(MatchStatus::Matched);
    at({0, 0})->getMatchInfo()->setGiftShootType(GiftShootType::BombArea);
    seconds(0.5);
    // The type is read back from the gem and not given as a constant, so the mark itself must have
    // outlasted the half second.
    page()->changeElementByGift(viewAt({0, 0}), at({0, 0})->getMatchInfo()->getGiftShootType());
    rest();
    EXPECT_TRUE(at({0, 0})->isBomb(BombType::Area));
}

TEST_F(Layers, StatueIsCollectedWithItsLastGrass) {
    // The statue lies under two cells with one and two levels of grass. The first match clears one
    // cell, and the second match clears the other and frees the statue.
    open("G H .", {.legend = {{"G", ".@||1_1|1_1_4_0_0"}, {"H", ".@||1_2|1_1_4_0_0"}}, .goals = {"12,1"}});
    match(kRow);
    EXPECT_EQ(left(GoalID::Statue), 1);
    match(kRow);
    EXPECT_EQ(left(GoalID::Statue), 0);
}

TEST_F(Layers, StatueIsCollectedThoughWaterOrCarpetHasSpreadOverIt) {
    for (const char* spreading : {".@||2", ".@||4"}) {
        SCOPED_TRACE(spreading);
        // The first match uses up the grass on G and lets the water or carpet beside it spread
        // there. The statue must still count that cell as uncovered.
        open("S G H",
             {.legend = {{"S", spreading}, {"G", ".@||1_1|1_1_4_0_1"}, {"H", ".@||1_2|1_1_4_0_1"}}, .goals = {"12,1"}});
        match(kRow);
        EXPECT_EQ(left(GoalID::Statue), 1);
        match(kRow);
        EXPECT_EQ(left(GoalID::Statue), 0);
    }
}

TEST_F(Layers, CurtainLosesACellToEachMatchAndFreesWhatItHid) {
    // Three matches below remove the three cells from right to left. They are green so that the
    // red gem behind the curtain takes no part, and it can fall only when its own cell is open.
    open("r@||||||||0_0_3_1 C C\n. . .", {.legend = {{"C", "B@||||||||0_0_3_1"}}, .goals = {"27,1"}});
    match({1, 0}, ElementColor::Green);
    EXPECT_FALSE(tiles()->isUnderCurtainDisplay({0, 2}));
    EXPECT_TRUE(tiles()->isUnderCurtainDisplay({0, 1}));
    match({1, 0}, ElementColor::Green);
    match({1, 0}, ElementColor::Green);
    EXPECT_EQ(left(GoalID::Curtain), 0);
    EXPECT_TRUE(at({1, 0})) << "The gem has not fallen";
}

TEST_F(Layers, MatchBesideACurtainAlsoReachesALargeBlockerBelowIt) {
    // The match lies below column 2 only. It opens the curtain at column 3 all the same, and takes
    // one of ten from the bookcase in that one go.
    open("# # 13_ .\n# # C C\n. . . #", {.legend = {{"C", ".@||||||||1_2_2_1"}}, .goals = {"21,10"}});
    match({2, 0});
    EXPECT_FALSE(tiles()->isUnderCurtain({1, 3}));
    EXPECT_EQ(left(GoalID::Bookcase), 9);
}

TEST_F(Layers, LockTakesTheHitsBeforeItsGem) {
    const std::pair<const char*, GoalID> locks[] = {{"g||1_2", GoalID::Chain}, {"g||3_2", GoalID::Ice}};
    for (const auto& [gem, goal] : locks) {
        open(std::string(gem) + " . . .", {.goals = {numeral(goal) + ",1"}});
        // The number is both the lock level and what the goal still wants: the first hit leaves 1
        // and 1, the second 0 and 0. The green gem would belong to the match, but it stays while
        // its lock takes the hits.
        for (int lockLevel : {1, 0}) {
            match({0, 1}, ElementColor::Green);
            ASSERT_TRUE(at({0, 0}));
            EXPECT_EQ(at({0, 0})->getLockLevel(), lockLevel);
            EXPECT_EQ(left(goal), lockLevel);
            // Four in a row have left a bomb.
            for (int col = 1; col <= 3; ++col) page()->getClearController()->clearElementDirect(viewAt({0, col}));
        }
    }
}

TEST_F(Layers, WaterAndCarpetSpreadWithAMatchAndWaterFreesASwan) {
    // Water must reach column 2 before the swan beside it can leave. The carpet starts on one
    // cell, so the goal of two is met by the cells it spreads to.
    open(".@||2 . . 8_\n#\n.@||4 . .", {.goals = {"13,1", "23,2"}});
    match({0, 0});
    match({2, 0});
    EXPECT_TRUE(tiles()->hasWaterAt({0, 2}));
    EXPECT_EQ(left(GoalID::Swan), 0);
    EXPECT_EQ(left(GoalID::Carpet), 0);
}

TEST_F(Layers, BombThatIsSwappedOutOfWaterCarriesItAlongItsLine) {
    // The bomb goes off at column 1, which is dry. The water comes from the cell that it left, and
    // must reach the far end of the row.
    open("-@||2 g b y");
    bot.swap({0, 0}, {0, 1});
    rest();
    EXPECT_TRUE(tiles()->hasWaterAt({0, 3}));
}

// The ring starts at column 0 and its box stands at column 3, so a full way is three steps. Ring
// and box are both of ElementType::Ring, and a count of 0 means that both are gone.
class Ring : public ClearTest {
protected:
    // A ring, what stands on the two cells of its ribbon, and its box.
    void openRibbon(const std::string& first, const std::string& second, const std::string& more = "") {
        // What more holds is added to the first cell after its ribbon, which is the place for a
        // wall or a bush.
        open("12_0@|1_0_1 " + first + "@|1_0_2" + more + " " + second + "@|1_0_3 12_2@|1",
             {.goals = {"10,1", "1,9", "8,9"}});
    }

    // Returns while the ring is still under way, so that the test can step in before it arrives.
    // The ring must stand at column 0.
    void startRing() {
        bot.useHammer(PropID::Hammer, {0, 0});
        until([&] { return page()->getClearController()->isRingMoving(); }, "the ring to move");
    }
};

TEST_F(Ring, TakesAStepForEachHitAndIsCollectedInItsBox) {
    // The hammer follows the ring from cell to cell. The first step goes through the wall and
    // takes the red gem, 9 - 1 = 8. The second clears a box of three levels at once, and the third
    // ends in the ring's box.
    openRibbon("r", "2_3", "||||||____1_2");
    hammer({0, 0});
    EXPECT_TRUE(at({0, 1})->isRing());
    EXPECT_EQ(left(GoalID::RedGem), 8);
    EXPECT_FALSE(tiles()->hasWallBetween({0, 0}, {0, 1}));
    hammer({0, 1});
    EXPECT_EQ(left(GoalID::Box), 8);
    hammer({0, 2});
    EXPECT_EQ(left(GoalID::Ring), 0);
    EXPECT_EQ(count(ElementType::Ring), 0);
}

TEST_F(Ring, UnlocksAKeyAndThenChangesPlacesWithIt) {
    openRibbon("7_||3_2", ".");
    // The first hit opens the whole lock, though it has two levels, and the ring stays where it
    // is. Only the next one moves it.
    hammer({0, 0});
    EXPECT_TRUE(at({0, 0})->isRing());
    EXPECT_FALSE(at({0, 1})->isLocked());
    hammer({0, 0});
    EXPECT_TRUE(at({0, 0})->isKey());
    EXPECT_TRUE(at({0, 1})->isRing());
}

TEST_F(Ring, SetsOffABombOnItsWay) {
    // The hammer gives one step, onto the bomb. The blast clears the box below and hits the ring
    // as well, which gives it the second step.
    open("12_0@|1_0_1 |@|1_0_2 12_2@|1\n# B", {.goals = {"8,1"}});
    hammer({0, 0});
    EXPECT_EQ(left(GoalID::Box), 0);
    EXPECT_EQ(count(ElementType::Ring), 0) << "The blast has not sent it on into its box";
}

TEST_F(Ring, AndABlastThatIsStillOnItsWaySetABombOffOnce) {
    // The delays lie around the time when the ring reaches the bomb, so either of them may be
    // first. A bomb set off once takes one box of three, and a second time would leave fewer than
    // two.
    for (float wait : {0.15f, 0.2f, 0.3f, 0.5f}) {
        SCOPED_TRACE(wait);
        open("12_0@|1_0_1 >@|1_0_2 .@|1_0_3 12_2@|1\n#\n#\nB B B", {.goals = {"8,3"}});
        startRing();
        blast({0, 1}, wait);
        rest();
        EXPECT_EQ(left(GoalID::Box), 2);
    }
}

TEST_F(Ring, AndABlastThatLandsWithItEmptyABlockerOnce) {
    struct Case {
        const char* element;
        GoalID goal;
        int counted = 1;
    };
    // The box of singles fires three shots.
    for (const Case& met : {Case{"9_2", GoalID::Artwork},
                            {"10_1_2", GoalID::PearlBox},
                            {"14_2", GoalID::PocketWatch},
                            {"28_1_2", GoalID::Box, 3}}) {
        for (float wait : {0.16f, 0.2f}) {
            SCOPED_TRACE(std::string(met.element) + " hit after " + std::to_string(wait));
            // The six boxes in the last row are enough for two rounds of three shots. A box of
            // singles emptied twice would therefore show as 9 - 6 = 3 instead of 6.
            open(std::string("12_0@|1_0_1 ") + met.element + "@|1_0_2 .@|1_0_3 12_2@|1\n#\n#\nB B B B B B",
                 {.goals = {numeral(met.goal) + ",9"}});
            startRing();
            blast({0, 1}, wait);
            rest();
            EXPECT_EQ(left(met.goal), 9 - met.counted);
        }
    }
}

TEST_F(Ring, LeavesNothingOfWhatNoHitCouldClear) {
    for (const char* met : {"5_", "11_2", "17_1_2", "18_1_4", "27_2", "29_", "30_2||||1+1_4"}) {
        SCOPED_TRACE(met);
        openRibbon(met, ".");
        hammer({0, 0});
        EXPECT_TRUE(at({0, 1})->isRing());
    }
}

TEST_F(Ring, AtTheEndOfARibbonWithoutABoxLetsThePlayGoOn) {
    open(". . . 12_0@|1_0_4 .@|1");
    hammer({0, 3});
    // The ring has nowhere to go now. The rest within hammer shows that the page does not stay
    // busy with a step that cannot be made.
    hammer({0, 4});
    EXPECT_TRUE(at({0, 4})->isRing());
}

TEST_F(Ring, DoesNotHitAgainWhatIsGoingWhereABushOnceStood) {
    openRibbon(".", ".", "|||||1_1");
    // Takes the bush away and leaves the ring at column 0, so its next step leads to a cell that
    // had a bush when the level began.
    hammer({0, 1});
    ASSERT_FALSE(tiles()->isUnderBush({0, 1}));
    startRing();
    putGem({0, 1}, ElementColor::Red);
    MatchingGroup* group = MatchingGroup::create();
    group->addMatchingElement(viewAt({0, 1}), MatchType::Match);
    // The match already collects the gem that the ring is sliding to. If the ring hit it too, the
    // goal would stand at 7.
    page()->getClearController()->clear(group);
    rest();
    EXPECT_EQ(left(GoalID::RedGem), 8);
}

TEST_F(Ring, TakesASingleBoxThatHasJustOutlastedAMatch) {
    openRibbon("28_1_2", ".");
    startRing();
    MatchingGroup* group = MatchingGroup::create();
    group->addMatchingElement(viewAt({0, 1}), MatchType::Match);
    page()->getClearController()->clear(group);
    rest();
    EXPECT_EQ(count(ElementType::SingleBox), 0);
}

TEST_F(Ring, WaitsForTheKeyThatItsOwnHitHasSentToItsNextCell) {
    open("# 25_1|||1_2_1 .\n12_0@|1_1_1 .@|1_2_1 .\n# g@|1_3_1\n# 12_2@|1", {.goals = {"18,9"}});
    // Four steps at once, without a hammer, so that the ring runs on by itself and meets the key
    // that is sent ahead of it.
    static_cast<ElementRing*>(at({1, 0}))->addMoveStep(4);
    rest();
    EXPECT_EQ(count(ElementType::Key), 1);
    EXPECT_EQ(count(ElementType::Ring), 2) << "The ring, and the box that awaits it";
}

TEST_F(Ring, LetsAKeyLandFirstThatWasShotWhileItSlid) {
    openRibbon("g", ".");
    startRing();
    // Marks the gem as the target of a key still in flight. The key takes its place half a second
    // later, and the ring may change places only with the key, not take the gem before.
    at({0, 1})->setStatus(MatchStatus::Matched);
    at({0, 1})->getMatchInfo()->setMatchType(MatchType::Key);
    seconds(0.5);
    page()->changeElementToKey(viewAt({0, 1}), ElementFactory::createElement(ElementType::Key, {0, 1}));
    rest();
    EXPECT_TRUE(at({0, 0})->isKey());
    EXPECT_TRUE(at({0, 1})->isRing());
}

TEST_F(Ring, WaitsForTheBeltThatCarriesItOrItsKey) {
    open("12_0@|1_0_1|3_0_1 .@|1_0_2|3_0_0_1 .@|1_0_3 12_2@|1 -");
    bot.tap({0, 4});
    rest();
    // Leaves out the first character and takes five cells with the four blanks between them. The
    // ring has come to column 2 and stands before its box.
    EXPECT_EQ(boardText(*tiles()).substr(1, 9), ". . X X .");

    // Here the belt brings the key from row 1 into the ring's next cell, and the ring has to
    // change places with it there.
    open("12_0@|1_0_1 2_3@|1_0_2|3_1_1_1 .@|1_0_3 12_2@|1 -\n# 7_@||3_0_1");
    bot.tap({0, 4});
    rest();
    EXPECT_TRUE(at({0, 0})->isKey());
    EXPECT_TRUE(at({0, 1})->isRing());
}

TEST_F(Ring, CollectsALanternThatAHammerHasLit) {
    open("12_0@|1_0_1 17_1_1@|1_0_2 .@|1_0_3 12_2@|1 17_1_1", {.goals = {"26,2"}});
    // The first hit lights the lantern and the ring then collects it, 2 - 1 = 1. The lantern at
    // column 4 can still be collected after that.
    hammer({0, 1});
    hammer({0, 0});
    EXPECT_EQ(left(GoalID::Lantern), 1);
    hammer({0, 4});
    EXPECT_EQ(left(GoalID::Lantern), 0);
}

}

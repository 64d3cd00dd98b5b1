/*
 * Plays whole levels in the running game and checks what the player meets on the way: the opening
 * pan, the dialogs, the windows of a large board, the win and the way home. A test writes its
 * board and goals as text, opens them through the bot, acts by swaps, taps or hammers, and then
 * lets frames pass until a condition holds. Results are read from the model through play() and
 * tiles(), and from the screen through page(), find() and await(). The bot's turn has to be
 * awaited between hits, as falling gems and pans change the board.
 */
#include "tests/support/board/LevelTest.h"

#include "data/app/AppSettings.h"
#include "data/player/Prop.h"
#include "data/player/rewards/CoinData.h"
#include "engine/base/Random.h"
#include "engine/events/EventDispatcher.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Director.h"
#include "level/LevelGoalAlert.h"
#include "level/PropAlert.h"
#include "level/begin/LevelBeginAlert.h"
#include "level/loss/OneShotFailAlert.h"
#include "level/loss/PlayOnAlert.h"
#include "level/loss/QuitLevelAlert.h"
#include "level/success/LevelCompleteAlert.h"
#include "level/success/LevelSuccessAlert.h"
#include "puzzle/model/elements/ElementWeeder.h"
#include "puzzle/model/play/CarGoal.h"
#include "puzzle/scene/GameLayer.h"
#include "puzzle/scene/GoalLayer.h"
#include "puzzle/scene/SettingLayer.h"
#include "puzzle/scene/TapToContinue.h"
#include "puzzle/view/PageGeometry.h"
#include "tests/support/Allocations.h"
#include "tests/support/Trial.h"
#include "tests/support/home/Greetings.h"
#include "ui/home/MainSource.h"
#include "ui/places/Places.h"

namespace {

class LevelScreen : public LevelTest {
protected:
    // Swapping {1, 2} with {2, 2} brings the red gem down, so the bottom row becomes r r r b. That
    // makes exactly three red gems, enough for the goal "1,3".
    static constexpr const char* kOneMoveToWin = R"(b y g b
                                                    y b r y
                                                    r r g b)";

    // Each cell takes two characters, the mark and a space or line break, so column c of a row
    // starts at 2 * c. Tests rely on this to replace single cells. The closing line break lets
    // boards be joined or followed by a page divider.
    static std::string plainBoard(int rows, int columns) {
        std::string board;
        for (int cell = 1; cell <= rows * columns; ++cell) board += cell % columns ? "? " : "?\n";
        return board;
    }

    static Vec2 middleOfWindow() { return Vec2(Director::sharedInstance()->getWindowSize()) / 2; }
    // The scene goes before the transition has ended, so both are awaited; a level opened in
    // between would start in the middle of the change.
    void awaitHome() {
        until([&] { return !bot.scene() && !Director::sharedInstance()->getTransition(); }, "the way home");
    }
    // How far the middle of the page's current window lies from that of the screen, in tiles.
    float offCentre() const {
        // The window is cut to the board's bounds first, so that its first and last tiles are real
        // ones and their midpoint is the middle of what can be seen.
        const TileArea window = tiles()->getCurrentWindow().within(tiles()->getBounds());
        const Vec2 middle =
            page()->getTileWorldPosition(window.first).midpoint(page()->getTileWorldPosition(window.last));
        return middle.distance(middleOfWindow()) / tileSide();
    }
    // The swap itself costs a move, so the celebration starts with moves - 1.
    void winWithOneSwap(int moves) {
        bot.open(kOneMoveToWin, {.goals = {"1,3"}, .moves = moves});
        bot.swap({1, 2}, {2, 2});
    }
};

TEST_F(LevelScreen, ALevelIsWonAndItsMovesTurnIntoBombsAndCoins) {
    const int coins = user()->getCoinData()->getCoinsReal();
    bot.open(2);
    draw("LevelScreen.Start");
    bot.win();
    // A reference of its own keeps the level's data readable to the end of the test.
    const RefPtr<GameData> level = play();
    // Nobody taps here, so the whole celebration has to run through before the alert comes.
    patience = 120;
    await<TapToContinue>();
    seconds(2);
    draw("LevelScreen.Bonus");
    await<LevelSuccessAlert>();
    EXPECT_EQ(level->getMoves(), 0);
    EXPECT_GT(level->getRewardCoinsExtra(), 0);
    EXPECT_EQ(user()->getCoinData()->getCoinsReal(), coins + level->getRewardCoins());
}

TEST_F(LevelScreen, EveryThreeMovesLeftBecomeOneBombOfEachKind) {
    // One of the seven moves goes on the swap, which leaves six for bombs.
    winWithOneSwap(7);
    until([&] { return play()->getMoves() == 0; }, "the last move to leave");
    const RefPtr<TilePage> board = tiles();
    auto count = [&](BombType type) { return board->getBombCount(type); };
    // The wait ends in the frame where all six bombs stand together. With two rows and two columns
    // among them, the other two must be area bombs, so that kind needs no check of its own.
    until([&] { return count(BombType::Row) + count(BombType::Column) + count(BombType::Area) == 6; }, "six bombs");
    EXPECT_EQ(count(BombType::Row), 2);
    EXPECT_EQ(count(BombType::Column), 2);
}

TEST_F(LevelScreen, ATapSkipsTheBombsAndTheirCoinsArePaidAllTheSame) {
    winWithOneSwap(30);
    await<TapToContinue>();
    tapAt(middleOfWindow());
    tapAt(middleOfWindow());
    // The short patience is part of the test: 29 moves are left, and the alert has to come without
    // their bombs being played out one by one.
    patience = 8;
    await<LevelSuccessAlert>();
    // More than 20 moves are still unspent, which shows that the bombs were skipped, yet the extra
    // coins are there.
    EXPECT_GT(play()->getMoves(), 20);
    EXPECT_GT(play()->getRewardCoinsExtra(), 0);
}

TEST_F(LevelScreen, PlayingOnCountsTheNewMovesUpAndGivingUpOffersAnotherTry) {
    // Playing on is paid for in coins, so the player needs enough of them before the level is
    // lost.
    user()->getCoinData()->reward(5000, true);
    bot.open(plainBoard(6, 6));
    bot.lose();
    await<PlayOnAlert>();
    tap("PlayOn.Button.PlayOn");
    awaitGone<PlayOnAlert>();
    ASSERT_TRUE(bot.awaitTurn());
    EXPECT_GE(play()->getMoves(), 5);
    // The label counts up step by step and reaches the model's number later, so it is awaited and
    // not checked at once.
    await(std::to_string(play()->getMoves()));

    bot.lose();
    await<PlayOnAlert>()->giveUp();
    await<LevelBeginAlert>();
    pressBack();
    awaitHome();
}

TEST_F(LevelScreen, LeavingIsFreeBeforeTheFirstMoveAndAskedAboutAfterIt) {
    bot.open(plainBoard(6, 6));
    pressBack();
    awaitHome();

    bot.open(plainBoard(6, 6));
    bot.move();
    seconds(0.3);
    pressBack();
    await<QuitLevelAlert>();
    EXPECT_TRUE(page()->isPaused());
    // The back key closes the dialog it has opened, and the move that follows shows that the board
    // runs again.
    pressBack();
    awaitGone<QuitLevelAlert>();
    EXPECT_TRUE(bot.move());

    pressBack();
    await<QuitLevelAlert>();
    // The first tap only tells what would be lost.
    tap("Common.Button.Quit");
    // The second tap must find the dialog after it has changed its text, hence the pause.
    seconds(1);
    tap("Common.Button.Quit");
    await<LevelBeginAlert>();
}

TEST_F(LevelScreen, ABombStaysWhereItIsWhenTheFingerOnItIsTakenAway) {
    bot.open(R"(r g r
                b - y
                g r g)");
    press(page()->getTileWorldPosition({1, 1}));
    // The touch is cancelled between press and lift, so the lift must not count as a tap that
    // would set off the bomb and cost a move.
    Director::sharedInstance()->getEventDispatcher()->cancelTouches();
    lift();
    seconds(0.5);
    EXPECT_EQ(play()->getMoves(), 30);
    EXPECT_TRUE(tiles()->getElementAt({1, 1})->isBomb());
}

TEST_F(LevelScreen, TheLastGemsWaitInMidAirWhileThePlayerIsAskedAboutLeaving) {
    bot.open(kOneMoveToWin, {.moves = 1});
    // The view of the gem is held and not its cell, because the gem leaves {1, 0} as soon as the
    // red row below it is cleared.
    const RefPtr falling = viewAt({1, 0});
    const float start = falling->getPositionY();
    bot.swap({1, 2}, {2, 2});
    until([&] { return falling->getPositionY() < start; }, "the fall");
    pressBack();
    // The height is taken after the back key, in the middle of the fall. Three seconds later it
    // must be exactly the same, so the dialog has to stop the board and not just cover it.
    const float height = falling->getPositionY();
    seconds(3);
    EXPECT_TRUE(find<QuitLevelAlert>());
    EXPECT_FALSE(find<PlayOnAlert>());
    EXPECT_EQ(falling->getPositionY(), height);

    // Closing the dialog lets the fall finish. Only then does the level find that no move is left
    // and offer to play on.
    pressBack();
    await<PlayOnAlert>();
    EXPECT_FALSE(find<QuitLevelAlert>());
}

TEST_F(LevelScreen, TheLastMoveEndsOnlyWhenTheShopForHammersHasClosed) {
    // use() fails once no hammer is left, which ends the loop with an empty stock and puts the +
    // on the button.
    while (user()->getProp(PropID::Hammer)->use()) {
    }
    bot.open(kOneMoveToWin, {.moves = 1});
    bot.swap({1, 2}, {2, 2});
    tap("+");
    await<PropAlert>();
    // Time enough for the board to come to rest, so the missing offer is due to the open shop and
    // not to gems still falling.
    seconds(3);
    EXPECT_FALSE(find<PlayOnAlert>());

    pressBack();
    await<PlayOnAlert>();
    EXPECT_FALSE(find<PropAlert>());
}

TEST_F(LevelScreen, ADialogThatComesOverAFingerOnABombDoesNotSetItOff) {
    const std::string board = "r g b # -\n g b - # #";
    bot.open(closedBoard(board, {.moves = 9}));
    const TilePos bomb{0, 4};
    press(page()->getTileWorldPosition(bomb));
    Director::sharedInstance()->getEventDispatcher()->cancelTouches();
    lift();
    EXPECT_EQ(boardAtRest(), tidyBoard(board));
    EXPECT_EQ(play()->getMoves(), 9);

    // The counter-check: a real tap on the same cell does set the bomb off, so the unchanged board
    // above was due to the cancelled touch.
    bot.tap(bomb);
    EXPECT_NE(boardAtRest(), tidyBoard(board));
}

TEST_F(LevelScreen, TheBackKeyDoesNotLeaveALevelThatWasWonWithoutAMove) {
    bot.open(closedBoard("r g r # -", {.goals = {"1,3"}}));
    // The middle gem turns red and completes the three that the goal asks for, without a move by
    // the player.
    page()->changeNormalElementColor(ElementColor::Red, {0, 1});
    until([&] { return play()->getGoal()->isCompleted(); }, "the win");
    ASSERT_FALSE(play()->isUserMoved());
    // Before the first move the back key would normally leave at once, without asking. Here the
    // goal is already met, so the win must take its course.
    pressBack();
    await<LevelSuccessAlert>();
}

TEST_F(LevelScreen, TheOpeningShowsEveryWindowAndPlayFollowsThemInTurn) {
    const std::string wide = "? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ?\n";
    // The first page has five rows, with its box at {4, 2}. The second has nine rows of 17
    // columns, with boxes at {8, 2} and {8, 15}, one in each of its two windows.
    std::string board = plainBoard(4, 5) + "? ? B ? ?\n===\n";
    for (int row = 0; row < 8; ++row) board += wide;
    board += "? ? B ? ? ? ? ? ? ? ? ? ? ? 2_3 ? ?";
    bot.enter(GameData::create(textLevel(board, {.goals = {"8,3"}, .checkPoints = {"0,0", "0,6"}}, 99).get(), nullptr));

    // The last page has check points, the current one none.
    const auto pages = onScreen::all<TilePageLayer>();
    ASSERT_EQ(pages.size(), 2u);
    // The comparison serves as the index: if the first page is the current one it gives 1,
    // otherwise 0, so the other page is chosen either way.
    const TilePageLayer* last = pages[pages[0] == page()];
    // The opening begins at the last window. It starts in column 6 and is eleven columns wide, so
    // its middle is column 6 + 5 = 11.
    EXPECT_LT(last->getTileWorldPosition({4, 11}).distance(middleOfWindow()), 0.1f);
    bot.awaitTurn();
    EXPECT_LT(offCentre(), 0.01f);
    EXPECT_FALSE(last->isVisible());

    for (TilePos box : {TilePos{4, 2}, {8, 2}}) {
        bot.useHammer(PropID::Hammer, box);
        // The status is Completed while the view moves on. Waiting for it first makes sure that
        // the turn awaited next is the one after the pan and not the one before it.
        until([&] { return play()->getStatus() == GameStatus::Completed; }, "the pan");
        ASSERT_TRUE(bot.awaitTurn());
        EXPECT_EQ(page(), last);
        EXPECT_LT(offCentre(), 0.01f);
    }
    draw("LevelScreen.CheckPoint");
    EXPECT_EQ(tiles()->getCurrentCheckPointIndex(), 1);
    bot.win();
    await<TapToContinue>();
}

TEST_F(LevelScreen, TheOpeningSweepsEachPageByItsOwnCheckPoints) {
    std::string level = levelJson(plainBoard(9, 14) + "===\n" + plainBoard(9, 23) + "===\n" + plainBoard(5, 5));
    const auto setCheckPoints = [&](const std::string& pagePos, const std::string& corners) {
        // The corners are slipped into the level's text just before the entry that holds the
        // page's position, so pagePos has to match how that entry begins.
        level.insert(level.find(R"("1":")" + pagePos), R"("4":[)" + corners + "],");
    };
    setCheckPoints("0,0", R"("0,0","0,3")");
    setCheckPoints("0,1", R"("0,0","0,5","0,12")");
    bot.enter(GameData::create(levelFromJson(level, 99).get(), nullptr));
    const auto pages = onScreen::all<TilePageLayer>();
    ASSERT_EQ(pages.size(), 3u);

    // Each pan takes two seconds with the pause before it.
    const std::pair<int, TilePos> middles[] = {{2, {2, 2}}, {1, {4, 17}}, {1, {4, 10}}, {1, {4, 5}}, {0, {4, 8}}};
    // A quarter of a second puts each look into the pause before a pan, and the steps of two
    // seconds keep it there.
    seconds(0.25);
    for (const auto& [index, cell] : middles) {
        EXPECT_LT(pages[index]->getTileWorldPosition(cell).distance(middleOfWindow()), 0.1f)
            << "Column " << cell.col << " of page " << index;
        seconds(2);
    }
    EXPECT_TRUE(find<LevelGoalAlert>());
    EXPECT_LT(offCentre(), 0.01f);
}

TEST_F(LevelScreen, AWindowWithoutWorkIsPassedAndTheNextStandsInTheMiddle) {
    // The last window's box lies apart, since a cascade may greet the player there.
    const std::string gap = "# # # # # # # # # # ";
    // The boxes stand in columns 2 and 24. The middle window, columns 11 to 21, has none and must
    // be passed without a hit.
    const std::string boxes = "# # B " + gap + gap + "# B\n#\n";
    bot.open(boxes + plainBoard(7, 33), {.goals = {"8,2"}, .checkPoints = {"0,0", "0,11", "0,22"}});
    bot.useHammer(PropID::Hammer, {0, 2});
    until([&] { return tiles()->getCurrentCheckPointIndex() == 2; }, "the last window");
    ASSERT_TRUE(bot.awaitTurn());
    EXPECT_LT(offCentre(), 0.01f);
    // There are only the windows 0 to 2, so the distance to a window 3 has to be zero and not a
    // reading past the end.
    EXPECT_EQ(page()->getDistanceBetweenCheckPoints(2, 3), Vec2());
}

TEST_F(LevelScreen, AWindowIsPlayedOnWhenWhatLeavesItsShellsBringsOutMoreForTheGoal) {
    // The red gem falls into the place of the empty shell, and its match opens the gift, which makes three vases.
    bot.open(closedBoard(R"(# # r # # # # # # # # # B
                            r r 10_2_1 19_1|||3||12_5 # # B # # # # # *
                            #
                            g y b * # # # # # # # # .)",
                         {.goals = {"8,2", "11,1", "9,3"}, .checkPoints = {"0,0", "0,11"}}));
    // This is the only box of the first window; the other one stands in column 11, in the next.
    bot.useHammer(PropID::Hammer, {1, 6});
    // The status says the work is done, but the shell's leaving then starts the match that opens
    // the gift. The window has to be judged again after that, so the index stays at 0.
    until([&] { return play()->getStatus() == GameStatus::Completed; }, "the end of the window's work");
    ASSERT_TRUE(bot.awaitTurn());
    EXPECT_EQ(tiles()->getCurrentCheckPointIndex(), 0);
    // The goal asks for three vases, and the window may be left only after the last of them.
    for (const Element* vase : tiles()->getAllElement(ElementType::Vase)) {
        bot.useHammer(PropID::Hammer, vase->getTilePos());
        bot.awaitTurn();
    }
    EXPECT_EQ(tiles()->getCurrentCheckPointIndex(), 1);
}

TEST_F(LevelScreen, AWindowIsLeftOnceItsPearlBoxesHaveGoneThoughAnEntryBringsNewOnes) {
    bot.open(closedBoard(
        "10_1_1@1 * B 10_1_1||3_2 # # # # # # # B *",
        {.goals = {"8,2", "11,1"}, .enterRules = R"([{"1":0,"3":["13_100_3_1"]}])", .checkPoints = {"0,0", "0,11"}}));
    for (int col : {0, 2}) {
        bot.useHammer(PropID::Hammer, {0, col});
        ASSERT_TRUE(bot.awaitTurn());
    }
    EXPECT_EQ(tiles()->getCurrentCheckPointIndex(), 1);
    // The first pearl box was struck, so what stands at {0, 0} now came in by the entry. It must
    // not hold the player back in the first window.
    EXPECT_TRUE(tiles()->getElementAt({0, 0}));
    EXPECT_FALSE(tiles()->getElementAt({0, 3}));
    bot.useHammer(PropID::Hammer, {0, 11});
    await<TapToContinue>();
}

TEST_F(LevelScreen, AWindowIsLeftOnlyWithAllThatTheGoalNeedsOfIt) {
    const struct {
        std::string thing;
        // The windows meet between columns 10 and 11.
        int col;
        const char* goal;
        std::vector<std::string> windows = {"0,0", "0,11"};
    } kCases[] = {
        {"20_2_1", 10, "28,3"},
        {"29_", 10, "33,3"},
        {"?@||5_1", 10, "25,1"},
        {"16_1", 10, "25,0"},
        {"16_1", 11, "25,0"},
        {"?@||||||||2_5_1_1", 5, "27,1"},
        {"?@||||||1_1", 11, "20,1", {"0,11", "0,0"}},
    };
    for (const auto& each : kCases) {
        SCOPED_TRACE(each.thing + " in column " + std::to_string(each.col));
        std::string row = plainBoard(1, 22);
        // Only the single mark at 2 * col is replaced, and the space or line break after it stays,
        // so the longer text still fills one cell. In column 10, for example, it goes in at
        // character 20.
        row.replace(2 * each.col, 1, each.thing);
        bot.open(plainBoard(2, 22) + row + plainBoard(2, 22), {.goals = {each.goal}, .checkPoints = each.windows});
        bot.win();
        await<TapToContinue>();
    }
}

TEST_F(LevelScreen, AWindowLetsThePlayerGoOnWhenNothingMoreCanBeDoneForTheGoal) {
    const struct {
        const char* board;
        std::vector<TilePos> hits;
        const char* goal;
        // By default the left window comes first. Cases that need the opposite order name the
        // right one first.
        std::vector<std::string> windows = {"0,0", "0,11"};
        const char* enterRules = "[]";
    } kCases[] = {
        // A treasure box, for which there is no treasure.
        {"30_2||||1+2_1 * # # # # # # # # # B *", {{0, 11}}, "8,1"},
        // At most two at a time come in by the entry, and two lie in the next window.
        {"30_2||||2+2_1 * r@1 # # # # # # # # B * 30_1_1 30_1_1",
         {{0, 11}},
         "8,1",
         {"0,0", "0,11"},
         R"([{"1":0,"3":["17_100_2_0_9"]}])"},
        // The end of a ribbon that a ring has run along.
        {"12_0@|1_0_1 12_2@|1 * # # # # # # # # 12_0@|1_0_12 12_2@|1 *", {{0, 0}, {0, 11}}, "10,2"},
        // A key that the next window shows too, above its exit.
        {"r\n#\n#\n#\n#\n#\n#\n#\n7_ # *\nB\n.@2", {{9, 0}}, "18,1", {"0,0", "4,0"}},
        // Cells that carpet never comes to.
        {"5_ 11_2 29_ 30_2||||1+2_1 17_1_0 r@||2 r@||3_0_7 b@||3_0_6_1 *@||4 # # 26_1 . . 17_1_1 *", {{0, 11}}, "23,2"},
        // What nobody wants, in a treasure box or in the column next to the window on the left.
        {"B * # # # # # # # # # # B * 30_2||||1+7_ 30_1_1", {{0, 12}, {0, 0}}, "8,2", {"0,11", "0,0"}},
        {"B * # # # # # # # # # r@||||||1_1 B *", {{0, 12}, {0, 0}}, "8,2", {"0,11", "0,0"}},
        {"B * # # # # # # # # # 27_2 B *", {{0, 12}, {0, 0}}, "8,2", {"0,11", "0,0"}},
        {R"(B * # # # # # # # # 25_1 . B *
            # # # # # # # # # # .    .)",
         {{0, 12}, {0, 0}},
         "8,2",
         {"0,11", "0,0"}},
    };
    for (const auto& each : kCases) {
        SCOPED_TRACE(each.board);
        bot.open(closedBoard(each.board,
                             {.goals = {each.goal}, .enterRules = each.enterRules, .checkPoints = each.windows}));
        for (TilePos cell : each.hits) {
            // A hit counts only in the window being shown. In the first case the single hit is in
            // column 11, so this wait lasts until the first window has been left without any hit
            // at all.
            until([&] { return tiles()->isTileActive(cell); }, "the window of the next hit");
            bot.awaitTurn();
            bot.useHammer(PropID::Hammer, cell);
        }
        // Getting this far means that no window held the player back for things that could not
        // help the goal.
        await<TapToContinue>();
    }
}

TEST_F(LevelScreen, AWindowWithTheLastExitsIsLeftOnlyWithItsKeys) {
    // The next window stands above, and shows the key as well.
    bot.open(closedBoard("r\n#\n#\n#\n#\n#\n#\n#\n7_ # *\nB\n.@2", {.goals = {"18,1"}, .checkPoints = {"4,0", "0,0"}}));
    // The key in row 8 rests on this box, with the exit in row 10 below. The upper window ends at
    // row 8, so the key can leave only while the lower window is played.
    bot.useHammer(PropID::Hammer, {9, 0});
    await<TapToContinue>();
}

TEST_F(LevelScreen, AWindowIsLeftOnlyWithWhatAFullTreasureBoxStillHolds) {
    // The goal asks for one bush, and another keeps the box shut.
    bot.open(closedBoard("30_2||||1+2_1@||||||1_1 * 30_1_1 r@||||||1_1 # # # # # # # B *",
                         {.goals = {"8,2", "20,1"}, .checkPoints = {"0,0", "0,11"}}));
    // Column 3 alone meets the goal's one bush and column 2 frees the treasure. Column 0 then
    // needs two hits, the first for the bush that keeps the box shut and the second for what the
    // box holds.
    for (int col : {3, 2, 0, 0}) {
        bot.useHammer(PropID::Hammer, {0, col});
        ASSERT_TRUE(bot.awaitTurn());
    }
    bot.useHammer(PropID::Hammer, {0, 11});
    await<TapToContinue>();
}

TEST_F(LevelScreen, AWindowIsLeftOnlyWithCarpetWhereATreasureFromAboveCanOpenABox) {
    bot.open(closedBoard(R"(30_1_1 #            #     # # # # # # # # #
                            r@||4  30_2||||1+1  *@||4 # # # # # # # # *)",
                         {.goals = {"23,1"}, .checkPoints = {"1,0", "1,11"}}));
    // Both windows start at row 1, so the treasure in row 0 cannot be struck where it lies. The
    // first hit clears the gem below it, and the second frees the treasure once it has fallen into
    // {1, 0}.
    for (int col : {0, 0, 2}) {
        bot.useHammer(PropID::Hammer, {1, col});
        bot.awaitTurn();
    }
    await<TapToContinue>();
}

TEST_F(LevelScreen, LanternsOfOneColourAreLitWindowByWindowAndCollectedTogether) {
    bot.open(closedBoard("17_1_1 * # # # # # # # # # 17_1_1 *", {.goals = {"26,2"}, .checkPoints = {"0,0", "0,11"}}));
    bot.useHammer(PropID::Hammer, {0, 0});
    ASSERT_TRUE(bot.awaitTurn());
    EXPECT_EQ(tiles()->getCurrentCheckPointIndex(), 1);
    // The first lantern is lit but not yet collected, so the count stays at two until the one in
    // the next window is lit as well.
    EXPECT_EQ(left(GoalID::Lantern), 2);
    bot.useHammer(PropID::Hammer, {0, 11});
    await<TapToContinue>();
}

TEST_F(LevelScreen, FishesSwimToABoxThatThePlayerSeesFirst) {
    bot.open(closedBoard(R"(27_1_1 . # *    # # # # # # # 27_1_1 . 27_2 *
                            .      . # 27_2 # # # # # # # .      . #    #)",
                         {.goals = {"32,2"}, .checkPoints = {"0,0", "0,11"}}));
    // The fish let out at {0, 0} could go to the box at {1, 3} or to the one at {0, 13}. The order
    // of hits relies on its choosing the first, which lies in the window being shown.
    for (TilePos box : {TilePos{0, 0}, {1, 3}, {0, 11}, {0, 13}}) {
        bot.useHammer(PropID::Hammer, box);
        bot.awaitTurn();
    }
    await<TapToContinue>();
}

TEST_F(LevelScreen, ACollectorOfTheNextWindowGetsWhatThisOneCanDoWithout) {
    // The next window stands four rows above, and lacks what its collector wants.
    const struct {
        const char* upper;
        const char* lower;
        const char* thing;
        std::vector<std::string> minecarts = {};
    } kCases[] = {
        {"30_2||||2+2_1", "30_2||||2+2_1", "30_1_1"},
        // Here the order names the lower one first.
        {"30_2||||2+2_1", "30_2||||2_1+2_1", "30_1_1"},
        {"B", "B", "14_1", {"0_0_1_1_9_2", "9_0_1_1_9_2"}},
    };
    for (const auto& each : kCases) {
        SCOPED_TRACE(each.lower);
        std::string board = std::string(each.upper) + " # *\n";
        // Eight filler rows push the lower collector down to row 9, just below the window that
        // starts at row 0 and ends at row 8.
        for (int row = 1; row < 9; ++row) board += "#\n";
        board += std::string(each.lower) + " #";
        for (int count = 0; count < 6; ++count) board += std::string(" ") + each.thing;
        bot.open(
            closedBoard(board + " *", {.goals = {"8,2"}, .checkPoints = {"4,0", "0,0"}, .minecarts = each.minecarts}));
        // The upper window has none of these things, so its collector can be opened below only if
        // some of the four freed here were sent up to it.
        for (int col = 2; col < 6; ++col) {
            bot.useHammer(PropID::Hammer, {9, col});
            ASSERT_TRUE(bot.awaitTurn());
        }
        for (TilePos content : {TilePos{9, 0}, {0, 0}}) {
            bot.useHammer(PropID::Hammer, content);
            bot.awaitTurn();
        }
        await<TapToContinue>();
    }
}

// The box of the next window is lit first, since the entry brings more treasures; but only two at a time.
TEST_F(LevelScreen, TreasuresFlyToALitBoxThatThePlayerSees) {
    std::string board = "30_2||||2+2_1 B *\n";
    for (int row = 1; row < 9; ++row) board += "#\n";
    board += "30_2||||3+2_1 # r@1 # 30_1_1 *";
    bot.open(closedBoard(
        board, {.goals = {"8,1"}, .enterRules = R"([{"1":0,"3":["17_100_2_0_9"]}])", .checkPoints = {"4,0", "0,0"}}));
    // The first hit clears the gem under the entry, so that a treasure can come in there; the
    // other two hits each free a treasure.
    for (TilePos cell : {TilePos{9, 2}, {9, 4}, {9, 2}}) {
        bot.useHammer(PropID::Hammer, cell);
        ASSERT_TRUE(bot.awaitTurn());
    }
    const auto* box = dynamic_cast<ElementWeeder*>(tiles()->getElementAt({9, 0}));
    ASSERT_TRUE(box);
    // The box was laid with 3 and has got both freed treasures, so 3 - 2 = 1 is left. Had one
    // flown to the box in the upper window, more would be left here.
    EXPECT_EQ(box->getCarGoal()->getGoalItem(CarGoalID::Treasure)->getNum(), 1);
}

TEST_F(LevelScreen, WindowsWithoutWorkAreSeenBeforeTheLevelIsWon) {
    // The first mark of a plain board is exchanged for a box, which meets the goal on its own. The
    // windows from columns 11 and 22 have nothing to do.
    bot.open("B" + plainBoard(9, 33).substr(1), {.goals = {"8,1"}, .checkPoints = {"0,0", "0,11", "0,22"}});
    bot.useHammer(PropID::Hammer, {0, 0});
    until([] { return find<LevelCompleteAlert>(); }, "the win");
    EXPECT_EQ(tiles()->getCurrentCheckPointIndex(), 2);
    EXPECT_LT(offCentre(), 0.01f);
}

TEST_F(LevelScreen, AWindowThatWinsByItselfComesOnlyToAPlayerWhoPlaysOn) {
    user()->getCoinData()->reward(5000, true);
    bot.open(closedBoard("r r g r # # # # # # # g g g\n# # B # # # # # # # # # # #",
                         {.goals = {"8,1", "2,3"}, .moves = 1, .checkPoints = {"0,0", "0,11"}}));
    // The swap makes r r r in columns 0 to 2, and the match breaks the box below it at {1, 2}.
    // That ends the first window's work with the last move.
    bot.swap({0, 3}, {0, 2});
    await<PlayOnAlert>();
    seconds(4);
    // The next window opens with three green gems in a row, which would win at once. While the
    // offer stands, none of them may be counted.
    EXPECT_EQ(left(GoalID::GreenGem), 3);
    tap("PlayOn.Button.PlayOn");
    await<TapToContinue>();
    // All the bought moves are still there, since the green gems match without the player.
    EXPECT_EQ(play()->getMoves(), 5);
}

TEST_F(LevelScreen, TapsHurryTheOpeningPan) {
    auto framesOfOpening = [&](int taps) {
        bot.enter(GameData::create(15, nullptr));
        // Each tap is charged as two frames in advance, so nine taps start the count at 18 and
        // cannot make the opening look shorter than it was.
        int count = 2 * taps;
        for (; taps > 0; --taps) tapAt(middleOfWindow());
        // The count is never zero here, so the first half of the condition only adds one for each
        // look.
        until([&] { return ++count && find<LevelGoalAlert>(); });
        return count;
    };
    EXPECT_NEAR(framesOfOpening(0), 120, 4);
    EXPECT_LT(framesOfOpening(9), 40);
}

TEST_F(LevelScreen, TheSettingsUnfoldSwitchAndFoldAway) {
    bot.open(plainBoard(6, 6));
    const Vec2 button = placeOf(Place::Pause);
    tapAt(button);
    // The second tap comes while the settings are still unfolding and must not open them twice.
    tapAt(button);
    EXPECT_EQ(onScreen::all<SettingLayer>().size(), 1u);
    seconds(0.7);
    // The first three taps switch everything off, and the last finds the effects' button in its
    // off state and switches them on again. That is why only the effects are on below.
    for (const char* name : {"ShakeOn", "SoundOn", "EffectOn", "EffectOff"}) {
        tapAt(middleOf(await(std::string("GameLayer/Settings/") + name + ".png")));
    }
    const AppSettings* settings = DataManager::sharedAppSettings();
    EXPECT_FALSE(settings->getIsVibrationOn() || settings->getIsBackgroundSoundOn());
    EXPECT_TRUE(settings->getIsEffectSoundOn());
    seconds(0.5);
    draw("LevelScreen.Settings");

    // A move on the board folds the settings away and still counts as a move.
    bot.move();
    awaitGone<SettingLayer>();
    EXPECT_TRUE(play()->isUserMoved());

    tapAt(button);
    seconds(0.7);
    pressBack();
    awaitGone<SettingLayer>();
    // The back key was used up by the settings and must not go on to ask about leaving.
    EXPECT_FALSE(find<QuitLevelAlert>());
    tapAt(button);
    seconds(0.7);
    tap("GameLayer/Settings/Exit.png");
    await<QuitLevelAlert>();
}

TEST_F(LevelScreen, APlainBoardAtRestAllocatesNothingAndDrawsInFewCalls) {
    // A hint would stir the resting board and spoil the count.
    DataManager::sharedAppSettings()->setIsHintsOn(false);
    bot.open(plainBoard(9, 11));
    bot.move();
    bot.awaitTurn();
    // The move and the wait let animations end and things made on first use come into being before
    // the counting starts.
    seconds(4);
    Director* director = Director::sharedInstance();
    const Allocations allocations;
    for (int count = 0; count < 60; ++count) director->frame();
    EXPECT_EQ(allocations.count(), 0u);
    // Drawn only after the count has been read, so that the picture's own allocations stay out of
    // it.
    draw("LevelScreen.FullBoard");
    EXPECT_LE(director->getRenderer()->getStatistics().drawCalls, 25);
}

TEST_F(LevelScreen, FiftyVisitsLeaveNoMoreBehindThanTwo) {
    auto visit = [&] {
        // The same seed before each visit makes them play alike, so a difference in the census
        // comes from what was left behind and not from chance.
        randomEngine().seed(seedOfRun());
        bot.open(3);
        bot.move();
        seconds(0.5);
        bot.scene()->backToMap(MainSource::LevelQuit);
        until([] { return find<MainLayerBase>(); }, "the way home");
        skipGreetings(*this, find<MainLayerBase>());
    };
    visit();
    visit();
    // Two visits come first, so that whatever is made once and kept is already part of the
    // measure.
    const Census afterTwo = census();
    // A soak run adds 48 visits to make fifty; an ordinary run stops at six.
    for (int count = isSoaking() ? 48 : 4; count > 0; --count) visit();
    EXPECT_EQ(census(), afterTwo);
}

}

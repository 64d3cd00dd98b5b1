/*
 * Plays tutorials on small boards and checks when they end and what they leave behind: goals,
 * boosters, lives and the lent hammer. LevelGuide builds its guide by hand and attaches it to an
 * open board. EndOfATutorial enters the level numbers that have tutorials, but with its own
 * boards, and two of its tests first replace the configured steps. NewsAboutBombs checks who is
 * told that a bomb can be tapped, and that it happens once. Positions are row and column, counted
 * from zero.
 */
#include "tests/support/board/LevelTest.h"

#include "data/config/DataConfig.h"
#include "data/player/Prop.h"
#include "data/player/ads/VideoData.h"
#include "data/player/progress/GuideData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "engine/events/EventDispatcher.h"
#include "engine/scene/Director.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"
#include "guide/BombSingleTapGuideLayer.h"
#include "guide/model/LevelGuideData.h"
#include "home/scene/MainLayerBase.h"
#include "level/begin/LevelBeginAlert.h"
#include "level/loss/PlayOnAlert.h"
#include "level/success/LevelSuccessAlert.h"
#include "puzzle/model/play/Booster.h"
#include "puzzle/scene/ToolLayer.h"
#include "puzzle/scene/ToolMenuItem.h"
#include "tests/support/home/PlayerSteps.h"

using namespace quarn2d;

namespace {

// The kinds of tutorial that no level of the sample has.
class LevelGuide : public LevelTest {
protected:
    // The board must be open before the guide is created and attached. The guide gets its page,
    // its callback and its place in the page before it is shown, so that even an early end reaches
    // guideComplete. The goals ask for nine red gems and one box.
    void openWith(const std::function<LevelGuideLayer*()>& create) {
        bot.open(closedBoard("r r g r\n#\n- B\n#\n*", {.goals = {"1,9", "8,1"}}));
        LevelGuideLayer* guide = create();
        guide->setTilePageLayer(page());
        guide->dismissCallback = [this](GuideBase*) { page()->guideComplete(); };
        page()->setLevelGuide(guide);
        guide->showInNode(bot.scene());
    }

    // Builds in code what the configuration holds as JSON: a list of steps under "Ss", here with a
    // single step. "BP" names two cells by row and column, so "0,2,0,3" is the pair {0, 2} and {0,
    // 3}. The step has no talk.
    static LevelGuideLayer* freeSwap() {
        QNDictionary* step = QNDictionary::create();
        step->set(makeRef<QNNumber>(1), "ID");
        step->set(makeRef<QNNumber>(static_cast<int>(GuideType::FreeSwap)), "Ty");
        step->set(makeRef<QNString>("0,2,0,3"), "BP");
        QNArray* steps = QNArray::create();
        steps->add(step);
        QNDictionary* guide = QNDictionary::create();
        guide->set(steps, "Ss");
        return LevelGuideLayer::create(makeRef<LevelGuideData>(makeRef<LevelGuideCfg>(guide)));
    }
};

TEST_F(LevelGuide, AStepWithoutTalkEndsWithItsSwapOrByItself) {
    // In the row "r r g r" the swap of the last two cells gives three reds side by side, so the
    // goal falls from 9 to 6. Without the swap it stays at 9.
    for (bool swaps : {true, false}) {
        openWith(freeSwap);
        seconds(1);
        if (swaps) bot.swap({0, 3}, {0, 2});
        seconds(3);
        // Four seconds after the start the guide is gone if the swap was made and still there if
        // not. The wait below then covers the end that comes by itself.
        EXPECT_EQ(find<LevelGuideLayer>() == nullptr, swaps);
        awaitGone<LevelGuideLayer>();
        EXPECT_EQ(left(GoalID::RedGem), swaps ? 6 : 9);
    }
}

TEST_F(LevelGuide, TheTapThatEndsTheNewsAboutBombsSetsOneOff) {
    // The bomb at {2, 0} lies next to the box at {2, 1}. One tap has to close the guide and also
    // set off the bomb, otherwise the box would still be owed.
    openWith([] { return BombSingleTapGuideLayer::create(99, {{2, 0}}, 0); });
    seconds(8);
    bot.tap({2, 0});
    awaitGone<LevelGuideLayer>();
    bot.awaitTurn();
    EXPECT_EQ(left(GoalID::Box), 0);
}

// The tutorials of two levels of the sample, on boards that end sooner than those.
class EndOfATutorial : public LevelTest {
protected:
    // Level 1 has a swap and, once all is collected, a talk.
    static constexpr int kSwap = 1;
    // In the last row, "r r g r", this swap lines up three reds, which is enough for the goal
    // "1,3".
    static constexpr TilePos kFrom{3, 2}, kTo{3, 3};
    static constexpr const char* kLines = R"(y g b p
                                             g y p b
                                             B p y g
                                             r r g r)";
    // One tap wins on this.
    static constexpr const char* kRow = "g b y B -";
    // The last cell of kRow, right beside the box in column 3.
    static constexpr TilePos kBomb{0, 4};
    // Level 7 has a talk, and then lends its hammer to the darkness.
    static constexpr int kHammer = 7;

    static std::string twoPages() {
        std::string board = kLines;
        return board.append("\n===\n").append(kRow);
    }
    void open(const std::string& board, const LevelRules& rules, int levelID = kSwap) {
        open(closedBoard(board, rules, levelID));
    }
    // A tutorial can exist and still sleep, so both are checked before a test touches the board.
    void open(GameData* play) {
        bot.enter(play);
        until([&] { return bot.scene()->getLevelGuide() && !bot.scene()->getLevelGuide()->isSleep(); }, "the tutorial");
        seconds(1);
    }
    void followSwap() { bot.swap(kFrom, kTo); }
    // The next window is either a new page or a new check point of the same page. Both have to be
    // the last one, which lets the same wait serve both kinds of board.
    void awaitLastWindow() {
        until([&] { return play()->isLastPage(tiles()) && tiles()->isLastCheckPoint(); }, "the next window");
        ASSERT_TRUE(bot.awaitTurn());
    }
    // The comma expression taps on each poll and then asks whether the scene has gone, so the
    // collection is hurried along until the level closes.
    void collectAndGoHome() {
        await<LevelSuccessAlert>();
        until([&] { return tapAt({430, 470}), !bot.scene(); }, "the way home");
        await<MainLayerBase>();
    }
};

// The first case skips the tutorial and has a bomb to tap afterwards. In the second, the swap
// finishes the first page and the booster arrives with the second. In the third, the swap itself
// collects the three reds and wins, so no booster is set and none may be charged.
TEST_F(EndOfATutorial, ComesWithItsPageOrTheLevelAndBringsTheBoostersIfThereIsTime) {
    const auto skip = [&] { tap("Common.Skip"); };
    const auto follow = [&] { followSwap(); };
    const struct {
        std::string board;
        std::string goal;
        std::function<void()> end;
        int bombs;
    } kCases[] = {{kRow, "8,1", skip, 1}, {twoPages(), "8,2", follow, 1}, {kLines, "1,3", follow, 0}};
    Prop* prop = user()->getProp(PropID::BoosterBomb);
    prop->reward(3);
    for (const auto& each : kCases) {
        // Read anew for each case, because the first two cases each use up one of the boosters.
        const int owned = prop->getNum();
        GameData* level = closedBoard(each.board, {.goals = {each.goal}}, kSwap);
        // The booster has to be on the play before open() enters the level with it.
        level->addBooster(Booster::create(prop));
        open(level);
        each.end();
        if (each.bombs > 0) {
            awaitLastWindow();
            seconds(1);
            EXPECT_EQ(tiles()->getBombCount(BombType::Area), each.bombs);
            bot.tap(kBomb);
        }
        collectAndGoHome();
        EXPECT_EQ(prop->getNum(), owned - each.bombs);
    }
}

TEST_F(EndOfATutorial, ComesWithTheLastMove) {
    // Pays for playing on, once the only move is spent.
    user()->getCoinData()->reward(5000, true);
    open(std::string(kLines) + "\n#\n*", {.moves = 1});
    followSwap();
    await<PlayOnAlert>();
    tap("PlayOn.Button.PlayOn");
    awaitGone<PlayOnAlert>();
    ASSERT_TRUE(bot.awaitTurn());
    // After the extra moves the tutorial must not return.
    EXPECT_FALSE(bot.scene()->getLevelGuide());
}

// Column 11 of the first row begins the second window, as the check point "0,11" says. Its box at
// {0, 14} is still owed after the swap, so the level goes on while the talk is awaited.
TEST_F(EndOfATutorial, DoesNotComeWithAWindowWhileItSleeps) {
    open("b y g b # # # # # # # g b y B -\n"
         "B y p g # # # # # # # #\n"
         "b y g b\n"
         "r r g r",
         {.goals = {"8,2"}, .checkPoints = {"0,0", "0,11"}});
    followSwap();
    until([&] { return tiles()->getCurrentCheckPointIndex() == 1; }, "the next window");
    seconds(5);
    // The window has changed, yet the talk after the swap still appears, so the tutorial has not
    // been ended by the change.
    EXPECT_TRUE(shows("LevelGuide.1_2"));
}

// The configured steps are overwritten before open(), which waits for the tutorial made from them.
// The last step points at "0,0", a cell of the first window, but by then the second one is
// showing.
TEST_F(EndOfATutorial, ComesWithAHammerThatIsMeantForTheWindowBefore) {
    *DataConfig::sharedInstance()->getLevelGuideConfig(kSwap) =
        LevelGuideCfg(QNJson::parseJson(R"({"ID": 1, "Ss": [{"ID": 1, "Ty": 1, "BP": "3,2,3,3"},
                                                            {"ID": 2, "Ty": 4, "ST": 1, "MP": 2, "MS": 420},
                                                            {"ID": 3, "Ty": 5, "BP": "0,0"}]})",
                                        false)
                          ->dictionaryValue());
    open("b y g b # # # # # # # g b y B -\n"
         "B y p g # # # # # # # #\n"
         "b y g b\n"
         "r r g r",
         {.goals = {"8,2"}, .checkPoints = {"0,0", "0,11"}});
    followSwap();
    until([&] { return shows("LevelGuide.1_2"); }, "the hammer's turn");
    seconds(2);
    tapAt(middleOf(bot.scene()->getToolLayer()->getButton(PropID::Hammer)));
    awaitGone<LevelGuideLayer>();
    // The remaining box breaks under this tap, which wins the level.
    bot.tap({0, 14});
    collectAndGoHome();
}

// The same course is taken once with two pages and once with two check points. Each board has two
// boxes, one in the first window and one in the second.
TEST_F(EndOfATutorial, GivesTheHammerBackForTheNextPageOrWindow) {
    const struct {
        std::string board;
        std::vector<std::string> checkPoints;
        TilePos box;
    } kCases[] = {{"r g r B\n===\n g b y B -", {}, {0, 3}},
                  {"r g r B # # # # # # # g b y B -", {"0,0", "0,11"}, {0, 14}}};
    for (const auto& each : kCases) {
        open(each.board, {.goals = {"8,2"}, .checkPoints = each.checkPoints}, kHammer);
        ToolMenuItem* hammer = bot.scene()->getToolLayer()->getButton(PropID::Hammer);
        // Noted before the loan, to compare with where the hammer ends up.
        const Vec2 place = middleOf(hammer);
        // Taps the talk away until the hammer has left the tool layer, which shows that it has
        // been lent.
        until([&] { return tapAt({150, 215}), !onScreen::isWithin(hammer, bot.scene()->getToolLayer()); }, "the loan");
        seconds(1);
        // Turning the g of "r g r B" red makes three in a row beside the box. The first window is
        // thus finished without a touch, while the hammer is still on loan.
        page()->changeNormalElementColor(ElementColor::Red, {0, 1});
        awaitLastWindow();
        EXPECT_LT(middleOf(hammer).distance(place), 1);
        // Works only if the hammer is usable again, and breaks the second box for the win.
        bot.useHammer(PropID::Hammer, each.box);
        collectAndGoHome();
    }
}

// One of three lives is spent before the level, which leaves two. Reading 3 afterwards means that
// it came back, while 2 would mean that it was lost.
TEST_F(EndOfATutorial, GivesTheLifeOfALevelBackOnceIfThePlayerHasNotMoved) {
    const auto livesAfter = [&](const std::function<void()>& level) {
        progress::setLives(3);
        user()->getLivesData()->use();
        level();
        await<MainLayerBase>();
        return user()->getLivesData()->getNumReal();
    };
    EXPECT_EQ(livesAfter([&] {
                  // The tutorial's swap wins at once, and it does not count as a move of the
                  // player.
                  open(kLines, {.goals = {"1,3"}});
                  followSwap();
                  collectAndGoHome();
              }),
              3)
        << "won by the tutorial";
    EXPECT_EQ(livesAfter([&] {
                  // Four cells of four colours allow no swap that lines up three, so the level
                  // cannot be played and the begin dialog returns.
                  bot.enter(closedBoard("r g\n b y"));
                  await<LevelBeginAlert>();
                  pressBack();
              }),
              3)
        << "no move possible";
}

TEST_F(EndOfATutorial, PutsAwayTheHammerHoweverItsTouchReachesTheBoard) {
    for (GuideTouchType touch : {GuideTouchType::Forward, GuideTouchType::PassThrough, GuideTouchType::ForwardOnce}) {
        const std::string steps = R"({"ID": 7, "Ss": [{"ID": 1, "Ty": 4, "MP": 2, "MS": 420},
                                             {"ID": 2, "Ty": 5, "BP": "0,3", "TT": )" +
                                  numeral(touch) + "}]}";
        *DataConfig::sharedInstance()->getLevelGuideConfig(kHammer) =
            LevelGuideCfg(QNJson::parseJson(steps, false)->dictionaryValue());
        // Breaking the box fulfils just one goal. The five reds keep the level open, so that there
        // is a board left to tap on.
        open("r g r B b y -", {.goals = {"8,1", "1,5"}}, kHammer);
        ToolMenuItem* hammer = bot.scene()->getToolLayer()->getButton(PropID::Hammer);
        seconds(2);
        tapAt(middleOf(hammer));
        seconds(2);
        bot.tap({0, 3});
        awaitGone<LevelGuideLayer>();
        ASSERT_TRUE(bot.awaitTurn());
        // Counted after the tutorial is gone and the turn is over. If the hammer were still in
        // hand, the next tap would spend one.
        const int owned = hammer->getProp()->getNum();
        bot.tap({0, 5});
        EXPECT_EQ(hammer->getProp()->getNum(), owned) << "touch type " << numeral(touch);
    }
}

class NewsAboutBombs : public LevelTest {
protected:
    // The base class has to set up first, because the player is used right after it. Clearing the
    // flag makes the news possible again.
    void SetUp() override {
        LevelTest::SetUp();
        user()->getGuideData()->setIsGuideSingleTapForBomb(false);
    }
    // Enters a new level on each call and reports whether the news has appeared a second after the
    // board is ready. The default board has a bomb at {0, 4}.
    bool isToldIn(int levelID, const char* board = "r g b # -\n g b r # #") {
        bot.enter(closedBoard(board, {.goals = {"1,9"}}, levelID));
        bot.awaitTurn();
        seconds(1);
        return find<BombSingleTapGuideLayer>();
    }
};

TEST_F(NewsAboutBombs, ReachAReturningPlayerOnceWhereABombLies) {
    user()->getVideoData()->setIsOldUserBefore1_4_0(true);
    // Levels 4 and 91 have the bomb but are the wrong levels. The third try is in the right level,
    // but its board "r g r r" has no bomb.
    EXPECT_FALSE(isToldIn(4));
    EXPECT_FALSE(isToldIn(91));
    EXPECT_FALSE(isToldIn(99, "r g r r"));
    ASSERT_TRUE(isToldIn(99));
    // The back key must not end the news.
    pressBack();
    seconds(6);
    draw("LevelGuide.Bombs");
    press(page()->getTileWorldPosition({0, 4}));
    // The touch is cancelled before the finger lifts, so it never becomes a tap and neither the
    // guide nor the bomb may react.
    Director::sharedInstance()->getEventDispatcher()->cancelTouches();
    lift();
    seconds(1);
    ASSERT_TRUE(find<BombSingleTapGuideLayer>()) << "nobody has tapped yet";
    bot.tap({0, 4});
    awaitGone<BombSingleTapGuideLayer>();
    bot.awaitTurn();
    EXPECT_FALSE(tiles()->getElementAt({0, 4}));
    // Unlike the swap of a tutorial, this tap counts as the player's own move.
    EXPECT_TRUE(play()->isUserMoved());

    EXPECT_FALSE(isToldIn(99));
    // The restart shows that the flag has been saved, not just kept in memory.
    kill();
    start();
    EXPECT_FALSE(isToldIn(99));
}

// The same level and board as above, but the player is not marked as returning.
TEST_F(NewsAboutBombs, ReachNobodyElse) { EXPECT_FALSE(isToldIn(99)); }

}

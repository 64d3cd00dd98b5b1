/*
 * Plays the dungeon quest from its invitation to its prize, its loss and its expiry, with levels
 * played by a bot or written straight into the data. A result is stored first and then shown on
 * the board, which opens through the queue in greet or through the quest's button; the dialogs
 * that follow depend on the state reached. The last two tests check instead that the resting board
 * allocates nothing and that the fallen are laid out well.
 */
#include "desktop/GameView.h"
#include "engine/render/ClippingNode.h"
#include "engine/scene/Scene.h"
#include "events/competitive/dungeon/DungeonPlaces.h"
#include "events/competitive/dungeon/DungeonQuestHelpAlert.h"
#include "events/competitive/dungeon/DungeonQuestHintBubble.h"
#include "events/competitive/dungeon/DungeonQuestMainAlert.h"
#include "events/competitive/dungeon/DungeonQuestReadyAlert.h"
#include "events/competitive/dungeon/DungeonQuestRewardAlert.h"
#include "events/competitive/dungeon/DungeonQuestStartAlert.h"
#include "tests/events/competitive/ContestTest.h"
#include "tests/support/Allocations.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/Existing.h"
#include "tests/support/pictures/LostSkeleton.h"
#include "ui/animation/SharedSkeletons.h"

namespace {

using namespace contest;
using QuestType = DungeonQuestStartAlert::DungeonQuestType;
constexpr int kLevel = DungeonQuestData::kUnlockLevelID;
constexpr int kAllLevels = DungeonQuestData::kTotalLevelNum;

class DungeonPlayTest : public ContestTest {
protected:
    static void greet() { queue({MainTaskType::DungeonQuestMain, MainTaskType::DungeonQuestStart}); }

    void arriveInRound() { arrive(kLevel, joinQuest); }
    void skipBoard() {
        await<DungeonQuestMainAlert>();
        // The board cannot be left while avatars jump; the prompt tells that a tap will now be
        // taken.
        await("Common.TapToContinue");
        tapAnywhere();
        awaitGone<DungeonQuestMainAlert>();
    }
    // Up to the dialog that ends the quest.
    void claimPrize() {
        await<DungeonQuestRewardAlert>();
        tapAnywhere();
        EXPECT_EQ(await<DungeonQuestStartAlert>()->getDungeonQuestType(), QuestType::Finished);
    }
    void tapBoardAt(const Vec2& place) {
        // The place is given in layout units from the middle of the board, and fitted turns it
        // into screen units before it is added.
        tapAt(middleOf(find<DungeonQuestMainAlert>()) + fitted(place));
        seconds(0.3);
    }
    static int countAvatars() { return static_cast<int>(onScreen::all<DungeonQuestAvatarNode>().size()); }
};

TEST_F(DungeonPlayTest, IsLivedThroughFromItsUnlockToItsPrizeAndBeginsAgainTheNextDay) {
    arrive(kLevel);
    greet();
    await<DungeonQuestStartAlert>();
    tap("Common.Start");
    await<DungeonQuestReadyAlert>();
    tapAnywhere();
    EXPECT_FALSE(find<DungeonQuestMainAlert>()) << "the crowd is still gathering";
    await("100-100");
    tapAnywhere();
    await<DungeonQuestMainAlert>();
    EXPECT_FALSE(bar()->isVisible());
    EXPECT_FALSE(tasksAreDone());
    tap("DungeonQuestMain/Close.png");
    awaitRest();

    enterLevel();
    winAndGoHome();
    greet();
    await("1-7");
    skipBoard();
    awaitRest();

    // The bot has won one level, so one fewer than the total is left. The amount due is read
    // before greet, because the prize is paid on the way through the dialogs.
    passDungeonLevels(kAllLevels - 1);
    const int due = coins() + dungeonQuest()->getFinalRewardCoins();
    greet();
    claimPrize();
    EXPECT_FALSE(tasksAreDone());
    tap("Common.Finished");
    awaitRest();
    EXPECT_EQ(coins(), due);
    EXPECT_FALSE(dungeonQuest()->isOpen());

    // The finished quest leaves these tasks nothing to show; a day later the same tasks bring the
    // invitation back.
    greet();
    EXPECT_TRUE(tasksAreDone());
    stayAway(days(1));
    greet();
    EXPECT_EQ(await<DungeonQuestStartAlert>()->getDungeonQuestType(), QuestType::Start);
    EXPECT_EQ(coins(), due);
}

TEST_F(DungeonPlayTest, ALostLevelDropsThePlayerAtOnceAndAPauseFollows) {
    arriveInRound();
    enterLevel();
    giveUp();
    await<DungeonQuestMainAlert>();
    EXPECT_TRUE(shows("DungeonQuest.Hint.Fail"));
    until([] { return !onScreen::find("Common.You"); }, "the player to sink");
    // The retry dialog has to wait behind the board and appears when the board has been skipped.
    EXPECT_FALSE(find<LevelBeginAlert>());
    skipBoard();
    declineRetry();

    press(Type::DungeonQuest);
    const auto* dialog = await<DungeonQuestStartAlert>();
    EXPECT_EQ(dialog->getDungeonQuestType(), QuestType::InCool);
    EXPECT_FALSE(shows("Common.Start"));
    // The dialog stays open while the pause runs out, so its start button must appear without a
    // reopening.
    clock.pass(DungeonQuestData::kChallengeCoolTime);
    tap("Common.Start");
    await<DungeonQuestReadyAlert>();
    EXPECT_EQ(dungeonRound()->getLevelPassed(), 0);
}

TEST_F(DungeonPlayTest, ARoundThatRunsOutAtHomeLeadsToThePause) {
    arriveInRound();
    clock.pass(DungeonQuestData::kChallengeDuration + 1);
    press(Type::DungeonQuest);
    EXPECT_EQ(await<DungeonQuestStartAlert>()->getDungeonQuestType(), QuestType::InCool);
}

TEST_F(DungeonPlayTest, EveryStepShowsTheSurvivorsAndNoMoreThanAreLeft) {
    arriveInRound();
    for (int step = 1; step < kAllLevels; ++step) {
        SCOPED_TRACE(step);
        passDungeonLevels(1);
        press(Type::DungeonQuest);
        await<DungeonQuestMainAlert>();
        const int before = countAvatars();
        // This back key comes while the avatars jump and must be ignored, which the later check
        // for the board proves. The count is taken before it, as the fallen leave the screen
        // during the jump.
        pressBack();
        if (step == 4) {
            until([] { return find<ClippingNode>(); }, "a splash");
            seconds(0.3);
            draw("DungeonQuest.Splash");
        }
        seconds(6);
        ASSERT_TRUE(find<DungeonQuestMainAlert>()) << "it cannot be left while they jump";
        EXPECT_LT(countAvatars(), before);
        EXPECT_LE(countAvatars(), dungeonRound()->getCurrentTotalPlayers());
        EXPECT_TRUE(shows(std::to_string(step) + "-7"));
        EXPECT_TRUE(shows(std::to_string(dungeonRound()->getCurrentTotalPlayers()) + "-100"));
        // The position from dungeon is already in screen units, so it is added without fitted,
        // unlike the places given to tapBoardAt.
        const Vec2 pillar = middleOf(find<DungeonQuestMainAlert>()) + dungeon::getAvatarPillarPos(step, 1)[0];
        for (Node* avatar : onScreen::all<DungeonQuestAvatarNode>())
            EXPECT_LT(middleOf(avatar).distance(pillar), fitted(100));
        pressBack();
        awaitRest();
    }
}

TEST_F(DungeonPlayTest, TheStepsAheadGiveHintsThatStayOnTheScreen) {
    arriveInRound();
    press(Type::DungeonQuest);
    await<DungeonQuestMainAlert>();
    tapBoardAt({-1278, -159});
    EXPECT_TRUE(shows("100 players are still in the quest."));
    EXPECT_NEAR(existing(find<DungeonQuestHintBubble>())->getLeftEdgeWorldPosX(), fitted(70), 0.1);
    draw("DungeonQuest.Hint");
    tapBoardAt({-576, -22});
    EXPECT_TRUE(shows("DungeonQuest.Hint.Step"));
    // A second tap on the same step closes its hint.
    tapBoardAt({-576, -22});
    EXPECT_FALSE(find<DungeonQuestHintBubble>());
    tapBoardAt({1000, -100});
    EXPECT_TRUE(shows("DungeonQuest.Hint.Prize"));
    tapAnywhere();
    awaitGone<DungeonQuestHintBubble>();

    tap("DungeonQuestMain/Help.png");
    await<DungeonQuestHelpAlert>();
    pressBack();
    awaitGone<DungeonQuestHelpAlert>();
    pressBack();
    awaitRest();

    passDungeonLevels(2);
    // Marks the second level as shown, so the board opens at rest and can be tapped at once.
    dungeonRound()->syn();
    press(Type::DungeonQuest);
    await<DungeonQuestMainAlert>();
    tapBoardAt({-788, -213});
    EXPECT_FALSE(find<DungeonQuestHintBubble>()) << "that step lies behind";
}

TEST_F(DungeonPlayTest, TimeRunsOutUnderTheOpenDialogs) {
    arriveInRound();
    press(Type::DungeonQuest);
    await<DungeonQuestMainAlert>();
    // A round still in play when its time ends is shown as a loss. In the second half
    // DungeonQuestStartAlert is the open dialog: when it is tapped away the quest stays open, and
    // opening and closing it once more ends the quest.
    clock.pass(days(1));
    await("DungeonQuest.Hint.Fail");
    EXPECT_FALSE(shows("Common.Players"));
    pressBack();
    awaitRest();

    clock.pass(hours(1));
    press(Type::DungeonQuest);
    await<DungeonQuestStartAlert>();
    clock.pass(days(1));
    await("DungeonQuest.Help.Finished");
    tapAnywhere();
    awaitRest();
    EXPECT_TRUE(dungeonQuest()->isOpen()) << "only its buttons end it";
    press(Type::DungeonQuest);
    await<DungeonQuestStartAlert>();
    pressBack();
    awaitRest();
    EXPECT_FALSE(dungeonQuest()->isOpen());
}

TEST_F(DungeonPlayTest, TimeRunsOutDuringALevel) {
    arriveInRound();
    enterLevel();
    clock.pass(days(1) + 1);
    winAndGoHome();
    greet();
    await("DungeonQuest.Hint.Fail");
    skipBoard();
    awaitRest();
    press(Type::DungeonQuest);
    EXPECT_EQ(await<DungeonQuestStartAlert>()->getDungeonQuestType(), QuestType::InCool);
}

TEST_F(DungeonPlayTest, APrizeOutlastsTheQuestsTimeAndIsPaidOnceThoughTheGameIsEnded) {
    prepareAtLevel(kLevel, [] {
        joinQuest();
        passDungeonLevels(kAllLevels);
        dungeonRound()->syn();
    });
    // Three days after the last win the prize of an expired quest is still unclaimed. The game is
    // killed with the prize dialog on screen, and the coins must then equal the amount due,
    // neither lost nor paid twice.
    clock.pass(days(3));
    clock.setOffline(true);
    startAtHome();
    const int due = coins() + dungeonQuest()->getFinalRewardCoins();
    queue({MainTaskType::DungeonQuestMain});
    await<DungeonQuestRewardAlert>();
    kill();

    startAtHome();
    queue({MainTaskType::DungeonQuestMain});
    awaitRest();
    EXPECT_EQ(coins(), due);
}

TEST_F(DungeonPlayTest, ThePrizeArrivesWithoutItsCoins) {
    arriveInRound();
    // The last win is not yet marked as shown, so the board plays it before the prize, and
    // skipBoard is needed.
    passDungeonLevels(kAllLevels);
    loseSkeleton(*this, SharedSkeletons::CoinAni);
    queue({MainTaskType::DungeonQuestMain});
    skipBoard();
    claimPrize();
    pressBack();
    awaitRest();
}

TEST_F(DungeonPlayTest, TheBoardAtRestAllocatesNothing) {
    // Counts over 20 frames, a third of a second at 60 a second. The frames of an empty scene are
    // measured first, so an equal count with the board on the scene means that the board adds
    // none.
    const auto allocationsOfAThird = [&] {
        const Allocations allocations;
        for (int frame = 0; frame < 20; ++frame) GameView::drawFrame();
        return allocations.count();
    };
    arriveInRound();
    Scene* scene = showEmptyScene(*this);
    seconds(1);
    const std::size_t ofTheFramesThemselves = allocationsOfAThird();
    DungeonQuestMainAlert::create()->showInNode(scene);
    // Between two ticks of the countdown.
    seconds(2.3);
    EXPECT_EQ(allocationsOfAThird(), ofTheFramesThemselves);
}

TEST_F(DungeonPlayTest, TheFallenLandLowestFirstAndApart) {
    arriveInRound();
    for (int step = 5; step <= kAllLevels; ++step) {
        const std::vector<Vec2> places = dungeon::getAvatarFallPos(step, 3);
        ASSERT_EQ(places.size(), 3u);
        EXPECT_TRUE(std::ranges::is_sorted(places, {}, &Vec2::y));
        // With three places the index runs over the pairs 0-1, 1-2 and 2-0, which covers them all.
        for (int i = 0; i < 3; ++i) EXPECT_GE(places[i].distance(places[(i + 1) % 3]), fitted(80));
    }
    EXPECT_EQ(dungeon::getAvatarFallPos(1, 30).size(), 30u) << "a crowded area takes them all the same";
    EXPECT_TRUE(dungeon::getAvatarFallPos(0, 2).empty());
}

}

/*
 * Plays the treasure collect event and, in the last test, the win streak on a simulated home
 * screen. kDialogs lists single dialogs with the date and progress they open on, while
 * CollectEventTest drives whole sequences. A typical test changes the player's data through
 * event(), queues a MainTaskType, and then waits for the dialogs that the queue opens, closing
 * them in the order in which they appear. Coins are read before items are added, as later amounts
 * are measured from there.
 */
#include "data/events/collect/TreasureCollect.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/rewards/CoinData.h"
#include "events/boxes/CollectRewardBoxAlert.h"
#include "events/collect/CollectProgressItem.h"
#include "events/collect/CollectRewardSingleAlert.h"
#include "events/collect/CollectTargetAlert.h"
#include "events/collect/MysteryCard.h"
#include "events/collect/MysteryDetailBubble.h"
#include "events/collect/MysteryRewardNode.h"
#include "events/collect/TreasureCollectAlert.h"
#include "events/collect/TreasureMysteryAlert.h"
#include "events/streak/StreakGiftAlert.h"
#include "level/begin/LevelBeginAlert.h"
#include "rewards/RewardsAlert.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/home/HomeTest.h"
#include "tests/support/home/PlayerSteps.h"
#include "tests/support/pictures/LostFrame.h"

namespace {

// Gems are collected from Monday to Thursday.
constexpr const char* kTuesday = "2026-03-03 12:00";
constexpr const char* kSaturday = "2026-03-07 12:00";

TreasureCollect* event() { return progress::player()->getTreasureCollect(); }

void join() {
    sample::become(SamplePlayer::Regular);
    progress::startTreasureCollect();
}

// The fields say how a dialog comes about: join saves a regular player with the event running, and
// create builds the dialog. Box takes stage 3 and GrandPrize stage 4 because the two are shown by
// different dialogs. Earnings closes without input, so its one way out is a step that does
// nothing, and neither a tap nor the back key may close it.
const EveryDialog
    kDialogs("CollectDialogs",
             {
                 {.name = "Gems",
                  .date = kTuesday,
                  .save = join,
                  .create = TreasureCollectAlert::create,
                  .leftBy = {"Common.Button.PlayMin", "Close0.webp", Way::backKey}},
                 {.name = "Fireworks", .date = kSaturday, .save = join, .create = TreasureCollectAlert::create},
                 {.name = "Stages",
                  .date = kTuesday,
                  .save = join,
                  .create = TreasureMysteryAlert::create,
                  .leftBy = {"TreasureMysteryAlert/Close.png", Way::backKey, Way::tapOutside}},
                 {.name = "Earnings",
                  .date = kTuesday,
                  .save = join,
                  .before = [](Game&) { event()->rewardNum(128, 3); },
                  .create = CollectTargetAlert::create,
                  .settles = 1.1,
                  .runsByItself = true,
                  .leftBy = {{"waiting", [](Game&) {}}},
                  .notLeftBy = {Way::tapOutside, Way::backKey}},
                 {.name = "Box",
                  .date = kTuesday,
                  .save = join,
                  .create = [] { return CollectRewardBoxAlert::create(event()->getNextCollectCfg(3)); },
                  .leftBy = {Way::tapOutside, Way::backKey}},
                 {.name = "GrandPrize",
                  .date = kTuesday,
                  .save = join,
                  .create = [] { return CollectRewardSingleAlert::create(event()->getNextCollectCfg(4)); },
                  .leftBy = {Way::tapOutside},
                  .notLeftBy = {Way::backKey}},
             });

class CollectEventTest : public HomeTest {
protected:
    CollectEventTest() : HomeTest(kTuesday) {}

    void startCollecting() {
        prepareAtLevel(30, progress::startTreasureCollect);
        startAtHome();
        awaitBar();
    }
    void bringHome(int items, int multiplier) {
        event()->completeLevel();
        event()->rewardNum(items, multiplier);
        queue({MainTaskType::Collect});
    }
    // Returns once the dialog has begun to dismiss, which may be before it has left the scene.
    // Where a second dialog of the same type follows, awaitGone is needed in between, or await
    // could find the old one.
    template <class Dialog> void tapAway() {
        tapAt(middleOf(await<Dialog>()));
        until([] { return !find<Dialog>() || find<Dialog>()->isDismissing(); });
    }
};

}

TEST_F(CollectEventTest, UnlocksAndLeadsIntoTheNextLevel) {
    prepareAtLevel(kTreasureCollectUnlockLevel);
    startAtHome();
    queue({MainTaskType::CollectUnlock});
    await<TreasureCollectAlert>();
    EXPECT_TRUE(event()->isOpen());
    tap("Common.Button.PlayMin");
    await<LevelBeginAlert>();
    awaitGone<TreasureCollectAlert>();
    // The queue stays busy while the level's dialog is open. Going back from it ends the task, and
    // the bar's item then shows as unlocked.
    EXPECT_FALSE(tasksAreDone());
    pressBack();
    until(tasksAreDone);
    EXPECT_FALSE(bar()->getCollectProgressItem()->isDisplayLocked());
}

TEST_F(CollectEventTest, TheBarTellsWhatIsInTheNextBox) {
    startCollecting();
    const CollectProgressItem* progressBar = bar()->getCollectProgressItem();
    const auto isAtBox = [] { return event()->getNextCollectCfg()->getBoxID() != 0; };
    // Bringing the count that the next stage asks for fills stage after stage until the next one
    // holds a box. Stages on the way may pay through RewardsAlert, so the wait taps it away while
    // the queue runs, leaving alone one that is already dismissing.
    while (!isAtBox()) {
        bringHome(event()->getNextCollectCfg()->getCount(), 1);
        until([this] {
            if (auto* prize = find<RewardsAlert>(); prize && !prize->isDismissing()) tapAway<RewardsAlert>();
            return tasksAreDone();
        });
    }
    awaitBar();
    seconds(3);
    tapAt(middleOf(find<MysteryRewardNode>()));
    seconds(0.5);
    draw("Collect.BoxBubble");
    EXPECT_TRUE(progressBar->isDetailBubbleDisplay());
    tapAt(middleOf(home()));
    awaitGone<MysteryDetailBubble>();
}

TEST_F(CollectEventTest, AGrandPrizeThatIsNoCoinsFliesToThePlayButton) {
    startCollecting();
    TreasureCollectItemCfg* last = event()->getNextCollectCfg(4);
    // The stage's own reward is replaced by something other than coins, since this test is about
    // how such a prize flies. The cast is needed because getRewards does not give a list that can
    // be changed.
    const_cast<RefVector<Reward>&>(last->getRewards()) = {Reward::create(RewardID::Money, 3)};
    home()->present(CollectRewardSingleAlert::create(last));
    tapAway<CollectRewardSingleAlert>();
    seconds(0.5);
    draw("Collect.GrandPrizeFlies");
    Vec2 lastSeen;
    // The prize node goes with its dialog, so its place is recorded while the dialog is there; the
    // last record is where the flight ended.
    until([&] {
        if (find<CollectRewardSingleAlert>()) lastSeen = middleOf(find<MysteryRewardNode>());
        return !find<CollectRewardSingleAlert>();
    });
    EXPECT_TRUE(button(Type::Play)->containsWorldPoint(lastSeen));
    awaitBar();
}

TEST_F(CollectEventTest, PaysEveryStageOnceAndEnds) {
    startCollecting();
    const int before = coins();
    // 1275 items with a multiplier of 2 are enough to finish the event. Two boxes and the grand
    // prize follow, and the coins come to 50 + 200 + 10000 = 10250, which the restart below must
    // not pay again.
    bringHome(1275, 2);
    until([] { return find<CollectTargetAlert>(); });
    seconds(1.7);
    draw("Collect.Doubled");
    tapAway<CollectRewardBoxAlert>();
    awaitGone<CollectRewardBoxAlert>();
    tapAway<CollectRewardBoxAlert>();
    tapAway<CollectRewardSingleAlert>();
    tapAway<RewardsAlert>();
    until(tasksAreDone);
    until(progress::countersHaveCaughtUp);
    EXPECT_EQ(coins(), before + 50 + 200 + 10000);
    EXPECT_FALSE(event()->isOpen());

    kill();
    startAtHome();
    queue({MainTaskType::Collect});
    seconds(3);
    EXPECT_EQ(coins(), before + 10250);
}

TEST_F(CollectEventTest, ItemsWithoutAPictureStillReachTheBar) {
    startCollecting();
    Resources sheet;
    // Loaded first so that loseFrame has a frame of this sheet to take away. The dialog must then
    // run without it and still leave isSyned true.
    sheet.load({.sheets = {"Alert/CollectTargetAlert/CollectTargetAlert"}});
    loseFrame(*this, "CollectTargetAlert/Red.png");
    bringHome(10, 2);
    until([] { return find<CollectTargetAlert>(); });
    EXPECT_FALSE(shows("CollectTargetAlert/Red.png"));
    awaitGone<CollectTargetAlert>();
    EXPECT_TRUE(event()->isSyned());
    until(tasksAreDone);
}

TEST_F(CollectEventTest, PaysAStageThatTheLastRunHasFilled) {
    startCollecting();
    const int before = coins();
    // No task is queued here, so the stage is filled in the data but not paid before the game
    // quits. At the end 10 of the 60 items remain, so the first stage took 50.
    event()->rewardNum(60, 1);
    quit();
    startAtHome();
    queue({MainTaskType::Collect});
    tapAway<RewardsAlert>();
    until(tasksAreDone);
    EXPECT_EQ(coins(), before + 50);
    EXPECT_EQ(event()->getCollectedNum(), 10);
}

TEST_F(CollectEventTest, GoesOnWhenTheRoundEndsBehindAnOpenBox) {
    startCollecting();
    bringHome(170, 1);
    await<CollectRewardBoxAlert>();
    // Three days on from Tuesday is Friday, after the gem days. The open box must still close and
    // pay, and the queue must finish.
    stayAway(days(3));
    tapAway<CollectRewardBoxAlert>();
    tapAway<RewardsAlert>();
    until(tasksAreDone);
    EXPECT_FALSE(event()->isOpen());
}

TEST_F(CollectEventTest, ExplainsItsStagesAndEndsWhileTheyAreShown) {
    startCollecting();
    bringHome(10, 1);
    until(tasksAreDone);
    awaitGone<CollectTargetAlert>();
    press(Type::CollectProgress);
    await<TreasureMysteryAlert>();

    const Vec2 box = middleOf(onScreen::all<MysteryCard>()[1]);
    tapAt(box);
    seconds(0.3);
    draw("Collect.Bubble");
    EXPECT_TRUE(find<MysteryDetailBubble>());
    tapAt(box);
    awaitGone<MysteryDetailBubble>();

    tap("TreasureMysteryAlert/Help.png");
    await<TreasureCollectAlert>();
    pressBack();
    await<TreasureMysteryAlert>();
    stayAway(days(3));
    pressBack();
    until([] { return !event()->isOpen(); }, "the end of the round");
}

TEST_F(CollectEventTest, TheWinStreakUnlocksGrowsAndIsLost) {
    prepareAtLevel(StreakWinChallenge::kUnlockLevel);
    startAtHome();
    StreakWinChallenge* streak = user()->getStreakWinChallenge();
    queue({MainTaskType::StreakWinUnlock});
    await<StreakGiftAlert>();
    pressBack();
    until(tasksAreDone);

    streak->levelCompleted();
    queue({MainTaskType::StreakWin});
    until([=] { return streak->getStageDisplay() == 1; }, "the first stage");
    // levelPlaying without a following levelCompleted counts as a loss. The displayed stage goes
    // back from 1 to 0 through the queued task, so the change is waited for.
    streak->levelPlaying();
    queue({MainTaskType::StreakWin});
    until([=] { return streak->getStageDisplay() == 0; }, "the loss");
}

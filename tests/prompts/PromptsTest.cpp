/*
 * Follows the dialogs of the home screen: update notices, consent, ratings, empty lives, owed
 * purchases and free coins. A test usually sets up the phone and a saved player, starts at home,
 * queues a task and looks whether its dialog comes. Where coins are paid, it compares what is
 * owned with what the counter shows, and often ends the run and starts again to see that nothing
 * is lost or paid twice.
 */
#include "app/ads/AdManager.h"
#include "app/ads/AdVideoCallback.h"
#include "data/app/AppInfo.h"
#include "data/player/ads/VideoData.h"
#include "data/player/progress/UpdateData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "framework/core/events/QNEventCenter.h"
#include "level/LivesStoreAlert.h"
#include "level/begin/LevelBeginAlert.h"
#include "prompts/EnvelopAlert.h"
#include "prompts/RateAlert.h"
#include "rewards/RewardsAlert.h"
#include "settings/consent/PersonalizedAdsAlert.h"
#include "store/MainTaskTransactions.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "store/coins/FreeCoinAlert.h"
#include "tests/support/home/HomeTest.h"
#include "ui/home/MainSceneType.h"

#include <algorithm>

namespace {

class PromptsTest : public HomeTest {
protected:
    void comeHome(MainSource source) {
        // Holding the old layer keeps its address from being used again, so the comparison below
        // cannot take a new layer for the old one.
        const RefPtr<MainLayer> left = home();
        left->travelTo(MainSceneType::MainRoom, source);
        until([&] { return home() != left.get(); }, "another home screen");
        awaitWithoutGreetings();
    }
    // Whether the task brings up that dialog.
    template <class Dialog> bool prompts(MainTaskType task) {
        queue({task});
        // A fixed wait, because the tests must also be able to see that no dialog comes, and there
        // is nothing to await for that.
        seconds(2.5);
        return find<Dialog>();
    }
    void awaitEndOfTasks() { until(tasksAreDone, "the end of the tasks"); }
    // The rating test expects counts for each visit, not running totals, so it relies on
    // takePhoneLines() not handing out a line twice.
    long timesSaid(const std::string& line) { return std::ranges::count(takePhoneLines(), line); }
    // The amounts of the analytics records of coins.
    std::vector<int> reportedCoins() {
        std::vector<int> amounts;
        for (const std::string& line : takePhoneLines()) {
            // The amount follows the last space: a line ending in " 40" gives 40, since stoi skips
            // the leading space.
            if (line.starts_with("[analytics] coinsChanged"))
                amounts.push_back(std::stoi(line.substr(line.rfind(' '))));
        }
        return amounts;
    }
};

}

TEST_F(PromptsTest, AnnounceANewVersionOnceAndPayOnceForTheUpdate) {
    setPhone("version", "7.1.0");
    setPhone("remote.latest_client_version", "7.2.0");
    prepareAtLevel(UpdateData::kUnlockLevel);
    startAtHome();
    comeHome(MainSource::LevelWon);
    // Coming home from a won level is no occasion for the notice; coming back without one is.
    EXPECT_FALSE(prompts<EnvelopAlert>(MainTaskType::UpdateAlert));
    comeHome(MainSource::BackHome);
    ASSERT_TRUE(prompts<EnvelopAlert>(MainTaskType::UpdateAlert));
    pressBack();
    awaitEndOfTasks();
    // The notice does not return by itself, but the button in the bar still opens it.
    EXPECT_FALSE(prompts<EnvelopAlert>(MainTaskType::UpdateAlert));
    press(Type::VersionUpdate);
    await<EnvelopAlert>();

    quit();
    // The phone now runs the version that was announced, which makes the reward due.
    setPhone("version", "7.2.0");
    startAtHome();
    const int before = coins();
    ASSERT_TRUE(prompts<EnvelopAlert>(MainTaskType::UpdateRewardAlert));
    tap("Common.Button.Claim2");
    // The counter still shows the old amount right after the tap and catches up by the end of the
    // tasks.
    EXPECT_EQ(shownCoins(), before);
    awaitEndOfTasks();
    EXPECT_EQ(shownCoins(), before + UpdateData::kRewardCoinNum);

    kill();
    startAtHome();
    // The claim must be remembered along with the coins, or each start would pay again.
    EXPECT_FALSE(prompts<EnvelopAlert>(MainTaskType::UpdateRewardAlert));
    EXPECT_EQ(coins(), before + UpdateData::kRewardCoinNum);
}

TEST_F(PromptsTest, KeepTheUpdatesCoinsClaimedThoughTheGameEndsWhileTheyFly) {
    setPhone("version", "7.1.0");
    setPhone("remote.latest_client_version", "7.2.0");
    prepareAtLevel(UpdateData::kUnlockLevel);
    startAtHome();
    comeHome(MainSource::BackHome);
    ASSERT_TRUE(prompts<EnvelopAlert>(MainTaskType::UpdateAlert));
    quit();
    setPhone("version", "7.2.0");
    startAtHome();
    const int before = coins();
    ASSERT_TRUE(prompts<EnvelopAlert>(MainTaskType::UpdateRewardAlert));
    tap("Common.Button.Claim2");

    // Ends the run right after the tap. By then both the coins and the fact that they were claimed
    // must be stored, or the next start would lose them or offer them again.
    kill();
    startAtHome();
    EXPECT_FALSE(prompts<EnvelopAlert>(MainTaskType::UpdateRewardAlert));
    EXPECT_EQ(coins(), before + UpdateData::kRewardCoinNum);
}

TEST_F(PromptsTest, AskForConsentAgainOnlyAfterDaysAndFollowTheForm) {
    setPhone("consent", "ask-again");
    prepareAtLevel(30);
    startAtHome();
    ASSERT_TRUE(prompts<PersonalizedAdsAlert>(MainTaskType::UMPConsent));
    // Backing out leaves the question unanswered, so it may come again, but a day later is too
    // soon.
    pressBack();
    awaitEndOfTasks();
    stayAway(days(1));
    EXPECT_FALSE(prompts<PersonalizedAdsAlert>(MainTaskType::UMPConsent));

    // Comes on top of the first day, so about 61 days lie between the two questions.
    stayAway(days(60));
    comeHome(MainSource::BackHome);
    ASSERT_TRUE(prompts<PersonalizedAdsAlert>(MainTaskType::UMPConsent));
    tap("AboutUs.UpdateConsents");
    awaitEndOfTasks();
    EXPECT_TRUE(AdManager::isUMPConsentObtainedAndAccepted());
}

TEST_F(PromptsTest, LetTheStoreAskForARatingAtItsLevelThreeTimesAtMost) {
    prepareAtLevel(15);
    startAtHome();
    // Three of the four won levels bring the store's question and the last brings none, which
    // shows the limit. The lost level and the new room bring none either, and do not use up one of
    // the three.
    const std::pair<MainSource, long> visits[] = {{MainSource::LevelLost, 0}, {MainSource::LevelWon, 1},
                                                  {MainSource::LevelWon, 1},  {MainSource::NewRoomWithRating, 0},
                                                  {MainSource::LevelWon, 1},  {MainSource::LevelWon, 0}};
    for (const auto& [source, reviews] : visits) {
        comeHome(source);
        // The store asks in place of the game, so the game's own dialog must stay away on every
        // visit.
        EXPECT_FALSE(prompts<RateAlert>(MainTaskType::UserRate));
        EXPECT_EQ(timesSaid("[store] Do you like the game?"), reviews) << static_cast<int>(source);
    }
}

TEST_F(PromptsTest, AskThemselvesWhereTheStoreCannot) {
    // With no review from the store, the game's own dialog steps in, though only for a new room
    // and not for a won level.
    setPhone("review", "none");
    prepareAtLevel(16);
    startAtHome();
    comeHome(MainSource::LevelWon);
    EXPECT_FALSE(prompts<RateAlert>(MainTaskType::UserRate));

    comeHome(MainSource::NewRoomWithRating);
    ASSERT_TRUE(prompts<RateAlert>(MainTaskType::UserRate));
    tap("RateAlert.Love");
    tap("RateAlert.RateNow");
    awaitGone<RateAlert>();
    awaitBar();
    EXPECT_TRUE(DataManager::sharedAppInfo()->isRated());
    EXPECT_FALSE(prompts<RateAlert>(MainTaskType::UserRate));
}

TEST_F(PromptsTest, LeadAPlayerWithoutLivesThroughTheStoreToTheNextTry) {
    prepareAtLevel(30, [] {
        // Relies on use() returning false once no life is left, which ends the loop.
        while (user()->getLivesData()->use()) {
        }
        user()->getCoinData()->reward(5000, true);
    });
    startAtHome();
    // Having no lives does not open the store at the start; it takes a lost level.
    EXPECT_FALSE(prompts<LivesStoreAlert>(MainTaskType::OutOfLives));
    comeHome(MainSource::LevelLost);
    ASSERT_TRUE(prompts<LivesStoreAlert>(MainTaskType::OutOfLives));
    // The time passes while the dialog is open, which must then offer to play.
    stayAway(hours(6));
    tap("Common.Button.PlayNow");
    await<LevelBeginAlert>();
    // The task has to last as long as the start dialog it led to. This second gives it the time to
    // end too early.
    seconds(1);
    EXPECT_FALSE(tasksAreDone());
    pressBack();
    awaitEndOfTasks();
}

TEST_F(PromptsTest, WaitForWhatTheLivesStoreOpens) {
    const auto tasksWait = [] { return !tasksAreDone(); };
    // Unlike the test before, this one gives the player no coins, and the refill is expected to
    // lead to the coin store.
    prepareAtLevel(30, [] {
        while (user()->getLivesData()->use()) {
        }
    });
    startAtHome();
    comeHome(MainSource::LevelLost);
    ASSERT_TRUE(prompts<LivesStoreAlert>(MainTaskType::OutOfLives));

    tap("LivesStore.Refill");
    await<CoinStoreAlert>();
    EXPECT_TRUE(tasksWait());
    pressBack();
    awaitGone<CoinStoreAlert>();

    tap("Common.Free");
    await<RewardsAlert>();
    // A tap beside the rewards dismisses them. The lives store must still be there afterwards and
    // go on holding up the tasks.
    tapAt({30, 30});
    awaitGone<RewardsAlert>();
    ASSERT_TRUE(find<LivesStoreAlert>());
    EXPECT_TRUE(tasksWait());
    pressBack();
    awaitEndOfTasks();
}

TEST_F(PromptsTest, DeliverAPurchaseThatTheLastRunHasLeft) {
    prepareAtLevel(30);
    setPhone("purchase.owed", "sample.311");
    launch();
    // This run gets only as far as having the purchase on its list, and is ended before the dialog
    // delivers it.
    until([] { return MainTaskTransactions::checkTaskEnable(nullptr); });
    const int before = coins();
    kill();

    // The phone owes nothing any more, so the delivery can come only from what the first run has
    // saved.
    setPhone("purchase.owed", "");
    startAtHome();
    ASSERT_TRUE(prompts<PayResultAlert>(MainTaskType::Transactions));
    pressBack();
    awaitEndOfTasks();
    const int after = coins();
    EXPECT_GT(after, before);
    until([&] { return shownCoins() == after; });

    kill();
    startAtHome();
    // The purchase must be off the list once delivered, or the coins would be paid at each start.
    EXPECT_FALSE(prompts<PayResultAlert>(MainTaskType::Transactions));
    EXPECT_EQ(coins(), after);
}

TEST_F(PromptsTest, DoubleFreeCoinsForASecondVideo) {
    prepareAtLevel(100);
    startAtHome();
    // The offer needs a video that is ready to play.
    until([] { return AdManager::isAdVideoCached(); });
    const int before = coins();
    home()->present(FreeCoinAlert::create());
    await<FreeCoinAlert>();
    draw("Prompts.FreeCoins");
    tap("FreeCoinAlert/Video.png");
    until([] { return !shows("FreeCoinAlert/Video.png"); });
    // The video doubles the offer, but nothing reaches the counter before it is collected. If the
    // reward were 10, collecting would add 20 and leave a single record of 20.
    EXPECT_EQ(shownCoins(), before);
    tap("Common.Collect");
    pressBack();
    awaitGone<FreeCoinAlert>();
    EXPECT_EQ(shownCoins(), before + 2 * VideoData::getCoinStoreRewardNum());
    EXPECT_EQ(reportedCoins(), std::vector{2 * VideoData::getCoinStoreRewardNum()}) << "They are collected once";
}

TEST_F(PromptsTest, KeepTheFreeCoinsOpenForAVideoThatIsOnItsWay) {
    // The phone does not report the end of the video by itself here, so the test posts that event
    // at a moment of its choice.
    setPhone("video", "silent");
    prepareAtLevel(100);
    startAtHome();
    until([] { return AdManager::isAdVideoCached(); });
    // Reckoned before the dialog opens, so that no part of the reward is in the base already.
    const int doubled = coins() + 2 * VideoData::getCoinStoreRewardNum();
    home()->present(FreeCoinAlert::create());
    tap("FreeCoinAlert/Video.png");
    // This press must not close the dialog, as the coins of the video are still to come. The press
    // after the event does close it.
    pressBack();
    seconds(3);
    quarn2d::QNEventCenter::sharedInstance()->postEvent(kAdVideoCallbackEventCompleted);
    seconds(0.2);
    pressBack();
    awaitGone<FreeCoinAlert>();
    EXPECT_EQ(shownCoins(), doubled);
}

TEST_F(PromptsTest, PayForAVideoWhoseEndIsHeardOfAfterTheCoinsWereCollected) {
    setPhone("video", "silent");
    prepareAtLevel(100);
    startAtHome();
    until([] { return AdManager::isAdVideoCached(); });
    const int doubled = coins() + 2 * VideoData::getCoinStoreRewardNum();
    home()->present(FreeCoinAlert::create());
    tap("FreeCoinAlert/Video.png");
    tap("Common.Collect");
    // The plain reward has been collected by now, so the coins for the video have to be paid
    // separately.
    quarn2d::QNEventCenter::sharedInstance()->postEvent(kAdVideoCallbackEventCompleted);
    awaitGone<FreeCoinAlert>();
    EXPECT_EQ(shownCoins(), doubled);
    // Parentheses make two elements of the same amount, one record for each payment, whereas the
    // braces in the test of doubled coins make a single element.
    EXPECT_EQ(reportedCoins(), std::vector(2, VideoData::getCoinStoreRewardNum()));
    // The late payment must outlast the run just like the first.
    kill();
    startAtHome();
    EXPECT_EQ(coins(), doubled);
}

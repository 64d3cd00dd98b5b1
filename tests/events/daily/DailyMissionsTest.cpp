/*
 * Tries the missions dialog and its reward boxes in an empty scene. Finished missions are claimed
 * on their cards, the points fill the bar and light the boxes, and a lit box opens the reward
 * dialog, which a video can double. Payment happens when a box is opened, and the counter follows
 * when the rewards are collected, so tests look at both. Cards and boxes are found by their place
 * on screen, and sums are measured from coinsBefore.
 */
#include "data/config/DataConfig.h"
#include "data/daily/DailyMissionsCfg.h"
#include "data/player/rewards/LivesData.h"
#include "engine/controls/LoadingBar.h"
#include "events/EventSkeletons.h"
#include "events/competitive/race/parts/RaceChallengeBoxBubble.h"
#include "events/competitive/race/parts/RaceChallengeRewardNode.h"
#include "events/daily/missions/DailyMissionsAlert.h"
#include "events/daily/missions/DailyMissionsBox.h"
#include "events/daily/missions/DailyMissionsCard.h"
#include "events/daily/missions/DailyMissionsRewardAlert.h"
#include "rewards/nodes/RewardNode.h"
#include "tests/events/daily/DailyTest.h"
#include "tests/support/Existing.h"
#include "tests/support/pictures/LostFrame.h"
#include "tests/support/pictures/LostSkeleton.h"

namespace {

// Stands for the offer to double a box by video. One test taps it, and another expects it to be
// missing.
constexpr const char* kDouble = "LevelSuccessAlert/DoubleButton.png";

// The sample's boxes open at 30, 60 and 100 points, and hold 50, 100 and 200 coins.
class DailyMissionsTest : public DailyTest {
protected:
    // The missions have to be open before they can be finished. The coins are noted before the
    // dialog opens, so that whatever it pays counts as a gain.
    DailyMissionsAlert* openWith(std::initializer_list<MissionID> finished) {
        startAlone();
        sample::reachLevel(DailyMissionsData::kUnlockLevel);
        missions()->checkOpen();
        finishMissions(finished);
        coinsBefore = coins();
        return open<DailyMissionsAlert>();
    }
    static DailyMissionsBox* box(int index) { return onScreen::all<DailyMissionsBox>().at(index); }
    // Looks the cards up anew at each call. A claim sorts them, so card(0) can be another mission
    // afterwards.
    static DailyMissionsCard* card(int index) { return onScreen::all<DailyMissionsCard>().at(index); }
    // Aims 272 design units below the card's middle, scaled to the screen, where the card has its
    // button.
    void tapButtonOf(const DailyMissionsCard* it) { tapAt(middleOf(it) + fitted(0, -272)); }
    void openFirstBox() {
        // This mission is worth 30 points, just enough for the first box. Two frames after the
        // claim the box is lit and can be tapped.
        openWith({MissionID::WinMoreLevels});
        tapButtonOf(card(0));
        frames(2);
        tap(box(0));
        await<DailyMissionsRewardAlert>();
    }
    void collect() {
        // Presses back at every check until the dialog gives in, since it may refuse the key for a
        // while. The comma makes the press come first and the answer second. The wait ends at the
        // first sign of leaving, while the dialog can still be asked.
        until([&] { return pressBack(), existing(find<DailyMissionsRewardAlert>())->isDismissing(); },
              "the rewards' flight");
        awaitGone<DailyMissionsRewardAlert>();
    }

    // The player's coins just before the dialog was first opened by openWith.
    int coinsBefore = 0;
};

TEST_F(DailyMissionsTest, AClaimFillsTheBarLightsABoxAndSortsTheCardAway) {
    const DailyMissionsAlert* alert = openWith({MissionID::WinMoreLevels});
    tapButtonOf(card(0));
    frames(2);
    // The boxes follow the points at once, while the bar still grows: 30 points light the box at
    // 30 and leave the one at 60 closed.
    EXPECT_EQ(box(0)->getBoxStatus(), DailyMissionsBox::Status::Lit);
    EXPECT_EQ(box(1)->getBoxStatus(), DailyMissionsBox::Status::Closed);
    pressBack();
    EXPECT_FALSE(alert->isDismissing()) << "The bar is still growing";
    seconds(0.6);
    // 30 points of the 100 that the last box needs are 30 percent.
    EXPECT_FLOAT_EQ(existing(find<LoadingBar>())->getPercent(), 30);
    draw("DailyMissions.Claimed");
    seconds(0.5);
    EXPECT_FALSE(card(0)->getMissionData()->isClaimed());
    EXPECT_TRUE(onScreen::all<DailyMissionsCard>().back()->getMissionData()->isClaimed());
}

TEST_F(DailyMissionsTest, DraggingTheRowPressesNothingAndGoTellsItsMission) {
    // The RefPtr keeps the alert alive after it has left the screen, because its answer is read at
    // the very end.
    const RefPtr<DailyMissionsAlert> alert(openWith({}));
    // The drag starts right on a button, and must move the row without pressing it. The old
    // position is kept to prove that the row has moved left.
    const Vec2 button = middleOf(card(2)) + fitted(0, -272);
    drag(button, button - fitted(600, 0));
    seconds(2);
    EXPECT_LT(middleOf(card(2)).x, button.x);
    EXPECT_EQ(alert->getDismissMissionID(), MissionID::None);

    // Read before the tap, as the cards leave together with the dialog.
    const MissionID last = card(3)->getMissionData()->getMissionID();
    tapButtonOf(card(3));
    awaitGone<DailyMissionsAlert>();
    EXPECT_EQ(alert->getDismissMissionID(), last);
}

TEST_F(DailyMissionsTest, AClosedBoxShowsItsRewardsUntilTheNextTap) {
    const DailyMissionsAlert* alert = openWith({});
    // Counts the rewards in the bubble shortly after a step. The boxes show 1, 2 and 3 rewards in
    // turn, so the number also tells whose bubble is open, and 0 means none.
    const auto cellsAfter = [&](const std::function<void()>& step) {
        step();
        seconds(0.3);
        return onScreen::all<RaceChallengeRewardNode>().size();
    };
    EXPECT_EQ(cellsAfter([&] { tap(box(0)); }), 1);
    EXPECT_EQ(cellsAfter([&] { tap(box(2)); }), 3);
    draw("DailyMissions.Bubble");
    EXPECT_EQ(cellsAfter([&] { tap(box(2)); }), 0);
    EXPECT_EQ(cellsAfter([&] { tap(box(1)); }), 2);
    // The tap outside is used up by the bubble, so the dialog itself stays.
    EXPECT_EQ(cellsAfter([&] { Way::tapOutside(*this); }), 0);
    EXPECT_FALSE(alert->isDismissing());
}

TEST_F(DailyMissionsTest, AnOpenedBoxIsPaidAndSavedBeforeItIsCollected) {
    openFirstBox();
    // The box is paid but its coins have not been collected, so the counter still stands at the
    // old sum. After the kill the 50 coins and the claimed box must both be there.
    EXPECT_EQ(shownCoins(), coinsBefore);
    kill();
    start();
    EXPECT_EQ(coins(), coinsBefore + 50);
    EXPECT_TRUE(missions()->getBox(0)->isClaimed());
}

TEST_F(DailyMissionsTest, ABoxCanBeOpenedWithoutItsAnimation) {
    openWith({MissionID::WinMoreLevels});
    pressBack();
    awaitGone<DailyMissionsAlert>();
    // The animation is taken away between two visits, so the second dialog has to open its box
    // without it and still pay the 50 coins.
    loseSkeleton(*this, EventSkeletons::DailyChallengeGitAni);
    open<DailyMissionsAlert>();
    tapButtonOf(card(0));
    frames(2);
    tap(box(0));
    await<DailyMissionsRewardAlert>();
    EXPECT_EQ(coins(), coinsBefore + 50);
}

TEST_F(DailyMissionsTest, CardsWithoutAPictureAreLeftOut) {
    // It keeps the sheet loaded.
    const RefPtr first = openWith({});
    pressBack();
    awaitGone<DailyMissionsAlert>();
    loseFrame(*this, "DailyMissions/MissionCard.png");
    open<DailyMissionsAlert>();
    // No card can be built without its picture. The dialog has to open and close all the same.
    EXPECT_FALSE(find<DailyMissionsCard>());
    pressBack();
    awaitGone<DailyMissionsAlert>();
}

TEST_F(DailyMissionsTest, WithoutABoxToFillTheBarStaysEmpty) {
    openWith({MissionID::WinMoreLevels});
    // The configuration hands out its boxes as const, hence the cast. They are removed while the
    // dialog is open, so the claim still earns points but the bar has no last box to measure them
    // against.
    const_cast<RefVector<DailyMissionsBoxCfg>&>(DataConfig::sharedInstance()->getDailyMissionsCfg()->getBoxCfgs())
        .clear();
    tapButtonOf(card(0));
    seconds(1);
    EXPECT_GT(missions()->getActiveValue(), 0);
    EXPECT_EQ(existing(find<LoadingBar>())->getPercent(), 0);
}

class DailyMissionsVideoTest : public DailyMissionsTest, public testing::WithParamInterface<std::string> {};

TEST_P(DailyMissionsVideoTest, OnlyAWholeVideoDoublesTheBox) {
    openFirstBox();
    // Only "whole" is translated for the phone. The other parameters are passed on as they are.
    setPhone("video", GetParam() == "whole" ? "" : GetParam());
    tap(kDouble);
    // A silent video gives no answer, and the back key is refused right after the tap. collect()
    // then keeps pressing until the dialog lets go.
    if (GetParam() == "silent") {
        pressBack();
        EXPECT_FALSE(existing(find<DailyMissionsRewardAlert>())->isDismissing());
    }
    collect();
    // The box holds 50 coins, so a whole video makes 100 of them. After any other outcome the
    // player keeps the plain 50.
    EXPECT_EQ(coins(), coinsBefore + (GetParam() == "whole" ? 100 : 50));
    EXPECT_EQ(shownCoins(), coins());
}

// The parameter becomes part of the test's name, so a new one must be unique and use only letters,
// digits and underscores.
INSTANTIATE_TEST_SUITE_P(Videos, DailyMissionsVideoTest, testing::Values("whole", "refuse", "fail", "close", "silent"),
                         [](const auto& row) { return row.param; });

TEST_F(DailyMissionsTest, MidnightPaysWhatIsOwedAndThenBeginsTheNextDay) {
    // None of the three is claimed by hand. Together they are worth 65 points, which reaches the
    // boxes at 30 and 60 but not the one at 100.
    openWith({MissionID::WinLevels, MissionID::WinMoreLevels, MissionID::BuildSlot});
    clock.passUntil("2025-03-12 23:59:59");
    await<DailyMissionsRewardAlert>();
    EXPECT_EQ(onScreen::all<RewardNode>().size(), 2) << "The coins of both boxes are one reward";
    EXPECT_FALSE(shows(kDouble));
    EXPECT_EQ(missions()->getActiveValue(), 65);

    // The old day's points last until the rewards are collected. The two boxes then add 50 + 100 =
    // 150 coins, and the bar begins again at 0.
    collect();
    EXPECT_EQ(coins(), coinsBefore + 150);
    EXPECT_EQ(shownCoins(), coins());
    EXPECT_EQ(missions()->getActiveValue(), 0);
    EXPECT_EQ(existing(find<LoadingBar>())->getPercent(), 0);
    EXPECT_FALSE(shows("Common.Completed2"));
    // A bubble instead of a payment shows that the first box is closed again.
    tap(box(0));
    await<RaceChallengeBoxBubble>();
}

TEST_F(DailyMissionsTest, OnlyLivesFromSeveralBoxesRiseAboveTheMaximum) {
    openWith({});
    RefVector<DailyMissionBoxData> opened;
    // The expected lives after each round. One box with a life that may not exceed the maximum
    // leaves the player at 5. Then both boxes are given together, and their two lives bring 5 up
    // to 7.
    for (int lives : {5, 7}) {
        DailyMissionBoxData* box = missions()->getBox(static_cast<int>(opened.size()));
        Reward* life = Reward::create(RewardID::Lives, 1);
        life->setIsLivesOverMax(false);
        const_cast<RefVector<Reward>&>(box->getRewards()) = {life};
        opened.append(box);
        // Creating the dialog already pays the boxes, so it is not shown here.
        DailyMissionsRewardAlert::create(opened);
        EXPECT_EQ(user()->getLivesData()->getNumReal(), lives);
    }
}

TEST_F(DailyMissionsTest, WithoutTheServersTimeTheDayNeverEnds) {
    clock.setOffline(true);
    openWith({MissionID::WinLevels});
    // Two days go by without the server's time, and the finished mission must still be there to
    // claim.
    stayAway(days(2));
    seconds(2);
    EXPECT_TRUE(card(0)->getMissionData()->canClaim());
    pressBack();
    awaitGone<DailyMissionsAlert>();

    clock.setOffline(false);
    open<DailyMissionsAlert>();
    // With the time available again the dialog notices the new day, and the old day's finished
    // mission is gone.
    until([] { return !card(0)->getMissionData()->canClaim(); }, "the next day");
}

}

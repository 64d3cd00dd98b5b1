/*
 * Checks the flowers that fly over the map in waves and the balloon that offers a reward for
 * watching a video. The tests move a fake clock, launch with launch(), playWave() or comesAfter(),
 * and see whether something took off. Waves draw on a stock of four that refills by the server's
 * time, so that time must be fetched anew after each restart. Balloons follow the wall clock
 * instead and need a video that is ready. Both depend on the number of tiles, which openTiles()
 * sets by starting the game over.
 */
#include "app/ads/AdManager.h"
#include "desktop/GameView.h"
#include "desktop/PhoneSettings.h"
#include "engine/files/Files.h"
#include "merge/model/flying/MergeFlyData.h"
#include "tests/merge/model/MergeTest.h"
#include "ui/util/Fitted.h"

namespace {

constexpr Vec2 kLaunch{100, 50};

class MergeFlyTest : public MergeTest {
protected:
    MergeFlyTest() { openTiles(30); }

    void openTiles(int count) {
        killGame();
        layOut(1, {{.width = count, .height = 1}});
        clock.fetchServerTime();
    }
    static MergeFlyData* fly() { return merge()->getFlyData(); }
    static RefVector<MergeFlyFlower> launch() {
        fly()->checkAndFlyOutFlyFlowers(kLaunch);
        return fly()->getFlyingFlowers();
    }
    // Whether there was a wave, of which so many are caught before the rest flies away.
    static bool playWave(int catches) {
        // The wave is held in a list of its own, because flowers leave the flying ones as they are
        // caught or lost.
        const RefVector<MergeFlyFlower> wave = launch();
        for (const MergeFlyFlower* flower : wave)
            catches-- > 0 ? fly()->flyFlowerTapped(flower) : fly()->flyFlowerOutOfMap(flower);
        // False means that nothing took off, so a call that comes too early changes nothing and
        // can simply be repeated.
        return !wave.empty();
    }
};

TEST_F(MergeFlyTest, GetsLargerWavesAndBetterTreesWithMoreTiles) {
    const struct {
        int tiles;
        std::map<int, double> waves;
        std::map<int, double> trees;
    } cases[] = {
        {29, {{0, 1}}, {{1, 1}}},
        {42, {{3, 1}}, {{1, 1}}},
        {43, {{3, 0.75}, {4, 0.25}}, {{1, 0.95}, {2, 0.05}}},
        {73, {{3, 0.5}, {4, 0.4}, {5, 0.1}}, {{1, 0.89}, {2, 0.1}, {3, 0.01}}},
        {103, {{3, 0.3}, {4, 0.55}, {5, 0.12}, {6, 0.03}}, {{1, 0.89}, {2, 0.1}, {3, 0.01}}},
    };
    const auto expectOdds = [](int (*draw)(), const std::map<int, double>& odds) {
        std::map<int, double> seen;
        // Each of the 10,000 draws adds a ten-thousandth, so the sums are frequencies.
        for (int i = 0; i < 10'000; ++i) seen[draw()] += 1e-4;
        // Compared before the loop below, whose index operator would add an outcome that had not
        // occurred.
        EXPECT_EQ(seen.size(), odds.size());
        for (auto [outcome, chance] : odds) EXPECT_NEAR(seen[outcome], chance, 0.025) << outcome;
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.tiles);
        openTiles(each.tiles);
        expectOdds(MergeFlyFlowerCfg::getFlyOutNum, each.waves);
        expectOdds(MergeFlyFlowerCfg::getFlyFlowerToMoneyTreeLevel, each.trees);
    }
}

TEST_F(MergeFlyTest, LaunchesAWaveBehindThePointOnceAServerHasAnswered) {
    killGame();
    // The new game has no server time yet, so no wave may start.
    EXPECT_TRUE(launch().empty());
    clock.fetchServerTime();
    const RefVector<MergeFlyFlower> wave = launch();
    ASSERT_EQ(wave.size(), 3u);
    EXPECT_EQ(wave[0]->getStartPosition().y, kLaunch.y);
    for (const MergeFlyFlower* flower : wave) {
        EXPECT_LE(flower->getStartPosition().x, kLaunch.x);
        EXPECT_LE(std::abs(flower->getStartPosition().y - kLaunch.y), fitted(473));
    }
    clock.pass(hours(1));
    EXPECT_EQ(launch().front(), wave.front()) << "One wave at a time";
}

TEST_F(MergeFlyTest, WaitsTheLongerTheMoreWasCaught) {
    for (auto [catches, least, most] : {std::tuple{0, 2, 3}, {1, 5, 10}, {2, 7, 15}}) {
        // A day is enough to end the pause of the previous round and to refill the stock.
        clock.pass(days(1));
        ASSERT_TRUE(playWave(catches));
        restart();
        clock.fetchServerTime();
        // One second before the shortest pause nothing may come, and the next step ends exactly at
        // the longest. With no catch these are 119 and 180 seconds. The restart in between shows
        // that the pause is saved.
        clock.pass(minutes(least) - 1);
        EXPECT_FALSE(playWave(0));
        clock.pass(minutes(most - least) + 1);
        EXPECT_TRUE(playWave(0));
    }
}

TEST_F(MergeFlyTest, RegainsAWaveEveryTwoHoursOfTheServer) {
    clock.passUntil("2025-03-12 22:00");
    // Uses up the full stock of four, at 22:00, 22:15, 22:30 and 22:45. The refill runs from the
    // first launch, and it is 23:00 when the loop ends.
    for (int i = 0; i < 4; ++i, clock.pass(minutes(15))) EXPECT_TRUE(playWave(3));
    EXPECT_FALSE(playWave(0));
    // Moving the wall clock in either direction must neither add waves nor delay them.
    clock.setWallSeconds(clock.getWallSeconds() + days(1));
    EXPECT_FALSE(playWave(0));
    clock.setWallSeconds(clock.getWallSeconds() - days(5));
    restart();
    clock.fetchServerTime();

    // Counted from 22:00, the steps end after 119, 310, 359, 360 and 1360 minutes. At 120 minutes
    // per wave that makes 0, 2, 2, 3 and, limited by the full stock, 4.
    for (auto [passing, stock] : {std::pair{59, 0}, {191, 2}, {49, 2}, {1, 3}, {1000, 4}}) {
        clock.pass(minutes(passing));
        fly()->updateFlyFlowerNum();
        EXPECT_EQ(fly()->getFlyFlowerNum(), stock);
    }
    EXPECT_TRUE(playWave(1));
    clock.pass(minutes(119));
    fly()->updateFlyFlowerNum();
    EXPECT_EQ(fly()->getFlyFlowerNum(), 3) << "The time with a full stock does not count";
}

TEST_F(MergeFlyTest, StartsARefillAgainThatBeganInTheFuture) {
    // Field 0 holds the stock and field 1 the start of the refill, here decades ahead. The first
    // update has to move that start to the present, or the two hours after it would gain nothing.
    readFields(fly(), R"({"0":1,"1":4000000000})");
    fly()->updateFlyFlowerNum();
    clock.pass(hours(2));
    fly()->updateFlyFlowerNum();
    EXPECT_EQ(fly()->getFlyFlowerNum(), 2);
}

class MergeBalloonTest : public MergeFlyTest {
protected:
    // Videos come from the phone, whose folders are none for a test to write in.
    MergeBalloonTest() {
        PhoneSettings::setSavesFolder(sandbox.path() + "saves");
        GameView::load();
        Files::setResourceRoot(sandbox.path() + "resources");
    }
    ~MergeBalloonTest() override {
        // The view goes first, while the phone settings it was loaded with are still there.
        GameView::destroyed();
        PhoneSettings::clear();
    }

    static MergeBalloonData* balloons() { return fly()->getBalloonData(); }
    bool comesAfter(double time) {
        clock.pass(time);
        // The video has to be prepared and the view run once before the balloon is checked,
        // because none comes without a video. A balloon still in the air is sent off first, so
        // that a true result means a new one.
        AdManager::prepareAdVideo();
        GameView::passTime(0);
        balloons()->flyingBalloonOutOfMap();
        balloons()->checkAndFlyOutBalloon(kLaunch);
        return balloons()->getFlyingBalloon() != nullptr;
    }
};

TEST_F(MergeBalloonTest, ComesToALargeEnoughMapWithPausesAndOneOffer) {
    balloons()->checkAndFlyOutBalloon(kLaunch);
    EXPECT_FALSE(balloons()->getFlyingBalloon()) << "No video is ready yet";
    openTiles(29);
    EXPECT_FALSE(comesAfter(0));
    openTiles(30);
    ASSERT_TRUE(comesAfter(0));
    MergeBalloon* balloon = balloons()->getFlyingBalloon();
    EXPECT_FLOAT_EQ(balloon->getStartPosition().x, kLaunch.x - fitted(178));
    const Reward* offer = balloon->getMergeItemReward();
    // The offer is 3 to 5 items and is drawn once: asking again returns the same reward.
    EXPECT_NEAR(offer->getNum(), 4, 1);
    EXPECT_EQ(balloon->getMergeItemReward(), offer);

    EXPECT_FALSE(comesAfter(179));
    EXPECT_TRUE(comesAfter(121));
    // After a video the pause is 300 seconds and starts with the watching, not with the launch:
    // 299 seconds later, or 499 after the launch, is still too early.
    clock.pass(200);
    balloons()->flyingBalloonWatched();
    EXPECT_FALSE(comesAfter(299));
    EXPECT_TRUE(comesAfter(1));
}

TEST_F(MergeBalloonTest, IsWatchedFiveTimesADay) {
    for (int i = 0; i < 5; ++i) {
        ASSERT_TRUE(comesAfter(300));
        balloons()->flyingBalloonWatched();
    }
    restart();
    // The fifth video uses up the day, even across a restart. One second before midnight there is
    // still no balloon; at midnight the count is back to 0.
    clock.passUntil("2025-03-12 23:59");
    EXPECT_FALSE(comesAfter(59));
    EXPECT_TRUE(comesAfter(1));
    EXPECT_EQ(balloons()->getWatchedNum(), 0);
}

TEST_F(MergeBalloonTest, DoesNotWaitForADateInTheFuture) {
    for (double error : {hours(5), days(400)}) {
        ASSERT_TRUE(comesAfter(300));
        balloons()->flyingBalloonWatched();
        // With the clock set back, the last flight lies in the future. Such a date is treated as
        // 0, so the balloon comes at once instead of after hours or 400 days.
        clock.setWallSeconds(clock.getWallSeconds() - error);
        EXPECT_EQ(balloons()->getLastFlyingDate(), 0);
        EXPECT_TRUE(comesAfter(0));
    }
}

}

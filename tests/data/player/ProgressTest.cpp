/*
 * Checks the rules that depend on a player's progress: levels, videos, advertisements, test
 * groups, notices and the profile. A test prepares the player, for instance with reachLevel, a
 * remote value or an old save, lets something happen and asks the data objects of user() what
 * holds now. Daily limits are tried by moving the clock to the next midnight, and restart or
 * killGame shows whether a result was saved.
 */
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/player/UserData.h"
#include "data/player/ads/AdData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/attempts/OneShotData.h"
#include "data/player/attempts/PlayOnData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/progress/UpdateData.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Level.h"
#include "tests/data/CalendarTest.h"

namespace {

class PlayerProgress : public CalendarTest {
protected:
    static GameData* play(int levelID) { return GameData::create(levelID, nullptr); }

    // The group is set before the search and stays set for the test that calls this. The search
    // has no upper end, so there has to be a one-shot level.
    static int firstOneShotLevel() {
        user()->getABTestData()->resetABTestEvent(ABTestTag::OneShotOn);
        int id = 1;
        while (user()->getLevel(id)->getDisplayDifficulty() != LevelDifficulty::OneShot) ++id;
        return id;
    }
};

}

TEST_F(PlayerProgress, OnlyTheNewestLevelUnlocksAnotherAndTheLastOneNone) {
    reachLevel(1520);
    user()->levelComplete(play(7));
    EXPECT_EQ(user()->getCurrentLevelID(), 1520);
    user()->levelComplete(play(1520));
    restart();
    EXPECT_TRUE(user()->isCompletedAllMainLevels());
    // There is no level 1521: the number still goes up, but getCurrentLevel then gives null.
    EXPECT_EQ(user()->getCurrentLevelID(), 1521);
    EXPECT_FALSE(user()->getCurrentLevel());
}

TEST_F(PlayerProgress, AOneShotLevelThatWasLeftAfterAMoveIsAnOrdinaryOne) {
    const int id = firstOneShotLevel();
    reachLevel(id);
    // The round without a move goes first, since it must leave the level as it was; after the
    // other one it stays ordinary.
    for (const bool moves : {false, true}) {
        user()->getOneShotData()->startChallenge(user()->getCurrentLevel());
        if (moves) user()->getOneShotData()->levelStart(user()->getCurrentLevel());
        restart();
        user()->getOneShotData()->checkChallengeFailed();
        EXPECT_EQ(user()->getCurrentLevel()->getDisplayDifficulty() == LevelDifficulty::OneShot, !moves);
    }
    user()->levelComplete(play(id));
    EXPECT_EQ(user()->getOneShotData()->getSuccessNum(), 0);
}

TEST_F(PlayerProgress, TheBoosterVideoComesAfterATryAndTenTimesADay) {
    LevelBeginData* tries = user()->getLevelBeginData();
    EXPECT_FALSE(tries->canWatchVideo(user()->getLevel(30)));
    tries->challegeCurrentLevel(play(30));
    for (int video = 0; video < 10; ++video) {
        EXPECT_TRUE(tries->canWatchVideo(user()->getLevel(30)));
        tries->watchVideoOneTime();
    }
    EXPECT_FALSE(tries->canWatchVideo(user()->getLevel(30)));
    // Midnight renews the ten videos but keeps the try at level 30. Level 31 was not tried and
    // still has no video.
    clock.passUntil("2025-03-13 00:00");
    EXPECT_TRUE(tries->canWatchVideo(user()->getLevel(30)));
    EXPECT_FALSE(tries->canWatchVideo(user()->getLevel(31)));
}

TEST_F(PlayerProgress, PlayingOnGrowsDearerAndIsFreeThreeTimesADay) {
    PlayOnData* offers = user()->getPlayOnData();
    EXPECT_FALSE(offers->canWatchVideo(play(9)));
    GameData* attempt = play(10);
    // Each time the same attempt is played on, the price goes up by 500 until it stays at 2400.
    // The video is offered at the first price only.
    for (const int price : {900, 1400, 1900, 2400, 2400}) {
        EXPECT_EQ(offers->canWatchVideo(attempt), price == 900);
        EXPECT_EQ(offers->getCurrentItem()->getPrice(), price);
        attempt->playOn(offers->getCurrentItem(), false);
    }
    // This uses up the day's three videos. A new attempt is asked about afterwards, since the old
    // one is refused anyway once it was played on.
    for (int video = 0; video < 3; ++video) offers->playOnByVideo();
    EXPECT_FALSE(offers->canWatchVideo(play(10)));
    clock.passUntil("2025-03-13 00:00");
    EXPECT_TRUE(offers->canWatchVideo(play(10)));
}

TEST_F(PlayerProgress, AdsBetweenLevelsComeSoonerInLaterLevels) {
    struct Case {
        int level;
        bool wins;
        int levelsToAnAd;
    };
    AdData* ads = user()->getAdData();
    for (const Case& each : {Case{41, true, 3}, {41, false, 5}, {145, false, 4}, {251, true, 2}, {40, true, 10}}) {
        int levels = 0;
        // The value is reset for each case, so none inherits progress towards an ad. The limit of
        // 10 ends the loop for level 40, where no ad comes in time.
        for (ads->reset(); !ads->canShowInterstitialAd() && levels < 10; ++levels)
            ads->addInterstitialValue(play(each.level), each.wins);
        EXPECT_EQ(levels, each.levelsToAnAd) << each.level;
    }
}

TEST_F(PlayerProgress, CoinVideosCoolDownAndBeginAnewAtMidnight) {
    fetchRemote({{"video_ad_store_coin", "2"}});
    VideoData* videos = user()->getVideoData();
    videos->coinStoreWatchSuccess();
    clock.pass(100);
    EXPECT_EQ(videos->getCoinStoreCoolTime(), 200);
    clock.pass(200);
    EXPECT_TRUE(videos->shouldRemindCoinStoreVideo());
    videos->coinStoreWatchSuccess();
    // The test starts at noon. After the last of the two videos the wait is no longer 300 seconds
    // but lasts until midnight, and 300 seconds of those 12 hours are gone.
    EXPECT_EQ(videos->getCoinStoreCoolTime(), hours(12) - 300);
    clock.passUntil("2025-03-13 00:00");
    EXPECT_EQ(videos->coinStoreRemain(), 2);
}

TEST_F(PlayerProgress, AGroupIsDrawnAndReportedOnce) {
    const ABTestTag tag = user()->getABTestData()->getTag();
    restart();
    // Equal answers after a restart show that the group comes from the save and is not drawn
    // again.
    for (int again = 0; again < 10; ++again) EXPECT_EQ(user()->getABTestData()->getTag(), tag);
    EXPECT_EQ(takeReports(), Lines{"abTestStart " + std::to_string(static_cast<int>(tag))});
}

TEST_F(PlayerProgress, OnlyANewReleaseIsAnnouncedAndOnlyOnce) {
    reachLevel(100);
    UpdateData* update = user()->getUpdateData();
    // The order matters: 2.1.1 follows the announced 2.1.0 and is no news of its own, while 3.0
    // is.
    for (const auto& [latest, isNews] : {std::pair{"2.0.9", false}, {"2.1.0", true}, {"2.1.1", false}, {"3.0", true}}) {
        fetchRemote({{"latest_client_version", latest}});
        EXPECT_EQ(update->checkDisplayAutoPopupUpdateAlert(), isNews) << latest;
        if (isNews) update->didDisplayUpdateAlert();
        EXPECT_FALSE(update->checkDisplayAutoPopupUpdateAlert()) << latest;
    }
}

TEST_F(PlayerProgress, ARatingIsAskedForThreeTimesTwoDaysApart) {
    AppInfo* info = DataManager::sharedAppInfo();
    for (int request = 0; request < 3; ++request) {
        EXPECT_TRUE(info->canDisplayRate(nullptr));
        info->didShowRateAlert(nullptr);
        clock.pass(days(2) - 1);
        EXPECT_FALSE(info->canDisplayRate(nullptr));
        clock.pass(1);
    }
    EXPECT_FALSE(info->canDisplayRate(nullptr));
}

TEST_F(PlayerProgress, AnUnlockedPictureMovesUpAndIsPointedOutUntilItWasSeen) {
    // The list is asked for before the unlocking, so that the picture has to move up in one that
    // was already in use.
    user()->getPlayerInfo()->getAvatarList();
    user()->getPlayerInfo()->unlockAvatar(11);
    EXPECT_EQ(user()->getPlayerInfo()->getAvatarList()[8]->getID(), 11);
    // Choosing the picture does not count as seeing it: the hint outlasts the restart until unhint
    // is called.
    user()->getPlayerInfo()->selectAvatar(user()->getPlayerInfo()->getAvatarItem(11));
    restart();
    EXPECT_TRUE(user()->getPlayerInfo()->needHintMainSettingButton());
    user()->getPlayerInfo()->getCurrentAvatar()->unhint();
    restart();
    EXPECT_FALSE(user()->getPlayerInfo()->needHintMainSettingButton());
    EXPECT_EQ(readSave("playerinfo.bin"), R"({"1":11,"6":[{"0":11}]})");
}

TEST_F(PlayerProgress, AnOlderProfileKeepsItsPicturesAndTheNameHasItsOwnFile) {
    // Key 2 holds the chosen frame, 3 the unlocked pictures and 4 the unlocked frames. There is no
    // name, so the default one shows.
    writeSave("playerinfo.bin", R"({"2":77,"3":[9],"4":[6]})");
    PlayerInfo* profile = user()->getPlayerInfo();
    EXPECT_FALSE(profile->getAvatarItem(9)->isLock() || profile->getAvatarFrame(6)->isLock());
    EXPECT_TRUE(profile->getAvatarItem(10)->isLock());
    EXPECT_EQ(profile->getCurrentFrame()->getID(), 77);
    EXPECT_EQ(profile->getNickName(), "Player01");
    profile->confirmNickName("Zoë");
    // The test asks for no save after the name is confirmed, so confirmNickName has to see to the
    // writing itself.
    killGame();
    EXPECT_EQ(user()->getPlayerInfo()->getNickName(), "Zoë");
}

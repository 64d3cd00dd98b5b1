/*
 * Launches the whole game on a simulated phone and checks what happens behind the logo, then
 * checks which scene a player lands in. The launch tests set up the phone or saved data first,
 * call launch() or start(), move time on with seconds() or until(), and read the result from the
 * scene, the singletons or the lines that the phone collected. The FirstSceneTest cases skip the
 * launch: they bring the player's data into a state and ask chooseFirstScene(). Several tests play
 * more than one game, so what the first leaves behind on the phone is part of what they check.
 */
#include "app/FirstScene.h"
#include "app/SplashLayer.h"
#include "app/ads/AdManager.h"
#include "app/analytics/FirebaseConfig.h"
#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPManager.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/app/AppSettings.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/progress/DialogData.h"
#include "data/player/progress/SnowItemData.h"
#include "data/player/rewards/CoinData.h"
#include "desktop/GameView.h"
#include "desktop/PhoneSettings.h"
#include "engine/files/Files.h"
#include "engine/java/Java.h"
#include "engine/scene/Director.h"
#include "engine/scene/View.h"
#include "framework/core/time/QNDateOnline.h"
#include "framework/core/time/QNTimerUtil.h"
#include "framework/presentation/language/QNLanguageManager.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "rooms/model/RoomData.h"
#include "tests/support/Game.h"
#include "tests/support/PlayerTest.h"
#include "ui/home/MainSceneType.h"

#include <algorithm>
#include <set>
#include <string>
#include <thread>

using enum FirstScene;

namespace {

class StartTest : public GameTest {
protected:
    // Matches by prefix, so a test can leave out trailing arguments such as the coin total.
    // DrawsTheGroupOnceAndReportsAnUnusualOne counts twice and relies on the first game's lines
    // being gone by the second count.
    int countLines(const std::string& beginning) {
        return static_cast<int>(std::ranges::count_if(
            takePhoneLines(), [&](const std::string& line) { return line.starts_with(beginning); }));
    }
};

// The descriptor has to agree with the arguments, two strings in and one out, because nothing
// checks it at compile time.
std::string askForText(const std::string& key) {
    return Java::call<std::string>("Quarn2D/Localization/QNLocalizedString", "jniGetLocalizedString",
                                   "(Ljava/lang/String;Ljava/lang/String;)Ljava/lang/String;", key,
                                   quarn2d::QNTimerUtil::kLocalizedFile);
}

class FirstSceneTest : public PlayerTest {
protected:
    // For each MainSceneType in turn.
    static std::vector<FirstScene> scenesByLastHome() {
        std::vector<FirstScene> scenes;
        // The scene at index n belongs to the last home numbered n, and the expected lists in the
        // tests depend on that order. A further home type would need a higher bound here and a
        // longer list in each of them.
        for (int last = 0; last <= 5; ++last) {
            user()->setLastMainSceneType(MainSceneType{last});
            scenes.push_back(chooseFirstScene());
        }
        return scenes;
    }
};

}

TEST_F(StartTest, ShowsTheLogoForASecondWhileTheServicesStart) {
    launch();
    const Picture logo = draw("Splash");
    EXPECT_EQ(logo.at(5, 5).b, 255);
    EXPECT_TRUE(shows("Logo/Logo.png"));
    // The services must be ready while the logo still stands, so they are checked just before the
    // layer may go. By 0.95 + 0.7 = 1.65 seconds the transition has to be over as well.
    seconds(0.95);
    EXPECT_TRUE(find<SplashLayer>() && !Director::sharedInstance()->getTransition());
    EXPECT_TRUE(FirebaseConfig::isUpdated());
    EXPECT_TRUE(IAPManager::sharedInstance()->isPricesUpdated());
    EXPECT_TRUE(quarn2d::QNDateOnline::isUpdated());
    // Taking the element at 0 also demands that appLaunch comes before any other report.
    EXPECT_EQ(takePhoneLines().at(0),
              "[analytics] appLaunch true 1 1 " + std::to_string(user()->getCoinData()->getCoinsReal()));

    seconds(0.7);
    EXPECT_FALSE(find<SplashLayer>());
    EXPECT_EQ(user()->getCurrentRoomData()->getBuildingType(), StoryBuildingType::Snow);
}

TEST_F(StartTest, TakesThePicturesThatSuitTheScreen) {
    allowMissing("Logo");
    // The limit lies between 900 and 901. The width is always twice the height, so the window
    // keeps its 960 by 480 units whichever folder is chosen.
    for (const auto& [height, folder] :
         {std::pair{480.0f, "720P"}, {900.0f, "720P"}, {901.0f, "1080P"}, {1620.0f, "1080P"}}) {
        screenSize = {height * 2, height};
        launch();
        EXPECT_NE(Files::getSearchPaths().at(0).find(folder), std::string::npos) << height;
        EXPECT_EQ(Director::sharedInstance()->getWindowSize(), Size(960, 480));
        kill();
    }
}

TEST_F(StartTest, FillsTheScreenHoweverThePhoneIsHeldBehindTheLogo) {
    for (const bool isUprightAtFirst : {true, false}) {
        SCOPED_TRACE(isUprightAtFirst ? "upright at the launch" : "upright as the game begins");
        startOver();
        screenSize = isUprightAtFirst ? Size(720, 1280) : Size(1280, 720);
        launch();
        // Turns the phone while the logo is up. In the second round the splash layer therefore
        // disappears on an upright surface, and the viewport must still reach the full 1280 once
        // the phone is wide again.
        isUprightAtFirst ? GameView::surfaceChanged(1280, 720) : GameView::surfaceChanged(720, 1280);
        until([] { return !find<SplashLayer>(); });
        GameView::surfaceChanged(1280, 720);
        EXPECT_NEAR(Director::sharedInstance()->getView()->getViewport().size.width, 1280, 1);
    }
}

TEST_F(StartTest, SpeaksTheLanguageThatThePlayerChose) {
    prepare([] { DataManager::sharedAppSettings()->setLanguageSetting(quarn2d::QNLanguageType::Thai); });
    start();
    EXPECT_EQ(quarn2d::QNLanguageManager::currentGameLanguage(), quarn2d::QNLanguageType::Thai);
    // The closing space keeps 21 from matching the beginning of a longer number.
    EXPECT_EQ(countLines("[analytics] appLaunch false 21 "), 1);
}

TEST_F(StartTest, DrawsTheGroupOnceAndReportsAnUnusualOne) {
    setPhone("group", "3");
    start();
    EXPECT_EQ(countLines("[analytics] setUserPropertyOnceInt mk_user_group 3"), 1);
    kill();
    // A different group is on offer at the second start, but the player has to stay in the one
    // drawn first, without a second report.
    setPhone("group", "2");
    start();
    EXPECT_TRUE(DataManager::sharedAppInfo()->isUserGroupMergeFirst());
    EXPECT_EQ(countLines("[analytics] setUserProperty"), 0);
}

TEST_F(StartTest, PutsAPlayerWithoutAGroupInTheOrdinaryOne) {
    setPhone("group", "0");
    start();
    EXPECT_EQ(static_cast<int>(DataManager::sharedAppInfo()->getUserGroup()), 1);
    EXPECT_EQ(countLines("[analytics] setUserProperty"), 0);
}

TEST_F(StartTest, StartsTheAdsForAPlayerWhoGetsVideosOnceTheirNetworkIsKnown) {
    // The first two cases each miss one condition, the level or the network, and only the third
    // meets both. Half a second is still behind the logo.
    for (const auto& [level, network, started] : {std::tuple{1, "1", false}, {50, "0", false}, {50, "1", true}}) {
        prepare([level = level] { PlayerTest::reachLevel(level); });
        setPhone("remote.ad_mediation", network);
        launch();
        seconds(0.5);
        EXPECT_EQ(AdManager::isInited(), started) << level << ' ' << network;
        kill();
    }
}

TEST_F(StartTest, KeepsAnOrderThatArrivesBehindTheLogo) {
    setPhone("purchase.owed", "sample.980");
    launch();
    seconds(0.9);
    EXPECT_TRUE(IAPCallback::hasPayLandPendingTransaction());
}

TEST_F(StartTest, SavesOnTheWayToTheBackground) {
    launch();
    enterBackground();
    // Saving at this point could put empty data over the file of a returning player.
    EXPECT_FALSE(Files::exists(Files::getWritablePath() + "appdata.bin")) << "nothing has been loaded yet";
    enterForeground();
    seconds(0.5);
    user()->getCoinData()->reward(77, true);
    const int coins = user()->getCoinData()->getCoinsReal();
    enterBackground();
    EXPECT_TRUE(Director::sharedInstance()->isStopped());
    // The coins must now come back from the disk, which shows that going to the background saved
    // them.
    kill();
    start();
    EXPECT_EQ(user()->getCoinData()->getCoinsReal(), coins);
}

TEST_F(StartTest, KnowsTheTimeAfterACallThatCameInBehindTheLogo) {
    launch();
    until(quarn2d::QNDateOnline::isUpdating);
    // The request for the time is under way when the player leaves. If its answer were counted
    // from the wrong moment, the clock would be off by up to 3 hours, or 10800 seconds, far beyond
    // the one second allowed.
    stayAway(hours(3));
    until(quarn2d::QNDateOnline::isUpdated);
    EXPECT_NEAR(quarn2d::QNDateOnline::serverDate()->getSecondsSince1970(), clock.getServerSeconds(), 1);
}

TEST_F(StartTest, LetsJavaThreadsFinishWhatTheyAskOfAGameThatEnds) {
    std::set<std::string> answers;
    start();
    {
        // The destructor of the jthread asks for the stop and joins at the end of this block. That
        // is why the set needs no lock: the main thread reads it after the Java thread has
        // finished.
        std::jthread java([&](const std::stop_token& over) {
            while (!over.stop_requested()) {
                Java::call("Sound/SoundEngine", "jniResignActive", "()V");
                answers.insert(askForText("Day"));
                Java::call("Sound/SoundEngine", "jniResumeActvie", "()V");
            }
        });
        for (int times = 0; times < 5; ++times) restart();
    }
    // An empty or foreign text given out during one of the restarts would show up as a second
    // element.
    EXPECT_EQ(answers, std::set<std::string>{"day"});
}

TEST_F(StartTest, SpeaksTheDevicesLanguageWhateverJavaHasAskedForSinceTheLastGame) {
    start();
    quit();
    PhoneSettings::setLanguage("fr");
    // This request falls between two games. Whatever it sets up must not decide the language of
    // the next one.
    askForText("Day");
    start();
    EXPECT_EQ(quarn2d::QNLanguageManager::currentGameLanguage(), quarn2d::QNLanguageType::French);
}

TEST_F(FirstSceneTest, OpensTheSnowStoryForANewPlayer) {
    EXPECT_EQ(chooseFirstScene(), SnowStory);
    killGame();
    // Choosing the scene is more than a query: it opens the snow place and saves that, or the
    // opening would not outlive killGame().
    EXPECT_TRUE(user()->getSnowItemData()->isOpen());
}

TEST_F(FirstSceneTest, FollowsTheOpeningStoryWhileOnePlaceIsOpen) {
    // What is open, by its first letter, and "i" once the intro has been seen. Without a scene the last home decides.
    const std::pair<std::string, std::optional<FirstScene>> cases[] = {
        {"s", SnowStory}, {"si", SnowStory}, {"g", CastleOutside}, {"gi", MergeMap}, {"c", CastleOutside},
        {"ci", MainRoom}, {"i", {}},         {"sg", {}},           {"cgi", {}}};
    for (const auto& [state, expected] : cases) {
        // The openings of the previous case must be gone, or "g" would be tried with the snow
        // place open too.
        killGame();
        const auto has = [&state = state](char letter) { return state.find(letter) != std::string::npos; };
        if (has('s')) user()->getSnowItemData()->forceToOpen();
        if (has('c')) user()->getMergeData()->getCastleData()->forceToOpen();
        if (has('g')) user()->getMergeData()->getGardenData()->forceToOpen();
        user()->getDialogData()->setIsDialogOutsideComplete(has('i'));
        const std::vector usual{MainRoom, MainRoom, MainRoom, MergeMap, MergeMap, SnowStory};
        // A fixed scene is expected six times over, which means that the last home has no say.
        // With two places open, as in "cgi", the usual list applies instead.
        EXPECT_EQ(scenesByLastHome(), expected ? std::vector(6, *expected) : usual) << state;
    }
}

TEST_F(FirstSceneTest, LeadsToTheTreasureRoomWhileThereIsSomethingInIt) {
    clock.setWallSeconds(TestClock::secondsOf("2025-01-25 12:00"));
    reachLevel(1521);
    TreasureChallenge* challenge = user()->getTreasureChallenge();
    challenge->checkOpen();
    ASSERT_TRUE(challenge->isOpen());
    EXPECT_EQ(scenesByLastHome(), (std::vector{MergeMap, MainRoom, TreasureRoom, TreasureRoom, MergeMap, SnowStory}));
    // After 30 days the challenge is over but its cup is unclaimed, so all six homes lead to the
    // treasure room. Claiming the cup brings back the usual list.
    clock.pass(days(30));
    EXPECT_EQ(scenesByLastHome(), std::vector(6, TreasureRoom));
    challenge->didClaimCup();
    EXPECT_EQ(scenesByLastHome(), (std::vector{MainRoom, MainRoom, MainRoom, MergeMap, MergeMap, SnowStory}));
    EXPECT_FALSE(challenge->isOpen());
}

/*
 * Checks how room packs are named, downloaded, reported when they fail, and taken into account
 * when a room is chosen for the player. Settings made with setPhone decide how the phone's side
 * answers a request, and wait lets the answer arrive. Some tests skip the request and call the
 * entry points of the Java layer directly. After killGame the game starts anew, so what is still
 * known then must have been saved or be found on the phone. Reading said also empties it, so each
 * check sees just what was added since the one before.
 */
#include "app/assets/AssetPackManager.h"
#include "app/assets/QNAssetManager.h"
#include "desktop/GameView.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "tests/support/phone/Disk.h"
#include "tests/support/phone/ServiceTest.h"

using namespace quarn2d;
using enum QNAssetStatus;

namespace {

constexpr auto kMain = StoryBuildingType::Main;
constexpr const char* kJavaPacks = "AssetKit/QNAssetManager";

class AssetPackTest : public ServiceTest {
protected:
    AssetPackTest() {
        // Exactly 1 MiB, so that the download test can expect a total size of 1 MB.
        sandbox.addResource("store/MainRoomPack1_2/Story/Sofa.webp", std::string(1024 * 1024, 'x'));
        setPhone("game.packs", sandbox.path() + "resources/store");
    }

    // Looked up afresh on each call, so that a test can go on using it after killGame without
    // holding an old pointer.
    static QNAssetInfo* pack() { return AssetPackManager::getPackInfo(kMain, 1, 5); }
    static RoomData* room(int id) { return user()->getRoomData(kMain, 1, id); }

    // Gives building 1 the rooms 1 to 9, each with an empty description. The commas go before
    // every entry but the first: "1,2,3" for the ids and "1": {},"2": {} for the rooms.
    void configureNineRooms() {
        std::string rooms, ids;
        for (int id = 1; id <= 9; ++id) {
            ids += (id > 1 ? "," : "") + std::to_string(id);
            rooms += (id > 1 ? ",\"" : "\"") + std::to_string(id) + "\": {}";
        }
        configure("Buildings/BuildingPack1.bin", R"({"1": {"Rooms": [)" + ids + "]}}");
        configure("Rooms/RoomPack1_1.bin", '{' + rooms + '}');
    }
    // The error is the number, as text, that the phone will give for the failed download. Both
    // settings stay in force afterwards, so later requests fail as well until they are changed.
    void failWith(const char* error) {
        setPhone("pack", "fail");
        setPhone("pack.error", error);
        AssetPackManager::loadPack(pack(), true);
        wait();
    }
    static void reportStatus(const std::string& name, int status, int error) {
        Java::call(kJavaPacks, "jniCallbackAssetUpdated", "(Ljava/lang/String;IJJI)V", name, status, 0LL, 0LL, error);
    }
    // Reports the end of a download with status 8; an empty folder means that the phone names no
    // place for the pack.
    static void reportCompletion(const std::string& name, const std::string& folder) {
        Java::call(kJavaPacks, "jniCallbackAssetCompleted", "(Ljava/lang/String;Ljava/lang/String;IJJ)V", name, folder,
                   8, 0LL, 0LL);
    }
};

}

TEST_F(AssetPackTest, PacksThreeRoomsTogether) {
    struct Case {
        int building, room;
        const char* name;
    };
    // From the fifth room on, the pack number is (room - 1) / 3 + 1 in whole numbers: room 5 gives
    // 2 and room 10 gives 4. Room 4 of the first building has no pack, although the same sum would
    // give 2.
    for (const Case& one :
         {Case{1, 4, ""}, {1, 5, "MainRoomPack1_2"}, {2, 3, "MainRoomPack2_1"}, {2, 10, "MainRoomPack2_4"}})
        EXPECT_EQ(AssetPackManager::getRoomPackName(kMain, one.building, one.room), one.name);
    EXPECT_EQ(AssetPackManager::getPackInfo(kMain, 1, 6), pack());
    EXPECT_FALSE(AssetPackManager::getPackInfo(StoryBuildingType::Snow, 101, 7));
    EXPECT_EQ(AssetPackManager::getRoomAssetDirectory(kMain, 2, 10), "Story/Building2/Room2_10");
}

TEST_F(AssetPackTest, DownloadsOnceAndFindsThePackAtTheNextStart) {
    EXPECT_EQ(pack()->getStatus(), NotRequested);
    AssetPackManager::loadPack(pack(), true);
    EXPECT_EQ(pack()->getStatus(), Requested);
    wait(0.5);
    EXPECT_EQ(pack()->getStatus(), Downloading);
    EXPECT_EQ(pack()->getTotalMBSize(), 1);
    EXPECT_EQ(pack()->getDownloadedPercent(), 0.5);
    // Three more requests during the download. Only the change from a silent request to one the
    // player waits for leaves a line, and only once, as the two lines expected at the end show.
    for (bool silent : {true, false, false}) AssetPackManager::loadPack(pack(), silent);
    wait();
    EXPECT_EQ(pack()->getStatus(), Ready);

    killGame();
    // The pack is already on the phone, so this request adds no third line to the log.
    AssetPackManager::loadPack(pack(), false);
    EXPECT_NE(pack()->fullPathForFile("Story/Sofa.webp"), "");
    EXPECT_EQ(said("packs"), (Texts{"Asked for MainRoomPack1_2, silently", "The player waits for MainRoomPack1_2"}));
}

TEST_F(AssetPackTest, WaitsForThePlayersLeave) {
    setPhone("pack", "confirm");
    AssetPackManager::loadPack(pack(), false);
    // Far longer than the download takes without a confirmation, so the status shows that the pack
    // is really held back.
    wait(10);
    EXPECT_EQ(pack()->getStatus(), WaitingForConfirmation);
    AssetPackManager::tryToShowConfirmationDialog();
    wait();
    EXPECT_TRUE(pack()->isReady());
}

TEST_F(AssetPackTest, ReportsOneKindOfFailureInFiveMinutes) {
    failWith("7");
    EXPECT_EQ(pack()->getStatus(), Failed);
    EXPECT_EQ(pack()->getErrorCode(), QNAssetErrorCode::InsufficientStorage);
    EXPECT_EQ(said("analytics"), Texts{"assetErrorReport 7 1 MainRoomPack1_2"});

    // All of these fall within five minutes of the first report and stay silent, but they are
    // counted for the next one.
    for (const char* error : {"9", "7", "9"}) failWith(error);
    // Repeats the error of a download that has already failed. It must not raise the count: error
    // 9 is later reported with 2, for the two downloads that ended with it, not 3.
    reportStatus("MainRoomPack1_2", 4, 9);
    EXPECT_EQ(said("analytics"), Texts());

    killGame();
    // The limit outlives the restart, so the time has to pass before anything can be reported
    // again.
    wait(300);
    failWith("0");
    EXPECT_EQ(said("analytics"), Texts()) << "no error to speak of";
    failWith("7");
    EXPECT_EQ(said("analytics"), Texts{"assetErrorReport 9 2 MainRoomPack1_2"}) << "each download counts once";

    fetch({{"asset_report_enable", "false"}});
    // Longer than the limit, so that only the switch can be the cause of the silence.
    wait(301);
    failWith("7");
    EXPECT_EQ(said("analytics"), Texts());
}

TEST_F(AssetPackTest, DoesNotWaitForTheDiskWithItsReports) {
    Disk disk;
    // No write gets done from here on. The first report must still go out, and the second failure
    // must still be held back by it.
    disk.setStandingStill(true);
    for (const char* error : {"7", "9"}) failWith(error);
    EXPECT_EQ(said("analytics"), Texts{"assetErrorReport 7 1 MainRoomPack1_2"});
}

TEST_F(AssetPackTest, ReportsAfreshWhenItsRecordsAreDamaged) {
    const std::string file = Files::getWritablePath() + "assetreport.bin";
    for (const char* error : {"7", "9"}) failWith(error);
    said("analytics");
    const std::string good = Files::readText(file);
    // A properly written save whose values are of unexpected kinds, so that reading fails at the
    // fields and not at the file.
    writeSave("assetreport.bin", R"({"0":"x","1":[3,null,[]]})");
    const std::string ofWrongKinds = Files::readText(file);
    writeSave("assetreport.bin", fieldsOf(user()));
    const std::string anothers = Files::readText(file);

    // In turn: an empty file, one cut in half, garbage of the right length, wrong kinds of values,
    // and the fields of another save.
    for (const std::string& damaged :
         {std::string(), good.substr(0, good.size() / 2), std::string(good.size(), 'x'), ofWrongKinds, anothers}) {
        // The game ends before the file is replaced, so that the next one has to read the damaged
        // records.
        killGame();
        Files::writeText(damaged, file);
        failWith("7");
        EXPECT_EQ(said("analytics"), Texts{"assetErrorReport 7 1 MainRoomPack1_2"});
        killGame();
        failWith("7");
        EXPECT_EQ(said("analytics"), Texts()) << "the file is whole again, and knows of the last report";
    }
}

TEST_F(AssetPackTest, TakesOddReportsCalmly) {
    Java::call(kJavaPacks, "jniCallbackAssetDidLoadInfo", "(Ljava/lang/String;JJ)V", "", 5LL, 5LL);
    reportStatus("", 4, 1);
    reportCompletion("", "");
    // A name that was never asked for gets an entry of its own, which keeps the status number just
    // as it came.
    reportStatus("Unheard", -3, 0);
    EXPECT_EQ(QNAssetManager::sharedInstance()->getAssetInfo("Unheard")->getStatus(), QNAssetStatus{-3});

    // Completion without a folder counts as a failure and is reported as error 21.
    reportCompletion("MainRoomPack1_2", "");
    EXPECT_EQ(pack()->getStatus(), Failed);
    EXPECT_EQ(said("analytics"), Texts{"assetErrorReport 21 1 MainRoomPack1_2"});
    reportStatus("MainRoomPack1_2", 8, 0);
    EXPECT_EQ(pack()->getStatus(), NotInstalled) << "ready, but nowhere to be found";

    // Lasts to the end of the test; the request fails at once, without any wait.
    const WithoutJava missing;
    AssetPackManager::loadPack(pack(), false);
    EXPECT_EQ(pack()->getStatus(), Failed);
}

TEST_F(AssetPackTest, GoesBackToTheLastRoomThatCanBeShown) {
    configureNineRooms();
    ASSERT_TRUE(room(9));

    EXPECT_FALSE(AssetPackManager::isRoomAssetReady(room(5)) || AssetPackManager::isRoomAssetReady(nullptr));
    // Rooms 5 to 8 still lack their packs, so the search from 9 goes back to 4. Once the second
    // pack is there, it stops at 6.
    EXPECT_EQ(AssetPackManager::getMainPreviousReadyRoom(room(9)), room(4));
    AssetPackManager::loadPack(pack(), true);
    wait();
    EXPECT_EQ(AssetPackManager::getMainPreviousReadyRoom(room(9)), room(6));
    // Nothing comes before room 1, so it is its own answer, and it also serves when no room is
    // given.
    EXPECT_EQ(AssetPackManager::getMainPreviousReadyRoom(room(1)), room(1));
    EXPECT_EQ(AssetPackManager::getMainPreviousReadyRoom(nullptr), room(1));
}

TEST_F(AssetPackTest, IsAskedForBehindTheLogoWhenThePlayersRoomNeedsIt) {
    configureNineRooms();
    user()->unlockRoom(room(5));
    user()->setCurrentRoomData(room(5));
    // A fixed step makes three frames cover the same game time on any machine.
    Director::sharedInstance()->setFixedStep(1.0 / 60);
    Director::sharedInstance()->setDrawingFrames(false);
    GameView::surfaceChanged(1280, 720);
    for (int frame = 0; frame < 3; ++frame) GameView::drawFrame();
    // Without "silently", since the player cannot go on until this pack is there.
    EXPECT_EQ(said("packs"), Texts{"Asked for MainRoomPack1_2"});
}

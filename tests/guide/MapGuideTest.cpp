/*
 * Plays the tutorials of the merge map as a player would, by taps and drags on the running game. A
 * test first prepares a save in which just the chosen tutorials are still to come, then starts the
 * game, waits for each step by its text and does what the step asks, or something else. It ends by
 * checking that the map is free again or that the right screen has opened. Waiting for a step
 * before touching matters, since touches are refused while the map is still moving.
 */
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/player/UserData.h"
#include "data/player/progress/DialogData.h"
#include "data/player/rewards/Reward.h"
#include "guide/MergeGuideLayer.h"
#include "guide/model/RoomGuideData.h"
#include "guide/story/DialogLayer.h"
#include "home/scene/MainLayer.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "level/begin/LevelBeginAlert.h"
#include "merge/dialogs/help/MergeBuildHelpAlert.h"
#include "merge/dialogs/rewards/MergeBuildRewardAlert.h"
#include "merge/dialogs/rewards/MergeCloudRewardAlert.h"
#include "merge/dialogs/rewards/MergeGuideRewardAlert.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeArea.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "tests/support/home/MapTest.h"
#include "tests/support/home/Newcomer.h"

#include <algorithm>

namespace {

class MapGuide : public MapTest {
protected:
    // Where the tutorials put or find things.
    static constexpr Tile kBox{2, 1};
    // The opened box lays its three daisies here. Rows from land() are indexed by y, so a merge on
    // the second tile shows in row 2 as ".. .. d2".
    static constexpr Tile kDaisies[] = {{0, 2}, {2, 2}, {3, 2}};
    static constexpr Tile kStar{-3, 3};
    static constexpr Tile kDiamond{1, -2}, kTimber{2, -2};

    static MergeLevelBox* boxes() { return MergeData::current()->getLevelBoxData(); }

    // A player who has yet to see these tutorials, and no others. The areas up to that one are healed and claimed.
    void prepareFor(std::vector<GuideScene> scenes, int areas = 1, const std::function<void()>& more = nullptr) {
        prepare([&] {
            sample::reachLevel(9);
            // Marks the other introductions as seen, so that none of them gets in ahead of the
            // tutorial under test.
            sample::skipIntroductions(scenes);
            user()->setLastMainSceneType(MainSceneType::MergeMap);
            MergeData::current()->getGardenData()->forceToOpen();
            mapData()->checkLandHealAndUnlock();
            // The first area needs no unlocking, so counting starts at 2: with areas = 3 the loop
            // unlocks, claims and heals twice.
            for (int area = 2; area <= areas; ++area) {
                mapData()->checkUnlockNextArea()->claimRewards();
                for (MergeTile* tile : mapData()->getAllHealingTiles()) mapData()->healTile(tile, 100);
            }
            // Runs last, so a test can override what was set above, such as the level reached.
            if (more) more();
        });
    }

    // Until the guide has said it.
    void awaitStep(const std::string& step) {
        // The guide may exist but sleep between two steps, so finding it is not enough.
        until([] { return find<GuideBase>() && !find<GuideBase>()->isSleep(); }, "step " + step);
        await("RoomGuide." + step);
        seconds(1.4);
        draw("MapGuide." + step);
    }

    // Waits for the alert, gives it two seconds to settle, and leaves it with the back button.
    template <class Alert> void close() {
        await<Alert>();
        seconds(2);
        pressBack();
        awaitGone<Alert>();
    }

    void awaitFreedom() {
        // The guide can vanish before its task ends, so both have to be gone. A map that is still
        // locked after that fails the test.
        until([] { return !home()->getRunningTask() && !find<GuideBase>(); }, "the end of the tutorial");
        awaitRest();
        EXPECT_FALSE(map()->isLock());
    }

    void tapButton(MainMenuItemType type) { tap(home()->getButtonLayer()->getItem(type)); }

    // Stops with the build tip open. The guide layer is gone by then, but the tutorial itself goes
    // on until the tip is dealt with.
    void followStarToBuildTip() {
        prepareFor({GuideScene::BuildGarden}, 2);
        start();
        awaitStep("10_1");
        tapTile(kStar);
        awaitStep("10_2");
        tapAt(map()->getAllBuildHammers().front()->getHammerWorldPosition());
        awaitGone<GuideBase>();
        seconds(1);
    }
};

TEST_F(MapGuide, LeadsAPlayerWhoBeginsInTheGardenThroughALevelABoxAndAMerge) {
    setPhone("group", "3");
    prepare([] { DataManager::sharedAppInfo()->acceptPrivacyConsent(); });
    start();
    Newcomer newcomer(*this);
    // The newcomer acts until the first map tutorial shows up. The limit of 400 turns keeps a
    // stuck game from looping forever; the wait for step 7_1 then fails.
    for (int turn = 0; turn < 400 && !find<MergeGuideLayer>(); ++turn) newcomer.act();
    EXPECT_EQ(user()->getUnlockedLevelID(), 2);

    awaitStep("7_1");
    tapButton(MainMenuItemType::MergeLevelBox);
    awaitStep("7_2");
    // A tap on some other tile must not upset the step, which still waits for the box.
    tapTile({4, 4});
    tapTile(kBox);
    awaitStep("7_3");

    const Rows before = land();
    // Neither drag is the merge that is asked for: one moves a daisy within the pair, the other
    // puts the single one elsewhere. Both must leave the land as it was.
    dragItem(kDaisies[1], kDaisies[2]);
    dragItem(kDaisies[0], {0, 0});
    awaitRest();
    EXPECT_EQ(land(), before);
    dragItem(kDaisies[0], kDaisies[1]);
    awaitStep("7_4");
    EXPECT_EQ(land()[2], ".. .. d2");

    tapButton(MainMenuItemType::Play);
    close<LevelBeginAlert>();
    awaitStep("8_1");
    tapAt(map()->getNextAreaLockWorldPosition());
    close<MergeCloudRewardAlert>();
    // Claiming the cloud's reward has opened the next area, whose tiles now wait to be healed.
    EXPECT_FALSE(mapData()->getAllHealingAreas().empty());
}

TEST_F(MapGuide, GoesOnWithTheBoxThatWasLeftOnItsTileAndSparesPlayersFromTheRoomsThePlayButton) {
    prepareFor({GuideScene::MergeLevelBox}, 1, [] { boxes()->reward(1, true); });
    start();
    awaitStep("7_1");
    tapButton(MainMenuItemType::MergeLevelBox);
    awaitStep("7_2");
    // Leaves with the box already on its tile. The next start has to go on at 7_2 and not ask for
    // a second box.
    quit();
    start();
    awaitStep("7_2");
    tapTile(kBox);
    awaitStep("7_3");
    dragItem(kDaisies[0], kDaisies[2]);
    awaitFreedom();
    // The merged item appears where the daisy was dropped, here the third tile and not the second.
    EXPECT_EQ(land()[2], ".. .. .. d2");
}

TEST_F(MapGuide, GivesUpTheMergeWhenItsTilesAreTaken) {
    prepareFor({GuideScene::MergeLevelBox}, 1, [] {
        boxes()->reward(1, true);
        MergeLandTilePage* page = mapData()->getFirstMainTilePage();
        // Occupies the tile of the second daisy before the tutorial starts. Tile constants count
        // from kCorner, which has to be added when the page is asked directly.
        page->addActiveItem(itemOf("s1"), page->getMergeTile(kCorner + kDaisies[1].x, kCorner + kDaisies[1].y));
    });
    start();
    awaitStep("7_1");
    tapButton(MainMenuItemType::MergeLevelBox);
    awaitStep("7_2");
    tapTile(kBox);
    awaitFreedom();
    // No daisy may be lost, and the tutorial counts as complete, so it will not come back to a
    // layout it cannot use.
    EXPECT_EQ(countOf("d1"), 3);
    EXPECT_TRUE(user()->getRoomGuideData(GuideScene::MergeLevelBox)->isComplete());
}

TEST_F(MapGuide, WelcomesAPlayerBackWithABoxForEverySecondLevel) {
    setPhone("group", "3");
    prepareFor({GuideScene::MergeLevelBox}, 1, [] { user()->getDialogData()->setIsDialogOldGardenComplete(false); });
    start();
    await<DialogLayer>();
    // The comma taps on each poll and then looks for the gift, which clicks through a dialog of
    // any length.
    until([this] { return tapAt({150, 215}), find<MergeGuideRewardAlert>(); }, "the gift");
    close<MergeGuideRewardAlert>();
    awaitStep("7_1-2");
    // Level 9 is reached, so eight are done, and every second one brings a box: 8 / 2 = 4.
    EXPECT_EQ(boxes()->getDisplayValue(), 4);
    tap("Common.Skip");
    awaitFreedom();
    // Skipping must not cost the player the boxes; the button still puts one on the map.
    press(MainMenuItemType::MergeLevelBox);
    EXPECT_EQ(countOf("B1"), 1);
}

TEST_F(MapGuide, PointsAtPlayOnceThatIsBackFromTheStory) {
    prepareFor({GuideScene::StartLevel}, 1, [] {
        // Replaces the level 9 that prepareFor has set, as this tutorial belongs to the first
        // level.
        sample::reachLevel(UserData::kInitUnlockedLevelID);
        user()->getDialogData()->setIsDialogGardenComplete(false);
    });
    start();
    await<DialogLayer>();
    until([this] { return tapAt({150, 215}), find<GuideBase>(); }, "the tutorial");
    awaitStep("5_1");
    tapButton(MainMenuItemType::Play);
    await<LevelBeginAlert>();
}

TEST_F(MapGuide, LeadsFromTheStarToTheFirstBuilding) {
    followStarToBuildTip();
    tap("Common.Build");
    close<MergeBuildRewardAlert>();
    awaitFreedom();
    // The build must have reached the model, not just shown its reward.
    EXPECT_TRUE(mapData()->getFirstLandBuildData()->isSlotActive(1));
}

TEST_F(MapGuide, LetsGoOfAPlayerWhoClosesTheBuildTip) {
    followStarToBuildTip();
    tap("Close0.webp");
    awaitFreedom();
}

TEST_F(MapGuide, AcceptsATapOnAStarThroughTheTreeInFrontOfIt) {
    prepareFor({GuideScene::BuildGarden}, 2);
    start();
    awaitStep("10_1");
    const Tile inFront{kStar.x, kStar.y - 1};
    putDown(itemOf("o5"), inFront);
    const Vec2 covered = (itemAt(kStar)->getCenterWorldPosition() + itemAt(inFront)->getCenterWorldPosition()) / 2;
    // Makes sure that the two pictures really overlap at this point. Otherwise the tap would hit
    // the star alone and prove nothing.
    ASSERT_TRUE(itemAt(kStar)->containsPoint(covered) && itemAt(inFront)->containsPoint(covered));
    tapAt(covered);
    awaitStep("10_2");
}

TEST_F(MapGuide, LetsGoOfAPlayerWhoAsksForHelpWithBuilding) {
    followStarToBuildTip();
    tap("MergeUI/BuildTip/Help.png");
    // The help alert opens over the tip while the tutorial is still on, and closing it must end
    // the tutorial.
    EXPECT_TRUE(home()->isGuiding());
    close<MergeBuildHelpAlert>();
    awaitFreedom();
}

TEST_F(MapGuide, ShowsTheDiamondAndThenTheBubble) {
    // The two rewarded items wait in the bubble. A single tap on it in the second tutorial has to
    // bring both onto the map.
    prepareFor({GuideScene::MergeDiamond, GuideScene::MergeMainBubble}, 3,
               [] { user()->addReward(Reward::create(itemOf("s4"), 2), false); });
    start();
    awaitStep("14_1");
    dragItem(kDiamond, kTimber);
    awaitStep("9_1");
    EXPECT_EQ(countOf("t4"), 1);
    tapButton(MainMenuItemType::MergeBubble);
    awaitFreedom();
    EXPECT_EQ(countOf("s4"), 2);
}

TEST_F(MapGuide, PointsAtTheCloudsAsSoonAsAMergeHasHealedTheLastTile) {
    // Opens the second area but leaves its tiles unhealed, unlike a call with areas = 2, so that
    // the merge below can heal the last one.
    prepareFor({GuideScene::MergeUnlockArea}, 1, [] { mapData()->checkUnlockNextArea()->claimRewards(); });
    startOnMap();
    layOut({"d1 d1 .. d1"});
    dragItem({3, 0}, {0, 0});
    awaitStep("8_1");
    tapAt(map()->getNextAreaLockWorldPosition());
    close<MergeCloudRewardAlert>();
    awaitFreedom();
}

TEST_F(MapGuide, TakesNoTouchWhileTheMapMovesToItsFirstStep) {
    prepareFor({GuideScene::MergeUnlockArea}, 1, [] { mapData()->checkUnlockNextArea()->claimRewards(); });
    startOnMap();
    layOut({"d1 d1 .. d1"});
    dragItem({3, 0}, {0, 0});
    until([] { return home()->isGuiding(); }, "the tutorial");
    seconds(1);
    // The test needs the gap in which the tutorial has begun but its layer is not there yet. If
    // the layer had already come, the tap would test something else.
    ASSERT_FALSE(find<GuideBase>());
    const MergeArea* covered = mapData()->getNextAreaToUnlock();
    tapAt(map()->getNextAreaLockWorldPosition());
    // The area is still the next one to unlock, so the tap on its lock was ignored.
    EXPECT_EQ(mapData()->getNextAreaToUnlock(), covered);
    awaitStep("8_1");
}

TEST_F(MapGuide, OpensTheCastleAfterTheTenthLevel) {
    setPhone("group", "3");
    // Level 11 reached means that ten are done.
    prepareFor({GuideScene::OpenCastle}, 1, [] { sample::reachLevel(11); });
    start();
    awaitStep("11_1");
    tapButton(MainMenuItemType::Castle);
    await<MainLayer>();
}

}

/*
 * Plays the tutorials of the rooms and the start screen through taps on the running game. Each
 * test puts the player into a room with one tutorial reopened, starts the game and follows the
 * steps as their texts appear. Along the way it taps buttons that a step should block, and
 * afterwards it checks that they work again. A tutorial is over only when both its layer and its
 * task are gone, which is what awaitFreedom waits for.
 */
#include "data/player/progress/DialogData.h"
#include "data/player/rewards/CrownData.h"
#include "events/collect/MysteryDetailBubble.h"
#include "events/rooms/snow/SnowRoomBuildItem.h"
#include "guide/RoomGuideLayer.h"
#include "guide/model/RoomGuideData.h"
#include "guide/story/DialogLayer.h"
#include "guide/tasks/GuideTask.h"
#include "home/items/MainGardenItem.h"
#include "home/scene/MainLayer.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "home/tasks/MainTaskController.h"
#include "level/begin/LevelBeginAlert.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "puzzle/scene/GameLayer.h"
#include "rooms/dialogs/DesignAlert.h"
#include "rooms/view/SkinSelectorButton.h"
#include "rooms/view/SkinSelectorItem.h"
#include "rooms/view/SlotBuildItem.h"
#include "rooms/view/SlotIconItem.h"
#include "tests/support/Existing.h"
#include "tests/support/home/PlayerSteps.h"
#include "tests/support/home/RoomTest.h"

namespace {

class RoomGuideTest : public RoomTest {
protected:
    // A spot away from the controls, for steps that go on at any tap.
    static constexpr Vec2 kAnywhere{150, 215};

    static MainLayerBase* home() { return find<MainLayerBase>(); }
    static Node* button(MainMenuItemType type) { return home()->getButtonLayer()->getItem(type); }

    static void reopen(GuideScene scene) {
        // The dictionary holds nothing but the scene, so reading it puts the other fields,
        // completion among them, back to what a missing entry gives.
        quarn2d::QNDictionary* fresh = quarn2d::QNDictionary::create();
        quarn2d::QNDicCoding::setEncodeIntValue(fresh, static_cast<int>(scene), RoomGuideData::kCoderKeyGuideScene);
        user()->getRoomGuideData(scene)->initWithDictionary(fresh);
    }
    // As `startIn`, but the tutorial is still to come.
    void startBefore(GuideScene scene, int building, const std::function<void()>& change) {
        prepare([&] {
            moveInto(room(building, 1));
            reopen(scene);
            // Comes after the room and the tutorial are set, so that a test can still change
            // either, even the scene the game starts in.
            change();
        });
        start();
    }
    // Until she has said it all.
    void hear(const std::string& step) {
        until([&] { return find<RoomGuideLayer>() && shows("RoomGuide." + step); }, "step " + step);
        // Gives her time to finish the text, because a tap during it might not count for the step.
        seconds(2);
        draw("RoomGuide." + step);
    }
    void awaitFreedom() {
        // The task can outlast the layer, for instance while a dialog that the guide led to is
        // open.
        until([] { return !find<RoomGuideLayer>() && !dynamic_cast<GuideTask*>(home()->getRunningTask()); }, "the end");
    }
};

TEST_F(RoomGuideTest, BuildsTheFirstSlotWithThePlayerAndGivesEveryButtonBack) {
    startBefore(GuideScene::BuildRoom, 1, [] { give("10_1"); });
    hear("4_1");
    tapAt(kAnywhere);
    hear("4_2");
    // Step 4_2 asks for the slot's icon, so a touch on Play must open nothing.
    tapAt(middleOf(button(MainMenuItemType::Play)));
    EXPECT_FALSE(find<LevelBeginAlert>());
    tap(find<SlotIconItem>());
    hear("4_3");
    tap(find<SlotBuildItem>());
    hear("4_4");
    EXPECT_FALSE(find<SkinSelectorButton>()) << "a skin has to be tried first";
    // Picks the last of the skins offered, which is the skin 3 that the slot is checked for below.
    tap(onScreen::all<SkinSelectorItem>().back());
    seconds(0.5);
    draw("RoomGuide.4_4b");
    tap(find<SkinSelectorButton>());
    hear("4_5");
    tapAt(kAnywhere);
    await<DesignAlert>();
    tapAt(kAnywhere);
    hear("4_6");
    tap(button(MainMenuItemType::Play));
    await<LevelBeginAlert>();
    awaitGone<RoomGuideLayer>();
    pressBack();
    awaitFreedom();

    EXPECT_EQ(room(1, 1)->getSlot(1)->getRealSelectSkinID(), 3);
    seconds(2);
    draw("RoomGuide.After");
    // The guide hides or blocks these while it runs, so they have to be back once it ends.
    for (MainMenuItemType type : {MainMenuItemType::Crown, MainMenuItemType::Play})
        EXPECT_TRUE(button(type)->isShown());
    tap(button(MainMenuItemType::Play));
    await<LevelBeginAlert>();
}

TEST_F(RoomGuideTest, CanBeSkippedButNotWhileItIsStillComing) {
    startBefore(GuideScene::BuildSnowRoom, 101, [] { give("35_3"); });
    await<RoomGuideLayer>();
    // The layer is there but has not spoken yet. This early tap on Skip has to be ignored, or step
    // 15_1 would never be heard.
    frames(3);
    tap("Common.Skip");
    hear("15_1");
    tap("Common.Skip");
    awaitFreedom();
    EXPECT_TRUE(user()->getRoomGuideData(GuideScene::BuildSnowRoom)->isComplete());
    // Building has to work again after the skip, and the changed room shows that it does.
    tap(find<SnowRoomBuildItem>());
    EXPECT_FALSE(room(101, 1)->isAllOld());
}

TEST_F(RoomGuideTest, LetsNobodyBuildInTheMomentBeforeItComes) {
    startBefore(GuideScene::BuildSnowRoom, 101, [] { give("35_3"); });
    // The test is about the moment before the layer appears, so it must not be there yet.
    ASSERT_FALSE(find<RoomGuideLayer>());
    tapAt(middleOf(find<SnowRoomBuildItem>()));
    // Nothing was built, so the tutorial will still find the slots that it explains.
    EXPECT_TRUE(room(101, 1)->isAllOld());
}

TEST_F(RoomGuideTest, LeadsThroughTheSnowRoomToTheLevelThatItsLastSlotNeeds) {
    startBefore(GuideScene::BuildSnowRoom, 101, [] { give("35_3"); });
    for (const char* step : {"15_1", "15_2"}) {
        hear(step);
        // Each of the first two steps asks for one building, and the tap on it leads to the next
        // step.
        tap(find<SnowRoomBuildItem>());
    }
    hear("15_3");
    tap(button(MainMenuItemType::Play));
    await<LevelBeginAlert>();
    pressBack();
    awaitFreedom();
}

TEST_F(RoomGuideTest, UnlocksTheGardenWhenItsLevelIsReached) {
    startBefore(GuideScene::EnterGarden, 1, [] { sample::reachLevel(MergeGardenData::kUnlockLevel); });
    hear("13_1");
    // Opening the garden does not wait for the tap: it is already unlocked when the step is shown.
    EXPECT_TRUE(user()->getMergeData()->getGardenData()->isOpen());
    EXPECT_FALSE(existing(find<MainGardenItem>())->isLocked());
    // This tutorial cannot be skipped, and the garden is the way out of it; Play stays blocked
    // until then.
    EXPECT_FALSE(shows("Common.Skip"));
    EXPECT_TRUE(home()->isTaskEnableButton(MainMenuItemType::Garden));
    tapAt(middleOf(button(MainMenuItemType::Play)));
    EXPECT_FALSE(find<LevelBeginAlert>());
    tap(find<MainGardenItem>());
    await<MainMapLayer>();
    EXPECT_TRUE(user()->getRoomGuideData(GuideScene::EnterGarden)->isComplete());
}

TEST_F(RoomGuideTest, LeadsToTheFirstLevelOnceAVisitAndOnlyWithALife) {
    startBefore(GuideScene::StartLevel, 1, [] { sample::reachLevel(UserData::kInitUnlockedLevelID); });
    hear("5_1");
    // The coin button is not part of the step. Touching it must not keep Play from opening the
    // level dialog afterwards.
    tapAt(middleOf(button(MainMenuItemType::Coin)));
    tap(button(MainMenuItemType::Play));
    await<LevelBeginAlert>();
    EXPECT_TRUE(dynamic_cast<GuideTask*>(home()->getRunningTask())) << "Nothing pops up over the dialog";
    pressBack();
    awaitFreedom();
    seconds(2);
    // Going back from the dialog ends the tutorial for this visit. Only the restart below brings
    // it up again.
    EXPECT_FALSE(find<RoomGuideLayer>());
    tap(button(MainMenuItemType::Play));
    await<LevelBeginAlert>();

    restart();
    hear("5_1");
    // Without a life no level can be started, so after another restart the tutorial must stay
    // away. The two seconds give it the chance to appear wrongly.
    progress::setLives(0);
    restart();
    seconds(2);
    EXPECT_FALSE(find<RoomGuideLayer>());
}

TEST_F(RoomGuideTest, ExplainsTheFirstOneShotLevelAndGivesItsDialogBack) {
    progress::offerNoVideoAtFirst(*this);
    startBefore(GuideScene::OneShotLevel, 1, [] {
        progress::reach(LevelDifficulty::OneShot);
        progress::startTreasureCollect();
    });
    until([this] {
        // Closes whatever alerts greet the player. One that is already on its way out is left
        // alone, so that back is not pressed a second time for it.
        if (auto* greeting = find<quarn2d::QNAlertBase>(); greeting && !greeting->isDismissing()) pressBack();
        return !home()->getRunningTask() && home()->getButtonLayer()->didShowNormalItems();
    });
    tap(button(MainMenuItemType::Play));
    hear("6_1");
    // While the guide speaks, a touch on the dialog's Play button only leads to the next step and
    // does not start the level.
    tapAt(middleOf(onScreen::findButton("Common.Button.Play")));
    hear("6_2");
    EXPECT_TRUE(find<MysteryDetailBubble>());
    tapAt(kAnywhere);
    awaitGone<RoomGuideLayer>();
    // The bubble belongs to step 6_2 and has to go with the guide. The dialog stays open, and its
    // Play button now starts the level.
    EXPECT_FALSE(find<MysteryDetailBubble>());
    draw("RoomGuide.AfterOneShot");
    tap("Common.Button.Play");
    await<GameLayer>();
}

// Who begins in the garden comes into the castle for one slot, and is then led back.
TEST_F(RoomGuideTest, LeadsAVisitorFromTheGardenBackToIt) {
    startBefore(GuideScene::BuildRoom, 1, [] {
        give("10_1");
        sample::reachLevel(9);
        user()->getDialogData()->setIsDialogLivingRoomComplete(false);
        user()->getMergeData()->getGardenData()->forceToOpen();
        // Overrides the room that startBefore has moved into, so the game opens on the merge map.
        user()->setLastMainSceneType(MainSceneType::MergeMap);
    });
    await<MainMapLayer>();
    // The castle button can be used only after the tasks of the start are done and the buttons
    // have come in.
    until([] { return !home()->getRunningTask() && home()->getButtonLayer()->didShowNormalItems(); });
    tap(button(MainMenuItemType::Castle));
    await<DialogLayer>();
    seconds(1.2);
    tap("Common.Skip");
    hear("4_1");
    tapAt(kAnywhere);
    hear("4_2");
    // Skipping the building lesson does not strand the visitor: the step that leads back to the
    // garden follows at once.
    tap("Common.Skip");
    hear("12_1");
    tapAt(middleOf(button(MainMenuItemType::Play)));
    EXPECT_FALSE(find<LevelBeginAlert>());
    tap(find<MainGardenItem>());
    await<MainMapLayer>();
}

}

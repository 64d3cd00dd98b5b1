#include "data/player/rewards/CrownData.h"
#include "events/rooms/snow/SnowRoomBuildItem.h"
#include "guide/RoomGuideLayer.h"
#include "guide/model/RoomGuideData.h"
#include "guide/tasks/GuideTask.h"
#include "home/items/places/MainGardenItem.h"
#include "home/scene/MainLayer.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/tasks/MainTaskController.h"
#include "level/begin/LevelBeginAlert.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "rooms/dialogs/DesignAlert.h"
#include "rooms/view/SkinSelectorButton.h"
#include "rooms/view/SkinSelectorItem.h"
#include "rooms/view/SlotBuildItem.h"
#include "rooms/view/SlotIconItem.h"
#include "tests/support/RoomTest.h"

namespace {

class RoomGuideTest : public RoomTest {
protected:
    static constexpr Vec2 kAnywhere{150, 215};

    static MainLayerBase* home() { return find<MainLayerBase>(); }
    static Node* button(MainMenuItemType type) { return home()->getButtonLayer()->getItem(type); }

    // As `startIn`, but the tutorial is still to come.
    void startBefore(GuideScene scene, int building, const std::function<void()>& change) {
        prepare([&] {
            moveInto(room(building, 1));
            quarn2d::QNDictionary* fresh = quarn2d::QNDictionary::create();
            quarn2d::QNDicCoding::setEncodeIntValue(fresh, static_cast<int>(scene), RoomGuideData::kCoderKeyGuideScene);
            user()->getRoomGuideData(scene)->initWithDictionary(fresh);
            change();
        });
        start();
    }
    // Until she has said it all.
    void hear(const std::string& step) {
        until([&] { return find<RoomGuideLayer>() && shows("RoomGuide." + step); }, "step " + step);
        seconds(2);
        draw("RoomGuide." + step);
    }
    void awaitFreedom() {
        until([] { return !find<RoomGuideLayer>() && !dynamic_cast<GuideTask*>(home()->getRunningTask()); }, "the end");
    }
};

TEST_F(RoomGuideTest, BuildsTheFirstSlotWithThePlayerAndGivesEveryButtonBack) {
    startBefore(GuideScene::BuildRoom, 1, [] { give("10_1"); });
    hear("4_1");
    tapAt(kAnywhere);
    hear("4_2");
    tapAt(middleOf(button(MainMenuItemType::Play)));
    EXPECT_FALSE(find<LevelBeginAlert>());
    tap(find<SlotIconItem>());
    hear("4_3");
    tap(find<SlotBuildItem>());
    hear("4_4");
    EXPECT_FALSE(find<SkinSelectorButton>()) << "a skin has to be tried first";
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
    for (MainMenuItemType type : {MainMenuItemType::Crown, MainMenuItemType::Play})
        EXPECT_TRUE(button(type)->isShown());
    tap(button(MainMenuItemType::Play));
    await<LevelBeginAlert>();
}

TEST_F(RoomGuideTest, CanBeSkippedButNotWhileItIsStillComing) {
    startBefore(GuideScene::BuildSnowRoom, 101, [] { give("35_3"); });
    await<RoomGuideLayer>();
    frames(3);
    tap("Common.Skip");
    hear("15_1");
    tap("Common.Skip");
    awaitFreedom();
    EXPECT_TRUE(user()->getRoomGuideData(GuideScene::BuildSnowRoom)->isComplete());
    tap(find<SnowRoomBuildItem>());
    EXPECT_FALSE(room(101, 1)->isAllOld());
}

TEST_F(RoomGuideTest, LetsNobodyBuildInTheMomentBeforeItComes) {
    startBefore(GuideScene::BuildSnowRoom, 101, [] { give("35_3"); });
    ASSERT_FALSE(find<RoomGuideLayer>());
    tapAt(middleOf(find<SnowRoomBuildItem>()));
    EXPECT_TRUE(room(101, 1)->isAllOld());
}

TEST_F(RoomGuideTest, LeadsThroughTheSnowRoomToTheLevelThatItsLastSlotNeeds) {
    startBefore(GuideScene::BuildSnowRoom, 101, [] { give("35_3"); });
    for (const char* step : {"15_1", "15_2"}) {
        hear(step);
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
    EXPECT_TRUE(user()->getMergeData()->getGardenData()->isOpen());
    EXPECT_FALSE(find<MainGardenItem>()->isLocked());
    EXPECT_FALSE(shows("Common.Skip"));
    EXPECT_TRUE(home()->isTaskEnableButton(MainMenuItemType::Garden));
    EXPECT_FALSE(home()->isTaskEnableButton(MainMenuItemType::Play));
}

}

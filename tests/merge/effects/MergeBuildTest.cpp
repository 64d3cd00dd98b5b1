/*
 * Follows the slots of a building from ruin to finished picture. startBefore builds the slots
 * below the wanted one and starts the map; from then on the controller's callback collects the
 * finished slots in reported. A test starts the build with the hammer or with buildSlot, often
 * after setting its own animation for the skin, and looks at visibility, opacity and reports at
 * chosen moments. Those waits fit the animation times, so a change to one calls for a look at the
 * other.
 */
#include "engine/render/Sprite.h"
#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"
#include "merge/dialogs/rewards/MergeBuildRewardAlert.h"
#include "merge/effects/MergeBuildController.h"
#include "merge/effects/MergeBuildSlot.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/construction/MergeBuildSkinCfg.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/items/MergeItemProduceNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/land/MergeLandLayer.h"
#include "tests/support/home/MapTest.h"
#include "ui/animation/UISpineAnimation.h"

namespace {

class MergeBuild : public MapTest {
protected:
    static MergeLandBuildData* building() { return mapData()->getFirstLandBuildData(); }
    static MergeBuildController* view() { return map()->getFirstMainLandLayer()->getBuildController(); }
    // Gives the picture that the slot holds now. A build brings new sprites, so a test that wants
    // to follow the ruin has to keep its own reference from before. Items count from 1.
    static Sprite* pictureOf(int slot, int item = 1) {
        return view()->getBuildSlot(slot)->getSkinItemSprite().get(item);
    }
    static StarData* stars() { return MergeData::current()->getStarData(); }

    // Builds the slots from 1 up to the one before this: 4 builds 1, 2 and 3, while 1 builds none.
    // This happens in the prepared data, ahead of the start, so the map comes up with those slots
    // finished. The callback is set last because the controller exists only once the map is there.
    void startBefore(int slot, int starsHeld = 0) {
        prepareOnMap(9, [=] {
            for (int built = 1; built < slot; ++built) building()->activeSlotData(building()->getSlotData(built));
            stars()->reward(starsHeld, true);
        });
        startOnMap();
        view()->buildCompleteCallback = [this](MergeBuildSlotData* built) { reported.push_back(built->getSlotID()); };
    }

    // How the slot's pictures come or go in that skin, in the place of the sample's way.
    static void setInvocation(int slot, MergeBuildSkinData* skin, const char* json) {
        // Writes over the settings object that the config already holds, so the controller finds
        // the new ones there. Call it before buildSlot.
        const auto* cfg = MergeBuildSlot::findSkinCfg(building()->getSlotData(slot), skin);
        *cfg->getSkinAnimationCfg() =
            MergeBuildSkinAnimationCfg(quarn2d::QNJson::parseJson(json, false)->dictionaryValue());
    }
    // Asks for the picture in each pass instead of keeping it, since the build exchanges the
    // slot's sprites.
    void awaitShow(int slot) {
        until([=] { return pictureOf(slot)->isVisible(); }, "the ruin to go");
    }

    void bringToMiddle(const Vec2& place) {
        map()->scrollContainerPositionToCenter(map()->convertToContainerNodeSpace(place), false);
    }

    std::vector<int> reported;
};

TEST_F(MergeBuild, TheHammerTurnsStarsIntoABuildingThatProduces) {
    startBefore(2, 17);
    const RefPtr<Sprite> ruin = pictureOf(2);
    MergeBuildHammerNode* hammer = map()->getAllBuildHammers().front();
    bringToMiddle(hammer->getHammerWorldPosition());
    // The position is asked for a second time, because centring the map has moved the hammer.
    tapAt(hammer->getHammerWorldPosition());
    seconds(1);
    tap("Common.Build");
    seconds(1.1);
    draw("MergeBuild.Stars");
    // The build costs 12 of the 17 stars, and the real value drops to 5 at once. The displayed one
    // follows step by step: here 6 of the 12 have been counted off, which gives 11.
    EXPECT_EQ(stars()->getRealValue(), 5);
    EXPECT_EQ(stars()->getDisplayValue(), 11);
    await<MergeBuildRewardAlert>();
    EXPECT_EQ(stars()->getDisplayValue(), 5);
    pressBack();
    awaitGone<MergeBuildRewardAlert>();
    // The ruin is out of the scene, and only the test's reference keeps it alive for this
    // question.
    EXPECT_FALSE(ruin->getParent());
    EXPECT_TRUE(pictureOf(2)->isShown());

    Node* producer = await<MergeItemProduceNode>();
    bringToMiddle(middleOf(producer));
    draw("MergeBuild.Built");
    tap(producer);
    awaitRest();
    EXPECT_EQ(countOf("c1"), 8);
}

TEST_F(MergeBuild, NewPicturesComeInTurnAndASecondRequestIsIgnored) {
    startBefore(3);
    // Actions lists a picture and its action by turns, so picture 1 comes first and picture 2
    // after it.
    setInvocation(3, building()->getSelectedSkin(), R"({"DisplayType": 1, "Actions": "1,12,2,1"})");
    const RefPtr<Sprite> ruin = pictureOf(3);
    view()->buildSlot(building()->getSlotData(3));
    // Comes while slot 3 is still being built and must have no effect: slot 4 keeps its old skin
    // and is not reported.
    view()->buildSlot(building()->getSlotData(4));
    awaitShow(3);
    seconds(0.15);
    // Picture 1 has already finished, but picture 2 is not to be seen before its own turn.
    EXPECT_EQ(pictureOf(3, 1)->getRunningActionCount(), 0);
    EXPECT_FALSE(pictureOf(3, 2)->isVisible());
    until([] { return pictureOf(3, 2)->isVisible(); }, "the second picture");
    // Still faint at the moment it becomes visible, so it fades in instead of appearing at full
    // strength.
    EXPECT_LT(pictureOf(3, 2)->getOpacity(), 100);
    EXPECT_TRUE(reported.empty());
    seconds(3);
    EXPECT_EQ(reported, std::vector{3});
    EXPECT_FALSE(ruin->getParent());
    EXPECT_EQ(view()->getBuildSlot(4)->getSkinData(), building()->getOldSkin());
}

TEST_F(MergeBuild, WhatLeavesAsTheBuildingComesIsSeenUntilThen) {
    startBefore(3);
    setInvocation(3, building()->getSelectedSkin(), R"({"DisplayType": 1, "Actions": "1,1,2,11"})");
    view()->buildSlot(building()->getSlotData(3));
    awaitShow(3);
    // Picture 2 goes away during this build. It has to be there in full while picture 1 comes, and
    // ends with no opacity.
    EXPECT_TRUE(pictureOf(3, 2)->isShown());
    seconds(1);
    EXPECT_TRUE(pictureOf(3, 1)->isShown());
    EXPECT_EQ(pictureOf(3, 2)->getOpacity(), 0);
}

TEST_F(MergeBuild, ASkeletonLeavesWithItsRuinAndAnotherComesWithTheBuilding) {
    // Looks the skeleton up anew each time, because the one after the build is not the one before
    // it.
    const auto bush = [] { return view()->getBuildSlot(4)->getSkinItemSpine().get(2); };
    for (const bool isAlone : {false, true}) {
        SCOPED_TRACE(isAlone ? "the pavilion has no actions" : "the pavilion moves as well");
        startBefore(4);
        // In the second round neither skin gives the pavilion an action, so the skeleton alone has
        // to carry the build to its end.
        if (isAlone) {
            for (MergeBuildSkinData* skin : {building()->getOldSkin(), building()->getSelectedSkin()})
                setInvocation(4, skin, "{}");
        }
        const RefPtr<Node> withered = bush();
        ASSERT_TRUE(withered && pictureOf(4));
        bringToMiddle(middleOf(pictureOf(4)));
        draw("MergeBuild.Ruin");
        view()->buildSlot(building()->getSlotData(4));
        until([this] { return !reported.empty(); }, "the pavilion");
        seconds(1);
        draw("MergeBuild.Pavilion");
        EXPECT_EQ(reported, std::vector{4});
        EXPECT_FALSE(withered->getParent());
        EXPECT_TRUE(bush()->isShown() && pictureOf(4)->isShown());
        startOver();
        // Without this the second round would find the old report and stop waiting at once.
        reported.clear();
    }
}

TEST_F(MergeBuild, WaitsForThePicturesOfOtherSlotsThatMakeWay) {
    startBefore(4);
    MergeBuildSlotData* slot = building()->getSlotData(4);
    const auto* animation = MergeBuildSlot::findSkinCfg(slot, building()->getSelectedSkin())->getSkinAnimationCfg();
    // The figures are the skin, the slot, its picture and the seconds until it goes.
    const auto step = makeValue<MergeBuildExtraStepCfg, int, int, int, float>;
    // The last two are for another skin, and for a slot that does not exist.
    const_cast<RefVector<MergeBuildExtraStepCfg>&>(animation->getExtraStepCfgs()) = {
        step(1, 3, 2, 1), step(1, 2, 1, -1), step(0, 1, 1, 5), step(1, 9, 1, 5)};
    view()->buildSlot(slot);
    until([] { return !pictureOf(2)->isVisible(); }, "the fountain to make way");
    // Slot 3's picture has a wait of one second, so after 0.9 it is still opaque and nothing is
    // reported. At 1.4 it has gone and slot 4 is done. Either of the steps with 5 seconds would
    // have held the report back, so both are passed over.
    seconds(0.9);
    EXPECT_EQ(pictureOf(3, 2)->getOpacity(), 255);
    EXPECT_TRUE(reported.empty());
    seconds(0.5);
    EXPECT_EQ(pictureOf(3, 2)->getOpacity(), 0);
    EXPECT_EQ(reported, std::vector{4});
}

TEST_F(MergeBuild, EndsAlthoughAnActionIsUnknownOrMissing) {
    startBefore(3);
    // Neither picture has an action that can be played. The build must still end, within half a
    // second, and leave both pictures shown.
    setInvocation(3, building()->getSelectedSkin(), R"({"DisplayType": 1, "Actions": "1,77,2,0"})");
    view()->buildSlot(building()->getSlotData(3));
    awaitShow(3);
    seconds(0.5);
    EXPECT_EQ(reported, std::vector{3});
    EXPECT_TRUE(pictureOf(3, 1)->isShown() && pictureOf(3, 2)->isShown());
}

TEST_F(MergeBuild, ReportsAtOnceWhereTheSkinHasNothingToPlay) {
    startBefore(1);
    // A slot made by hand, for which the skin has no entry. Its id is 0, and the report comes
    // within the call, before a frame has passed.
    const auto unknown = makeRef<MergeBuildSlotData>(1, 1);
    view()->buildSlot(unknown);
    EXPECT_EQ(reported, std::vector{0});
    // Would be ignored if the build before it were still open, so the second report also shows
    // that the first one ended properly.
    view()->buildSlot(building()->getSlotData(1));
    seconds(2);
    EXPECT_EQ(reported, (std::vector{0, 1}));
}

}

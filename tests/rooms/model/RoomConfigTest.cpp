/*
 * Checks how the configuration of rooms, slots, skins and dialogues is read from JSON. Each test
 * hands a small record or text to a configuration class and compares what its getters return.
 * Broken, blank and surplus entries are mixed in on purpose, to pin down what is dropped and what
 * falls back to a default.
 */
#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"
#include "rooms/model/StoryDialog.h"
#include "rooms/model/config/BuildingCfg.h"
#include "rooms/model/config/RoomCfg.h"
#include "tests/support/PlayerTest.h"
#include "ui/util/Fitted.h"

namespace {
using RoomConfigTest = PlayerTest;
using IDs = std::vector<int>;

ConfigRecord record(const std::string& json) { return quarn2d::QNJson::parseJson(json, false)->dictionaryValue(); }

TEST_F(RoomConfigTest, FindsARoomInThePackOfItsPlaceInTheBuilding) {
    // Room 3 comes after ten others in the list below and is found in pack 2, so the pack goes by
    // place, not by number. Room 4 is no object there, and 7 is text in the list, so neither is a
    // room.
    configure("Rooms/RoomPack5_2.bin", R"({"3": {"Unlock": 7}, "4": "no room", "99": {}})");
    BuildingCfg building(StoryBuildingType::Main, 5,
                         record(R"({"Rooms": [20,21,22,23,24,25,26,27,28,29, "7", 3, 4]})"));

    ASSERT_TRUE(building.getRoomCfg(3, false));
    EXPECT_EQ(building.getRoomCfg(3, false)->getUnlockLevel(), 7);
    EXPECT_EQ(building.getRoomCfg(3, false)->getBeginDialogScene(), DialogScene::None);
    EXPECT_FALSE(building.getRoomCfg(4, false));
    EXPECT_FALSE(building.getRoomCfg(20, false));
    EXPECT_FALSE(building.getRoomCfg(7, false));

    EXPECT_EQ(building.getNextRoomID(29), 3);
    // IDs(3, 0) in round brackets is three zeros: nothing follows the last room, nothing precedes
    // the first, and 7 is not in the list.
    EXPECT_EQ((IDs{building.getNextRoomID(4), building.getPreviousRoomID(20), building.getNextRoomID(7)}), IDs(3, 0));
    // Smallest and largest number, not first and last place: the list ends with 4.
    EXPECT_EQ((IDs{building.getMinRoomID(), building.getMaxRoomID()}), (IDs{3, 29}));
}

TEST_F(RoomConfigTest, OffersSkinsByTheirNumbersUnlessSorted) {
    const std::string skins = R"("Skins": [{"ID": 0}, {"ID": 3}, 7, {"ID": 1}, {"ID": 2}])";
    SlotCfg plain(record("{" + skins + R"(, "PreIDs": "4,,5", "Pos": ",300"})"));
    // Skin 0 is the old one, and the bare 7 is dropped. The rest come by number, though listed as
    // 3, 1, 2.
    EXPECT_EQ(plain.getNewSkinOrder(), (IDs{1, 2, 3}));
    EXPECT_EQ(plain.getSkinOldCfg()->getID(), 0);
    // A blank between commas keeps its place as 0, here and in the position.
    EXPECT_EQ(plain.getPreIDs(), (IDs{4, 0, 5}));
    EXPECT_EQ(plain.getPosition(), fitted(0, 300));

    // A sort order also selects: skin 2 is not named, so it is not offered.
    EXPECT_EQ(SlotCfg(record("{" + skins + R"(, "SkinSort": "3,1"})")).getNewSkinOrder(), (IDs{3, 1}));
    EXPECT_TRUE(SlotCfg(record("{}")).getSkinCfgs().empty());
}

TEST_F(RoomConfigTest, TakesOneNumberForBothScalesOnlyAmongShortKeys) {
    ConfigRecord item = record(R"({"Scale": "2", "S": "2", "Anchor": ",0"})");
    // With long keys a single "2" leaves the vertical scale at 1; with short ones it counts for
    // both.
    EXPECT_EQ(SkinItemCfg(item, false).getScaleY(), 1);
    EXPECT_EQ(SkinItemCfg(item, true).getScaleY(), 2);
    EXPECT_EQ(SkinItemCfg(item).getAnchor(), Vec2(0.5f, 0));
    EXPECT_EQ(SkinItemCfg(item).getDefScale(), 1);
}

TEST_F(RoomConfigTest, PassesOverIncompletePartsOfAnAppearance) {
    SkinInvocationCfg cfg(
        record(R"({"Actions": "1,3,7,,2,5,1,4,9", "Complete": "4,,6", "ExtraStep": "3,2,0.5,false,4,,1,1,5,1"})"));
    // The actions are read in pairs: 1,3 then 7 and a blank, then 2,5 and 1,4, and a lone 9. The
    // pairs without an action are dropped, which leaves 1, 2, 1.
    EXPECT_EQ(cfg.getSpriteActionIndex(), (IDs{1, 2, 1}));
    EXPECT_EQ(cfg.getSpriteActions().at(1), StorySpriteAction::BoxHide);
    EXPECT_EQ(cfg.getCompleteSprites(), (IDs{4, 6}));
    // Steps come in fours. The second has a blank and the third stops after two values, so only
    // "3,2,0.5,false" remains.
    ASSERT_EQ(cfg.getExtraStepCfgs().size(), 1u);
    EXPECT_EQ(cfg.getExtraStepCfgs()[0]->getStartDelay(), 0.5f);
    EXPECT_FALSE(cfg.getExtraStepCfgs()[0]->canWhenContinuous());

    RoomBeginDisplayCfg camera("100,200_0.8__5,6");
    EXPECT_EQ(camera.getFromPosition(), Vec2(100, 200));
    EXPECT_EQ(camera.getToPosition(), Vec2(5, 6));
    // Blank or absent parts of the text fall back to no delay and a duration of 1.
    EXPECT_EQ(camera.getDelay(), 0);
    EXPECT_EQ(camera.getDuration(), 1);
}

TEST_F(RoomConfigTest, ReadsADialogueLineByLine) {
    StoryDialog dialog(
        makeRef<StoryDialogCfg>(record(R"({"Ss": [{"ID": 1, "GF": 1}, {"ID": 2, "GF": 1}, {"ID": 3, "GF": 2}]})")));
    std::string seen;
    for (; !dialog.isComplete(); dialog.completeCurrentStep()) {
        seen += std::to_string(dialog.getCurrentGirlFeeling());
        seen += std::string(dialog.isGirlFeelingChange() ? "!" : "") + (dialog.needShowArrow() ? ">" : ".");
    }
    // The feeling goes 1, 1, 2. The first line does not count as a change, the third does, and the
    // last line has no arrow.
    EXPECT_EQ(seen, "1>1>2!.");
}
}

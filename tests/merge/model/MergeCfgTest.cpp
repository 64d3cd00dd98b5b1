/*
 * Checks how the configuration files become objects: when a file is read, which defaults fill
 * missing fields and which malformed entries are dropped. The tests write small files or sections,
 * then look the results up through cfg(), mapCfg() or cfgOf(). A file that was read stays in force
 * while the game runs, so it has to be written before the first look-up that needs it. Lengths in
 * the files are scaled by 8/27 on the way in, which is why many of the numbers are multiples of
 * 27: 54 becomes 16.
 */
#include "merge/model/boxes/MergeItemBoxCfg.h"
#include "merge/model/construction/MergeLandBuildCfg.h"
#include "merge/model/items/MergeItemCollectCfg.h"
#include "merge/model/items/MergeItemGroupCfg.h"
#include "merge/model/map/MergeAreaCloudCfg.h"
#include "merge/model/map/MergeCloudIDCfg.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/map/MergeLandCoordCfg.h"
#include "merge/model/map/MergeMapCfg.h"
#include "merge/model/map/MergeMapItemCfg.h"
#include "merge/model/produce/MergeItemProduceCfg.h"
#include "tests/merge/model/MergeTest.h"
#include "ui/util/Fitted.h"

namespace {

class MergeCfgTest : public MergeTest {
protected:
    static MergeCfg* cfg() { return MergeCfg::current(); }
    static MergeMapCfg* mapCfg() { return cfg()->getMergeMapCfg(1); }
};

TEST_F(MergeCfgTest, ReadsTheMainFileAtTheFirstLookUp) {
    setSection("1", R"({"1":[1],"2":[5],"3":"no list"})");
    // These look-ups do not load the file, so they find nothing although it exists. The order
    // matters: cfgOf() below is what triggers the reading, and the same questions then have
    // answers.
    EXPECT_TRUE(cfg()->getAllProduceItemIDs().empty());
    EXPECT_FALSE(cfg()->getMergeMapCfg(2));
    EXPECT_FALSE(cfg()->getPayLandCfg(311));
    EXPECT_TRUE(cfg()->getAllProduceItemIDs().empty());

    EXPECT_TRUE(cfgOf(kDaisy, 1));
    EXPECT_TRUE(cfg()->getMergeMapCfg(2));
    // The value of map 3 is a text instead of a list, so there is no such map.
    EXPECT_FALSE(cfg()->getMergeMapCfg(3));
    EXPECT_EQ(cfg()->getAllProduceItemIDs(), std::vector{MergeItemID::Honey});
}

TEST_F(MergeCfgTest, NeverReadsAFileAgainThatWasReadOnce) {
    configure("Merge/Build/Map1.bin", R"({"Lands":[{"ID":1}]})");
    configure("Merge/Clouds/Land1_1.bin", "[]");
    // The references keep both objects alive. Without them, a newly read object could get the same
    // address and the comparison at the end would prove nothing.
    const RefPtr<MergeItemCfg> daisy = cfgOf(kDaisy, 1);
    const RefPtr<MergeLandBuildCfg> building = mapCfg()->getLandBuildCfg(1);
    // Reads the cloud file, whose empty list counts as read. That is what sets it apart from a
    // missing file, which is tried again.
    EXPECT_TRUE(mapCfg()->getLandCfg(1)->getAreaCloudCfgs().empty());

    setSection("6", R"({"15":3})");
    configure("Merge/Clouds/Land1_1.bin", R"([{"AreaID":1}])");
    EXPECT_FALSE(cfg()->getGlobalProduceCfg(MergeItemID::Honey));
    EXPECT_TRUE(mapCfg()->getMapItemCfgs().empty());
    EXPECT_TRUE(mapCfg()->getLandCfg(1)->getAreaCloudCfgs().empty());
    EXPECT_EQ(cfgOf(kDaisy, 1), daisy);
    EXPECT_EQ(mapCfg()->getLandBuildCfg(1), building);
}

TEST_F(MergeCfgTest, TriesAgainForAFileThatWasMissing) {
    removeConfig("Merge/Merge.bin");
    // Without a configuration an item still exists and takes up one tile.
    MergeItem* oak = item(kOak, 3);
    EXPECT_FALSE(map());
    EXPECT_EQ(oak->getWidth(), 1);

    setSection("9", "[]");
    EXPECT_TRUE(map());
    // The same object now has its real width, so it must not remember that the look-up failed
    // before.
    EXPECT_EQ(oak->getWidth(), 2);
}

TEST_F(MergeCfgTest, DescribesEachLevelOfAKind) {
    // The 7, the "none" and the first two rectangles are malformed and must be skipped without
    // harming their neighbours. Levels 3 and 4 are simply absent.
    setSection("2", R"([7, {"ID":5,"CategoryID":5,"Levels":[
        {"Lv":1,"X":0.25,"Y":0.125,"SW":200,"SH":100,"Rects":["1,2,3", 4, "10,20,30,40,50"]},
        {"Lv":2,"CX":0.75,"TX":0,"Price":3,"TT":2,"SL":1,"Spine":{"W":27,"H":54}}, "none", {"Lv":5}]}])");
    // An entry without Lv describes level 1. The second entry for the same id has no levels and
    // must not erase those of the first.
    setSection("4", R"([{"ID":5,"Levels":[{"Reward":"31_4","DN":true},{"Lv":2,"Reward":"32_1"}]},{"ID":5}])");
    setSection("7", R"([{"ID":5,"Levels":[{"Lv":1}]}])");
    const MergeItemID id{5};
    const MergeItemCfg* first = cfgOf(id, 1);
    const MergeItemCfg* second = cfgOf(id, 2);

    // The highest level counts, not the number of levels: three are described, but the last one is
    // 5.
    EXPECT_EQ(first->getMaxLevel(), 5);
    EXPECT_FALSE(cfgOf(id, 3));
    EXPECT_EQ(first->getCenterAnchor(), Vec2(0.25f, 0.125f));
    // Without TX the top anchor follows the centre. A TX of 0 is a value of its own, so the second
    // level gets 0 and not 0.75.
    EXPECT_EQ(first->getTopAnchorX(), 0.25f);
    EXPECT_EQ(second->getCenterAnchor(), Vec2(0.75f, 0.5f));
    EXPECT_EQ(second->getTopAnchorX(), 0);
    // An image of 200 by 100 has to be halved to fit a square of 100. It is not enlarged for a
    // bigger one, and without a known size the scale stays 1.
    EXPECT_FLOAT_EQ(first->getImgScaleInBoundSize(fitted(Size(100, 100))), 0.5f);
    EXPECT_EQ(first->getImgScaleInBoundSize(fitted(Size(400, 400))), 1);
    EXPECT_EQ(second->getImgScaleInBoundSize({1, 1}), 1);
    EXPECT_EQ(second->getSpineSize(), Size(8, 16));

    EXPECT_EQ(first->getRectsCfg()->getRects().size(), 1u);
    // The rectangle starts at 10, 20 and measures 30 by 40, so it ends at 40, 60; its fifth number
    // is ignored. A point at 39 lies inside, one at 41 outside.
    EXPECT_TRUE(first->getRectsCfg()->containsPoint(fitted(39, 59)));
    EXPECT_FALSE(first->getRectsCfg()->containsPoint(fitted(41, 59)));

    EXPECT_EQ(item(id, 1)->getDisplayCollectNum(), 4);
    // Level 2 has a reward as well, but without DN no number is displayed.
    EXPECT_EQ(item(id, 2)->getDisplayCollectNum(), 0);
    EXPECT_TRUE(first->getCollectCfg()->isCoinOrMoneyReward());
    EXPECT_FALSE(second->getCollectCfg()->isCoinOrMoneyReward());
    EXPECT_FALSE(item(id, 1)->canSell());
    EXPECT_EQ(item(id, 2)->getSellPrice(), 3);
    EXPECT_FALSE(first->getBoxCfg()) << "Only its category makes a box";
    EXPECT_EQ(first->getBookCoinReward(), 10);
    EXPECT_EQ(cfgOf(id, 5)->getBookCoinReward(), 30);
    // Three items merge into one of the next level, so level 5 stands for 3 to the power of 4, or
    // 81, of level 1.
    EXPECT_EQ(cfgOf(id, 5)->getNumOfInitLevel(), 81);
}

TEST_F(MergeCfgTest, GivesTheLevelBoxTheLevelsThatTheFileLeavesOut) {
    setSection("7", R"([{"ID":201,"Levels":[{"Lv":2,"Sk":4}]}])");
    EXPECT_EQ(cfgOf(MergeItemID::LevelBox, 1)->getBoxCfg()->getSkinID(), 0);
    EXPECT_EQ(cfgOf(MergeItemID::LevelBox, 2)->getBoxCfg()->getSkinID(), 4);
    // The file mentions level 2 alone, yet the levels around it have box settings too, with 0 as
    // the default skin.
    EXPECT_TRUE(cfgOf(MergeItemID::LevelBox, 3)->getBoxCfg());
}

TEST_F(MergeCfgTest, ReadsCapsAsNumbersOrTexts) {
    setSection("6", R"({"15":"12","2":0,"x":5,"14":[1]})");
    EXPECT_EQ(cfg()->getProduceCfg(1)->getGlobalMaxRewardNum(), 12);
    // A cap of 0 and a list both mean no cap. The key "x" is no number and must not end up as a
    // cap for id 0.
    for (int id : {0, 2, 14}) EXPECT_FALSE(cfg()->getGlobalProduceCfg(MergeItemID{id}));
}

TEST_F(MergeCfgTest, TellsMainLandsFromThoseForSale) {
    setSection("1", R"({"1":[100,"3",101,1,100]})");
    configure("Merge/Lands/LandPack1.bin",
              R"({"1":{"TileRange":"2,3"},"101":{"ProductID":980,"TileRange":"2,3,10,12"}})");
    // The text "3", the land 101 with a product and the repeated 100 drop out. Land 100 stays
    // although the land file does not describe it, so getLandCfg() can return null for a main
    // land.
    EXPECT_EQ(mapCfg()->getMainLandIDs(), (std::vector{100, 1}));
    EXPECT_EQ(mapCfg()->getNextMainLandID(100), 1);
    // 0 stands for no next land: 1 is the last, 101 is for sale and 7 is not on the list.
    for (int landID : {1, 101, 7}) EXPECT_EQ(mapCfg()->getNextMainLandID(landID), 0);
    EXPECT_FALSE(mapCfg()->getLandCfg(100));
    EXPECT_FALSE(cfg()->getPayLandCfg(981));

    const auto range = [](const MergeLandCfg* land) {
        return std::vector{land->getTouchMinTileX(), land->getTouchMinTileY(), land->getTouchMaxTileX(),
                           land->getTouchMaxTileY()};
    };
    EXPECT_EQ(range(cfg()->getPayLandCfg(980)), (std::vector{2, 3, 10, 12}));
    // Numbers missing from a range become 0.
    EXPECT_EQ(range(mapCfg()->getLandCfg(1)), (std::vector{2, 3, 0, 0}));
}

TEST_F(MergeCfgTest, FindsTheTileUnderAPointOnAnyGridAndNoneWithoutAGrid) {
    // Land 1 has a diamond grid, land 2 a rectangular one and land 3 a UnitXX of 0, which breaks a
    // calculation that divides by it. Lands 4 and 5 have no usable grid: in the latter both axes
    // point the same way, as 54 * 54 - 27 * 108 is 0.
    configure("Merge/Lands/LandPack1.bin", R"({
        "1":{"Coord":{"UnitXX":114,"UnitXY":66,"UnitYX":-114,"UnitYY":66}}, "2":{"Coord":{"UnitXX":90,"UnitYY":50}},
        "3":{"Coord":{"UnitXY":90,"UnitYX":50,"UnitYY":20}},
        "4":{"Coord":{}}, "5":{"Coord":{"UnitXX":54,"UnitXY":27,"UnitYX":108,"UnitYY":54}}})");
    for (int landID : {1, 2, 3}) {
        const MergeLandCoordCfg* grid = mapCfg()->getLandCfg(landID)->getCoordCfg();
        for (Vec2 tile : {Vec2(0, 0), Vec2(7, 2), Vec2(-1, 30)}) {
            // Tiles are centred on whole numbers and reach half a tile to each side, so offsets of
            // 0.49 still belong to the same tile. The tile at -1 fails if the result is cut off
            // instead of rounded.
            for (Vec2 within : {Vec2(0, 0), Vec2(0.49f, -0.49f), Vec2(-0.49f, 0.49f)}) {
                EXPECT_EQ(grid->getTilePosByLocation(grid->getLocationByTilePos(tile + within)), tile) << landID;
            }
        }
    }
    // Note that (-1, -1) is the answer for no tile.
    for (int landID : {4, 5})
        EXPECT_EQ(mapCfg()->getLandCfg(landID)->getCoordCfg()->getTilePosByLocation({5, 9}), Vec2(-1, -1));
    // The result is the angle to the nearer side of the horizontal: 200 lies 20 past 180, 300 is
    // 60 short of 360, and 450 is a full turn plus 90.
    for (auto [angle, acute] : {std::pair{45, 45}, {135, 45}, {200, 20}, {300, 60}, {-30, 30}, {450, 90}}) {
        EXPECT_EQ(MergeLandCoordCfg::getAcuteAngleDegrees(angle), acute);
    }
}

TEST_F(MergeCfgTest, ReadsTheCloudsOverAnArea) {
    setSection("3", R"([{"ID":3,"Rects":["0,0,27,27"]}])");
    configure("Merge/Clouds/Land1_1.bin",
              R"([{"AreaID":2,"LockX":27,"BalloonY":54,"Clouds":[{"ID":3,"X":81},0,{"ID":4,"S":2}]}])");
    const MergeAreaCloudCfg* cover = mapCfg()->getLandCfg(1)->getAreaCloudCfg(2);
    EXPECT_EQ(cover->getLockPosition(), Vec2(8, 0));
    EXPECT_EQ(cover->getBalloonPosition(), Vec2(0, 16));
    // The 0 in the list is skipped, but a cloud whose id has no description is kept and returns
    // null for it.
    ASSERT_EQ(cover->getCloudCfgs().size(), 2u);
    const MergeCloudCfg* cloud = cover->getCloudCfgs()[0];
    EXPECT_EQ(cloud->getPosition(), Vec2(24, 0));
    // A missing scale reads as 0, not 1.
    EXPECT_EQ(cloud->getScale(), 0);
    EXPECT_TRUE(cloud->getCloudIDCfg()->containsPoint({7, 7}));
    EXPECT_FALSE(cover->getCloudCfgs()[1]->getCloudIDCfg());
}

TEST_F(MergeCfgTest, ReadsABuildingWithItsSkins) {
    // Covers the leniency of the building file in one go: cut-off sizes, a slot given twice, empty
    // parts in lists and positions that are too short.
    configure("Merge/Build/Map1.bin", R"({"Size":"2700,","Items":[{"ID":4},{"ID":5,"Res":9}],"Lands":[{"ID":1,
        "Slots":[{"ID":1,"Price":1},{"ID":1,"Price":2,"Rewards":"30_5,,901_2_1"}],
        "Skins":[{"ID":0},{"ID":3,"Locked":true},{"ID":5,"Slots":[{"ID":1,
            "Items":[{"ID":1,"TP":"1,2_3,4_1","Ld":2},{"ID":2,"TP":"1,2_3,4"}],
            "Invocation":{"Actions":"1,4,2,5,,3,1,9,7","ExtraStep":"0,3,7,0.5,1,2"}}]},{"ID":6}]}]})");
    EXPECT_EQ(mapCfg()->getContentSize(), Size(800, 0));
    EXPECT_EQ(mapCfg()->getMapItemCfgs().get(4)->getResID(), 4);
    EXPECT_EQ(mapCfg()->getMapItemCfgs().get(5)->getResID(), 9);

    const MergeLandBuildCfg* building = mapCfg()->getLandBuildCfg(1);
    // Of two slots with the same id, the later one wins.
    EXPECT_EQ(building->getSlotCfg(1)->getPrice(), 2);
    EXPECT_EQ(countsOf(building->getSlotCfg(1)->getRewards()), (Counts{{"30", 5}, {"901_2", 1}}));
    // The default is the first skin that can be used: 0 and the locked 3 are passed over, and 5
    // comes before 6.
    EXPECT_EQ(building->getDefaultSkinID(), 5);

    const MergeBuildSlotSkinCfg* look = building->getDefaultSkinCfg()->getSlotSkinCfg(1);
    const MergeBuildSkinItemCfg* placed = look->getSkinItemCfg(1);
    EXPECT_TRUE(placed->getDisplayTilePos()->isSamePos(MergeTilePos::create(1, 2, 0, 3, 4)));
    EXPECT_TRUE(placed->isAboveItems());
    EXPECT_FALSE(placed->isDisplaySameLand());
    // The position lacks its last part, so there is none at all rather than a partly filled one.
    // Without Ld the item counts as displayed on its own land.
    EXPECT_FALSE(look->getSkinItemCfg(2)->getDisplayTilePos());
    EXPECT_TRUE(look->getSkinItemCfg(2)->isDisplaySameLand());

    const MergeBuildSkinAnimationCfg* animation = look->getSkinAnimationCfg();
    // The numbers are read in pairs of sprite and action: 1,4 then 2,5, a pair without a sprite
    // that is skipped, then 1,9, and a lone 7 that is dropped. The order keeps the repeated 1, but
    // its first action, 4, stays.
    EXPECT_EQ(animation->getSpriteActionIndex(), (std::vector{1, 2, 1}));
    EXPECT_EQ(animation->getSpriteActions().at(1), StorySpriteAction{4});
    ASSERT_EQ(animation->getExtraStepCfgs().size(), 1u);
    EXPECT_EQ(animation->getExtraStepCfgs()[0]->getItemID(), 7);
    EXPECT_EQ(animation->getExtraStepCfgs()[0]->getStartDelay(), 0.5f);
}

TEST_F(MergeCfgTest, ReadsACameraMoveAsFarAsItGoes) {
    const struct {
        const char* text;
        Vec2 end;
        float scale;
        float duration;
    } cases[] = {
        {"100,200", {100, 200}, 1, 0},
        {"100,200_0.5_300,400_1.5", {300, 400}, 0.5f, 1.5f},
        {"100,200__,400", {100, 400}, 1, 0},
    };
    for (const auto& each : cases) {
        const MergeBuildMapDisplayCfg move(each.text);
        EXPECT_EQ(move.getMapPos(), Vec2(100, 200));
        EXPECT_EQ(move.getMapPosEnd(), each.end);
        EXPECT_EQ(move.getMapScale(), each.scale);
        EXPECT_EQ(move.getMapDuration(), each.duration);
    }
}

}

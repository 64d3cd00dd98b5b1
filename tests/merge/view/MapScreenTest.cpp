/*
 * Drives the map screen with fingers and buttons: the ways in and out, zooming, scrolling,
 * dragging, hit tests, the buttons in the bar, pictures, and the cost of drawing and memory. Most
 * tests call open, which prepares a game, starts it on the map and only then lays out the rows of
 * items. Fingers are separate steps of press, move and lift, so a test can put a dialog, a second
 * finger or a lost event between them. After a drag or a button, awaitRest comes before the land
 * is read, because items may still be moving.
 */
#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "engine/events/EventDispatcher.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "framework/core/events/QNEventCenter.h"
#include "framework/presentation/language/QNLanguageManager.h"
#include "home/scene/MainLayer.h"
#include "home/scene/MainScene.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/buttons/MainMergeBubbleItem.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/items/MergeItemGroupCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/store/chest/MergeChestAlert.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "settings/QuitGameAlert.h"
#include "tests/support/Allocations.h"
#include "tests/support/home/HomeTest.h"
#include "tests/support/home/MapTest.h"
#include "ui/util/LanguageEvent.h"

namespace {

Size window() { return Director::sharedInstance()->getWindowSize(); }

class WayToTheMap : public HomeTest {};

TEST_F(WayToTheMap, LeadsFromTheCastleToTheFirstAreaAndIsTakenAtTheNextStart) {
    prepare(SamplePlayer::Regular);
    startAtHome();
    press(Type::Garden);
    const MergeTilePageLayer* garden = await<MainMapLayer>()->getMergeMapLayer()->getFirstMainTilePageLayer();
    // Tile (19, 19) has to be near the middle of the window: within 180 if the window is 720 high.
    EXPECT_LT(garden->getWorldPositionForTilePos(19, 19).distance(Vec2(window()) / 2), window().height / 4);

    quit();
    // Nothing is prepared or pressed this time, so only the saved game can lead to the map.
    launch();
    await<MainMapLayer>();
}

class WayFromTheMap : public MapTest {
protected:
    // In a season of the treasure challenge.
    WayFromTheMap() : MapTest("2025-01-15 12:00") {}
};

TEST_F(WayFromTheMap, LeadsAVeteranToTheTreasureRoom) {
    prepareOnMap(9, [] {
        sample::become(SamplePlayer::Veteran);
        DataManager::currentUser()->getTreasureChallenge()->checkOpen();
        // Set after the player has been exchanged, so that this value belongs to the veteran.
        DataManager::currentUser()->setLastMainSceneType(MainSceneType::MergeMap);
    });
    startOnMap();
    press(MainMenuItemType::Treasure);
    awaitGone<MainMapLayer>();
    EXPECT_EQ(await<MainLayerBase>()->getSceneType(), MainSceneType::TreasureRoomFromMap);
}

class MapScreen : public MapTest {
protected:
    const std::string kFull = "## ## ## ## ##";
    // The last row is one entry short, which leaves {4, 4} as the only free tile.
    const Rows kOneTileFree{kFull, kFull, kFull, kFull, "## ## ## ##"};

    void open(const Rows& rows, const std::function<void()>& more = nullptr) {
        prepareOnMap(9, more);
        startOnMap();
        layOut(rows);
    }

    // Two fingers, side by side around the middle of the window.
    void pinch(float fromGap, float toGap) {
        const Vec2 middle = Vec2(window()) / 2;
        for (int finger : {0, 1}) press(middle + Vec2((finger - 0.5f) * fromGap, 0), finger);
        for (int step = 1; step <= 10; ++step) {
            const float gap = std::lerp(fromGap, toGap, step / 10.0f);
            for (int finger : {0, 1}) move(middle + Vec2((finger - 0.5f) * gap, 0), finger);
            frames(1);
        }
        for (int finger : {0, 1}) lift(finger);
        seconds(1);
    }

    static int drawCalls() { return Director::sharedInstance()->getRenderer()->getStatistics().drawCalls; }
};

TEST_F(MapScreen, ZoomsBetweenItsLimits) {
    prepareOnMap();
    startOnMap();
    seconds(1);
    EXPECT_FLOAT_EQ(map()->getZoomScale(), 0.8f);
    draw("Map.Start");
    // The gap grows sixfold, far more than the way from 0.8 to 1.5, so the upper limit must stop
    // the zoom. The pinch back to a tenth does the same for the lower one.
    pinch(100, 600);
    EXPECT_FLOAT_EQ(map()->getZoomScale(), 1.5f);
    draw("Map.Near");
    pinch(600, 60);
    EXPECT_FLOAT_EQ(map()->getZoomScale(), 0.5f);
    draw("Map.Far");
    map()->scrollContainerPositionToCenter({0, 0}, false);
    draw("Map.Corner");
}

TEST_F(MapScreen, ADialogThatComesOverAFingerEndsItsTap) {
    open({"L1"});
    press(placeOf({0, 0}));
    // The dialog opens while the finger is still on the box. The lift that follows must not count
    // as a tap.
    pressBack();
    await<QuitGameAlert>();
    lift();
    EXPECT_FALSE(find<MergeChestAlert>());

    pressBack();
    awaitGone<QuitGameAlert>();
    // The same box opens with an undisturbed tap, so it was the dialog that prevented it before.
    tapTile({0, 0});
    await<MergeChestAlert>();
}

TEST_F(MapScreen, ScrollsUnderAFingerUnlessThatDragsAnItem) {
    open({"d1"});
    const Tile freeTile{2, 2}, clouds{-2, 2}, item{0, 0};
    for (const auto& [tile, scrolls] : {std::pair(freeTile, true), {clouds, true}, {item, false}}) {
        // Brings the view back after the previous round, so each drag starts from the same place.
        lookAt(freeTile);
        const Vec2 offset = map()->getContentOffset();
        drag(placeOf(tile), placeOf(tile) + Vec2(0, 60));
        // The finger moves 60; more than half of that counts as scrolling, and less as standing
        // still.
        EXPECT_EQ(map()->getContentOffset().y > offset.y + 30, scrolls) << tile.x;
        seconds(2);
        EXPECT_FALSE(map()->isDisplayingTipAlert());
    }
}

TEST_F(MapScreen, ASecondFingerDropsTheItemAndZooms) {
    open({"d1"});
    press(placeOf({0, 0}));
    move(placeOf({1, 0}));
    move(placeOf({2, 0}));
    const Vec2 second = placeOf({2, 0}) + Vec2(-100, 0);
    press(second, 1);
    // The second finger moves 50 further away, so the gap grows from 100 to 150. In proportion
    // that takes a zoom of 0.8 to 1.2. The item stays on the tile where the first finger held it.
    for (int step = 1; step <= 5; ++step) move(second - Vec2(10.0f * step, 0), 1);
    lift(0);
    lift(1);
    awaitRest();
    EXPECT_EQ(land(), Rows{".. .. d1"});
    EXPECT_GT(map()->getZoomScale(), 1);
}

TEST_F(MapScreen, AFingerThatWasLiftedUnheardIsForgotten) {
    open({"d1"});
    EventDispatcher* events = Director::sharedInstance()->getEventDispatcher();
    press(placeOf({0, 0}));
    // While the dispatcher is off, the map does not hear the lift and still believes in the old
    // finger. The next drag must work nonetheless.
    events->setEnabled(false);
    lift();
    events->setEnabled(true);
    dragItem({0, 0}, {2, 0});
    awaitRest();
    EXPECT_EQ(land(), Rows{".. .. d1"});
}

TEST_F(MapScreen, ScrollsAtAnEdgeFasterWhenNearAndNotBeyondItsLimits) {
    using enum MergeMapLayer::ScrollDirection;
    open({});
    for (const auto& [zoom, speed] : {std::pair(0.8f, 400.0f), {1.5f, 560}}) {
        map()->setZoomScale(zoom);
        // The speed is on the screen, so the move of the content is divided by the zoom: 400 * 0.1
        // / 0.8 is 50, and 560 * 0.1 / 1.5 is about 37.3.
        EXPECT_NEAR(map()->doUpdatingDragScroll(Right, 0.1f).x, -speed * 0.1f / zoom, 0.01f);
    }
    // A hundred seconds in one step would go far past the border, so the offset must end exactly
    // on it.
    map()->doUpdatingDragScroll(Top, 100);
    EXPECT_FLOAT_EQ(map()->getContentOffset().y, map()->minOffsetY());
    // Each axis is limited by itself: at the top border a diagonal scroll still moves sideways.
    const Vec2 moved = map()->doUpdatingDragScroll(TopLeft, 0.1f);
    EXPECT_GT(moved.x, 0);
    EXPECT_EQ(moved.y, 0);
}

TEST_F(MapScreen, TheForemostPictureTakesATouch) {
    open({"o5", ".. o5"});
    const auto touchedAt = [](const Vec2& place) { return map()->getTouchItem(Touch::create(0, place)); };
    // The crown of the first tree hides the foot of the second.
    EXPECT_EQ(touchedAt(placeOf({1, 1}) - Vec2(0, 5)), itemAt({0, 0}));
    EXPECT_EQ(touchedAt(placeOf({1, 1}) + Vec2(0, 20)), itemAt({1, 1}));
    // Where no item is hit, the tile itself is returned. A locked map returns nothing even over an
    // item.
    EXPECT_EQ(touchedAt(placeOf({4, 0})), garden()->getTileNode(kCorner + 4, kCorner));
    map()->lock();
    EXPECT_EQ(touchedAt(placeOf({0, 0})), nullptr);
    map()->unlock();
}

TEST_F(MapScreen, ALevelBoxIsSpentOnlyWhereItFindsATile) {
    const auto boxes = [] { return MergeData::current()->getLevelBoxData(); };
    open(kOneTileFree);
    // Adds just what is missing to two boxes, whatever the prepared player already has.
    boxes()->reward(2 - boxes()->getBoxReal(), true);
    // The first press puts a box on the free tile and leaves one. The second finds no room, so
    // both numbers stay as they are and the prompt appears.
    for (int presses = 0; presses < 2; ++presses) {
        press(MainMenuItemType::MergeLevelBox);
        awaitRest();
        EXPECT_EQ(countOf("B1"), 1);
        EXPECT_EQ(boxes()->getBoxReal(), 1);
    }
    await("MergeLandPrompt.Full");
}

TEST_F(MapScreen, TheBubbleInTheBarGivesOutWhatFitsAndGoesWithItsLastItem) {
    open(kOneTileFree, [] { mapData()->getBubbleData()->getMainBubble()->addItem(itemOf("t3"), 2); });
    press(MainMenuItemType::MergeBubble);
    awaitRest();
    // Only one of the two t3 fits; the other stays in the bubble until the land is cleared below.
    EXPECT_EQ(land().back(), "## ## ## ## t3");

    layOut({});
    press(MainMenuItemType::MergeBubble);
    awaitGone<MainMergeBubbleItem>();
    awaitRest();
    EXPECT_EQ(countOf("t3"), 1);
}

TEST_F(MapScreen, ALargeItemCountsOnceTowardsAHint) {
    // An o6 covers two by two tiles. These two fill eight tiles but count as two items, too few
    // for a hint; the third one makes it three, not twelve.
    open({"o6 -- o6 --", "-- -- -- --"});
    const MergeItemID oak = itemOf("o6")->getItemID();
    EXPECT_TRUE(map()->getAllMergeItems(oak, 6).empty());
    layOut({"o6 -- o6 --", "-- -- -- --", "o6"});
    EXPECT_EQ(map()->getAllMergeItems(oak, 6).size(), 3u);
}

TEST_F(MapScreen, EveryItemHasAPictureOfItsConfiguredSize) {
    open({});
    for (const auto& [id, kind] : MergeCfg::current()->getAllMergeItemGroupCfgs()) {
        for (int level = 1; level <= kind->getMaxLevel(); ++level) {
            const MergeItemNode* node = MergeItemNode::create(makeValue<MergeItem>(id, level), nullptr, true);
            // Only the width is compared, with a tolerance of 1. A failure names the kind and the
            // level.
            EXPECT_NEAR(node->getContentSize().width, node->getItemCfg()->getImgSize().width, 1)
                << static_cast<int>(id) << '_' << level;
        }
    }
}

TEST_F(MapScreen, TheWordsOverItemsFollowALanguageThatHasItsOwn) {
    using enum quarn2d::QNLanguageType;
    open({"*5 .. B1"});
    // Russian has pictures of its own, while French falls back to the English ones. Coming second,
    // French also has to replace the Russian pictures.
    for (const auto& [language, code] : {std::pair(Russian, "Ru.png"), {French, "En.png"}}) {
        quarn2d::QNLanguageManager::sharedInstance()->setCurrentGameLanguage(language);
        quarn2d::QNEventCenter::sharedInstance()->postEvent(kEventLanguageChanged);
        EXPECT_TRUE(shows(std::string("MergeUI/TapDown/Tap-") + code));
        EXPECT_TRUE(shows(std::string("MergeUI/TapUp/Tap-") + code));
    }
}

TEST_F(MapScreen, ItemsCostNoDrawingCallsAndAnIdleFrameNoMemory) {
    open({"d1"});
    seconds(4);
    draw("Map.OneItem");
    const int calls = drawCalls();
    layOut({"d1 d2 d3 d4 d5", "s1 s2 s3 s4 s5", "t1 t2 t3 t4 t5", "p1 p2 p3 p4 p5", "o1 o2 o3 o4 o5"});
    draw("Map.ManyItems");
    // Twenty-five items must take no more drawing calls than one, so their pictures have to be
    // drawn together with what is there.
    EXPECT_EQ(drawCalls(), calls);

    std::size_t least = SIZE_MAX;
    for (int i = 0; i < 10; ++i) {
        const Allocations allocations;
        Director::sharedInstance()->frame();
        // The lowest of ten frames counts, since one of them may allocate for some occasional
        // work. A steady allocation in every frame would still show.
        least = std::min(least, allocations.count());
    }
    EXPECT_EQ(least, 0u);
}

TEST_F(MapScreen, LeavesNothingBehindHoweverOftenItIsEntered) {
    open({});
    const auto visit = [this](int times) {
        for (int i = 0; i < times; ++i) {
            Director::sharedInstance()->replaceScene(MainScene::mergeScene(MainSource::RoomChange));
            frames(5);
            // An empty scene takes the map's place, so the census counts only what the visit left
            // behind.
            Director::sharedInstance()->replaceScene(Scene::create());
            frames(3);
        }
        return census();
    };
    // The first visits may fill caches that stay, so counting starts after two. One node lost per
    // visit would make a difference of 48 afterwards.
    const Census afterTwo = visit(2);
    EXPECT_EQ(visit(48), afterTwo);
}

}

/*
 * Plays the map and its store on differently shaped screens and looks for buttons or texts that
 * end up out of reach. Each test runs once for every Device in the list at the end. SetUp applies
 * the screen and its insets before the game starts, then the tests open one part after another and
 * pass it to lookOver. That helper draws the screen and checks the buttons and overflows of the
 * given part only.
 */
#include "engine/controls/Menu.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/book/MergeBookAlert.h"
#include "merge/store/MergeStoreAlert.h"
#include "merge/store/cards/MergeStoreCard.h"
#include "merge/store/cards/MergeStoreCardButton.h"
#include "merge/store/chest/MergeChestAlert.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/tips/MergeBuildTipAlert.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/home/MapTest.h"
#include "tests/support/home/PlayerSteps.h"
#include "ui/buttons/MainMenuItem.h"
#include "ui/places/Places.h"

namespace {

struct Device {
    const char* name;
    Size screen;
    const char* cutOut = "";
};

class MapOnDevice : public MapTest, public testing::WithParamInterface<Device> {
protected:
    void SetUp() override {
        screenSize = GetParam().screen;
        setPhone("insets", GetParam().cutOut);
        // The coins pay for the cards that the store test buys.
        prepareOnMap(100, [] { progress::setCoins(10'000); });
        startOnMap();
        seconds(1.5);
    }

    // Draws the screen, on which the buttons of this part must be clear of the edges and of the cut-out.
    void lookOver(Node* part, const std::string& name) {
        draw(std::string("MapOnDevice.") + GetParam().name + "." + name);
        const Rect safe = quarn2d::QNResolutionManager::getSafeWinRect();
        for (MenuItem* button : onScreen::buttons()) {
            if (!onScreen::isWithin(button, part)) continue;
            // Two points on the diagonal stand for the button: on one of 100 by 50 they are (10,
            // 5) and (90, 45). Its outermost tenth may therefore stick out.
            for (float share : {0.1f, 0.9f})
                EXPECT_TRUE(safe.contains(button->toWorld(Vec2(button->getContentSize()) * share)))
                    << name << ": " << onScreen::describe(button);
        }
        EXPECT_EQ(findOverflows(part), std::vector<std::string>()) << name;
    }
};

TEST_P(MapOnDevice, MergesAndShowsItsTipsAndDialogs) {
    layOut({"d1 d1 .. d1", "L1"});
    // The dragged d1 joins the two on the left, and the three become one d2 on the tile where it
    // was dropped.
    dragItem({3, 0}, {1, 0});
    awaitRest();
    EXPECT_EQ(land(), (Rows{".. d2", "L1"}));
    lookOver(home()->getButtonLayer(), "Map");

    tapTile({0, 1});
    lookOver(await<MergeChestAlert>(), "Chest");
    pressBack();
    awaitGone<MergeChestAlert>();

    const MergeBuildHammerNode* hammer = map()->getAllBuildHammers().front();
    map()->scrollContainerPositionToCenter(map()->convertToContainerNodeSpace(hammer->getHammerWorldPosition()), false);
    // The position is asked for again, since scrolling has moved the hammer on the screen.
    tapAt(hammer->getHammerWorldPosition());
    seconds(1);
    lookOver(await<MergeBuildTipAlert>(), "BuildTip");
    pressBack();

    map()->setZoomScale(map()->getMinZoomScale());
    seconds(1);
    lookOver(home()->getButtonLayer(), "Far");
}

TEST_P(MapOnDevice, HasItsWholeStoreWithinReach) {
    press(MainMenuItemType::MergeStore);
    MergeStoreAlert* store = await<MergeStoreAlert>();
    for (const std::string page : {"Item", "Money", "Box"}) {
        tap("MergeShop/TypeItem_" + page + ".png");
        seconds(0.5);
        lookOver(store, page);
    }
    for (MergeStoreCard* card : onScreen::all<MergeStoreCard>()) {
        if (card->getButton()->getLook() == MergeStoreCardButton::Look::CoinPrice) tap(card->getButton());
    }
    seconds(1.5);
    // An unset place must fail here, because the zero point could lie inside the rectangle checked
    // next.
    ASSERT_NE(::placeOf(Place::MergeBubble), Vec2());
    EXPECT_TRUE(quarn2d::QNResolutionManager::getSafeWinRect().contains(::placeOf(Place::MergeBubble)));
    lookOver(store, "Bought");
}

INSTANTIATE_TEST_SUITE_P(Screens, MapOnDevice,
                         testing::Values(Device{"Pad", {1024, 768}}, Device{"CutOut", {1560, 720}, "0,90,0,0"}),
                         [](const auto& row) { return row.param.name; });

}

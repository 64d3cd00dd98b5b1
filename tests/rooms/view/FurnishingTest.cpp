/*
 * Plays the furnishing of rooms on the screen and checks pictures, coins, crowns and saved
 * choices. A test prepares a save, starts the game and goes from a slot's icon to its build
 * button, then to the selector, where a skin is tried and confirmed. Killing and starting the game
 * shows what had been saved by that moment. In a picture's name, such as Skin1_1_6_3-2.webp, the
 * numbers are building, room, slot, skin and part; skin 0 is the slot before it has a skin.
 */
#include "app/assets/AssetPackManager.h"
#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPProductID.h"
#include "app/purchase/IAPTransaction.h"
#include "data/app/AppInfo.h"
#include "data/offers/GoldPassData.h"
#include "data/player/rewards/CrownData.h"
#include "engine/scene/Director.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "prompts/CrownNotEnoughAlert.h"
#include "rewards/counters/MainCoinItem.h"
#include "rooms/dialogs/DecoratingCompleteAlert.h"
#include "rooms/dialogs/FurnitureDeliveryAlert.h"
#include "rooms/dialogs/RoomRewardsAlert.h"
#include "rooms/quickchange/QuickChangeItem.h"
#include "rooms/view/MainRoomLayer.h"
#include "rooms/view/RoomDetailBubble.h"
#include "rooms/view/SkinBuildSelector.h"
#include "rooms/view/SkinSelectorButton.h"
#include "rooms/view/SkinSelectorItem.h"
#include "rooms/view/SlotBuildItem.h"
#include "rooms/view/SlotIconItem.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "store/goldpass/GoldPassClaimAlert.h"
#include "tests/support/Existing.h"
#include "tests/support/home/Newcomer.h"
#include "tests/support/home/RoomTest.h"
#include "tests/support/pictures/LostSkeleton.h"
#include "ui/places/Places.h"

#include <filesystem>
#include <fstream>

using namespace quarn2d;

namespace {

// The living room's slots.
constexpr int kSofa = 1, kArmchair = 2, kWalls = 3, kWindow = 4, kFireplace = 5, kRug = 6, kBookshelf = 7;
// The last skin of the rug takes a video, or this.
constexpr int kRugPrice = 400;

// The steps build on each other, and each waits for the button or selector it needs, so tests can
// chain them.
class FurnishingTest : public RoomTest {
protected:
    // Goes by the room the player is in, so it needs a current room and changes its answer when
    // the player moves.
    static SlotData* slot(int id) { return user()->getCurrentRoomData()->getSlot(id); }

    // A button that is still fading counts as absent, because only the full opacity of 255 is
    // accepted.
    template <class Item> static Item* itemOf(int slotID) {
        for (Item* item : onScreen::all<Item>()) {
            if (item->getSlotData()->getID() == slotID && item->getDisplayedOpacity() == 255) return item;
        }
        return nullptr;
    }
    template <class Item> void tapOn(int slotID) {
        until([&] { return itemOf<Item>(slotID); }, "the button of slot " + std::to_string(slotID));
        seconds(0.3);
        // Looked up again after the pause, so that the tap goes to the button that is on the
        // screen now.
        tap(itemOf<Item>(slotID));
    }
    void awaitSelector() {
        // Being found is not enough, since the selector can already be found while it is still
        // coming in.
        until([] { return find<SkinBuildSelector>() && find<SkinBuildSelector>()->isActive(); }, "the selector");
    }
    void trySkin(int skinID) {
        awaitSelector();
        // Skins count from 1 and the items from 0, so skin 3 is the item at 2.
        tap(onScreen::all<SkinSelectorItem>().at(skinID - 1));
    }
    // Trying shows the skin in the room; the tap on the selector's button makes it the slot's
    // choice.
    void chooseSkin(int skinID) {
        trySkin(skinID);
        tap(find<SkinSelectorButton>());
    }
    // The build button belongs to the bubble that the icon opens, so the icon has to be tapped
    // first.
    void buy(int slotID) {
        tapOn<SlotIconItem>(slotID);
        tapOn<SlotBuildItem>(slotID);
    }
    // The rug is built, and waits for its skin.
    void prepareRug(int withCoins) {
        prepare([=] {
            moveInto(room(1, 1));
            build(room(1, 1), {kSofa, kArmchair});
            // Skin 0 means built but not yet furnished. The icon of such a slot opens the selector
            // directly, without a build button.
            build(room(1, 1), {kRug}, 0);
            setCoins(withCoins);
            DataManager::sharedAppInfo()->setIsAdSuccessCached(true);
        });
    }
    void startAtRug(int withCoins) {
        prepareRug(withCoins);
        start();
        tapOn<SlotIconItem>(kRug);
    }
    // The sample asks for one at most.
    void startWhereTheRugTakesTwoVideos() {
        launch();
        changeConfig(*this, "Config/Rooms/RoomPack1_1.bin", [](QNDictionary* rooms) {
            QNArray* slots = rooms->tryToGetDictionaryValue("1")->tryToGetArrayValue("Slots");
            // Both lists start with entry 0, so slot 6 and skin 3 are found at the positions that
            // equal their IDs.
            QNArray* skins = slots->tryToGetDictionaryValue(kRug)->tryToGetArrayValue("Skins");
            skins->tryToGetDictionaryValue(3)->set(QNNumber::create(2), "Video");
        });
        preferDamagedFiles();
        tapOn<SlotIconItem>(kRug);
    }
    // Which leads to the store, without a coin.
    void askForExpressDelivery() {
        startAtRug(0);
        chooseSkin(3);
        await<FurnitureDeliveryAlert>();
        tap("Common.Express");
        await<CoinStoreAlert>();
    }
};

TEST_F(FurnishingTest, BuildsASlotAndKeepsOnlyTheSkinThatWasChosen) {
    // These are two crowns. The sofa costs one and is not charged again after the restarts, so one
    // is left at the end.
    startIn(1, 1, [] { give("10_2"); });
    EXPECT_EQ(onScreen::all<SlotIconItem>().size(), 1u);
    tapOn<SlotIconItem>(kSofa);
    seconds(0.5);
    EXPECT_TRUE(shows("Sofa"));
    draw("Rooms.BuildItem");
    tapOn<SlotBuildItem>(kSofa);

    awaitSelector();
    EXPECT_TRUE(isSeen("Skin1_1_1_1-1.webp")) << "the first skin is tried at once";
    trySkin(3);
    EXPECT_TRUE(isSeen("Skin1_1_1_3-1.webp"));
    EXPECT_FALSE(shows("Skin1_1_1_1-1.webp"));
    draw("Rooms.Selector");

    // By now the sofa is built and skin 3 merely tried. The next run keeps the building and
    // forgets the try: the picture is that of skin 0, and the icon leads to the selector without a
    // second purchase.
    kill();
    start();
    EXPECT_TRUE(isSeen("Skin1_1_1_0-1.webp"));
    EXPECT_FALSE(itemOf<SlotIconItem>(kWalls)) << "the sofa has no skin yet";
    tapOn<SlotIconItem>(kSofa);
    chooseSkin(2);
    // The walls wait for the sofa's skin, so their icon shows that the choice has been taken.
    until([] { return itemOf<SlotIconItem>(kWalls); });
    EXPECT_FALSE(shows("Skin1_1_1_0-1.webp"));

    kill();
    start();
    EXPECT_TRUE(isSeen("Skin1_1_1_2-1.webp") && isSeen("Skin1_1_1_2-2.webp"));
    EXPECT_EQ(user()->getCrownData()->getCrownReal(), 1);
}

TEST_F(FurnishingTest, OpensOneBubbleAtATimeAndAsksForCrownsThatAreMissing) {
    startIn(1, 1, [] { build(room(1, 1), {kSofa}); });
    tapOn<SlotIconItem>(kArmchair);
    tapOn<SlotIconItem>(kWalls);
    seconds(0.5);
    EXPECT_FALSE(itemOf<SlotBuildItem>(kArmchair));
    EXPECT_LT(middleOf(itemOf<SlotBuildItem>(kWalls)).y, middleOf(itemOf<SlotIconItem>(kWalls)).y);
    // A second tap on the same icon closes its bubble.
    tapOn<SlotIconItem>(kWalls);
    awaitGone<SlotBuildItem>();

    // The second round shows that a refused purchase leaves the icon and its bubble usable.
    for (int attempt = 0; attempt < 2; ++attempt) {
        buy(kWalls);
        await<CrownNotEnoughAlert>();
        pressBack();
        awaitGone<CrownNotEnoughAlert>();
    }
    EXPECT_FALSE(slot(kWalls)->isActive());
}

TEST_F(FurnishingTest, ClosesTheSelectorAlsoWhenItsButtonIsPressedWhileItComesIn) {
    startIn(1, 1, [] { build(room(1, 1), {kSofa}, 0); });
    tapOn<SlotIconItem>(kSofa);
    // Short enough to catch the selector on its way in. The assertion ends the test if that moment
    // was missed.
    seconds(0.2);
    ASSERT_TRUE(existing(find<SkinBuildSelector>())->isShowing());
    tap(find<SkinSelectorButton>());
    seconds(0.5);
    EXPECT_FALSE(find<SkinBuildSelector>());
    // Skin 1 is tried as soon as the selector opens, so an early press chooses it.
    EXPECT_EQ(slot(kSofa)->getRealSelectSkinID(), 1);
}

TEST_F(FurnishingTest, TakesOneSlotAtATimeFromHastyFingers) {
    startIn(1, 1, [] {
        build(room(1, 1), {kSofa, kArmchair});
        build(room(1, 1), {kWalls, kRug}, 0);
    });
    until([] { return itemOf<SlotIconItem>(kRug); });
    // The place is noted beforehand, since the rug's icon may no longer be found once the walls
    // have been tapped.
    const Vec2 rug = middleOf(itemOf<SlotIconItem>(kRug));
    tapOn<SlotIconItem>(kWalls);
    // This tap must not switch to the rug: skin 2 goes to the walls, and the rug's first skin does
    // not appear.
    tapAt(rug);
    chooseSkin(2);
    until([] { return itemOf<SlotIconItem>(kRug); }, "the slot that still waits");
    EXPECT_EQ(slot(kWalls)->getRealSelectSkinID(), 2);
    EXPECT_FALSE(shows("Skin1_1_6_1-1.webp"));
}

TEST_F(FurnishingTest, TakesCoinsForASkinWhenThereAreNoVideos) {
    setPhone("ads", "off");
    // One coin short, 399 of 400. The button leads to the store and takes nothing; the coin given
    // there makes 400, and the next press brings the balance to 0.
    startAtRug(kRugPrice - 1);
    trySkin(3);
    EXPECT_TRUE(shows("MainRoomLayer/SkinSelector/CoinButton.png"));
    draw("Rooms.CoinSkin");
    tap(find<SkinSelectorButton>());
    await<CoinStoreAlert>();
    EXPECT_EQ(coins(), kRugPrice - 1);
    give("30_1");
    pressBack();

    awaitSelector();
    tap(find<SkinSelectorButton>());
    // The game ends right after the tap, so the payment and the choice must both have been saved
    // by then.
    kill();
    start();
    EXPECT_EQ(coins(), 0);
    EXPECT_EQ(slot(kRug)->getRealSelectSkinID(), 3);
    EXPECT_TRUE(slot(kRug)->getSkinData(3)->isActive());
}

TEST_F(FurnishingTest, DeliversASkinForItsVideosAndLosesNoneOnTheWay) {
    prepareRug(1000);
    startWhereTheRugTakesTwoVideos();
    const auto watchOne = [this] {
        chooseSkin(3);
        await<FurnitureDeliveryAlert>();
        // Read before the tap, so that the wait below sees the number fall: from 2 to 1 in the
        // first run, from 1 to 0 in the second.
        const int before = slot(kRug)->getSkinData(3)->remainVideoPrice();
        tap("Common.Button.Watch");
        until([=] { return slot(kRug)->getSkinData(3)->remainVideoPrice() < before; }, "the video's end");
    };
    watchOne();
    seconds(1);
    pressBack();
    awaitSelector();
    draw("Rooms.VideoSkin");
    // One video of two does not deliver the skin, so the rug is still without a choice.
    EXPECT_EQ(slot(kRug)->getRealSelectSkinID(), 0);

    kill();
    startWhereTheRugTakesTwoVideos();
    // Had the first video been lost, this one would still leave one to watch, and the skin would
    // not arrive.
    watchOne();
    // Express is tapped as often as it can be found while the dialog leaves. The videos have
    // already paid, so the 1000 coins must stay untouched.
    until([this] {
        // The video's end switches it on again while the dialog leaves.
        if (MenuItem* express = onScreen::findButton("Common.Express")) tapAt(middleOf(express));
        return isSeen("Skin1_1_6_3-3.webp") && !find<SkinBuildSelector>() && !find<FurnitureDeliveryAlert>();
    });
    EXPECT_EQ(slot(kRug)->getRealSelectSkinID(), 3);
    EXPECT_EQ(coins(), 1000);
}

TEST_F(FurnishingTest, DeliversByExpressToWhoeverHasTheCoinsButNoVideo) {
    setPhone("video", "none");
    startAtRug(0);
    const int price = slot(kRug)->getSkinData(3)->getCoinPrice();
    chooseSkin(3);
    await<FurnitureDeliveryAlert>();
    // Without a video the dialog offers another attempt, and Express still works after it.
    tap("Common.Button.Retry");
    tap("Common.Express");
    await<CoinStoreAlert>();
    EXPECT_FALSE(slot(kRug)->getSkinData(3)->isActive());
    // One coin more than the price, so the single coin left at the end shows that the price was
    // taken exactly once.
    give("30_" + std::to_string(price + 1));
    pressBack();

    awaitGone<CoinStoreAlert>();
    // Closing the store leads back to the delivery and buys nothing by itself, so Express has to
    // be tapped again.
    await<FurnitureDeliveryAlert>();
    tap("Common.Express");
    until([] { return !find<SkinBuildSelector>() && !find<FurnitureDeliveryAlert>(); });
    kill();
    start();
    EXPECT_EQ(slot(kRug)->getRealSelectSkinID(), 3);
    EXPECT_EQ(coins(), 1);
}

TEST_F(FurnishingTest, ShowsTheCounterBehindADeliveryAlsoAfterALateOrder) {
    askForExpressDelivery();
    pressBack();
    awaitGone<CoinStoreAlert>();
    // The order arrives when the store is already closed, and Express is tapped straight after it.
    // The result of the order comes first, then the store, and the delivery is back once both are
    // closed.
    IAPCallback::purchaseCompleted({IAPTransaction::create("late", 311)});
    tap("Common.Express");
    await<PayResultAlert>();
    tap("Common.OK");
    awaitGone<PayResultAlert>();
    await<CoinStoreAlert>();
    pressBack();
    awaitGone<CoinStoreAlert>();
    await<FurnitureDeliveryAlert>();
    seconds(1);
    EXPECT_TRUE(find<MainCoinItem>());
    draw("Rooms.LateOrder");
}

TEST_F(FurnishingTest, ShowsTheCounterToTheCoinsOfAGoldPassThatIsBoughtForADelivery) {
    askForExpressDelivery();
    IAPCallback::purchaseCompleted({IAPTransaction::create("pass", IAPProducts::kGoldPass)});
    await<GoldPassClaimAlert>();
    // The player starts with 0 coins and the pass pays in two parts: first 2000, then the sum for
    // a day. Back is pressed until the counter has reached each of them.
    for (const int sum : {2000, 2000 + GoldPassData::kCoinNumPerDay}) {
        SCOPED_TRACE(sum);
        until([&] {
            pressBack();
            seconds(0.2);
            return user()->getCoinData()->getDisplayCoins() == sum;
        });
        EXPECT_TRUE(find<FurnitureDeliveryAlert>());
        const auto* counter = find<MainCoinItem>();
        // The counter has to lie at the place of the coins; that it exists somewhere would not be
        // enough.
        EXPECT_TRUE(counter && counter->containsWorldPoint(placeOf(Place::Coins)));
    }
}

TEST_F(FurnishingTest, ChangesSkinsQuicklyAndTakesTheFollowerAlong) {
    // Without a third argument the slots get skin 1. The armchair follows the sofa, so both should
    // change together and go back together.
    startIn(1, 1, [] { build(room(1, 1), {kSofa, kArmchair, kRug}); });
    tap("MainRoomLayer/QuickChange.png");
    seconds(1);
    EXPECT_FALSE(itemOf<QuickChangeItem>(kArmchair)) << "it has no choice of its own";
    tap("MainRoomLayer/QuickChange/Gift.png");
    await<RoomDetailBubble>();
    seconds(0.5);
    draw("Rooms.QuickChange");

    tapOn<QuickChangeItem>(kSofa);
    trySkin(2);
    // A tap outside the selector gives up the try, and sofa and armchair return to skin 1.
    tapAt({20, 240});
    seconds(2);
    EXPECT_TRUE(isSeen("Skin1_1_1_1-1.webp") && isSeen("Skin1_1_2_1-1.webp")) << "a tap beside it takes the try back";

    tapOn<QuickChangeItem>(kSofa);
    chooseSkin(3);
    until([] { return itemOf<QuickChangeItem>(kSofa) && !find<SkinBuildSelector>(); });
    EXPECT_TRUE(isSeen("Skin1_1_1_3-1.webp") && isSeen("Skin1_1_2_3-1.webp"));
    EXPECT_FALSE(shows("Skin1_1_2_1-1.webp"));
    kill();
    start();
    // The skin was chosen for the sofa, yet it has to be saved for the armchair as well.
    EXPECT_EQ(slot(kArmchair)->getRealSelectSkinID(), 3);
}

TEST_F(FurnishingTest, GivesTheRoomsGiftAlsoWhenItsLastSkinIsChosenAmongTheOthers) {
    startIn(1, 1, [] {
        build(room(1, 1), {kSofa, kArmchair, kWalls, kWindow, kFireplace, kRug});
        // Just one choice is missing for the complete room, and it is made in the quick change
        // instead of through the slot's icon.
        build(room(1, 1), {kBookshelf}, 0);
    });
    tap("MainRoomLayer/QuickChange.png");
    tapOn<QuickChangeItem>(kBookshelf);
    chooseSkin(2);
    until([] { return itemOf<QuickChangeItem>(kSofa) && !find<SkinBuildSelector>(); });
    tap("MainRoomLayer/QuickChange/Back.png");
    await<RoomRewardsAlert>();
}

TEST_F(FurnishingTest, LeavesTheFollowerAsItWasUntilItIsBuilt) {
    // The armchair is not built here, so it keeps the picture of skin 0 during the try and after
    // the choice.
    startIn(1, 1, [] { build(room(1, 1), {kSofa}); });
    tap("MainRoomLayer/QuickChange.png");
    tapOn<QuickChangeItem>(kSofa);
    trySkin(2);
    EXPECT_TRUE(isSeen("Skin1_1_2_0-1.webp"));
    tap(find<SkinSelectorButton>());
    until([] { return itemOf<QuickChangeItem>(kSofa) && !find<SkinBuildSelector>(); });
    EXPECT_TRUE(isSeen("Skin1_1_1_2-1.webp") && isSeen("Skin1_1_2_0-1.webp"));
}

TEST_F(FurnishingTest, KeepsTheSelectorOnANarrowScreen) {
    screenSize = {1024, 768};
    startIn(1, 1, [] {
        build(room(1, 1), {kSofa, kWalls, kWindow});
        build(room(1, 1), {kFireplace}, 0);
    });
    tapOn<SlotIconItem>(kFireplace);
    awaitSelector();
    // The selector has to stay inside the left edge while its arrow still points at the middle of
    // the fireplace, to within 1.
    EXPECT_GT(existing(find<SkinBuildSelector>())->getWorldLeftPos().x, 0);
    EXPECT_NEAR(middleOf(onScreen::find("MainRoomLayer/SkinSelector/Arrow.png")).x,
                middleOf(onScreen::find("Skin1_1_5_1-1.webp")).x, 1);
    draw("Rooms.Narrow");
}

TEST_F(FurnishingTest, GivesTheRoomsGiftOnceAndReplaysTheRoomAsItWasChosen) {
    startIn(1, 1, [] {
        build(room(1, 1), {kSofa, kArmchair, kWalls, kWindow, kFireplace, kRug}, 2);
        // One crown pays for the bookshelf, the only slot still missing, and with no coins the
        // gift alone makes up the later 200.
        give("10_1");
        setCoins(0);
    });
    buy(kBookshelf);
    chooseSkin(3);
    await<RoomRewardsAlert>();
    draw("Rooms.Gift");
    // The counter must not run ahead of the gift: it shows 0 until the gift is taken by a tap, and
    // 200 after that.
    EXPECT_EQ(user()->getCoinData()->getDisplayValue(), 0);
    tapAt({400, 100});
    await<DecoratingCompleteAlert>();
    EXPECT_EQ(user()->getCoinData()->getDisplayValue(), 200);
    until([] { return shows("Skin1_1_7_0-1.webp"); }, "the room as it was");
    // The replay starts from skin 0 and has to end with the player's own choices, 3 for the
    // bookshelf and 2 for the armchair.
    until([] { return isSeen("Skin1_1_7_3-2.webp") && isSeen("Skin1_1_2_2-1.webp") && room(1, 1)->isComplete(); });

    kill();
    start();
    seconds(3);
    // A gift that was taken must not come back with the next start, so there is no dialog and the
    // coins stay at 200.
    EXPECT_FALSE(find<RoomRewardsAlert>());
    EXPECT_EQ(coins(), 200);
    EXPECT_EQ(room(1, 1)->getSlot(kSofa)->getRealSelectSkinID(), 2);
}

TEST_F(FurnishingTest, FurnishesARoomWhosePicturesAreFramesOfSheets) {
    startIn(1, 2, [] { give("10_1"); });
    // This is slot 1 of the second room, so the constants for the living room do not apply.
    buy(1);
    chooseSkin(2);
    until([] { return isSeen("Slot1/Skin1_2_1_2-2.png") && itemOf<SlotIconItem>(2); });
    EXPECT_FALSE(shows("Skin0/Skin1_2_1_0-1.png"));
}

TEST_F(FurnishingTest, GetsIntoARoomWhosePackWasOnItsWayWhenTheGameEnded) {
    prepare([] {
        moveInto(room(1, 1));
        sample::furnish(room(1, 1));
        sample::furnish(room(1, 2));
        moveInto(room(2, 1));
    });
    launch();
    // The game has to end in the middle of the download, so the test waits for that status and not
    // for a length of time.
    until([] { return AssetPackManager::getPackInfo(room(2, 1))->getStatus() == quarn2d::QNAssetStatus::Downloading; });
    kill();

    setPhone("pack", "silent");
    start();
    EXPECT_TRUE(isSeen("Slot1/Skin1_2_1_1-1.png")) << "the room before stands in";
    setPhone("pack", "");
    restart();
    Newcomer player(*this);
    // The limit of 100 acts lets the check below fail if the room never appears, where an open
    // loop would go on forever.
    for (int acts = 0; acts < 100 && !shows("Skin2_1_1_0-1.webp"); ++acts) player.act();
    EXPECT_TRUE(shows("Skin2_1_1_0-1.webp"));
}

TEST_F(FurnishingTest, LeavesGapsForWhatAPackLacksAndGoesOn) {
    namespace fs = std::filesystem;
    const fs::path pack = fs::path(sandbox.path()) / "store/MainRoomPack2_1";
    fs::create_directories(pack);
    // The damage is done to a copy in the sandbox. The original lies in packs, next to the folder
    // that holds the running test program.
    fs::copy(fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "packs/MainRoomPack2_1", pack,
             fs::copy_options::recursive);
    const fs::path files = pack / "720P/Story/Building2/Room2_1";
    // remove returns false for a file that is not there, so a renamed picture ends the test here,
    // before it could pass without any gap.
    ASSERT_TRUE(fs::remove(files / "Skin2_1_1_0-1.webp") && fs::remove(files / "Skin2/Skin2_1_1_2-1.webp"));
    // Unlike the two removed pictures, these files exist but hold nothing that can be read as a
    // picture or a sheet.
    for (const char* damaged :
         {"Skin1/Skin2_1_1_1-2.webp", "Skin2/Skin2_1_1_2-2.webp", "Icons/Icon1.plist", "Constant.webp"})
        std::ofstream(files / damaged) << "damaged";
    setPhone("game.packs", pack.parent_path());
    allowMissing("");

    startIn(1, 2, [] { give("10_1"); });
    AssetPackManager::loadPack(AssetPackManager::getPackInfo(room(2, 1)), true);
    // The pack has to be ready before the player moves in, or the room before would stand in and
    // the gaps would not be met.
    until([] { return AssetPackManager::isRoomAssetReady(room(2, 1)); }, "the pack");
    moveInto(room(2, 1));
    restart();

    EXPECT_TRUE(isSeen("Skin2_1_3_0-1.webp"));
    buy(1);
    // Of the two pictures of skin 2 one is missing and one damaged. The choice still has to count
    // and open the next slot, with the intact picture of skin 1 in its place.
    chooseSkin(2);
    until([] { return itemOf<SlotIconItem>(2); }, "the next slot");
    EXPECT_TRUE(isSeen("Skin2_1_1_1-1.webp")) << "the first skin stands in";
    draw("Rooms.DamagedPack");
}

}

/*
 * Plays rounds of random deeds on a crowded merge map and checks that purchases, rewards and items
 * add up at the end. begin() builds a random save and map, then act() performs one deed at a time:
 * nine in ten go to actIn() when a dialog is open and to actOnMap() otherwise, the rest disturb
 * payments, videos, the clock or the network. Afterwards the phone is set back, leaveAll() returns
 * to a quiet map and takeWhatIsOwed() collects pending purchases. The ledger is attached after
 * begin() and closed before expectMapInOrder(), which puts down an item of its own.
 */
#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/rewards/Reward.h"
#include "engine/controls/Menu.h"
#include "engine/scene/Director.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "home/tasks/MainTaskController.h"
#include "merge/dialogs/missions/MergeMissionListItem.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeAirshipNode.h"
#include "merge/view/floating/MergeBalloonNode.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/land/MergeTileNode.h"
#include "settings/QuitGameAlert.h"
#include "store/PurchaseResult.h"
#include "tests/merge/rules/CrowdedMapTest.h"
#include "tests/merge/rules/MergeLedger.h"
#include "tests/support/Trial.h"
#include "tests/support/home/PlayerSteps.h"
#include "ui/dialogs/Dialog.h"

// A player of the merge map who presses whatever opens, while payments, videos and the network come and go.
namespace {

constexpr int kDeedsPerRound = 250;
constexpr const char* kBelongings[] = {"30_1000", "31_1000", "32_50", "34_5"};

// Both ends of randomInt() can be drawn, hence the minus one. A list of three gives indices 0 to
// 2. An empty list has no valid index, so callers check first. The element is returned by value,
// since many callers pass a temporary array. A value listed twice is drawn twice as often.
template <class List> auto anyOf(const List& list) { return list[randomInt(0, static_cast<int>(std::size(list)) - 1)]; }

class MergeShopperTrial : public CrowdedMapTest {
protected:
    using Type = MainMenuItemType;

    // The same fixture object serves every round of a trial, so whatever one round leaves in its
    // fields must be reset here. The save is prepared before the map starts, because the map is
    // built from it.
    void begin() {
        startOver();
        lateOrders = 0;
        prepareOnMap(randomInt(9, 120), [] {
            for (const char* reward : kBelongings) user()->addReward(Reward::create(reward), false);
            if (randomInt(0, 1)) healSecondArea();
            if (randomInt(0, 1)) user()->getABTestData()->resetTag(ABTestTag::MergeTasksOn);
        });
        startOnMap();
        fillLand();
    }

    // Each of the six disturbances has one chance in sixty, so a full round of 250 deeds meets
    // each about four times. The dialog is looked up anew at each deed, so one opened by the last
    // deed is handled by the next.
    void act() {
        switch (randomInt(1, 60)) {
        case 1:
            return deliver();
        case 2:
            // The setting that the end of the round restores fills two of the five places, so the
            // other three outcomes come up in three draws of five.
            return setPhone("purchase", anyOf(std::array{"", "", "fail", "cancel", "pending"}));
        case 3:
            return setPhone("video", anyOf(std::array{"", "", "fail", "close", "refuse"}));
        case 4:
            return stayAway(anyOf(std::array{10.0, minutes(30), hours(3)}));
        case 5:
            return clock.setOffline(randomInt(0, 1));
        case 6:
            return clock.pass(hours(1));
        default:
            const Dialog* dialog = find<Dialog>();
            dialog ? actIn(dialog) : actOnMap();
        }
    }

    // The store reports a payment at this very moment.
    void deliver() {
        // No purchase of this test needs to be under way: the callback is called directly, as for
        // a payment that finishes late. The counter gives each transaction of a round its own
        // name, "late 1", then "late 2".
        const IAPProductID paid = anyOf(std::array{100, 311, 351, 356, 501, 601, 951, 952, 953, 961, 980, 981});
        IAPCallback::purchaseCompleted({IAPTransaction::create("late " + std::to_string(++lateOrders), paid)});
    }

    void actIn(const Dialog* dialog) {
        const int dice = randomInt(1, 10);
        const std::vector<MenuItem*> buttons = buttonsOf(dialog);
        // Back is the answer to two throws in ten and to a dialog without buttons, which also
        // keeps anyOf() from an empty list. The quit dialog gets nothing else, so no tap can
        // choose to leave the game.
        if (dice <= 2 || buttons.empty() || dynamic_cast<const QuitGameAlert*>(dialog)) return pressBack();
        if (dice == 3) return tapAt({300, 2});
        // Both draws may pick the same button, so two fingers can land on one.
        dice == 4 ? tapBoth(anyOf(buttons), anyOf(buttons)) : tapSeen(anyOf(buttons));
    }

    void actOnMap() {
        const Tile tile{randomInt(0, kSide - 1), randomInt(0, kSide - 1)};
        // The column may be as low as -3, so some drags end outside the columns from which the
        // start is drawn.
        const Tile other{randomInt(-3, kSide - 1), randomInt(0, kSide - 1)};
        switch (randomInt(1, 24)) {
        case 1:
        case 2:
        case 3:
        case 4:
            return pressBar();
        case 5:
            return bringAirship(tile);
        case 6:
        case 7:
            return tapSeen(find<MergeAirshipNode>());
        case 8:
            return tapSeen(find<MergeBalloonNode>());
        case 9:
            return tapSeen(find<MergeItemBubbleNode>());
        case 10:
            return tapSeen(find<MergeExpBubbleNode>());
        case 11:
            return tapSeen(find<MergeMissionListItem>());
        case 12:
            return tapAt(map()->getNextAreaLockWorldPosition());
        case 13:
            return tapHammer();
        case 14:
            longTapTile(tile);
            // The long tap may bring up buttons on the map itself. When it brings none, void()
            // ends the deed, as both branches need the same type.
            return buttonsOf(map()).empty() ? void() : tapSeen(anyOf(buttonsOf(map())));
        case 15:
            // The payment arrives while the finger still holds the item, and up to 60 frames pass
            // before it lifts. Whatever the purchase changes on the map therefore meets a drag in
            // progress.
            press(placeOf(tile));
            move(placeOf(other));
            deliver();
            frames(randomInt(1, 60));
            return lift();
        case 16:
            return lookAt({2, 2});
        case 17:
            return fillMap();
        case 18:
            return pressBack();
        case 19:
            return tapTile(tile);
        default:
            return dragItem(tile, other);
        }
    }

    static std::vector<MenuItem*> buttonsOf(const Node* owner) {
        // Starts from all buttons on screen and drops those outside the owner, so a dialog's
        // buttons are kept apart from the map's and the bar's.
        std::vector<MenuItem*> buttons = onScreen::buttons();
        std::erase_if(buttons, [owner](const Node* node) { return !onScreen::isWithin(node, owner); });
        return buttons;
    }

    void tapSeen(const Node* node) {
        // Null is welcome, so callers can pass the result of a search directly. A node whose
        // middle lies outside the window is left alone, as a player could not touch it.
        if (node && Rect({}, Director::sharedInstance()->getWindowSize()).contains(middleOf(node)))
            tapAt(middleOf(node));
    }

    // With two fingers, in either order.
    void tapBoth(const Node* one, const Node* other) {
        // Both places are read before anything is pressed, since lifting one finger may already
        // close the dialog that owns the nodes. Both fingers are down before either lifts: with
        // first = 1, finger 1 lifts first and then finger 0.
        const Vec2 places[] = {middleOf(one), middleOf(other)};
        const int first = randomInt(0, 1);
        for (int finger : {0, 1}) press(places[finger], finger);
        for (int finger : {first, 1 - first}) lift(finger);
    }

    // Whatever does not lead away from the map.
    void pressBar() {
        constexpr Type kButtons[] = {Type::MergeStore, Type::MergeBook, Type::MergeLevelBox, Type::MergeBubble,
                                     Type::Money,      Type::Coin,      Type::Lives,         Type::MoneyCoupon,
                                     Type::CoinCoupon, Type::GoldPass,  Type::Piggy};
        const MainButtonLayer* bar = home()->getButtonLayer();
        if (bar->didShowNormalItems()) tapSeen(bar->getItem(anyOf(kButtons)));
    }

    static void bringAirship(Tile over) {
        using enum MergeAirship::ShipType;
        // The ship is made in the data first and its node from that. expectMapInOrder() later
        // compares the number of ship nodes with the number of ships in the data.
        MergeAirship* ship = mapData()->getBubbleData()->createAirship(anyOf(std::array{Coin, Money, Diamond}),
                                                                       itemOf("d5")->getMergeItemCfg(), {});
        map()->createAirship(ship, true)->setPosition(map()->convertToContainerNodeSpace(placeOf(over)));
    }

    void tapHammer() {
        const RefVector<MergeBuildHammerNode> hammers = map()->getAllBuildHammers();
        if (hammers.empty()) return;
        const Vec2 place = map()->convertToContainerNodeSpace(hammers.front()->getHammerWorldPosition());
        map()->scrollContainerPositionToCenter(place, false);
        // The world position is asked for again, because scrolling has moved the hammer since the
        // first answer.
        tapAt(hammers.front()->getHammerWorldPosition());
    }

    // But for a tile here and there.
    static void fillMap() {
        const char* item = anyOf(std::array{"##", "##", "d1", "s2", "t1", "*1"});
        // x and y are counted from the middle of the map, while getTileNode() counts from its
        // corner, so x = -kCorner reads index 0. The kind of item is drawn once for the whole map.
        for (int x = -kCorner; x < kCorner; ++x) {
            for (int y = -kCorner; y < kCorner; ++y) {
                const MergeTileNode* tile = garden()->getTileNode(kCorner + x, kCorner + y);
                const bool isFree = tile && tile->getTile()->isInPlay() && tile->getTile()->isEmpty();
                // A tile must exist, be in play and be empty. About one free tile in 41 is
                // skipped, which leaves gaps.
                if (isFree && randomInt(0, 40) > 0) putDown(itemOf(item), {x, y});
            }
        }
    }

    static bool isAtRest() {
        // home() comes first, because the later checks need the map to be there.
        return home() && !find<Dialog>() && !map()->isLock() && home()->getTaskController()->isCompletedAllTasks();
    }

    void leaveAll() {
        // Each pass closes one dialog or skips one tutorial, waits, then looks again, since
        // closing one thing may open another. It also ends when home() is gone, so the trial asks
        // for home() before it goes on.
        until(
            [this] {
                if (find<Dialog>()) pressBack();
                // Of a tutorial, such as the one that leads to the castle.
                tapSeen(onScreen::findButton("Common.Skip"));
                seconds(0.6);
                return !home() || isAtRest();
            },
            "the map");
    }

    void takeWhatIsOwed() {
        // Runs the transaction task by itself to hand out what was paid but not yet received. The
        // second leaveAll() catches dialogs that come up only after the first ones have closed.
        home()->getTaskController()->initTasks({MainTaskType::Transactions});
        home()->getTaskController()->runTasks(0);
        leaveAll();
        seconds(2);
        leaveAll();
        EXPECT_EQ(PurchaseResult::countPending(), 0);
        EXPECT_TRUE(progress::countersHaveCaughtUp()) << onScreen::describe();
    }

    void expectMapInOrder() {
        if (map()->isDisplayingTipAlert()) pressBack();
        seconds(1);
        // The drag below aims at tiles by their place on screen, so scrolling, zoom and view are
        // first brought to a known state.
        map()->stopScrollAction();
        map()->setZoomScale(MergeMapLayer::kMapDefaultScale);
        lookAt({1, 2});
        awaitRest();
        const MainButtonLayer* bar = home()->getButtonLayer();
        EXPECT_TRUE(bar->didShowNormalItems());
        MergeBubbleData* floating = mapData()->getBubbleData();
        EXPECT_TRUE(floating->getMainBubble()->isEmpty() || bar->getItem(Type::MergeBubble));
        EXPECT_EQ(map()->getAirshipNodes().size(), floating->getMapAirships().size());

        layOut({"d1"});
        // A flower may drift over it.
        until(
            [this] {
                // Success is read from the start tile being empty. A drag that was blocked leaves
                // the item there and is simply tried again.
                dragItem({0, 0}, {2, 2});
                seconds(1);
                return !itemAt({0, 0});
            },
            "an item to be dragged");
    }

private:
    int lateOrders = 0;
};

TEST_F(MergeShopperTrial, LosesNothingAndEndsOnAMapInOrder) {
    trial({.brief = 1, .soak = 100}, [this](unsigned) {
        begin();
        MergeLedger* ledger = MergeLedger::attach(map(), MergeLedger::Player::Shops);
        // A round ends early when a deed leads away from home or a check has already failed.
        for (int deed = 0; deed < kDeedsPerRound && home() && !HasFailure(); ++deed) {
            act();
            frames(anyOf(std::array{1, 4, 10, 20, 40}));
        }
        // The phone and the network work normally again before anything is closed, so that
        // purchases still under way can finish.
        setPhone("purchase", "");
        setPhone("video", "");
        clock.setOffline(false);
        leaveAll();
        seconds(2);
        // Some prompts lead into a level.
        if (!home()) return;
        // What is owed must be paid while the ledger is still open, so that it is counted.
        takeWhatIsOwed();
        ledger->close();
        expectMapInOrder();
    });
}

}

/*
 * Lays out the upper edge of the home bar and switches its special menus. updateItems makes the
 * ordinary buttons or refreshes those already there, which it looks up by ItemType, so that a
 * second pass adds none twice. slideMenus goes by displayStatus instead: it first dismisses the
 * menus that belong to other statuses, then shows the one that fits, which is built on first use
 * and only refreshed after that. The pointers to these menus and their contents stay null until
 * then, so the methods that reach for a progress bar or a bubble check for null first.
 */
#include "home/scene/bar/MainButtonTop.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/player/UserData.h"
#include "engine/scene/Director.h"
#include "events/collect/CollectProgressItem.h"
#include "events/rooms/cup/CupChallengeItem.h"
#include "events/rooms/snow/SnowRoomProgress.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "home/items/MainSettingsItem.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/bar/MainMenuNode.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainCrownItem.h"
#include "rewards/counters/MainFlowerItem.h"
#include "rewards/counters/MainLivesItem.h"
#include "rewards/counters/MainMoneyItem.h"
#include "rewards/counters/MainStarItem.h"
#include "rooms/model/RoomData.h"
#include "rooms/quickchange/QuickChangeProgress.h"
#include "ui/home/MainSceneType.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

// From the safe edges of the window.
constexpr float kFirstCounterX = 14;
constexpr float kSettingsX = 13;
// For a counter that has its menu's right side to itself: the star and the snow room's flowers.
constexpr float kLoneCounterX = 54;
constexpr Vec2 kProgressAt{12, -10};
// These shrink with the buttons.
constexpr float kCounterGap = 43;
// Callers scale this before fromRight adds the safe edge, so the edge itself keeps its full width.
// At a scale of 0.5 the distance is the edge plus fitted(118).
constexpr float kSceneCounterX = 236;
constexpr Vec2 kCupAt{286, -35};

float buttonScale() { return DeviceUtil::getMapButtonScaleForPad(); }

float windowWidth() { return Director::sharedInstance()->getWindowSize().width; }

// Only the offset goes through fitted; the safe edge is added as it is. With an edge of 40 and an
// offset that fits to 14, x is 54.
Vec2 fromLeft(float x, float y = 0) {
    return {quarn2d::QNResolutionManager::getSafeLeftRightMaxEdge() + fitted(x), fitted(y)};
}

// Mirrors x alone and leaves y as fromLeft would have it. In a window 1000 wide, with an edge of
// 40 and an offset that fits to 13, x is 1000 - 53 = 947.
Vec2 fromRight(float x, float y = 0) { return {windowWidth() - fromLeft(x).x, fitted(y)}; }

// Hands the node back in its own type, so that a caller can make it, place it and store it in one
// statement.
template <class T> T* addAt(Node* parent, T* node, const Vec2& anchor, const Vec2& position) {
    node->setAnchorPoint(anchor);
    node->setPosition(position);
    parent->addChild(node);
    return node;
}

}

Vec2 MainButtonTop::getDismissPosition() const { return {0, Director::sharedInstance()->getWindowSize().height}; }

void MainButtonTop::initCheck() {
    // An old round is closed first, so that checkDisplay answers for the state after that. A new
    // one is tried only when none is on display.
    TreasureCollect* collect = DataManager::currentUser()->getTreasureCollect();
    collect->checkClose();
    if (!collect->checkDisplay()) collect->checkOpen();
}

void MainButtonTop::updateItems() {
    // The inner call runs first: the collect item needs to know where the lives and coins end.
    checkDisplayCollectItem(checkDisplayLivesAndCoins());
    checkDisplaySettingsItem();
    checkDisplaySceneCounter();
}

// A button that is there keeps its place.
template <class Item, class Create, class Refresh>
Item* MainButtonTop::checkDisplay(ItemType itemType, const Vec2& anchor, const Vec2& position, Create create,
                                  Refresh refresh) {
    Item* item = getItemAs<Item>(itemType);
    if (item) {
        item->setVisible(true);
        // The refresh may be a member function, such as &MainCoinItem::updateCoins, or a lambda;
        // std::invoke calls either with the item.
        std::invoke(refresh, item);
    } else {
        // Anchor and position count only here, and a new item is not refreshed in the same pass.
        item = create();
        addItem(itemType, item, anchor, position);
    }
    return item;
}

// Tells where the room after them begins.
float MainButtonTop::checkDisplayLivesAndCoins() {
    const float gap = fitted(kCounterGap) * buttonScale();
    Vec2 place = fromLeft(kFirstCounterX);
    const Node* lives = checkDisplay<MainLivesItem>(
        ItemType::Lives, At::Left, place, [this] { return MainLivesItem::create(itemAction()); },
        &MainLivesItem::updateLives);
    // The coins begin one gap after the lives. With lives at 14, a width of 100 and a gap of 43,
    // that is 157; coins 120 wide then make the method return 320.
    place.x += lives->getContentSize().width + gap;
    const Node* coins = checkDisplay<MainCoinItem>(
        ItemType::Coin, At::Left, place, [this] { return MainCoinItem::create(itemAction(), false); },
        &MainCoinItem::updateCoins);
    return place.x + coins->getContentSize().width + gap;
}

// The left bound matters only when the item is made. One that is there just gets its countdown
// renewed, and one whose round is no longer on display is removed.
void MainButtonTop::checkDisplayCollectItem(float left) {
    // A round that is over ends when its bar has shown all: a task waits for that.
    if (const CollectProgressItem* item = getCollectItem(); item && item->isUpgrading()) return;
    TreasureCollect* collect = DataManager::currentUser()->getTreasureCollect();
    collect->checkClose();
    if (!collect->checkDisplay()) return removeItem(ItemType::CollectProgress);
    if (CollectProgressItem* item = getCollectItem()) {
        item->setVisible(true);
        return item->updateCountdown();
    }

    CollectProgressItem* item = CollectProgressItem::create(itemAction());
    item->setScale(buttonScale());
    // The bar's callback is looked up when the item calls, not copied now, so one that is set or
    // replaced later still counts. Without a bar or a callback, done runs at once, so that
    // whatever waits for it goes on.
    const auto relay = [this](auto MainButtonLayer::*callback) {
        return [this, callback](const auto& stages, quarn2d::QNCallFuncO* done) {
            if (bar && bar->*callback) return (bar->*callback)(stages, done);
            done->execute();
        };
    };
    item->boxRewardCallback = relay(&MainButtonLayer::boxRewardCallback);
    item->grandPrizeCallback = relay(&MainButtonLayer::grandPrizeCallback);
    item->finalRewardsCallback = relay(&MainButtonLayer::finalRewardsCallback);
    // Centred in the window unless that would reach over the coins. With left at 320 and an item
    // 300 wide at scale 1, its middle may not lie before 470: a window 800 wide gives 470, one
    // 1200 wide gives 600. The width is known only once the item exists, so checkDisplay, which
    // takes a finished position, does not fit here.
    const float x = std::max(left + item->getContentSize().width * buttonScale() / 2, windowWidth() / 2);
    addItem(ItemType::CollectProgress, item, At::Middle, {x, 0}, 1);
}

void MainButtonTop::checkDisplaySettingsItem() {
    // The scale is set on the returned item, so new and existing buttons both get it on each pass.
    checkDisplay<MainSettingsItem>(
        ItemType::Settings, At::Right, fromRight(kSettingsX), [this] { return MainSettingsItem::create(itemAction()); },
        [](MainSettingsItem* item) { item->updateReminder(false); })
        ->setSpriteScale(buttonScale());
}

void MainButtonTop::checkDisplaySceneCounter() {
    // Shared by the crown, the flowers and the money. The cup challenge has a place of its own.
    const Vec2 place = fromRight(kSceneCounterX * buttonScale());
    switch (sceneType) {
    case MainSceneType::MainRoom:
        checkDisplay<MainCrownItem>(
            ItemType::Crown, At::Right, place, [this] { return MainCrownItem::create(itemAction()); },
            &MainCrownItem::updateCrown);
        break;
    case MainSceneType::SnowRoom:
        checkDisplay<MainFlowerItem>(
            ItemType::Flower, At::Right, place, [this] { return MainFlowerItem::create(itemAction()); },
            &MainFlowerItem::updateFlower);
        break;
    case MainSceneType::MergeMap:
        checkDisplay<MainMoneyItem>(
            ItemType::Money, At::Right, place, [this] { return MainMoneyItem::create(itemAction(), false); },
            &MainMoneyItem::updateMoney);
        break;
    case MainSceneType::TreasureRoomFromRooms:
        checkDisplay<CupChallengeItem>(
            ItemType::CupChallenge, At::Right, fromRight(kCupAt.x * buttonScale(), kCupAt.y * buttonScale()),
            [this] { return CupChallengeItem::create(itemAction()); },
            [](CupChallengeItem* item) { item->updateReminder(false); })
            ->setScale(buttonScale());
        break;
    // Other scenes have no counter here.
    default:
        break;
    }
}

CollectProgressItem* MainButtonTop::getCollectItem() const {
    return getItemAs<CollectProgressItem>(ItemType::CollectProgress);
}

void MainButtonTop::collectProgressItemClosed() {
    CollectProgressItem* item = getCollectItem();
    if (!item) return;
    // Swells for 0.2 seconds, then fades and shrinks for 0.1 before the node removes itself.
    item->runAction(sequence(
        {scaleTo(0.2f, buttonScale() * 1.1f), spawn({fadeOut(0.1f), scaleTo(0.1f, 0)}), hide(), removeSelf()}));
    // Dropped at once, not when the animation ends: from here on getCollectItem finds nothing, and
    // updateItems can make a new item while the old one still shrinks.
    items.erase(ItemType::CollectProgress);
}

void MainButtonTop::slideMenus() {
    MainButtonPart::slideMenus();
    // The collect item's bubble belongs to the normal status, so any other one closes it.
    if (displayStatus != DisplayStatus::Normal) hideCollectRewardDetail();
    if (displayStatus != DisplayStatus::OnlyCoin) dismissIfAny(onlyCoinMenu);
    if (displayStatus != DisplayStatus::OnlyStar) dismissIfAny(onlyStarMenu);
    if (displayStatus != DisplayStatus::QuickChange) {
        // The bubble is hidden along with its menu, here and for the snow progress below.
        dismissIfAny(quickChangeNode);
        hideQuickChangeProgressDetail();
    }
    if (displayStatus != DisplayStatus::SnowProgress) {
        dismissIfAny(snowMenu);
        hideSnowRoomProgressDetail();
    }

    if (displayStatus == DisplayStatus::OnlyCoin) showOnlyCoinItems();
    if (displayStatus == DisplayStatus::QuickChange) showQuickChangeItems();
    if (displayStatus == DisplayStatus::OnlyStar) showOnlyStarItems();
    if (displayStatus == DisplayStatus::SnowProgress) showSnowProgressItems();
}

void MainButtonTop::showOnlyCoinItems() {
    // Menu and item are made together, so a menu that exists vouches for its item.
    if (onlyCoinMenu) {
        onlyCoinItem->updateCoins();
    } else {
        onlyCoinMenu = addSlider<MainButtonMenu>();
        onlyCoinItem =
            addAt(onlyCoinMenu, MainCoinItem::create(itemAction(), false), At::Left, fromLeft(kFirstCounterX));
        onlyCoinItem->setSpriteScale(buttonScale());
        onlyCoinItem->setEnabled(false);
    }
    onlyCoinMenu->show();
}

void MainButtonTop::showOnlyStarItems() {
    if (onlyStarMenu) {
        onlyStarItem->updateStar();
    } else {
        onlyStarMenu = addSlider<MainButtonMenu>();
        onlyStarItem = addAt(onlyStarMenu, MainStarItem::create(itemAction()), At::Right, fromRight(kLoneCounterX));
        onlyStarItem->setSpriteScale(buttonScale());
        onlyStarItem->setTouchScale(1);
        onlyStarItem->setZoomOutScale(1);
        // The star stands in its own menu rather than coming in through addItem, so it is entered
        // here for lookups by type.
        items.set(ItemType::Star, onlyStarItem);
    }
    onlyStarMenu->show();
}

void MainButtonTop::showQuickChangeItems() {
    if (!roomData) return;
    // A room that is complete but not yet claimed still shows its progress; only the claim ends
    // it.
    if (roomData->isComplete() && roomData->isClaimed()) {
        // The field is cleared as the node goes, so that the bubble methods do not reach a removed
        // node. The menu around it stays for later use.
        if (quickChangeProgress) std::exchange(quickChangeProgress, nullptr)->removeFromParent();
        return dismissIfAny(quickChangeNode);
    }
    // Menu and progress are checked apart, since the menu outlives a progress that was removed
    // after a claim.
    if (!quickChangeNode) quickChangeNode = addSlider<MainMenuNode>();
    if (quickChangeProgress) {
        quickChangeProgress->updateProgress();
    } else {
        quickChangeProgress = addAt(quickChangeNode, QuickChangeProgress::create(roomData), At::Left,
                                    fromLeft(kProgressAt.x, kProgressAt.y));
        quickChangeProgress->setScale(buttonScale());
    }
    quickChangeNode->show();
}

void MainButtonTop::showSnowProgressItems() {
    if (!roomData) return;
    if (snowMenu) {
        // Brings back the gift that hideSnowRoomProgressGift may have hidden. The progress itself
        // is not updated here; updateSnowRoomProgress does that.
        snowProgress->showGiftItem();
        snowFlowerItem->updateFlower();
    } else {
        snowMenu = addSlider<MainButtonMenu>();
        addSnowProgress();
        snowFlowerItem = addAt(snowMenu, MainFlowerItem::create(itemAction()), At::Right, fromRight(kLoneCounterX));
    }
    snowMenu->show();
}

// It stands in a button that does nothing, which keeps taps from the room below.
void MainButtonTop::addSnowProgress() {
    MenuItem* shield = addAt(snowMenu, MenuItem::create(), At::Left, fromLeft(kProgressAt.x, kProgressAt.y));
    snowProgress = addAt(shield, SnowRoomProgress::create(roomData), At::BottomLeft, {});
    // The shield takes the size of what it holds, so that it covers just that. Its scale carries
    // over to the progress inside, which therefore gets none of its own.
    shield->setContentSize(snowProgress->getContentSize());
    shield->setScale(buttonScale());
}

bool MainButtonTop::isCollectRewardDetailDisplay() const {
    return getCollectItem() && getCollectItem()->isDetailBubbleDisplay();
}

bool MainButtonTop::isQuickChangeProgressDetailDisplay() const {
    return quickChangeProgress && quickChangeProgress->isDetailBubbleDisplay();
}

bool MainButtonTop::isSnowRoomProgressDetailDisplay() const {
    return snowProgress && snowProgress->isDetailBubbleDisplay();
}

void MainButtonTop::hideCollectRewardDetail() {
    if (CollectProgressItem* item = getCollectItem()) item->hideDetailBubble();
}

void MainButtonTop::hideQuickChangeProgressDetail() {
    // Null before the first use and again after the room's reward is claimed.
    if (quickChangeProgress) quickChangeProgress->hideDetailBubble();
}

void MainButtonTop::hideSnowRoomProgressDetail() {
    if (snowProgress) snowProgress->hideDetailBubble();
}

// Gives 0 as well while the snow menu has not been made.
float MainButtonTop::updateSnowRoomProgress() { return snowProgress ? snowProgress->updateProgress() : 0; }

void MainButtonTop::hideSnowRoomProgressGift() {
    if (snowProgress) snowProgress->hideGiftItem();
}

/*
 * Opens the skin selector of a slot, tries skins on the furniture and makes the chosen one
 * permanent. The selector reports a trial to previewSkin and a choice to selectSkin, which either
 * calls chooseSkin at once or first has obtainSkin take the coins or open a dialog. Closing the
 * delivery dialog leads back to selectSkin if the skin has become active, and otherwise to the
 * selector; closing the coin store can only bring the selector back. Here the selection itself
 * changes only in chooseSkin, which also saves it.
 */
#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "rewards/counters/MainCoinItem.h"
#include "rooms/appearance/RoomResLoader.h"
#include "rooms/dialogs/FurnitureDeliveryAlert.h"
#include "rooms/model/RoomData.h"
#include "rooms/view/MainRoomLayer.h"
#include "rooms/view/SkinBuildSelector.h"
#include "rooms/view/SkinPrice.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/home/HomeScreen.h"

#include "engine/base/Tell.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Words.h"

// How the player chooses the skin of a built slot.

using namespace quarn2d;

namespace {

// Between the selector and what a notch may hide.
constexpr float kSelectorMargin = 10;

// Coins are taken first, so a failed payment returns false with the skin untouched. A price of 0
// skips both the payment and the coin event, but the skin still becomes active.
bool payFor(SkinDataQN* skin) {
    const int price = skin->getCoinPrice();
    if (price > 0 && !DataManager::currentUser()->getCoinData()->use(price, true)) return false;
    skin->completeWatchVideoForce();
    skin->active();
    MainCoinItem::notifyCoinsChanged();
    if (price > 0) TAManager::coinsChanged(TAEventCoins::create(TACoinConsume::RoomSkin, price));
    return true;
}

}

void MainRoomLayer::showSkinSelector(SlotData* slot) {
    if (!slot) return;
    resLoader->loadSpriteFrameSkinIcon(slot->getID());
    auto* home = dynamic_cast<HomeScreen*>(getParent());
    const bool guiding = home && home->isGuiding();

    // The selector is kept and reloaded as long as it still hangs in the same parent; otherwise a
    // new one is made.
    if (skinSelector && skinSelector->getParent() == getParent()) {
        skinSelector->setVisible(true);
        skinSelector->reload(slot);
    } else {
        createSkinSelector(slot, guiding);
    }
    skinSelector->setScale(skinNode->getScale());
    skinSelector->show();
    if (!guiding) HomeBar::notifyShowItemsOnlyCoin();
    placeSkinSelector(slot);
    tell(skinSelectorShowCallback);
}

void MainRoomLayer::createSkinSelector(SlotData* slot, bool guiding) {
    skinSelector = SkinBuildSelector::create(slot);
    skinSelector->previewCallback = [this](int slotID, int skinID) { previewSkin(slotID, skinID); };
    skinSelector->selectCallback = [this](int slotID, int skinID) { selectSkin(slotID, skinID); };
    if (addSkinSelectorCallback) addSkinSelectorCallback(skinSelector);
    // A tutorial has the player try the first skin.
    if (!guiding) skinSelector->checkInitPreview();
}

void MainRoomLayer::placeSkinSelector(const SlotData* slot) {
    // It is first placed exactly at the slot, because the edges below are measured from that
    // position.
    const Vec2 place = getParent()->toNode(skinNode->toWorld({slot->getSlotPosition().x, slot->getSkinSelectorPosY()}));
    skinSelector->setPosition(place);

    const float leftmost = QNResolutionManager::getSafeLeftEdge() + fitted(kSelectorMargin);
    const float rightmost = getContentSize().width - QNResolutionManager::getSafeRightEdge() - fitted(kSelectorMargin);
    const float left = skinSelector->getWorldLeftPos().x, right = skinSelector->getWorldRightPos().x;
    // With the left edge at -30 and 10 allowed, aside is 40; with the right edge at 1025 and 1000
    // allowed, it is -25. The arrow moves the opposite way, divided by the selector's scale, so
    // that it still points at the slot.
    const float aside = left < leftmost ? leftmost - left : right > rightmost ? rightmost - right : 0;
    skinSelector->setArrowOffsetX(-aside / skinSelector->getScale());
    skinSelector->setPositionX(place.x + aside);
}

void MainRoomLayer::dismissSkinSelector() {
    if (!skinSelector) return;
    // Its button works while it is still coming in.
    if (skinSelector->isShowing()) skinSelector->didShow();
    skinSelector->dismiss();
}

void MainRoomLayer::previewSkin(int slotID, int skinID) {
    setSkin(slotID, skinID, false, true);
    tell(skinPreviewChangedCallback);
}

void MainRoomLayer::selectSkin(int slotID, int skinID) {
    SlotData* slot = roomData->getSlot(slotID);
    SkinDataQN* skin = slot ? slot->getSkinData(skinID) : nullptr;
    if (!skin) return;
    // The selector goes in either case; when obtainSkin has opened a dialog, that dialog's closing
    // callback may bring it back.
    if (skin->isActive() || obtainSkin(skin)) chooseSkin(slot, skinID);
    dismissSkinSelector();
}

// False when a dialog has been opened instead.
bool MainRoomLayer::obtainSkin(SkinDataQN* skin) {
    if (costOf(skin) == SkinCost::Videos) {
        auto* delivery = FurnitureDeliveryAlert::create(skin);
        delivery->closeCallback = [this](FurnitureDeliveryAlert* closed) {
            onFurnitureDeliveryClose(closed->getSkinData());
        };
        delivery->showInNode(getParent());
        return false;
    }
    if (payFor(skin)) return true;
    openCoinStore();
    return false;
}

void MainRoomLayer::chooseSkin(SlotData* slot, int skinID) {
    // The change plays from what the player had, not from what was tried.
    setSkin(slot->getID(), slot->getRealSelectSkinID(), false, true);
    // The skin to start from was read above, before this line overwrites it.
    slot->selectSkinReal(skinID);
    roomData->checkExtraStepWhenSelectSkin(slot);
    // Followers that are active take the same skin in the data, before the room is saved.
    for (int followerID : slot->getCarrySlotIDs()) {
        if (roomData->isSlotActived(followerID)) roomData->getSlot(followerID)->selectSkinReal(skinID);
    }
    DataManager::currentUser()->saveRoom(roomData);
    DataManager::saveUserData();
    tell(skinSelectorSelectCallback);
    setSkin(slot->getID(), skinID, true, false);
}

void MainRoomLayer::openCoinStore() {
    auto* store = CoinStoreAlert::create(StoreSource::RoomSkin);
    store->didDismissCallback = [this](QNAlertBase* closed) { onCoinStoreDidDismiss(closed); };
    store->setNeedShowItemsWhenBack(false);
    store->showInNode(getParent());
    HomeBar::notifyHideItems();
}

void MainRoomLayer::onFurnitureDeliveryClose(SkinDataQN* skin) {
    // The skin is active by now, so selectSkin passes obtainSkin by and goes straight to
    // chooseSkin.
    if (skin->isActive()) return selectSkin(skin->getSlotID(), skin->getID());
    showSkinSelector(roomData->getSlot(skin->getSlotID()));
}

void MainRoomLayer::onCoinStoreDidDismiss(QNAlertBase* store) {
    if (static_cast<CoinStoreAlert*>(store)->needShowItemsWhenBack() || !skinSelector) return;
    skinSelector->setVisible(true);
    skinSelector->show();
    HomeBar::notifyShowItemsOnlyCoin();
}

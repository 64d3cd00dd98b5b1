/*
 * Takes things out of what holds them on the merge map: boxes are opened, bubbles are emptied onto
 * the tiles, and an item is sold for money. Callers that know only the MergeItem go through
 * findNodeOf first, while taps bring the node itself. Box opening ends in openBox, which takes the
 * box off its land before its contents are placed.
 */
#include "merge/rules/MergeController.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventMoney.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/rewards/Reward.h"
#include "engine/actions/Actions.h"
#include "merge/model/boxes/MergeItemBoxCfg.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/rules/MapSpace.h"
#include "merge/rules/MergeControllerDelegate.h"
#include "merge/rules/Payments.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"

namespace {
constexpr float kBoxVanishTime = 0.1f;

// False when the player cannot afford it.
bool payFor(const MergeItemBoxCfg* box) {
    if (box->isFreeToOpen()) return true;
    const MergeBoxPriceType currency = box->getOpenPriceType();
    if (currency == MergeBoxPriceType::Money) return payMoney(box->getOpenMoneyPrice(), TAMoneyConsume::MergeBox);
    // A price type other than Money and Coins passes without a payment.
    return currency != MergeBoxPriceType::Coins || payCoins(box->getOpenCoinPrice(), TACoinConsume::MergeBox);
}
}

// A dialog knows the item only, which may have left the map while it was open.
MergeItemNode* MergeController::findNodeOf(const MergeItem* item) const {
    if (!item || !item->isInTilePage() || !getMapData()) return nullptr;
    MergeItemNode* node = mapLayer->getMergeItemAtTilePos(item->getTilePos());
    // The tile may hold another item by now, so its node counts only if it carries this very item.
    return node && node->getItem() == item ? node : nullptr;
}

void MergeController::tapToOpenBox(MergeItemNode* node) {
    if (!node || !node->getBoxCfg()) return;
    // A free box opens at once. For a priced one nothing is charged here; the delegate is only
    // told of the tap.
    if (node->getBoxCfg()->isFreeToOpen()) return openBox(node);
    if (delegate) delegate->onControllerTapToOpenBox(node);
}

void MergeController::tryToBuyAndOpenBox(MergeItem* item) {
    MergeItemNode* node = findNodeOf(item);
    // payFor stands last, so that nothing is charged for an item that has left the map or is no
    // box.
    if (!node || !item->isBox() || !payFor(item->getBoxCfg())) return;
    openBox(node);
    savePurchase();
}

// Takes no payment and looks at no price, so a priced box opens here as well.
void MergeController::tryToOpenBox(MergeItem* item) { openBox(findNodeOf(item)); }

void MergeController::openBox(MergeItemNode* node) {
    if (!getPageOf(node) || !node->getBoxCfg()) return;
    RefVector<Reward> rewards = emptyBox(node);
    // The node can still be asked for its position, because emptyBox leaves it in place for the
    // short time that it takes to shrink.
    createMergeItemsAtPosition(rewards, getMapPositionOf(node), true);
    checkMissionTaskGainItemFromRewards(rewards);
}

// The caller must place the rewards it gets, for here the box is only emptied and taken away.
RefVector<Reward> MergeController::emptyBox(MergeItemNode* node) {
    RefVector<Reward> rewards = node->getBoxCfg()->openAndGetFinalRewards();
    takeOffLand(node);
    node->runAction(sequence({sineInOut(scaleTo(kBoxVanishTime, 0)), removeSelf()}));
    return rewards;
}

void MergeController::tapBubbleMergeItem(MergeItemBubbleNode* node) {
    if (!node || !getMapData()) return;
    SoundManager::playEffect(SoundEffect::ItemTouch);
    if (!getMapData()->hasEmptyTiles()) return showTilePageFullTipMessage();

    const bool inButton = node->getType() == MergeBubbleNode::Type::Button;
    // A node in the button has its own coordinates, so its middle is converted to those of the
    // map: with a content size of 100 by 80 that is the local point (50, 40). A bubble on the map
    // already has a position there.
    const Vec2 mouth = inButton ? toMapSpace(mapLayer, node, Vec2(node->getContentSize()) / 2) : node->getPosition();
    MergeBubble* bubble = node->getBubble();
    ItemIDs products;
    bool released = false;
    // The current item is asked for anew in each round, as the last one has just lost a unit. If a
    // bubble holds five units and createNear succeeds three times, two stay in it.
    while (const MergeItem* next = node->getCurrentItem()) {
        MergeItemNode* item = createNear(next, mouth);
        if (!item) break;
        const float time = glideIn(item, mouth, MergeMapLayer::ZOrder::BubbleItem);
        // What is in a bubble on the map has been counted before.
        if (inButton) countForMissionsOnLanding(item, time);
        products.insert(item->getProduceItemID());
        // One unit goes only after its node stands on the map, so what finds no place stays in the
        // bubble.
        bubble->removeItem(item->getItem(), 1);
        released = true;
    }

    if (!bubble->isEmpty()) {
        // The message also appears when the map had empty tiles but createNear could use none of
        // them.
        released ? node->updateDisplay() : showTilePageFullTipMessage();
    } else if (inButton) {
        // The button's bubble stays when it is empty and goes back to its first index, while a
        // bubble on the map is removed from both the data and the layer.
        bubble->enterDisplayIndex(0);
    } else {
        getMapData()->getBubbleData()->removeMapBubble(bubble);
        mapLayer->removeMapBubble(node);
    }
    // Called once after the loop, with the producers of all the items that came out.
    updateNewProducers(products);
}

void MergeController::sellMergeItem(MergeItem* item) {
    // The reference keeps the node alive after collectItem, since its products are still read
    // below.
    const RefPtr<MergeItemNode> node = findNodeOf(item);
    if (!node) return;
    const Vec2 world = collectItem(node);
    if (node->hasProducedItems()) {
        const MergeItemProduce* produce = node->getProduceItem();
        // Products that wait in the item are not sold with it. If three are ready, those three are
        // put on the map where it stood.
        RefVector<Reward> products = {Reward::create(produce->getProduceMergeItem(), produce->getProducedNum())};
        doClearProduceFullStatusByClearItem(node);
        createMergeItemsAtPosition(products, mapLayer->convertToContainerNodeSpace(world), false);
        doUpdateProduce({node->getProduceItemID()});
    }
    // A price of zero or less gives no money, no flight and no analytics event.
    if (const int price = item->getSellPrice(); price > 0) {
        Reward* money = Reward::create(RewardID::Money, price);
        grantAfterFlight(money, flyReward(world, money));
        TAManager::mergeMoneyChanged(TAEventMoney::create(TAMoneyBonus::ItemSold, price));
    }
    DataManager::saveUserData();
}

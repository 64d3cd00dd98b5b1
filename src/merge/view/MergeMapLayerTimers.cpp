/*
 * Puts the floating things of the merge map in place and keeps its timed work going. Bubbles and
 * airships are made from model data, set at a clamped position and added to the layer. A scheduled
 * check on the airships, once started, runs until the last one has gone. Production is a chain
 * instead: a pass asks the model what has been produced, redraws those items and slots, then sets
 * the wait for the next pass. The chain needs the online date, and without it no pass is done or
 * planned.
 */
#include "merge/view/MergeMapLayer.h"

#include "merge/model/MergeData.h"
#include "merge/model/ServerTime.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/construction/MergeBuildSlotData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/produce/MergeMapProduce.h"
#include "merge/view/MapParts.h"
#include "merge/view/floating/MergeAirshipNode.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeLandLayer.h"
#include "merge/view/land/MergeTilePageLayer.h"

#include <algorithm>

// Bubbles, airships and production.

namespace {

constexpr int kStoredNumber = -1;
// Production is looked at a little after it is due, and at least once a minute.
constexpr double kProduceMargin = 0.5;
constexpr double kLongestProduceWait = 60;

}

// Saved positions count from the first main land's tile page, so both offsets are added when that
// land exists. The result is then kept an edge's width inside the scroll area: with an edge of 50
// and a width of 1000, an x of 980 becomes 950 and an x of -20 becomes 50.
Vec2 MergeMapLayer::placeOnMap(const Vec2& saved) const {
    const Vec2 point =
        firstMainLand ? saved + firstMainLand->getPosition() + getFirstMainTilePageLayer()->getPosition() : saved;
    const auto within = [](float value, float length) {
        return std::min(std::max(value, MergeBubble::kBubbleDisplayMinEdge),
                        length - MergeBubble::kBubbleDisplayMinEdge);
    };
    return {within(point.x, getScrollSize().width), within(point.y, getScrollSize().height)};
}

void MergeMapLayer::initBubbles() {
    createExpBubble(kStoredNumber);
    for (MergeBubble* bubble : mapData->getMapBubbles()) createMapBubble(bubble);
}

void MergeMapLayer::addBubble(MergeBubbleNode* node, const Vec2& saved, int zOrder) {
    node->setPosition(placeOnMap(saved));
    addChild(node, zOrder);
    addChild(node->getShadowNode(), ZOrder::BubbleShadow);
    node->show();
}

MergeExpBubbleNode* MergeMapLayer::createExpBubble(int initialNumber) {
    // Asking again gives the bubble that is already there, and initialNumber is then ignored.
    if (expBubble) return expBubble;
    MergeExpBubble* stored = mapData ? mapData->getExpBubble() : nullptr;
    if (!stored || stored->isEmpty()) return nullptr;
    expBubble = MergeExpBubbleNode::create(stored, initialNumber);
    addBubble(expBubble, stored->getPosition(), ZOrder::ExpBubble);
    return expBubble;
}

void MergeMapLayer::removeExpBubble() {
    // The member is cleared before the node is dismissed, so createExpBubble can make a new bubble
    // while the old one is still on its way out.
    if (expBubble) std::exchange(expBubble, nullptr)->dismiss();
}

MergeItemBubbleNode* MergeMapLayer::createMapBubble(MergeBubble* bubble) {
    MergeItemBubbleNode* node = MergeItemBubbleNode::create(bubble);
    if (node) addBubble(node, bubble->getPosition(), ZOrder::ItemBubble);
    bubbles.insert(0, node);
    return node;
}

void MergeMapLayer::removeMapBubble(MergeItemBubbleNode* node) {
    if (node) node->dismiss();
    bubbles.remove(node);
}

void MergeMapLayer::initAirships() {
    MergeBubbleData* floating = mapData->getBubbleData();
    // The model brings its airships up to date first, since the list read next is what gets a
    // node.
    floating->updateMapAirships();
    for (MergeAirship* airship : floating->getMapAirships()) createAirship(airship, true);
}

MergeAirshipNode* MergeMapLayer::createAirship(MergeAirship* airship, bool startsTimer) {
    MergeAirshipNode* node = MergeAirshipNode::create(airship);
    if (!node) return nullptr;
    node->setPosition(placeOnMap(airship->getPosition()));
    addChild(node, ZOrder::Airship);
    airships.insert(0, node);
    node->show();
    // An airship that got no node has returned by now, so it cannot start the timer.
    if (startsTimer) keepScheduled(this, true, &MergeMapLayer::doUpdateAirships, 1);
    return node;
}

// One under a finger, or with its dialog open, stays for now.
void MergeMapLayer::doUpdateAirships(float) {
    // Goes through a copy, because sendAway takes nodes out of airships during the loop.
    for (MergeAirshipNode* node : RefVector(airships)) {
        node->updateLeftTime();
        if (node->getStatus() == MergeAirshipNode::Status::Normal && !node->getAirship()->isOnOffer()) sendAway(node);
    }
}

void MergeMapLayer::removeAirship(MergeAirshipNode* node) {
    if (!node || !mapData) return;
    sendAway(node);
    // Saved after sendAway, so that the model has already been told to drop the airship.
    MergeData::current()->save();
}

// Shared by the timer and removeAirship. The status leaves Normal before the node is dismissed,
// and the timer is stopped with the last airship.
void MergeMapLayer::sendAway(MergeAirshipNode* node) {
    mapData->getBubbleData()->removeMapAirship(node->getAirship());
    node->setStatus(MergeAirshipNode::Status::Finished);
    node->dismiss();
    airships.remove(node);
    if (airships.empty()) unschedule(&MergeMapLayer::doUpdateAirships);
}

MergeMapProduce* MergeMapLayer::getRunningProduction() const {
    // Due times are compared with server time, so production counts as absent until the online
    // date has been updated.
    return mapData && quarn2d::QNDateOnline::isUpdated() ? mapData->getMapProduce() : nullptr;
}

void MergeMapLayer::updateProduceItems() {
    MergeMapProduce* production = getRunningProduction();
    if (!production) return;
    RefVector<MergeItem> items;
    RefVector<MergeBuildSlotData> slots;
    production->updateProduceItems(items, slots);
    showProduced(items, slots);
}

void MergeMapLayer::updateProduceItemsWithItemID(MergeItemID id) {
    MergeMapProduce* production = getRunningProduction();
    if (!production) return;
    RefVector<MergeItem> items;
    RefVector<MergeBuildSlotData> slots;
    // Only one item is asked about, yet showProduced still plans the next pass anew, as the
    // earliest due time may have changed.
    production->updateProduceItem(id, items, slots);
    showProduced(items, slots);
}

void MergeMapLayer::showProduced(const RefVector<MergeItem>& items, const RefVector<MergeBuildSlotData>& slots) {
    for (const MergeItem* item : items) updateDisplayProduceItem(item);
    for (MergeBuildSlotData* slot : slots) updateDisplayProduceSlot(slot);
    doUpateNextProduce();
}

void MergeMapLayer::updateDisplayProduceItem(const MergeItem* item) {
    // An item without a node on its tile is passed over.
    if (MergeItemNode* node = item ? getMergeItemAtTilePos(item->getTilePos()) : nullptr)
        node->updateDisplayProducedItems();
}

void MergeMapLayer::updateDisplayProduceSlot(MergeBuildSlotData* slot) {
    if (MergeLandLayer* land = slot ? getLandLayer(slot->getLandID()) : nullptr) land->updateDisplayProducedItems(slot);
}

void MergeMapLayer::doUpateNextProduce() {
    const MergeMapProduce* production = getRunningProduction();
    const double due = production ? production->getNextProduceDate() : 0;
    // With nothing due no new wait is set, and the chain rests until one of the update methods is
    // called again.
    if (due <= 0) return;
    // Due in 10 seconds gives a wait of 10.5, and due in 200 gives 60, after which the time is
    // worked out afresh. If it was due 5 seconds ago the sum is -4.5, and the margin of 0.5 is
    // used instead, so that an overdue item does not make passes follow without a pause.
    const double wait = std::min(due - serverNow() + kProduceMargin, kLongestProduceWait);
    runUpdateProduceAction(static_cast<float>(wait > 0 ? wait : kProduceMargin));
}

void MergeMapLayer::runUpdateProduceAction(float wait) {
    runAnew(this, kActionTagProduceUpdating, sequence({delay(wait), call([this] { updateProduceItems(); })}));
}

/*
 * Keeps the selected item, gives the controller's operations their access to lands, positions and
 * the scheduler, and saves where floating nodes are. A selection and its timer change together in
 * updateSelectedItem, which the timer also calls with null to end the selection. Positions pass
 * through world space between an item's parent, the map's container and the first land. The map
 * layer and the delegate may be absent, and several helpers here then do nothing.
 */
#include "merge/rules/MergeController.h"

#include "engine/scene/Director.h"
#include "engine/schedule/Scheduler.h"
#include "merge/effects/MergeRewardLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/rules/MergeControllerDelegate.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeAirshipNode.h"
#include "merge/view/floating/MergeCloudExpSprite.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/floating/MergeHealExpSprite.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "merge/view/tips/MergeMapUILayer.h"
#include "ui/util/UIText.h"

namespace {
constexpr float kSelectionTime = 10;
}

MergeController::MergeController(MergeMapLayer* mapLayer, MergeRewardLayer* rewardLayer)
    : mapLayer(mapLayer), rewardLayer(rewardLayer) {}

MergeController::~MergeController() {
    // The scheduler is null until getScheduler is first called, so there may be nothing to cancel.
    if (scheduler) scheduler->unscheduleAll(this);
}

MergeMapData* MergeController::getMapData() const { return mapLayer ? mapLayer->getMapData() : nullptr; }

MergeTilePageLayer* MergeController::getPage(int landID) const {
    // getMapData is null without a map layer too, so this one test covers both.
    return getMapData() ? mapLayer->getTilePageLayer(landID) : nullptr;
}

MergeTilePageLayer* MergeController::getPageOf(const MergeItemNode* node) const {
    return node && node->isInTilePage() ? getPage(node->getLandID()) : nullptr;
}

Vec2 MergeController::getWorldPositionOf(const MergeItemNode* node) const {
    // A node without a parent is taken to be placed in its land's space; off any land, its
    // position is taken as a world point already.
    const Node* space = node->getParent() ? node->getParent() : getPageOf(node);
    return space ? space->toWorld(node->getPosition()) : node->getPosition();
}

Vec2 MergeController::getMapPositionOf(const MergeItemNode* node) const {
    return mapLayer->convertToContainerNodeSpace(getWorldPositionOf(node));
}

Scheduler* MergeController::getScheduler() {
    if (!scheduler) scheduler = Director::sharedInstance()->getScheduler();
    return scheduler;
}

void MergeController::dismissAllTipAlerts() {
    if (mapLayer) mapLayer->dismissAllTipAlerts();
}

void MergeController::showTilePageFullTipMessage() {
    if (delegate) delegate->onControllerDisplayMessage(uiText("MergeLandPrompt.Full"));
}

void MergeController::updateMissionTaskDisplay() {
    if (delegate) delegate->onControllerUpdateMergeTask();
}

void MergeController::updateSelectedItem(MergeItemNode* node) {
    if (node != selectedItem) {
        // The old frame goes first, because replacing the reference may free the item.
        if (selectedItem) selectedItem->hideSelectedFrame();
        selectedItem = node;
        if (node) node->showSelectedFrame();
    }
    // A drag stops the countdown, so it starts again only when this is called once more after the
    // drag.
    if (!node || node->isStatusDragging())
        return getScheduler()->unschedule(&MergeController::doUpdateSelectItem, this);
    getScheduler()->schedule(&MergeController::doUpdateSelectItem, this, kSelectionTime);
}

void MergeController::doUpdateSelectItem(float) { updateSelectedItem(nullptr); }

void MergeController::activeLongTapItem(MergeItemNode* node) {
    if (!node || !mapLayer) return;
    dismissAllTipAlerts();
    // The selection moves here only from another item; when nothing was selected, it stays that
    // way.
    if (selectedItem && selectedItem != node) {
        selectedItem->hideLongTapProgress();
        updateSelectedItem(node);
    }
    node->hideLongTapProgress();
    const MergeItem* item = node->getItem();
    if (item->isBox() || item->canSell() || MergeData::current()->getBookData()->isOpen())
        mapLayer->getMapUILayer()->switchToLongTapTipAlert(node);
}

Vec2 MergeController::convertBubbleNodePositionToBubbleData(const Vec2& point) const {
    const Node* firstLand = mapLayer ? mapLayer->getFirstMainTilePageLayer() : nullptr;
    // Without a first land the point comes back unchanged, still in the container's space.
    return firstLand ? firstLand->toNode(mapLayer->convertContainerToWorldSpace(point)) : point;
}

void MergeController::saveBubbleToPosition(MergeBubbleNode* node) {
    if (!node || node->getType() == MergeBubbleNode::Type::Button) return;
    const Vec2 position = convertBubbleNodePositionToBubbleData(node->getPosition());
    if (auto* items = dynamic_cast<MergeItemBubbleNode*>(node)) items->getBubble()->setPosition(position);
    if (auto* exp = dynamic_cast<MergeExpBubbleNode*>(node)) exp->getExpBubble()->setPosition(position);
}

void MergeController::saveAirshipToPosition(MergeAirshipNode* node) {
    if (node) node->getAirship()->setPosition(convertBubbleNodePositionToBubbleData(node->getPosition()));
}

/*
 * Settles items on tiles after a drop, a tap or a push. A drop is tried as a merge, then as a
 * move, and otherwise the item goes back. The data of the land changes at once through takeOffLand
 * and putOnTile, while the node glides over the map layer and joins its land only in
 * didMergeItemMoveBackToTileCompleted. Items for which no tile is left become bubbles.
 */
#include "merge/rules/MergeController.h"

#include "engine/actions/Actions.h"
#include "framework/core/QNNumber.h"
#include "merge/model/bubbles/MergeBubble.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/rules/MergeMatchingGroup.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "ui/merge/MergeItemAction.h"

void MergeController::dragMergeItemCompletedAtTile(MergeItemNode* node, MergeTileNode* tile) {
    if (!node || !mapLayer) return;
    // While the finger held it, a chain of merges may have pushed it into a bubble.
    MergeTilePageLayer* page = tile && !node->isStatusCleared() ? getPage(tile->getTile()->getLandID()) : nullptr;
    const RefPtr<MergeMatchingGroup> group = page ? page->getMatchingGroupAtTilePos(node, tile->getTilePos()) : nullptr;
    bool dropped = false;
    // A group that is too small to merge does not block the drop; it falls through to a plain
    // move.
    if (group && group->isEnoughNumToMerge()) {
        dropped = doMergeAction(group, page);
    } else if (page && !tile->getTile()->isSameTile(node->getTile())) {
        dropped = moveMergeItemToNewTile(node, tile);
    }
    // Covers a drop outside the lands, on the item's own tile, or where a merge or move was
    // refused.
    if (!dropped) moveMergeItemBackToTile(node);
    stopAllHintItems();
    updateSelectedItem(nullptr);
}

void MergeController::moveSelectedItemToTile(MergeTileNode* tile) {
    if (!selectedItem || !selectedItem->isStatusToMove() || !tile) return;
    if (tile->getStatus() != MergeTileStatus::Unlocked || !tile->getTile()->isEmpty()) return;
    moveMergeItemToNewTile(selectedItem, tile);
    updateSelectedItem(nullptr);
}

bool MergeController::moveMergeItemToNewTile(MergeItemNode* node, MergeTileNode* tile) {
    const MergeTilePos* pos = tile->getTilePos();
    MergeTilePageLayer* page = getPage(pos->getLandID());
    if (!page || !getPageOf(node) || !page->canPlaceItemAtTile(node, tile)) return false;

    Items pushed;
    // The whole area is checked before anything moves. A 2 by 2 item dropped at (3, 4) covers (3,
    // 4) to (4, 5); an item found on several of these tiles is pushed once, and a single one that
    // cannot move refuses the drop with the land unchanged.
    for (int x = pos->getX(); x < pos->getX() + node->getWidth(); ++x) {
        for (int y = pos->getY(); y < pos->getY() + node->getHeight(); ++y) {
            MergeItemNode* other = page->getItemAtTilePos(x, y);
            if (!other || other == node || pushed.contains(other)) continue;
            if (!other->isStatusToMove()) return false;
            pushed.append(other);
        }
    }
    const RefPtr<MergeItemNode> held = node;
    // The order matters: the pushed items and the node itself leave first, so that the tiles are
    // free for putOnTile. The pushed ones get new tiles last, when the node already holds its own.
    for (MergeItemNode* other : pushed) takeOffLand(other);
    takeOffLand(node);
    putOnTile(node, tile);
    bringMergeItemToMapLayer(node, MergeMapLayer::ZOrder::MovingItem);
    moveMergeItemBackToTile(node);
    doPlaceMoveOutItems(pushed);
    return true;
}

// The node stays on the screen.
void MergeController::takeOffLand(MergeItemNode* node) {
    MergeTilePageLayer* page = getPageOf(node);
    if (!page) return;
    // The land may hold the last reference to the node, whose item is still needed after the first
    // removal.
    const RefPtr<MergeItemNode> held = node;
    page->removeActiveItem(node);
    page->getTilePage()->removeActiveItem(node->getItem());
}

void MergeController::putOnTile(MergeItemNode* node, MergeTileNode* tile) {
    MergeTilePos* pos = tile->getTilePos();
    getPage(pos->getLandID())->putInItemAtTilePos(node, pos);
}

void MergeController::bringMergeItemToMapLayer(MergeItemNode* node, int z) {
    if (!node || !mapLayer) return;
    if (mapLayer->isMergeItemInMapLayer(node)) return node->setZOrder(z);
    const RefPtr<MergeItemNode> held = node;
    // Converted while the node still has its old parent, because its position only has a meaning
    // there.
    node->setPosition(getMapPositionOf(node));
    node->removeFromParentAndCleanup(false);
    mapLayer->addChild(node, z);
}

// Returns how long the glide takes, or 0 if the item is settled at once, has been cleared, or
// becomes a bubble.
float MergeController::moveMergeItemBackToTile(MergeItemNode* node) {
    if (node->isStatusCleared()) {
        node->removeFromParent();
        return 0;
    }
    MergeTilePageLayer* page = getPageOf(node);
    if (!page) {
        changeMergeItemToBubble(node, true);
        return 0;
    }
    node->hideSelectedFrame();
    node->stopActionByTag(MergeItemAction::kActionTagMoving);
    const Vec2 world = page->toWorld(page->getCenterPositionForItem(node->getItem()));
    // The move runs in the space of the node's present parent, which may be the map layer or a
    // land.
    const Vec2 target =
        node->getParent() ? node->getParent()->toNode(world) : mapLayer->convertToContainerNodeSpace(world);
    // An item released by a producer can start smaller than 1. It then needs the action to grow,
    // even if it is already in place.
    const bool fullSize = quarn2d::QNNumber::isFloatEqual(node->getScaleX(), 1);
    if (fullSize && node->getPosition() == target) {
        didMergeItemMoveBackToTileCompleted(node, page);
        return 0;
    }

    node->setStatus(MergeItemNode::Status::MovingBack);
    IntervalAction* move = MergeItemAction::getMoveAction(node->getPosition(), target);
    IntervalAction* settle = sequence({spawn({move, fullSize ? nullptr : scaleTo(move->getDuration(), 1)}),
                                       call([this, node, page] { didMergeItemMoveBackToTileCompleted(node, page); })});
    // The tag lets a later call stop this glide; otherwise two moves would pull at the node and
    // both would complete.
    settle->setTag(MergeItemAction::kActionTagMoving);
    node->runAction(settle);
    return settle->getDuration();
}

void MergeController::didMergeItemMoveBackToTileCompleted(MergeItemNode* node, MergeTilePageLayer* page) {
    // A node that was taken off the screen during the glide must not be added to the land again.
    if (!node->getParent()) return;
    const RefPtr<MergeItemNode> held = node;
    // The world position is read before the parent changes, so that the node does not jump.
    node->setPosition(page->toNode(getWorldPositionOf(node)));
    node->removeFromParentAndCleanup(false);
    page->addChild(node, page->getItemZorderForItem(node->getItem(), false));
    if (node->isMoveInfoNewItem()) playNewItemAnimation(node);
    node->clearMoveInfo();
    node->setStatus(MergeItemNode::Status::Normal);
}

void MergeController::doPlaceMoveOutItems(const Items& nodes) {
    ItemIDs products;
    for (MergeItemNode* node : nodes) {
        if (MergeTileNode* tile = mapLayer->findEmptyTileToPlaceItem(node)) {
            // The tile is taken before the next item searches, so that two pushed items do not get
            // the same one.
            putOnTile(node, tile);
            // One that a finger holds only gets another tile to go back to.
            if (node->isStatusDragging()) continue;
            bringMergeItemToMapLayer(node, MergeMapLayer::ZOrder::MovingItem);
            moveMergeItemBackToTile(node);
        } else {
            // Collected here and refreshed once after the loop, which is why the bubble is told
            // not to update by itself.
            products.insert(node->getProduceItemID());
            changeMergeItemToBubble(node, false);
        }
    }
    doUpdateProduce(products);
}

// For a node that has left its land. It counts as cleared, so that a finger that is still on it cannot bring it back.
void MergeController::changeMergeItemToBubble(MergeItemNode* node, bool updateProduce) {
    if (!getMapData()) return;
    const auto bubble = makeRef<MergeBubble>(node->getItem());
    doClearProduceFullStatusByClearItem(node);
    bubble->addProducedItemFromMergeItem(node->getItem());
    // The position is read before the node loses its parent at the end; a node without one uses
    // the default.
    addMapBubble(bubble, node->getParent() ? getMapPositionOf(node) : mapLayer->getDefaultBubblePosition());
    if (updateProduce) doUpdateProduce({node->getProduceItemID()});
    node->setStatus(MergeItemNode::Status::Cleared);
    node->removeFromParent();
}

void MergeController::addMapBubble(MergeBubble* bubble, const Vec2& point) {
    bubble->setPosition(convertBubbleNodePositionToBubbleData(point));
    getMapData()->addMapBubbleItem(bubble, false);
    mapLayer->createMapBubble(bubble);
}

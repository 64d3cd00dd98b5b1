/*
 * Keeps one set of items that are hinting, hintedItems, and changes it as a drag moves over the
 * land. Drag hints replace the whole set through keepHintsOn, which stops the items that dropped
 * out and leaves the others running. The merge tip for a possible merge adds to the same set, and
 * starts only while the set is empty, so it does not cut into a drag hint.
 */
#include "merge/rules/MergeController.h"

#include "data/Lists.h"
#include "merge/model/map/MergeLandCoordCfg.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/rules/MergeMatchingGroup.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTilePageLayer.h"

// The items that a drop would merge lean towards it, and those that it would push lean away.
void MergeController::checkHintWhenDragItemAtTilePos(MergeItemNode* node, MergeTilePageLayer* page, MergeTilePos* pos,
                                                     const Vec2& from) {
    if (!node || !page || !pos) return;
    const MergeMatchingGroup* group = page->getMatchingGroupAtTilePos(node, pos);
    Items concerned = group ? group->getMatchedItems() : page->getPushingItemsAtTilePos(node, pos);
    // The dragged item may be in its own group, and must not lean towards itself.
    concerned.remove(node);
    // Done before the grid is checked, so that hints of the last position end even when no new
    // ones can start.
    keepHintsOn(concerned);

    const MergeLandCoordCfg* grid = page->getTilePage()->getCoordCfg();
    if (!grid) return;
    if (!group) return startHintPushingItems(page->toNode(from), pos, grid->getTileSize());
    MergeTilePos* target = group->getTargetPos() ? group->getTargetPos() : pos;
    const Vec2 point = page->getCenterPositionForTilePos(target->getX(), target->getY());
    for (MergeItemNode* hinted : hintedItems) hinted->showHintMerging(target, point, grid);
}

void MergeController::startHintPushingItems(const Vec2& from, const MergeTilePos* pos, const Vec2& tileSize) {
    for (MergeItemNode* node : hintedItems) {
        // Each item's distance from the drop tile is kept: with tiles 100 wide, an item two
        // columns to the right gets from.x + 200.
        node->showHintPushing(
            from + Vec2(tileSize.x * (node->getPosX() - pos->getX()), tileSize.y * (node->getPosY() - pos->getY())));
    }
}

void MergeController::keepHintsOn(const Items& nodes) {
    for (MergeItemNode* node : hintedItems) {
        if (nodes.contains(node)) continue;
        node->stopHint();
        node->hideMergeTip();
    }
    hintedItems = nodes;
}

void MergeController::stopAllHintItems() { keepHintsOn({}); }

bool MergeController::checkHintCanMergeItem(MergeItemID id, int level) {
    if (!mapLayer || !hintedItems.empty()) return false;
    Items candidates =
        id == MergeItemID::None ? mapLayer->getRandomCanMergeItems() : mapLayer->getAllMergeItems(id, level);
    // Tested before the first tip is shown, so that a set too small to merge shows none at all.
    if (std::ssize(candidates) < MergeMatchingGroup::kItemsPerMerge) return false;
    for (int i = 0; i < MergeMatchingGroup::kItemsPerMerge; ++i) {
        hintedItems.append(takeAtRandom(candidates));
        hintedItems.back()->showMergeTip();
    }
    return true;
}

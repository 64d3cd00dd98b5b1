/*
 * Works out what a dragged item would do at a place, without changing the board. A world point is
 * first turned into a position, and then the other methods tell whether the item fits, which items
 * would give way and which would merge. A merge is found by picking a spot for the result and then
 * spreading out from the target through matching neighbours. The scans over rectangles run through
 * anyTile, whose test mostly asks for an obstacle, so that a negated answer means there is room.
 */
#include "merge/view/land/MergeTilePageLayer.h"

#include "merge/model/items/MergeItemCfg.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/rules/MergeMapTilePosGroup.h"
#include "merge/rules/MergeMatchingGroup.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTileNode.h"

#include <algorithm>

// Where an item may be dropped, and what that would merge or push away.

namespace {

// Over a rectangle of tiles, column by column, until the test holds.
template <class Test> bool anyTile(int left, int bottom, int width, int height, Test test) {
    for (int x = left; x < left + width; ++x) {
        for (int y = bottom; y < bottom + height; ++y) {
            if (test(x, y)) return true;
        }
    }
    // An empty rectangle gives false, which a negated scan would read as room. That is why
    // canPlaceMergeResultItemAtTilePos turns sizes below 1 away first.
    return false;
}

bool mergesWith(const MergeItemNode* dragged, const MergeItemNode* target) {
    if (!target || target == dragged || !target->isStatusToMerge() || target->getItem()->isDiamondMaxLevel())
        return false;
    // Without a dragged item the target has only to be fit for merging itself.
    if (!dragged) return true;
    const MergeItem* item = dragged->getItem();
    return item->isMergeable() && item->isMatching(target->getItem(), item->isDiamondMaxLevel());
}

}

// A larger item counts as over the land while any of its tiles is.
MergeTilePos* MergeTilePageLayer::getActiveTilePosByItemLocation(const MergeItemNode* node,
                                                                 const Vec2& worldPoint) const {
    if (!tilePage->getCoordCfg()) return nullptr;
    const Cell cell = cellAt(worldPoint);
    // A tile in play under the point gives its own position. Otherwise the position is made up and
    // may lie off the land: a 2 by 2 item over (-1, 3) still covers (0, 3), and the answer is (-1,
    // 3).
    if (const MergeTileNode* tile = getActiveTileNode(cell.x, cell.y)) return tile->getTilePos();
    const bool reachesLand = node && anyTile(cell.x, cell.y, node->getWidth(), node->getHeight(),
                                             [this](int x, int y) { return getActiveTileNode(x, y); });
    return reachesLand ? makePos(cell) : nullptr;
}

MergeTilePos* MergeTilePageLayer::makePos(Cell cell) const {
    return makeValue<MergeTilePos>(getMapID(), getLandID(), 0, cell.x, cell.y);
}

bool MergeTilePageLayer::canPlaceItemAtTile(MergeItemNode* node, const MergeTileNode* tileNode) const {
    if (!node || !tileNode) return false;
    const MergeTile* tile = tileNode->getTile();
    // An item may go back to its own place, whatever the tests below would say.
    if (node->isLeftBottomTile(tile)) return true;
    if (!isSameLand(tile) || !tile->isInPlay()) return false;
    // All tiles under the item must be in play, unless it would merge there: then it is the result
    // that needs the room, and getMatchingGroupAtTilePos looks for that.
    return !anyTile(tile->getX(), tile->getY(), node->getWidth(), node->getHeight(), [this](int x, int y) {
        return !getActiveTileNode(x, y);
    }) || getMatchingGroupAtTilePos(node, tile->getTilePos());
}

bool MergeTilePageLayer::canPlaceMergeResultItemAtTilePos(const MergeItemCfg* cfg, int x, int y,
                                                          bool& needsPush) const {
    // Of use only when the answer is true. On a refusal it may already have been set by tiles
    // tested before the one that refused.
    needsPush = false;
    if (!cfg || cfg->getWidth() < 1 || cfg->getHeight() < 1) return false;
    return !anyTile(x, y, cfg->getWidth(), cfg->getHeight(), [&](int column, int row) {
        const MergeItemNode* standing = getItemAtTilePos(column, row);
        // A tile blocks if it is not in play, or if what stands on it cannot be moved.
        if (!getActiveTileNode(column, row) || (standing && !standing->isStatusToMove())) return true;
        needsPush |= standing && standing->getItem()->isValidItem();
        return false;
    });
}

MergeTileNode* MergeTilePageLayer::getEmptyTileToPlaceItem(int x, int y, const MergeItemNode* node) const {
    return node ? getEmptyTileToPlaceItem(x, y, node->getItem()) : nullptr;
}

MergeTileNode* MergeTilePageLayer::getEmptyTileToPlaceItem(int x, int y, const MergeItem* item) const {
    // Emptiness is asked of the land's data over the whole rectangle, not of the nodes.
    return item && tilePage->isActiveTileEmpty(x, y, item->getWidth(), item->getHeight()) ? getActiveTileNode(x, y)
                                                                                          : nullptr;
}

MergeMatchingGroup* MergeTilePageLayer::getMatchingGroupAtTilePos(MergeItemNode* dragged, MergeTilePos* pos) const {
    MergeItemNode* target = pos ? getItemAtTilePos(pos->getX(), pos->getY()) : nullptr;
    if (!mergesWith(dragged, target)) return nullptr;

    MergeTilePos* resultPos = nullptr;
    // Each tile under the dragged item is tried in turn, and the first one that the result can
    // cover decides. An item 2 wide and 1 high at (3, 3) tries (3, 3) and then (4, 3).
    anyTile(pos->getX(), pos->getY(), dragged ? dragged->getWidth() : 1, dragged ? dragged->getHeight() : 1,
            [&](int x, int y) {
                return resultPos = findResultPos(target->getItem()->getNextLevelItemCfg(), {x, y});
            });
    if (!resultPos) return nullptr;

    // The tiles that the dragged item has left do not join anything.
    MergeMapTilePosGroup visited(getMapID());
    // Both are in the group from the start. Marking their tiles as visited keeps the search from
    // counting them again.
    for (const MergeItemNode* member : {dragged, target}) {
        if (!member) continue;
        for (const MergeTilePos* own : member->getItem()->getAllTilePos()) visited.addTilePos(own);
    }
    auto* group = makeValue<MergeMatchingGroup>(resultPos, target, dragged);
    // The search starts around the target, not around the dragged item.
    for (MergeTilePos* beside : target->getItem()->getTilePosAroundItem(false))
        checkMatchigGroupAtTilePos(group, &visited, beside);
    return group->isEnoughNumToMerge() ? group : nullptr;
}

// A place for the result that covers the cell.
MergeTilePos* MergeTilePageLayer::findResultPos(const MergeItemCfg* result, Cell within) const {
    if (!result || !getActiveTileNode(within.x, within.y)) return nullptr;
    // A single tile needs only to be in play; what stands on it is not asked.
    if (result->isSingleTile()) return makePos(within);
    bool needsPush = false;
    // Steps back from the cell, so that each place tried still covers it. For a 2 by 2 result and
    // cell (5, 3) these are (5, 3), (5, 2), (4, 3) and (4, 2). Places below 0 are left out.
    for (int x = within.x; x >= std::max(within.x - result->getWidth() + 1, 0); --x) {
        for (int y = within.y; y >= std::max(within.y - result->getHeight() + 1, 0); --y) {
            if (canPlaceMergeResultItemAtTilePos(result, x, y, needsPush)) return makePos({x, y});
        }
    }
    return nullptr;
}

void MergeTilePageLayer::checkMatchigGroupAtTilePos(MergeMatchingGroup* group, MergeMapTilePosGroup* visited,
                                                    MergeTilePos* pos) const {
    if (visited->contains(pos)) return;
    // Marked before any test, so that a position is looked at once at most and the recursion comes
    // to an end.
    visited->addTilePos(pos);
    MergeItemNode* node = getItemAtTilePos(pos->getX(), pos->getY());
    if (!getActiveTileNode(pos->getX(), pos->getY()) || !node || !node->isStatusToMerge() || !group->isMatching(node))
        return;
    group->addMatchedItem(node);
    // Going on from each match joins whole chains, even items that do not touch the target.
    for (MergeTilePos* beside : node->getItem()->getTilePosAroundItem(false))
        checkMatchigGroupAtTilePos(group, visited, beside);
}

MergeTilePageLayer::ItemNodes MergeTilePageLayer::getPushingItemsAtTilePos(const MergeItemNode* dragged,
                                                                           const MergeTilePos* pos) const {
    ItemNodes pushed;
    if (!dragged || !pos) return pushed;
    anyTile(pos->getX(), pos->getY(), dragged->getWidth(), dragged->getHeight(), [&](int x, int y) {
        MergeItemNode* node = getActiveTileNode(x, y) ? getItemAtTilePos(x, y) : nullptr;
        // A larger item is met on several tiles but listed once. The dragged item does not push
        // itself.
        if (node && node != dragged && node->isStatusToMove() && !pushed.contains(node)) pushed.append(node);
        // Never holds, so that the scan goes over the whole rectangle.
        return false;
    });
    return pushed;
}

/*
 * Answers what lies under a finger, which node belongs to a tile, where an item can be put and
 * which items could merge. Most look-ups go from a land's number to its layer and on to its tile
 * page, and give up with null where a link is absent. Searches over the whole map walk through the
 * lands and ask each page. Points come in two kinds, world points from touches and the container's
 * points for placing, and must not be mixed.
 */
#include "merge/view/MergeMapLayer.h"

#include "data/Lists.h"
#include "engine/events/Touch.h"
#include "merge/model/SavedParts.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/rules/MergeMapMergeItemGroup.h"
#include "merge/view/floating/MergeAirshipNode.h"
#include "merge/view/floating/MergeBalloonNode.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/floating/MergeFlyFlowerNode.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/land/MergeLandLayer.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "ui/util/Fitted.h"

#include <algorithm>
#include <limits>

// What stands where on the map.

namespace {

// On the first land.
constexpr Vec2 kDefaultBubbleAt{727, 1211};

template <class T> bool takesTouch(const T* node, const Vec2& worldPoint) {
    return node && node->isActiveForTouch() && node->containsPoint(worldPoint);
}

// The first hit wins, so the order of the list decides between overlapping nodes.
template <class T> T* firstTouched(const RefVector<T>& nodes, const Vec2& worldPoint) {
    const auto found = std::ranges::find_if(nodes, [&](const T* node) { return takesTouch(node, worldPoint); });
    return found == nodes.end() ? nullptr : found->get();
}

}

MergeLandLayer* MergeMapLayer::getLandLayer(int landID) const { return lands.get(landID); }

MergeTilePageLayer* MergeMapLayer::getTilePageLayer(int landID) const {
    const MergeLandLayer* land = getLandLayer(landID);
    return land ? land->getTilePageLayer() : nullptr;
}

MergeTilePageLayer* MergeMapLayer::getFirstMainTilePageLayer() const {
    return firstMainLand ? firstMainLand->getTilePageLayer() : nullptr;
}

MergeItemNode* MergeMapLayer::getMergeItemAtTile(const MergeTile* tile) const {
    const MergeTilePageLayer* page = tile ? getTilePageLayer(tile->getLandID()) : nullptr;
    return page ? page->getItemAtTile(tile) : nullptr;
}

MergeItemNode* MergeMapLayer::getMergeItemAtTilePos(const MergeTilePos* pos) const {
    const MergeTilePageLayer* page = pos ? getTilePageLayer(pos->getLandID()) : nullptr;
    return page ? page->getItemAtTilePos(pos->getX(), pos->getY()) : nullptr;
}

MergeTileNode* MergeMapLayer::getMergeTileNode(const MergeTile* tile) const {
    const MergeTilePageLayer* page = tile ? getTilePageLayer(tile->getLandID()) : nullptr;
    return page ? page->getTileNode(tile->getX(), tile->getY()) : nullptr;
}

// An item on its land has another parent; only one that was lifted out hangs directly in the
// container.
bool MergeMapLayer::isMergeItemInMapLayer(const MergeItemNode* node) const {
    return node && node->getParent() == containerNode;
}

// Goes from the highest ZOrder down, from flowers to airships, so that a finger takes what is
// drawn on top. The lands come last, each with its own button before its tiles. A locked map
// answers null, even for what floats.
MergeTouchNode* MergeMapLayer::getTouchItem(const Touch* touch) const {
    if (isLock() || !touch) return nullptr;
    const Vec2& point = touch->getLocation();
    for (MergeFlyFlowerNode* flower : flowers) {
        if (!flower->isTaken() && flower->containsPoint(point)) return flower;
    }
    if (takesTouch(balloon, point)) return balloon;
    if (takesTouch(expBubble, point)) return expBubble;
    if (MergeTouchNode* bubble = firstTouched(bubbles, point)) return bubble;
    if (MergeTouchNode* airship = firstTouched(airships, point)) return airship;
    for (const auto& [landID, land] : lands) {
        if (MergeTouchNode* button = land->getTouchItem(touch)) return button;
        if (MergeTouchNode* onBoard = land->getTilePageLayer()->getTouchItem(touch)) return onBoard;
    }
    return nullptr;
}

// Pages that are still locked are skipped, and the first land that finds a place under the item
// settles it.
MergeTilePos* MergeMapLayer::getActiveTilePosByItemLocation(const MergeItemNode* node, const Vec2& worldPoint) const {
    for (const auto& [landID, land] : lands) {
        const MergeTilePageLayer* page = land->getTilePageLayer();
        if (page->getTilePage()->isLocked()) continue;
        if (MergeTilePos* pos = page->getActiveTilePosByItemLocation(node, worldPoint)) return pos;
    }
    return nullptr;
}

MergeTileNode* MergeMapLayer::findEmptyTileToPlaceItem(const MergeItemNode* node) const {
    if (!node) return nullptr;
    // The node may hang in a land or in the container, so its place goes through world points.
    // Without a parent its position is taken as a world point already.
    const Vec2 worldPoint = node->getParent() ? node->getParent()->toWorld(node->getPosition()) : node->getPosition();
    return findEmptyTileToPlaceItem(node->getItem(), convertToContainerNodeSpace(worldPoint), true);
}

// Searches in two rounds. The first tries the places around the item's last one, in the order they
// are listed, and takes the first that fits, not the nearest. If there is no last place, its land
// has no layer or nothing there fits, the second round compares the empty tiles of all lands. Null
// means that the item fits nowhere.
MergeTileNode* MergeMapLayer::findEmptyTileToPlaceItem(const MergeItem* item, const Vec2& position,
                                                       bool nearLast) const {
    if (!item) return nullptr;
    const MergeTilePos* last = nearLast ? item->getLastTilePos() : nullptr;
    if (const MergeTilePageLayer* page = last ? getTilePageLayer(last->getLandID()) : nullptr) {
        for (const MergeTilePos* pos : last->getTilePosAround(item->getWidth(), item->getHeight(), true, true)) {
            if (MergeTileNode* tile = page->getEmptyTileToPlaceItem(pos->getX(), pos->getY(), item)) return tile;
        }
    }

    MergeTileNode* nearest = nullptr;
    float leastDistance = std::numeric_limits<float>::max();
    for (const auto& [landID, land] : lands) {
        const MergeTilePageLayer* page = land->getTilePageLayer();
        // Brings the point into the page's own space, where the tiles have their positions. For a
        // point at (900, 700), a land at (300, 200) and a page at (50, 0) it is (550, 500).
        const Vec2 start = position - land->getPosition() - page->getPosition();
        for (const auto& [key, empty] : page->getTilePage()->getAllEmptyTiles()) {
            // An empty tile is not enough for a larger item, so the page is asked whether the
            // whole item fits from here.
            MergeTileNode* tile = page->getEmptyTileToPlaceItem(empty->getX(), empty->getY(), item);
            // At equal distance the tile found first stays. The least distance is kept from land
            // to land, so the result is the nearest on the whole map.
            if (!tile || start.distance(tile->getPosition()) >= leastDistance) continue;
            nearest = tile;
            leastDistance = start.distance(tile->getPosition());
        }
    }
    return nearest;
}

Vec2 MergeMapLayer::getDefaultBubblePosition() const {
    // Without a first land, the middle of the scroll area has to do.
    return firstMainLand ? firstMainLand->getPosition() + fitted(kDefaultBubbleAt) : Vec2(getScrollSize()) / 2;
}

RefVector<MergeBuildHammerNode> MergeMapLayer::getAllBuildHammers() const {
    RefVector<MergeBuildHammerNode> hammers;
    for (const auto& [landID, land] : lands) {
        if (MergeBuildHammerNode* hammer = land->getHammerNode(); hammer && hammer->isVisible()) hammers.append(hammer);
    }
    return hammers;
}

// Sorts the visible hammers by their distance and takes the first. Both points must be world
// points, as the hammers stand in different lands. Hammers equally far away keep the order of
// their lands.
MergeBuildHammerNode* MergeMapLayer::getNearestBuildHammer(const Vec2& worldPoint) const {
    RefVector<MergeBuildHammerNode> hammers = getAllBuildHammers();
    hammers.stableSort([&](const MergeBuildHammerNode* a, const MergeBuildHammerNode* b) {
        return worldPoint.distance(a->getHammerWorldPosition()) < worldPoint.distance(b->getHammerWorldPosition());
    });
    return hammers.front();
}

// A larger item comes once, with its left bottom tile.
RefVector<MergeItemNode> MergeMapLayer::getSelectableItems() const {
    RefVector<MergeItemNode> nodes;
    for (const auto& [landID, land] : lands) {
        for (const auto& [key, node] : land->getTilePageLayer()->getAllItems()) {
            if (node->isStatusToSelect() && key == node->getTileKey()) nodes.append(node);
        }
    }
    return nodes;
}

// The level limit is inclusive: with 3, items of level 3 still count. The group then picks the
// highest level at which enough items are there to merge.
RefVector<MergeItemNode> MergeMapLayer::getAllMergeItems(MergeItemID id, int maxLevel) const {
    MergeMapMergeItemGroup group(id);
    for (MergeItemNode* node : getSelectableItems()) {
        if (node->getItem()->getItemID() == id && node->getItem()->getLevel() <= maxLevel) group.addMergeItemNode(node);
    }
    return group.getMaxLevelCanMergeItems();
}

// Sorts the items into one group for each kind, then draws a kind and lets its group draw the
// items.
RefVector<MergeItemNode> MergeMapLayer::getRandomCanMergeItems() const {
    RefMap<MergeItemID, MergeMapMergeItemGroup> groups;
    for (MergeItemNode* node : getSelectableItems()) {
        // An item at its highest level has nothing to merge into, so it must not make its kind
        // look promising.
        if (node->getItem()->isMaxLevel()) continue;
        const MergeItemID id = node->getItem()->getItemID();
        if (!groups.contains(id)) groups.set(id, MergeMapMergeItemGroup::create(id));
        groups.get(id)->addMergeItemNode(node);
    }
    // Kinds without a possible merge are left out before the draw, so a hint is found whenever one
    // exists. The draw is among kinds, not items, so having many items does not favour a kind. If
    // no kind is left, the list is empty.
    const MergeMapMergeItemGroup* chosen =
        pickAtRandom(partsWhere(partsOf(groups), std::mem_fn(&MergeMapMergeItemGroup::hasCanMergeItems)));
    return chosen ? chosen->getRandomCanMergeItems() : RefVector<MergeItemNode>();
}

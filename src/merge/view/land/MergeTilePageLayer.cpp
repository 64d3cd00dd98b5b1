/*
 * Builds the nodes of one land and answers what stands where on it. Set-up makes a ground node for
 * each tile, an item node at each anchor tile, and clouds over the locked areas. Afterwards
 * tileNodes and itemNodes, both keyed by tile key, serve the lookups: a world point becomes a
 * cell, the cell a key, the key a node. The addActiveItem and removeActiveItem methods change only
 * the node map, while moveOutItemAtTilePos and putInItemAtTilePos keep the land's data in step
 * with it.
 */
#include "merge/view/land/MergeTilePageLayer.h"

#include "engine/events/Touch.h"
#include "merge/model/map/MergeLandCoordCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/clouds/MergeAreaCloudLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeHealProgressBar.h"
#include "merge/view/land/MergeTileNode.h"

#include <algorithm>

namespace {

// Items count down from these, the further back they stand.
constexpr int kZOrderItemsUnderClouds = 900;
constexpr int kZOrderItems = 2000;
// Lies between the two item bases, so an item passes from below the clouds to above them by a
// change of base alone. This holds as long as the countdown on a land stays under 1000.
constexpr int kZOrderClouds = 1000;
// A picture may cover the tiles behind its own by so many.
constexpr int kReachX = 2;
constexpr int kReachY = 3;

}

// Constructor and destructor are defined here, where the classes held by the RefPtr and RefMap
// members are complete; the header only forward declares them.
MergeTilePageLayer::MergeTilePageLayer() = default;
MergeTilePageLayer::~MergeTilePageLayer() = default;

bool MergeTilePageLayer::init(MergeMapData* map, MergeLandTilePage* page) {
    mapData = map;
    tilePage = page;
    if (!Node::init() || !map || !page) return false;
    // With the node at the grid's origin, the cell centres worked out below are plain multiples of
    // the grid's units.
    if (const MergeLandCoordCfg* grid = page->getCoordCfg()) setPosition(grid->getOrigin());
    initTiles();
    initClouds();
    return true;
}

void MergeTilePageLayer::initTiles() {
    for (const auto& [key, tile] : tilePage->getAllTiles()) addTile(tile);
    for (const RefVector<MergeArea>* areas : {&tilePage->getAllHealAreas(), &tilePage->getAllLockedAreas()}) {
        for (const MergeArea* area : *areas) {
            // Tiles of a locked area get their nodes now but hidden, so that opening the area
            // later only has to show them.
            for (MergeTile* tile : area->getTiles()) addTile(tile, !area->isLocked());
        }
    }
}

void MergeTilePageLayer::addTile(MergeTile* tile, bool visible) {
    createMergeTileNode(tile)->setVisible(visible);
    // Only the anchor tile makes the item. A 2 by 2 item thus gets one node and not four, though
    // that node is then listed under four keys.
    if (!tile->isItemAnchor()) return;
    MergeItemNode* node = createMergeItemNode(tile->getMergeItem(), tile);
    node->setVisible(visible);
    if (tile->isInPlay()) node->updateDisplayProducedItems();
}

MergeTileNode* MergeTilePageLayer::createMergeTileNode(MergeTile* tile) {
    MergeTileNode* node = MergeTileNode::create(tile);
    node->setPosition(centerOf(tile));
    tileNodes.set(tile->getTileKey(), node);
    addChild(node);
    // Tiles that start to heal later get their shared numbers from uncover() instead.
    if (tile->getStatus() == MergeTileStatus::Healing) shareHealing(node);
    return node;
}

// All tiles under a larger item show the numbers of them all.
void MergeTilePageLayer::shareHealing(MergeTileNode* node) const {
    // A tile that heals on its own keeps the numbers it already has.
    if (node->getTile()->isHealingSingleTile()) return;
    node->setDisplayHealNum(tilePage->getHealExpForTile(node->getTile()));
    node->setMaxHealNum(tilePage->getMaxHealExpForTile(node->getTile()));
}

MergeItemNode* MergeTilePageLayer::createMergeItemNode(MergeItem* item, MergeTile* tile) {
    MergeItemNode* node = MergeItemNode::create(item, tile, true);
    if (!node) return nullptr;
    node->setPosition(getCenterPositionForItem(item));
    // The way from the middle of the item to the middle of its left bottom tile. For a 2 by 2 item
    // at (4, 4) the middle is at 5 units along both axes and the tile's at 4.5, so the offset is
    // minus half of each unit. For a single tile it is zero.
    node->setTilePositionOffset(getCenterPositionForTilePos(item->getPosX(), item->getPosY()) - node->getPosition());
    for (int key : item->getTileKeys()) itemNodes.set(key, node);
    addChild(node, getItemZorderForItem(item, false));
    return node;
}

// Whether the tile is empty is not checked here; getEmptyTileToPlaceItem answers that.
MergeItemNode* MergeTilePageLayer::createMergeItemAndPutInEmptyTile(MergeItem* item, MergeTile* tile) {
    return tile ? createMergeItemNode(item, tile) : nullptr;
}

void MergeTilePageLayer::initClouds() {
    if (tilePage->isAllAreaUnlocked()) return;
    // All clouds share one parent, so their own z orders sort them only among themselves and
    // cannot lift one over the items in play.
    Node* sky = Node::create();
    addChild(sky, kZOrderClouds);
    const MergeArea* next = mapData->getNextAreaToUnlock();
    for (MergeArea* area : tilePage->getAllLockedAreas()) {
        MergeAreaCloudLayer* clouds = MergeAreaCloudLayer::create(tilePage, area);
        clouds->dismissedCallback = [this](MergeAreaCloudLayer* gone) { didUnlockArea(gone); };
        sky->addChild(clouds, clouds->getCfgZOrder());
        cloudsByArea.set(area->getAreaID(), clouds);
        // A land for sale shows its lock on each locked area. Elsewhere only the area that is next
        // to unlock starts with its progress showing, and others get theirs through
        // showCloudProgress.
        if (tilePage->isPayLand()) {
            clouds->showLockRainbowAndBalloon();
        } else if (area->isSameArea(next)) {
            clouds->showHealLockProgress(mapData->getAllHealingAreas(), false);
        }
    }
}

int MergeTilePageLayer::getMapID() const { return tilePage->getMapID(); }

int MergeTilePageLayer::getLandID() const { return tilePage->getLandID(); }

bool MergeTilePageLayer::isSameLand(const MergeTile* tile) const { return tilePage->isSameLand(tile); }

Vec2 MergeTilePageLayer::getCenterPositionForTilePos(int x, int y, int width, int height) const {
    const MergeLandCoordCfg* grid = tilePage->getCoordCfg();
    // Half the size is added to reach the middle: tile (2, 1) lies at 2.5 and 1.5 units, a 2 by 2
    // item in the same place at 3 and 2. Dividing by 2.0f keeps the half of an odd size.
    return grid ? grid->getUnitX() * (x + width / 2.0f) + grid->getUnitY() * (y + height / 2.0f) : Vec2();
}

Vec2 MergeTilePageLayer::getCenterPositionForItem(const MergeItem* item) const {
    return item ? getCenterPositionForTilePos(item->getPosX(), item->getPosY(), item->getWidth(), item->getHeight())
                : Vec2();
}

Vec2 MergeTilePageLayer::centerOf(const MergeTile* tile) const {
    return getCenterPositionForTilePos(tile->getX(), tile->getY());
}

Vec2 MergeTilePageLayer::getWorldPositionForTilePos(int x, int y, int width, int height) const {
    return toWorld(getCenterPositionForTilePos(x, y, width, height));
}

Vec2 MergeTilePageLayer::getLandCenterWorldPos() const {
    // The division is in integers, so this is the middle of a tile: with a highest x of 9 and a
    // highest y of 7 it is tile (4, 3).
    return getWorldPositionForTilePos(tilePage->getMaxX() / 2, tilePage->getMaxY() / 2);
}

MergeTilePageLayer::Cell MergeTilePageLayer::cellAt(const Vec2& worldPoint) const {
    const MergeLandCoordCfg* grid = tilePage->getCoordCfg();
    if (!grid) return {MergeTilePos::kInvalidPos, MergeTilePos::kInvalidPos};
    const Vec2 cell = grid->getTilePosByLocation(toNode(worldPoint));
    return {static_cast<int>(cell.x), static_cast<int>(cell.y)};
}

int MergeTilePageLayer::getItemZorderForTilePos(int x, int y, bool under) const {
    // One row up weighs as much as a whole row across, so no two tiles share an order. With a
    // highest x of 9, (3, 2) gets 2000 - 3 - 20 = 1977, and the last tile of that row, 1971, still
    // lies in front of the first of the next, 1970.
    return (under ? kZOrderItemsUnderClouds : kZOrderItems) - x - y * (tilePage->getMaxX() + 1);
}

int MergeTilePageLayer::getItemZorderForItem(const MergeItem* item, bool under) const {
    return getItemZorderForTilePos(item ? item->getPosX() : 0, item ? item->getPosY() : 0, under);
}

MergeTileNode* MergeTilePageLayer::getTileNode(int x, int y) const {
    // The range is tested before a key is made, so callers may pass cells that lie past an edge.
    const bool onLand = x >= 0 && y >= 0 && x <= tilePage->getMaxX() && y <= tilePage->getMaxY();
    return onLand ? tileNodes.get(MergeTilePos::getKey(x, y)) : nullptr;
}

MergeTileNode* MergeTilePageLayer::getActiveTileNode(int x, int y) const {
    MergeTileNode* node = getTileNode(x, y);
    // The tile is asked each time, so one that comes into play later counts without any update
    // here.
    return node && node->getTile()->isInPlay() ? node : nullptr;
}

MergeTileNode* MergeTilePageLayer::getTileNode(const Vec2& worldPoint) const {
    const Cell cell = cellAt(worldPoint);
    return getTileNode(cell.x, cell.y);
}

MergeTileNode* MergeTilePageLayer::getActiveTileNode(const Vec2& worldPoint) const {
    const Cell cell = cellAt(worldPoint);
    return getActiveTileNode(cell.x, cell.y);
}

MergeTileNode* MergeTilePageLayer::nodeOf(const MergeTile* tile) const {
    return tile ? getTileNode(tile->getX(), tile->getY()) : nullptr;
}

MergeItemNode* MergeTilePageLayer::getItemAtTilePos(int x, int y) const {
    return itemNodes.get(MergeTilePos::getKey(x, y));
}

MergeItemNode* MergeTilePageLayer::getItemAtTile(const MergeTile* tile) const {
    // Keys are made of x and y alone. Without the test, a tile of another land would find whatever
    // stands at the same place here.
    return isSameLand(tile) ? itemNodes.get(tile->getTileKey()) : nullptr;
}

MergeTouchNode* MergeTilePageLayer::getTouchItem(const Touch* touch) const {
    const Vec2& point = touch->getLocation();
    const Cell cell = cellAt(point);
    if (!tilePage->getCoordCfg() || cell.x < tilePage->getTouchMinTileX() || cell.x > tilePage->getTouchMaxTileX() ||
        cell.y < tilePage->getTouchMinTileY() || cell.y > tilePage->getTouchMaxTileY())
        return nullptr;

    // What is on the board goes before the clouds, but on a locked land only the clouds can be
    // touched.
    if (MergeTouchNode* onBoard = tilePage->isLocked() ? nullptr : getTouchedOnBoard(point, cell)) return onBoard;
    for (const auto& [areaID, clouds] : cloudsByArea) {
        if (clouds->containsPoint(point)) return clouds;
    }
    return nullptr;
}

// The foremost picture under the finger, or else what is on the tile there.
MergeTouchNode* MergeTilePageLayer::getTouchedOnBoard(const Vec2& worldPoint, Cell cell) const {
    MergeItemNode* foremost = nullptr;
    // Pictures reach over tiles with higher x and y, so only cells at or below the touched one are
    // searched. A touch on (5, 5) looks at x from 3 to 5 and y from 2 to 5, clipped to the land.
    for (int x = std::max(cell.x - kReachX, 0); x <= std::min(cell.x, tilePage->getMaxX()); ++x) {
        for (int y = std::max(cell.y - kReachY, 0); y <= std::min(cell.y, tilePage->getMaxY()); ++y) {
            MergeItemNode* node = getItemAtTilePos(x, y);
            if (!node || !node->isActiveForTouch() || !node->containsPoint(worldPoint)) continue;
            if (!foremost || node->getZOrder() > foremost->getZOrder()) foremost = node;
        }
    }
    if (foremost) return foremost;

    MergeTileNode* tile = getTileNode(cell.x, cell.y);
    if (!tile) return nullptr;
    // The point may miss the item's picture and still be on its tile, which counts as touching the
    // item.
    if (MergeItemNode* item = getItemAtTilePos(cell.x, cell.y); item && item->isActiveForTouch()) return item;
    return tile->isActiveForTouch() ? tile : nullptr;
}

void MergeTilePageLayer::addActiveItem(MergeItemNode* node, MergeTileNode* tileNode) {
    if (!node || !tileNode) return;
    node->setTile(tileNode->getTile());
    // The keys come from the given tile and the node's size, not from the item, so the item's own
    // position need not have changed yet.
    for (int key : MergeTileKeys(tileNode->getTileKey(), node->getWidth(), node->getHeight())) itemNodes.set(key, node);
}

void MergeTilePageLayer::addActiveItem(MergeItemNode* node, MergeTilePos* pos) {
    if (pos) addActiveItem(node, getTileNode(pos->getX(), pos->getY()));
}

void MergeTilePageLayer::removeActiveItem(MergeItemNode* node) {
    if (!node) return;
    node->removeTile();
    // The keys are read from the item, so this must run while the item still has the position it
    // was listed under.
    for (int key : node->getItem()->getTileKeys()) itemNodes.erase(key);
}

void MergeTilePageLayer::checkAndRemoveActiveItem(MergeItemNode* node) {
    if (!node) return;
    node->removeTile();
    for (int key : node->getItem()->getTileKeys()) {
        if (itemNodes.get(key) == node) itemNodes.erase(key);
    }
}

MergeItemNode* MergeTilePageLayer::moveOutItemAtTilePos(int x, int y) {
    // The reference is taken before the node leaves the map, so that the caller gets a live one.
    MergeItemNode* node = autoreleased(RefPtr(getItemAtTilePos(x, y)));
    if (!node) return nullptr;
    // Nodes first, then data: removeActiveItem needs the item's old keys.
    removeActiveItem(node);
    tilePage->removeActiveItem(node->getItem());
    return node;
}

MergeItemNode* MergeTilePageLayer::moveOutItemAtTilePos(const MergeTilePos* pos) {
    return pos ? moveOutItemAtTilePos(pos->getX(), pos->getY()) : nullptr;
}

void MergeTilePageLayer::putInItemAtTilePos(MergeItemNode* node, MergeTilePos* pos) {
    if (!node || !pos) return;
    // The reverse order of moving out: the land's data take the item before the node is listed.
    tilePage->addActiveItem(node->getItem(), pos);
    addActiveItem(node, pos);
}

/*
 * Gives each node that a merge leaves a place on the page, in the order new items, remaining
 * items, released products. Each node goes through the same search, which ends at the first tile
 * that accepts it; a node refused everywhere goes to the bubble of the result. Tiles already tried
 * are remembered across nodes and lists.
 */
#include "merge/rules/MergeResultPlacer.h"

#include "merge/model/SavedParts.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/rules/MergeMatchingGroup.h"
#include "merge/rules/MergeResultGroup.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTilePageLayer.h"

#include <algorithm>

MergeResultPlacer::MergeResultPlacer(MergeMatchingGroup* group, MergeTilePageLayer* page,
                                     const RefVector<MergeTilePos>& freedTiles)
    : result(group->checkMergeResult()),
      page(page),
      target(group->getTargetPos()),
      freed(partsWhere(freedTiles, [page](const MergeTilePos& pos) { return page->getTilePage()->isSameLand(&pos); })),
      visited(page->getMapID()) {
    // The sort is stable, so freed tiles at equal distance keep the order in which they were
    // given.
    if (target) freed.stableSort([this](auto* a, auto* b) { return a->distance(target) < b->distance(target); });
}

MergeResultPlacer::~MergeResultPlacer() = default;

void MergeResultPlacer::placeAll() {
    placeMergedResultItems(result->getLevelUpItems(), true);
    const MergeItemNode* made = result->getLevelUpItems().front();
    const MergeItemNode* kept = result->getRemainItems().front();
    // A tile that refused a 2x2 item may still take a 1x1 one, so a change of size makes the tiles
    // tried before worth trying again.
    if (made && kept && (made->getWidth() != kept->getWidth() || made->getHeight() != kept->getHeight()))
        visited.clear();
    placeMergedResultItems(result->getRemainItems(), true);
    placeMergedResultItems(result->getProducedItems(), false);
}

void MergeResultPlacer::placeMergedResultItems(const Items& nodes, bool mayPush) {
    for (MergeItemNode* node : nodes) {
        node->setStatus(MergeItemNode::Status::Merging);
        // The target is offered to the first node of a list alone.
        const bool placed = (node == nodes.front() && tryAny(node, {target}, mayPush)) ||
                            tryAny(node, freed, mayPush) || tryRings(node, mayPush);
        if (!placed) result->addMergedBubbleItem(node);
    }
}

bool MergeResultPlacer::tryAny(MergeItemNode* node, const RefVector<MergeTilePos>& places, bool mayPush) {
    return std::ranges::any_of(places, [&](MergeTilePos* pos) {
        if (visited.contains(pos)) return false;
        // Marked before the attempt, so a tile counts as used up whether it takes the node or not.
        visited.addTilePos(pos);
        return tryAt(node, pos, mayPush);
    });
}

bool MergeResultPlacer::tryRings(MergeItemNode* node, bool mayPush) {
    const int maxX = page->getTilePage()->getMaxX();
    const int maxY = page->getTilePage()->getMaxY();
    // With maxX 7 and maxY 5, rings 1 to 7 are searched.
    for (int ring = 1; target && ring <= std::max(maxX, maxY); ++ring) {
        if (tryAny(node, target->getTilePosAround(ring, maxX, maxY), mayPush)) return true;
    }
    return false;
}

bool MergeResultPlacer::tryAt(MergeItemNode* node, MergeTilePos* pos, bool mayPush) {
    bool pushes = false;
    if (!page->canPlaceMergeResultItemAtTilePos(node->getItemCfg(), pos->getX(), pos->getY(), pushes)) return false;
    if (pushes && !mayPush) return false;
    // Everything under the footprint must go before the node is put in: a 2x2 item at (3, 4)
    // clears (3, 4), (3, 5), (4, 4) and (4, 5).
    for (int x = pos->getX(); x < pos->getX() + node->getWidth(); ++x) {
        for (int y = pos->getY(); y < pos->getY() + node->getHeight(); ++y)
            result->addMoveOutItem(page->moveOutItemAtTilePos(x, y));
    }
    page->putInItemAtTilePos(node, pos);
    return true;
}

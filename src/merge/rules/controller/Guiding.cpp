/*
 * Covers the steps of the tutorial in which a level box is put on the map and opened. The box goes
 * to the tile that the current step names, or to another empty one, and the map scrolls to it.
 * Opening it puts items suited to merging on the step's tiles and spreads everything else around
 * the box. The guide is told at once that a step has begun, and again when the flights are over.
 */
#include "merge/rules/MergeController.h"

#include "data/player/rewards/Reward.h"
#include "guide/model/RoomGuideData.h"
#include "guide/tasks/MainTaskGuideMap.h"
#include "merge/model/SavedParts.h"
#include "merge/model/items/MergeItemTypeCfg.h"
#include "merge/rules/MapSpace.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "ui/words/Timing.h"

#include <algorithm>

namespace {
constexpr float kShortestMapMove = 0.5f;
// The tutorial goes on this long after things have landed.
constexpr float kGuidePause = 0.1f;

// Without a current step the list is empty, and callers then do without guide tiles.
RefVector<MergeTilePos> tilesOf(const MainTaskGuideMap* guide) {
    const RoomGuideData* data = guide->getCurrentGuideData();
    const RoomGuideStepCfg* step = data ? data->getCurrentRoomGuideStepCfg() : nullptr;
    return step ? step->getAllMergeTilePos() : RefVector<MergeTilePos>();
}

bool teachesMerging(const Reward& reward) {
    const MergeItemTypeCfg* type = reward.getMergeItem() ? reward.getMergeItem()->getMergeItemTypeCfg() : nullptr;
    return type && (type->getCategoryID() == MergeItemCategoryID::Plant ||
                    type->getCategoryID() == MergeItemCategoryID::Material);
}
}

bool MergeController::placeLevelBoxToGuideTile(MergeItem* item, const Vec2& from, MainTaskGuideMap* guide) {
    if (!item || !guide || !guide->getCurrentGuideData() || !getMapData()) return false;
    const MergeTilePos* wanted = tilesOf(guide).front();
    const MergeTilePageLayer* page = wanted ? getPage(wanted->getLandID()) : nullptr;
    MergeTileNode* tile = page ? page->getEmptyTileToPlaceItem(wanted->getX(), wanted->getY(), item) : nullptr;
    // The wanted tile may be missing or taken; any empty tile found from the starting point serves
    // instead.
    if (!tile) tile = mapLayer->findEmptyTileToPlaceItem(item, from, true);
    MergeItemNode* node = createOnTile(item, tile);
    if (!node) return false;

    // The map needs time to scroll even when the box has hardly any way to go: a glide of 0.2
    // seconds still gives 0.5.
    const float time = std::max(glideIn(node, from, MergeMapLayer::ZOrder::MovingItem), kShortestMapMove);
    mapLayer->scrollAndZoomContainerPositionToCenter(*findTileInMap(mapLayer, tile->getTile()),
                                                     MergeMapLayer::kMapDefaultScale, time);
    guide->onMainMapLayerLevelBoxPressed();
    runAfter(mapLayer, time + kGuidePause,
             [guide = RefPtr(guide), item = RefPtr(item)] { guide->onMainMapLayerLevelBoxDidPlaceInMap(item); });
    return true;
}

void MergeController::tapToGuideOpenBox(MergeItemNode* node, MainTaskGuideMap* guide) {
    if (!guide) return tapToOpenBox(node);
    if (!getPageOf(node) || !node->getBoxCfg() || !node->getItem()->isLevelBox() || !guide->isGuideLevelBox())
        return guide->onMainMapLayerLevelBoxGuideSkip();

    const RefVector<Reward> rewards = emptyBox(node);
    const Vec2 from = getMapPositionOf(node);
    RefVector<Reward> guided = partsWhere(rewards, teachesMerging);
    RefVector<MergeTilePos> placed;
    float longest = 0;
    // One item goes on each tile. Rewards of 2 and 1 items on three tiles: the first reward fills
    // two tiles and is dropped at 0, the second fills the last.
    for (MergeTilePos* pos : tilesOf(guide)) {
        const auto time = guided.empty() ? std::nullopt : createMergeItemAtTilePos(guided.front(), pos, from);
        // A tile that takes nothing uses up no item, so the same reward is tried on the next one.
        if (!time) continue;
        guided.front()->removeNum(1);
        if (guided.front()->getNum() < 1) guided.removeAt(0);
        placed.append(pos);
        longest = std::max(longest, *time);
    }
    RefVector<Reward> rest = partsWhere(rewards, std::not_fn(teachesMerging));
    // Items left over after the guide's tiles are full are scattered with the rest, so none is
    // lost.
    rest.append(guided);
    longest = std::max(longest, createMergeItemsAtPosition(rest, from, true));

    guide->onMainMapLayerLevelBoxDidOpen();
    // Waits for the slowest flight and names the tiles that were really filled, which may be fewer
    // than the step asked for.
    runAfter(mapLayer, longest + kGuidePause,
             [guide = RefPtr(guide), placed] { guide->onMainMapLayerLevelBoxItemsPlaced(placed); });
}

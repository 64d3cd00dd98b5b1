/*
 * Ties the steps of a room tutorial to tiles and items of the merge map. The map reports deeds and
 * places through highlightTiles and highlightPositions, which have to be set before a step is laid
 * out, because holes, blocks and hand are computed from them. updateCurrentStep lets the base lay
 * out the step and then adds the drag or skips a merge that is impossible. Touches on items are
 * left to the map.
 */
#include "guide/MergeGuideLayer.h"

#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "guide/model/RoomGuideData.h"
#include "merge/rules/MergeMatchingGroup.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "ui/util/Fitted.h"

#include <algorithm>

namespace {
// From a tile's centre to that of the item on it.
constexpr float kItemHeight = 23, kStarHeight = 60;
constexpr float kTileBlockSide = 100;
}

MergeGuideLayer::MergeGuideLayer() = default;
MergeGuideLayer::~MergeGuideLayer() = default;

bool MergeGuideLayer::init(RoomGuideData* data, MergeMapLayer* map, bool alternateFirstText) {
    // Set before the base's init, so the map is known from the beginning of the set-up.
    mapLayer = map;
    useAlternateFirstText = alternateFirstText;
    return RoomGuideLayer::init(data);
}

void MergeGuideLayer::resetHighlightTiles(const RefVector<MergeTilePos>& tiles) { highlightTiles = tiles; }

void MergeGuideLayer::onItemDragToMerge(MergeTilePos* tile) {
    if (!asksForDrag()) return;
    // The tile on which the drag ended replaces the old ones before stepComplete, which may lay
    // out the next step at once and point at it.
    highlightTiles = {tile};
    stepComplete();
}

void MergeGuideLayer::onLevelBoxItemDidPlaceInMap(const MergeItem* box) {
    if (box) onLevelBoxItemsPlaced({box->getTilePos()});
}

void MergeGuideLayer::onLevelBoxItemsPlaced(const RefVector<MergeTilePos>& tiles) {
    // Tiles are taken only while the tutorial waits for them, so boxes placed at other times do
    // not move the current step's target. They are stored before the wake-up that needs them.
    if (sleepsUntil(GuideStepTrigger::LevelBoxEmptied)) highlightTiles = tiles;
    wakeAt(GuideStepTrigger::LevelBoxEmptied);
}

// Where the player acts on an item, all touches reach the map, and the task picks out the right ones.
bool MergeGuideLayer::onTouchBegan(Touch* touch, Event* event) {
    const bool actsOnItem = asksForDrag() || asksFor(GuideType::OpenLevelBox) || asksFor(GuideType::PressBuildStar);
    // Returning false leaves the touch unclaimed, so it goes on to the map below.
    return !(actsOnItem && mapLayer) && RoomGuideLayer::onTouchBegan(touch, event);
}

void MergeGuideLayer::updateCurrentStep() {
    RoomGuideLayer::updateCurrentStep();
    if (asksFor(GuideType::Merge) && !canHighlightsMerge()) return skip();
    if (asksForDrag() && mapLayer) showDrag();
}

bool MergeGuideLayer::hasPlayedBefore() const {
    // Takes the place of the base's test: another scene, and the opposite answer about the user
    // group. If true, a PressPlay step completes the whole tutorial by force.
    return guideData->getGuideScene() == GuideScene::MergeLevelBox &&
           DataManager::sharedAppInfo()->isUserGroupRoomFirst();
}

bool MergeGuideLayer::canHighlightsMerge() const {
    // Too few tiles, an empty tile or one item that does not match the first makes the merge
    // impossible, and the step is skipped.
    if (!mapLayer || std::ssize(highlightTiles) < MergeMatchingGroup::kItemsPerMerge) return false;
    const MergeItemNode* first = mapLayer->getMergeItemAtTilePos(highlightTiles.front());
    return first && std::all_of(highlightTiles.begin() + 1, highlightTiles.end(), [&](const MergeTilePos* tile) {
               const MergeItemNode* other = mapLayer->getMergeItemAtTilePos(tile);
               return other && first->getItem()->isMatching(other->getItem(), false);
           });
}

void MergeGuideLayer::showDrag() {
    std::vector<Vec2> points;
    const auto addTiles = [&](int rows) {
        for (const MergeTilePos* tile : highlightTiles) {
            if (const auto point = findTile(tile, rows)) points.push_back(*point);
        }
    };
    addTiles(0);
    // The hand is set before the second row is added, so it moves between the items' own tiles.
    // For three diamonds, points then grows from 3 to 6.
    if (points.size() >= 2) showHandMove(points[0], points[1]);
    // These items are tall.
    if (asksFor(GuideType::MergeDiamond)) addTiles(1);

    const float zoom = mapLayer->getZoomScale();
    // Follows the map's zoom: at 0.5 a block is 50 design units wide.
    const float side = fitted(kTileBlockSide) * zoom;
    for (const Vec2& point : points) {
        addSlopeMask(point, zoom);
        addBlock(point, {side, side});
    }
}

std::optional<Vec2> MergeGuideLayer::findTile(const MergeTilePos* tile, int rows) const {
    const MergeTilePageLayer* page = mapLayer && tile ? mapLayer->getTilePageLayer(tile->getLandID()) : nullptr;
    if (!page) return std::nullopt;
    return page->getWorldPositionForTilePos(tile->getX(), tile->getY() + rows);
}

std::string MergeGuideLayer::getStepPart2Key() const {
    const bool alternate =
        useAlternateFirstText && guideData->getGuideScene() == GuideScene::MergeLevelBox && guideData->isEmpty();
    // The suffix selects other words, and only while the data is still empty, so later steps keep
    // their usual keys.
    return RoomGuideLayer::getStepPart2Key() + (alternate ? "-2" : "");
}

Vec2 MergeGuideLayer::getRoundMaskPos(const GuideRoundMaskCfg* mask) const {
    using enum GuideMaskPos;
    const GuideMaskPos over = mask->getMaskPos();
    if (over == CloudLock || over == BuildHammer)
        return highlightPositions.empty() ? Vec2() : highlightPositions.front();
    const auto tile = findTile(highlightTiles.front());
    if (tile && (over == LevelBoxTile || over == MergeTile)) return *tile + fitted(0, kItemHeight);
    if (tile && over == BuildStarTile) return *tile + fitted(0, kStarHeight);
    return RoomGuideLayer::getRoundMaskPos(mask);
}

float MergeGuideLayer::getRoundMaskScale(const GuideRoundMaskCfg* mask) const {
    // Relies on the enum's order: what stands on the map lies between LevelBoxTile and Map and
    // scales with its zoom.
    const bool isOnMap = mask->getMaskPos() >= GuideMaskPos::LevelBoxTile && mask->getMaskPos() <= GuideMaskPos::Map;
    return isOnMap && mapLayer ? mapLayer->getZoomScale() : RoomGuideLayer::getRoundMaskScale(mask);
}

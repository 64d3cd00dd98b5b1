/*
 * Plays the merge map through simulated touches. work() tries its deeds in a fixed order and stops
 * at the first that finds something to do, while follow() does what the guide's current step asks
 * for. Apart from the game nothing is kept between calls, so the nodes are looked up afresh
 * through home(), map() and garden(). A window position holds only until the map scrolls. That is
 * why the deeds that look for a target themselves turn the view first and touch the position that
 * lookAt() or reachFor() hands back.
 */
#include "tests/playing/Gardener.h"

#include "engine/base/Random.h"
#include "engine/events/Touch.h"
#include "engine/scene/Director.h"
#include "guide/MergeGuideLayer.h"
#include "guide/model/RoomGuideData.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/dialogs/missions/MergeMissionListItem.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeItemBoxCfg.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tasks/MergeTaskItem.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/land/MergeLandLayer.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "tests/support/Game.h"
#include "ui/buttons/MainMenuItem.h"

#include <algorithm>
#include <map>
#include <optional>

namespace {

// He unpacks nothing more when fewer tiles are free.
constexpr std::size_t kElbowRoom = 3;
// Offsets from the middle of an item, tried in this order, so the middle itself wins whenever it
// is free.
constexpr Vec2 kGrips[] = {{0, 0}, {0, 12}, {-12, 6}, {12, 6}, {0, -10}};
// Far enough to make a drag of a touch.
constexpr Vec2 kPickUp{0, 40};
constexpr float kAtEdge = 20;
// Wider than the strip in which a drag scrolls the map, so that an item let go this far inside
// does not scroll it again.
constexpr float kClearOfEdge = MergeMapLayer::kEdgeToDragScroll + 10;
// Ends the wait in carry() when the target cannot come clear of the edge; the item is then dropped
// where the target stands.
constexpr int kMostScrollFrames = 300;
constexpr std::pair<int, int> kNeighbours[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};

MainMapLayer* home() { return onScreen::sceneLayer<MainMapLayer>(); }
MergeMapLayer* map() { return home()->getMergeMapLayer(); }
MergeTilePageLayer* garden() { return map()->getFirstMainTilePageLayer(); }
MergeMapData* mapData() { return MergeMapData::current(); }
bool hasRoom() { return mapData()->getFirstMainTilePage()->getAllEmptyTiles().size() >= kElbowRoom; }

// Where a finger gets hold of it. A tree or a balloon may hide it altogether.
std::optional<Vec2> gripOf(const MergeItemNode* item) {
    // The map's own hit test decides, so a point counts only if a touch there would reach this
    // very item and not something in front of it.
    for (const Vec2& offset : kGrips) {
        const Vec2 point = item->getCenterWorldPosition() + offset;
        if (map()->getTouchItem(Touch::create(0, point)) == item) return point;
    }
    return std::nullopt;
}

// An item counts only under the key that it names as its own, so one entered under several keys
// would not be taken twice. The shuffle keeps merge() and collect() from favouring the same corner
// of the garden each time.
std::vector<MergeItemNode*> itemsInPlay() {
    std::vector<MergeItemNode*> items;
    for (const auto& [key, item] : garden()->getAllItems()) {
        if (item->getTileKey() == key && item->getTile()->isInPlay() && item->isStatusToMerge() && gripOf(item))
            items.push_back(item);
    }
    std::ranges::shuffle(items, randomEngine());
    return items;
}

bool areNeighbours(const MergeItemNode* a, const MergeItemNode* b) {
    return a->getItem()->getTilePos()->distance(b->getItem()->getTilePos()) == 1;
}

Vec2 placeOf(const MergeTilePos* tile) { return garden()->getWorldPositionForTilePos(tile->getX(), tile->getY()); }

// Serves as a test too: a point that comes back unchanged lies within the margin. In a window 800
// wide with a margin of 20, x = 950 becomes 780 and x = 400 stays. The margin must not exceed half
// the window, or the bounds of the clamp would cross.
Vec2 withinWindow(const Vec2& point, float margin) {
    const Size window = Director::sharedInstance()->getWindowSize();
    return {std::clamp(point.x, margin, window.width - margin), std::clamp(point.y, margin, window.height - margin)};
}

}

bool Gardener::work() {
    // The order is the ranking, and one call does at most one of these. Unpacking comes last and
    // needs room, because it brings new items onto tiles that merging has to free.
    return claimMission() || clearClouds() || build() || merge() || collect() || (hasRoom() && unpack());
}

bool Gardener::follow(MergeGuideLayer* guide) {
    // A tap needs one highlighted tile and a merge needs two, the item's own first and its target
    // second. Their places are taken in the view as the guide has set it, without turning it.
    const RefVector<MergeTilePos>& tiles = guide->getHighlightTiles();
    switch (guide->getRoomGuideData()->getCurrentGuideType()) {
    case GuideType::OpenLevelBox:
    case GuideType::PressBuildStar:
        game.tapAt(placeOf(tiles.front()));
        return true;
    case GuideType::Merge:
    case GuideType::MergeDiamond:
        game.drag(placeOf(tiles[0]), placeOf(tiles[1]));
        return true;
    case GuideType::UnlockArea:
        game.tapAt(map()->getNextAreaLockWorldPosition());
        return true;
    case GuideType::PressHammer:
        game.tapAt(map()->getAllBuildHammers().front()->getHammerWorldPosition());
        return true;
    default:
        return false;
    }
}

bool Gardener::claimMission() {
    for (MergeMissionListItem* card : onScreen::all<MergeMissionListItem>()) {
        const MergeTaskItem* mission = card->getMergeTaskItem();
        if (!mission || !mission->isCompleted() || mission->isRewardClaimed()) continue;
        game.tapAt(Game::middleOf(card));
        return true;
    }
    return false;
}

bool Gardener::clearClouds() {
    const MergeExpBubbleNode* experience = map()->getExpBubbleNode();
    // An area that is not yet healed needs experience, so its bubble is tapped; once all is
    // healed, the lock of the next area is. False when there is no bubble or no area left.
    if (mapData()->isHealAreaAllHealed()) {
        if (!mapData()->getNextAreaToUnlock()) return false;
        game.tapAt(lookAt(map()->getNextAreaLockWorldPosition()));
    } else {
        if (!experience) return false;
        game.tapAt(lookAt(Game::middleOf(experience)));
    }
    return true;
}

bool Gardener::build() {
    const MergeBuildHammerNode* hammer = map()->getAllBuildHammers().front();
    if (!hammer || !hammer->isReadyToBuild()) return false;
    game.tapAt(lookAt(hammer->getHammerWorldPosition()));
    game.seconds(1);
    return true;
}

bool Gardener::merge() {
    // Grouped by kind and level, and the first group to reach three wins. With A, B, A, B, B in
    // shuffled order, the Bs are merged although an A came first.
    std::map<std::pair<MergeItemID, int>, std::vector<MergeItemNode*>> alike;
    for (MergeItemNode* node : itemsInPlay()) {
        const MergeItem* item = node->getItem();
        // The helpers below reckon in steps of one tile, so items that cover several are left out.
        if (!item->isMergeable() || item->isMaxLevel() || !item->isSingleTile()) continue;
        std::vector<MergeItemNode*>& group = alike[{item->getItemID(), item->getLevel()}];
        group.push_back(node);
        if (group.size() < 3) continue;
        merge(group);
        return true;
    }
    return false;
}

// The third goes onto two that stand side by side; until they do, one is brought next to another.
void Gardener::merge(const std::vector<MergeItemNode*>& three) {
    // Each takes a turn as the one to be moved. For i = 0 the items 1 and 2 are tested, and if
    // they adjoin, item 0 is dropped onto item 1; for i = 2 it is the pair 0 and 1.
    for (int i = 0; i < 3; ++i) {
        const MergeItemNode* target = three[(i + 1) % 3];
        if (areNeighbours(target, three[(i + 2) % 3])) return carry(three[i], target->getPosX(), target->getPosY());
    }
    // No two adjoin, so item 1 goes to the first active tile beside item 0, and item 2 follows
    // onto that same tile.
    for (const auto& [right, up] : kNeighbours) {
        const int x = three[0]->getPosX() + right, y = three[0]->getPosY() + up;
        if (!garden()->getActiveTileNode(x, y)) continue;
        carry(three[1], x, y);
        game.seconds(0.3);
        // The first drop may have changed what the third item can do, so it is asked again after
        // the pause.
        if (three[2]->isStatusToMerge()) carry(three[2], x, y);
        return;
    }
}

bool Gardener::collect() {
    for (MergeItemNode* node : itemsInPlay()) {
        const bool isFreeBox = node->getBoxCfg() && node->getBoxCfg()->isFreeToOpen();
        // What has a collect configuration is taken even in a full garden. Free boxes and
        // producers put more items on the map, so they wait for room.
        if (!node->getCollectCfg() && !(hasRoom() && (isFreeBox || node->hasProducedItems()))) continue;
        game.tapAt(reachFor(node));
        return true;
    }
    return false;
}

bool Gardener::unpack() {
    const MainButtonLayer* bar = home()->getButtonLayer();
    // Bubbles already floating on the map go first, then those waiting behind the bar's bubble
    // button, then level boxes.
    if (const MergeItemBubbleNode* bubble = map()->getMapBubbleNodes().front()) {
        game.tapAt(lookAt(Game::middleOf(bubble)));
    } else if (!mapData()->getBubbleData()->getMainBubble()->isEmpty()) {
        game.tap(bar->getItem(MainMenuItemType::MergeBubble));
    } else if (MergeData::current()->getLevelBoxData()->getBoxReal() > 0) {
        game.tap(bar->getItem(MainMenuItemType::MergeLevelBox));
    } else {
        return false;
    }
    return true;
}

// For a tile that is far away he waits at the edge of the window, where the map scrolls.
void Gardener::carry(MergeItemNode* item, int x, int y) {
    // This turns the view, so it has to come before every other position is read.
    const Vec2 grip = reachFor(item);
    // It may have left its tile while he looked for it.
    if (!item->getItem()->getTilePos()) return;
    // The finger seldom holds an item exactly at its tile's position. With the grip at (400, 300)
    // and the tile at (390, 280) this is (10, 20), so for a tile at (600, 280) the finger goes to
    // (610, 300).
    const Vec2 aboveTile = grip - placeOf(item->getItem()->getTilePos());
    // Worked out anew at each call, since the tile moves in the window while the map scrolls.
    const auto target = [&] { return garden()->getWorldPositionForTilePos(x, y) + aboveTile; };
    game.press(grip);
    game.move(grip + kPickUp);
    // The overshoot beyond the clear area is multiplied by 100 and then clamped to the edge. If
    // the target lies 5 too far right, the finger is sent 500 further right and ends 20 from the
    // right edge, while a coordinate without overshoot stays with the target.
    for (int frame = 0; frame < kMostScrollFrames && withinWindow(target(), kClearOfEdge) != target(); ++frame)
        game.move(withinWindow(target() + (target() - withinWindow(target(), kClearOfEdge)) * 100, kAtEdge));
    game.move(target());
    game.lift();
}

Vec2 Gardener::reachFor(const MergeItemNode* item) {
    // The view is turned first because gripOf() tests the window as it is. If every grip is
    // hidden, the middle has to do.
    const Vec2 middle = lookAt(item->getCenterWorldPosition());
    return gripOf(item).value_or(middle);
}

Vec2 Gardener::lookAt(const Vec2& worldPoint) {
    const Node* space = map()->getFirstMainLandLayer()->getParent();
    // Kept in the space of the layer's parent, because the window position goes stale as soon as
    // the map scrolls. Turned back afterwards, it tells where the point really ended up, which
    // need not be the middle of the window.
    const Vec2 point = space->toNode(worldPoint);
    map()->scrollContainerPositionToCenter(point, false);
    game.frames(1);
    return space->toWorld(point);
}

/*
 * Drives the merge map for tests. The player and any config changes are prepared first, then the
 * game is launched on the map, and after that a test can write a land as rows of short texts,
 * touch it and read it back in the same texts. Tiles are counted from the corner of a square in
 * the garden, so `kCorner` is added on the way to the game and left out of what comes back.
 * Waiting for rest also compares the model with the views, so a mismatch shows up after any move a
 * test waits for.
 */
#include "tests/support/home/MapTest.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "home/tasks/MainTaskController.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/store/MergeStoreData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/rules/MapSpace.h"
#include "merge/rules/MergeController.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeAirshipNode.h"
#include "merge/view/floating/MergeCloudExpSprite.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/floating/MergeHealExpSprite.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeLandLayer.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "tests/support/home/Greetings.h"
#include "tests/support/pictures/LostSkeleton.h"

#include <map>
#include <set>
#include <sstream>

namespace {

constexpr int kGarden = 1;
// An item's text is one of these letters and its level, as in "d3" for daisies of level 3. Letters
// and IDs must both stay unique, since the table is read in both directions.
const std::map<char, int> kKinds = {
    {'d', 901}, // daisies
    {'o', 902}, // oaks, of 2 × 2 tiles from level 6
    {'p', 904}, // pumpkins
    {'s', 905}, // stones
    {'t', 906}, // timber
    {'l', 907}, // lanterns, which the first land for sale begins with
    {'g', 501}, // the gardener, who makes daisies at level 4
    {'h', 801}, // beehives, which make honey from level 4
    {'y', 15},  // honey
    {'c', 1},   // coins
    {'m', 2},   // money
    {'T', 3},   // money trees
    {'*', 14},  // stars
    {'D', 101}, // diamonds, the joker at level 4
    {'B', 201}, // level boxes
    {'G', 210}, // the gift chest
    {'L', 211}, // a chest for 40 money
};
// The best pumpkin.
constexpr const char* kFiller = "p7";

// An item that is not in the table is written by its numbers, such as "903_2". That form is for
// reading only: `itemOf` looks up the first character and throws when it is no known letter.
std::string textOf(const MergeItem* item) {
    for (const auto& [letter, id] : kKinds) {
        const std::string text = letter + std::to_string(item->getLevel());
        if (item->getItemID() == MergeItemID{id}) return text == kFiller ? "##" : text;
    }
    return std::to_string(static_cast<int>(item->getItemID())) + "_" + std::to_string(item->getLevel());
}

// Those of the lands, and those that are on their way over the map.
std::vector<MergeItemNode*> itemViews(const MergeMapLayer* map) {
    std::vector<MergeItemNode*> views;
    // Items on their way are children of the node that also holds the land layers, and those at
    // rest are children of a land's page. Only direct children are looked at.
    std::vector<const Node*> parents = {map->getFirstMainLandLayer()->getParent()};
    for (const auto& [id, land] : map->getAllLandLayer()) parents.push_back(land->getTilePageLayer());
    for (const Node* parent : parents) {
        for (Node* child : parent->getChildren()) {
            if (auto* view = dynamic_cast<MergeItemNode*>(child)) views.push_back(view);
        }
    }
    return views;
}

}

MainMapLayer* MapTest::home() { return find<MainMapLayer>(); }
MergeMapLayer* MapTest::map() { return home()->getMergeMapLayer(); }
MergeMapData* MapTest::mapData() { return MergeMapData::current(); }
MergeController* MapTest::controller() { return home()->getMergeController(); }
MergeTilePageLayer* MapTest::garden() { return map()->getTilePageLayer(kGarden); }

void MapTest::prepareOnMap(int levelID, const std::function<void()>& more) {
    prepare([&] {
        sample::reachLevel(levelID);
        sample::skipIntroductions();
        MergeData::current()->getGardenData()->forceToOpen();
        MergeData::current()->getBookData()->checkOpen();
        MergeData::current()->getStoreData()->checkOpen();
        DataManager::currentUser()->setLastMainSceneType(MainSceneType::MergeMap);
        // It comes last, so a test's own changes win over the ones above.
        if (more) more();
    });
}

void MapTest::reconfigure(const std::string& name, const std::function<void(quarn2d::QNDictionary*)>& change) {
    changeConfig(*this, "Config/Merge/" + name + ".bin", change);
    // `startOnMap` reads this, so a config has to be changed before the start.
    isReconfigured = true;
}

void MapTest::healSecondArea() {
    mapData()->checkLandHealAndUnlock();
    if (mapData()->isHealAreaAllHealed()) mapData()->checkUnlockNextArea();
    // The areas and tiles are asked for only now, after the next area may have been unlocked, so
    // that the lists reflect it.
    for (MergeArea* area : mapData()->getAllHealingAreas()) area->claimRewards();
    for (MergeTile* tile : mapData()->getAllHealingTiles()) mapData()->healTile(tile, 100);
}

void MapTest::startOnMap() {
    launch();
    if (isReconfigured) preferDamagedFiles();
    // The map's scene must exist before the greetings can be replaced, because the task controller
    // belongs to it.
    until([] { return home(); }, "the merge map");
    skipGreetings(*this, home());
    lookAt({kSide / 2, kSide / 2});
}

void MapTest::lookAt(Tile tile) {
    map()->scrollContainerPositionToCenter(*findTileInMap(map(), kGarden, kCorner + tile.x, kCorner + tile.y), false);
    frames(1);
}

void MapTest::layOut(const Rows& rows) {
    MergeTilePageLayer* page = garden();
    for (int x = 0; x < kSide; ++x) {
        for (int y = 0; y < kSide; ++y) {
            // The whole square is emptied, also where the new rows say nothing, so short or
            // missing rows leave empty land. The view is removed by hand once the page has given
            // it up.
            if (MergeItemNode* old = page->moveOutItemAtTilePos(kCorner + x, kCorner + y)) old->removeFromParent();
        }
    }
    for (int y = 0; y < std::ssize(rows); ++y) {
        std::istringstream row(rows[y]);
        std::string text;
        for (int x = 0; row >> text; ++x) {
            // Both marks put nothing down but still take up a column: "o6 -- p1" sets items at x 0
            // and 2. The mark "--" stands for a tile that a larger item covers from its own tile.
            if (text != ".." && text != "--") putDown(itemOf(text), {x, y});
        }
    }

    MergeBubbleData* bubbles = mapData()->getBubbleData();
    // The loop runs over a copy, as its body takes bubbles out of the map's list. The ships below
    // are handled in the same way.
    for (MergeItemBubbleNode* bubble : RefVector(map()->getMapBubbleNodes())) {
        // Data and view are removed together, or `viewsMatchModel` would find different numbers of
        // bubbles.
        bubbles->removeMapBubble(bubble->getBubble());
        map()->removeMapBubble(bubble);
    }
    for (MergeAirshipNode* ship : RefVector(map()->getAirshipNodes())) {
        bubbles->removeMapAirship(ship->getAirship());
        map()->removeAirship(ship);
    }
    // Taking out exactly what the bubble holds empties it, whatever was saved.
    bubbles->getExpBubble()->takeOutExpNum(bubbles->getExpBubble()->getExpNum());
    map()->removeExpBubble();
    frames(1);
}

void MapTest::putDown(MergeItem* item, Tile tile) {
    MergeTile* under = garden()->getTileNode(kCorner + tile.x, kCorner + tile.y)->getTile();
    // The item enters the model first and then gets its view on the same tile. Without the second
    // step `viewsMatchModel` would report an item that has no view. Whether the tile is free is
    // not checked here.
    garden()->getTilePage()->addActiveItem(item, under);
    garden()->createMergeItemNode(item, under);
}

MapTest::Rows MapTest::land() {
    Rows rows;
    for (int y = kCorner; y < kCorner + kSide; ++y) {
        std::string row;
        for (int x = kCorner; x < kCorner + kSide; ++x) {
            const MergeItem* item = mapData()->getTilePage(kGarden)->getActiveMergeItem(x, y);
            // An item covering several tiles is written once, at its own position, and its other
            // tiles read "--".
            row += !item ? ".." : item->getPosX() == x && item->getPosY() == y ? textOf(item) : "--";
            row += ' ';
        }
        // Empty tiles at the end are cut, so "p1 .. s2 .. .." becomes "p1 .. s2", and a row with
        // nothing on it becomes an empty string. Empty rows at the end are dropped too, so
        // expected rows must be written without either.
        rows.push_back(row.substr(0, row.find_last_not_of(". ") + 1));
    }
    while (!rows.empty() && rows.back().empty()) rows.pop_back();
    return rows;
}

MergeItem* MapTest::itemOf(const std::string& text) {
    if (text == "##") return itemOf(kFiller);
    // All characters after the letter are the level, so "d12" is level 12. An unknown letter or a
    // missing number throws.
    return makeValue<MergeItem>(MergeItemID{kKinds.at(text[0])}, std::stoi(text.substr(1)));
}

int MapTest::countOf(const std::string& text) {
    const MergeItem* kind = itemOf(text);
    int count = 0;
    for (const auto& [id, land] : map()->getAllLandLayer()) {
        // An item counts only under the key of its own tile, so one that is listed for several
        // tiles is not counted again.
        for (const auto& [key, item] : mapData()->getTilePage(id)->getAllItems())
            count += item->isSameItem(kind) && item->getTileKey() == key;
    }
    RefVector<MergeBubble> bubbles = mapData()->getMapBubbles();
    // The main bubble is kept apart from the map's bubbles, so it is added to this local list to
    // have its items counted too.
    bubbles.append(mapData()->getBubbleData()->getMainBubble());
    for (const MergeBubble* bubble : bubbles) {
        if (const MergeBubbleItem* held = bubble->getBubbleItem(kind)) count += held->getNum();
    }
    return count;
}

MergeItemNode* MapTest::itemAt(Tile tile) { return garden()->getItemAtTilePos(kCorner + tile.x, kCorner + tile.y); }

Vec2 MapTest::placeOf(Tile tile) { return garden()->getWorldPositionForTilePos(kCorner + tile.x, kCorner + tile.y); }

void MapTest::longTapTile(Tile tile) {
    press(placeOf(tile));
    // The finger stays down between press and lift, which makes this a long touch instead of a
    // tap.
    seconds(1.2);
    lift();
}

void MapTest::press(MainMenuItemType type) {
    MainButtonLayer* bar = await<MainMapLayer>()->getButtonLayer();
    // The button is looked up only after the bar has shown its items.
    until([bar] { return bar->didShowNormalItems(); }, "the bar");
    ASSERT_TRUE(bar->getItem(type)) << static_cast<int>(type);
    tap(bar->getItem(type));
}

bool MapTest::isAtRest() {
    const MergeMapLayer* shown = map();
    for (const MergeItemNode* view : itemViews(shown)) {
        // A view in its normal status can still be moving, so running actions count as well.
        if (view->getStatus() != MergeItemNode::Status::Normal || view->getRunningActionCount() > 0) return false;
    }
    // These sprites are not item views, so the loop above misses them. One that is still in the
    // air keeps the map from being at rest.
    return std::ranges::none_of(shown->getFirstMainLandLayer()->getParent()->getChildren(), [](Node* child) {
        return dynamic_cast<MergeHealExpSprite*>(child) || dynamic_cast<MergeCloudExpSprite*>(child);
    });
}

void MapTest::awaitRest(Where where) {
    until(isAtRest, "the map's rest", where);
    // A mismatch is reported with the caller's line, and the test goes on.
    EXPECT_TRUE(viewsMatchModel()) << "at line " << where.line();
}

// Compares in two passes and stops at the first fault. The first goes from each view to its item
// and tiles, the second from each saved item back to the views seen. It is meant for a map at
// rest: an item in flight is not a child of its page and would be reported as off its land.
testing::AssertionResult MapTest::viewsMatchModel() {
    const MergeMapLayer* shown = map();
    // Positions are given from the square's corner, as tests write them: "901_3 at 2,0" is a daisy
    // of level 3 in the third column of the top row.
    const auto fault = [](const MergeItem* item) {
        return testing::AssertionFailure() << static_cast<int>(item->getItemID()) << "_" << item->getLevel() << " at "
                                           << item->getPosX() - kCorner << "," << item->getPosY() - kCorner << " ";
    };
    std::set<const MergeItem*> seen;
    for (const MergeItemNode* view : itemViews(shown)) {
        const MergeItem* item = view->getItem();
        const MergeTilePageLayer* page = shown->getTilePageLayer(item->getLandID());
        // The insertion fails when an earlier view already had this item.
        if (!seen.insert(item).second) return fault(item) << "has two views";
        if (!page || view->getParent() != page || !view->isInTilePage()) return fault(item) << "is shown off its land";
        // The position may be off by 0.1 to allow for rounding, but the scale must be exactly 1.
        if (view->getPosition().distance(page->getCenterPositionForItem(item)) > 0.1f || view->getScale() != 1)
            return fault(item) << "is shown beside its tile, or in another size";
        if (view->getTile()->isInPlay() && !view->isVisible()) return fault(item) << "is hidden";
        // Each tile of the item is checked both ways: it must hold this item in the model and lead
        // to this view on the page.
        for (const MergeTilePos* pos : item->getAllTilePos()) {
            const MergeTileNode* tile = page->getTileNode(pos->getX(), pos->getY());
            if (!tile || tile->getTile()->getMergeItem() != item || page->getItemAtTile(tile->getTile()) != view)
                return fault(item) << "does not hold all its tiles";
        }
    }
    // This has to follow the loop over the views, which fills `seen`.
    for (const auto& [id, land] : shown->getAllLandLayer()) {
        for (const auto& [key, item] : mapData()->getTilePage(id)->getAllItems()) {
            if (!seen.contains(item)) return fault(item) << "has no view";
        }
    }
    // For bubbles only the numbers are compared, not which bubble is which.
    if (shown->getMapBubbleNodes().size() != mapData()->getMapBubbles().size())
        return testing::AssertionFailure() << "the bubbles that are shown are not those that are saved";
    return testing::AssertionSuccess();
}

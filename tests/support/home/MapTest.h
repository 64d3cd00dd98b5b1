#pragma once

#include "merge/model/items/MergeItemID.h"
#include "tests/support/Game.h"
#include "ui/buttons/MainMenuItemType.h"

#include <string>
#include <vector>

class MainMapLayer;
class MergeController;
class MergeItem;
class MergeItemNode;
class MergeMapData;
class MergeMapLayer;
class MergeTilePageLayer;

namespace quarn2d {
class QNDictionary;
}

// The game on the merge map. The garden's first area, five tiles by five, is written as text:
//
//     startOnMap();
//     layOut({"d1 d1 .. d1"});
//     dragItem({3, 0}, {1, 0});
//     awaitRest();
//     EXPECT_EQ(land(), Rows{".. d2"});
//
// The first row is y = 0 and its first tile x = 0. An item is the letter of its kind (see MapTest.cpp) and its level;
// "--" is a further tile of a larger item, "##" an item that merges with nothing, and ".." a free tile, which may be
// left out at the end of a row and of the text.
class MapTest : public GameTest {
protected:
    using Rows = std::vector<std::string>;
    // Counted from the first area's left bottom tile, so that those of other areas are negative.
    struct Tile {
        int x = 0;
        int y = 0;
    };
    static constexpr int kCorner = 17;
    static constexpr int kSide = 5;

    using GameTest::GameTest;

    static MainMapLayer* home();
    static MergeMapLayer* map();
    static MergeMapData* mapData();
    static MergeController* controller();
    static MergeTilePageLayer* garden();

    // A player who has won the levels before this one and has seen all tutorials.
    void prepareOnMap(int levelID = 9, const std::function<void()>& more = nullptr);
    // While preparing: changes a file of the map's configuration, such as "Lands/LandPack1", for the next start.
    void reconfigure(const std::string& name, const std::function<void(quarn2d::QNDictionary*)>& change);
    // While preparing: enough tiles in play for the flowers and the balloon.
    static void healSecondArea();
    // Without the pop-ups that would greet the player, and with the first area in the middle of the screen.
    void startOnMap();
    void lookAt(Tile tile);

    // In the place of all that stands in the first area or floats over the map.
    void layOut(const Rows& rows);
    // Onto free tiles.
    static void putDown(MergeItem* item, Tile tile);
    static Rows land();
    // "d1".
    static MergeItem* itemOf(const std::string& text);
    // On the lands and in all bubbles.
    static int countOf(const std::string& text);
    static MergeItemNode* itemAt(Tile tile);

    // In the window.
    static Vec2 placeOf(Tile tile);
    void tapTile(Tile tile) { tapAt(placeOf(tile)); }
    void longTapTile(Tile tile);
    void dragItem(Tile from, Tile to) { drag(placeOf(from), placeOf(to)); }
    // Once the bar has arrived.
    void press(MainMenuItemType type);
    using Game::press;

    // No item and no experience is on its way.
    static bool isAtRest();
    // And then checks `viewsMatchModel`.
    void awaitRest(Where where = Where::current());
    // No two items share a tile, and each has exactly one view, which stands on its tile.
    static testing::AssertionResult viewsMatchModel();

private:
    bool isReconfigured = false;
};

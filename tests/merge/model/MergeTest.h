#pragma once

#include "data/player/rewards/Reward.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeData.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "tests/support/PlayerTest.h"
#include "tests/support/pictures/FittedScreen.h"

#include <map>
#include <vector>

// The kinds of the tests' own configuration, besides those that have names in the game.
constexpr MergeItemID kDaisy{901};
constexpr MergeItemID kMushroom{903};
constexpr MergeItemID kPumpkin{904};
// Covers 2 × 1 tiles at level 2, and 2 × 2 from level 3.
constexpr MergeItemID kOak{902};
constexpr MergeItemID kHen{701};
constexpr MergeItemID kCrystal{802};
// At level 1 it makes one honey in ten minutes and holds five; at level 2 three, and holds ten.
constexpr MergeItemID kBeehive{801};
constexpr MergeItemID kUnknown{77};

// A player with a small merge configuration: the main lands 1 and 2, and the land 101 for sale.
class MergeTest : public PlayerTest {
protected:
    struct Placed {
        int x;
        int y;
        MergeItemID id;
        int level = 1;
    };
    // A rectangle of tiles. Areas are numbered from 1 in the order given.
    struct Area {
        bool locked = false;
        int y = 0;
        int width = 5;
        int height = 5;
        // Of the tiles in its first column.
        int heal = 0;
        std::vector<Placed> items = {};
        std::string more = R"("NewItems": [])";
    };
    using Counts = std::map<std::string, int>;

    MergeTest();

    // Replaces a section of the main file, or the areas of a land. Both before the first look-up.
    void setSection(const std::string& key, const std::string& json);
    void layOut(int landID, const std::vector<Area>& areas);

    static MergeData* merge() { return MergeData::current(); }
    static MergeMapData* map() { return MergeMapData::current(); }
    static MergeLandTilePage* page(int landID = 1) { return map()->getTilePage(landID); }
    static MergeItemCfg* cfgOf(MergeItemID id, int level) { return MergeCfg::current()->getMergeItemCfg(id, level); }
    static MergeItem* item(MergeItemID id, int level = 1) { return makeValue<MergeItem>(id, level); }
    // On the first land.
    static MergeItem* put(MergeItemID id, int level, int x, int y);
    // Enters the levels up to this one in the book.
    static void discover(MergeItemID id, int level);
    static IAPTransaction* purchase(IAPProductID product);
    // Rewards by their text without the amount: {"901_1", 3}.
    static Counts countsOf(const RefVector<Reward>& rewards);

    // As large as the layout, whose lengths are then 3.375 design units each.
    FittedScreen screen{{2880, 1620}};
    std::map<std::string, std::string> sections;
};

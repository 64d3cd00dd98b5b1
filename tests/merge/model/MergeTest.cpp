/*
 * Writes the merge configuration that the tests run on and offers the helpers they share. The
 * constructor builds a full set of sections and three lands; a test may then replace a section or
 * a land, as long as it does so before the game reads them. Sections stay in memory, so replacing
 * one writes the whole main file again with the others unchanged.
 */
#include "tests/merge/model/MergeTest.h"

#include "app/purchase/IAPTransaction.h"
#include "merge/model/book/MergeBookData.h"
#include "sample/packer/JsonText.h"

namespace {

// A level costs 25 in the store for each step; some levels have more to say.
std::string kind(int id, int category, int levels, const char* more = "", std::map<int, std::string> special = {}) {
    // The extra texts are pasted in front of further keys, so those that are not empty must end
    // with a comma. Level 2 of the oak, with W set to 2, becomes {"W":2,"Lv":2,"SP":50}. Looking
    // up a level without an extra text adds an empty one to the map, which is why the map is taken
    // by value.
    std::string text = json(R"({"ID":)", id, R"(,"CategoryID":)", category, ",", more, R"("Levels":[)");
    for (int level = 1; level <= levels; ++level) {
        text += json(level > 1 ? "," : "", "{", special[level], R"("Lv":)", level, R"(,"SP":)", 25 * level, "}");
    }
    return text + "]}";
}

std::string kinds() {
    const char* everyday = R"("StoreItem":1,"LevelBox":true,"MapID":1,"LandID":1,)";
    const char* large = R"("W":2,"H":2,)";
    std::string text;
    for (const std::string& entry : {
             // Daisies have nine levels, more than the tasks ask for, so tests can tell a limit of
             // the rules from the end of the kind.
             kind(901, 3, 9, R"("PR":5,"StoreItem":1,"LevelBox":true,"MapID":1,"LandID":1,)", {{1, R"("Price":0,)"}}),
             kind(902, 3, 4, everyday, {{2, R"("W":2,)"}, {3, large}, {4, large}}),
             kind(903, 3, 4, everyday),
             kind(904, 3, 4, everyday),
             kind(701, 2, 5, R"("StoreItem":3,)"),
             kind(802, 6, 7, R"("StoreItem":2,)"),
             kind(801, 6, 3, "", {{1, R"("Produce":1,)"}, {2, R"("Produce":2,)"}}),
             kind(510, 1, 2),
             kind(502, 1, 2),
             kind(501, 1, 2),
             kind(2, 5, 7),
             kind(14, 5, 5),
             kind(15, 5, 5),
             kind(101, 5, 4),
             kind(102, 6, 3),
             kind(201, 7, 3),
             kind(202, 7, 1),
             kind(203, 7, 1),
             kind(204, 7, 1),
         }) {
        text += (text.empty() ? "[" : ",") + entry;
    }
    return text + "]";
}

}

MergeTest::MergeTest() {
    // Comes first, because it would otherwise remove what the following lines write.
    removeConfig("Merge");
    sections = {
        {"1", R"({"1":[1,2,101]})"},
        {"2", kinds()},
        {"5", R"([{"ID":1,"Reward":"15_1_1","T":10,"Max":5},{"ID":2,"Reward":"15_1_3","T":10,"Max":10}])"},
    };
    // The sections assigned above are just kept in memory; this call writes them to the file
    // together with its own.
    setSection("7", R"([{"ID":202,"Levels":[{"OP":9}]}])");
    configure("Merge/Lands/LandPack1.bin", R"({"1":{},"2":{},"101":{"ProductID":980}})");
    layOut(1, {{}});
    layOut(2, {});
    // The oak of level 3 covers 2 × 2 tiles and so fills the land for sale completely. Land 1 gets
    // one default area of 5 × 5 tiles, and land 2 has no area at all.
    layOut(101, {{.locked = true, .width = 2, .height = 2, .heal = 3, .items = {{0, 0, kOak, 3}}}});
}

void MergeTest::setSection(const std::string& key, const std::string& text) {
    sections[key] = text;
    std::string file;
    // Joins the sections in the order of their keys; an empty text marks the first one, which gets
    // the opening brace instead of a comma.
    for (const auto& [name, section] : sections) file += json(file.empty() ? "{" : ",", '"', name, R"(":)", section);
    configure("Merge/Merge.bin", file + "}");
}

void MergeTest::layOut(int landID, const std::vector<Area>& areas) {
    std::string text;
    int areaID = 0;
    for (const Area& area : areas) {
        std::string tiles;
        // Rows are counted on the land, not within the area, so an area with y = 1 and height 1
        // holds just row 1. Items use the same coordinates.
        for (int y = area.y; y < area.y + area.height; ++y) {
            for (int x = 0; x < area.width; ++x) {
                tiles +=
                    json(tiles.empty() ? "" : ",", R"({"X":)", x, R"(,"Y":)", y, R"(,"H":)", x == 0 ? area.heal : 0);
                // An item is written at one tile even if it covers more. On land 101 the first
                // tile becomes {"X":0,"Y":0,"H":3,"ID":902,"Lv":3}, and the other three carry no
                // item.
                for (const Placed& placed : area.items) {
                    if (placed.x == x && placed.y == y)
                        tiles += json(R"(,"ID":)", static_cast<int>(placed.id), R"(,"Lv":)", placed.level);
                }
                tiles += "}";
            }
        }
        // A locked area has no "Locked" key; an open one says false. Unlike the extra texts of a
        // kind, the area's text must not end with a comma, since one follows here.
        text += json(text.empty() ? "" : ",", R"({"AreaID":)", ++areaID, area.locked ? "," : R"(,"Locked":false,)",
                     area.more, R"(,"Tiles":[)", tiles, "]}");
    }
    configure(json("Merge/TilePages/Land1_", landID, ".bin"), "[" + text + "]");
}

MergeItem* MergeTest::put(MergeItemID id, int level, int x, int y) {
    MergeItem* placed = item(id, level);
    // Checks the whole rectangle that the item covers, not just the tile it is put on. A failure
    // is reported, but the item is placed all the same.
    EXPECT_TRUE(page()->isActiveTileEmpty(x, y, placed->getWidth(), placed->getHeight()));
    page()->addActiveItem(placed, page()->getMergeTile(x, y));
    return placed;
}

void MergeTest::discover(MergeItemID id, int level) {
    // Enters the lower levels too and in rising order, as if the player had merged up to this one.
    for (int each = 1; each <= level; ++each) merge()->getBookData()->unlockItem(item(id, each));
}

// All purchases carry the same order text, so a test that repeats one counts on repeats not being
// dropped for it.
IAPTransaction* MergeTest::purchase(IAPProductID product) { return IAPTransaction::create("order", product); }

MergeTest::Counts MergeTest::countsOf(const RefVector<Reward>& rewards) {
    Counts counts;
    for (const Reward* reward : rewards) {
        const std::string text = reward->getCfgString();
        // Cuts the amount off at the last underscore: "901_2_2" becomes "901_2" with 2. Equal
        // rewards have to arrive as one entry; a second one is reported, and the first amount
        // stays.
        EXPECT_TRUE(counts.emplace(text.substr(0, text.rfind('_')), reward->getNum()).second) << "Twice: " << text;
    }
    return counts;
}

#include "sample/packer/JsonText.h"
#include "sample/packer/Script.h"

#include <cmath>
#include <vector>

// The lands of the first map: their grids, their areas with what stands in them, and the clouds over those.
//
// A grid is a diamond with tile (0, 0) at its bottom, x running to the right and y to the left. The garden opens from
// its top corner, below the building. Lengths are those of the layout, from the middle of the map.
namespace {

// Half a tile.
constexpr int kStepAcross = 114;
constexpr int kStepUp = 66;
constexpr int kCloudPictures = 3;
// In tiles: how far the middles of clouds keep from an area's edge, so that they leave its neighbours in view, and
// from each other at most.
constexpr double kCloudInset = 1.1;
constexpr double kCloudGap = 1.8;

struct Item {
    int x;
    int y;
    int id;
    int level;
};

struct Area {
    int x;
    int y;
    int width;
    int height;
    // What every third tile needs. A merge gives 10, and the garden is to last for the boxes of some 150 levels.
    int heal;
    const char* newItems;
    const char* rewards;
    std::vector<Item> items;
    bool locked = true;
};

struct Land {
    int id;
    int originX;
    int originY;
    int side;
    int product;
    std::vector<Area> areas;
};

// The tutorials use the free tiles around (19, 19), and the diamond at (18, 15) with the timber beside it.
const Land kGarden{
    1,
    0,
    -1700,
    33,
    0,
    {
        {17,
         17,
         5,
         5,
         0,
         "901, 906, 902",
         "",
         {{21, 21, 902, 3},
          {21, 17, 906, 1},
          {21, 18, 906, 1},
          {17, 21, 2, 1},
          {18, 21, 2, 1},
          {20, 21, 901, 2},
          {21, 20, 901, 2}},
         false},
        {14,
         17,
         3,
         5,
         1,
         "905",
         R"("30_50", "34_2")",
         {{14, 20, 14, 5}, {15, 18, 905, 1}, {15, 19, 905, 1}, {16, 17, 905, 1}, {16, 21, 210, 1}, {14, 18, 3, 2}}},
        {14,
         14,
         8,
         3,
         2,
         "903",
         R"("31_100", "34_2")",
         {{18, 15, 101, 4},
          {19, 15, 906, 3},
          {20, 15, 906, 3},
          {14, 14, 902, 6},
          {21, 14, 211, 1},
          {16, 16, 903, 2},
          {17, 16, 903, 2},
          {21, 16, 701, 2}}},
        {10,
         14,
         4,
         8,
         3,
         "",
         R"("30_100", "701_1_3")",
         {{10, 20, 801, 4},
          {12, 15, 901, 4},
          {13, 15, 901, 4},
          {11, 17, 14, 3},
          {12, 19, 702, 1},
          {13, 19, 702, 1},
          {10, 14, 212, 1}}},
        {14,
         10,
         8,
         4,
         12,
         "904",
         R"("31_200", "34_3")",
         {{15, 10, 102, 2}, {18, 12, 904, 2}, {19, 12, 904, 2}, {21, 10, 802, 2}, {20, 13, 1, 3}, {17, 11, 14, 3}}},
        {10, 10, 4, 4, 20, "", R"("30_150", "101_1_1")", {{11, 11, 905, 7}, {10, 13, 213, 1}, {13, 10, 14, 4}}},
        {5,
         16,
         5,
         6,
         30,
         "",
         R"("31_250", "34_3")",
         {{6, 20, 902, 5}, {7, 17, 903, 4}, {9, 21, 15, 3}, {5, 16, 210, 1}}},
        {16,
         5,
         6,
         5,
         40,
         "",
         R"("30_200", "801_1_3")",
         {{20, 6, 906, 5}, {17, 7, 904, 4}, {21, 9, 3, 2}, {16, 5, 211, 1}}},
        {5, 10, 5, 6, 50, "", R"("31_300", "34_3")", {{6, 12, 902, 6}, {8, 15, 702, 3}, {9, 10, 14, 4}}},
        {10, 5, 6, 5, 60, "", R"("30_250", "802_1_3")", {{12, 6, 901, 5}, {15, 8, 701, 3}, {10, 9, 212, 1}}},
        {5, 5, 5, 5, 70, "", R"("31_400", "101_2_1")", {{7, 7, 102, 2}, {5, 9, 14, 4}, {9, 5, 2, 5}}},
        {0, 11, 5, 11, 85, "", R"("30_300", "34_5")", {{1, 18, 902, 7}, {3, 13, 903, 5}, {0, 11, 213, 1}}},
        {11, 0, 11, 5, 100, "", R"("31_500", "34_5")", {{18, 1, 905, 7}, {13, 3, 904, 5}, {11, 0, 210, 1}}},
        {0, 5, 5, 6, 115, "", R"("30_400", "34_5")", {{2, 7, 801, 5}, {4, 9, 14, 5}}},
        {5, 0, 6, 5, 130, "", R"("31_600", "34_5")", {{7, 2, 802, 5}, {9, 4, 1, 5}}},
        {0, 0, 5, 5, 150, "", R"("30_1000", "101_4_1")", {{2, 2, 102, 2}, {0, 4, 2, 6}}},
        // Two wings. The map first shows the middle of the largest coordinates, which they bring to the first area.
        {22, 11, 11, 3, 170, "", R"("31_800", "34_5")", {{24, 12, 701, 4}, {28, 11, 14, 5}, {32, 13, 213, 1}}},
        {11, 22, 3, 11, 190, "", R"("30_1500", "101_4_1")", {{12, 23, 702, 4}, {11, 25, 14, 5}}},
    }};

const Land kLanternIsle{
    101,
    -2850,
    150,
    5,
    980,
    {
        {0,
         0,
         5,
         5,
         0,
         "907",
         "",
         {{3, 3, 902, 6}, {1, 1, 907, 2}, {2, 1, 907, 2}, {1, 2, 907, 2}, {4, 0, 3, 3}, {0, 4, 101, 3}}},
    }};

const Land kShellBay{
    102,
    2850,
    150,
    5,
    981,
    {
        {0,
         0,
         5,
         5,
         0,
         "908",
         "",
         {{3, 3, 102, 2}, {1, 1, 908, 2}, {2, 1, 908, 2}, {1, 2, 908, 2}, {4, 0, 801, 4}, {0, 4, 101, 3}}},
    }};

// A point of the grid under the two keys that begin so, lifted by some length.
std::string point(const char* key, double x, double y, int lift = 0) {
    return json('"', key, R"(X":)", (x - y) * kStepAcross, R"(,")", key, R"(Y":)", (x + y) * kStepUp + lift, ",");
}

std::string layOutTile(const Area& area, int x, int y) {
    std::string text = json(R"({"X":)", x, R"(,"Y":)", y, ",");
    if ((x + 2 * y) % 3 == 0) text += json(R"("H":)", area.heal, ",");
    for (const Item& item : area.items) {
        if (item.x == x && item.y == y) text += json(R"("ID":)", item.id, R"(,"Lv":)", item.level, ",");
    }
    return text + "},";
}

std::string layOutAreas(const Land& land) {
    std::string text;
    int areaID = 0;
    for (const Area& area : land.areas) {
        text += json(R"({"AreaID":)", ++areaID, R"(,"Locked":)", area.locked ? "true" : "false", R"(,"NewItems":[)",
                     area.newItems, R"(],"Rewards":[)", area.rewards, R"(],"Tiles":[)");
        for (int y = area.y; y < area.y + area.height; ++y) {
            for (int x = area.x; x < area.x + area.width; ++x) text += layOutTile(area, x, y);
        }
        text += "]},";
    }
    return json("[", text, "]");
}

// What is further down is drawn in front.
int depthOf(double x, double y) { return 100 - static_cast<int>(x + y); }

// Evenly along one side of an area.
std::vector<double> spreadClouds(int start, int length) {
    const double span = length - 2 * kCloudInset;
    const int gaps = static_cast<int>(std::ceil(span / kCloudGap));
    std::vector<double> places;
    for (int i = 0; i <= gaps; ++i) places.push_back(start + kCloudInset + span * i / gaps);
    return places;
}

std::string layOutClouds(const Area& area) {
    std::string text;
    int count = area.x + area.y;
    for (double y : spreadClouds(area.y, area.height)) {
        for (double x : spreadClouds(area.x, area.width)) {
            ++count;
            text += json(R"({"ID":)", count * count % 7 % kCloudPictures + 1, ",", point("", x, y, -25), R"("S":)",
                         0.66 + 0.03 * (count * 3 % 5), R"(,"Z":)", depthOf(x, y), "},");
        }
    }
    return text;
}

std::string layOutCovers(const Land& land) {
    std::string text;
    int areaID = 0;
    for (const Area& area : land.areas) {
        ++areaID;
        if (!area.locked) continue;
        const double x = area.x + area.width / 2.0;
        const double y = area.y + area.height / 2.0;
        text += json(R"({"AreaID":)", areaID, R"(,"Z":)", depthOf(x, y), ",", point("Shadow", x, y),
                     point("Lock", x, y, 10), point("Balloon", x + 1.4, y - 1.4, 420), R"("Clouds":[)",
                     layOutClouds(area), "]},");
    }
    return json("[", text, "]");
}

std::string layOutLand(const Land& land) {
    // A touch counts only within the range, and tall items, clouds and the sale balloon reach beyond the last tiles.
    const int reach = land.side + 7;
    return json('"', land.id, R"(":{"ProductID":)", land.product, R"(,"TileRange":"-1,-1,)", reach, ",", reach,
                R"(","Coord":{"OriginX":)", land.originX, R"(,"OriginY":)", land.originY, ",", point("UnitX", 1, 0),
                point("UnitY", 0, 1), "}},");
}

const Script kScripts[] = {
    {"Merge/Lands/LandPack1.json",
     [] { return json("{", layOutLand(kGarden), layOutLand(kLanternIsle), layOutLand(kShellBay), "}"); }},
    {"Merge/TilePages/Land1_1.json", [] { return layOutAreas(kGarden); }},
    {"Merge/TilePages/Land1_101.json", [] { return layOutAreas(kLanternIsle); }},
    {"Merge/TilePages/Land1_102.json", [] { return layOutAreas(kShellBay); }},
    {"Merge/Clouds/Land1_1.json", [] { return layOutCovers(kGarden); }},
    {"Merge/Clouds/Land1_101.json", [] { return layOutCovers(kLanternIsle); }},
    {"Merge/Clouds/Land1_102.json", [] { return layOutCovers(kShellBay); }},
};

}

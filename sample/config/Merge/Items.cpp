/*
 * Writes the merge map's JSON out of a hand-written text and a table. kOtherSections is pasted in
 * unchanged, while kKinds is walked twice: layOutKinds makes section "2", calling layOutLevel for
 * each level, and layOutCollects makes section "4" from the kinds with a reward. Numbers alone tie
 * text and table together: item strings such as "901_1_3" start with an id of kKinds, produces
 * holds IDs of section "5", and land holds numbers listed in section "1". Nothing here checks
 * them, so a number has to be changed on both sides.
 */
#include "merge/model/items/MergeItemCategoryID.h"
#include "merge/model/store/MergeStoreItemType.h"
#include "sample/packer/JsonText.h"
#include "sample/packer/Script.h"

#include <algorithm>
#include <cmath>
#include <vector>

// The main file of the merge map: its item kinds and what they do.
namespace {

using Category = MergeItemCategoryID;
using Store = MergeStoreItemType;

// The side of an item's picture, for one tile and for 2 × 2.
constexpr int kPicture = 200;
constexpr int kLargePicture = 400;
constexpr int kPricePerSale = 5;

// Fields left out keep their defaults, where 0, None or an empty list stands for not having the
// thing. The rows of kKinds name their fields, and the language wants them in the order declared
// here.
struct Kind {
    int id;
    Category category;
    int levels;
    // Of level 1, in money. What has none cannot be sold either.
    int price = 0;
    Store store = Store::None;
    // The land whose level boxes give it.
    int land = 0;
    // The first level that covers 2 × 2 tiles.
    int largeFrom = 0;
    // The productions of its highest levels.
    std::vector<int> produces = {};
    // A tap turns it into this reward, so much at each level. A level with 0 has to be merged first.
    int reward = 0;
    // One entry for each level, from level 1, as layOutCollects numbers them by position. With
    // fewer entries than levels, the last would not count as the highest.
    std::vector<int> amounts = {};
};

// The order counts: layOutKinds writes the position of a row as "PR", so a row put in between
// raises the number of those after it.
const Kind kKinds[] = {
    // The gardener, the beekeeper and the mason.
    {.id = 501, .category = Category::Character, .levels = 4, .produces = {5}},
    {.id = 502, .category = Category::Character, .levels = 4, .produces = {3}},
    {.id = 503, .category = Category::Character, .levels = 4, .produces = {6}},
    // Hens and rabbits.
    {.id = 701, .category = Category::Animal, .levels = 6, .price = 20, .store = Store::Animal},
    {.id = 702, .category = Category::Animal, .levels = 6, .price = 24, .store = Store::Animal},
    // Daisies, oaks, mushrooms and pumpkins.
    {.id = 901, .category = Category::Plant, .levels = 8, .price = 4, .store = Store::Normal, .land = 1},
    {.id = 902,
     .category = Category::Plant,
     .levels = 8,
     .price = 4,
     .store = Store::Normal,
     .land = 1,
     .largeFrom = 6},
    {.id = 903, .category = Category::Plant, .levels = 7, .price = 6, .store = Store::Normal, .land = 1},
    {.id = 904, .category = Category::Plant, .levels = 7, .price = 6, .store = Store::Normal, .land = 1},
    // Stones, timber, lanterns and shells.
    {.id = 905,
     .category = Category::Material,
     .levels = 8,
     .price = 4,
     .store = Store::Normal,
     .land = 1,
     .largeFrom = 7},
    {.id = 906, .category = Category::Material, .levels = 8, .price = 4, .store = Store::Normal, .land = 1},
    {.id = 907, .category = Category::Material, .levels = 6, .price = 8, .store = Store::Normal, .land = 101},
    {.id = 908, .category = Category::Material, .levels = 6, .price = 8, .store = Store::Normal, .land = 102},
    // Coins, money, the money tree, stars, honey and diamonds.
    {.id = 1, .category = Category::Treasure, .levels = 5, .price = 4, .reward = 30, .amounts = {1, 4, 15, 50, 160}},
    {.id = 2,
     .category = Category::Treasure,
     .levels = 7,
     .price = 1,
     .reward = 31,
     .amounts = {1, 4, 13, 40, 125, 380, 1200}},
    {.id = 3, .category = Category::Treasure, .levels = 3, .price = 30, .produces = {1, 2}},
    {.id = 14, .category = Category::Treasure, .levels = 5, .price = 10, .reward = 32, .amounts = {0, 0, 1, 3, 10}},
    {.id = 15, .category = Category::Treasure, .levels = 5, .price = 25, .reward = 33, .amounts = {1, 4, 13, 40, 125}},
    {.id = 101, .category = Category::Treasure, .levels = 4, .price = 120},
    // The genies' home, beehives and crystals.
    {.id = 102, .category = Category::Special, .levels = 3, .largeFrom = 2, .produces = {4}},
    {.id = 801, .category = Category::Special, .levels = 6, .price = 16, .store = Store::Rare, .produces = {3, 3, 3}},
    {.id = 802, .category = Category::Special, .levels = 6, .price = 18, .store = Store::Rare},

    {.id = 201, .category = Category::Box, .levels = 3},
    {.id = 202, .category = Category::Box, .levels = 1},
    {.id = 203, .category = Category::Box, .levels = 1, .price = 400},
    {.id = 204, .category = Category::Box, .levels = 1, .price = 1200},
    {.id = 210, .category = Category::Box, .levels = 1},
    {.id = 211, .category = Category::Box, .levels = 1, .price = 10},
    {.id = 212, .category = Category::Box, .levels = 1, .price = 25},
    {.id = 213, .category = Category::Box, .levels = 1, .price = 50},
};

// Sections "2" and "4" are made by layOutKinds and layOutCollects. The lines with slashes are part
// of the text, and there are commas before closing brackets, so its reader has to allow both. The
// comma at the very end is needed, as section "2" follows straight after.
constexpr const char* kOtherSections = R"(
"1": {"1": [1, 101, 102]},

// The pictures of clouds, each of 620 × 400.
"3": [
    {"ID": 1, "Rects": ["40,60,540,220", "140,20,340,360"]},
    {"ID": 2, "Rects": ["40,60,540,220", "140,20,340,360"]},
    {"ID": 3, "Rects": ["40,60,540,220", "140,20,340,360"]},
],

"5": [
    {"ID": 1, "Reward": "2_1_1", "T": 5, "Max": 3},
    {"ID": 2, "Reward": "2_2_1", "T": 10, "Max": 5},
    {"ID": 3, "Reward": "15_1_1", "T": 20, "Max": 4},
    {"ID": 4, "Reward": "101_1_1", "T": 240, "Max": 1},
    {"ID": 5, "Reward": "901_2_2", "T": 15, "Max": 6},
    {"ID": 6, "Reward": "905_2_2", "T": 15, "Max": 6},
    {"ID": 7, "Reward": "1_1_2", "T": 30, "Max": 8},
],
"6": {"15": 10, "2": 30},

"7": [
    {"ID": 202, "Levels": [{"Sk": 1}]},
    {"ID": 203, "Levels": [{"Sk": 2, "Rewards": [{"Num": 20, "Rule": 1, "Types": 3}]}]},
    {"ID": 204, "Levels": [{"Sk": 3, "Rewards": [
        {"Num": 30, "Rule": 1},
        {"Num": 4, "Group": [
            {"Item": "101_1_1"},
            {"Item": "701_1_2", "Rate": 30}, {"Item": "702_1_2", "Rate": 20},
            {"Item": "801_1_1", "Rate": 15}, {"Item": "802_1_1", "Rate": 15},
            {"Item": "15_1_1", "Rate": 10}, {"Item": "3_1_1", "Rate": 10},
        ]},
    ]}]},
    {"ID": 210, "Levels": [{"Sk": 4, "Rewards": [{"Group": [{"Item": "2_2_3"}, {"Item": "14_2_2"}, {"Item": "701_1_3"}]}]}]},
    {"ID": 211, "Levels": [{"Sk": 5, "OP": 40, "Rewards": [
        {"Num": 5, "Group": [{"Item": "14_1_1", "Rate": 50}, {"Item": "1_1_2", "Rate": 30}, {"Item": "702_1_1", "Rate": 20}]},
    ]}]},
    {"ID": 212, "Levels": [{"Sk": 6, "OP": 120, "Rewards": [
        {"Num": 6, "Group": [{"Item": "14_2_2"}, {"Item": "801_1_1", "Rate": 60}, {"Item": "802_1_1", "Rate": 40}]},
    ]}]},
    {"ID": 213, "Levels": [{"Sk": 7, "OP": 300, "Rewards": [
        {"Num": 12, "Rule": 1, "Types": 2},
        {"Num": 3, "Group": [{"Item": "101_1_2"}, {"Item": "102_1_1", "Rate": 30}, {"Item": "3_1_1", "Rate": 70}]},
    ]}]},
],

// The tutorial merges the daisies of the very first box.
"8": [
    {"Index": 0, "Items": ["901_1_3"]},
    {"Index": 1, "Items": ["901_1_5", "906_1_3", "14_1_1"]},
    {"Index": 2, "Items": ["906_1_3", "902_1_5", "501_1_1", "14_1_2"]},
],

"9": [
    {"ID": 1, "Type": 1, "GoalItem": "901_2", "GoalNum": 2, "RewardMoney": 20},
    {"ID": 2, "Type": 1, "GoalItem": "906_2", "GoalNum": 2, "RewardMoney": 20},
    {"ID": 3, "Type": 1, "GoalItem": "901_3", "GoalNum": 1, "RewardMoney": 30},
],
)";

// The middle of what is seen. All items stand on the same ground: small ones lie low in their pictures, and those of
// the highest level fill them.
float middleOf(const Kind& kind, int level) {
    // Runs from 0 at level 1 to 1 at the highest. A kind with a single level would divide by zero,
    // so it takes the half instead, which gives 0.45 below.
    const float growth = kind.levels > 1 ? (level - 1.0f) / (kind.levels - 1) : 0.5f;
    // Level 2 of 4 is a third of the way: 0.36 + 0.18 / 3 = 0.42.
    return std::lerp(0.36f, 0.54f, growth);
}

std::string layOutLevel(const Kind& kind, int level, int price) {
    // Kind 902 with largeFrom 6 is large at levels 6 to 8. Without the test for 0, a kind that
    // never grows large would be large at every level.
    const bool large = kind.largeFrom != 0 && level >= kind.largeFrom;
    const int side = large ? kLargePicture : kPicture;
    // Lines the productions up with the highest levels. Kind 801 has 6 levels and 3 productions:
    // level 3 gives -1, level 4 gives 0, and level 6 gives 2, the last entry. With an empty list
    // the result is negative at every level. The cast keeps the subtraction signed.
    const int production = level - 1 - (kind.levels - static_cast<int>(kind.produces.size()));
    std::string text =
        json(R"({"Lv":)", level, R"(,"SW":)", side, R"(,"SH":)", side, R"(,"Y":0.25,"CY":)", middleOf(kind, level),
             R"(,"Rects":[")", side / 10, ",0,", side * 8 / 10, ",", side * 9 / 10, R"("],)");
    if (large) text += R"("W":2,"H":2,)";
    // In whole numbers a price of 4 gives 4 / 5 = 0, which is raised to 1; a price of 36 gives 7.
    if (price > 0) text += json(R"("SP":)", price, R"(,"Price":)", std::max(price / kPricePerSale, 1), ",");
    if (production >= 0) text += json(R"("Produce":)", kind.produces[production], ",");
    // No Box has a reward, so this and the "TT" below never meet. A Box with one would get the key
    // twice at its highest level.
    if (kind.category == Category::Box) text += R"("TT":2,)";
    // What cannot be merged any further asks to be collected, and shines if it is a treasure.
    if (level == kind.levels && kind.reward != 0) text += R"("TT":1,)";
    // This does not ask for a reward, so kinds 3 and 101 get it too.
    if (level == kind.levels && kind.category == Category::Treasure) text += R"("SL":1,)";
    return text + "},";
}

std::string layOutKinds() {
    std::string text;
    int place = 0;
    for (const Kind& kind : kKinds) {
        text += json(R"({"ID":)", kind.id, R"(,"CategoryID":)", static_cast<int>(kind.category), R"(,"StoreItem":)",
                     static_cast<int>(kind.store), R"(,"PR":)", ++place, ",");
        // Kinds without a land leave out all three keys. The map is 1 for every land.
        if (kind.land != 0) text += json(R"("LevelBox":true,"MapID":1,"LandID":)", kind.land, ",");
        text += R"("Levels":[)";
        // The price triples with each level: kind 901 starts at 4 and reaches 8748 at level 8. A
        // price of 0 stays 0, and layOutLevel then writes none.
        for (int level = 1, price = kind.price; level <= kind.levels; ++level, price *= 3)
            text += layOutLevel(kind, level, price);
        text += "]},";
    }
    return text;
}

std::string layOutCollects() {
    std::string text;
    for (const Kind& kind : kKinds) {
        if (kind.reward == 0) continue;
        text += json(R"({"ID":)", kind.id, R"(,"Levels":[)");
        int level = 0;
        for (int amount : kind.amounts) {
            // Has to come before zeros are skipped, so that a level keeps its true number: kind 14
            // with the amounts 0, 0, 1, 3, 10 begins at "Lv" 3.
            ++level;
            if (amount == 0) continue;
            // The highest level asks for a tap where the others show their amount.
            const char* showsAmount = level < kind.levels ? R"("DN":true,)" : "";
            // Reward and amount are joined into one string: level 3 of kind 2 gives "31_13".
            text += json(R"({"Lv":)", level, ",", showsAmount, R"("Reward":")", kind.reward, "_", amount, R"("},)");
        }
        text += "]},";
    }
    return text;
}

const Script kMerge("Merge/Merge.json", [] {
    return json("{", kOtherSections, R"("2":[)", layOutKinds(), R"(],"4":[)", layOutCollects(), "]}");
});

}

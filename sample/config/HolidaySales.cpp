/*
 * Joins ready-made JSON lists of packs into one array of holiday sales, with an object for each
 * entry of kHolidays. The lists are pasted in as they stand, so nothing here checks their syntax.
 * kSales ties the callback that does the joining to the path of the result.
 */
#include "data/offers/holiday/HolidaySaleType.h"
#include "sample/packer/Script.h"

#include <string>

namespace {

// Left, middle, right and all three at once; then the same for players who have spent more.
constexpr const char* kBuyAllPacks = R"([
    {"ProductID": 611, "Rewards": ["30_1000", "40_1", "21_60"]},
    {"ProductID": 612, "Rewards": ["30_2500", "40_1", "41_1", "60_1", "21_120"]},
    {"ProductID": 613, "Rewards": ["30_5000", "40_2", "41_2", "42_2", "60_2", "61_2", "21_180"]},
    {"ProductID": 614, "Rewards": ["30_8500", "40_4", "41_3", "42_2", "60_3", "61_2", "21_360"]},
    {"ProductID": 615, "Rewards": ["30_5000", "40_3", "21_120"]},
    {"ProductID": 616, "Rewards": ["30_10000", "40_3", "41_3", "60_3", "21_180"]},
    {"ProductID": 617, "Rewards": ["30_20000", "40_5", "41_5", "42_5", "60_5", "61_5", "21_360"]},
    {"ProductID": 618, "Rewards": ["30_35000", "40_11", "41_8", "42_5", "60_8", "61_5", "21_660"]}
])";

// With diamonds for the merge map.
constexpr const char* kHarvestPacks = R"([
    {"ProductID": 611, "Rewards": ["30_1000", "40_1", "101_1_1"]},
    {"ProductID": 612, "Rewards": ["30_2500", "40_1", "41_1", "21_60", "101_1_2"]},
    {"ProductID": 613, "Rewards": ["30_5000", "40_2", "41_2", "42_2", "60_2", "61_2", "62_2", "21_120", "101_1_4"]},
    {"ProductID": 614, "Rewards": ["30_8500", "40_4", "41_3", "42_2", "60_2", "61_2", "62_2", "21_180", "101_1_7"]},
    {"ProductID": 615, "Rewards": ["30_5000", "40_3", "101_1_4"]},
    {"ProductID": 616, "Rewards": ["30_10000", "40_3", "41_3", "21_180", "101_1_6"]},
    {"ProductID": 617, "Rewards": ["30_20000", "40_5", "41_5", "42_5", "60_5", "61_5", "62_5", "21_360", "101_1_10"]},
    {"ProductID": 618,
     "Rewards": ["30_35000", "40_11", "41_8", "42_5", "60_5", "61_5", "62_5", "21_540", "101_1_20"]}
])";

// Shares the ProductIDs 621 to 624 and the first reward of each pack with kNewYearPacks; only the
// second reward differs.
constexpr const char* kThanksgivingPacks = R"([
    {"ProductID": 621, "Rewards": ["30_500", "31_50"]},
    {"ProductID": 622, "Rewards": ["30_1500", "31_120"]},
    {"ProductID": 623, "Rewards": ["30_3500", "31_250"]},
    {"ProductID": 624, "Rewards": ["30_8000", "31_550"]}
])";

constexpr const char* kNewYearPacks = R"([
    {"ProductID": 621, "Rewards": ["30_500", "61_1"]},
    {"ProductID": 622, "Rewards": ["30_1500", "61_2"]},
    {"ProductID": 623, "Rewards": ["30_3500", "61_3"]},
    {"ProductID": 624, "Rewards": ["30_8000", "61_5"]}
])";

// Christmas, Halloween and BlackFriday point at the same text, so an edit of kBuyAllPacks changes
// all three.
constexpr std::pair<HolidaySaleType, const char*> kHolidays[] = {
    {HolidaySaleType::Christmas, kBuyAllPacks},          {HolidaySaleType::Halloween, kBuyAllPacks},
    {HolidaySaleType::Harvest, kHarvestPacks},           {HolidaySaleType::BlackFriday, kBuyAllPacks},
    {HolidaySaleType::Thanksgiving, kThanksgivingPacks}, {HolidaySaleType::NewYear, kNewYearPacks},
};

// The callback captures nothing, since kHolidays and the texts it points at last as long as the
// program.
const Script kSales("HolidaySale/HolidaySaleCfg.json", [] {
    std::string text = "[";
    for (auto [type, packs] : kHolidays) {
        // The enum goes out as its number, so renumbering HolidaySaleType changes the file. Each
        // object ends with a comma, the last one too, so the text closes with },] and its reader
        // has to accept that.
        text += R"({"Type": )" + std::to_string(static_cast<int>(type)) + R"(, "Products": )" + packs + "},";
    }
    return text + "]";
});

}

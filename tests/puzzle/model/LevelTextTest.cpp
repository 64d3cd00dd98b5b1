/*
 * Reads levels, tiles, elements and minecarts from their text, writes them back and compares the
 * result with the expected form. Most tables go through expectForms, which also feeds the written
 * form back in, so a form that changed again on a second pass would fail. Other tests look at the
 * values behind the text, at defaults for absent or wrongly typed entries, and at cells and sizes
 * beyond the page. The last test damages numbers in a crowded level at random and puts the outcome
 * through the same reading and writing.
 */
#include "framework/core/QNString.h"
#include "framework/core/json/QNJson.h"
#include "puzzle/model/config/MinecartCfg.h"
#include "puzzle/model/config/TileCfg.h"
#include "puzzle/model/play/Minecart.h"
#include "tests/support/Trial.h"
#include "tests/support/board/ExerciseLevel.h"
#include "tests/support/board/TextBoard.h"

#include <gtest/gtest.h>

#include <random>

namespace {

using Forms = std::vector<std::pair<std::string, std::string>>;

// Each text is written in the second form, and that form comes back unchanged.
template <class Read> void expectForms(const Forms& forms, Read read) {
    for (const auto& [text, written] : forms) {
        EXPECT_EQ(read(text).createCfgString(), written) << text;
        EXPECT_EQ(read(written).createCfgString(), written) << text;
    }
}

// The cell matters to the key checks: a key is row * 200 + column, so {4, 5} has key 4 * 200 + 5 =
// 805.
ElementCfg element(const std::string& text) { return {text, {4, 5}}; }
TileCfg tile(const std::string& text) { return {text, {2, 3}}; }
// Turns a whole level into one string, so that two levels can be compared by what they would
// store.
std::string written(const LevelCfg& level) { return quarn2d::QNJson::writeJson(level.createCfgDic())->getString(); }

// The pairs cover texts that change on writing: surplus fields are cut (6_1_9 becomes 6_1), absent
// ones are filled in (4_1 becomes 4_1_1), and an unknown kind such as 40_1 leaves nothing.
TEST(LevelText, ElementsAreWrittenInTheFormOfTheirKind) {
    Forms kinds = {{"3", "3"},         {"0_4", "4"},       {"x", "0"},       {"", ""},
                   {"40_1", ""},       {"6_1_9", "6_1"},   {"5_3", "5_"},    {"22_0_0", "22_0"},
                   {"27_2_4", "27_2"}, {"30_2_3", "30_2"}, {"4_1", "4_1_1"}, {"2_", "2_1"}};
    for (const char* same :
         {"1_0", "1_5",  "2_5",    "3_2",  "4_1_3",  "7_",     "8_",   "9_3",    "10_1_2", "11_2",   "12_2",
          "13_", "14_3", "15_4_2", "16_2", "17_1_2", "18_3_4", "19_5", "20_1_2", "21_4",   "22_0_1", "22_3_2",
          "23_", "24_",  "25_4",   "26_5", "27_1_6", "28_2_3", "29_",  "30_1_6", "31_5",   "32_2",   "33_4"}) {
        kinds.emplace_back(same, same);
    }
    // The tables above name only the first section; the five bars are the empty sections that the
    // writer still puts out.
    for (auto& [text, form] : kinds) form += "|||||";
    expectForms(kinds, element);

    // Later sections depend on the kind in front of them: the lone 4 after three bars is kept for
    // 19_1 but dropped for 11_2. In 6_1_2_7_2_9_3_0 the pairs are 6_1, 2_7, 2_9 and 3_0; the
    // repeated 2 keeps its first value, the 0 goes, and the rest is put in order as 2_7_6_1.
    expectForms({{"6_1|0_0_1#1_1_4", "6_1|0_0_1#1_1_4||||"},
                 {"20_1_2|0_1_1_3#0_2_2_5#0_3_3_6", "20_1_2|0_1_1_3#0_2_2_5#0_3_3_6||||"},
                 {"1||3_2", "1||3_2|||"},
                 {"1||3", "1|||||"},
                 {"1||_2", "1|||||"},
                 {"11_2|||4", "11_2|||||"},
                 {"11_2|||6_1_2_3_4_9", "11_2|||6_1_2_3_4||"},
                 {"11_2|||_2_3", "11_2|||_2_3||"},
                 {"19_1|||4", "19_1|||4||"},
                 {"18_1_4||||12_3", "18_1_4||||12_3|"},
                 {"18_1_4||||10_3", "18_1_4||||_3|"},
                 {"19_1|||||2_5_3_5_4_5", "19_1|||||"},
                 {"19_1|||||6_1_2_7_2_9_3_0", "19_1|||||2_7_6_1"},
                 {"24_|0_0_2_1|||||4_5_4_6_9", "24_|0_0_2_1|||||4_5_4_6"},
                 {"30_2+1_4", "30_2|||||+1_4|||||"},
                 {"30_2+2_0", "30_2|||||"}},
                element);
}

TEST(LevelText, ElementsGetWhatTheirTextMeansAndWhatItLeavesOut) {
    EXPECT_EQ(element("3").getColor(), ElementColor::Yellow);
    EXPECT_TRUE(element("3_").isVase());
    EXPECT_EQ(element("18_3_4").getDirection(), ElementDirection::Right);
    EXPECT_EQ(element("10_1_2").getHoldType(), HoldType::Pearl);
    EXPECT_EQ(element("22_0_1").getHoldType(), HoldType::JamAtOnce);
    EXPECT_TRUE(element("29_").isPumpkinBox());
    EXPECT_TRUE(element("30_2+1_4").getTreasureCfg()->isBomb(BombType::Area));
    // Several of these levels are not in the text at all, such as 10 for 13_ and 3 for 29_, so
    // they come from the kind.
    for (auto [text, level] : {std::pair{"5_", 1},
                               {"11_1", 3},
                               {"13_", 10},
                               {"29_", 3},
                               {"33_1", 2},
                               {"22_0", 3},
                               {"22_1_2", 2},
                               {"15_4_2", 2},
                               {"4_1_5", 5}}) {
        EXPECT_EQ(element(text).getLevel(), level) << text;
    }
    // A kind whose necessary part is absent counts as no element. 6_1, for instance, needs the
    // list that follows it in 6_1|0_0_1#1_1_4.
    for (const char* nothing : {"", "2_0", "2_0||1_1", "1_-1", "6_1", "18_1", "20_0_1", "24_|0_0_2_1"}) {
        EXPECT_TRUE(element(nothing).isEmpty()) << nothing;
    }
    // From 805, one column on adds 1 and one row down adds 200. 31_1 therefore covers two rows and
    // two columns, and 33_1 two rows of one column.
    EXPECT_EQ(element("31_1").getPosKeys(), (std::vector{805, 806, 1005, 1006}));
    EXPECT_EQ(element("33_1").getPosKeys(), (std::vector{805, 1005}));
    // Here the cells come from the last section: 4_5 gives 805 and 3_5 gives 3 * 200 + 5 = 605.
    EXPECT_EQ(element("24_|0_0_2_1|||||4_5_3_5").getPosKeys(), (std::vector{805, 605}));
}

TEST(LevelText, TilesAreWrittenWithAllTheirLayers) {
    // Values that equal a default are written as blanks, so 0_3_-1_1 shrinks to _3__: lengths of
    // -1 and 1 both mean a single cell. Values out of range are blanked in place, which keeps the
    // fields behind them in position.
    expectForms({{"3", "3||||||||"},
                 {"1_2||||5", "1_2||||5||||"},
                 {"0_2", "||||||||"},
                 {"3|1_4_2", "3|1_4_2|||||||"},
                 {"3||1_2", "3||1_2||||||"},
                 {"3||1_0", "3||||||||"},
                 {"3||2_7", "3||2||||||"},
                 {"3||3_7_5_1", "3||3_7_5_1||||||"},
                 {"3||3", "3||||||||"},
                 {"3||4", "3||4||||||"},
                 {"3||5_1", "3||5_1||||||"},
                 {"3|||1_4_16_3_2", "3|||1_4__3_2|||||"},
                 {"3|||1_1_4_6_4", "3|||1_1_4_6_4|||||"},
                 {"3|||||2_3_1", "3|||||2_3_1_0_0|||"},
                 {"3||||||1_3", "3||||||1_3||"},
                 {"3|||||||2_9_1_4_1_0", "3|||||||2__1_4____|"},
                 {"3||||||||2_3_1_-3", "3||||||||2_3__-3"},
                 {"3||||||||0_3_-1_1", "3||||||||_3__"},
                 {"3|||||||||1_2_4_5__1_1_9", "3|||||||||1_2_4_1_1"}},
                tile);
    EXPECT_TRUE(tile("1").getTileGenerator());
    EXPECT_EQ(tile("3|||1_4__3_2").getTileUnder()->getDirection(), TileDirection::Up);
    // The curtain starts at the tile's own cell {2, 3}, and a height of -3 runs upwards over rows
    // 2, 1 and 0.
    EXPECT_EQ(tile("3||||||||2_3_1_-3").getTileCurtain()->getLastPos(), (TilePos{0, 3}));
    EXPECT_EQ(tile("3|||||1___5_2").getTilePortal()->getOtherOutPos(), (TilePos{5, 2}));
    // Walls are stored as pairs of kind and level, one pair for each side; the four leading
    // underscores skip two pairs to reach the left side.
    EXPECT_EQ(tile("3|||||||____1_3").getTileWall()->getWallLevel(TileDirection::Left), 3);
}

TEST(LevelText, MinecartsAndSpecialElementsKeepTheirForms) {
    // The third and fourth numbers are width and height, and both become 2 when they are absent. A
    // trailing 0 is not written back.
    expectForms({{"5_2_3_1", "5_2_3_1"},
                 {"5_2", "5_2_2_2"},
                 {"5_2_3_1_7", "5_2_3_1_7"},
                 {"5_2_3_1_1_10_2_8_4", "5_2_3_1_1_10_2_8_4"},
                 {"5_2_3_1_1_10_0", "5_2_3_1_1_10"}},
                [](const std::string& text) { return MinecartCfg(text); });
    EXPECT_EQ(MinecartCfg("5_2_3_1_7").getPriority(), 7);
    // The end cell is inclusive: column 2 + 3 - 1 = 4, row 5 + 1 - 1 = 5.
    EXPECT_EQ(MinecartCfg("5_2_3_1").getEndPos(), (TilePos{5, 4}));
    expectForms({{"11_50_2__3", "11_50_2__3_"}, {"16_100_____4", "16_100_____4"}, {"9", "9_____"}},
                [](const std::string& text) { return EnterSpecialElementCfg(text); });
}

TEST(LevelText, WhatIsMissingOrOfTheWrongKindTakesItsDefault) {
    const std::string plain = written(*levelFromJson("{}"));
    EXPECT_EQ(levelFromJson("{}")->getMoves(), 30);
    EXPECT_EQ(levelFromJson("{}")->getElementColors().size(), 6u);
    // Each text must store exactly what an empty level stores. The one naming all six colours in
    // reverse belongs here because it is the default set in another order.
    for (const char* json : {R"({"1": [], "2": {}, "3": [], "4": "8,1", "5": 7, "6": {}})", R"({"3": "6,5,4,3,2,1"})",
                             R"({"4": [7, "", null], "5": ["page", 3], "6": [1, "rule"]})"}) {
        EXPECT_EQ(written(*levelFromJson(json)), plain) << json;
    }

    using enum ElementColor;
    // Numbers may come as strings. Of the colours, the blank, 7 and 0 are dropped, while the
    // second 2 stays, so a colour can be listed twice.
    auto level = levelFromJson(R"({"2": "25", "3": "2,,7,3,0,2", "4": ["9,12", "25"]})");
    EXPECT_EQ(level->getMoves(), 25);
    EXPECT_EQ(level->getElementColors(), (std::vector{Green, Yellow, Green}));
    EXPECT_EQ(level->getGoalCfg()->getItems()[0]->getNum(), 12);
    EXPECT_EQ(level->getGoalCfg()->getItems()[1]->getID(), GoalID::Flower);
}

TEST(LevelText, CellsWithoutATileOrBeyondTheLargestPageAreDropped) {
    // Row 1 has tiles in columns 1 and 3 only, as ||1_1 names a layer but no tile. Of the elements
    // 1,2,3 in columns 0 to 2, just the one in column 1 stands on a tile. The other rows are
    // outside the page or not text.
    auto level = levelFromJson(R"({"5": [{"2": {"1": ",3,,1_2,||1_1", "-4": "3", "2000000000": "3", "2": 5},
                                          "3": {"1": "1,2,3"}, "5": ["0_0_99999999_99999999"]}]})");
    const TilePageCfg* page = level->getTilePages().front();
    EXPECT_EQ(page->getBounds(), (TileArea{{1, 1}, {1, 3}}));
    EXPECT_EQ(page->getElements().size(), 1u);
    EXPECT_TRUE(page->getIsShowGravityWind());
    // The cart asks for an enormous area, which must not turn into more entries than the largest
    // page has cells.
    EXPECT_LE(page->getMinecartCfgs().size(), std::size_t{kMaxTileRowNum * kMaxTileColNum});
}

TEST(LevelText, FlowersOfARuleCountOnlyWhereAnEntryUsesIt) {
    LevelRules rules{.enterRules = R"([{"1": 3, "3": ["11_50___4"], "4": ["16_1", "16_1"]}, {"1": 4, "4": ["16_1"]}])"};
    // One flower on the board, one inside the treasure, two listed by rule 3 and four from its
    // special entry make 8. No tile enters by rule 4, so its flower is left out.
    EXPECT_EQ(textLevel("16_1@1||||3 30_2+16_1", rules)->getFlowerCountInCfg(), 8);
    EXPECT_EQ(textLevel("16_1 r", rules)->getFlowerCountInCfg(), 1);
}

TEST(LevelText, DamagedLevelsNeitherCrashNorHang) {
    const std::string whole =
        levelJson(R"(? 6_1|0_0_1#1_1_4 .                 18_1_4||||3_1 30_2+1_0 ?@|||||1___2_0
                                           ? .               .                 21_1@|||||||||1_1_4 21_1@|||||||||1 33_
                                           ?@|||||2_0_5 ?@||3_2_2 ?@||3_2_1_1  ?@||1_1|1_1_4_2_3 ?@||||||||2_4_1_1 .
                                           24_|0_0_2_0|||||3_0_3_1 . 19_1|||2||6_1 ?@|||||||1_1_2 ?@||||||1_2 1_0)",
                  {.enterRules = R"([{"2": [1, 2, 3], "3": ["16_50_1_1_2_1_3"], "4": ["28_1_1"]}])",
                   .checkPoints = {"0,0", "1,2"},
                   .minecarts = {"3_4_2_1_1_2_1"}});
    const std::string numbers[] = {"", "0", "-1", "7", "34", "99", "2147483647", "-2147483648", "1_1", "|", "+"};
    trial({.brief = 150, .soak = 30000}, [&](unsigned seed) {
        std::mt19937 random(seed);
        // Every trial starts from the undamaged text, and the seed alone decides the damage, so a
        // failing seed can be repeated.
        std::string json = whole;
        for (int damages = 0; damages < 6;) {
            std::size_t at = random() % json.size();
            // An odd number of quotes before a position means that it lies inside a string. Digits
            // outside are left alone, since a replacement such as | there would break the JSON
            // itself. Keys are strings as well and can be hit.
            bool isInText = std::count(json.begin(), json.begin() + at, '"') % 2 == 1;
            if (!isInText || !std::isdigit(json[at])) continue;
            json.replace(at, 1, numbers[random() % std::size(numbers)]);
            ++damages;
        }
        auto level = levelFromJson(json);
        exerciseLevel(*level);
        // Whatever the reader made of the damage, writing it and reading it again must keep the
        // number of pages.
        EXPECT_EQ(levelFromJson(written(*level))->getTilePages().size(), level->getTilePages().size());
    });
}

}

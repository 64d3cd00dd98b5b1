#pragma once

#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/config/LevelCfg.h"

#include <map>
#include <ostream>
#include <string>
#include <vector>

// Levels from small boards written as text: a line for each row, a word for each cell, and a line of "===" between
// pages.
//
//     r g y b p c    a red, green, yellow, blue, purple or cyan gem        ?    a gem of any colour of the level
//     > - | * %      a single, row, column, area or rainbow bomb           B    a box of one layer
//     .              a free tile, or one that a large element covers       #    no tile
//
// Any other word is an element as levels write it, such as "3_2"; behind a sign from above, "|" goes on with the other
// fields: "r||1_1" is a chained red gem. A tile follows an "@", with or without its type: "g@||1_2" stands on grass.
// The topmost tile of each column is an entry. A legend keeps the columns in line:
//
//     auto page = textPage(R"(r g V
//                             G . r)", {.legend = {{"V", "3_2"}, {"G", "g@||1_2"}}});
struct LevelRules {
    std::map<std::string, std::string> legend{};
    // Each "id,count". By default more red gems than any test clears.
    std::vector<std::string> goals{"1,999"};
    int moves = 30;
    std::string colors = "1,2,3,4,5,6";
    LevelDifficulty difficulty = LevelDifficulty::Normal;
    // The JSON text of the array.
    std::string enterRules = "[]";
    // Of the first page.
    std::vector<std::string> checkPoints{};
    std::vector<std::string> minecarts{};
};

// As it stands in a pack.
std::string levelJson(std::string_view board, const LevelRules& rules = {});
RefPtr<LevelCfg> levelFromJson(std::string_view json, int levelID = 1);
RefPtr<LevelCfg> textLevel(std::string_view board, const LevelRules& rules = {}, int levelID = 1);
// The first page in play, with its enter rules. It needs no player.
RefPtr<TilePage> pageOf(const LevelCfg* level);
RefPtr<TilePage> textPage(std::string_view board, const LevelRules& rules = {});

// The page's elements in the signs above, and "X" for those that have none. Compare it with `tidyBoard` of a text.
std::string boardText(const TilePage& page);
// The same shape with "x" on these cells and "." on all others.
std::string markedCells(const TilePage& page, const std::vector<TilePos>& cells);
// With a line break before each row and one blank between the words.
std::string tidyBoard(std::string_view board);

inline void PrintTo(TilePos pos, std::ostream* out) { *out << "(" << pos.row << ", " << pos.col << ")"; }

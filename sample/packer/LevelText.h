#pragma once

#include "src/puzzle/model/kinds/LevelDifficulty.h"

#include <cctype>
#include <iterator>
#include <map>
#include <set>
#include <sstream>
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
//     levelJson(R"(r g V
//                  G . r)", {.legend = {{"V", "3_2"}, {"G", "g@||1_2"}}});
struct LevelRules {
    std::map<std::string, std::string> legend{};
    // Each "id,count". By default more red gems than anybody clears.
    std::vector<std::string> goals{"1,999"};
    int moves = 30;
    std::string colors = "1,2,3,4,5,6";
    LevelDifficulty difficulty = LevelDifficulty::Normal;
    // The JSON text of the array.
    std::string enterRules = "[]";
    // Of the last page.
    std::vector<std::string> checkPoints{};
    std::vector<std::string> minecarts{};
};

namespace LevelText {

using Words = std::vector<std::string>;

inline constexpr std::pair<char, const char*> kSigns[] = {
    {'r', "1"},   {'g', "2"},   {'y', "3"},   {'b', "4"},   {'p', "5"},   {'c', "6"},   {'?', "0"},
    {'>', "1_1"}, {'-', "1_2"}, {'|', "1_3"}, {'*', "1_4"}, {'%', "1_5"}, {'B', "2_1"}, {'.', ""},
};

inline std::vector<Words> rowsOf(std::string_view board) {
    std::vector<Words> rows;
    std::istringstream lines{std::string(board)};
    for (std::string line; std::getline(lines, line);) {
        std::istringstream stream(line);
        Words words(std::istream_iterator<std::string>(stream), {});
        if (!words.empty()) rows.push_back(words);
    }
    return rows;
}

inline std::string listed(const Words& words, const std::string& quote = "") {
    std::string text;
    for (std::size_t i = 0; i < words.size(); ++i) text += (i ? "," : "") + quote + words[i] + quote;
    return text;
}

inline std::string elementOf(const std::string& word) {
    for (auto [sign, element] : kSigns) {
        if (word[0] == sign && (word.size() == 1 || word[1] == '|')) return element + word.substr(1);
    }
    return word;
}

// The keys of a page's tiles and elements.
inline std::string cellsJson(const std::vector<Words>& rows, const LevelRules& rules) {
    Words tileRows;
    Words elementRows;
    std::set<std::size_t> fedColumns;
    for (const Words& row : rows) {
        Words tiles(row.size());
        Words elements(row.size());
        for (std::size_t col = 0; col < row.size(); ++col) {
            if (row[col] == "#") continue;
            std::string cell = rules.legend.contains(row[col]) ? rules.legend.at(row[col]) : row[col];
            std::size_t at = cell.find('@');
            std::string tile = at == cell.npos ? "" : cell.substr(at + 1);
            std::string usualType = fedColumns.insert(col).second ? "1" : "3";
            tiles[col] = std::isdigit(tile[0]) ? tile : usualType + tile;
            elements[col] = elementOf(cell.substr(0, at));
        }
        std::string key = '"' + std::to_string(tileRows.size()) + "\":";
        tileRows.push_back(key + '"' + listed(tiles) + '"');
        elementRows.push_back(key + '"' + listed(elements) + '"');
    }
    return R"("2":{)" + listed(tileRows) + R"(},"3":{)" + listed(elementRows) + "}";
}

}

// The level as it stands in a pack. Its pages lie side by side.
inline std::string levelJson(std::string_view board, const LevelRules& rules = {}) {
    using namespace LevelText;
    std::vector<std::vector<Words>> boards(1);
    for (const Words& row : rowsOf(board)) {
        if (row == Words{"==="}) {
            boards.emplace_back();
        } else {
            boards.back().push_back(row);
        }
    }
    Words pages;
    for (const auto& rows : boards) {
        std::string page = R"({"1":"0,)" + std::to_string(pages.size()) + "\"," + cellsJson(rows, rules);
        if (&rows == &boards.back()) {
            if (!rules.checkPoints.empty()) page += R"(,"4":[)" + listed(rules.checkPoints, "\"") + "]";
            if (!rules.minecarts.empty()) page += R"(,"5":[)" + listed(rules.minecarts, "\"") + "]";
        }
        pages.push_back(page + "}");
    }
    return R"({"1":)" + std::to_string(static_cast<int>(rules.difficulty)) + R"(,"2":)" + std::to_string(rules.moves) +
           R"(,"3":")" + rules.colors + R"(","4":[)" + listed(rules.goals, "\"") + R"(],"5":[)" + listed(pages) +
           R"(],"6":)" + rules.enterRules + "}";
}

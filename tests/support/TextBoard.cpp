/*
 * Turns boards drawn as text into the JSON of a level, builds the level and its first page from
 * that, and draws pages back as text. A board is cut into pages, rows and words; each page becomes
 * a JSON object with one text for the tiles and one for the elements of a row. Both directions
 * share one table of signs, and both drawings and tidied texts begin each row with a line break,
 * so that they can be compared as plain strings.
 */
#include "tests/support/TextBoard.h"

#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"
#include "puzzle/model/config/CfgText.h"
#include "puzzle/model/config/EnterRuleCfg.h"
#include "puzzle/model/config/TilePageCfg.h"

#include <set>
#include <sstream>

namespace {

using Words = std::vector<std::string>;

// Read from sign to element when a board is parsed and from element to sign when it is drawn. The
// empty text of "." makes a free tile an empty entry in its row.
constexpr std::pair<char, const char*> kSigns[] = {
    {'r', "1"},   {'g', "2"},   {'y', "3"},   {'b', "4"},   {'p', "5"},   {'c', "6"},   {'?', "0"},
    {'>', "1_1"}, {'-', "1_2"}, {'|', "1_3"}, {'*', "1_4"}, {'%', "1_5"}, {'B', "2_1"}, {'.', ""},
};

// Blank lines give no row, so the breaks around "===" and at the ends of a raw string do no harm,
// and indentation is lost with the other whitespace.
std::vector<Words> rowsOf(std::string_view board) {
    std::vector<Words> rows;
    for (const std::string& line : TextParts(board, "\n")) {
        std::istringstream stream(line);
        Words words(std::istream_iterator<std::string>(stream), {});
        if (!words.empty()) rows.push_back(words);
    }
    return rows;
}

std::string inQuotes(const std::string& text) { return '"' + text + '"'; }

std::string textArray(Words texts) {
    for (std::string& text : texts) text = inQuotes(text);
    return "[" + CfgText::join(texts, ",") + "]";
}

// A sign counts only alone or before "|", so "r||1_1" becomes "1||1_1", while "3_2" passes through
// as it is.
std::string elementOf(const std::string& word) {
    for (auto [sign, element] : kSigns) {
        if (word[0] == sign && (word.size() == 1 || word[1] == '|')) return element + word.substr(1);
    }
    return word;
}

std::string pageJson(std::span<const Words> rows, const LevelRules& rules, int index) {
    Words tileRows;
    Words elementRows;
    std::set<std::size_t> fedColumns;
    for (const Words& row : rows) {
        Words tiles(row.size());
        Words elements(row.size());
        for (std::size_t col = 0; col < row.size(); ++col) {
            // A hole leaves both entries empty and does not use up the column's entry. With the
            // rows "# r" and "g b", the tiles become ",1" and "1,3": the g is the topmost tile of
            // its column, the b is not.
            if (row[col] == "#") continue;
            TextParts cell(rules.legend.contains(row[col]) ? rules.legend.at(row[col]) : row[col], "@");
            std::string usualType = fedColumns.insert(col).second ? "1" : "3";
            // A tile that begins with a digit brings its own type; "||1_2" gets the usual one in
            // front, as in "3||1_2". Without an "@" the second part must read as empty text.
            tiles[col] = std::isdigit(cell[1][0]) ? cell[1] : usualType + cell[1];
            elements[col] = elementOf(cell[0]);
        }
        std::string key = inQuotes(std::to_string(tileRows.size())) + ":";
        tileRows.push_back(key + inQuotes(CfgText::join(tiles, ",")));
        elementRows.push_back(key + inQuotes(CfgText::join(elements, ",")));
    }
    std::string json = R"({"1":"0,)" + std::to_string(index) + R"(","2":{)" + CfgText::join(tileRows, ",") +
                       R"(},"3":{)" + CfgText::join(elementRows, ",") + "}";
    if (index == 0) json += R"(,"4":)" + textArray(rules.checkPoints);
    if (index == 0 && !rules.minecarts.empty()) json += R"(,"5":)" + textArray(rules.minecarts);
    return json + "}";
}

// Boxes are asked for before the table, so one with more layers is a "B" too. Only the part before
// the first "|" is compared: a chained red gem still shows as "r".
char signOf(const Element* element) {
    if (!element) return '.';
    if (element->isBox()) return 'B';
    std::string kind = TextParts(element->createCfgString(), "|")[0];
    for (auto [sign, text] : kSigns) {
        if (kind == text) return sign;
    }
    return 'X';
}

template <class Sign> std::string drawn(const TilePage& page, Sign signAt) {
    std::string text;
    for (TilePos pos : TileArea{{}, page.getBounds().last}) text += {pos.col == 0 ? '\n' : ' ', signAt(pos)};
    return text;
}

}

std::string levelJson(std::string_view board, const LevelRules& rules) {
    Words pages;
    for (const std::string& page : TextParts(board, "===")) {
        pages.push_back(pageJson(rowsOf(page), rules, static_cast<int>(pages.size())));
    }
    return R"({"1":)" + CfgText::write(rules.difficulty) + R"(,"2":)" + std::to_string(rules.moves) + R"(,"3":)" +
           inQuotes(rules.colors) + R"(,"4":)" + textArray(rules.goals) + R"(,"5":[)" + CfgText::join(pages, ",") +
           R"(],"6":)" + rules.enterRules + "}";
}

RefPtr<LevelCfg> levelFromJson(std::string_view json, int levelID) {
    quarn2d::QNJsonObject* parsed = quarn2d::QNJson::parseJson(std::string(json), false);
    if (!parsed) throw std::invalid_argument("No JSON: " + std::string(json));
    return makeRef<LevelCfg>(levelID, parsed->dictionaryValue(), LevelScene::Main);
}

RefPtr<LevelCfg> textLevel(std::string_view board, const LevelRules& rules, int levelID) {
    return levelFromJson(levelJson(board, rules), levelID);
}

RefPtr<TilePage> pageOf(const LevelCfg* level) {
    // Only the first page is built, so the level must have one.
    auto page = makeRef<TilePage>(level->getTilePages().front(), level);
    RefVector<EnterRuleCfg> rules;
    for (const EnterRuleCfg* rule : level->getEnterRules()) rules.append(makeRef<EnterRuleCfg>(*rule));
    page->initAllEnterRule(rules);
    return page;
}

RefPtr<TilePage> textPage(std::string_view board, const LevelRules& rules) { return pageOf(textLevel(board, rules)); }

std::string boardText(const TilePage& page) {
    return drawn(page, [&](TilePos pos) { return page.getTileAt(pos) ? signOf(page.getElementAt(pos)) : '#'; });
}

std::string markedCells(const TilePage& page, const std::vector<TilePos>& cells) {
    return drawn(page, [&](TilePos pos) { return std::ranges::find(cells, pos) == cells.end() ? '.' : 'x'; });
}

// Words stay as written, without a legend, so "3_2" here does not equal the "X" that a drawn page
// shows.
std::string tidyBoard(std::string_view board) {
    std::string text;
    for (const Words& row : rowsOf(board)) text += "\n" + CfgText::join(row, " ");
    return text;
}

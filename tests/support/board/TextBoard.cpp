/*
 * Turns boards written as text into level configs and tile pages, and pages back into text. A
 * board becomes JSON, then a config, then a page. Both drawing functions share one layout, which
 * `tidyBoard` also gives to a handwritten board, so tests can compare plain strings.
 */
#include "tests/support/board/TextBoard.h"

#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"
#include "puzzle/model/config/CfgText.h"
#include "puzzle/model/config/EnterRuleCfg.h"
#include "puzzle/model/config/TilePageCfg.h"

using namespace LevelText;

namespace {

char signOf(const Element* element) {
    if (!element) return '.';
    if (element->isBox()) return 'B';
    // Only the part before the first bar is compared, so an element "1_3||2_1" gets the sign of
    // "1_3".
    std::string kind = TextParts(element->createCfgString(), "|")[0];
    for (auto [sign, text] : kSigns) {
        if (kind == text) return sign;
    }
    return 'X';
}

template <class Sign> std::string drawn(const TilePage& page, Sign signAt) {
    std::string text;
    // The area starts at row 0, column 0, wherever the page's bounds begin, so positions in the
    // text are true rows and columns. Column 0 brings a line break, also before the first row.
    for (TilePos pos : TileArea{{}, page.getBounds().last}) text += {pos.col == 0 ? '\n' : ' ', signAt(pos)};
    return text;
}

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
    auto page = makeRef<TilePage>(level->getTilePages().front(), level);
    RefVector<EnterRuleCfg> rules;
    // The page gets copies, not the config's own rules.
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

std::string tidyBoard(std::string_view board) {
    std::string text;
    for (const Words& row : rowsOf(board)) text += "\n" + CfgText::join(row, " ");
    return text;
}

/*
 * Reads a page from its dictionary, or fills one screen with tiles and elements, and writes it
 * back. Tiles must be read before elements, because an element is dropped where no tile lies.
 * addTile also grows the bounds that createCfgDic walks later. Elements and minecarts that cover
 * several places are stored under the key of each place and written only at their own position.
 * While reading, the page reports its needs, used rules and flowers to the objects passed in, if
 * there are any.
 */
#include "puzzle/model/config/TilePageCfg.h"

#include "data/config/ConfigRecord.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNString.h"
#include "puzzle/model/config/CfgText.h"
#include "puzzle/model/config/ExtraGoalElementCfg.h"
#include "puzzle/model/config/LevelRes.h"
#include "puzzle/model/config/MinecartCfg.h"
#include "puzzle/model/config/TileCfg.h"
#include "puzzle/model/config/element/ElementCfg.h"

using namespace quarn2d;

namespace {

constexpr const char* kCfgKeyPagePos = "1";
constexpr const char* kCfgKeyTiles = "2";
constexpr const char* kCfgKeyElements = "3";
constexpr const char* kCfgKeyCheckPoints = "4";
constexpr const char* kCfgKeyMinecarts = "5";

// The width comes before the height, so columns are given first.
constexpr TileArea kLargestPage = TileArea::sized({}, kMaxTileColNum, kMaxTileRowNum);

// Rows are texts under their numbers, with "," between the cells. What lies beyond the largest page is passed over.
template <class Read> void readCells(const QNDictionary* rows, Read read) {
    if (!rows) return;
    for (const auto& [number, value] : *rows) {
        const QNString* text = rows->tryToGetStringValue(number);
        if (!text) continue;
        // The row number comes from the key, so the rows may come in any order.
        TilePos pos{QNString::intValue(number), 0};
        for (const std::string& field : TextParts(text->getString(), ",")) {
            if (!field.empty() && kLargestPage.contains(pos)) read(field, pos);
            // The column moves on for empty cells too: "a,,b" fills columns 0 and 2.
            ++pos.col;
        }
    }
}

// Every row begins at column 0. Rows without any text are left out.
template <class Write> void writeCells(QNDictionary* page, const char* key, TileArea bounds, Write write) {
    QNDictionary* rows = QNDictionary::create();
    for (int row = bounds.first.row; row <= bounds.last.row; ++row) {
        std::vector<std::string> fields;
        // readCells counts columns from 0, so a page whose tiles begin at column 2 needs two empty
        // cells in front to be read back in place.
        for (int col = 0; col <= bounds.last.col; ++col) fields.push_back(write(TilePos{row, col}));
        if (std::ranges::all_of(fields, [](const std::string& field) { return field.empty(); })) continue;
        rows->set(QNString::create(CfgText::join(fields, ",")), std::to_string(row));
    }
    if (!rows->empty()) page->set(rows, key);
}

bool bringsFlower(const ElementCfg& element) {
    // A treasure holder counts through what it holds, which may be null. Elements over several
    // tiles do not count, whatever they are.
    const ElementCfg* held = element.isTreasureHolder() ? element.getTreasureCfg() : nullptr;
    return element.isSingleTile() && (element.isFlower() || (held && held->isFlower()));
}

}

TilePageCfg::TilePageCfg() {
    for (TilePos pos : TileArea::sized({}, kMaxTileColNumOneScreen, kMaxTileRowNumOneScreen)) {
        addTile(makeRef<TileCfg>(pos.row == 0 ? TileType::Entry : TileType::Plain, pos));
        elements.set(pos.getKey(), makeRef<ElementCfg>(pos));
    }
}

TilePageCfg::TilePageCfg(const QNDictionary* dictionary, LevelRes* res, ExtraGoalElementCfg* extra) {
    ConfigRecord record(dictionary);
    pagePos = TilePos::parse(record.text(kCfgKeyPagePos));
    parseTiles(record.record(kCfgKeyTiles), res, extra);
    parseElements(record.record(kCfgKeyElements), res, extra);
    parseCheckPoints(record.array(kCfgKeyCheckPoints));
    parseMinecarts(record.array(kCfgKeyMinecarts), res);
}

TilePageCfg::~TilePageCfg() = default;

void TilePageCfg::addTile(TileCfg* tile) {
    TilePos pos = tile->getTilePos();
    // This must run before the tile is stored, since the empty map marks the first tile. That one
    // sets the bounds to itself alone and later ones widen them: tiles at row 2, column 3 and at
    // row 4, column 1 give rows 2 to 4 and columns 1 to 3.
    bounds = tileCfgs.empty() ? TileArea{pos, pos} : bounds.including(pos);
    // One tile with another gravity is enough, and later tiles do not clear the flag.
    isShowGravityWind |= tile->getTileGravity() != TileGravity::Down;
    tileCfgs.set(pos.getKey(), tile);
}

void TilePageCfg::parseTiles(const QNDictionary* rows, LevelRes* res, ExtraGoalElementCfg* extra) {
    readCells(rows, [&](const std::string& text, TilePos pos) {
        auto tile = makeRef<TileCfg>(text, pos);
        // An empty tile neither widens the bounds nor reports a rule or any needs.
        if (tile->isEmpty()) return;
        addTile(tile);
        // Other tiles can have a generator too, but only entry tiles mark their rule as used.
        if (extra && tile->getTileType() == TileType::Entry) extra->useEnterRule(tile->getEnterRuleID());
        if (res) res->addNeedsOf(*tile);
    });
}

void TilePageCfg::parseElements(const QNDictionary* rows, LevelRes* res, ExtraGoalElementCfg* extra) {
    readCells(rows, [&](const std::string& text, TilePos pos) {
        if (isTileEmpty(pos)) return;
        auto element = makeRef<ElementCfg>(text, pos);
        if (element->isLeftOut()) return;
        // The element is shared by all the places it covers, while its flower and needs are
        // reported once, for the cell that was read.
        for (int key : element->getPosKeys()) elements.set(key, element);
        if (extra && bringsFlower(*element)) extra->addFlowerNum(1);
        if (res) res->addNeedsOf(*element);
    });
}

void TilePageCfg::parseCheckPoints(const QNArray* texts) {
    for (const std::string& text : ConfigRecord::textsOf(texts)) checkPoints.push_back(TilePos::parse(text));
}

void TilePageCfg::parseMinecarts(const QNArray* texts, LevelRes* res) {
    for (const std::string& text : ConfigRecord::textsOf(texts)) {
        auto minecart = makeRef<MinecartCfg>(text);
        // Every place of the area leads to the same cart object.
        for (TilePos pos : minecart->getArea()) minecartCfgs.set(pos.getKey(), minecart);
    }
    if (texts && res) res->addNeedsOfMinecarts();
}

QNDictionary* TilePageCfg::createCfgDic() const {
    QNDictionary* page = QNDictionary::create();
    if (pagePos != TilePos()) page->set(QNString::create(pagePos.getPosString()), kCfgKeyPagePos);
    writeCells(page, kCfgKeyTiles, bounds,
               [this](TilePos pos) { return isTileEmpty(pos) ? "" : getTile(pos)->createCfgString(); });
    writeCells(page, kCfgKeyElements, bounds, [this](TilePos pos) {
        const ElementCfg* element = isTileEmpty(pos) ? nullptr : getElement(pos);
        // An element over several tiles is found at each of them but written only at its own
        // position. The other cells stay empty, and parseElements spreads it again from
        // getPosKeys.
        return element && element->getTilePos() == pos ? element->createCfgString() : "";
    });

    QNArray* points = QNArray::create();
    for (TilePos pos : checkPoints) points->add(QNString::create(pos.getPosString()));
    if (!points->empty()) page->set(points, kCfgKeyCheckPoints);

    QNArray* carts = QNArray::create();
    for (const auto& [key, minecart] : minecartCfgs) {
        // The cart's key is that of its first corner, so a cart of 2 by 2, stored under four keys,
        // is written once.
        if (key == minecart->getKey()) carts->add(QNString::create(minecart->createCfgString()));
    }
    if (!carts->empty()) page->set(carts, kCfgKeyMinecarts);
    return page;
}

int TilePageCfg::getLevelPageScroll() const {
    // Each direction has its own flag, so a page that is both too tall and too wide gets both. One
    // that is exactly as large as the screen does not scroll.
    return (totalRowNum() > kMaxTileRowNumOneScreen ? kScrollsUpAndDown : kScrollsNot) |
           (totalColNum() > kMaxTileColNumOneScreen ? kScrollsSideways : kScrollsNot);
}

TileWall* TilePageCfg::getTileWallAt(TilePos pos) const {
    // Null stands both for no tile and for a tile without a wall, so callers need not test for the
    // tile first.
    return isTileEmpty(pos) ? nullptr : getTile(pos)->getTileWall();
}

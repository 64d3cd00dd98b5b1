/*
 * Works out which tiles a statue covers and reads and writes each tile's record of it. The size
 * comes from a table by statue type, turned by the direction, and the tile list is built from that
 * size and the start. A record counts as a statue only when it has both a statue type and a start.
 */
#include "puzzle/model/layers/TileUnder.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;

namespace {

struct StatueSize {
    int width = 0;
    int height = 0;
};

// By TileStatueType, standing upright.
constexpr StatueSize kStatueSizes[] = {{}, {1, 2}, {2, 4}, {3, 6}, {2, 2}, {3, 3}, {4, 4}};

StatueSize sizeOf(TileStatueType statue, TileDirection direction) {
    auto index = static_cast<std::size_t>(statue);
    // A type beyond the table gets the size 0 by 0.
    StatueSize upright = index < std::size(kStatueSizes) ? kStatueSizes[index] : StatueSize();
    if (direction == TileDirection::Up || direction == TileDirection::Down) return upright;
    // Lying on its side, a 2 by 4 statue is 4 wide and 2 high.
    if (direction == TileDirection::Left || direction == TileDirection::Right) return {upright.height, upright.width};
    return {};
}

}

int TileUnder::getUnderWidth(TileStatueType statue, TileDirection direction) { return sizeOf(statue, direction).width; }

int TileUnder::getUnderHeight(TileStatueType statue, TileDirection direction) {
    return sizeOf(statue, direction).height;
}

std::vector<TilePos> TileUnder::getAllStatueTilePos(TileStatueType statue, TileDirection direction,
                                                    std::optional<TilePos> start) {
    if (!start) return {};
    auto [width, height] = sizeOf(statue, direction);
    std::vector<TilePos> cells{*start};
    // The index runs down a column before it moves right: with a height of 4, index 5 is row 1,
    // column 1. A size of 0 by 0 skips the loop, so there is no division by 0 and only the start
    // is returned.
    for (int i = 1; i < width * height; ++i) cells.push_back(*start + TilePos{i % height, i / height});
    return cells;
}

TileUnder::TileUnder(std::string_view text) {
    TextParts parts(text, "_");
    type = kindAt<TileUnderType>(parts, 0);
    // For other types the statue fields keep their defaults.
    if (type != TileUnderType::Statue) return;
    statueType = kindAt<TileStatueType>(parts, 1);
    direction = kindAt(parts, 2, TileDirection::Up);
    startPos = optionalPosAt(parts, 3);
}

std::string TileUnder::createCfgString() const {
    if (type != TileUnderType::Statue) return write(type);
    std::string statue = pieces(type, writeUnless(statueType), writeUnless(direction, TileDirection::Up));
    return startPos ? pieces(statue, *startPos) : statue;
}

// setTileStatueType(None) therefore empties this record though its type stays Statue.
bool TileUnder::isUnderType(TileUnderType other) const {
    return other == type && (type != TileUnderType::Statue || (statueType != TileStatueType::None && startPos));
}

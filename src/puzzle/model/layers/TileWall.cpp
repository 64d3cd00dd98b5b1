/*
 * Keeps a type and a level for each side of a tile, and finds the record by the side's place in
 * kTileSides. A hard wall stands by its type alone, a soft one only while its level is not 0. Text
 * is read and written in that same order of sides.
 */
#include "puzzle/model/layers/TileWall.h"

#include "puzzle/model/config/CfgText.h"

#include <algorithm>

using namespace CfgText;

namespace {

constexpr int kHardWallLevel = 1;
constexpr int kHighestLevel = 4;

}

TileWall::TileWall(std::string_view text) {
    TextParts parts(text, "_");
    for (std::size_t i = 0; i < edges.size(); ++i) {
        edges[i].type = kindAt<TileWallType>(parts, 2 * i);
        // A hard wall written without a level gets 1, which is why createCfgString can leave it
        // out.
        edges[i].level = parts.intAt(2 * i + 1, edges[i].type == TileWallType::Hard ? kHardWallLevel : 0);
    }
}

std::string TileWall::createCfgString() const {
    std::vector<std::string> texts;
    for (TileDirection side : kTileSides) {
        texts.push_back(isEmpty(side) ? "" : write(getWallType(side)));
        texts.push_back(canClearWall(side) ? write(getWallLevel(side)) : "");
    }
    return join(texts, "_");
}

std::size_t TileWall::indexOf(TileDirection side) {
    // The search stops before the last side, so a direction that is not found gives the last index
    // and never one past the end.
    return std::find(std::begin(kTileSides), std::end(kTileSides) - 1, side) - std::begin(kTileSides);
}

bool TileWall::isEmpty() const {
    return std::ranges::all_of(kTileSides, [this](TileDirection side) { return isEmpty(side); });
}

bool TileWall::hasSoftWall() const {
    return std::ranges::any_of(kTileSides, [this](TileDirection side) { return canClearWall(side); });
}

bool TileWall::canClearWall(TileDirection side) const {
    return getWallType(side) == TileWallType::Soft && getWallLevel(side) != 0;
}

void TileWall::clearWall(TileDirection side) {
    int& level = edges[indexOf(side)].level;
    // Levels outside 1 to 4 stay as they are. The type is not touched.
    if (level >= 1 && level <= kHighestLevel) --level;
}

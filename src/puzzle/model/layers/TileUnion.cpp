/*
 * Keeps the list of tiles that a bow knot is tied to, reading it from text in pairs of row and
 * column and writing it back after the type.
 */
#include "puzzle/model/layers/TileUnion.h"

#include "puzzle/model/config/CfgText.h"

#include <algorithm>

using namespace CfgText;

TileUnion::TileUnion(std::string_view text) {
    TextParts parts(text, "_");
    type = kindAt<TileUnionType>(parts, 0);
    for (std::size_t i = 1; i < parts.size(); i += 2) {
        // A pair that is not complete is skipped.
        if (parts.has(i, 2)) allNextPos.push_back(posAt(parts, i));
    }
}

std::string TileUnion::createCfgString() const { return isEmpty() ? "" : piecesOrFirst(type, allNextPos); }

bool TileUnion::leadsTo(TilePos pos) const { return std::ranges::find(allNextPos, pos) != allNextPos.end(); }

void TileUnion::addNextPos(TilePos pos) {
    // Keeps a tile from being listed twice.
    if (!leadsTo(pos)) allNextPos.push_back(pos);
}

void TileUnion::clearUnion() {
    type = TileUnionType::None;
    clearAllNextPos();
}

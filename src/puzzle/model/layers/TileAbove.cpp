/*
 * Reads a bush from level text and writes it back with its real level; a bare tile gives empty
 * text.
 */
#include "puzzle/model/layers/TileAbove.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;

TileAbove::TileAbove(std::string_view text) {
    TextParts parts(text, "_");
    type = kindAt<TileAboveType>(parts, 0);
    level = parts.intAt(1);
}

std::string TileAbove::createCfgString() const {
    return type == TileAboveType::None ? "" : piecesOrFirst(type, writeUnless(level.getReal()));
}

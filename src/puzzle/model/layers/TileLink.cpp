/*
 * Reads, writes and clears a ribbon piece; clearing drops the next tile too, since createCfgString
 * writes the long form whenever there is one.
 */
#include "puzzle/model/layers/TileLink.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;

TileLink::TileLink(std::string_view text) {
    TextParts parts(text, "_");
    type = kindAt<TileLinkType>(parts, 0);
    if (type == TileLinkType::Ribbon) nextPos = optionalPosAt(parts, 1);
}

std::string TileLink::createCfgString() const { return nextPos ? pieces(type, *nextPos) : writeUnless(type); }

void TileLink::clearLink() {
    type = TileLinkType::None;
    nextPos.reset();
}

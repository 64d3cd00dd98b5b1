/*
 * Turns portal text into a type and two tiles and back; the type tells which of the tiles has a
 * meaning.
 */
#include "puzzle/model/layers/TilePortal.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;

TilePortal::TilePortal(std::string_view text) {
    TextParts parts(text, "_");
    type = kindAt<TilePortalType>(parts, 0);
    otherInPos = posAt(parts, 1);
    otherOutPos = posAt(parts, 3);
}

std::string TilePortal::createCfgString() const { return pieces(type, otherInPos, otherOutPos); }

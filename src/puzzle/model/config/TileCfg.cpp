/*
 * Splits a tile's text into fields, builds a layer from each field that is filled, and joins them
 * again for writing.
 */
#include "puzzle/model/config/TileCfg.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;

namespace {

// These are positions in the text. createCfgString lists its fields in the same order, so both
// must change together.
enum Field { kKind, kLink, kCover, kUnder, kGenerator, kPortal, kAbove, kWall, kCurtain, kUnion };

}

TileCfg::TileCfg(TileType type, TilePos pos) : tilePos(pos), tileType(type) {
    if (type == TileType::Entry) generator = makeRef<TileGenerator>(0);
}

TileCfg::TileCfg(std::string_view text, TilePos pos) : tilePos(pos) {
    TextParts fields(text, "|");
    TextParts kind(fields[kKind], "_");
    tileType = kindAt<TileType>(kind, 0);
    tileGravity = kindAt<TileGravity>(kind, 1);
    // An entry tile gets a generator even without the field; any other tile needs the field to
    // have one.
    if (fields.has(kGenerator) || tileType == TileType::Entry) {
        generator = makeRef<TileGenerator>(fields.intAt(kGenerator));
    }
    link = readPart<TileLink>(fields[kLink]);
    cover = readPart<TileCover>(fields[kCover]);
    under = readPart<TileUnder>(fields[kUnder]);
    portal = readPart<TilePortal>(fields[kPortal]);
    above = readPart<TileAbove>(fields[kAbove]);
    wall = readPart<TileWall>(fields[kWall]);
    curtain = readPart<TileCurtain>(fields[kCurtain]);
    tileUnion = readPart<TileUnion>(fields[kUnion]);
}

std::string TileCfg::createCfgString() const {
    std::vector<std::string> fields = {
        isEmpty() ? "" : piecesOrFirst(tileType, writeUnless(tileGravity)),
        writePart(link),
        writePart(cover),
        writePart(under),
        writeUnless(getEnterRuleID()),
        writePart(portal),
        writePart(above),
        writePart(wall),
        writePart(curtain),
        writePart(tileUnion),
    };
    // Only the last field may be dropped. The other nine are written even when empty, so that each
    // keeps its position.
    if (fields[kUnion].empty()) fields.pop_back();
    return join(fields, "|");
}

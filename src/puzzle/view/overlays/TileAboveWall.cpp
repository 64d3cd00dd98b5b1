#include "puzzle/view/overlays/TileAboveWall.h"

#include "puzzle/view/PageGeometry.h"

// Up to eight walls meet at a corner, each edge having one from either of its tiles. The joint's picture is found by
// the tile's own two edges and by four of the walls around it. Where there is none, another tile draws it, or none is
// needed.
struct WallCorner {
    // The first edge that has a wall gives the joint its material.
    TileDirection first;
    TileDirection second;
    // The four walls in `WallSurrounding`, the highest bit of a joint's index first.
    std::size_t around[4];
    int withBoth[16];
    int withFirst[16];
    int withSecond[16];
};

namespace {
using enum TileDirection;

// clang-format off
constexpr WallCorner kCorners[] = {
    {Left, Up, {0, 1, 2, 11},
     { 9,  9,  9,  9,   14, 14, 14, 14,   13, 13, 13, 13,    0,  0,  0,  0},
     { 5,  5,  9,  9,    0,  0, 14, 14,   10, 10, 13, 13,    0,  0,  0,  0},
     { 3,  0,  3,  0,    0, 14,  0, 14,    0,  0,  0,  0,    0,  0,  0,  0}},
    {Up, Right, {2, 3, 4, 5},
     {10, 10, 13,  0,   15, 15,  0,  0,   10, 10, 13,  0,   15, 15,  0,  0},
     { 4, 10,  7,  0,   12, 15,  0,  0,    4, 10,  7,  0,   12, 15,  0,  0},
     { 5,  5,  9,  9,    0,  0,  0,  0,    0,  0, 13, 13,   15, 15,  0,  0}},
    {Right, Down, {5, 6, 7, 8},
     {12, 12, 15,  0,   16, 16, 17, 17,   12, 12, 15,  0,   16, 16, 17, 17},
     { 6, 12,  8,  0,   11, 16,  0, 17,    6, 12,  8,  0,   11, 16,  0, 17},
     { 4,  4, 10, 10,    7,  7,  0,  0,   12, 12, 15, 15,    0,  0, 17, 17}},
    {Down, Left, {8, 9, 10, 11},
     {11,  0, 16,  0,   14, 14, 17,  0,   11,  0, 16,  0,   14, 14, 17,  0},
     { 3,  0,  0,  0,    0, 14,  0,  0,    3,  0,  0,  0,    0, 14,  0,  0},
     { 6,  6,  0,  0,    8,  8,  0,  0,   11, 11, 16, 16,    0,  0, 17, 17}},
};
// clang-format on

constexpr int kLyingEdge = 1;
constexpr int kUprightEdge = 2;

std::string frameOf(TileWallType type, const std::string& piece) {
    if (type != TileWallType::Soft && type != TileWallType::Hard) return {};
    return (type == TileWallType::Soft ? "Splice/WallSoft_" : "Splice/WallHard_") + piece + ".png";
}
}

void TileAboveWall::reloadWalls(WallSurrounding surrounding) {
    for (std::size_t i = 0; i < edgeSprites.size(); ++i) {
        showPiece(edgeSprites[i], getEdgeFrameName(kTileSides[i]), TilePos().step(kTileSides[i]));
    }
    for (std::size_t i = 0; i < cornerSprites.size(); ++i) {
        const WallCorner& corner = kCorners[i];
        showPiece(cornerSprites[i], getJointFrameName(corner, surrounding),
                  TilePos().step(corner.first).step(corner.second));
    }
}

std::string TileAboveWall::getEdgeFrameName(TileDirection side) const {
    const TileWall* wall = tileData->getTileWall();
    if (!wall || wall->isEmpty(side)) return {};
    std::string piece = numeral(side == Up || side == Down ? kLyingEdge : kUprightEdge);
    TileWallType type = wall->getWallType(side);
    return frameOf(type, type == TileWallType::Soft ? piece + "_" + numeral(wall->getWallLevel(side)) : piece);
}

std::string TileAboveWall::getJointFrameName(const WallCorner& corner, WallSurrounding surrounding) const {
    const TileWall* wall = tileData->getTileWall();
    bool hasFirst = wall && !wall->isEmpty(corner.first);
    bool hasSecond = wall && !wall->isEmpty(corner.second);
    if (!hasFirst && !hasSecond) return {};

    int index = 0;
    for (std::size_t bit : corner.around) index = 2 * index + surrounding[bit];
    int joint = (hasFirst && hasSecond ? corner.withBoth : hasFirst ? corner.withFirst : corner.withSecond)[index];
    return joint == 0 ? "" : frameOf(wall->getWallType(hasFirst ? corner.first : corner.second), numeral(joint));
}

void TileAboveWall::showPiece(RefPtr<Sprite>& piece, const std::string& frame, TilePos towards) {
    if (frame.empty()) return removeAndForget(piece);
    showSprite(piece, this, frame, getMiddle() + screenOffset(towards) * (tileSide() / 2));
}

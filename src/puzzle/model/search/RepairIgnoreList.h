#pragma once

#include "puzzle/model/board/TilePos.h"

#include <bitset>

// The tiles that a search for a supply of elements has passed, so that it never walks in a circle.
class RepairIgnoreList {
public:
    void addIgnoreTilePos(TilePos pos) {
        if (isOnBoard(pos)) passed.set(indexOf(pos));
    }
    bool isContain(TilePos pos) const { return isOnBoard(pos) && passed.test(indexOf(pos)); }

private:
    static bool isOnBoard(TilePos pos) {
        return pos.row >= 0 && pos.row < kMaxTileRowNum && pos.col >= 0 && pos.col < kMaxTileColNum;
    }
    static std::size_t indexOf(TilePos pos) { return static_cast<std::size_t>(pos.row * kMaxTileColNum + pos.col); }

    std::bitset<kMaxTileRowNum * kMaxTileColNum> passed;
};

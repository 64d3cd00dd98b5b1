#pragma once

#include "puzzle/engine/clears/ClearWork.h"
#include "puzzle/rules/Covers.h"

// Shows the hits on what lies above, below and around the elements, and spreads what covers the ground. A special hit
// takes its layer away at once, any other one level of it.
class LayerClears : public ClearWork {
public:
    using ClearWork::ClearWork;

    void clearTileAbove(TilePos cell, bool isSpecial) const;
    void breezeTileAbove(TilePos cell) const;
    // With the last cover that hides it, a statue is collected.
    void clearTileCover(TilePos cell, bool isSpecial) const;
    void clearTileWall(TilePos cell, TileDirection side, bool isSpecial) const;
    void clearTileCurtain(TileCurtain* curtain, bool isSpecial) const;

    void spreadWaterTo(TilePos cell) const;
    void spreadCarpetTo(TilePos cell) const;
    // What a hit brings along.
    void spread(Covers covers, TilePos cell) const;
    void spreadAfter(float seconds, Covers covers, TilePos cell) const;
    // A flower element bursts over the cells around it.
    void explodeFlowerAt(TilePos cell) const;
    // If it is a swan with water beside it.
    void freeSwan(ElementNode* node) const;

private:
    void didRemoveTileAbove(TilePos cell, TileAbove* above) const;
    void didClearTileAbove(TilePos cell) const;
    void collectCover(TileCover* cover) const;
    void collectStatue(TilePos cell) const;
    void updateWallsAround(TilePos cell) const;
    void didClearTileCurtain(TileCurtain* curtain, int count) const;
    void collectCurtain(TileCurtain* curtain) const;
    void didUncover(TilePos cell) const;
    void releaseGrass(TilePos cell) const;
    std::function<void(TilePos)> updateTileAfterSpread() const;
};

#pragma once

#include "puzzle/engine/clears/ClearWork.h"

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
    struct Spread {
        bool water = false;
        bool carpet = false;

        static Spread of(const Element* element) {
            return {element->getMatchInfo()->getHasWater(), element->getMatchInfo()->getHasCarpet()};
        }
    };
    void spread(Spread covers, TilePos cell) const;
    void spreadAfter(float seconds, Spread covers, TilePos cell) const;
    // A flower element bursts over the cells around it.
    void explodeFlowerAt(TilePos cell) const;

private:
    void didRemoveTileAbove(TilePos cell, TileAbove* above) const;
    void didClearTileAbove(TilePos cell) const;
    void collectCover(TileCover* cover) const;
    void collectStatue(TilePos cell) const;
    void updateWallsAround(TilePos cell) const;
    void didClearTileCurtain(TileCurtain* curtain, int count) const;
    void collectCurtain(TileCurtain* curtain) const;
    void didUncover(TilePos cell) const;
    void freeSwan(ElementNode* node) const;
    std::function<void(TilePos)> updateTileAfterSpread() const;
};

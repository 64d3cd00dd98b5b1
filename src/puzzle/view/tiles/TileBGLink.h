#pragma once

#include "puzzle/view/tiles/TileView.h"

// A piece of the ribbon along which a ring moves, and the light that it has meanwhile.
class TileBGLink : public TileView {
public:
    static TileBGLink* create(TileData* tile) { return make<TileBGLink>(tile); }

    // `previous` is the neighbour whose ribbon leads here.
    void reloadRibbon(std::optional<TilePos> previous);
    std::optional<TilePos> getNextLinkTilePos() const { return tileData->getTileLink()->getNextPos(); }

    void showLight();
    void hideLight() { setVisibleIfAny(lightSprite, false); }
    void runHideAction(bool fast);

private:
    RefPtr<Sprite> ribbonSprite;
    std::string lightFrameName;
    RefPtr<Sprite> lightSprite;
};

#pragma once

#include "puzzle/view/tiles/TileView.h"

// The tile itself, a square of the checkerboard.
class TileBGNode : public TileView {
public:
    static TileBGNode* create(TileData* tile) { return make<TileBGNode>(tile); }

    void reload() override;

private:
    RefPtr<Sprite> tileSprite;
};

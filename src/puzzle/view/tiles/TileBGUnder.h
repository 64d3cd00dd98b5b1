#pragma once

#include "puzzle/view/tiles/TileView.h"

// A statue under a rectangle of tiles. The view stands on the top left one.
class TileBGUnder : public TileView {
public:
    static TileBGUnder* create(TileData* tile) { return make<TileBGUnder>(tile); }

    void reload() override;
    // Empty, and 1, for what is no statue.
    std::string getUnderFrameName() const;
    float getUnderScale() const;

    Vec2 getSpriteCenterPosition() const { return statueSprite ? statueSprite->getPosition() : Vec2(); }
    void resetSpritePositionToCenter();

private:
    RefPtr<Sprite> statueSprite;
};

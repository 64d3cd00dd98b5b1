#pragma once

#include "puzzle/view/tiles/Surrounding.h"
#include "puzzle/view/tiles/TileView.h"

// Hears on which cell a spread has ended.
using TileBGInvocation = std::function<void(TilePos)>;

// What lies on a tile: grass by its level, a conveyor belt, or water, carpet and flowers, which are drawn in quarters
// so that they join their neighbours.
class TileBGCover : public TileView {
public:
    static bool isSpliced(TileCoverType type);
    // The frame of a quarter; empty where the picture of a neighbour covers it.
    static std::string getSpliceFrameName(TileCoverType type, Quarter quarter, Surrounding::Corner corner);

    // Only grass shows by itself: the others wait for their neighbours to be told.
    static TileBGCover* create(TileData* tile) { return make<TileBGCover>(tile); }

    void reload() override;
    void reloadSplice(const Surrounding& alike);
    // The view must stand in its layer, which gets the arrows.
    void reloadConveyor(std::optional<TilePos> previous);

    // None begins while another runs, or without its skeleton; the invocation is not called then.
    void runWaterSpreadAction(TileBGInvocation invocation);
    void runCarpetSpreadAction(TileBGInvocation invocation);
    void runFlowerSpreadAction(TileBGInvocation invocation);
    bool isSpreading() const { return spreading; }
    bool isSpriteEmpty() const { return !coverSprite || !coverSprite->isVisible(); }

private:
    bool beginSpread(UISpineFileID file, UISpineAnimationID animation);
    void endSpread(const TileBGInvocation& invocation);
    void removeSpreadAnimationAfter(float seconds);

    bool spreading = false;
    RefPtr<UISpineAnimation> spreadAnimation;
    // Of four quarters the upper left one, which holds the others.
    RefPtr<Sprite> coverSprite;
    RefPtr<Node> arrowHolder;
};

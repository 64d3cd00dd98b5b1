#pragma once

#include "puzzle/view/tiles/TileView.h"

// A bush over a tile, which rustles when something hits it or moves below it.
class TileAboveBush : public TileView {
public:
    static TileAboveBush* create(TileData* tile) { return make<TileAboveBush>(tile); }

    void reload() override;
    void runBreezeAnim();

private:
    bool isBushShown() const;
    void onBushBreezeComplete();

    bool breezing = false;
    RefPtr<UISpineAnimation> bushAnimation;
};

#pragma once

#include "engine/base/RefMap.h"
#include "puzzle/view/tiles/TileView.h"

// The lines from a bow knot's tile to its partners.
class TileBGUnion : public TileView {
public:
    static TileBGUnion* create(TileData* tile) { return make<TileBGUnion>(tile); }

    void reload() override;
    void runBowKnotLineShakeAction();
    // The lines that end on this cell snap back to their other ends.
    void runBowKnotLineClearAction(TilePos cleared);

private:
    void snap(Sprite* line, TilePos partner, bool towardsPartner) const;

    bool shaking = false;
    // By the partner's cell.
    RefMap<int, Sprite> lineSprites;
};

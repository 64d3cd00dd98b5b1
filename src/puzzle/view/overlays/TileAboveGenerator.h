#pragma once

#include "puzzle/view/tiles/TileView.h"

// The sign over an entry tile that shows which special elements may come in there.
class TileAboveGenerator : public TileView {
public:
    static TileAboveGenerator* create(TileData* tile) { return make<TileAboveGenerator>(tile); }

    void reload() override;
    // Its pointer swings when an element comes in.
    void runEnterRotateAction();

private:
    void buildMark();

    bool rotating = false;
    RefPtr<Sprite> markSprite;
    RefPtr<Node> pictures;
    RefPtr<Sprite> pointerSprite;
};

#pragma once

#include "puzzle/view/tiles/TileView.h"

// The glow on the edge through which elements vanish from a tile, and on the one through which they come out.
class TileAbovePortal : public TileView {
public:
    static TileAbovePortal* create(TileData* tile) { return make<TileAbovePortal>(tile); }

    void reload() override;
    // An element passes. Neither begins again while it plays.
    void playEnterAnim();
    void playExitAnim();

private:
    struct Gate {
        RefPtr<UISpineAnimation> idleAnimation;
        RefPtr<UISpineAnimation> passAnimation;
        bool playing = false;
    };

    void reloadGate(Gate& gate, const struct GateLook& look, bool isOpen);
    void playPass(Gate& gate, const GateLook& look);

    Gate entrance;
    Gate exit;
};

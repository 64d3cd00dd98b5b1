#pragma once

#include "puzzle/view/tiles/TileView.h"

class ClippingNode;

// A strip of cloth that hits draw back into its head piece, step by step. The view stands on the head's tile.
class TileAboveCurtain : public TileView {
public:
    static TileAboveCurtain* create(TileData* tile) { return make<TileAboveCurtain>(tile); }
    TileAboveCurtain();
    ~TileAboveCurtain() override;

    // Hears how many tiles a step has taken.
    std::function<void(TileCurtain*, int)> onClearStep;

    void reload() override;
    // Hits that come during a step wait for the next. The last tile is reported at once, without a step.
    void readyRunClearAction(int count) { pendingClearCount += count; }
    void runClearAction();
    bool isOpening() const { return clearing; }

    // It removes itself, or stays for its flight to the goals.
    void runDisappearAction();
    void runCollectAction();

private:
    void buildClip();
    void didRunClearAction();
    void didRunClearActionPart2();
    void showEnd(UISpineAnimationID animation);

    // Null until there is a curtain to show.
    const struct CurtainLook* look = nullptr;
    bool clearing = false;
    int pendingClearCount = 0;
    int stepClearCount = 0;
    RefPtr<Sprite> headSprite;
    RefPtr<ClippingNode> clipNode;
    RefPtr<Node> clothNode;
    RefPtr<UISpineAnimation> curtainAnimation;
};

#pragma once

#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/elements/ElementNode.h"

// A knot of up to five layers. Hits that come while it plays one wait for their turn.
class BowKnotNode : public ElementNode {
public:
    static BowKnotNode* create(Element* element) { return make<BowKnotNode>(element); }

    void updateElementSprite() override;
    void runMatchBowKnotAction() { clearLevel(); }
    void runClearBowKnotAction();
    void hideBowKnotWhenClear() { setVisibleIfAny(bowKnotSpine, false); }

    // It recoils from a hit on one of the eight cells around it.
    void runShakingAction(TilePos hit);
    bool isShaking() const { return shaking; }

private:
    bool showKnot() { return showBody(bowKnotSpine, BoardSkeletons::BowKnotAni, 0); }
    void playClearAnim();
    void didPlayClearAnim();

    RefPtr<UISpineAnimation> bowKnotSpine;
    bool clearPlaying = false;
    int pendingClears = 0;
    bool shaking = false;
};

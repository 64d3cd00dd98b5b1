#pragma once

#include "puzzle/view/elements/ElementNode.h"

// A ring on its ribbon, which lights up and moves, or the box that waits for it at the end.
class RingNode : public ElementNode {
public:
    static RingNode* create(Element* element) { return make<RingNode>(element); }

    void updateElementSprite() override;

    void runMoveActionTo(const Vec2& position);
    void didMoveFinish();
    bool getIsMoving() const { return moving; }

    void showLight();
    void hideLight();

    // For the box: a ring jumps in from the cell beside it, and then lies in it.
    void ringJumpFrom(TilePos from);
    void gainRing();

private:
    bool isFreeRing() const { return ringSpine && element->getHoldType() == HoldType::RingOnTrack; }
    void changeLight(bool& isChanging, UISpineAnimationID change, UISpineAnimationID afterwards);

    RefPtr<UISpineAnimation> ringSpine;
    bool moving = false;
    bool showingLight = false;
    bool hidingLight = false;
};

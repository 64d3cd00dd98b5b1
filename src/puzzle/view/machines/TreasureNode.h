#pragma once

#include "engine/text/Label.h"
#include "puzzle/view/machines/CollectorNode.h"

// A piece of treasure, or a box that shows how many pieces it still wants. The pieces go to the box that is lit.
class TreasureNode : public CollectorNode {
public:
    static TreasureNode* create(Element* element) { return make<TreasureNode>(element); }

    void updateElementSprite() override;
    std::string getElementSpriteFrameName() const override;
    float runClearAction() override;

    void lightBox();
    bool isLighted() const { return lighted; }
    // Where the pieces fly to.
    Vec2 getWorldPosHole() const;

protected:
    void didCountLanding() override;

private:
    void updateCount();
    void settleCount();
    void playAnimationIdle();
    void playAnimationHit();

    RefPtr<UISpineAnimation> boxSpine;
    RefPtr<Label> countLabel;
    bool lighted = false;
};

#pragma once

#include "puzzle/view/elements/ElementNode.h"

// A box of up to four pinatas, a pinata, or a candy. The first two shoot what they hold when they break, or wait armed
// until there are enough targets.
class PinataNode : public ElementNode {
public:
    static constexpr int kShakeActionTag = 301;

    static PinataNode* create(Element* element) { return make<PinataNode>(element); }

    void updateElementSprite() override;
    std::string getElementSpriteFrameName() const override;
    float runClearAction() override;

    void playReadyAnimation();
    void clearWhenReady();
    bool isReady() const { return ready; }

    // The shots of a box start where its pinatas were.
    Vec2 getInBoxPinataWorldPosition(TilePos cell) const;
    void hideSubSprites();

    void runPinataCandyDisappearAction();

protected:
    Node* getReboundingSkeleton() const override { return pinataSpine; }

private:
    void updateInBoxPinatas();
    void runPinataBoxClearAction();
    void settleBox();

    bool ready = false;
    RefPtr<UISpineAnimation> pinataSpine;
    std::array<RefPtr<Sprite>, 4> inBoxPinatas;
    RefPtr<Sprite> boxLightSprite;
};

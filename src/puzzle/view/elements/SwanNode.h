#pragma once

#include "puzzle/view/elements/ElementNode.h"

// A swan, which swims on the spot until it flies to the goals.
class SwanNode : public ElementNode {
public:
    static SwanNode* create(Element* element) { return make<SwanNode>(element); }

    void updateElementSprite() override { showSwanSpine(); }
    void showSwanSpine();
    void hideSwanSpine() { setVisibleIfAny(swanSpine, false); }
    void playSwanCollectAnim();

private:
    RefPtr<UISpineAnimation> swanSpine;
};

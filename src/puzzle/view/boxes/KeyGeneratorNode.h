#pragma once

#include "puzzle/view/boxes/BoxNode.h"

// A key under glass, in a box with a ribbon. Once unwrapped it shoots the key, or waits armed for a target.
class KeyGeneratorNode : public BoxNode {
public:
    static KeyGeneratorNode* create(Element* element) { return make<KeyGeneratorNode>(element); }

    void updateElementSprite() override;
    void runClearBoxAction() override;

    void playReadyAnimation();
    void clearWhenReady();
    bool isReady() const { return ready; }

    void hideKeySprite() { setVisibleIfAny(getKeySprite(), false); }
    Vec2 getKeyWorldPos() const;

private:
    Sprite* getKeySprite() const { return layers.front(); }

    bool ready = false;
    RefPtr<Sprite> lightSprite;
    // On the box, from the key outwards: one for each level.
    std::array<RefPtr<Sprite>, 4> layers;
};

#pragma once

#include "puzzle/view/boxes/BoxNode.h"

// A safe of up to five levels, shown by a skeleton.
class SafeNode : public BoxNode {
public:
    static constexpr int kShakingActionTag = 300;

    static SafeNode* create(Element* element) { return make<SafeNode>(element); }

    void updateElementSprite() override;
    void runClearBoxAction() override;

private:
    UISpineAnimationID getHitAnimation() const;

    bool hitPlaying = false;
    RefPtr<UISpineAnimation> safeSpine;
};

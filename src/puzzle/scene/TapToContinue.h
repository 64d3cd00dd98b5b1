#pragma once

#include "engine/scene/Node.h"

class UISpineAnimation;

// The line at the foot of a won level that offers to skip the last bombs. It comes in as soon as it is in the scene.
class TapToContinue : public Node {
public:
    static TapToContinue* create() { return make<TapToContinue>(); }
    bool init() override;

    void leave();

private:
    void keepPulsing();

    UISpineAnimation* light = nullptr;
    Node* label = nullptr;
};

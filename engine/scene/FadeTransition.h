#pragma once

#include "engine/scene/TransitionScene.h"

// Fades the running scene to black and the new one in, half of the time each. Both go on running; touches and keys are
// off meanwhile.
class FadeTransition : public TransitionScene {
public:
    // Null for a null scene.
    static FadeTransition* create(float duration, Scene* scene) { return make<FadeTransition>(duration, scene); }
    using TransitionScene::init;
    bool init(float duration, Scene* scene);

    void onEnter() override;
    void onExit() override;

private:
    void showIncoming();

    float duration = 0;
};

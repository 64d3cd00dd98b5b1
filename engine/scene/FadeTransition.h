#pragma once

#include "engine/scene/TransitionScene.h"

// Fades the running scene to black and the new one in, half of the time each. Both go on running; touches and keys are
// off meanwhile.
class FadeTransition : public TransitionScene {
public:
    static FadeTransition* create(float duration, Scene* scene) { return make<FadeTransition>(duration, scene); }
    bool init(float duration, Scene* scene);

    void onEnter() override;
    void onExit() override;
    void cleanup() override;

private:
    void showIncoming();
    void finish();

    float duration = 0;
};

#pragma once

#include "framework/presentation/dialogs/QNLayerBase.h"
#include "ui/words/Resources.h"

#include <functional>

class UISpineAnimation;

// The closed door in front of the treasure room. It keeps all touches from what lies behind it.
class TreasureDoorLayer : public quarn2d::QNLayerBase {
public:
    static TreasureDoorLayer* create() { return make<TreasureDoorLayer>(); }
    bool init() override;

    // The player wants to go in. The owner opens the door, and takes it away later.
    std::function<void()> enterCallback;
    void playEnterAnimation();

    bool onTouchBegan(Touch*, Event*) override { return true; }

private:
    Resources resources;
    UISpineAnimation* door = nullptr;
    // The hints and the button.
    Node* invitation = nullptr;
};

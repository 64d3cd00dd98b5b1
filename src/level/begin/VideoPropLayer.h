#pragma once

#include "engine/scene/Layer.h"

#include <functional>

class Sprite;
enum class PropID;

// Presents the booster that a video has earned: it rises to the middle of the window, flicks through all three and
// settles. Meanwhile the layer takes every touch. It stays until its parent goes.
class VideoPropLayer : public Layer {
public:
    // The booster starts from a point of the world.
    static VideoPropLayer* create(PropID earned, const Vec2& start, std::function<void()> done) {
        return make<VideoPropLayer>(earned, start, std::move(done));
    }

    // The three take turns.
    static PropID boosterAfter(PropID booster);

    using Layer::init;
    bool init(PropID earned, const Vec2& start, std::function<void()> whenDone);

    void show();

    bool onTouchBegan(Touch*, Event*) override { return true; }

private:
    void flick();
    void changeItemSprite();
    void showStarAnim();

    PropID shown{};
    std::function<void()> done;
    Node* title = nullptr;
    Node* holder = nullptr;
    Node* light = nullptr;
    Sprite* plate = nullptr;
    Sprite* booster = nullptr;
};

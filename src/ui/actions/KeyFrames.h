#pragma once

#include "engine/base/Geometry.h"

#include <functional>
#include <optional>
#include <span>

class IntervalAction;

enum class Ease { Linear, In, Out, InOut };

// One step of a little motion; what it does not name stays as it is. Motions are tables of them:
//
//     constexpr KeyFrame kHop[] = {{.time = 0.1f, .ease = Ease::Out, .move = {0, 20}, .scale = {0.9f, 1.1f}},
//                                  {.time = 0.1f, .ease = Ease::In, .move = {0, -20}, .scale = 1}};
//     sprite->runAction(keyFrames(kHop));
struct KeyFrame {
    struct Scale {
        constexpr Scale() = default;
        constexpr Scale(float both) : Scale(both, both) {}
        constexpr Scale(float x, float y) : x(x), y(y), isGiven(true) {}
        float x = 1;
        float y = 1;
        bool isGiven = false;
    };

    float time = 0;
    // Along a sine.
    Ease ease = Ease::Linear;
    // By so much, in the lengths of the layout.
    Vec2 move = {};
    // Where the move does not take the step's time.
    float moveTime = 0;
    Scale scale = {};
    std::optional<float> turn = {};
    std::optional<int> opacity = {};
    // At the end of the step the owner changes the picture, which puts it back at rest; it is lifted again at once.
    bool changesPicture = false;
};

struct KeyFrameOptions {
    // Moves are then places, counted from this point in design units, and every step goes to its place.
    std::optional<Vec2> around = {};
    // −1 mirrors moves and turns.
    float side = 1;
    std::function<void()> changePicture = {};
};

IntervalAction* keyFrames(std::span<const KeyFrame> frames, const KeyFrameOptions& options = {});
// What leaves the board without being collected: it jumps up, wiggles and fades.
IntervalAction* popAway(float lift);

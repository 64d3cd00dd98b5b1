#pragma once

#include "engine/base/Geometry.h"

#include <string_view>
#include <vector>

// How a skeleton, or a part of it, moves during an animation. Times run from 0 to 1, whatever its length.
struct Motion {
    // The way to the next key.
    enum class Ease { InOut, In, Out, Linear, Step };
    struct Key {
        float time;
        float value;
        Ease ease = Ease::InOut;
    };
    struct PairKey {
        float time;
        Vec2 value;
        Ease ease = Ease::InOut;
    };
    // The light that goes with it. Shatter is a burst that throws the skeleton's debris as well.
    enum class Sparkle { None, Twinkle, Glow, Burst, Shatter };

    float seconds = 0.5f;
    std::vector<PairKey> scale = {};
    std::vector<PairKey> position = {};
    std::vector<Key> rotation = {};
    std::vector<Key> opacity = {};
    Sparkle sparkle = Sparkle::None;

    Motion lasting(float newSeconds) const;
    Motion with(Sparkle newSparkle) const;
};

// Those that end with nothing to be seen are vanish, burst, flash and wave.
namespace motion {

Motion still();
Motion breathe();
Motion hover();
Motion sway();
Motion pulse();
// A full turn in the plane, and a coin's about its upright axis.
Motion turn();
Motion flip();
Motion appear();
Motion vanish();
Motion burst();
Motion shake();
Motion hop();
Motion charge();
Motion recoil();
Motion shine();
// For lights: there and gone, or widening until gone.
Motion flash();
Motion wave();
// From the origin to a place, where it stays.
Motion slide(const Vec2& to);

// What fits an animation by its name: "IdleLv2" breathes, "BoxClearLv1" bursts.
const Motion& fitting(std::string_view animation);

}

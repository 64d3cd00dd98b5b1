/*
 * Describes ready-made motions as rows of keys for scale, position, rotation and opacity, and
 * picks one by the name of an animation. Key times run from 0 to 1 whatever the length in seconds,
 * so a motion can be made faster or slower without touching its keys. Values that a motion leaves
 * out keep the defaults of its type.
 */
#include "sample/generator/Motion.h"

using enum Motion::Ease;
using Sparkle = Motion::Sparkle;

// Works on a copy, so calls can be chained and the original stays as it was. sway().lasting(0.5f)
// keeps its keys at 0.25 and 0.75.
Motion Motion::lasting(float newSeconds) const {
    Motion changed = *this;
    changed.seconds = newSeconds;
    return changed;
}

Motion Motion::with(Sparkle newSparkle) const {
    Motion changed = *this;
    changed.sparkle = newSparkle;
    return changed;
}

namespace motion {

Motion still() { return {.seconds = 1}; }

// Ends on the values it starts with, as hover, sway and pulse do, so that it can repeat without a
// jump.
Motion breathe() { return {.seconds = 2, .scale = {{0, {1, 1}}, {0.5f, {1.02f, 1.035f}}, {1, {1, 1}}}}; }

Motion hover() { return {.seconds = 2, .position = {{0, {0, 0}}, {0.5f, {0, 14}}, {1, {0, 0}}}}; }

Motion sway() { return {.seconds = 1, .rotation = {{0, 0, Out}, {0.25f, 5}, {0.75f, -5, In}, {1, 0}}}; }

Motion pulse() { return {.seconds = 1, .scale = {{0, {1, 1}}, {0.5f, {1.1f, 1.1f}}, {1, {1, 1}}}}; }

// Linear, because any easing would make the speed change at each repeat; 360 degrees look the same
// as 0.
Motion turn() { return {.seconds = 1, .rotation = {{0, 0, Linear}, {1, 360}}}; }

// The width stops at 0.08 instead of 0, so a thin edge remains at the turning point.
Motion flip() { return {.seconds = 0.6f, .scale = {{0, {1, 1}, In}, {0.5f, {0.08f, 1}, Out}, {1, {1, 1}}}}; }

// Grows past its full size to 1.12, falls back to 0.96 and then settles at 1.
Motion appear() {
    return {.scale = {{0, {0.2f, 0.2f}, Out}, {0.45f, {1.12f, 1.12f}}, {0.75f, {0.96f, 0.96f}}, {1, {1, 1}}},
            .opacity = {{0, 0, Out}, {0.3f, 1}},
            .sparkle = Sparkle::Burst};
}

Motion vanish() {
    return {.seconds = 0.35f,
            .scale = {{0, {1, 1}, Out}, {0.3f, {1.08f, 1.08f}, In}, {1, {0.3f, 0.3f}}},
            .opacity = {{0.3f, 1, In}, {1, 0}}};
}

Motion burst() {
    // Scale and opacity have their last keys at 0.35, where the picture is fully transparent.
    return {.scale = {{0, {1, 1}, Out}, {0.35f, {1.25f, 1.25f}}},
            .opacity = {{0.08f, 1, Out}, {0.35f, 0}},
            .sparkle = Sparkle::Shatter};
}

// The swings of -6, 5, -2 and 0 degrees die away, so it ends at rest.
Motion shake() {
    return {.seconds = 0.35f,
            .scale = {{0, {1, 1}, Out}, {0.25f, {1.1f, 0.92f}}, {0.6f, {0.97f, 1.04f}}, {1, {1, 1}}},
            .rotation = {{0, 0, Out}, {0.2f, -6}, {0.5f, 5}, {0.75f, -2}, {1, 0}}};
}

Motion hop() {
    // It squats until 0.15, and only then does the position leave the ground; it lands at 0.75 and
    // is squashed once more at 0.8.
    return {.seconds = 0.6f,
            .scale = {{0, {1, 1}}, {0.15f, {1.08f, 0.9f}}, {0.4f, {0.96f, 1.08f}}, {0.8f, {1.05f, 0.95f}}, {1, {1, 1}}},
            .position = {{0.15f, {0, 0}, Out}, {0.45f, {0, 26}, In}, {0.75f, {0, 0}}},
            .sparkle = Sparkle::Burst};
}

Motion charge() {
    return {.scale = {{0, {1, 1}}, {0.3f, {1.1f, 1.1f}}, {0.5f, {1.04f, 1.04f}}, {0.75f, {1.14f, 1.14f}}, {1, {1, 1}}},
            .sparkle = Sparkle::Glow};
}

Motion recoil() {
    return {.seconds = 0.4f,
            .scale = {{0, {1, 1}, Out}, {0.25f, {1.14f, 0.86f}}, {0.6f, {0.94f, 1.08f}}, {1, {1, 1}}},
            .sparkle = Sparkle::Glow};
}

Motion shine() {
    return {.seconds = 0.8f, .scale = {{0, {1, 1}}, {0.5f, {1.05f, 1.05f}}, {1, {1, 1}}}, .sparkle = Sparkle::Glow};
}

Motion flash() {
    return {.scale = {{0, {0.6f, 0.6f}, Out}, {1, {1.1f, 1.1f}}}, .opacity = {{0, 0, Out}, {0.25f, 1}, {1, 0}}};
}

Motion wave() { return {.scale = {{0, {0.1f, 0.1f}, Out}, {1, {1, 1}}}, .opacity = {{0.4f, 1}, {1, 0}}}; }

Motion slide(const Vec2& to) { return {.position = {{0, {0, 0}}, {1, to}}}; }

// The order of the rows decides when several words fit, and case counts. HitToIdle takes shake
// from the row of ToIdle, though Idle and Hit come later; LockOpen has to stand before Lock. A new
// word must therefore be checked against the rows above and below it.
const Motion& fitting(std::string_view animation) {
    // The first row with a word that the name holds.
    static const std::pair<std::vector<std::string_view>, Motion> kRows[] = {
        {{"Rotate"}, flip()},
        {{"ToIdle", "ToLight", "Back"}, shake()},
        {{"Idle", "Standby"}, breathe()},
        {{"Wait", "Breeze", "Hint", "Countdown", "Help"}, sway().with(Sparkle::Twinkle)},
        {{"Hide", "Dismiss", "Disappear", "Exit", "FallDown"}, vanish()},
        {{"Clear", "Clera", "Break", "Explode", "Piece", "Wave", "Splash", "Mix"}, burst()},
        {{"Show", "show", "Appear", "Born", "Reborn", "Enter", "Begin", "Combine", "Checkmark"}, appear()},
        {{"Hit", "Touch", "Shake", "Click", "Close", "Empty"}, shake()},
        {{"Light", "Shine"}, shine()},
        {{"Ready"}, charge()},
        {{"Shoot", "Fire", "Launch"}, recoil()},
        {{"Fly", "Move"}, sway().lasting(0.5f)},
        {{"Unlock", "LockOpen"}, hop()},
        {{"Lock"}, still()},
    };
    // Static like the rows, because the function returns a reference that has to outlive the call.
    static const Motion kOthers = hop();
    for (const auto& [words, fit] : kRows) {
        for (std::string_view word : words) {
            if (animation.find(word) != std::string_view::npos) return fit;
        }
    }
    // An empty name ends here too, since it holds none of the words.
    return kOthers;
}

}

#include "framework/presentation/actions/QNActionCommon.h"

#include "engine/actions/Actions.h"

namespace quarn2d {

namespace {

// The swings beyond the scale and below it, and how long they take.
constexpr float kLarger = 1.1f;
constexpr float kSmaller = 0.9f;
constexpr float kRise = 0.2f;
constexpr float kSwing = 0.15f;

// The breathing of a waiting button.
constexpr float kNarrow = 0.95f;
constexpr float kTall = 1.05f;
constexpr float kBreatheIn = 1.35f;
constexpr float kBreatheOut = 1;

}

IntervalAction* QNActionCommon::scaleUp(float scale) {
    return sequence({sineOut(scaleTo(kRise, kLarger * scale)), sineIn(scaleTo(kRise, scale))});
}

IntervalAction* QNActionCommon::popUp(float scale) {
    return sequence({scaleTo(kRise, kLarger * scale), scaleTo(kSwing, kSmaller * scale), scaleTo(kSwing, scale)});
}

Action* QNActionCommon::buttonStandby() {
    return repeatForever(sineOut(sequence({scaleTo(kBreatheIn, kNarrow, kTall), scaleTo(kBreatheOut, 1, 1)})));
}

}

/*
 * Builds easings by wrapping an action in an EasedAction with a curve. A curve is a plain function
 * pointer, so the lambdas capture nothing and take their constants from file scope. The
 * exponential and back families derive their out and in-out forms from one in curve.
 */
#include "engine/actions/Actions.h"
#include "engine/actions/EasedAction.h"

#include <cmath>

namespace {

// Plays a curve forwards in the first half and backwards in the second.
template <class In> float inOut(float x, In in) { return x < 0.5f ? in(2 * x) / 2 : 1 - in(2 - 2 * x) / 2; }

// 2^10 - 1 is 1023, so the curve runs from 0 to 1 without a jump at either end.
float exponential(float x) { return (std::exp2(10 * x) - 1) / 1023; }

// Draws back by an overshoot before it sets out.
float back(float x, float overshoot) { return x * x * ((overshoot + 1) * x - overshoot); }

constexpr float kOvershoot = 1.7f;
// inOut halves the dip, so this one is larger: back falls to about -0.2, which becomes -0.1, the
// same as kOvershoot gives alone.
constexpr float kOvershootInOut = 2.6f;

float bounce(float x) {
    struct Arc {
        float end;
        float middle;
        float low;
    };
    constexpr Arc kArcs[] = {
        {4 / 11.0f, 0, 0},
        {8 / 11.0f, 6 / 11.0f, 3 / 4.0f},
        {10 / 11.0f, 9 / 11.0f, 15 / 16.0f},
        {1, 21 / 22.0f, 63 / 64.0f},
    };
    // The search stops at the fourth arc, so an x above 1, as an outer easing may give, does not
    // run off the array.
    const Arc* arc = kArcs;
    while (x > arc->end && arc != kArcs + 3) arc++;
    // 7.5625 is (11/4)², which lets each arc end at 1: for x = 8/11 it is (2/11 * 11/4)² + 3/4 =
    // 1.
    return 7.5625f * (x - arc->middle) * (x - arc->middle) + arc->low;
}

float elastic(float x) {
    constexpr float kPeriod = 0.3f;
    // At 0 the sine is -1 and the result 0; at 1 about 0.0005 is left over, which EasedAction
    // replaces by the exact end.
    return 1 + std::exp2(-10 * x) * std::sin(2 * kPi * (x - kPeriod / 4) / kPeriod);
}

}

IntervalAction* sineIn(FiniteAction* action) {
    return EasedAction::create(action, [](float x) { return 1 - std::cos(x * kPi / 2); });
}

IntervalAction* sineOut(FiniteAction* action) {
    return EasedAction::create(action, [](float x) { return std::sin(x * kPi / 2); });
}

IntervalAction* sineInOut(FiniteAction* action) {
    return EasedAction::create(action, [](float x) { return (1 - std::cos(kPi * x)) / 2; });
}

IntervalAction* exponentialIn(FiniteAction* action) { return EasedAction::create(action, exponential); }

IntervalAction* exponentialOut(FiniteAction* action) {
    return EasedAction::create(action, [](float x) { return 1 - exponential(1 - x); });
}

IntervalAction* exponentialInOut(FiniteAction* action) {
    return EasedAction::create(action, [](float x) { return inOut(x, exponential); });
}

IntervalAction* backIn(FiniteAction* action) {
    return EasedAction::create(action, [](float x) { return back(x, kOvershoot); });
}

IntervalAction* backOut(FiniteAction* action) {
    return EasedAction::create(action, [](float x) { return 1 - back(1 - x, kOvershoot); });
}

IntervalAction* backInOut(FiniteAction* action) {
    return EasedAction::create(
        action, [](float x) { return inOut(x, [](float half) { return back(half, kOvershootInOut); }); });
}

IntervalAction* bounceOut(FiniteAction* action) { return EasedAction::create(action, bounce); }
IntervalAction* elasticOut(FiniteAction* action) { return EasedAction::create(action, elastic); }

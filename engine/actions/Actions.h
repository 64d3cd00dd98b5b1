#pragma once

#include "engine/actions/FiniteAction.h"
#include "engine/actions/InstantAction.h"
#include "engine/actions/IntervalAction.h"
#include "engine/actions/MoveTo.h"
#include "engine/actions/Shake.h"
#include "engine/actions/Speed.h"
#include "engine/actions/Tween.h"
#include "engine/base/Color.h"
#include "engine/base/Geometry.h"

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <string>
#include <vector>

// Animations are written with these, so that they read like what happens:
//
//     door->runAction(sequence({sineOut(moveBy(0.3f, {0, 80})), delay(1), call([this] { close(); })}));
//
// Every function returns an autoreleased action. Times are seconds, angles degrees, clockwise positive.

// One after another, or all at once. Null entries are skipped, and an empty list has length 0.
IntervalAction* sequence(std::initializer_list<FiniteAction*> actions);
IntervalAction* sequence(const std::vector<FiniteAction*>& actions);
IntervalAction* spawn(std::initializer_list<FiniteAction*> actions);
IntervalAction* spawn(const std::vector<FiniteAction*>& actions);
IntervalAction* repeat(FiniteAction* action, int times);
// Goes on until it is stopped.
Action* repeatForever(FiniteAction* action);

// Steps without a length.
FiniteAction* call(std::function<void()> function);
FiniteAction* show();
FiniteAction* hide();
FiniteAction* place(const Vec2& position);
// Takes the node out of its parent, with clean-up; this quietly ends its other actions.
FiniteAction* removeSelf();

IntervalAction* delay(float duration);
IntervalAction* moveTo(float duration, const Vec2& position);
// Keeps whatever else moves the node, so that several add up.
IntervalAction* moveBy(float duration, const Vec2& offset);
IntervalAction* bezierTo(float duration, const Vec2& control1, const Vec2& control2, const Vec2& end);
IntervalAction* jumpTo(float duration, const Vec2& end, float height, int jumps);
IntervalAction* scaleTo(float duration, float scale);
IntervalAction* scaleTo(float duration, float x, float y);
IntervalAction* scaleBy(float duration, float factor);
// Turns by target − start, corrected once by a full turn where that is more than half of one.
IntervalAction* rotateTo(float duration, float degrees);
IntervalAction* rotateTo(float duration, float x, float y);
IntervalAction* rotateBy(float duration, float degrees);
IntervalAction* skewTo(float duration, float x, float y);
IntervalAction* fadeTo(float duration, std::uint8_t opacity);
IntervalAction* fadeIn(float duration);
IntervalAction* fadeOut(float duration);
IntervalAction* tintTo(float duration, const Color3& color);
// For loading bars and progress timers.
IntervalAction* progressTo(float duration, float percent);
IntervalAction* tween(float duration, const std::string& key, float from, float to);
IntervalAction* shake(float duration, float strength);
Speed* speed(Action* action, float factor);

// Easings wrap any action that takes time, sequences and other easings included. The ends are exact.
IntervalAction* sineIn(FiniteAction* action);
IntervalAction* sineOut(FiniteAction* action);
IntervalAction* sineInOut(FiniteAction* action);
IntervalAction* exponentialIn(FiniteAction* action);
IntervalAction* exponentialOut(FiniteAction* action);
IntervalAction* exponentialInOut(FiniteAction* action);
IntervalAction* backIn(FiniteAction* action);
IntervalAction* backOut(FiniteAction* action);
IntervalAction* backInOut(FiniteAction* action);
IntervalAction* bounceOut(FiniteAction* action);
IntervalAction* elasticOut(FiniteAction* action);

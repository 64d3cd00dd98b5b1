/*
 * Turns a table of key frames into one sequence of actions. keyFrames walks the table, scales and
 * mirrors each move and has stepOf build the step, whose parts run side by side under one easing.
 * popAway is a ready-made table played the same way.
 */
#include "ui/actions/KeyFrames.h"

#include "engine/actions/Actions.h"
#include "ui/util/Fitted.h"

namespace {
FiniteAction* eased(Ease ease, FiniteAction* action) {
    switch (ease) {
    case Ease::In:
        return sineIn(action);
    case Ease::Out:
        return sineOut(action);
    case Ease::InOut:
        return sineInOut(action);
    case Ease::Linear:
        break;
    }
    return action;
}

FiniteAction* stepOf(const KeyFrame& frame, const Vec2& move, const KeyFrameOptions& options) {
    float moveTime = frame.moveTime > 0 ? frame.moveTime : frame.time;
    std::vector<FiniteAction*> parts;
    // Around a point, even a zero move needs an action, since it means going back to that point.
    if (options.around) {
        parts.push_back(moveTo(moveTime, *options.around + move));
    } else if (move != Vec2()) {
        parts.push_back(moveBy(moveTime, move));
    }
    if (frame.scale.isGiven) parts.push_back(scaleTo(frame.time, frame.scale.x, frame.scale.y));
    if (frame.turn) parts.push_back(rotateTo(frame.time, *frame.turn * options.side));
    if (frame.opacity) parts.push_back(fadeTo(frame.time, static_cast<std::uint8_t>(*frame.opacity)));

    // A frame that names no change still takes its time, so it works as a pause.
    if (parts.empty()) return delay(frame.time);
    return eased(frame.ease, parts.size() == 1 ? parts.front() : spawn(parts));
}
}

IntervalAction* keyFrames(std::span<const KeyFrame> frames, const KeyFrameOptions& options) {
    std::vector<FiniteAction*> steps;
    Vec2 lift;
    for (const KeyFrame& frame : frames) {
        Vec2 move = fitted(frame.move.x * options.side, frame.move.y);
        steps.push_back(stepOf(frame, move, options));
        lift += move;
        if (!frame.changesPicture || !options.changePicture) continue;
        steps.push_back(call(options.changePicture));
        // The callback has put the node back at rest, so the sum of the moves so far is applied
        // again in no time. After moves of 20 and 10 upwards, that is 30.
        if (lift != Vec2()) steps.push_back(moveBy(0, lift));
    }
    return sequence(steps);
}

IntervalAction* popAway(float lift) {
    using enum Ease;
    const KeyFrame frames[] = {
        {.time = 0.2f, .ease = InOut, .move = {0, lift}, .scale = 1.5f, .turn = 10},
        {.time = 0.16f, .ease = InOut, .scale = 1.2f, .turn = -10},
        {.time = 0.14f, .ease = InOut, .scale = 1.3f, .turn = 5},
        {.time = 0.13f, .ease = InOut, .turn = 0},
        {.time = 0.27f, .ease = InOut, .scale = 1, .opacity = 0},
    };
    return keyFrames(frames);
}

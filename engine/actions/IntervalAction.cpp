/*
 * Adds up the seconds since the start and hands them to update as progress.
 */
#include "engine/actions/IntervalAction.h"

bool IntervalAction::initWithDuration(float seconds) {
    setDuration(seconds);
    return true;
}

void IntervalAction::startWithTarget(Node* node) {
    FiniteAction::startWithTarget(node);
    elapsed = 0;
}

void IntervalAction::step(float delta) {
    elapsed += delta;
    // With a length of 0 and no negative time, isDone holds at once and nothing is divided by 0.
    update(isDone() ? 1 : static_cast<float>(elapsed / getDuration()));
}

bool IntervalAction::isDone() const { return elapsed + kTolerance >= getDuration(); }

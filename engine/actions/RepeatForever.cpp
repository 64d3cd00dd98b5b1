/*
 * Drives an inner action by progress in rounds, starting and stopping it each time. Every call
 * into it may stop or restart this action, so step compares run with its value at entry and leaves
 * when they differ.
 */
#include "engine/actions/RepeatForever.h"

#include "engine/actions/IntervalAction.h"

#include <algorithm>

bool RepeatForever::init(FiniteAction* action) {
    inner = action;
    return inner;
}

void RepeatForever::startWithTarget(Node* node) {
    Action::startWithTarget(node);
    elapsed = 0;
    roundStarted = false;
    run++;
}

void RepeatForever::step(float delta) {
    const unsigned thisRun = run;
    const double length = inner->getDuration();
    const bool isInstant = length <= IntervalAction::kTolerance;
    elapsed += delta;
    while (true) {
        if (!std::exchange(roundStarted, true)) inner->startWithTarget(target);
        if (run != thisRun) return;
        const bool isOver = isInstant || elapsed + IntervalAction::kTolerance >= length;
        // The tolerance may end a round slightly early and carry a tiny negative time over, which
        // counts as 0 here.
        inner->update(isOver ? 1 : static_cast<float>(std::max(elapsed, 0.0) / length));
        if (!isOver || run != thisRun) return;

        roundStarted = false;
        // The rest belongs to the next round: with a length of 0.5 and 0.6 elapsed, that one
        // starts in this same step at 0.1.
        elapsed = isInstant ? 0 : elapsed - length;
        inner->stop();
        if (isInstant || run != thisRun) return;
    }
}

void RepeatForever::stop() {
    run++;
    if (roundStarted) inner->stop();
    roundStarted = false;
    Action::stop();
}

void RepeatForever::loseTarget() {
    inner->loseTarget();
    Action::loseTarget();
}

RepeatForever* RepeatForever::clone() const { return copyTag(create(inner->clone())); }

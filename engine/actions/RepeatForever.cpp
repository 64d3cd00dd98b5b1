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
    unsigned thisRun = run;
    double length = inner->getDuration();
    elapsed += delta;
    if (!roundStarted) {
        roundStarted = true;
        inner->startWithTarget(target);
    }
    while (elapsed + IntervalAction::kTolerance >= length) {
        inner->update(1);
        if (run != thisRun) return;
        inner->stop();
        if (run != thisRun) return;
        inner->startWithTarget(target);
        if (length == 0) {
            elapsed = 0;
            return;
        }
        elapsed -= length;
    }
    inner->update(static_cast<float>(std::max(elapsed, 0.0) / length));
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

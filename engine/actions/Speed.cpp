/*
 * Forwards everything to an inner action and scales only the time of each step, so the inner
 * action alone decides when it is done.
 */
#include "engine/actions/Speed.h"

bool Speed::init(Action* action, float newFactor) {
    inner = action;
    factor = newFactor;
    return inner;
}

void Speed::startWithTarget(Node* node) {
    Action::startWithTarget(node);
    inner->startWithTarget(node);
}

// With a factor of 2, a step of 0.1 counts as 0.2.
void Speed::step(float delta) { inner->step(delta * factor); }

bool Speed::isDone() const { return inner->isDone(); }

void Speed::stop() {
    inner->stop();
    Action::stop();
}

void Speed::loseTarget() {
    inner->loseTarget();
    Action::loseTarget();
}

Speed* Speed::clone() const { return copyTag(create(inner->clone(), factor)); }

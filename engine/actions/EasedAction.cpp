/*
 * Drives one inner action by progress alone, bent by a curve, and passes start, stop and loss of
 * the target on to it.
 */
#include "engine/actions/EasedAction.h"

bool EasedAction::init(FiniteAction* action, Curve newCurve) {
    inner = action;
    curve = newCurve;
    if (inner) setDuration(inner->getDuration());
    // A null action fails the init, so the other methods use inner without a check.
    return inner;
}

void EasedAction::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    inner->startWithTarget(node);
}

// The ends are exact, whatever the curve's arithmetic leaves.
void EasedAction::update(float progress) { inner->update(progress == 0 || progress == 1 ? progress : curve(progress)); }

void EasedAction::stop() {
    inner->stop();
    IntervalAction::stop();
}

void EasedAction::loseTarget() {
    inner->loseTarget();
    IntervalAction::loseTarget();
}

EasedAction* EasedAction::clone() const { return copyTag(create(inner->clone(), curve)); }

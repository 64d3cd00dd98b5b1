/*
 * Passes start, stop and loss of the target on to an inner action, and bends the progress by a
 * curve on the way.
 */
#include "engine/actions/Ease.h"

bool Ease::init(FiniteAction* action, Curve newCurve) {
    inner = action;
    curve = newCurve;
    // Taking over the inner length changes the pace, not the duration.
    if (inner) setDuration(inner->getDuration());
    return inner;
}

void Ease::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    inner->startWithTarget(node);
}

// The ends are exact, whatever the curve's arithmetic leaves.
void Ease::update(float progress) { inner->update(progress == 0 || progress == 1 ? progress : curve(progress)); }

void Ease::stop() {
    inner->stop();
    IntervalAction::stop();
}

void Ease::loseTarget() {
    inner->loseTarget();
    IntervalAction::loseTarget();
}

Ease* Ease::clone() const { return copyTag(create(inner->clone(), curve)); }

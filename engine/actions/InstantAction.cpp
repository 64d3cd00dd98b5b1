/*
 * Runs an effect at the first step or update after a start and ignores further ones until the next
 * start.
 */
#include "engine/actions/InstantAction.h"

void InstantAction::startWithTarget(Node* node) {
    FiniteAction::startWithTarget(node);
    done = false;
}

void InstantAction::step(float) { update(1); }

void InstantAction::update(float) {
    if (done) return;
    // Set before the call, so that an update from inside execute does not run it again.
    done = true;
    execute();
}

bool CallAction::init(std::function<void()> newFunction) {
    function = std::move(newFunction);
    return true;
}

CallAction* CallAction::clone() const { return copyTag(create(function)); }

void CallAction::execute() {
    if (function) function();
}

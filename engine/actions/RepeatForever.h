#pragma once

#include "engine/actions/FiniteAction.h"

// Runs an action round after round until it is stopped, without drift. A round of length 0 takes one tick.
class RepeatForever : public Action {
public:
    // Null for a null action.
    static RepeatForever* create(FiniteAction* action) { return make<RepeatForever>(action); }
    bool init(FiniteAction* action);

    void startWithTarget(Node* node) override;
    void step(float delta) override;
    bool isDone() const override { return false; }
    void stop() override;
    void loseTarget() override;
    RepeatForever* clone() const override;

private:
    RefPtr<FiniteAction> inner;
    // In the present round.
    double elapsed = 0;
    bool roundStarted = false;
    unsigned run = 0;
};

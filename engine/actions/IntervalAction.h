#pragma once

#include "engine/actions/FiniteAction.h"

// An action that takes time: each step adds to the elapsed time and calls `update` with the progress, which is exactly
// 1 in the last one.
class IntervalAction : public FiniteAction {
public:
    bool initWithDuration(float seconds);

    void startWithTarget(Node* node) override;
    void step(float delta) override;
    bool isDone() const override;
    // The same action backwards; null where a kind has none.
    virtual IntervalAction* reverse() const { return nullptr; }

    // Since the start.
    double getElapsed() const { return elapsed; }

    // A step that is due within this time counts as due, so that chains of equal length on paper end in the same tick.
    static constexpr double kTolerance = 0.0001;

private:
    double elapsed = 0;
};

#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/base/RefVector.h"

#include <vector>

// Runs actions one after another. What one leaves over of a step goes into the next, so the total holds, and a step
// that passes several runs them all. Under an easing it never reopens a member that has ended: what lies before the
// start goes to the first, what lies beyond the end to the last.
class Sequence : public IntervalAction {
public:
    // Null entries are skipped.
    static Sequence* create(const std::vector<FiniteAction*>& actions) { return make<Sequence>(actions); }
    bool init(const std::vector<FiniteAction*>& actions);

    void startWithTarget(Node* node) override;
    void update(float progress) override;
    void stop() override;
    void loseTarget() override;
    Sequence* clone() const override;

private:
    RefVector<FiniteAction> members;
    std::size_t current = 0;
    bool currentStarted = false;
    // When the current member began.
    double begin = 0;
    // Counts starts and stops, so that a step notices when a call-back has ended or restarted the sequence.
    unsigned run = 0;
};

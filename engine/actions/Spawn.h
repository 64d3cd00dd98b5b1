#pragma once

#include "engine/actions/IntervalAction.h"

#include <vector>

// Runs actions all at once, as long as the longest. Shorter ones rest at their end values.
class Spawn : public IntervalAction {
public:
    // Null entries are skipped.
    static Spawn* create(const std::vector<FiniteAction*>& actions) { return make<Spawn>(actions); }
    bool init(const std::vector<FiniteAction*>& actions);

    void startWithTarget(Node* node) override;
    void update(float progress) override;
    void stop() override;
    void loseTarget() override;
    Spawn* clone() const override;

private:
    struct Member {
        RefPtr<FiniteAction> action;
        bool resting = false;
    };

    std::vector<Member> members;
    // Counts starts and stops, so that a step notices when a call-back has ended or restarted the spawn.
    unsigned run = 0;
};

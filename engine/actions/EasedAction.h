#pragma once

#include "engine/actions/IntervalAction.h"

// Bends the progress of an action by a curve from 0 to 1, which may leave that range in between.
class EasedAction : public IntervalAction {
public:
    using Curve = float (*)(float);

    // Null for a null action.
    static EasedAction* create(FiniteAction* action, Curve curve) { return make<EasedAction>(action, curve); }
    bool init(FiniteAction* action, Curve curve);

    FiniteAction* getInnerAction() const { return inner; }

    void startWithTarget(Node* node) override;
    void update(float progress) override;
    void stop() override;
    void loseTarget() override;
    EasedAction* clone() const override;

private:
    RefPtr<FiniteAction> inner;
    Curve curve = nullptr;
};

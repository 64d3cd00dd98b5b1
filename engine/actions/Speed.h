#pragma once

#include "engine/actions/Action.h"

// Runs an action faster or slower. The factor may change while it runs.
class Speed : public Action {
public:
    // Null for a null action.
    static Speed* create(Action* action, float factor) { return make<Speed>(action, factor); }
    bool init(Action* action, float factor);

    float getSpeed() const { return factor; }
    void setSpeed(float value) { factor = value; }
    Action* getInnerAction() const { return inner; }

    void startWithTarget(Node* node) override;
    void step(float delta) override;
    bool isDone() const override;
    void stop() override;
    void loseTarget() override;
    Speed* clone() const override;

private:
    RefPtr<Action> inner;
    float factor = 1;
};

#pragma once

#include "engine/actions/Action.h"

// An action whose length is known before it runs. Whoever drives it as a member of another calls `update` with the
// progress; only an outermost action gets `step`.
class FiniteAction : public Action {
public:
    // Seconds, never negative.
    double getDuration() const { return duration; }
    // From 0 to 1, and beyond either end under some easings.
    virtual void update(float progress) = 0;
    virtual FiniteAction* clone() const override { return nullptr; }

protected:
    void setDuration(double seconds) { duration = seconds > 0 ? seconds : 0; }

private:
    double duration = 0;
};

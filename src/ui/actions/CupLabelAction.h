#pragma once

#include "engine/actions/IntervalAction.h"

// Counts the number that a label shows from one to another.
class CupLabelAction : public IntervalAction {
public:
    static CupLabelAction* create(int from, int to, float duration) { return make<CupLabelAction>(from, to, duration); }
    bool init(int newFrom, int newTo, float duration);

    void update(float progress) override;
    CupLabelAction* clone() const override;

protected:
    int valueAt(float progress) const;

    int from = 0;
    int to = 0;
};

/*
 * Declares a counting action that inherits its range and valueAt from CupLabelAction and adds a
 * total, which stays the same while the first number runs.
 */
#pragma once

#include "ui/actions/CupLabelAction.h"

// Counts the first number of a progress text, "3 / 10".
class CupProgressLabelAction : public CupLabelAction {
public:
    static CupProgressLabelAction* create(int from, int to, int total, float duration) {
        return make<CupProgressLabelAction>(from, to, total, duration);
    }
    bool init(int newFrom, int newTo, int newTotal, float duration);

    void update(float progress) override;
    CupProgressLabelAction* clone() const override;

private:
    int total = 0;
};

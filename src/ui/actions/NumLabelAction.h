#pragma once

#include "engine/actions/IntervalAction.h"

#include <string>

// Counts the number that a label shows up or down to another. The suffix follows it all the time.
class NumLabelAction : public IntervalAction {
public:
    static NumLabelAction* create(float duration, int from, int to, const std::string& suffix) {
        return makeWith<NumLabelAction>(&NumLabelAction::initWithDuration, duration, from, to, suffix);
    }
    bool initWithDuration(float duration, int newFrom, int newTo, const std::string& newSuffix);

    void update(float progress) override;
    NumLabelAction* clone() const override;
    NumLabelAction* reverse() const override;

private:
    int from = 0;
    int to = 0;
    std::string suffix;
};

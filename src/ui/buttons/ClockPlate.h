#pragma once

#include "ui/words/Texts.h"

// A plate under a button with hours, minutes and seconds on it. Its owner tells it the time.
class ClockPlate : public Node {
public:
    // The digits stand so far above its middle.
    static ClockPlate* create(float raise) { return make<ClockPlate>(raise); }
    using Node::init;
    bool init(float raise);

    void showSeconds(int seconds);

private:
    Digits* clock = nullptr;
};

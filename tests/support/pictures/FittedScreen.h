#pragma once

#include "tests/support/pictures/Screen.h"

// The screen of a device of so many pixels, with the design size and the scale that the game chooses for it.
class FittedScreen : public Screen {
public:
    explicit FittedScreen(const Size& pixels);

    // Pixels of a design unit.
    float getScale() const { return scale; }

private:
    float scale;
};

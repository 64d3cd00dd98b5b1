#pragma once

#include "puzzle/model/elements/Element.h"

// A ring that every hit moves along its ribbon, or the box that waits for it at the end.
class ElementRing : public Element {
public:
    using Element::Element;
    ElementRing* createCopy() const override { return copyAs<ElementRing>(); }

    void gainRing() {
        if (holdType == HoldType::RingAwaited) holdType = HoldType::RingGained;
    }

    // The steps that it has earned and not yet made.
    int getMoveSteps() const { return moveSteps; }
    void addMoveStep(int steps) { moveSteps += steps; }
    void moveOneStep() {
        if (moveSteps > 0) --moveSteps;
    }
    void clearMoveStep() { moveSteps = 0; }

private:
    int moveSteps = 0;
};

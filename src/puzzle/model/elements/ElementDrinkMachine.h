#pragma once

#include "puzzle/model/elements/Element.h"

// Pours three cups, each after two hits.
class ElementDrinkMachine : public Element {
public:
    static constexpr int kEmptyCupLevel = 2;
    static constexpr int kFullCupLevel = 1;

    using Element::Element;
    ElementDrinkMachine* createCopy() const override { return copyAs<ElementDrinkMachine>(); }

    // The keys of the items inside are the colours to choose from; without any it has no colour.
    void randomDrinkColor();
    // An emptied machine goes on to its next cup, if there is one.
    void resetLevel();
};

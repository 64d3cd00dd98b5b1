/*
 * Switches the hold type between dog at home and dog out. Each call acts only from the opposite
 * state, so repeating it changes nothing.
 */
#pragma once

#include "puzzle/model/elements/Element.h"

// Sends its dog out when it is hit.
class ElementDoghouse : public Element {
public:
    using Element::Element;
    ElementDoghouse* createCopy() const override { return copyAs<ElementDoghouse>(); }

    void dogMatch() {
        if (isDoghouse() && holdType == HoldType::DogAtHome) holdType = HoldType::DogOut;
    }
    void dogBack() {
        if (isDoghouse() && holdType == HoldType::DogOut) holdType = HoldType::DogAtHome;
    }
};

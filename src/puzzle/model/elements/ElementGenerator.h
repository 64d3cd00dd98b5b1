#pragma once

#include "puzzle/model/elements/Element.h"

// Shoots gems of its colour at every third hit, and is never worn out.
class ElementGenerator : public Element {
public:
    using Element::Element;
    ElementGenerator* createCopy() const override { return copyAs<ElementGenerator>(); }

    void clearLevel() override { level = afterCyclingHit(level); }
    void clearDisplayLevel() override { displayLevel = afterCyclingHit(displayLevel); }
    Element* createGeneratedElement() const;
};

#pragma once

#include "puzzle/model/elements/Element.h"

// A box that throws pinatas, a pinata that throws candies, or a candy.
class ElementPinata : public Element {
public:
    using Element::Element;
    ElementPinata* createCopy() const override { return copyAs<ElementPinata>(); }

    // What it throws, if anything. A box gives up the pinata at that place inside it.
    ElementPinata* createPinataElement(std::optional<TilePos> insidePos);
};

#pragma once

#include "puzzle/model/elements/Element.h"

// The box that shoots pumpkins at every third hit until it is closed, or one of those.
class ElementPumpkin : public Element {
public:
    static ElementPumpkin* createGeneratedElement();

    using Element::Element;
    ElementPumpkin* createCopy() const override { return copyAs<ElementPumpkin>(); }

    void clearLevel() override;
    void clearDisplayLevel() override;
    void closePumpkinBox() { level = 0; }

private:
    int afterPumpkinHit(int from) const;
};

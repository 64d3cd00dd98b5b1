#pragma once

#include "puzzle/model/elements/Element.h"

// Makes elements of the class that their kind needs. All are autoreleased.
class ElementFactory {
public:
    static Element* createElement(ElementType type, TilePos pos);
    static Element* createElement(const ElementCfg* cfg);
    // What an element is swapped with on a free cell.
    static Element* createElementEmpty(TilePos pos) { return createElement(ElementType::None, pos); }
    // The bomb or vase that flies from a gift, as a plain Element; a colourless gem for the locks.
    static Element* createElement(GiftShootType shot);
};

/*
 * Reads an inside item from its level text and writes it back in the same form.
 */
#include "puzzle/model/config/element/InsideElement.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;
using enum InsideElementType;

InsideElement::InsideElement(std::string_view text) {
    TextParts parts(text, "_");
    tilePos = optionalPosAt(parts, 0);
    // Three parts, as in "1_0_2", end in a colour and leave the type at Colored. A fourth part
    // makes the third a type instead.
    if (!parts.has(3)) {
        color = kindAt<ElementColor>(parts, 2);
        return;
    }
    insideType = kindAt<InsideElementType>(parts, 2);
    if (insideType == Levelled) level = parts.intAt(3);
    if (insideType == SingleLine || insideType == Placed) color = kindAt<ElementColor>(parts, 3);
}

std::string InsideElement::createCfgString() const {
    if (!tilePos) return "";
    switch (insideType) {
    case Colored:
        return pieces(*tilePos, color);
    case Levelled:
        return pieces(*tilePos, insideType, level);
    case SingleLine:
    case Placed:
        return pieces(*tilePos, insideType, color);
    }
    return pieces(*tilePos, insideType);
}

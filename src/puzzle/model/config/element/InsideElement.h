#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/ElementColor.h"
#include "puzzle/model/kinds/InsideElementType.h"

#include <optional>

// An item inside a larger element: a potion, a can, a pinata in its box. Written as "row_column_colour", or as
// "row_column_type_value" with a level or a colour as the value.
class InsideElement : public Ref {
public:
    explicit InsideElement(std::string_view text);
    std::string createCfgString() const;

    // Counted from the top left cell of the element that holds it.
    std::optional<TilePos> getTilePos() const { return tilePos; }
    int getPosKey() const { return tilePos ? tilePos->getKey() : 0; }
    bool isEmpty() const { return !tilePos; }
    InsideElementType getInsideType() const { return insideType; }
    bool isTypeSingleLine() const { return insideType == InsideElementType::SingleLine; }
    ElementColor getColor() const { return color; }
    void setColor(ElementColor value) { color = value; }
    int getLevel() const { return level; }

private:
    std::optional<TilePos> tilePos;
    InsideElementType insideType = InsideElementType::Colored;
    ElementColor color = ElementColor::None;
    int level = 0;
};

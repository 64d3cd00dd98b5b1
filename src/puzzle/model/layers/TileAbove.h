/*
 * Pairs the kind of thing above an element with a strength, and answers twice: once for the rules
 * from the real level, once for the view from the shown one. A hit goes through clearAbove and
 * clearDisplayAbove, and the type stays Bush even when both levels reach 0.
 */
#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/kinds/TileAboveType.h"
#include "puzzle/model/layers/LayerLevel.h"

#include <string>
#include <string_view>

// A bush that hides the element of its tile. Written as "type_level".
class TileAbove : public Ref {
public:
    TileAbove(TileAboveType type, int level) : type(type), level(level) {}
    explicit TileAbove(std::string_view text);
    std::string createCfgString() const;

    TileAboveType getTileAboveType() const { return type; }
    int getTileAboveLevel() const { return level.getReal(); }
    int getTileAboveDisplayLevel() const { return level.getShown(); }
    bool isEmpty() const { return type == TileAboveType::None || (type == TileAboveType::Bush && !level.getReal()); }
    // False for type None, unlike isEmpty.
    bool isEmptyDisplay() const { return type == TileAboveType::Bush && !level.getShown(); }
    // Whether there is a bush, and something is left of it.
    bool isBush() const { return type == TileAboveType::Bush && level.getReal(); }
    bool isBushDisplay() const { return type == TileAboveType::Bush && level.getShown(); }
    bool needCollectAnim() const { return type != TileAboveType::Bush; }

    void clearAbove() { level.lower(); }
    void clearDisplayAbove() { level.lowerShown(); }
    // The shown level drops to 0 at once; a real level above 3 stays.
    void clearDisplayAboveSpecial() { level.remove(); }

private:
    TileAboveType type = TileAboveType::None;
    LayerLevel level;
};

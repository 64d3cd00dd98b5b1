#pragma once

#include "puzzle/model/elements/Element.h"

#include <array>

// Four coloured potions on two by two cells. A hit claims one at once; the view empties it later. Offsets count from
// the top left cell, whose colour is the element's own.
class ElementPotion : public Element {
public:
    explicit ElementPotion(TilePos pos = {}) : Element(pos) {}
    explicit ElementPotion(const ElementCfg* cfg) : Element(cfg) { initPotionColor(); }
    explicit ElementPotion(const Element* source) : Element(source) { initPotionColor(); }
    ElementPotion* createCopy() const override;

    // ElementColor::None once that potion is emptied.
    ElementColor getPotionColor(TilePos offset) const;
    ElementColor getPotionColor2() const { return getPotionColor({0, 1}); }
    ElementColor getPotionColor3() const { return getPotionColor({1, 0}); }
    ElementColor getPotionColor4() const { return getPotionColor({1, 1}); }
    // The colour that it had at the start.
    ElementColor getClearedPotionColor(TilePos offset) const;
    bool canClear(ElementColor potionColor) const;

    // Those that no hit has claimed.
    int remainClearPotionNum() const { return remainPotionNum; }
    bool isClearable() const override { return remainPotionNum > 0; }
    // The potion that the hit in the match record reaches first.
    std::optional<TilePos> calcClearPos() const;
    // Puts that into the match record, unless it names one already.
    void checkClearInsidePos();
    void clearRemainPotion();

    // The view begins to empty a potion, and has finished with one.
    void clearPotion(TilePos offset);
    void updateClearingPotionNum();
    bool isCleared() const { return leftPotionNum == 0 && clearingPotionNum == 0; }

private:
    void initPotionColor();
    void setPotionColor(std::size_t cell, ElementColor potionColor);

    // Of the cells but the first, and of all four at the start.
    std::array<ElementColor, 3> otherColors{};
    std::array<ElementColor, 4> potionColors{};
    int remainPotionNum = 0;
    int leftPotionNum = 0;
    int clearingPotionNum = 0;
};

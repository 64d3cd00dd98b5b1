/*
 * Takes each of the four potions through two steps: clearRemainPotion claims one for a hit, and
 * clearPotion later empties it for the view. A claim removes the item from the container but
 * leaves its colour, so calcClearPos passes over it while it still shows. Each step has its own
 * count.
 */
#include "puzzle/model/elements/ElementPotion.h"

#include "puzzle/model/Draw.h"
#include "puzzle/model/elements/PotionOrder.h"

namespace {

// The index here is the cell number everywhere: its bit in PotionCells, its place in potionColors
// and, less one, in otherColors.
constexpr TilePos kOffsets[] = {{0, 0}, {0, 1}, {1, 0}, {1, 1}};
constexpr std::size_t kCellCount = std::size(kOffsets);

// kCellCount for an offset outside the potion.
std::size_t cellOf(TilePos offset) { return std::ranges::find(kOffsets, offset) - kOffsets; }

// Needs at least one bit set. Mask 6 has bits 1 and 2, so it draws between {0, 1} and {1, 0}.
TilePos randomOffsetAmong(PotionCells cells) {
    std::vector<TilePos> offsets;
    for (std::size_t cell = 0; cell < kCellCount; ++cell) {
        if (cells & 1u << cell) offsets.push_back(kOffsets[cell]);
    }
    return randomOf(offsets);
}

}

void ElementPotion::initPotionColor() {
    potionColors[0] = color;
    if (!insideContainer) return;
    for (std::size_t cell = 0; cell < kCellCount; ++cell) {
        const InsideElement* potion = insideContainer->getInsideElementAt(kOffsets[cell]);
        potionColors[cell] = potion ? potion->getColor() : ElementColor::None;
        setPotionColor(cell, potionColors[cell]);
        if (potionColors[cell] != ElementColor::None) {
            ++remainPotionNum;
        } else {
            // A colourless place must not be claimed, so it leaves the container and is not
            // counted.
            insideContainer->removeInsideElement(potion);
        }
    }
    leftPotionNum = remainPotionNum;
}

ElementPotion* ElementPotion::createCopy() const {
    ElementPotion* copy = copyAs<ElementPotion>();
    // copyAs builds from the config, which counts the potions afresh, so the present colours and
    // counts must be put over that.
    copy->otherColors = otherColors;
    copy->potionColors = potionColors;
    copy->remainPotionNum = remainPotionNum;
    copy->leftPotionNum = leftPotionNum;
    copy->clearingPotionNum = clearingPotionNum;
    return copy;
}

void ElementPotion::setPotionColor(std::size_t cell, ElementColor potionColor) {
    (cell == 0 ? color : otherColors[cell - 1]) = potionColor;
}

ElementColor ElementPotion::getPotionColor(TilePos offset) const {
    std::size_t cell = cellOf(offset);
    if (cell == kCellCount) return ElementColor::None;
    return cell == 0 ? color : otherColors[cell - 1];
}

ElementColor ElementPotion::getClearedPotionColor(TilePos offset) const {
    std::size_t cell = cellOf(offset);
    return cell == kCellCount ? ElementColor::None : potionColors[cell];
}

bool ElementPotion::canClear(ElementColor potionColor) const {
    auto hasIt = [&](TilePos offset) { return getPotionColor(offset) == potionColor; };
    return potionColor != ElementColor::None && std::ranges::any_of(kOffsets, hasIt);
}

std::optional<TilePos> ElementPotion::calcClearPos() const {
    PotionCells unclaimed = 0;
    for (std::size_t cell = 0; insideContainer && cell < kCellCount; ++cell) {
        TilePos offset = kOffsets[cell];
        if (insideContainer->getInsideElementAt(offset) && getPotionColor(offset) != ElementColor::None) {
            unclaimed |= 1u << cell;
        }
    }
    if (!unclaimed) return std::nullopt;
    // The first step that reaches an unclaimed potion decides. With cells 2 and 3 unclaimed (mask
    // 12), a step of mask 1 finds none and a following one of mask 6 leaves 4, which is {1, 0}.
    for (PotionCells reached : getPotionOrder(*getMatchInfo(), tilePos)) {
        if (reached & unclaimed) return randomOffsetAmong(reached & unclaimed);
    }
    // No step reached an unclaimed potion, so any of them may go.
    return randomOffsetAmong(unclaimed);
}

void ElementPotion::checkClearInsidePos() {
    if (!getMatchInfo()->getInsidePos()) getMatchInfo()->setInsidePos(calcClearPos());
}

void ElementPotion::clearRemainPotion() {
    if (remainPotionNum > 0) --remainPotionNum;
    checkClearInsidePos();
    std::optional<TilePos> claimed = getMatchInfo()->getInsidePos();
    if (claimed && insideContainer) insideContainer->removeInsideElement(*claimed);
}

void ElementPotion::clearPotion(TilePos offset) {
    std::size_t cell = cellOf(offset);
    if (cell == kCellCount) return;
    setPotionColor(cell, ElementColor::None);
    if (insideContainer) insideContainer->removeInsideElement(offset);
    // For the last potion this goes to 1 as the other count goes to 0, so isCleared stays false
    // until updateClearingPotionNum.
    ++clearingPotionNum;
    --leftPotionNum;
}

void ElementPotion::updateClearingPotionNum() {
    if (clearingPotionNum > 0) --clearingPotionNum;
}

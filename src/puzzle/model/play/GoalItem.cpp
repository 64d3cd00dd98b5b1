/*
 * Decides which things on the board count for a goal item. An element is first translated into a
 * goal ID, which is then compared with the item's own, while covers, unders, aboves and curtains
 * are matched by type or state.
 */
#include "puzzle/model/play/GoalItem.h"

#include "data/Amounts.h"
#include "puzzle/model/config/TileCfg.h"
#include "puzzle/model/elements/Element.h"

namespace {

// Whether an element is in the state in which its kind counts. Gems count by their colour.
bool counts(const Element& element) {
    switch (element.getType()) {
        using enum ElementType;
    case Doghouse:
        return element.isDoghouse();
    case Ring:
        return element.getHoldType() == HoldType::RingGained;
    case PearlBox:
        return element.getHoldType() == HoldType::Pearl;
    case Pinata:
        return element.isPinataCandy();
    case FishBox:
        return element.isSmallFishBox() && element.getHoldType() == HoldType::FishGained;
    case Pumpkin:
        return element.isLoosePumpkin();
    // Other kinds count in any state, towards the goal that their kind names.
    default:
        return true;
    }
}

GoalID goalOf(const Element& element) {
    if (element.getType() != ElementType::Normal) return counts(element) ? element.getKind().goal : GoalID::None;
    // The cast needs each colour to have the same number as its goal.
    return isElementColor(element.getColor()) ? static_cast<GoalID>(element.getColor()) : GoalID::None;
}

}

bool GoalItem::isElement(const Element* element) const {
    // Things that do not count translate to `None`, so an item with that ID must be kept from
    // matching them.
    return element && id != GoalID::None && goalOf(*element) == id;
}

bool GoalItem::isCover(const TileCover* cover) const {
    if (!cover) return false;
    TileCoverType type = cover->getTileCoverType();
    return (id == GoalID::Carpet && type == TileCoverType::Carpet) ||
           (id == GoalID::Flower && type == TileCoverType::Flower);
}

bool GoalItem::isUnder(const TileUnder* under) const {
    return under && id == GoalID::Statue && under->getTileUnderType() == TileUnderType::Statue;
}

bool GoalItem::isAbove(const TileAbove* above) const {
    return above && id == GoalID::Bush && above->getTileAboveType() == TileAboveType::Bush;
}

bool GoalItem::isCurtain(const TileCurtain* curtain) const {
    return curtain && id == GoalID::Curtain && curtain->isEmptyDisplay();
}

// Both counts grow alike, which keeps the difference for flowers still on their way: 4 real and 6
// displayed become 13 and 15 after a burst of 9. Bursts beyond the announced number add nothing.
void FlowerGoalItem::addFlowerGoalNum(int count) {
    if (flowerElementNum <= 0) return;
    --flowerElementNum;
    num = cappedSum(num, count);
    displayNum = cappedSum(displayNum, count);
}

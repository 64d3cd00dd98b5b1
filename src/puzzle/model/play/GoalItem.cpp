#include "puzzle/model/play/GoalItem.h"

#include "data/Amounts.h"
#include "puzzle/model/config/TileCfg.h"
#include "puzzle/model/elements/Element.h"

namespace {

GoalID goalIf(bool counts, GoalID goal) { return counts ? goal : GoalID::None; }

// The goal that an element counts for.
GoalID goalOf(const Element& element) {
    HoldType hold = element.getHoldType();
    switch (element.getType()) {
    case ElementType::Normal:
        return goalIf(isElementColor(element.getColor()), static_cast<GoalID>(element.getColor()));
    case ElementType::Doghouse:
        return goalIf(element.isDoghouse(), GoalID::Doghouse);
    case ElementType::Ring:
        return goalIf(hold == HoldType::RingGained, GoalID::Ring);
    case ElementType::PearlBox:
        return goalIf(hold == HoldType::Pearl, GoalID::PearlBox);
    case ElementType::Pinata:
        return goalIf(element.isPinataCandy(), GoalID::PinataCandy);
    case ElementType::FishBox:
        return goalIf(element.isSmallFishBox() && hold == HoldType::FishGained, GoalID::FishBox);
    case ElementType::Pumpkin:
        return goalIf(element.isLoosePumpkin(), GoalID::Pumpkin);
    case ElementType::Box:
        return GoalID::Box;
    case ElementType::Vase:
        return GoalID::Vase;
    case ElementType::Swan:
        return GoalID::Swan;
    case ElementType::Toaster:
        return GoalID::Toaster;
    case ElementType::Potion:
        return GoalID::Potion;
    case ElementType::Key:
        return GoalID::Key;
    case ElementType::Artwork:
        return GoalID::Artwork;
    case ElementType::Bookcase:
        return GoalID::Bookcase;
    case ElementType::PocketWatch:
        return GoalID::PocketWatch;
    case ElementType::ColorBox:
        return GoalID::ColorBox;
    case ElementType::Lantern:
        return GoalID::Lantern;
    case ElementType::BowKnot:
        return GoalID::BowKnot;
    case ElementType::JamJar:
        return GoalID::JamJar;
    case ElementType::CanBox:
        return GoalID::CanBox;
    case ElementType::Safe:
        return GoalID::Safe;
    case ElementType::Pufferfish:
        return GoalID::Pufferfish;
    case ElementType::DrinkMachine:
        return GoalID::DrinkMachine;
    default:
        return GoalID::None;
    }
}

}

bool GoalItem::isElement(const Element* element) const {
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

void FlowerGoalItem::addFlowerGoalNum(int count) {
    if (flowerElementNum <= 0) return;
    --flowerElementNum;
    num = cappedSum(num, count);
    displayNum = cappedSum(displayNum, count);
}

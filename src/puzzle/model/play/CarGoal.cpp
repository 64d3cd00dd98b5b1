#include "puzzle/model/play/CarGoal.h"

#include "puzzle/model/elements/Element.h"

namespace {

// The ids of gems and of colour boxes each run in the order of the colours, from the red one on.
CarGoalID idOfColor(CarGoalID red, ElementColor color) {
    if (!isElementColor(color)) return CarGoalID::None;
    return CarGoalID{static_cast<int>(red) + static_cast<int>(color) - static_cast<int>(ElementColor::Red)};
}

// The goal that an element counts for.
CarGoalID goalOf(const Element& element) {
    switch (element.getType()) {
    case ElementType::Normal:
        return idOfColor(CarGoalID::RedGem, element.getColor());
    case ElementType::ColorBox:
        return idOfColor(CarGoalID::RedBox, element.getColor());
    case ElementType::Box:
        return CarGoalID::Box;
    case ElementType::Vase:
        return CarGoalID::Vase;
    case ElementType::PocketWatch:
        return CarGoalID::PocketWatch;
    case ElementType::JamJar:
        return CarGoalID::JamJar;
    case ElementType::Pumpkin:
        return element.isLoosePumpkin() ? CarGoalID::Pumpkin : CarGoalID::None;
    case ElementType::Treasure:
        return element.isTreasurePiece() ? CarGoalID::Treasure : CarGoalID::None;
    case ElementType::Pufferfish:
        return CarGoalID::Pufferfish;
    default:
        return CarGoalID::None;
    }
}

RefPtr<CarGoalCfg> goalOfOneItem(CarGoalID id, const ElementCollectCfg* collect) {
    auto cfg = makeRef<CarGoalCfg>();
    cfg->add(id == CarGoalID::None ? CarGoalID::RedGem : id, collect ? collect->getCollectCount() : 0);
    return cfg;
}

}

bool CarGoalItem::isElement(const Element* element) const {
    return element && id != CarGoalID::None && goalOf(*element) == id;
}

CarGoal::CarGoal(CarGoalCfg* cfg) : goalCfg(cfg) {
    if (!cfg) return;
    for (const CarGoalItemCfg* item : cfg->getItems()) items.append(makeRef<CarGoalItem>(item));
}

CarGoal::CarGoal(ElementColor color, const ElementCollectCfg* collect)
    : CarGoal(goalOfOneItem(idOfColor(CarGoalID::RedGem, color), collect).get()) {}

CarGoal::CarGoal(ElementType type, const ElementCollectCfg* collect)
    : CarGoal(goalOfOneItem(type == ElementType::Treasure ? CarGoalID::Treasure : CarGoalID::None, collect).get()) {}

CarGoalItem* CarGoal::getGoalItem(ElementColor color) const {
    return isElementColor(color) ? getGoalItem(idOfColor(CarGoalID::RedGem, color)) : nullptr;
}

CarGoalItem* CarGoal::getGoalItem(const Element* element) const { return findItem(&CarGoalItem::isElement, element); }

void CarGoal::didCollectItem(const Element* element) {
    CarGoalItem* item = getGoalItem(element);
    if (item && !item->isDisplayDone()) item->collectDisplayNum(1);
}

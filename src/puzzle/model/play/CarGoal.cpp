/*
 * Matches elements to the counters of a collector's goal. Each element is turned into one goal id,
 * by its colour for gems and colour boxes and by its kind's cargo for the rest, and the first item
 * with that id takes it. Goals made from a colour or an element type are first wrapped in a config
 * of one item, so that one constructor builds the counters.
 */
#include "puzzle/model/play/CarGoal.h"

#include "puzzle/model/elements/Element.h"

namespace {

// The ids of gems and of colour boxes each run in the order of the colours, from the red one on.
CarGoalID idOfColor(CarGoalID red, ElementColor color) {
    if (!isElementColor(color)) return CarGoalID::None;
    // Shifts by the distance from red: a colour two places after Red gives the id two places after
    // the red one.
    return CarGoalID{static_cast<int>(red) + static_cast<int>(color) - static_cast<int>(ElementColor::Red)};
}

// Gems and colour boxes count by their colour. Boxes of pumpkins and holders of treasure do not count.
CarGoalID goalOf(const Element& element) {
    if (element.getType() == ElementType::Normal) return idOfColor(CarGoalID::RedGem, element.getColor());
    if (element.isColorBox()) return idOfColor(CarGoalID::RedBox, element.getColor());
    // Only a loose pumpkin counts, so its box must be ruled out before the cargo is asked for.
    if (element.isPumpkin() && !element.isLoosePumpkin()) return CarGoalID::None;
    if (element.isTreasure() && !element.isTreasurePiece()) return CarGoalID::None;
    return element.getKind().cargo;
}

RefPtr<CarGoalCfg> goalOfOneItem(CarGoalID id, const ElementCollectCfg* collect) {
    auto cfg = makeRef<CarGoalCfg>();
    // None falls back to red gems, and a missing collect config gives a count of 0.
    cfg->add(id == CarGoalID::None ? CarGoalID::RedGem : id, collect ? collect->getCollectCount() : 0);
    return cfg;
}

}

bool CarGoalItem::isElement(const Element* element) const {
    // Elements that do not count also have the id None, so without this check an item with None
    // would accept them.
    return element && id != CarGoalID::None && goalOf(*element) == id;
}

CarGoal::CarGoal(CarGoalCfg* cfg) : goalCfg(cfg) {
    if (!cfg) return;
    for (const CarGoalItemCfg* item : cfg->getItems()) items.append(makeRef<CarGoalItem>(item));
}

// The new config is held by a temporary only during this call; goalCfg then keeps it alive.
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
    // The displayed count stops once it is done, even if more elements land.
    if (item && !item->isDisplayDone()) item->collectDisplayNum(1);
}

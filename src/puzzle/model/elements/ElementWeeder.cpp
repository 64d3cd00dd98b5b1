/*
 * Ties an element to its own collecting goal, whose displayed progress decides when a weeder or
 * treasure holder may be cleared.
 */
#include "puzzle/model/elements/ElementWeeder.h"

ElementWeeder* ElementWeeder::createCopy() const {
    ElementWeeder* copy = copyAs<ElementWeeder>();
    // A new goal from the same configuration keeps the two counts apart.
    copy->carGoal = makeRef<CarGoal>(carGoal->getGoalCfg());
    return copy;
}

RefPtr<CarGoal> ElementWeeder::initCarGoal() {
    if (!collectCfg) collectCfg = makeRef<ElementCollectCfg>();
    return isWeeder() ? makeRef<CarGoal>(color, collectCfg) : makeRef<CarGoal>(type, collectCfg);
}

bool ElementWeeder::isClearable() const {
    return isWeeder() || isTreasureHolder() ? isCarGoalDisplayComplete() : Element::isClearable();
}

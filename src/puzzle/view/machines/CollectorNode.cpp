/*
 * Counts cleared elements for a collector's own goal in two steps, collectGoal at the start of the
 * flight and didCollectGoal at its landing, and passes each landing on to the subclass.
 */
#include "puzzle/view/machines/CollectorNode.h"

#include "puzzle/model/elements/ElementWeeder.h"

CarGoal* CollectorNode::goalOf(const Element* collector) {
    auto* weeder = dynamic_cast<const ElementWeeder*>(collector);
    return weeder ? weeder->getCarGoal() : nullptr;
}

bool CollectorNode::collectGoal(const Element* collected) {
    return goalOf(element) && goalOf(element)->collectItem(collected);
}

void CollectorNode::didCollectGoal(const Element* collected) {
    CarGoal* goal = goalOf(element);
    if (!goal) return;
    goal->didCollectItem(collected);
    reload();
    // Once set, it stays set, and didCountLanding sees it already updated.
    done = done || goal->isDisplayCompleted();
    didCountLanding();
}

bool CollectorNode::isGoalComplete() const { return goalOf(element) && goalOf(element)->isCompleted(); }

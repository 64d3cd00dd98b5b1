#pragma once

#include "puzzle/model/kinds/ElementColor.h"
#include "puzzle/model/kinds/ElementType.h"
#include "puzzle/model/play/GoalCounter.h"

class Element;
class ElementCollectCfg;

// One counter of a collector's goal.
class CarGoalItem : public GoalCounter<CarGoalID> {
public:
    using GoalCounter::GoalCounter;

    bool isElement(const Element* element) const;
};

// What a minecart, a weeder or a treasure holder has still to collect. An element counts for the first item that
// accepts it.
class CarGoal : public GoalCounters<CarGoalID, CarGoalItem> {
public:
    explicit CarGoal(CarGoalCfg* cfg);
    // Gems of a colour, or pieces of treasure; red gems for anything else.
    CarGoal(ElementColor color, const ElementCollectCfg* collect);
    CarGoal(ElementType type, const ElementCollectCfg* collect);

    CarGoalCfg* getGoalCfg() const { return goalCfg; }

    using GoalCounters::getGoalItem;
    CarGoalItem* getGoalItem(ElementColor color) const;
    CarGoalItem* getGoalItem(const Element* element) const;

    bool canCollect(const Element* element) const { return isOpen(getGoalItem(element)); }
    // False when no item accepts it.
    bool collectItem(const Element* element) { return collectOne(getGoalItem(element)); }
    // The element has landed: the displayed count follows the real one.
    void didCollectItem(const Element* element);

private:
    RefPtr<CarGoalCfg> goalCfg;
};

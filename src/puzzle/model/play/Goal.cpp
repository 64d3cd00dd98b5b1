/*
 * Builds the counters of a play from the level's configuration and finds the one that a thing on
 * the board counts for. Each lookup hands one of the item's own tests to the shared search, which
 * gives null when no item accepts.
 */
#include "puzzle/model/play/Goal.h"

Goal::Goal(GoalCfg* cfg) : goalCfg(cfg) {
    if (!cfg) return;
    for (const GoalItemCfg* item : cfg->getItems()) {
        // The flowers need their own class, since the two methods at the end find a goal that can
        // grow by its type.
        if (item->getID() == GoalID::Flower) {
            items.append(makeRef<FlowerGoalItem>(item));
        } else {
            items.append(makeRef<GoalItem>(item));
        }
    }
}

GoalItem* Goal::getGoalItem(const Element* element) const { return findItem(&GoalItem::isElement, element); }
GoalItem* Goal::getGoalItem(const TileCover* cover) const { return findItem(&GoalItem::isCover, cover); }
GoalItem* Goal::getGoalItem(const TileUnder* under) const { return findItem(&GoalItem::isUnder, under); }
GoalItem* Goal::getGoalItem(const TileAbove* above) const { return findItem(&GoalItem::isAbove, above); }
GoalItem* Goal::getGoalItem(const TileCurtain* curtain) const { return findItem(&GoalItem::isCurtain, curtain); }
GoalItem* Goal::getGoalItemLock(LockType lock) const { return findItem(&GoalItem::isLock, lock); }

// The cast also gives null for a missing item, so any other goal is left as it is.
void Goal::setGoalCanIncreaseNum(GoalID id, int times) {
    if (auto* flowers = dynamic_cast<FlowerGoalItem*>(getGoalItem(id))) flowers->setFlowerElementNum(times);
}

void Goal::increaseGoalItem(GoalID id, int count) {
    if (auto* flowers = dynamic_cast<FlowerGoalItem*>(getGoalItem(id))) flowers->addFlowerGoalNum(count);
}

#pragma once

#include "puzzle/model/play/GoalItem.h"

// What the player has still to collect in this play. A thing counts for the first item that accepts it, and for no
// other.
class Goal : public GoalCounters<GoalID, GoalItem> {
public:
    explicit Goal(GoalCfg* cfg);

    GoalCfg* getGoalCfg() const { return goalCfg; }

    using GoalCounters::getGoalItem;
    GoalItem* getGoalItem(const Element* element) const;
    GoalItem* getGoalItem(const TileCover* cover) const;
    GoalItem* getGoalItem(const TileUnder* under) const;
    GoalItem* getGoalItem(const TileAbove* above) const;
    GoalItem* getGoalItem(const TileCurtain* curtain) const;
    GoalItem* getGoalItemLock(LockType lock) const;

    // For any of the things above. Collecting lowers the real count; the goals display lowers its own.
    template <class Thing> bool canCollect(const Thing& thing) const { return isOpen(getGoalItem(thing)); }
    template <class Thing> void collectItem(const Thing& thing) { collectOne(getGoalItem(thing)); }
    bool canCollectItemLock(LockType lock) const { return isOpen(getGoalItemLock(lock)); }
    void collectItemLock(LockType lock) { collectOne(getGoalItemLock(lock)); }

    // Only the flowers' goal grows: as often as it is told here, each time by what `increaseGoalItem` is told.
    void setGoalCanIncreaseNum(GoalID id, int times);
    void increaseGoalItem(GoalID id, int count);

private:
    RefPtr<GoalCfg> goalCfg;
};

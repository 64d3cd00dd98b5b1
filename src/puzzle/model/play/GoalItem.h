#pragma once

#include "puzzle/model/kinds/LockType.h"
#include "puzzle/model/play/GoalCounter.h"

class Element;
class TileAbove;
class TileCover;
class TileCurtain;
class TileUnder;

// One counter of a level's goal, and what counts for it. Null counts for nothing.
class GoalItem : public GoalCounter<GoalID> {
public:
    using GoalCounter::GoalCounter;

    bool isElement(const Element* element) const;
    bool isLock(LockType lock) const { return isLockChain(lock) || isLockIce(lock); }
    bool isLockChain(LockType lock) const { return id == GoalID::Chain && isChain(lock); }
    bool isLockIce(LockType lock) const { return id == GoalID::Ice && lock == LockType::Ice; }
    bool isCover(const TileCover* cover) const;
    bool isUnder(const TileUnder* under) const;
    bool isAbove(const TileAbove* above) const;
    // A curtain counts once nothing of it is shown.
    bool isCurtain(const TileCurtain* curtain) const;
};

// The flowers on the ground. Every flower element that bursts adds some, so the goal is open while one is left.
class FlowerGoalItem : public GoalItem {
public:
    using GoalItem::GoalItem;

    void setFlowerElementNum(int count) { flowerElementNum = count; }
    // One element has burst over so many tiles.
    void addFlowerGoalNum(int count);
    bool isCompleted() const override { return flowerElementNum <= 0 && num <= 0; }

private:
    int flowerElementNum = 0;
};

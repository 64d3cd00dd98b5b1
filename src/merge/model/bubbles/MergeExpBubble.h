#pragma once

#include "data/Amounts.h"
#include "data/saves/SavedData.h"
#include "engine/base/Geometry.h"

// Keeps the heal experience that no tile can take, until there are tiles to heal again.
class MergeExpBubble : public SavedData {
public:
    bool isEmpty() const { return expNum <= 0; }
    int getExpNum() const { return expNum; }
    void addExpNum(int amount) { change(expNum, cappedSum(expNum, amount)); }
    // As much as there is; answers what it has taken.
    int takeOutExpNum(int amount);

    const Vec2& getPosition() const { return position; }
    void setPosition(const Vec2& value) { change(position, value); }

protected:
    void describe(SavedFields& fields) override;

private:
    int expNum = 0;
    Vec2 position;
};

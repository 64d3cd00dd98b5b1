#pragma once

#include "engine/base/RefVector.h"
#include "puzzle/model/kinds/CarGoalID.h"
#include "puzzle/model/kinds/GoalID.h"

namespace quarn2d {
class QNArray;
}

// So many things of one kind. Written as "id,count".
template <class ID> class CountCfg : public Ref {
public:
    CountCfg(ID id, int num) : id(id), num(num) {}

    ID getID() const { return id; }
    int getNum() const { return num; }

protected:
    ID id;
    int num;
};

// What is to be collected, in the order in which it is shown.
template <class ID> class CountListCfg : public Ref {
public:
    CountListCfg() = default;
    explicit CountListCfg(const quarn2d::QNArray* texts);
    quarn2d::QNArray* createCfgArray() const;

    void add(ID id, int num) { items.append(makeRef<CountCfg<ID>>(id, num)); }
    const RefVector<CountCfg<ID>>& getItems() const { return items; }
    bool isEmpty() const { return items.empty(); }
    bool contains(ID id) const;

private:
    RefVector<CountCfg<ID>> items;
};

using GoalItemCfg = CountCfg<GoalID>;
using CarGoalItemCfg = CountCfg<CarGoalID>;

// The goal of a level.
class GoalCfg : public CountListCfg<GoalID> {
public:
    using CountListCfg::CountListCfg;
};

// The goal of a minecart, a weeder or a treasure holder.
class CarGoalCfg : public CountListCfg<CarGoalID> {
public:
    using CountListCfg::CountListCfg;
};

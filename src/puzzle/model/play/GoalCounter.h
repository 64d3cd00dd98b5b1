#pragma once

#include "puzzle/model/config/GoalCfg.h"

#include <algorithm>
#include <functional>

// What is left to collect of one kind. The real count drops when the rules decide; the displayed one when the thing has
// landed on its icon.
template <class ID> class GoalCounter : public CountCfg<ID> {
public:
    explicit GoalCounter(const CountCfg<ID>* cfg) : CountCfg<ID>(*cfg), displayNum(cfg->getNum()) {}

    int getDisplayNum() const { return displayNum; }
    void collectNum(int count) { this->num = std::max(this->num, count) - count; }
    void collectDisplayNum(int count) { displayNum = std::max(displayNum, count) - count; }

    virtual bool isCompleted() const { return this->num <= 0; }
    bool isDisplayCompleted() const { return isCompleted() && displayNum <= 0; }
    // Whether nothing is on its way.
    bool isDisplayDone() const { return this->num == displayNum; }

protected:
    int displayNum;
};

// The counters of a goal, in the order of its configuration. One without any is met.
template <class ID, class Item> class GoalCounters : public Ref {
public:
    const RefVector<Item>& getItems() const { return items; }
    // The first with that id; null when there is none.
    Item* getGoalItem(ID id) const {
        return findItem([](const Item* item, ID wanted) { return item->getID() == wanted; }, id);
    }

    bool isCompleted(ID id) const { return getGoalItem(id) && getGoalItem(id)->isCompleted(); }
    bool isCompleted() const { return std::ranges::all_of(items, &Item::isCompleted); }
    bool isDisplayCompleted() const { return std::ranges::all_of(items, &Item::isDisplayCompleted); }
    bool isDisplayDone() const { return std::ranges::all_of(items, &Item::isDisplayDone); }

protected:
    template <class Accepts, class Thing> Item* findItem(Accepts accepts, Thing thing) const {
        for (Item* item : items) {
            if (std::invoke(accepts, item, thing)) return item;
        }
        return nullptr;
    }
    static bool isOpen(const Item* item) { return item && !item->isCompleted(); }
    // False when there is no item to count for.
    static bool collectOne(Item* item) {
        if (item) item->collectNum(1);
        return item;
    }

    RefVector<Item> items;
};

/*
 * Describes one change of money by its amount and a reason. The type of the reason picks the
 * overload and with it the direction: a TAMoneyConsume sets consumed, a TAMoneyBonus leaves it
 * false, and the unused reason stays None.
 */
#pragma once

#include "engine/base/Ref.h"

#include <tuple>

enum class TAMoneyConsume { None = 0, MergeStoreItem, MergeBox, MergeAirship };

enum class TAMoneyBonus {
    None = 0,
    LevelWon,
    // Collected from an item of the money chain itself, or from any other.
    MoneyItem,
    OtherItem,
    Cloud,
    Building,
    ItemSold,
    Task,
    // Leaves a gap, as Task is 7.
    Purchase = 10,
};

// Money of the merge map spent or won.
class TAEventMoney : public Ref {
public:
    static TAEventMoney* create(TAMoneyConsume reason, int money) { return makeValue<TAEventMoney>(reason, money); }
    static TAEventMoney* create(TAMoneyBonus reason, int money) { return makeValue<TAEventMoney>(reason, money); }
    TAEventMoney(TAMoneyConsume reason, int money) : consumed(true), consumeScene(reason), money(money) {}
    TAEventMoney(TAMoneyBonus reason, int money) : bonusScene(reason), money(money) {}

    int getMoney() const { return money; }
    // Lets several changes with the same direction and reason go into one event.
    void addMoney(int more) { money += more; }

    auto fields() const { return std::tuple(consumed, consumeScene, bonusScene, money); }

private:
    bool consumed = false;
    TAMoneyConsume consumeScene = TAMoneyConsume::None;
    TAMoneyBonus bonusScene = TAMoneyBonus::None;
    int money = 0;
};

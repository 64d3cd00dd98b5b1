/*
 * Gathers the outcome of an attempt through setters, for TAManager::dungeonEnd to unpack through
 * fields.
 */
#pragma once

#include "engine/base/Ref.h"

#include <tuple>

// Counting starts at 1, so 0 is no valid status.
enum class TADungeonStatus { Won = 1, Lost, Expired };

// The end of an attempt at the dungeon quest.
class TAEventDungeon : public Ref {
public:
    static TAEventDungeon* create() { return makeValue<TAEventDungeon>(); }

    void setStatus(TADungeonStatus value) { status = value; }
    void setUserLevel(int level) { userLevel = level; }
    void setBonusCoins(int coins) { bonusCoins = coins; }
    void setUsedCoins(int coins) { usedCoins = coins; }
    void setPayMoney(float dollars) { payMoney = dollars; }

    // Sent as "(IIIIF)V"; the order has to stay that of the Java method's parameters.
    auto fields() const { return std::tuple(status, userLevel, bonusCoins, usedCoins, payMoney); }

private:
    // Stands unless setStatus is called.
    TADungeonStatus status = TADungeonStatus::Expired;
    int userLevel = 0;
    int bonusCoins = 0;
    int usedCoins = 0;
    float payMoney = 0;
};

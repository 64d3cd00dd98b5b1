#pragma once

#include "engine/base/Ref.h"

#include <tuple>

// What coins were spent on.
enum class TACoinConsume {
    Other = 0,
    LivesRefill = 1,
    // The three boosters that are chosen before a level, and the three hammers.
    Booster1 = 11,
    Booster2,
    Booster3,
    Hammer = 21,
    HammerColor,
    HammerCross,
    // By their number within the attempt.
    PlayOn1 = 31,
    PlayOn2,
    PlayOn3,
    PlayOn4,
    PlayOn5,
    PlayOnLater = 50,
    RoomSkin = 60,
    MergeStoreRefresh = 70,
    MergeStoreItem,
    MergeBox,
    MergeAirship,
};

// Where coins came from.
enum class TACoinBonus {
    None = 0,
    LevelWon,
    LuckySpin,
    DailyBonus,
    RoomReward,
    FreeCoinsVideo,
    LevelWonVideo,
    DailyMissions,
    Purchase = 10,
    CupChallenge = 20,
    TreasureCollect,
    DungeonQuest,
    LevelWonGift = 25,
    MergeItem = 30,
    MergeBookBox,
};

// Coins spent or won.
class TAEventCoins : public Ref {
public:
    static TAEventCoins* create(TACoinConsume reason, int coins) { return makeValue<TAEventCoins>(reason, coins); }
    static TAEventCoins* create(TACoinBonus reason, int coins) { return makeValue<TAEventCoins>(reason, coins); }
    TAEventCoins(TACoinConsume reason, int coins) : consumed(true), consumeScene(reason), coins(coins) {}
    TAEventCoins(TACoinBonus reason, int coins) : bonusScene(reason), coins(coins) {}

    int getCoins() const { return coins; }
    void addCoins(int more) { coins += more; }

    // In the order in which the Java layer takes them, as in every record.
    auto fields() const { return std::tuple(consumed, consumeScene, bonusScene, coins); }

private:
    bool consumed = false;
    TACoinConsume consumeScene = TACoinConsume::Other;
    TACoinBonus bonusScene = TACoinBonus::None;
    int coins = 0;
};

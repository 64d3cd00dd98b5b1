#pragma once

// What a video was watched for.
enum class TAVideoAdScene {
    LuckySpin = 1,
    FreeBooster,
    PlayOn,
    LivesStore,
    CoinStore,
    FreeCoins,
    LevelWon,
    DailyMissions,
    FurnitureDelivery = 10,
    MergeStoreBox = 20,
    MergeStoreItem,
    MergeBalloon,
};

#pragma once

// Where a store or an offer was opened from.
enum class StoreSource : int {
    None = 0,
    Home,
    LivesStore,
    PlayOn,
    LevelBeginBooster,
    LevelBooster,
    FurnitureDelivery,
    RoomSkin,
    Avatar,
    // Also a chest that is bought there.
    MergeStore,
    MergeChest,
    MergeAirship,
};

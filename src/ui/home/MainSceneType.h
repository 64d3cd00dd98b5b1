#pragma once

// The kinds of home scene. Saves hold the numbers.
enum class MainSceneType : int {
    None,
    MainRoom,
    // The treasure room leads back to where it was entered from.
    TreasureRoomFromRooms,
    TreasureRoomFromMap,
    MergeMap,
    SnowRoom,
};

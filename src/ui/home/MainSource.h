#pragma once

// How the player has come to a home scene, which decides the prompts that greet them there.
enum class MainSource : int {
    Launch,
    LevelQuit,
    LevelWon,
    LevelLost,
    // From the room chooser, or by a button of a main room.
    RoomChange,
    NewRoom,
    NewRoomWithRating,
    TreasureRoom,
    BackHome,
    PackDownload,
    MergeMap,
    SnowRoom,
};

#pragma once

// The story's dialogues that the game itself starts. A snow room names its own two by further numbers. Players whose
// home opens with the rooms hear the story in another order, and so have dialogues of their own.
enum class DialogScene : int {
    None = -1,
    Outside,
    LivingRoom,
    Garden,
    OldGarden,
    GardenRoomFirst,
    OutsideRoomFirst,
    LivingRoomRoomFirst,
};

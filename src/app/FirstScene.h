#pragma once

enum class FirstScene { SnowStory, MainRoom, MergeMap, TreasureRoom, CastleOutside };

// Where the player goes on after the splash. On the way it opens the snow story for a new player, and closes a treasure
// challenge that is over.
FirstScene chooseFirstScene();

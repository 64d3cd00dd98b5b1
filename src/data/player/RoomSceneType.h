#pragma once

// The room that the home screen goes back to from the merge map.
enum class RoomSceneType { MainRoom = 0, TreasureRoom = 1 };

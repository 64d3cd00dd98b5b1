#pragma once

// Which part of the home a new player is shown first, as the Java layer numbers it. It may add the bit of value 8.
enum class UserGroup { None = 0, Ordinary = 1, RoomFirst = 2, MergeFirst = 3 };

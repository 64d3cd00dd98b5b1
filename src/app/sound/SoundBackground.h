#pragma once

// The game's pieces of music.
enum class SoundBackground { None = 0, Room = 1, Game = 2 };

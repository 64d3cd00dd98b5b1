#pragma once

// The two faces of the win streak, which take turns.
enum class StreakWinType { None = 0, RoyalGift = 1, MagicGift = 2 };

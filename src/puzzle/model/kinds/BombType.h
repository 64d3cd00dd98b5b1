#pragma once

enum class BombType : int {
    None = -1,
    // Left to chance by the level.
    Random,
    // Flies to one target.
    Single,
    Row,
    Column,
    Area,
    Rainbow,
};

constexpr bool isLineBomb(BombType type) { return type == BombType::Row || type == BombType::Column; }

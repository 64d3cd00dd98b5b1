#pragma once

enum class TileType : int {
    None,
    // New elements come onto the board here.
    Entry,
    // Keys leave the board here.
    Exit,
    Plain,
};

#pragma once

// What an item inside a larger element is told by.
enum class InsideElementType : int {
    // A potion, or a colour of a drink machine.
    Colored,
    // A pinata in its box.
    Levelled,
    // Coloured, and one of a row: its position counts the items and names no cell, so no hit is aimed at it.
    SingleLine,
    // Coloured, with a position that a hit may be aimed at.
    Placed,
};

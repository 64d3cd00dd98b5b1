#pragma once

enum class MoveStatus : int {
    AtRest,
    // Comes onto the board through an entry tile or out of a portal.
    Entering,
    // Also while a reshuffle, a conveyor, a ring's step or a treasure carries it.
    Falling,
    Swapping,
    // Slides off the board into a portal.
    Leaving,
    // Flies to the goals.
    Collected,
};

#pragma once

// Why an element is hit.
enum class MatchType : int {
    None,
    // A swap or a cascade; also a generator's shot.
    Match,
    Explosion,
    // Two bombs swapped together, and the landing of a single bomb.
    Combination,
    // A hammer; also a carpet roll and a bomb box.
    Prop,
    RingMove,
    ExtraGoal,
    Weeder,
    GiftShot,
    PinataShot,
    Key,
    Pumpkin,
};

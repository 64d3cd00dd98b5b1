#pragma once

// What a gift's shot makes of the gem that it hits. The bombs have the numbers of BombType.
enum class GiftShootType : int {
    None,
    BombSingle,
    BombRow,
    BombColumn,
    BombArea,
    BombRainbow,
    ChainLeft1,
    ChainLeft2,
    ChainRight1,
    ChainRight2,
    Ice1,
    Ice2,
    Vase1,
    Vase2,
};

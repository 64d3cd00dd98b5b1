#pragma once

#include "puzzle/engine/clears/blockers/BlockerHit.h"
#include "puzzle/model/kinds/ElementTable.h"

// How a kind of element is cleared. A row of ElementClears.cpp says what differs from the common case, a box.
struct ElementClears {
    static const ElementClears& of(ElementType type) { return ElementTable::rowOf(kAll, type); }

    ElementType type = ElementType::None;
    // Null for what is no blocker.
    BlockerHits::Hit* hit = BlockerHits::box;
    // No hit takes it off the board by itself.
    bool outlastsHits = false;

    static const ElementClears kAll[];
};

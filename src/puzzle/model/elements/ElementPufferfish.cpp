/*
 * Lets a deflated fish puff up again at level 3 or whatever kPuffedUpLevel says, unless a recent
 * hit spares it.
 */
#include "puzzle/model/elements/ElementPufferfish.h"

namespace {

constexpr int kDeflatedLevel = 1;

}

ElementPufferfish* ElementPufferfish::createCopy() const {
    ElementPufferfish* copy = copyAs<ElementPufferfish>();
    copy->clearedByPlayer = clearedByPlayer;
    copy->hitThisTurn = hitThisTurn;
    return copy;
}

void ElementPufferfish::clearLevel() {
    Element::clearLevel();
    hitThisTurn = true;
}

bool ElementPufferfish::canBackLevel() {
    // The answer uses up the hit mark, so a second call in the same turn finds no grace.
    bool hasGrace = clearedByPlayer && hitThisTurn;
    clearedByPlayer = true;
    hitThisTurn = false;
    return !hasGrace && level == kDeflatedLevel;
}

void ElementPufferfish::backLevel() {
    if (level == kDeflatedLevel) setLevel(kPuffedUpLevel);
}

/*
 * Decides from movement and match state together whether an element may match; one that is
 * swapping or collected never does.
 */
#include "puzzle/model/elements/ElementStatus.h"

bool ElementStatus::isMatchable(bool strict) const {
    using enum MoveStatus;
    if (moveStatus == AtRest) return matchStatus == MatchStatus::None || (!strict && matchStatus == MatchStatus::Hit);
    bool isFalling = moveStatus == Entering || moveStatus == Falling || moveStatus == Leaving;
    return !strict && isFalling && matchStatus == MatchStatus::None;
}

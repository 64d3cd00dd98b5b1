#pragma once

#include "puzzle/model/kinds/MatchStatus.h"
#include "puzzle/model/kinds/MoveStatus.h"

// What an element is busy with, and so what may happen to it meanwhile.
class ElementStatus {
public:
    MoveStatus getMoveStatus() const { return moveStatus; }
    void setMoveStatus(MoveStatus status) { moveStatus = status; }
    MatchStatus getMatchStatus() const { return matchStatus; }
    void setMatchStatus(MatchStatus status) { matchStatus = status; }
    // A flying bomb, or a copy: the page takes no notice of it.
    bool getIsOutOfTile() const { return isOutOfTile; }
    void setIsOutOfTile(bool value) { isOutOfTile = value; }

    bool isMovable() const { return moveStatus == MoveStatus::AtRest && matchStatus < MatchStatus::Matched; }
    bool isExchangeable() const { return moveStatus == MoveStatus::AtRest && matchStatus == MatchStatus::None; }
    bool isClearing() const { return matchStatus == MatchStatus::Clearing; }
    bool isCleared() const { return matchStatus == MatchStatus::Cleared; }
    // Strictly, only at rest. Otherwise also in mid-fall, and after a hit that the element has outlasted.
    bool isMatchable(bool strict) const;

private:
    MoveStatus moveStatus = MoveStatus::AtRest;
    MatchStatus matchStatus = MatchStatus::None;
    bool isOutOfTile = false;
};

#pragma once

#include "puzzle/model/board/TileArea.h"
#include "puzzle/model/records/MatchHintGroup.h"

#include <optional>
#include <vector>

class TilePage;

// The search for the moves that a page offers. It tries every swap and every tap without changing the board.
class MatchMatrixHint {
public:
    explicit MatchMatrixHint(const TilePage& page) : page(page) {}

    // In the current window; a corner that is given takes the place of the window's. The most valuable moves come
    // first, equal ones in random order.
    RefPtr<MatchHintGroup> checkMatchHint(std::optional<TilePos> first = {}, std::optional<TilePos> last = {});

private:
    const TilePage& page;
};

#pragma once

#include "puzzle/model/records/MatchHintGroup.h"
#include "puzzle/model/search/CellGrid.h"

#include <optional>

class TilePage;
struct MatchPattern;

// One search for the moves that a page offers. It tries every swap and every tap without changing the board.
class MatchMatrixHint {
public:
    // In the current window; a corner that is given takes the place of the window's. The most valuable moves come
    // first, equal ones in random order.
    static RefPtr<MatchHintGroup> checkMatchHint(const TilePage& page, std::optional<TilePos> first = {},
                                                 std::optional<TilePos> last = {});

private:
    struct Cell {
        // Null where there is none, or where something hides it.
        TileData* tile = nullptr;
        Element* element = nullptr;
        // The colour with which the element would join a match.
        ElementColor color = ElementColor::None;
        // Whether the cell is free, or its element can make way.
        bool takesSwap = false;
    };

    struct Move {
        HintType type;
        TilePos from;
        ExchangeDirection direction = ExchangeDirection::None;
        const MatchPattern* pattern = nullptr;
    };
    using Moves = std::vector<Move>;

    MatchMatrixHint(const TilePage& page, TileArea area);

    void tryMovesFrom(TilePos pos);
    bool canSwap(TilePos from, ExchangeDirection direction) const;
    void tryBombSwap(TilePos from, ExchangeDirection direction);
    void tryGemSwap(TilePos from, ExchangeDirection direction);
    RefPtr<MatchHintGroup> rankMoves();
    RefPtr<MatchHint> hintFor(const Move& move) const;

    const TilePage& page;
    CellGrid<Cell> cells;
    Moves rainbowMakers;
    Moves bombMakers;
    Moves rainbowSwaps;
    Moves bombSwaps;
    Moves plainMoves;
    Moves taps;
};

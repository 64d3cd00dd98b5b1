/*
 * Finds the moves that the player could make in an area and turns them into ranked hints. The
 * constructor notes every cell of the area in a grid, tryMovesFrom sorts the swaps and taps of
 * each cell into lists by kind, and rankMoves shuffles and merges those lists. Moves hold
 * positions only, and hintFor looks their elements up in the grid, so a search is good only for
 * the board as it was when the grid was filled.
 */
#include "puzzle/model/search/MatchMatrixHint.h"

#include "framework/core/QNRandom.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/search/MatchPattern.h"

namespace {

TileArea searchedArea(const TilePage& page, std::optional<TilePos> first, std::optional<TilePos> last) {
    TileArea area = page.getCurrentWindow();
    // A given corner is brought inside the page and replaces the window's; one left out keeps the
    // window's.
    if (first) area.first = TileArea{*first, *first}.within(page.getBounds()).first;
    if (last) area.last = TileArea{*last, *last}.within(page.getBounds()).last;
    return TileArea::between(area.first, area.last).within(page.getBounds());
}

template <class Moves> void appendShuffled(Moves& sequence, Moves& moves) {
    int last = static_cast<int>(moves.size()) - 1;
    // Each place draws from itself and those after it, so every move stays in the list exactly
    // once. An empty list gives a last of -1, and the loop does not run.
    for (int i = 0; i < last; ++i) std::swap(moves[i], moves[quarn2d::QNRandom::randomIntBetween(i, last)]);
    sequence.insert(sequence.end(), moves.begin(), moves.end());
}

}

RefPtr<MatchHintGroup> MatchMatrixHint::checkMatchHint(const TilePage& page, std::optional<TilePos> first,
                                                       std::optional<TilePos> last) {
    MatchMatrixHint search(page, searchedArea(page, first, last));
    for (TilePos pos : search.cells.getArea()) search.tryMovesFrom(pos);
    return search.rankMoves();
}

MatchMatrixHint::MatchMatrixHint(const TilePage& page, TileArea area) : page(page), cells(area) {
    for (TilePos pos : area) {
        TileData* tile = page.getTileAt(pos);
        // A cell skipped here keeps a blank note, just like one outside the area.
        if (!tile || !tile->isMatchable() || page.isUnderMinecart(pos)) continue;
        Element* element = page.getElementAt(pos);
        bool joins = element && !element->isEmpty() && element->isStatusMatchable(true);
        // The colour is noted only for what can join a match now. A tile without an element still
        // takes a swap, which is why the code below checks the target's element for null.
        cells[pos] = {tile, element, joins ? element->getMatchColor() : ElementColor::None,
                      !element || element->isMovable()};
    }
}

void MatchMatrixHint::tryMovesFrom(TilePos pos) {
    const Element* element = cells[pos].element;
    // This bars taps as well as swaps: a bomb that cannot be moved is not offered at all.
    if (!element || !cells[pos].takesSwap || !element->isMatchable()) return;
    for (ExchangeDirection direction : kExchangeDirections) {
        if (!canSwap(pos, direction)) continue;
        if (element->isNormalElement()) tryGemSwap(pos, direction);
        if (element->isBomb()) tryBombSwap(pos, direction);
    }
    // A rainbow is worth a tap only while the page has a normal element.
    if (element->isMatchableByTaps() && (!element->isBomb(BombType::Rainbow) || page.hasNormalElement())) {
        taps.push_back({HintType::BombTap, pos});
    }
}

bool MatchMatrixHint::canSwap(TilePos from, ExchangeDirection direction) const {
    const Cell& target = cells.at(from.step(direction));
    if (!target.takesSwap) return false;
    // Without walls on either tile the sides need no check. Otherwise both must agree: for a move
    // to the right, this tile is asked about Right and the target about Left.
    if (!cells[from].tile->getTileWall() && !target.tile->getTileWall()) return true;
    return cells[from].tile->isExchangable(direction) &&
           target.tile->isExchangable(TileConvert::reverseDirection(direction));
}

void MatchMatrixHint::tryBombSwap(TilePos from, ExchangeDirection direction) {
    // A pair is found once, from its left or lower bomb.
    if (direction != ExchangeDirection::Right && direction != ExchangeDirection::Up) return;
    const Element* other = cells[from.step(direction)].element;
    if (!other || !other->isBomb()) return;
    bool hasRainbow = other->isBomb(BombType::Rainbow) || cells[from].element->isBomb(BombType::Rainbow);
    (hasRainbow ? rainbowSwaps : bombSwaps).push_back({HintType::BombSwap, from, direction});
}

void MatchMatrixHint::tryGemSwap(TilePos from, ExchangeDirection direction) {
    TilePos target = from.step(direction);
    ElementColor color = cells[from].element->getColor();
    RotateAngle angle = TilePage::getRotateAngle(direction);
    // The pattern is laid around the target cell and turned to fit the direction. Points may fall
    // outside the area, so this reads through at(), which is bounded.
    auto hasColor = [&](MatrixPoint point) { return cells.at(target + offsetOf(point, angle)).color == color; };
    const MatchPattern* pattern = findPattern(getSwapPatterns(), findMatchedPoints(false, hasColor));
    // Swapping with a piece that already matches this colour would gain nothing.
    if (!pattern || (cells[target].element && cells[target].element->isMatch(color))) return;
    // A pattern that yields a Single bomb still ranks as a plain move.
    bool isPlain = pattern->bomb == BombType::None || pattern->bomb == BombType::Single;
    Moves& moves = isPlain ? plainMoves : pattern->bomb == BombType::Rainbow ? rainbowMakers : bombMakers;
    moves.push_back({HintType::Match, from, direction, pattern});
}

// The best kind of move that there is takes turns with the next best. Plain moves are never offered beside one that
// makes a large bomb, and taps only when no swap exists.
RefPtr<MatchHintGroup> MatchMatrixHint::rankMoves() {
    // Shuffling stays within each kind, so rainbow makers still come before bomb makers, and
    // rainbow swaps before other bomb swaps.
    Moves best;
    Moves nextBest;
    appendShuffled(best, rainbowMakers);
    appendShuffled(best, bombMakers);
    bool makesBombs = !best.empty();
    appendShuffled(makesBombs ? nextBest : best, rainbowSwaps);
    appendShuffled(makesBombs ? nextBest : best, bombSwaps);
    if (!makesBombs) appendShuffled(best.empty() ? best : nextBest, plainMoves);
    // Nothing is in nextBest at this point either, since it is filled only beside a best that has
    // moves.
    if (best.empty()) appendShuffled(best, taps);

    auto group = makeRef<MatchHintGroup>();
    // The longer list runs on alone when the other ends. Makers A and B with swaps X, Y and Z give
    // A, X, B, Y, Z.
    for (std::size_t i = 0; i < std::max(best.size(), nextBest.size()); ++i) {
        if (i < best.size()) group->addMatchHint(hintFor(best[i]));
        if (i < nextBest.size()) group->addMatchHint(hintFor(nextBest[i]));
    }
    return group;
}

RefPtr<MatchHint> MatchMatrixHint::hintFor(const Move& move) const {
    Element* element = cells[move.from].element;
    if (move.type == HintType::BombTap) return makeRef<MatchHint>(move.type, element);
    TilePos target = move.from.step(move.direction);
    // A move without a pattern is a bomb swap, which makes no new bomb and has no further pieces
    // to show.
    if (!move.pattern) return makeRef<MatchHint>(move.type, element, cells[target].tile, move.direction);

    BombType bomb = move.pattern->getBomb(move.direction);
    auto hint = makeRef<MatchHint>(move.type, element, cells[target].tile, move.direction, bomb);
    for (MatrixPoint point : move.pattern->cells) {
        // The centre and the turn must be the same as in tryGemSwap, or the hint would mark other
        // cells than those that matched.
        hint->addToMatchElement(cells[target + offsetOf(point, TilePage::getRotateAngle(move.direction))].element);
    }
    return hint;
}

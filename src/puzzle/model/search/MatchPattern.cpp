/*
 * Holds the table of match shapes and picks the best one for a set of matched cells. A search
 * collects the cells around a centre that share its colour, and findPattern walks the table from
 * the top until an entry has all its cells among them. Swaps and cascades read the same table
 * through two spans, so the pointer they get back leads into it and stays valid.
 */
#include "puzzle/model/search/MatchPattern.h"

namespace {

using enum MatrixPoint;

// The order decides the result, so a larger shape must stand before the shapes that it contains.
// With Up1, Up2, Left1, Left2 and Right1 matched, the first area entry wins and takes all five;
// were the column entry of Left1, Right1 and Left2 higher up, it would win and leave the upper two
// behind.
constexpr MatchPattern kPatterns[] = {
    {BombType::Rainbow, {Left1, Right1, Left2, Right2, Up1, Up2, Down1, Down2}},
    {BombType::Rainbow, {Left1, Right1, Left2, Right2, Up1, Up2}},
    {BombType::Rainbow, {Left1, Right1, Left2, Right2, Down1, Down2}},
    {BombType::Rainbow, {Left1, Right1, Left2, Right2}},
    {BombType::Rainbow, {Up1, Down1, Up2, Down2, Left1, Left2}},
    {BombType::Rainbow, {Up1, Down1, Up2, Down2, Right1, Right2}},
    {BombType::Rainbow, {Up1, Down1, Up2, Down2}},

    {BombType::Area, {Up1, Up2, Left1, Left2, Right1}},
    {BombType::Area, {Up1, Up2, Left1, Left2}},
    {BombType::Area, {Up1, Up2, Right1, Right2, Left1}},
    {BombType::Area, {Up1, Up2, Right1, Right2}},
    {BombType::Area, {Up1, Up2, Left1, Right1}},
    {BombType::Area, {Left1, Left2, Down1, Down2, Up1}},
    {BombType::Area, {Left1, Left2, Down1, Down2}},
    {BombType::Area, {Left1, Left2, Up1, Down1}},
    {BombType::Area, {Down1, Down2, Right1, Right2, Left1}},
    {BombType::Area, {Down1, Down2, Right1, Right2}},
    {BombType::Area, {Down1, Down2, Left1, Right1}},
    {BombType::Area, {Right1, Right2, Up1, Down1}},

    {BombType::Column, {Left1, Right1, Left2}},
    {BombType::Column, {Left1, Right1, Right2}},
    {BombType::Row, {Up1, Down1, Up2}},
    {BombType::Row, {Up1, Down1, Down2}},

    {BombType::Single, {Up1, Left1, LeftUp, Left2}},
    {BombType::Single, {Up1, Left1, LeftUp, Up2}},
    {BombType::Single, {Up1, Left1, LeftUp, Right1}},
    {BombType::Single, {Up1, Left1, LeftUp}},
    {BombType::Single, {Up1, Right1, RightUp, Right2}},
    {BombType::Single, {Up1, Right1, RightUp, Up2}},
    {BombType::Single, {Up1, Right1, RightUp, Left1}},
    {BombType::Single, {Up1, Right1, RightUp}},
    {BombType::Single, {Down1, Left1, LeftDown, Left2}},
    {BombType::Single, {Down1, Left1, LeftDown, Down2}},
    {BombType::Single, {Down1, Left1, LeftDown, Right1}},
    {BombType::Single, {Down1, Left1, LeftDown}},
    {BombType::Single, {Down1, Right1, RightDown, Right2}},
    {BombType::Single, {Down1, Right1, RightDown, Down2}},
    {BombType::Single, {Down1, Right1, RightDown, Left1}},
    {BombType::Single, {Down1, Right1, RightDown}},

    {BombType::None, {Left1, Left2}},
    {BombType::None, {Left1, Right1}},
    {BombType::None, {Right1, Right2}},
    {BombType::None, {Up1, Up2}},
    {BombType::None, {Up1, Down1}},
    {BombType::None, {Down1, Down2}},
};

}

BombType MatchPattern::getBomb(ExchangeDirection move) const {
    bool isSideways = move == ExchangeDirection::Left || move == ExchangeDirection::Right;
    return bomb == BombType::Column && isSideways ? BombType::Row : bomb;
}

std::span<const MatchPattern> getCascadePatterns() { return kPatterns; }

// Only the full cross is cut off, because it is the first entry; a new entry put before it would
// be cut off in its place.
std::span<const MatchPattern> getSwapPatterns() { return getCascadePatterns().subspan(1); }

const MatchPattern* findPattern(std::span<const MatchPattern> patterns, const MatrixPoints& matched) {
    // No shape has fewer than two cells besides the centre.
    if (matched.size() < 2) return nullptr;
    for (const MatchPattern& pattern : patterns) {
        if (matched.containsAll(pattern.cells)) return &pattern;
    }
    return nullptr;
}

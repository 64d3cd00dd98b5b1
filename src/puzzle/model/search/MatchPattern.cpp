#include "puzzle/model/search/MatchPattern.h"

namespace {

using enum MatrixPoint;

constexpr MatchPattern kSwapPatterns[] = {
    {BombType::Rainbow, {Left1, Right1, Left2, Right2, Up1, Up2}},
    {BombType::Rainbow, {Left1, Right1, Left2, Right2}},

    {BombType::Area, {Up1, Up2, Left1, Left2, Right1}},
    {BombType::Area, {Up1, Up2, Left1, Left2}},
    {BombType::Area, {Up1, Up2, Right1, Right2, Left1}},
    {BombType::Area, {Up1, Up2, Right1, Right2}},
    {BombType::Area, {Up1, Up2, Left1, Right1}},

    {BombType::Column, {Left1, Right1, Left2}},
    {BombType::Column, {Left1, Right1, Right2}},

    {BombType::Single, {Up1, Left1, LeftUp, Left2}},
    {BombType::Single, {Up1, Left1, LeftUp, Up2}},
    {BombType::Single, {Up1, Left1, LeftUp, Right1}},
    {BombType::Single, {Up1, Left1, LeftUp}},
    {BombType::Single, {Up1, Right1, RightUp, Right2}},
    {BombType::Single, {Up1, Right1, RightUp, Up2}},
    {BombType::Single, {Up1, Right1, RightUp, Left1}},
    {BombType::Single, {Up1, Right1, RightUp}},

    {BombType::None, {Left1, Left2}},
    {BombType::None, {Left1, Right1}},
    {BombType::None, {Right1, Right2}},
    {BombType::None, {Up1, Up2}},
};

}

std::span<const MatchPattern> getSwapPatterns() { return kSwapPatterns; }

const MatchPattern* findPattern(std::span<const MatchPattern> patterns, const MatrixPoints& matched) {
    for (const MatchPattern& pattern : patterns) {
        if (matched.containsAll(pattern.cells)) return &pattern;
    }
    return nullptr;
}

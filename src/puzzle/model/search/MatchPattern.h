#pragma once

#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/BombType.h"

#include <array>
#include <cstdint>
#include <initializer_list>
#include <span>

// The twelve cells around an element that can take part in its match. For a swap they are turned so that "up" lies
// ahead of the move.
enum class MatrixPoint : std::uint8_t {
    Left1,
    Left2,
    Right1,
    Right2,
    Up1,
    Up2,
    Down1,
    Down2,
    LeftUp,
    RightUp,
    LeftDown,
    RightDown,
};

inline constexpr TilePos kMatrixPoints[] = {{0, -1}, {0, -2}, {0, 1},   {0, 2},  {-1, 0}, {-2, 0},
                                            {1, 0},  {2, 0},  {-1, -1}, {-1, 1}, {1, -1}, {1, 1}};

constexpr TilePos offsetOf(MatrixPoint point, RotateAngle angle = RotateAngle::None) {
    return kMatrixPoints[static_cast<int>(point)].rotate(angle);
}

// Some of the twelve points, in an order.
class MatrixPoints {
public:
    constexpr MatrixPoints() = default;
    constexpr MatrixPoints(std::initializer_list<MatrixPoint> list) {
        for (MatrixPoint point : list) add(point);
    }

    constexpr void add(MatrixPoint point) {
        if (!contains(point)) points[count++] = point;
        bits |= bitOf(point);
    }
    constexpr bool contains(MatrixPoint point) const { return bits & bitOf(point); }
    constexpr bool containsAll(const MatrixPoints& others) const { return (bits & others.bits) == others.bits; }

    constexpr std::size_t size() const { return count; }
    constexpr auto begin() const { return points.begin(); }
    constexpr auto end() const { return points.begin() + count; }

private:
    static constexpr std::uint16_t bitOf(MatrixPoint point) { return 1 << static_cast<int>(point); }

    std::array<MatrixPoint, std::size(kMatrixPoints)> points{};
    std::uint8_t count = 0;
    std::uint16_t bits = 0;
};

// A shape that makes a match: the cells that join the centre, in the order in which they do, and the bomb it earns.
struct MatchPattern {
    BombType bomb;
    MatrixPoints cells;
};

// The shapes beside and ahead of a swapped element, the most valuable first. Four in a line are listed with a column
// bomb, as for a move upwards.
std::span<const MatchPattern> getSwapPatterns();
// The first whose cells all have the centre's colour; null when there is none.
const MatchPattern* findPattern(std::span<const MatchPattern> patterns, const MatrixPoints& matched);

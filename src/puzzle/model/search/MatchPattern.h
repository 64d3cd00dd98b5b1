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
    constexpr const MatrixPoint* begin() const { return points.data(); }
    constexpr const MatrixPoint* end() const { return points.data() + count; }

private:
    static constexpr std::uint16_t bitOf(MatrixPoint point) { return 1 << static_cast<int>(point); }

    std::array<MatrixPoint, std::size(kMatrixPoints)> points{};
    std::uint8_t count = 0;
    std::uint16_t bits = 0;
};

// The points that pass a test, as far as they hang together with the centre.
template <class Test> MatrixPoints findMatchedPoints(bool looksBehind, Test test) {
    using enum MatrixPoint;
    MatrixPoints matched;
    auto joins = [&](MatrixPoint point) {
        if (!test(point)) return false;
        matched.add(point);
        return true;
    };
    bool left = joins(Left1);
    bool right = joins(Right1);
    bool up = joins(Up1);
    bool down = looksBehind && joins(Down1);
    if (left) joins(Left2);
    if (right) joins(Right2);
    if (up) joins(Up2);
    if (down) joins(Down2);
    if (up && left) joins(LeftUp);
    if (up && right) joins(RightUp);
    if (down && left) joins(LeftDown);
    if (down && right) joins(RightDown);
    return matched;
}

// A shape that makes a match: the cells that join the centre, in the order in which they do, and the bomb it earns.
struct MatchPattern {
    BombType bomb;
    MatrixPoints cells;

    // The column bomb of four in a line across a move is a row bomb when the move goes sideways.
    BombType getBomb(ExchangeDirection move) const;
};

// The most valuable first. A cascade takes all four arms of a full cross, a swap only three.
std::span<const MatchPattern> getCascadePatterns();
std::span<const MatchPattern> getSwapPatterns();
// The first whose cells all have the centre's colour; null when there is none.
const MatchPattern* findPattern(std::span<const MatchPattern> patterns, const MatrixPoints& matched);

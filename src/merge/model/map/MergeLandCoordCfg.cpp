/*
 * Maps a location to its tile by writing it as a sum of the two unit steps and solving for both
 * factors with cross products. The steps need not be at right angles.
 */
#include "merge/model/map/MergeLandCoordCfg.h"

#include "data/config/ConfigRecord.h"
#include "merge/model/tiles/MergeTilePos.h"
#include "ui/util/Fitted.h"

#include <cmath>

using namespace quarn2d;

namespace {

constexpr Vec2 kNoTile(MergeTilePos::kInvalidPos, MergeTilePos::kInvalidPos);

// In double precision, where the products of two floats are exact.
double cross(const Vec2& a, const Vec2& b) { return double{a.x} * b.y - double{a.y} * b.x; }

// False for infinity and not-a-number, too.
bool isCoordinate(double value) { return std::fabs(value) <= MergeTilePos::kCoordinateLimit; }

}

float MergeLandCoordCfg::getAcuteAngleDegrees(float angle) {
    // An angle of 150 gives min(150, 30) = 30, and -200 leaves 20 after the half turn.
    const float halfTurn = std::fmod(std::fabs(angle), 180.0f);
    return std::min(halfTurn, 180 - halfTurn);
}

MergeLandCoordCfg::MergeLandCoordCfg(const QNDictionary* entry) {
    const ConfigRecord record(entry);
    origin = fitted(record.number("OriginX"), record.number("OriginY"));
    unitX = fitted(record.number("UnitXX"), record.number("UnitXY"));
    unitY = fitted(record.number("UnitYX"), record.number("UnitYY"));
}

Vec2 MergeLandCoordCfg::getTilePosByLocation(const Vec2& location) const {
    const double tileArea = cross(unitX, unitY);
    // Steps that are parallel or zero span no area to divide by.
    if (tileArea == 0) return kNoTile;
    // With steps (2, 1) and (-2, 1) the area is 4, and location (1, 2) gives 5 / 4 and 3 / 4, so
    // tile (1, 0). Rounding down puts a location just before the first tile at -1 instead of 0.
    const double x = std::floor(cross(location, unitY) / tileArea);
    const double y = std::floor(cross(unitX, location) / tileArea);
    return isCoordinate(x) && isCoordinate(y) ? Vec2(static_cast<float>(x), static_cast<float>(y)) : kNoTile;
}

#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

namespace quarn2d {
class QNDictionary;
}

// How a land's grid lies on the map. Locations are in the land's own frame, which starts at the outer corner of its
// first tile.
class MergeLandCoordCfg : public Ref {
public:
    // The angle between a direction and the horizontal, 0 to 90.
    static float getAcuteAngleDegrees(float angle);

    explicit MergeLandCoordCfg(const quarn2d::QNDictionary* entry);

    // Where the frame starts on the map, and the step from one tile to the next.
    const Vec2& getOrigin() const { return origin; }
    const Vec2& getUnitX() const { return unitX; }
    const Vec2& getUnitY() const { return unitY; }
    Vec2 getTileSize() const { return unitX + unitY; }

    // Two whole numbers; (−1, −1), which is no tile, when the two steps span no grid.
    Vec2 getTilePosByLocation(const Vec2& location) const;
    // The tile's centre.
    Vec2 getLocationByTilePos(const Vec2& tile) const { return unitX * (tile.x + 0.5f) + unitY * (tile.y + 0.5f); }

private:
    Vec2 origin;
    Vec2 unitX;
    Vec2 unitY;
};

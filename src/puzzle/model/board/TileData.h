#pragma once

#include "puzzle/model/config/TileCfg.h"
#include "puzzle/model/records/MoveInfo.h"

// A tile in play. It has its own copies of the configured layers, so that hits leave the level as it was written.
class TileData : public TileCfg {
public:
    explicit TileData(const TileCfg& cfg);

    // Whether no wall keeps an element from being swapped across that side.
    bool isExchangable(ExchangeDirection direction) const;
    // Whether neither a bush nor a curtain hides the element.
    bool isMatchable() const;
    bool isMatchableDisplay() const;
    // An entry tile without a soft wall on the side that elements come from.
    bool isNoSoftWallEnter() const;
    // Whether the tile's gravity lets an element leave towards, or arrive from, a direction of the board.
    bool isGravityMoveTo(TileDirection direction) const;
    bool isGravityMoveFrom(TileDirection direction) const { return !isGravityMoveTo(direction); }

    void setEnterRule(EnterRuleCfg* rule);
    void setTileCover(TileCover* newCover) { cover = newCover; }

    // An element that enters right behind a falling one takes over its speed.
    void resetEnterSpeed(float speed = MoveInfo::kMoveSpeedStart, float gravity = MoveInfo::kGravityStart);
    float getEnterSpeed() const { return enterSpeed; }
    float getEnterSpeedGravity() const { return enterSpeedGravity; }

    // Whether a single bomb is already on its way to this free tile.
    bool getIsEmptyLockOn() const { return isEmptyLockOn; }
    void setIsEmptyLockOn(bool value) { isEmptyLockOn = value; }

private:
    float enterSpeed = MoveInfo::kMoveSpeedStart;
    float enterSpeedGravity = MoveInfo::kGravityStart;
    bool isEmptyLockOn = false;
};

/*
 * Builds a playable tile from its configuration and answers what its walls, covers and gravity
 * allow. The constructor copies the layers once; the queries then read those copies and turn
 * directions through TileConvert.
 */
#include "puzzle/model/board/TileData.h"

#include "puzzle/model/board/TileConvert.h"

namespace {

// An empty layer becomes null, so a tile starts with only the layers that hold something. Later
// hits can still empty a layer, hence the isEmpty tests beside the null tests.
template <class Layer> RefPtr<Layer> copyUnlessEmpty(const Layer* layer) {
    return layer && !layer->isEmpty() ? makeRef<Layer>(*layer) : nullptr;
}

}

TileData::TileData(const TileCfg& cfg) : TileCfg(cfg.getTileType(), cfg.getTileGravity(), cfg.getTilePos()) {
    if (cfg.getTileGenerator()) generator = makeRef<TileGenerator>(cfg.getEnterRuleID());
    link = copyUnlessEmpty(cfg.getTileLink());
    tileUnion = copyUnlessEmpty(cfg.getTileUnion());
    cover = copyUnlessEmpty(cfg.getTileCover());
    above = copyUnlessEmpty(cfg.getTileAbove());
    under = copyUnlessEmpty(cfg.getTileUnder());
    portal = copyUnlessEmpty(cfg.getTilePortal());
    wall = copyUnlessEmpty(cfg.getTileWall());
    curtain = copyUnlessEmpty(cfg.getTileCurtain());
}

bool TileData::isExchangable(ExchangeDirection direction) const {
    // A direction without a step is let through before getSide, which can't take it.
    return !wall || tilePos.step(direction) == tilePos || wall->isEmpty(TileConvert::getSide(direction));
}

bool TileData::isMatchable() const { return !(above && above->isBush()) && !(curtain && !curtain->isEmpty()); }

bool TileData::isMatchableDisplay() const {
    return !(above && above->isBushDisplay()) && !(curtain && !curtain->isEmptyDisplay());
}

bool TileData::isNoSoftWallEnter() const {
    if (tileType != TileType::Entry) return false;
    TilePos source = TileConvert::transformTilePos(tileGravity, TileDirection::Up, tilePos);
    // The source equals the tile itself when the gravity is none of the four; there is then no
    // side to test.
    return !wall || source == tilePos || !wall->canClearWall(TileConvert::getDirection(tilePos, source));
}

bool TileData::isGravityMoveTo(TileDirection direction) const {
    TilePos downhill = TileConvert::transformTilePos(tileGravity, TileDirection::Down, {});
    TilePos step = TilePos().step(direction);
    // The dot product with the downhill step. Under gravity Down, which is (1, 0), DownRight (1,
    // 1) gives 1 and passes, while Right (0, 1) gives 0 and fails, so sideways counts as a way to
    // arrive from.
    return step.row * downhill.row + step.col * downhill.col > 0;
}

void TileData::setEnterRule(EnterRuleCfg* rule) {
    // A tile configured without a generator gets one here, so that the rule has a place to go.
    if (!generator) generator = makeRef<TileGenerator>(0);
    generator->setEnterRuleCfg(rule);
}

void TileData::resetEnterSpeed(float speed, float gravity) {
    enterSpeed = speed;
    enterSpeedGravity = gravity;
}

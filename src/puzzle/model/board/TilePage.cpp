/*
 * Sets up a page from its configuration and answers simple questions about single cells. The
 * constructor places the window, then fills the maps of tiles, elements and minecarts, and checks
 * the layout last. The queries look a cell up in those maps and treat a missing tile or layer as a
 * plain no. Several come in pairs, one for the real state and one for what is shown, and the two
 * can differ while a change is still being displayed.
 */
#include "puzzle/model/board/TilePage.h"

#include "puzzle/model/config/LevelCfg.h"
#include "puzzle/model/config/TilePageCfg.h"
#include "puzzle/model/elements/ElementWeeder.h"
#include "puzzle/model/play/Minecart.h"
#include "puzzle/model/records/MatchHintGroup.h"

namespace {

// Takes the getter as a member pointer, so that the null test for the tile stands in one place for
// all layers.
template <class Layer> Layer* layerOf(const TileData* tile, Layer* (TileCfg::*get)() const) {
    return tile ? (tile->*get)() : nullptr;
}

}

TilePage::TilePage(const TilePageCfg* cfg, const LevelCfg* levelCfg)
    : tilePageCfg(cfg), levelCfg(levelCfg), bounds(cfg->getBounds()) {
    // With fewer than two check points the window starts at the top left of the bounds, so front()
    // is not called on an empty list.
    moveWindowTo(getTotalCheckPointCount() < 2 ? bounds.first : getCheckPoints().front());
    initTiles();
    initElements();
    initMinecarts();
    checkInitElements();
}

TilePage::~TilePage() {
    // This has to happen in the destructor's body, because the members give up their own
    // references only after it.
    for (Element* bomb : bombs) bomb->clearMatchInfo();
}

void TilePage::initTiles() {
    tiles.reserve(tilePageCfg->getTileCfgs().size());
    // The key is taken over from the configuration and must equal the position's getKey, since
    // getTileAt searches by that.
    for (const auto& [key, cfg] : tilePageCfg->getTileCfgs()) tiles.set(key, makeRef<TileData>(*cfg));
}

void TilePage::initMinecarts() {
    for (const auto& [key, cfg] : tilePageCfg->getMinecartCfgs()) {
        // A configuration can be listed under keys other than its own. Only the entry under its
        // own key builds the minecart; otherwise one cart could be built several times, each with
        // its own state.
        if (key != cfg->getKey()) continue;
        auto minecart = makeRef<Minecart>(cfg.get());
        // All cells of the area share one object, so whatever is counted through one cell shows at
        // the others.
        for (TilePos pos : minecart->getArea()) minecarts.set(pos.getKey(), minecart);
    }
}

int TilePage::getPosRow() const { return tilePageCfg->getPosRow(); }
int TilePage::getPosCol() const { return tilePageCfg->getPosCol(); }
bool TilePage::isShowGravityWind() const { return tilePageCfg->getIsShowGravityWind(); }

TileWall* TilePage::getTileWallAt(TilePos pos) const { return layerOf(getTileAt(pos), &TileCfg::getTileWall); }
TileLink* TilePage::getTileLinkAt(TilePos pos) const { return layerOf(getTileAt(pos), &TileCfg::getTileLink); }
TileCover* TilePage::getTileCoverAt(TilePos pos) const { return layerOf(getTileAt(pos), &TileCfg::getTileCover); }
TileAbove* TilePage::getTileAboveAt(TilePos pos) const { return layerOf(getTileAt(pos), &TileCfg::getTileAbove); }
TileUnder* TilePage::getTileUnderAt(TilePos pos) const { return layerOf(getTileAt(pos), &TileCfg::getTileUnder); }
TileUnion* TilePage::getTileUnion(TilePos pos) const { return layerOf(getTileAt(pos), &TileCfg::getTileUnion); }
TileCurtain* TilePage::getTileCurtain(TilePos pos) const { return layerOf(getTileAt(pos), &TileCfg::getTileCurtain); }

std::optional<TilePos> TilePage::getStartPosByTileUnderAt(TilePos pos) const {
    const TileUnder* under = getTileUnderAt(pos);
    // No value can mean that there is no layer, or that the layer has no start position.
    return under ? under->getStartPos() : std::nullopt;
}

bool TilePage::isTileMatchable(TilePos pos) const {
    const TileData* tile = getTileAt(pos);
    // This tells nothing about an element: a free cell can be matchable too.
    return tile && tile->isMatchable() && !isUnderMinecart(pos);
}

bool TilePage::isTileMatchableDisplay(TilePos pos) const {
    const TileData* tile = getTileAt(pos);
    return tile && tile->isMatchableDisplay() && !isUnderMinecart(pos);
}

bool TilePage::isUnderMinecart(TilePos pos) const {
    const Minecart* minecart = getMinecart(pos);
    // Goes by the goal as displayed, even for isTileMatchable, so a cart keeps hiding its cells
    // until the display is complete.
    return minecart && !minecart->isCarGoalDisplayComplete();
}

bool TilePage::isUnderCurtain(TilePos pos) const {
    const TileCurtain* curtain = getTileCurtain(pos);
    return curtain && !curtain->isEmpty();
}

bool TilePage::isUnderCurtainDisplay(TilePos pos) const {
    const TileCurtain* curtain = getTileCurtain(pos);
    return curtain && !curtain->isEmptyDisplay();
}

bool TilePage::isUnderBush(TilePos pos) const {
    const TileAbove* above = getTileAboveAt(pos);
    return above && above->isBush();
}

bool TilePage::isUnderBushDisplay(TilePos pos) const {
    const TileAbove* above = getTileAboveAt(pos);
    return above && above->isBushDisplay();
}

bool TilePage::isExitTile(TilePos pos) const {
    const TileData* tile = getTileAt(pos);
    return tile && tile->getTileType() == TileType::Exit;
}

bool TilePage::isNormalElement(TilePos pos) const {
    const Element* element = getElementAt(pos);
    return element && element->getType() == ElementType::Normal;
}

bool TilePage::isUnlockElement(TilePos pos) const {
    const Element* element = getElementAt(pos);
    // False for a cell without an element as well, so it doesn't prove that something locked
    // stands there.
    return element && element->getLockLevel() == 0;
}

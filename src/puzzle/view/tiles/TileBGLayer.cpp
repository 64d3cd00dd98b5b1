/*
 * Builds and updates the views that lie below the elements of a page, and finds them again by the
 * key of their position. init() walks the cells; addTile() creates the views that the model calls
 * for and ends in updateTile(), which later changes go through too. Joined pictures are chosen
 * from the model around a cell, less the cells where a cover still spreads. A spread starts on the
 * view of its cell with a picture that joins nothing, so the tiles around must be updated once the
 * invocation reports the end.
 */
#include "puzzle/view/tiles/TileBGLayer.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/tiles/TileBGBorder.h"
#include "puzzle/view/tiles/TileBGNode.h"
#include "puzzle/view/tiles/TileZOrder.h"

namespace {
constexpr TileDirection kSides[] = {TileDirection::Right, TileDirection::Left, TileDirection::Down, TileDirection::Up};

constexpr UISpineAnimationID kWaterJoins{446};
constexpr float kWaterJoinTime = 0.5f;

// Where several neighbours pass the test, the first in the order of kSides wins.
template <class Test> std::optional<TilePos> findNeighbour(TilePos pos, Test test) {
    for (TileDirection side : kSides) {
        if (test(pos.step(side))) return pos.step(side);
    }
    return std::nullopt;
}

bool isRibbon(const TileLink* link) { return link && link->getTileLinkType() == TileLinkType::Ribbon; }
}

TileBGLayer::TileBGLayer() = default;
TileBGLayer::~TileBGLayer() = default;

bool TileBGLayer::init(TilePage* page) {
    if (!page || !Node::init()) return false;
    tilePage = page;
    setContentSize(getPageContentSize(page));
    setOpacityCascading(true);

    // One ring more than the page's bounds, since the outer frame lies in the cells just outside
    // them. tilePage must be set by now, as getPlayedTile() reads it.
    for (TilePos pos : TileArea{page->getBounds().first - TilePos{1, 1}, page->getBounds().last + TilePos{1, 1}}) {
        if (TileData* tile = getPlayedTile(pos)) {
            addTile(tile);
        } else if (TileBGBorder* border = TileBGBorder::create(page->getTilePageCfg(), pos)) {
            addAtCell(this, border, pos, TileZOrder::kBorder);
        }
    }
    return true;
}

TileData* TileBGLayer::getPlayedTile(TilePos pos) const {
    TileData* tile = tilePage->getTileAt(pos);
    return tile && !tile->isEmpty() ? tile : nullptr;
}

void TileBGLayer::addTile(TileData* tile) {
    TilePos pos = tile->getTilePos();
    addAtCell(this, TileBGNode::create(tile), pos, TileZOrder::kTile);

    if (isRibbon(tile->getTileLink())) {
        linkNodes.set(pos.getKey(), addAtCell(this, TileBGLink::create(tile), pos, TileZOrder::kRibbon));
    }
    if (tile->getTileUnion() && !tile->getTileUnion()->isEmpty()) {
        unionNodes.set(pos.getKey(), addAtCell(this, TileBGUnion::create(tile), pos, TileZOrder::kBowKnotLine));
    }
    if (const TileCover* cover = tile->getTileCover(); cover && !cover->isEmpty()) {
        TileBGCover* view = addCover(tile, TileZOrder::kCover);
        if (cover->getTileCoverType() == TileCoverType::Conveyor) view->reloadConveyor(getPreConveyorPos(pos));
    }
    // A statue can lie on several tiles; the view goes to its start tile, so that it is drawn
    // once.
    if (const TileUnder* under = tile->getTileUnder(); under && !under->isEmpty() && under->getStartPos() == pos) {
        underNodes.set(pos.getKey(), addAtCell(this, TileBGUnder::create(tile), pos, TileZOrder::kStatue));
    }
    // Neighbours without a view yet do no harm here: getSurrounding() asks the model for their
    // covers, and a missing view counts as not spreading.
    updateTile(pos);
}

TileBGCover* TileBGLayer::addCover(TileData* tile, int zOrder) {
    TileBGCover* view = addAtCell(this, TileBGCover::create(tile), tile->getTilePos(), zOrder);
    coverNodes.set(tile->getPosKey(), view);
    return view;
}

void TileBGLayer::updateTile(TilePos pos) {
    TileData* tile = getPlayedTile(pos);
    if (!tile) return;
    if (TileBGLink* link = linkNodes.get(pos.getKey())) link->reloadRibbon(getPreRibbonPos(pos));
    if (TileBGUnion* lines = getTileBGUnionAt(pos)) lines->reload();

    if (const TileCover* cover = tile->getTileCover()) {
        TileCoverType type = cover->getTileCoverType();
        TileBGCover* view = getTileBGCoverAt(pos);
        if (TileBGCover::isSpliced(type)) {
            (view ? view : addCover(tile, TileZOrder::kCover))->reloadSplice(getSurrounding(type, pos));
        } else if (view && type != TileCoverType::Conveyor) {
            // Belts are left out, since reload() draws grass alone and would hide their picture.
            view->reload();
        }
    }
    if (TileBGUnder* statue = getTileBGUnderAt(pos)) statue->reload();
}

void TileBGLayer::updateTilesAround(TilePos pos) {
    for (TilePos cell : TileArea::around(pos, 1)) updateTile(cell);
}

void TileBGLayer::removeTileBGUnder(const TileBGUnder* under) {
    if (under) underNodes.erase(under->getTilePos().getKey());
}

TileBGCover* TileBGLayer::getCoverToSpreadOn(TilePos pos, int zOrder) {
    TileData* tile = getPlayedTile(pos);
    TileBGCover* view = getTileBGCoverAt(pos);
    // A visible cover bars the spread. A view whose picture is hidden is used again, and `zOrder`
    // then has no effect.
    if (!tile || (view && !view->isSpriteEmpty())) return nullptr;
    if (!view) view = addCover(tile, zOrder);
    // Gives endSpread() a sprite to show, made of four outer corners. If a spread already runs
    // here, this changes nothing.
    view->reloadSplice({});
    return view;
}

void TileBGLayer::runWaterSpreadActionAt(TilePos pos, TileBGInvocation invocation) {
    TileBGCover* view = getCoverToSpreadOn(pos, TileZOrder::kCover);
    if (!view) return;
    view->runWaterSpreadAction(std::move(invocation));
    runWaterSpreadLinkAt(pos);
}

void TileBGLayer::runCarpetSpreadActionAt(TilePos pos, TileBGInvocation invocation) {
    Surrounding carpet = getSurroundingForce(TileCoverType::Carpet, pos);
    // With carpet above and to the left but not at the upper left, that corner is inner and a new
    // view starts at kCover. Without such a corner it starts at kSpreadingCarpet, and the end of
    // the spread moves it to kCover.
    bool hasInnerCorner = std::ranges::any_of(kTileQuarters, [&](Quarter each) { return carpet.at(each).isInner(); });
    TileBGCover* view = getCoverToSpreadOn(pos, hasInnerCorner ? TileZOrder::kCover : TileZOrder::kSpreadingCarpet);
    if (view) view->runCarpetSpreadAction(std::move(invocation));
}

void TileBGLayer::runFlowerSpreadActionAt(TilePos pos, TileBGInvocation invocation) {
    TileData* tile = getPlayedTile(pos);
    const TileCover* cover = tile ? tile->getTileCover() : nullptr;
    if (!cover || cover->getTileCoverType() != TileCoverType::Flower) return;
    // A flower may spread over a visible one, which getCoverToSpreadOn() would refuse, so the view
    // is fetched or added directly.
    if (!getTileBGCoverAt(pos)) addCover(tile, TileZOrder::kCover)->reloadSplice({});
    getTileBGCoverAt(pos)->runFlowerSpreadAction(std::move(invocation));
    // Redraws the neighbours as if this flower were not there yet, since getSurrounding() skips it
    // while its model is marked as spreading.
    if (cover->getIsSpreading()) updateTilesAround(pos);
}

void TileBGLayer::runWaterSpreadLinkAt(TilePos pos) {
    // Neighbours whose own water still spreads count as well, so two that arrive together are
    // joined too.
    Surrounding water = getSurroundingForce(TileCoverType::Water, pos);
    for (Quarter quarter : kTileQuarters) bridgeWaterAt(pos, quarter, water.at(quarter));

    for (TileDirection side : kSides) {
        TilePos offset = TilePos().step(side);
        if (!water.has(offset)) continue;
        Vec2 edge = pos.getTilePosition(getContentSize().height) + screenOffset(offset) * (tileSide() / 2);
        auto* splash = addSkeleton(this, BoardSkeletons::SwanAni, edge, TileZOrder::kCover);
        playAndRemove(splash, kWaterJoins, kWaterJoinTime);
    }
}

// Where the new water is the third of four cells around a corner, that corner is shown rounded towards the dry one
// until the tiles have their final pictures.
void TileBGLayer::bridgeWaterAt(TilePos pos, Quarter quarter, Surrounding::Corner corner) {
    // With one wet neighbour or none there is nothing to round, and with three the corner is wet
    // on all sides.
    if (corner.vertical + corner.horizontal + corner.diagonal != 2) return;
    // The place of the dry cell as seen from the corner point, not from this cell. In the upper
    // left quarter {-1, -1}, with water above and diagonally but not to the left, it is {1, -1},
    // the lower left, and the frame is Splice/Water_15.png.
    Quarter dry{
        {quarter.diagonal.row * (corner.horizontal ? 1 : -1), quarter.diagonal.col * (corner.vertical ? 1 : -1)}};
    std::string frame = TileBGCover::getSpliceFrameName(TileCoverType::Water, dry, {true, true, false});

    Sprite* bridge = addSprite(this, frame, pos.getTilePosition(getContentSize().height), TileZOrder::kCover);
    bridge->setAnchorPoint(quarter.anchor());
    bridge->setOpacity(0);
    // Delay and fade add up to 0.3 seconds, as long as the water spreads, so the bridge goes when
    // the new cover is shown.
    bridge->runAction(sequence({delay(0.2f), fadeIn(0.1f), removeSelf()}));
}

bool TileBGLayer::isTileBGCoverSpreading(TilePos pos) const {
    return getTileBGCoverAt(pos) && getTileBGCoverAt(pos)->isSpreading();
}

bool TileBGLayer::isTileCoverSpreading(TilePos pos) const {
    return tilePage->getTileCoverAt(pos) && tilePage->getTileCoverAt(pos)->getIsSpreading();
}

bool TileBGLayer::hasCoverAt(TileCoverType type, TilePos pos) const {
    if (type == TileCoverType::Water) return tilePage->hasWaterAt(pos);
    // Whatever is neither water nor carpet is taken for a flower, so pass spliced types alone.
    return type == TileCoverType::Carpet ? tilePage->hasCarpetAt(pos) : tilePage->hasFlowerAt(pos);
}

Surrounding TileBGLayer::getSurrounding(TileCoverType type, TilePos pos) const {
    return {pos, [&](TilePos cell) {
                // Flowers go by the mark in the model, the others by the running view: a flower
                // that spreads over an old one plays its animation too, yet counts as whole.
                bool isSpreading =
                    type == TileCoverType::Flower ? isTileCoverSpreading(cell) : isTileBGCoverSpreading(cell);
                return hasCoverAt(type, cell) && !isSpreading;
            }};
}

Surrounding TileBGLayer::getSurroundingForce(TileCoverType type, TilePos pos) const {
    return {pos, [&](TilePos cell) { return hasCoverAt(type, cell); }};
}

std::optional<TilePos> TileBGLayer::getPreConveyorPos(TilePos pos) const {
    return findNeighbour(pos, [&](TilePos cell) {
        const TileCover* belt = tilePage->getTileCoverAt(cell);
        return belt && belt->isConveyor() && belt->getTileCoverLevel() == 0 && belt->getNextPos() == pos;
    });
}

std::optional<TilePos> TileBGLayer::getPreRibbonPos(TilePos pos) const {
    return findNeighbour(pos, [&](TilePos cell) {
        const TileLink* link = tilePage->getTileLinkAt(cell);
        return isRibbon(link) && link->getNextPos() == pos;
    });
}

// Ends at a ribbon without a next tile or at a tile without a link view. In a loop that is shorter
// than the number of links some are visited again, so `visit` must bear repeated calls.
void TileBGLayer::walkRibbon(TilePos from, void (TileBGLink::*visit)()) {
    std::optional<TilePos> pos = from;
    // A ribbon that closes on itself has been seen whole after so many steps.
    for (std::size_t steps = 0; pos && steps < linkNodes.size(); ++steps) {
        TileBGLink* link = linkNodes.get(pos->getKey());
        if (!link) return;
        (link->*visit)();
        pos = link->getNextLinkTilePos();
    }
}

void TileBGLayer::fadeOutLinkAt(TilePos pos, bool fast) {
    if (TileBGLink* link = linkNodes.get(pos.getKey())) link->runHideAction(fast);
}

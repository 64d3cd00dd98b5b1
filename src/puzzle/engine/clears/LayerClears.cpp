/*
 * Lowers the layers around the elements, such as bushes, covers, walls and curtains. The model
 * changes at once, while the views follow in delayed steps that redraw the cell, free what lay
 * beneath or check it again. A cell hit from above stays in the registry's clearingPosKeys from
 * clearTileAbove until didClearTileAbove, so the two must stay paired. The spread methods go the
 * other way: they put water, carpet or flowers on the ground and hand the page a callback which
 * redraws the cells.
 */
#include "puzzle/engine/clears/LayerClears.h"

#include "puzzle/model/board/TileConvert.h"
#include "puzzle/view/overlays/TileAboveLayer.h"
#include "puzzle/view/tiles/TileBGLayer.h"

namespace {
// From the start of its effect until the picture of a layer changes.
constexpr float kBushStayTime = 1;
// Used twice: for the redraw after a hit, and for how long released grass stays on screen.
constexpr float kGrassChangeTime = 0.13f;
constexpr float kWallChangeTime = 0.09f;
}

void LayerClears::clearTileAbove(TilePos cell, bool isSpecial) const {
    TileAbove* above = board().getTileAboveAt(cell);
    if (!above || above->isEmptyDisplay()) return;
    registry().clearingPosKeys.insert(cell.getKey());

    // Read before the hit, since the clear lowers it and the bush effect needs the level from
    // before.
    const int levelBefore = above->getTileAboveDisplayLevel();
    isSpecial ? board().clearTileAboveSpecialAt(cell) : board().clearTileAboveAt(cell);
    if (const RefPtr bush = overlays().getTileAboveBush(cell)) {
        overlays().updateTile(cell);
        effects().playAnimationBush(bush, levelBefore);
        bush->runBreezeAnim();
    }
    if (above->isEmptyDisplay()) didRemoveTileAbove(cell, above);
    after(kTimeExtraClearDelay, &LayerClears::didClearTileAbove, cell);
}

// Takes the bush out of the overlay's records at once, though its view stays a second longer. For
// a large element it calls clearTileAbove on each of its cells, which can lead back here. That
// comes to an end because a cell whose layer is already empty returns at the top of
// clearTileAbove.
void LayerClears::didRemoveTileAbove(TilePos cell, TileAbove* above) const {
    if (goal().canCollect(above)) {
        goal().collectItem(above);
        flights().didFinishCollectGoalAbove(above);
    }
    if (TileAboveBush* bush = overlays().getTileAboveBush(cell)) {
        bush->runAction(sequence({delay(kBushStayTime), removeSelf()}));
        overlays().removeTileAboveBush(cell);
    }

    // Held by reference, because freeSwan may clear the element and the node is still read
    // afterwards.
    const RefPtr node = views().getElementAt(cell);
    if (!node) return;
    freeSwan(node);
    // A large element comes to light as a whole.
    if (node->getElement()->isSingleTile()) return;
    for (TilePos covered : node->getElement()->getCells()) clearTileAbove(covered, true);
}

// The second half of clearTileAbove. It looks the element up again by its cell, since the board
// may have changed during the delay.
void LayerClears::didClearTileAbove(TilePos cell) const {
    registry().clearingPosKeys.erase(cell.getKey());
    ElementNode* node = views().getElementAt(cell);
    if (!node) return;

    // A shot or a flying bomb may have chosen it since the bush was hit.
    const bool isTarget = node->getElement()->getMatchStatus() == MatchStatus::Matched;
    // An opened shooter may be waiting for its targets. If it were free, gems would fall into its cells.
    const bool isOpened = node->getElement()->isDisplayEmpty();
    if (!isTarget && !isOpened && !registry().isClearingAt(node->getTilePos())) {
        setFree(node->getElement());
        // A rainbow's ray may have lit it just after the bush had gone.
        node->stopRainbowShineAction();
        if (node->getElement()->isNormalElement()) node->updateElementSprite();
    }
    // The check follows only if repair returns false and no level is left. After the first of two
    // hits the element is still covered, so it is not checked yet.
    if (!repair(node->getTilePos()) && board().getTileAboveAt(cell)->isEmptyDisplay()) {
        after(kTimeExtraClearDelay, &ClearWork::checkElementAfterClear, node);
    }
}

void LayerClears::breezeTileAbove(TilePos cell) const {
    TileAboveBush* bush = overlays().getTileAboveBush(cell);
    if (bush && board().isUnderBushDisplay(cell)) bush->runBreezeAnim();
}

void LayerClears::clearTileCover(TilePos cell, bool isSpecial) const {
    TileCover* cover = board().getTileCoverAt(cell);
    TileBGCover* view = ground().getTileBGCoverAt(cell);
    // A cover whose view is still spreading takes no hit. A missing view does not prevent one.
    if (!cover || cover->isEmptyDisplay() || (view && view->isSpreading())) return;

    // Kept from before the clear, because the branches below must follow the cover that was hit.
    const TileCoverType type = cover->getTileCoverType();
    if (type == TileCoverType::Grass) effects().playAnimationGrass(view);
    if (type == TileCoverType::Flower) effects().playAnimationFlower(view);
    isSpecial ? board().clearTileCoverSpecialAt(cell) : board().clearTileCoverAt(cell);

    if (type == TileCoverType::Grass) {
        after(kGrassChangeTime, &TileBGLayer::updateTile, &ground(), cell);
    } else if (type == TileCoverType::Flower) {
        collectCover(cover);
        ground().updateTilesAround(cell);
    } else {
        ground().updateTile(cell);
    }
    if (board().isTileUnderCanCollected(cell)) collectStatue(cell);
}

void LayerClears::collectCover(TileCover* cover) const {
    if (!goal().canCollect(cover)) return;
    goal().collectItem(cover);
    flights().didFinishCollectGoalCover(cover);
}

// A statue may reach over several cells, so its model and view are looked up at its start, or at
// the cell itself if no start is known. The goal is asked before the board forgets the statue, and
// the reference keeps the view alive between its removal from the ground's records and from its
// parent.
void LayerClears::collectStatue(TilePos cell) const {
    const TilePos start = board().getStartPosByTileUnderAt(cell).value_or(cell);
    const TileUnder* statue = board().getTileUnderAt(start);
    const RefPtr view = ground().getTileBGUnderAt(start);
    if (view && goal().canCollect(statue)) {
        effects().playAnimationStatue(view);
        goal().collectItem(statue);
        ground().removeTileBGUnder(view);
        view->removeFromParent();
    }
    board().clearAllTileUnderAt(cell);
    // The caller sees to the redraw of the hit cell, so only a start elsewhere needs its own.
    if (start != cell) ground().updateTile(start);
}

void LayerClears::clearTileWall(TilePos cell, TileDirection side, bool isSpecial) const {
    TileWall* wall = board().getTileWallAt(cell);
    if (!wall || !TileConvert::isStraightDirection(side) || !wall->canClearWall(side)) return;

    effects().playAnimationWallClear(overlays().getTileAboveWall(cell), side);
    isSpecial ? wall->clearWallSpecial(side) : wall->clearWall(side);
    // A wall stands between cells, so the neighbours are redrawn too. The redraw waits, but repair
    // works at once on the changed board.
    after(kWallChangeTime, &LayerClears::updateWallsAround, cell);
    repair(cell);
}

void LayerClears::updateWallsAround(TilePos cell) const {
    for (TilePos near : TileArea::around(cell, 1)) overlays().updateTile(near);
}

// Accepts any piece of a curtain and works on the one at its start. The model is lowered here by
// the whole count, but the display only in didClearTileCurtain. The view calls that through
// onClearStep; without a view it runs directly with the full count.
void LayerClears::clearTileCurtain(TileCurtain* curtain, bool isSpecial) const {
    if (!curtain || curtain->isEmpty()) return;
    TileCurtain* head = board().getTileCurtain(curtain->getStartPos());
    const int count = isSpecial ? board().clearCurtainSpecial(head) : board().clearCurtain(head);

    TileAboveCurtain* view = overlays().getTileAboveCurtain(curtain->getStartPos());
    if (!view) return didClearTileCurtain(head, count);
    view->readyRunClearAction(count);
    // Binds a copy of this object, as callers may use a temporary LayerClears that is gone before
    // the animation ends. One callback does for later hits too, because the view passes the
    // curtain and the count with each step.
    if (!view->onClearStep) view->onClearStep = std::bind_front(&LayerClears::didClearTileCurtain, *this);
    view->runClearAction();
}

void LayerClears::didClearTileCurtain(TileCurtain* curtain, int count) const {
    if (!curtain || count <= 0) return;
    const TilePos start = curtain->getStartPos();
    TileCurtain* head = board().getTileCurtain(start);
    const std::optional<TilePos> oldEnd = head->getLastPosDisplay();
    if (!oldEnd) return;

    for (int i = 0; i < count; ++i) board().clearCurtainDisplay(head);
    if (head->isEmptyDisplay()) collectCurtain(head);

    const std::optional<TilePos> newEnd = head->getLastPosDisplay();
    const TileDirection back = TileConvert::getDirection(*oldEnd, start);
    // Walks from the old end towards the start and stops before the new end. If the curtain
    // reached 3 cells from its start and now reaches 1, the cells at distances 3 and 2 are
    // uncovered. Without a new end the comparison never matches, so the test for the start ends
    // the loop once that cell is uncovered as well.
    for (TilePos cell = *oldEnd; cell != newEnd; cell = cell.step(back)) {
        didUncover(cell);
        if (cell == start) break;
    }
}

void LayerClears::collectCurtain(TileCurtain* curtain) const {
    // The reference keeps the view alive for its last animation after the overlay has let go of
    // it.
    const RefPtr view = overlays().getTileAboveCurtain(curtain->getStartPos());
    overlays().removeTileAboveCurtain(curtain->getStartPos());
    const bool isWanted = goal().canCollect(curtain);
    if (isWanted) goal().collectItem(curtain);

    if (!view) return;
    if (!isWanted) return view->runDisappearAction();
    view->runCollectAction();
    flights().moveToGoalCurtainAction(view, curtain);
}

void LayerClears::didUncover(TilePos cell) const {
    if (!repair(cell)) checkElementAfterClear(views().getElementAt(cell));
    // Looked up again, because the repair or the check may have changed what stands on the cell.
    freeSwan(views().getElementAt(cell));
}

// Null is allowed, so a lookup can be passed straight in. One side is enough, but the cell there
// must be matchable as well as have water.
void LayerClears::freeSwan(ElementNode* node) const {
    if (!node || !node->getElement()->isSwan()) return;
    auto leadsToWater = [&](TileDirection side) {
        const TilePos beside = node->getTilePos().step(side);
        return board().hasWaterAt(beside) && board().isTileMatchable(beside);
    };
    if (std::ranges::none_of(kTileSides, leadsToWater)) return;
    SoundManager::playEffect(SoundEffect::Swan);
    controller.clearElementDirect(node);
}

// The picture of grass stays for a moment after its last hit. What spreads there already grows over it, in a view of
// its own.
void LayerClears::releaseGrass(TilePos cell) const {
    TileBGCover* grass = ground().getTileBGCoverAt(cell);
    if (!grass || grass->isSpriteEmpty()) return;
    grass->runAction(sequence({delay(kGrassChangeTime), removeSelf()}));
    ground().removeTileBGCover(cell);
}

void LayerClears::spreadWaterTo(TilePos cell) const {
    if (!board().spreadWaterTo(cell)) return;
    releaseGrass(cell);
    page().checkSwanSurrounding(cell);
    page().runWaterSpreadActionAt(cell, updateTileAfterSpread());
}

void LayerClears::spreadCarpetTo(TilePos cell) const {
    if (!board().spreadCarpetTo(cell)) return;
    releaseGrass(cell);
    page().runCarpetSpreadActionAt(cell, updateTileAfterSpread());
    // Looked up only after the board has changed, so that the goal is asked about the cover that
    // now lies there.
    collectCover(board().getTileCoverAt(cell));
}

void LayerClears::spread(Covers covers, TilePos cell) const {
    if (covers.water) spreadWaterTo(cell);
    if (covers.carpet) spreadCarpetTo(cell);
}

void LayerClears::spreadAfter(float seconds, Covers covers, TilePos cell) const {
    if (covers.water || covers.carpet) after(seconds, &LayerClears::spread, covers, cell);
}

void LayerClears::explodeFlowerAt(TilePos cell) const {
    const TileArea bed = TileArea::around(cell, 1);
    int count = 0;
    for (TilePos near : bed) {
        // In a window that the player has left, nobody could pick it for the goal.
        const bool isInReach = board().isTileActive(near) || board().isInRemainWindow(near);
        // Adds up what the board reports for each cell. One out of reach adds nothing and gets no
        // flower.
        if (isInReach) count += board().spreadFlowerTo(near);
    }

    play().clearFlowerNum();
    goal().increaseGoalItem(GoalID::Flower, count);
    flights().didFinishCollectGoalCover(makeValue<TileCover>(TileCoverType::Flower, TileCover::kFlowerLevel));
    for (TilePos near : bed) page().runFlowerSpreadActionAt(near, updateTileAfterSpread());
}

std::function<void(TilePos)> LayerClears::updateTileAfterSpread() const {
    // Holds a pointer to the ground layer, which must therefore outlive the callback.
    return std::bind_front(&TileBGLayer::updateTilesAround, &ground());
}

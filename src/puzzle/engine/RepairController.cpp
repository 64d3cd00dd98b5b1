/*
 * Refills free cells and lets elements fall on one page, keeping the model and the view layer in
 * step. refill first lets the element in a cell fall, then looks for a successor in a fixed order:
 * a new one at an entry tile, one through a portal, one from a neighbouring cell. For a neighbour
 * it calls itself on that cell, so a request travels upstream until something moves. A move only
 * records a path and a status and registers the view as moving, entering or leaving; the motion
 * itself happens elsewhere.
 */
#include "puzzle/engine/RepairController.h"

#include "framework/core/QNRandom.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/model/search/RefillReach.h"
#include "puzzle/view/BoardZOrder.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "puzzle/view/elements/ElementNodeFactory.h"
#include "puzzle/view/overlays/TileAboveBush.h"
#include "puzzle/view/overlays/TileAboveLayer.h"
#include "puzzle/view/overlays/TileAbovePortal.h"

#include <algorithm>
#include <array>

namespace {
using enum TileDirection;
using quarn2d::QNRandom;

// The neighbour of a tile, and a direction of the board, as its gravity sees them.
TilePos beside(const TileData* tile, TileDirection way) {
    return TileConvert::transformTilePos(tile->getTileGravity(), way, tile->getTilePos());
}

TileDirection onBoard(const TileData* tile, TileDirection way) {
    return TileConvert::transformDirection(tile->getTileGravity(), way);
}

// The first that passes the test, when they are tried in a random order.
template <std::size_t size, class Test>
std::optional<TileDirection> findByChance(std::array<TileDirection, size> ways, Test test) {
    for (int left = size; left > 0; --left) {
        const int drawn = QNRandom::randomIntBetween(0, left - 1);
        if (test(ways[drawn])) return ways[drawn];
        // The last live entry replaces the failed one, so a way is tested at most once. With
        // {Down, Up, Left, Right} and 1 drawn, Up fails, Right takes its place, and the next draw
        // is among Down, Right and Left.
        ways[drawn] = ways[left - 1];
    }
    return std::nullopt;
}
}

RepairController::RepairController(TilePage* page, TilePageLayer* layer) : tilePage(page), pageLayer(layer) {}

RepairController::~RepairController() = default;

bool RepairController::repairAllElements() {
    bool hasMoved = false;
    // With |= refill runs for each cell even after one has moved; || would stop at the first
    // success.
    for (TilePos cell : tilePage->getCurrentWindow()) hasMoved |= refill(cell);
    return hasMoved;
}

bool RepairController::repairElementAt(TilePos pos) {
    if (refill(pos)) return true;
    refillBelow(pos);
    return false;
}

// The free cells below may have been waiting for what stood here. Now that it will not come, a gem may slide in.
void RepairController::refillBelow(TilePos pos) {
    // Gravity can differ from tile to tile, so going down may lead in a circle. The passed cells
    // end the walk then.
    RepairIgnoreList passed;
    for (const TileData* tile = tilePage->getTileAt(pos); tile; tile = tilePage->getTileAt(pos)) {
        passed.addIgnoreTilePos(pos);
        pos = beside(tile, Down);
        if (passed.isContain(pos) || tilePage->getElementAt(pos) || refill(pos)) return;
    }
}

bool RepairController::refill(TilePos pos) {
    if (!pageLayer || !tilePage->isTileFallable(pos)) return false;
    const ElementLayer* views = pageLayer->getElementLayer();
    ElementNode* node = views->getElementAt(pos);
    if (node) {
        if (!checkElementMove(node)) {
            pageLayer->checkElementToExit(node);
            return false;
        }
        // The cell can be full again already: when the element went through a portal,
        // receiveThroughPortal has repaired the entrance behind it.
        if (views->getElementAt(pos)) return true;
    } else if (const Element* standIn = tilePage->getElementAt(pos)) {
        // The element that a swap has taken from here may yet come back.
        if (standIn->getMoveStatus() == MoveStatus::Swapping) return false;
    }

    TileData* tile = tilePage->getTileAt(pos);
    // From here on a non-null node means that an element has just left the cell, which makes the
    // result true even if nothing follows it.
    if (!tile) return node;
    // An entry tile never turns to portals or neighbours, not even when it fails to create an
    // element.
    if (tile->isNoSoftWallEnter()) return enterAt(tile) || node;
    if (receiveThroughPortal(tile)) return true;

    const std::optional<TileDirection> supply = findSupply(tile, tile);
    // The neighbour lets its element fall or, if empty, finds its own supply. Its answer is not
    // needed: findSupply has already settled that something can come from there.
    if (supply) refill(pos.step(*supply));
    return supply || node;
}

// The path has two points: the cell above the tile, as its gravity goes, and the tile itself.
// letIn adds the second, so the first must be recorded before.
bool RepairController::enterAt(TileData* tile) {
    ElementNode* node = createElementAt(tile);
    if (!node) return false;
    const TilePos start = beside(tile, Up);
    node->getElement()->addMovePath(start, getPageHeight());
    node->getElement()->setMoveSpeed(tile->getEnterSpeed(), tile->getEnterSpeedGravity());
    tile->resetEnterSpeed();
    letIn(node, start.getTilePosition(getPageHeight()));
    pageLayer->getTileAboveLayer()->runEnterRotateAction(tile->getTilePos());
    return true;
}

ElementNode* RepairController::createElementAt(const TileData* tile) const {
    const bool isWon = pageLayer->getGameData()->getGoal()->isCompleted();
    return ElementNodeFactory::createElement(isWon ? tilePage->createElementAtWhenSuccess(tile)
                                                   : tilePage->createElementAt(tile));
}

// The element must already carry the position of its cell, because that ends its path and no call
// here names the cell. The view starts outside, though the model counts the cell as taken from now
// on.
void RepairController::letIn(ElementNode* node, const Vec2& start) {
    Element* element = node->getElement();
    node->setAnchorPoint({0.5f, 0.5f});
    node->setPosition(start);
    pageLayer->getElementLayer()->addWaitingElementNode(node);
    tilePage->setElement(element);
    element->setStatus(MoveStatus::Entering);
    element->addMovePath(element->getTilePos(), getPageHeight());
    pageLayer->addEnteringElementNode(node);
}

// True when an element has come through, or will.
bool RepairController::receiveThroughPortal(TileData* tile) {
    const TilePortal* portal = tile->getTilePortal();
    if (!portal || !portal->isOutPortal()) return false;
    const TilePos from = portal->getOtherInPos();
    TileData* entrance = tilePage->getTileAt(from);
    if (!entrance || !tilePage->isTileFallable(from)) return false;

    ElementNode* source = pageLayer->getElementLayer()->getElementAt(from);
    if (source && !source->getElement()->isFallable()) return false;
    if (!source || source->isEmpty() || !source->getElement()->isStatusExchangeable()) {
        // Nothing moves in this case. The sides are those of the entrance, but the diagonals are
        // chosen by the gravity of the exit.
        return findSupply(entrance, tile).has_value();
    }
    passThroughPortal(source, entrance, tile);
    repairElementAt(from);
    return true;
}

// The element slides out of one tile while a copy of it slides into the other.
void RepairController::passThroughPortal(ElementNode* source, TileData* entrance, TileData* exit) {
    // Keeps the view alive while moveElementToTileClipping takes it out of its layer and parent.
    RefPtr<ElementNode> leaving = source;
    const float speed = std::max(entrance->getEnterSpeed(), exit->getEnterSpeed());
    // How far the element is already off its cell, turned from the entrance's gravity to that of
    // the exit. The copy starts with the same lead; for an element exactly on its cell it is zero,
    // and the copy starts one cell above the exit.
    const Vec2 headStart = TileConvert::transformGravityVector(
        entrance->getTileGravity(), exit->getTileGravity(),
        source->getPosition() - entrance->getTilePos().getTilePosition(getPageHeight()));

    Element* copy = source->getElement()->createCopy();
    copy->setTilePos(exit->getTilePos());
    copy->setMoveSpeed(speed, exit->getEnterSpeedGravity());
    letIn(ElementNodeFactory::createElement(copy), beside(exit, Up).getTilePosition(getPageHeight()) + headStart);

    const TileAboveLayer* overlays = pageLayer->getTileAboveLayer();
    if (TileAbovePortal* view = overlays->getTileAbovePortalAt(entrance->getTilePos())) view->playEnterAnim();
    if (TileAbovePortal* view = overlays->getTileAbovePortalAt(exit->getTilePos())) view->playExitAnim();

    moveElementToTileClipping(source, beside(entrance, Down));
    source->getElement()->setMoveSpeed(speed, entrance->getEnterSpeedGravity());
}

// A diagonal is tried only when none of the four straight sides can deliver. The result is a
// direction of the board, ready for TilePos::step, so the diagonals go through onBoard first.
std::optional<TileDirection> RepairController::findSupply(const TileData* tile, const TileData* upright) const {
    auto straight = findByChance(std::array{Down, Up, Left, Right},
                                 [&](TileDirection from) { return isEmptyTileCanBeRepairedStraight(tile, from); });
    if (straight) return straight;
    return findByChance(std::array{onBoard(upright, UpLeft), onBoard(upright, UpRight)},
                        [&](TileDirection from) { return isEmptyTileCanBeRepairedDiagonal(tile, from); });
}

bool RepairController::isEmptyTileCanBeRepairedStraight(const TileData* tile, TileDirection from) const {
    const TileData* neighbour = getFeedingTile(*tilePage, *tile, from);
    if (!neighbour) return false;
    // The tile itself is on the list from the start, so that the search from its neighbour does
    // not lead back through it.
    RepairIgnoreList passed;
    passed.addIgnoreTilePos(tile->getTilePos());
    return isTileCanBeRepaired(*tilePage, neighbour, passed);
}

bool RepairController::isEmptyTileCanBeRepairedDiagonal(const TileData* tile, TileDirection from) const {
    return !tilePage->hasBowKnotLineBetween(tile->getTilePos(), tile->getTilePos().step(from)) &&
           isEmptyTileCanBeRepairedStraight(tile, from);
}

bool RepairController::checkElementMove(ElementNode* node) {
    const Element* element = node->getElement();
    if (!element->isFallable() || !tilePage->isTileFallable(node->getTilePos()) || !element->isStatusMovable()) {
        return false;
    }
    RefPtr<ElementNode> held = node;
    if (checkElementMoveTowards(node, Down)) return true;
    const bool leftFirst = QNRandom::randomBool();
    return checkElementMoveTowards(node, leftFirst ? DownLeft : DownRight) ||
           checkElementMoveTowards(node, leftFirst ? DownRight : DownLeft);
}

bool RepairController::checkElementMoveTowards(ElementNode* node, TileDirection way) {
    const TilePos from = node->getTilePos();
    const TileData* tile = tilePage->getTileAt(from);
    if (!tile) return false;
    const TilePortal* portal = tile->getTilePortal();
    // Filling the exit pulls this element through: refill there leads to receiveThroughPortal,
    // which finds it at the entrance. If that fails, the element may still fall as from a plain
    // tile.
    if (portal && portal->isInPortal() && refill(portal->getOtherOutPos())) return true;

    const TilePos to = beside(tile, way);
    const TileData* target = tilePage->getTileAt(to);
    const Element* inTheWay = tilePage->getElementAt(to);
    if (!target || (inTheWay && !(inTheWay->isDisplayEmpty() && inTheWay->isStatusMovable()))) return false;
    if (!tilePage->isTileFallable(to) || tilePage->hasWallBetween(from, to)) return false;
    // The target must accept elements from the side where this one stands: for Down that is Up,
    // for DownLeft it is UpRight, turned to the board by the gravity of the tile being left.
    if (!target->isGravityMoveFrom(onBoard(tile, TileConvert::reverseDirection(way)))) return false;

    // An element slides only into a cell that nothing can reach straight.
    auto feedsTarget = [&](TileDirection side) { return isEmptyTileCanBeRepairedStraight(target, side); };
    if (way != Down && (tilePage->hasBowKnotLineBetween(from, to) || std::ranges::any_of(kTileSides, feedsTarget))) {
        return false;
    }
    moveElementToTile(node, target);
    return true;
}

void RepairController::moveElementToTile(ElementNode* node, const TileData* tile) {
    Element* element = node->getElement();
    rustleBushAt(node->getTilePos());
    element->addMovePath(tile->getTilePos(), getPageHeight());
    if (pageLayer->isTouching(node)) pageLayer->clearTouchesAndSelects();

    // Neither layer call names a cell, so the order counts: the view goes out under its old
    // position, the model moves the element, and the view goes in under the new one.
    pageLayer->getElementLayer()->removeElementNode(node);
    tilePage->moveElement(element, tile);
    pageLayer->getElementLayer()->setElementNode(node);

    element->setStatus(MoveStatus::Falling);
    if (!pageLayer->isMovingElementNode(node)) pageLayer->addMovingElementNode(node);
    node->setZOrder(BoardZOrder::kFalling);
}

void RepairController::moveElementToTileClipping(ElementNode* node, TilePos outside) {
    Element* element = node->getElement();
    rustleBushAt(node->getTilePos());
    element->addMovePath(outside, getPageHeight());

    // The element gets no new cell. It leaves the model at once, which frees its cell while the
    // view is still sliding out.
    tilePage->removeElement(element);
    pageLayer->getElementLayer()->removeElementNode(node);
    // Without cleanup the running actions survive the change of parent; the rebound alone is
    // stopped below.
    node->removeFromParentAndCleanup(false);
    pageLayer->getElementLayer()->addExitingElementNode(node);
    node->stopReboundAction();

    element->setStatus(MoveStatus::Leaving);
    pageLayer->addExitingElementNode(node);
    node->setZOrder(BoardZOrder::kFalling);
}

void RepairController::rustleBushAt(TilePos pos) {
    if (!tilePage->isUnderBush(pos)) return;
    if (TileAboveBush* bush = pageLayer->getTileAboveLayer()->getTileAboveBush(pos)) bush->runBreezeAnim();
}

float RepairController::getPageHeight() const { return pageLayer->getPageSize().height; }

/*
 * Walks a ring along its ribbon by a chain of delayed calls, one link for each step. A hit adds a
 * step; moveRingElement spends it, breaks the walls between the two cells, and either hits a large
 * element or starts a slide. When the slide ends, didMoveRingElement changes board and views to
 * suit what stands ahead, then mostly schedules the next move through goOn. No progress is kept
 * here: the steps live in the ring's element, and registry().movingRings lists the ring while it
 * is under way, so a path that schedules no further move has to take it off that list.
 */
#include "puzzle/engine/clears/RingMoves.h"

#include "puzzle/engine/clears/LayerClears.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/elements/ElementRing.h"
#include "puzzle/rules/MatchingGroup.h"
#include "puzzle/view/BoardTimes.h"
#include "puzzle/view/BoardZOrder.h"
#include "puzzle/view/elements/RingNode.h"
#include "puzzle/view/tiles/TileBGLayer.h"

namespace {
// From the start of a step until the ring meets what stands on the next cell.
constexpr float kRingDestroyTime = 0.14f;
constexpr float kDropFadeTime = 0.01f;
constexpr float kBoxCollectDelay = 0.1f;

ElementRing* ringOf(const RingNode* node) { return static_cast<ElementRing*>(node->getElement()); }

// Gives null for a null node too, so callers can pass the content of an empty cell.
RingNode* asWaitingBox(ElementNode* node) {
    auto* box = dynamic_cast<RingNode*>(node);
    return box && box->getElement()->getHoldType() == HoldType::RingAwaited ? box : nullptr;
}

bool isLockedKey(const ElementNode* node) {
    return node && node->getElement()->isKey() && node->getElement()->isLocked();
}

void markAsRunOver(Element* element) {
    element->getMatchInfo()->setMatchType(MatchType::RingMove);
    element->getMatchInfo()->setIsCenterElement(true);
}
}

void RingMoves::clearRingElement(RingNode* node) const {
    if (!node) return;
    ringOf(node)->addMoveStep(1);
    ringOf(node)->setStatus(MatchStatus::Hit);
    after(ringOf(node)->getMatchInfo()->getMatchDelayTime(), &RingMoves::showRingLight, node);
}

void RingMoves::showRingLight(RingNode* node) const {
    playVibrationEffect();
    // The call comes after the match delay, and by then the ring may have spent its steps or no
    // longer be on the track.
    if (ringOf(node)->getHoldType() != HoldType::RingOnTrack || ringOf(node)->getMoveSteps() < 1) return;
    node->showLight();
    ground().showLinkLightFrom(node->getTilePos());
}

std::optional<TilePos> RingMoves::nextCellOf(const RingNode* node) const {
    const TileLink* link = board().getTileLinkAt(node->getTilePos());
    return link ? link->getNextPos() : std::nullopt;
}

bool RingMoves::hasToWaitForBelt(const RingNode* node, const Element* ahead) const {
    if (!views().isRefreshingElements()) return false;
    const auto isCarried = [](const Element* element) { return element->getMoveStatus() == MoveStatus::Falling; };
    // Only a free key is moved to the ring's cell. Anything else ahead is hit, unlocked or run
    // over where it stands, so its own motion is no reason to wait.
    const bool changesPlaces = ahead && ahead->isKey() && !ahead->isLocked();
    return isCarried(ringOf(node)) || (changesPlaces && isCarried(ahead));
}

void RingMoves::moveRingElement(RingNode* node) const {
    // A call that arrives while the node is already moving is dropped, or it would spend a second
    // step during the first.
    if (!node || node->getIsMoving()) return;
    const std::optional<TilePos> next = nextCellOf(node);
    if (!next) {
        // At the end of a ribbon without a box it keeps its steps, but not the page busy.
        registry().movingRings.remove(node);
        return;
    }
    if (ringOf(node)->getMoveSteps() <= 0) return stop(node);
    if (!registry().movingRings.contains(node)) registry().movingRings.append(node);
    // What lands there would take the ring's place.
    const Element* ahead = board().getElementAt(*next);
    // This test comes before the step is spent, so waiting costs the ring nothing. It is already
    // listed as moving here, and keeps that entry through each retry.
    if (isAwaitingProduct(ahead) || hasToWaitForBelt(node, ahead))
        return after(kRingMoveTime, &RingMoves::moveRingElement, node);
    // Spent before it is known what stands ahead, so striking a large element costs a step just as
    // moving does.
    ringOf(node)->moveOneStep();

    // A ribbon can also link cells that do not touch, and those share no wall. Between neighbours
    // the wall may belong to either cell, so it is cleared from both sides, with the direction
    // reversed for the second call.
    if (const TilePos cell = node->getTilePos(); cell.isNearBy(*next)) {
        LayerClears(controller).clearTileWall(cell, TileConvert::getDirection(cell, *next), true);
        LayerClears(controller).clearTileWall(*next, TileConvert::getDirection(*next, cell), true);
    }
    ElementNode* met = views().getElementAt(*next);
    if (!met || met->getElement()->isSingleTile()) return slide(node, *next);

    // A large element takes one hit for each step, and the ring stays before it.
    hit(met);
    after(kRingMoveTime, &RingMoves::moveRingElement, node);
}

void RingMoves::stop(RingNode* node) const {
    setFree(node->getElement());
    node->hideLight();
    ground().hideLinkLightFrom(node->getTilePos());
    registry().movingRings.remove(node);
}

void RingMoves::hit(ElementNode* node) const {
    node->getElement()->getMatchInfo()->setMatchType(MatchType::RingMove);
    // A group of one sends the element through the controller's usual clearing, as if the rules
    // had matched it.
    MatchingGroup* group = MatchingGroup::create();
    group->addMatchingElement(node, MatchType::RingMove);
    controller.clear(group);
}

void RingMoves::slide(RingNode* node, TilePos next) const {
    ElementNode* met = views().getElementAt(next);
    node->setZOrder(BoardZOrder::kSwapping);
    // Three cases share one timing. Before a waiting box the ring fades while the box plays the
    // jump; before a locked key it stays put and its link stays visible; otherwise it moves to the
    // next cell. In each case the result follows after kRingDestroyTime.
    if (RingNode* box = asWaitingBox(met)) {
        ground().fadeOutLinkAt(node->getTilePos(), true);
        ground().fadeOutLinkAt(next, true);
        box->ringJumpFrom(node->getTilePos());
        node->runAction(fadeOut(kDropFadeTime));
    } else if (!isLockedKey(met)) {
        ground().fadeOutLinkAt(node->getTilePos(), false);
        node->runMoveActionTo(positionOf(next));
    }
    run({delay(kRingDestroyTime), step(&RingNode::didMoveFinish, node), step(&RingMoves::didMoveRingElement, node)});
}

void RingMoves::didMoveRingElement(RingNode* node) const {
    // Kept from before the step, because taking a cell or changing places with a key rewrites the
    // node's position, while the repair and the link below concern the cell left behind.
    const TilePos cell = node->getTilePos();
    const std::optional<TilePos> next = nextCellOf(node);
    if (!next) return goOn(node);
    // The shot may have been fired during the step.
    if (isAwaitingProduct(board().getElementAt(*next))) {
        return after(kRingMoveTime, &RingMoves::didMoveRingElement, node);
    }
    node->setZOrder(node->getTallZOrder());
    if (isOverlaid(*next)) LayerClears(controller).clearTileAbove(*next, true);

    // Holds the node through the whole step, since the views may let go of it once the ring takes
    // its cell.
    const RefPtr met = views().getElementAt(*next);
    // Both answers are noted before anything is changed: clearing the lock may alter them, yet
    // they still decide about the repair and the link at the end.
    const bool isHeldUp = isLockedKey(met);
    const bool meetsFreeKey = !isHeldUp && met && met->getElement()->isKey();
    if (RingNode* box = asWaitingBox(met)) {
        dropInto(node, box);
    } else if (isHeldUp) {
        markAsRunOver(met->getElement());
        controller.clearLock(met);
        goOn(node);
    } else if (meetsFreeKey) {
        exchangeWithKey(node, met);
    } else {
        takeCell(node, *next, met);
    }

    // After an exchange the old cell holds the key, which is still sliding; didExchangeWithRing
    // sees to that cell once it arrives.
    if (!meetsFreeKey) repair(cell);
    // A ring held up by a lock has not left its cell, so it still needs the link there for its
    // next try.
    if (!isHeldUp) {
        board().clearTileLinkAt(cell);
        ground().updateTile(cell);
        ground().updateTile(*next);
    }
    page().clearHints();
}

void RingMoves::goOn(RingNode* node) const {
    // The slide has already used kRingDestroyTime, so only the rest is waited for and steps stay
    // kRingMoveTime apart.
    after(kRingMoveTime - kRingDestroyTime, &RingMoves::moveRingElement, node);
}

void RingMoves::dropInto(RingNode* node, RingNode* box) const {
    box->gainRing();
    registry().movingRings.remove(node);
    // A ring that another has hit carries that hit's type, but leaves its own cell.
    node->getElement()->clearMatchInfo();
    didClearNormalElement(node);
    after(kBoxCollectDelay, &ClearController::clearElementDirect, &controller, box);
}

void RingMoves::putAt(ElementNode* node, TilePos cell) const {
    // The position has to be written first, since board and views are given no cell of their own.
    // The previous cell is not emptied here; the caller must do that or fill it.
    node->getElement()->setTilePos(cell);
    board().setElement(node->getElement());
    views().setElementNode(node);
}

void RingMoves::exchangeWithKey(RingNode* node, ElementNode* key) const {
    // With the ring on A and the key on B, the first putAt gives B to the ring and the second
    // gives A to the key. Without this copy, A would be lost after the first.
    const TilePos cell = node->getTilePos();
    putAt(node, key->getTilePos());
    putAt(key, cell);

    key->getElement()->clearMoveInfo();
    page().removeMovingElementNode(key);
    // Marks the key as under way until didExchangeWithRing puts it to rest.
    key->getElement()->setStatus(MoveStatus::Falling);
    key->runAction(sineInOut(moveTo(kRingMoveTime, positionOf(cell))));
    after(kRingMoveTime, &RingMoves::didExchangeWithRing, key);
    LayerClears(controller).clearTileCover(node->getTilePos(), true);
    goOn(node);
}

void RingMoves::didExchangeWithRing(ElementNode* key) const {
    key->getElement()->setStatus(MoveStatus::AtRest);
    // A key that leaves the board through an exit needs no repair of its cell.
    if (!page().checkElementToExit(key)) repair(key->getTilePos());
}

void RingMoves::takeCell(RingNode* node, TilePos cell, ElementNode* met) const {
    // Taken out while the element still has its old position, as putAt would leave the old entry
    // behind.
    board().removeElement(node->getElement());
    views().removeElementNode(node);
    putAt(node, cell);
    if (met) runOver(met);
    LayerClears(controller).clearTileCover(cell, true);
    if (!met || !met->getElement()->isBomb()) return goOn(node);

    // After a bomb the ring waits until the board has come to rest.
    if (met->getElement()->isBomb(BombType::Rainbow)) ringOf(node)->addMoveStep(1);
    registry().movingRings.remove(node);
    if (ringOf(node)->getMoveSteps() <= 0) stop(node);
}

void RingMoves::runOver(ElementNode* met) const {
    Element* element = met->getElement();
    registry().forgetCell(met->getTilePos());
    if (element->isBomb()) {
        element->setStatusOutOfTile(true);
        // A bomb may be off its place in mid-motion; it is set back on its cell before it goes
        // off.
        if (met->getParent() == &views()) met->setPosition(positionOf(met->getTilePos()));
    }
    // Where only a bush or a lock is being cleared, the element itself is still to be hit. So is a single box that has
    // outlasted a match, and a lantern that waits lit for the others.
    const bool outlastsHit = registry().clearingPosKeys.contains(element->getPosKey()) ||
                             (element->isSingleBox() && element->getLevel() > 0) ||
                             (element->isLantern() && !element->isStatusCleared());
    // What is already being cleared is not hit a second time; it is only marked as having lost its
    // cell to the ring.
    if ((element->isStatusClearing() || element->isStatusCleared()) && !outlastsHit) {
        return element->setStatusOutOfTile(true);
    }

    // Data of an earlier match goes first, since the mark is written into the same match info.
    element->clearMatchInfo();
    markAsRunOver(element);
    if (element->isLocked()) {
        controller.clearLock(met);
    } else if (element->isLockedDisplay()) {
        controller.clearLockDisplay(met);
    }
    hit(met);
}

/*
 * Moves the falling elements frame by frame and settles them where they land. The nodes that
 * moveElements returns are meant for checkEndMovingElements, which sends each one on or lets it
 * rest and looks for matches; it gives false as long as something moved on or cleared, and the
 * board is not yet still. Matches end in checkMatchingByRepaired, which passes the groups to
 * clearController and leaves nodes of a revoked match in recheckNodes for the next settling. The
 * combo counter behind the sounds starts again after a rest.
 */
#include "puzzle/engine/TilePageLayer.h"

#include "app/sound/SoundManager.h"
#include "puzzle/engine/ClearController.h"
#include "puzzle/engine/RepairController.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/rules/MatchMatrixGroup.h"
#include "puzzle/rules/MatchingGroup.h"
#include "puzzle/rules/MatchingGroupRepair.h"
#include "puzzle/view/BoardZOrder.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "ui/words/Timing.h"

#include <algorithm>

namespace {
// After so long a rest the next match has the first sound again.
constexpr float kNormalElementComboClearTime = 0.8f;

bool isOnItsWay(const ElementNode* node) {
    const MoveInfo* fall = node->getElement()->getMoveInfo();
    return fall && !fall->isEmpty();
}

// Takes those out of the list for which the function is true, in the list's order.
template <class Function> void sift(RefVector<ElementNode>& nodes, Function leaves) {
    // The index stands still after a removal, since the next node has moved into its place: if B
    // leaves A, B, C, then C is tested at index 1.
    for (std::size_t index = 0; index < nodes.size();) {
        if (leaves(nodes[index])) {
            nodes.removeAt(index);
        } else {
            ++index;
        }
    }
}

// On one axis: no further back than `start`, seen in the direction of travel.
float notBehind(float value, float start, float direction) {
    // With start 100, a value of 95 becomes 100 when travelling up the axis and stays 95 when
    // travelling down it; without travel it is 100.
    return direction > 0 ? std::max(value, start) : direction < 0 ? std::min(value, start) : start;
}
}

void TilePageLayer::startGame() {
    repairController->repairAllElements();
    checkMatchingAllElements();
    showWinds();
}

// One frame for all that fall, enter or leave. Gives those that have reached their cell.
RefVector<ElementNode> TilePageLayer::moveElements(float delta) {
    RefVector<ElementNode> arrived;
    auto isCollected = [](ElementNode* node) { return node->getElement()->getMoveStatus() == MoveStatus::Collected; };
    auto arrives = [&](ElementNode* node) {
        // Updated before the test, so a node whose path ends in this frame arrives in this frame.
        node->update(delta);
        if (isOnItsWay(node)) return false;
        arrive(node);
        arrived.append(node);
        return true;
    };

    sift(movingNodes, [&](ElementNode* node) { return isCollected(node) || arrives(node); });
    sift(enteringNodes, [&](ElementNode* node) {
        if (isCollected(node) || node->getElement()->isStatusCleared()) return true;
        node->setVisible(true);
        if (!arrives(node)) return false;
        // The node changes parents without cleanup, so its actions live on; the list and `arrived`
        // keep it alive meanwhile.
        node->removeFromParentAndCleanup(false);
        elementLayer->addChild(node, BoardZOrder::kFalling);
        return true;
    });
    sift(exitingNodes, [&](ElementNode* node) {
        node->setVisible(true);
        node->update(delta);
        if (isOnItsWay(node)) return false;
        node->removeFromParent();
        clearHints();
        return true;
    });
    return arrived;
}

void TilePageLayer::arrive(ElementNode* node) {
    // Only provisional: a refill may change the status before the arrivals are settled, and
    // checkEndMovingElements tells those cases by it.
    node->getElement()->setStatus(MoveStatus::AtRest);
    MoveInfo* fall = node->getElement()->getMoveInfo();
    if (!fall) return;
    // Remembered because the node's cell may already be the next one when continueMotion asks
    // where it came from.
    fall->setEndTilePos(node->getTilePos());

    // The next element to come in here keeps the pace.
    TileData* tile = tilePage->getTileAt(node->getTilePos());
    if (!tile) return;
    const TilePortal* portal = tile->getTilePortal();
    if (tile->getTileType() == TileType::Entry || (portal && !portal->isEmpty())) {
        tile->resetEnterSpeed(fall->getMoveSpeed(), fall->getMoveGravity());
    }
}

bool TilePageLayer::checkEndMovingElements(const RefVector<ElementNode>& arrived) {
    if (arrived.empty()) return true;
    bool settled = true;

    RefVector<ElementNode> stopped;
    for (ElementNode* node : arrived) {
        const TilePos cell = node->getTilePos();
        repairController->rustleBushAt(cell);
        const MoveStatus status = node->getElement()->getMoveStatus();
        if (status == MoveStatus::Leaving) continue;
        if (status != MoveStatus::AtRest) {
            // The refill of another cell has drawn it on already.
            const MoveInfo* fall = node->getElement()->getMoveInfo();
            continueMotion(node, fall ? fall->getEndTilePos().value_or(cell) : cell);
        } else if (repairController->checkElementMove(node)) {
            // checkElementMove has given the node its next cell, so `cell` is now the one it
            // leaves and can be refilled.
            repairController->repairElementAt(cell);
            continueMotion(node, cell);
        } else {
            // Put aside until all arrivals have had their chance to move on, so no match is sought
            // with one about to leave.
            stopped.append(node);
            continue;
        }
        settled = false;
    }

    // Emptied before the loop, because a match revoked in it appends to this same list; those
    // nodes wait for the next call.
    for (ElementNode* node : std::exchange(recheckNodes, {})) {
        if (checkMatchingByRepaired(node)) settled = false;
    }

    bool hasSounded = false;
    for (ElementNode* node : stopped) {
        if (node->getElement()->getMoveStatus() != MoveStatus::AtRest) continue;
        // comeToRest runs for each of them, the sound only for the first that stays.
        if (comeToRest(node) && !std::exchange(hasSounded, true)) SoundManager::playEffect(SoundEffect::Fall);
        if (tilePage->isTileActive(node->getTilePos()) && checkMatchingByRepaired(node)) settled = false;
    }

    if (!settled) return false;
    clearHints();
    readyClearNormalElementCombo();
    return true;
}

// What it has travelled beyond the middle of a cell counts towards the next, so that a fall has no hitch.
void TilePageLayer::continueMotion(ElementNode* node, TilePos passed) {
    if (!isOnItsWay(node) || !node->getElement()->getMoveInfo()->getNextMoveTilePos()) return;
    const Vec2 from = positionOf(passed);
    const Vec2 way = positionOf(node->getTilePos()) - from;
    // A node 8 past the middle of (100, 300), moving on to (200, 300), is put at (108, 300): the
    // distance is kept and turned into the new direction.
    const Vec2 place = from + way.normalized() * node->getPosition().distance(from);
    node->setPosition(notBehind(place.x, from.x, way.x), notBehind(place.y, from.y, way.y));
}

bool TilePageLayer::comeToRest(ElementNode* node) {
    // Held, since a clear at the exit can release the node before the move info is cleared.
    RefPtr<Element> element = node->getElement();
    const TilePos cell = node->getTilePos();
    node->setPosition(positionOf(cell));
    node->setZOrder(element->isPinata() ? node->getTallZOrder() : BoardZOrder::kAtRest);
    // Drops the speed that arrive may have left here, as the stream of elements ends with this
    // one.
    if (TileData* tile = tilePage->getTileAt(cell)) tile->resetEnterSpeed();

    const bool leaves = element->canCollectenAtExit() && tilePage->isExitTile(cell);
    if (leaves) {
        clearController->clearElementDirect(node);
    } else {
        node->runReboundAction();
    }
    element->clearMoveInfo();
    return !leaves;
}

bool TilePageLayer::checkElementToExit(ElementNode* node) {
    const Element* element = node ? node->getElement() : nullptr;
    if (!element || element->getMoveInfo() || !element->isStatusMovable() || !element->canCollectenAtExit() ||
        !tilePage->isExitTile(element->getTilePos())) {
        return false;
    }
    clearController->clearElementDirect(node);
    return true;
}

void TilePageLayer::checkMatchingAllElements() {
    for (TilePos cell : tilePage->getCurrentWindow()) checkMatchingByRepaired(elementLayer->getElementAt(cell));
    clearController->checkAllLanternCleard(ElementColor::Red);
    clearController->checkAllLanternCleard(ElementColor::Green);
}

bool TilePageLayer::checkMatchingByRepaired(ElementNode* node) {
    const Element* element = node ? node->getElement() : nullptr;
    if (!element || !element->isStatusMatchable(false) || !element->isMatchable() || element->isBomb() ||
        !tilePage->isTileMatchableDisplay(element->getTilePos())) {
        return false;
    }

    bool hasCleared = false;
    for (MatchingGroupRepair* match : MatchMatrixGroup(node).checkMatching(this)) {
        MatchingGroup* group = match->createMatchingGroup();
        if (!group) {
            match->revokeMatching(recheckNodes);
            continue;
        }
        for (ElementNode* matched : group->getMatchedElements()) {
            matched->getElement()->getMatchInfo()->setMatchDelayTime(0);
            matched->getElement()->getMatchInfo()->setClearDelayTime(0);
        }
        clearHints();
        ++comboCount;
        countMatch();
        clearController->clear(group);
        hasCleared = true;
    }
    return hasCleared;
}

void TilePageLayer::countMatch() {
    ++normalElementComboCount;
    // A match in time stops the pending reset, so the count goes on; only 0.8 seconds of quiet set
    // it back to 0.
    stopActionByTag(kClearNormalElementComboActionTag);
}

void TilePageLayer::readyClearNormalElementCombo() {
    stopActionByTag(kClearNormalElementComboActionTag);
    runAfter(this, kNormalElementComboClearTime, [this] {
        normalElementComboCount = 0;
    })->setTag(kClearNormalElementComboActionTag);
}

bool TilePageLayer::isUnrepairAt(TilePos pos) const {
    using enum TileDirection;
    const TileData* tile = tilePage->getTileAt(pos);
    // Whether the element on that side can come, by one of the ways that its own tile sees.
    auto comesFrom = [&](TileDirection side, std::initializer_list<TileDirection> ways) {
        // The neighbour is found by this tile's gravity, but whether it can come here by its own,
        // so a neighbour that falls another way does not count.
        const TilePos from = TileConvert::transformTilePos(tile->getTileGravity(), side, pos);
        const TileData* source = tilePage->getTileAt(from);
        const Element* element = tilePage->getElementAt(from);
        if (!source || !element || !element->isFallable() || !tilePage->isTileFallable(from)) return false;
        return std::ranges::any_of(ways, [&](TileDirection way) {
            return TileConvert::transformTilePos(source->getTileGravity(), way, from) == pos;
        });
    };
    // A missing tile counts as unrepairable and must be tested first, as comesFrom reads its
    // gravity.
    return !tile || !(comesFrom(Up, {Down}) || comesFrom(UpLeft, {Down, Right}) || comesFrom(UpRight, {Down, Left}));
}

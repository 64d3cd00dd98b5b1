/*
 * Takes a matching group apart and sends each hit to the clear that fits it, at its own delay.
 * Matched elements are sorted by what lies over them, whether they are in their tile, their lock
 * and their kind; hits on covers, walls, curtains and can boxes are scheduled beside them. Bombs
 * that the group has reached wait for their turn, build a group of their own and come back through
 * clear, which is how a chain goes on. Match info carries the type and delays between these
 * stages, so it is read before a bomb is rearmed.
 */
#include "puzzle/engine/clears/GroupClear.h"

#include "data/events/collect/ElementCollectType.h"
#include "puzzle/engine/clears/BombClears.h"
#include "puzzle/engine/clears/ElementClears.h"
#include "puzzle/engine/clears/GemClears.h"
#include "puzzle/engine/clears/LayerClears.h"
#include "puzzle/engine/clears/NeighbourHits.h"
#include "puzzle/engine/clears/PairClears.h"
#include "puzzle/engine/clears/RingMoves.h"
#include "puzzle/engine/clears/TreasureClear.h"
#include "puzzle/rules/MatchMatrixBomb.h"
#include "puzzle/rules/MatchingGroup.h"
#include "puzzle/view/containers/CanBoxNode.h"
#include "puzzle/view/elements/RingNode.h"

namespace {
// Adds what the kind alone cannot tell. A small fish box, for one, counts here just until it
// becomes clearable.
bool outlastsHits(const Element* element) {
    return ElementClears::of(element->getType()).outlastsHits || element->isPumpkinBox() ||
           element->isTreasureHolder() || (element->isSmallFishBox() && !element->isClearable());
}
}

void GroupClear::clear(MatchingGroup* group) const {
    if (!group || group->isEmpty()) return;
    // Comes first, while the match info and the states are still those of the hit.
    countForEvent(group);
    group->frontUpAndUnrepairPos(&page());
    group->moveBushExplodingElement(&page());
    group->clearBushMultiElement(&page());

    for (ElementNode* bomb : group->getExplodingElements()) {
        registry().addClearingElement(bomb);
        after(bomb->getElement()->getMatchInfo()->getMatchDelayTime(), &GroupClear::checkExploding, bomb);
    }
    // The scheduled steps hold their own references, so the bombs outlive this list.
    group->clearExplodingElements();

    clearMatchedElements(group);
    scheduleOtherHits(group);
}

// The blast of a bomb on its tile is counted where it is set off.
void GroupClear::countForEvent(MatchingGroup* group) const {
    const auto& matched = group->getMatchedElements();
    if (matched.empty()) return;
    const MatchInfo* first = matched.front()->getElement()->getMatchInfo();
    const Element* last = matched.back()->getElement();
    // The first element speaks for the whole group, which is taken to be of one type.
    const MatchType type = first->getMatchType();
    auto count = [&](std::optional<TilePos> cell, float wait) {
        page().collectEventElement(ElementCollectType::Red, group, type, cell, wait);
    };

    // Plain matches count at once and a single target after its delay, both without a cell. A
    // blast from a bomb out of its tile counts from that bomb's cell. The single target is tested
    // first, so it wins if both apply.
    if (type == MatchType::Match || type == MatchType::ExtraGoal || MatchingGroup::isSpecialMatchType(type)) {
        count({}, 0);
    } else if (type == MatchType::Explosion && first->getIsSingleTarget()) {
        count({}, first->getMatchDelayTime());
    } else if (type == MatchType::Explosion && last->isBomb() && last->isStatusOutOfTile()) {
        count(last->getTilePos(), first->getMatchDelayTime());
    }
}

void GroupClear::clearMatchedElements(const MatchingGroup* group) const {
    std::map<int, int> hitsByCell;
    RefVector<ElementNode> gems;
    float lastGemDelay = 0;
    for (ElementNode* node : group->getMatchedElements()) {
        const Element* element = node->getElement();
        // An overlaid element is not added to the gems, so it gives no hit to its neighbours
        // either.
        if (element->isSingleTile() && isOverlaid(element->getTilePos())) {
            hitOverlayInstead(node);
            continue;
        }
        if (element->isWaterable()) {
            gems.append(node);
            // Neighbours are hit together, once the last gem is due: delays of 0.1, 0.3 and 0.2
            // give 0.3.
            lastGemDelay = std::max(lastGemDelay, element->getMatchInfo()->getMatchDelayTime());
        }
        if (element->isStatusOutOfTile()) {
            clearOutOfTile(node);
        } else {
            // A bookcase may be in the group several times. Three entries with the same key are
            // told 0, 1 and 2 earlier hits; other kinds are told 0.
            clearInTile(node, element->isBookcase() ? hitsByCell[element->getPosKey()]++ : 0);
        }
    }
    if (!gems.empty()) after(lastGemDelay, &NeighbourHits::clearOtherElementByNormalElementGroup, gems);
}

void GroupClear::hitOverlayInstead(ElementNode* node) const {
    Element* element = node->getElement();
    const MatchInfo* match = element->getMatchInfo();
    const bool mayMatchAgain =
        match->getMatchType() == MatchType::Weeder || (match->canClearAgainMatchType() && !element->isSpecialCenter());
    // Hit rather than Clearing leaves the element open to a later match. The center of a special
    // match does not get this, unless a weeder made the hit.
    element->setStatus(mayMatchAgain ? MatchStatus::Hit : MatchStatus::Clearing);

    if (!element->isStatusOutOfTile()) {
        // The overlay loses its level on the board now and its view follows after the delay. A
        // bomb out of its tile goes off instead of hitting the overlay here, and other elements
        // out of their tile just keep the new state.
        board().getTileAboveAt(node->getTilePos())->clearAbove();
        after(match->getMatchDelayTime(), &LayerClears::clearTileAbove, node->getTilePos(), element->isSpecialCenter());
    } else if (element->isBomb()) {
        BombClears(controller).clearBomb(node);
    }
}

void GroupClear::clearOutOfTile(ElementNode* node) const {
    Element* element = node->getElement();
    if (element->isPinata()) return clearByKind(node);
    // Apart from pinatas and bombs, nothing out of its tile is cleared here.
    if (!element->isBomb()) return;

    const Element* below = board().getElementAt(element->getTilePos());
    // What stands below cannot take water, so the bomb must not carry water or carpet on from this
    // cell.
    if (below && !below->isWaterable()) {
        element->getMatchInfo()->setHasWater(false);
        element->getMatchInfo()->setHasCarpet(false);
    }
    BombClears(controller).clearBomb(node);
}

void GroupClear::clearInTile(ElementNode* node, int earlierHits) const {
    const Element* element = node->getElement();
    const MatchInfo* match = element->getMatchInfo();
    // The order of the tests matters. A shown lock takes the hit before the kind is asked, except
    // for tint bombs and special match types. A tint bomb that is no bomb yet and matches none of
    // the first three cases is left alone, to be changed when its ray arrives.
    if (element->isLockedDisplay() && !element->isTintBomb() &&
        !MatchingGroup::isSpecialMatchType(match->getMatchType())) {
        controller.clearLock(node);
    } else if (element->isBomb() && match->isBombMixed()) {
        PairClears(controller).clearMixBomb(node);
    } else if (!element->isBomb() && match->isCombineToBomb()) {
        GemClears(controller).clearCombineToBomb(node);
    } else if (element->isBomb() || !element->isTintBomb()) {
        clearByKind(node, earlierHits);
    }
}

void GroupClear::clearByKind(ElementNode* node, int earlierHits) const {
    const Element* element = node->getElement();
    if (element->isBomb()) return BombClears(controller).clearBomb(node);
    // Must come before the tests by kind: a ring or weeder whose cell now belongs to another view
    // is crushed and does not act as usual.
    if (outlastsHits(element) && views().getElementAt(node->getTilePos()) != node) return crush(node);
    if (element->isRing()) return RingMoves(controller).clearRingElement(dynamic_cast<RingNode*>(node));
    if (element->isWeeder()) return clearWeederElement(node);
    if (element->isTreasureHolder()) return TreasureClear(controller).clearTreasureElement(node);
    // When no blocker hit is started, the element is cleared like a gem.
    if (!BlockerHit::start(controller, node, {.earlierHits = earlierHits})) {
        GemClears(controller).clearNormalElement(node);
    }
}

// A ring or a key has taken its cell.
void GroupClear::crush(ElementNode* node) const {
    const Element* element = node->getElement();
    if (element->isTreasureHolder()) views().removeTreasureNode(element);
    if (element->isFishBox()) views().removeFishBoxNode(element);
    // A lantern asks the goal alone, and its view is kept if it flies there. For other kinds the
    // takers are 0, so nobody is asked, fly does nothing and the view is removed.
    const Delivery delivery(controller, element, element->isLantern() ? Delivery::kGoal : 0);
    delivery.fly(node);
    removeClearedElement(node, !delivery);
    // Asked after the removal, so that this lantern has already left the board.
    if (element->isLantern()) controller.checkAllLanternCleard(element->getColor());
}

void GroupClear::scheduleOtherHits(const MatchingGroup* group) const {
    // Each step gets copies of the values it needs, so it does not depend on the group when it
    // runs.
    for (const MatchNoElementPos& hit : group->getNoElementGrass()) {
        after(hit.matchDelay, &LayerClears::clearTileCover, hit.pos, hit.isSpecial);
    }
    for (const MatchNoElementPos& hit : group->getNoElementBush()) {
        after(hit.matchDelay, &LayerClears::clearTileAbove, hit.pos, hit.isSpecial);
    }
    for (const MatchTileWall& hit : group->getMatchedTileWall()) {
        after(hit.matchDelay, &LayerClears::clearTileWall, hit.pos, hit.direction, hit.isSpecial);
    }
    for (const MatchTileCurtain& hit : group->getMatchedCurtains()) {
        after(hit.matchDelay, &LayerClears::clearTileCurtain, hit.tileCurtain, hit.isSpecial);
    }
    for (ElementNode* node : group->getBlastedElements()) {
        after(node->getElement()->getMatchInfo()->getBlastDelayTime(), &GroupClear::blastElement, node);
    }
    for (const MatchClearMultiInfo& hit : group->getMatchedMultiInfo()) {
        after(hit.matchDelayTime, &GroupClear::clearElementWithMultiInfo, hit);
    }
}

void GroupClear::blastElement(ElementNode* node) const {
    // The distances are read when the blast is due, not when it was scheduled.
    const MatchInfo* match = node->getElement()->getMatchInfo();
    node->runBlastAction(match->getBlastDisX(), match->getBlastDisY());
}

void GroupClear::clearElementWithMultiInfo(const MatchClearMultiInfo& hit) const {
    if (!hit.element) return;
    // A can box may be hit several times by one group, each time at another inside position. The
    // shared match info is therefore filled in just before each hit, with no match delay because
    // the wait is over.
    MatchInfo* match = hit.element->getMatchInfo();
    match->setMatchType(hit.matchType);
    match->setInsidePos(hit.insidePos);
    match->setMatchDelayTime(0);
    match->setClearDelayTime(hit.clearDelayTime);

    // The view is looked up now, not when the hit was planned. If the cell no longer holds a can
    // box, the hit is dropped.
    auto* box = dynamic_cast<CanBoxNode*>(views().getElementAt(hit.element->getTilePos()));
    if (!box || !hit.element->isCanBox()) return;
    // A weeder takes only the cans that stand in its way.
    if (hit.matchType == MatchType::Weeder && !box->hasCanAtInside(hit.insidePos)) return match->setInsidePos({});
    BlockerHit::start(controller, box);
}

void GroupClear::clearWeederElement(ElementNode* node) const {
    // One that a ring has run over may still have gems on their way to it.
    views().removeWeederNode(node->getElement());
    const MatchInfo* match = node->getElement()->getMatchInfo();
    // With a match delay of 0.2 and a clear delay of 0.1, the effect starts at 0.2 and the weeder
    // leaves at 0.3 plus the extra delay.
    run({delay(match->getMatchDelayTime()), step(playVibrationEffect), step(&Effects::playAnimationWeederClear, node),
         delay(match->getClearDelayTime() + kTimeExtraClearDelay), step(&ClearWork::didClearNormalElement, node)});
}

void GroupClear::checkExploding(ElementNode* node) const {
    if (node->isEmpty()) return;
    // Undoes the registration made in clear, even if the bomb turns out to be clearing already.
    registry().eraseClearingElement(node);
    Element* bomb = node->getElement();
    // A ring or a key has set it off while it waited.
    if (bomb->isStatusClearing() || bomb->isStatusCleared()) return;
    rearm(bomb, true);

    MatchingGroup* group = blastOf(node);
    // The bomb is on its tile, a case that countForEvent passes over, so its blast is counted
    // here. A rainbow is not counted here.
    if (!bomb->isBomb(BombType::Rainbow)) {
        page().collectEventElement(ElementCollectType::Red, group, MatchType::Explosion, bomb->getTilePos(), 0);
    }
    // Further bombs in this blast are scheduled by clear in the same way, each after its own
    // delay.
    clear(group);
}

void GroupClear::checkExplodingAttachedBomb(ElementNode* node) const {
    registry().singleFlyElements.remove(node);
    Element* bomb = node->getElement();
    // Read before rearm, which resets what the bomb carries except water and carpet.
    const BombType attached = bomb->getMatchInfo()->getAttachedBomb();
    if (attached == BombType::None) return;

    // The target was held for the landing, and is free to be hit now. A gem that has come since may be held for a key.
    Element* target = board().getElementAt(bomb->getTilePos());
    // A target that is matched but awaits a product stays held, so the blast does not free it for
    // another hit.
    const bool isHeld = target && target->getMatchStatus() == MatchStatus::Matched && !isAwaitingProduct(target);
    if (isHeld) target->setStatus(MatchStatus::None);
    rearm(bomb, board().canTileSpreadCover(bomb->getTilePos()));
    // Sends the blast down the path for bombs out of their tile, since the cell may belong to
    // another element.
    bomb->setStatusOutOfTile(true);
    bomb->setBombType(attached);
    clear(blastOf(node));
}

// Of the hit that set it off, a bomb keeps only the water and the carpet.
void GroupClear::rearm(Element* bomb, bool takesUpCover) const {
    MatchInfo* match = bomb->getMatchInfo();
    // Both flags are worked out before setFree and put back after it. Water under the bomb counts
    // if it takes up cover: a dry bomb on a wet cell becomes wet with true and stays dry with
    // false.
    const bool hasWater = match->getHasWater() || (takesUpCover && board().hasWaterAt(bomb->getTilePos()));
    const bool hasCarpet = match->getHasCarpet() || (takesUpCover && board().hasCarpetAt(bomb->getTilePos()));
    setFree(bomb);
    match->setHasWater(hasWater);
    match->setHasCarpet(hasCarpet);
}

MatchingGroup* GroupClear::blastOf(ElementNode* bomb) const {
    MatchingGroup* group = MatchingGroup::create();
    // The bomb is itself a matched element of its blast, so clear reaches it as well and clears it
    // as a bomb.
    group->addMatchingElement(bomb, MatchType::Explosion);
    MatchMatrixBomb::checkExploding(group, &page());
    return group;
}

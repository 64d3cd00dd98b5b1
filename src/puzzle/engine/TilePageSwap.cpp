/*
 * Plays a swap of two neighbouring elements, or a tap on a bomb, from the first check to the
 * counted move. The model and the view index change at once, while the views take kTime to catch
 * up. Then the board is checked for a bomb's blast or for ordinary matches. A hit is cleared,
 * counted as a move and handed on for refill; without one the same exchange runs a second time as
 * the way back. Red gems in a bomb's group are counted for the treasure event before the clear.
 */
#include "puzzle/engine/TilePageLayer.h"

#include "app/sound/SoundManager.h"
#include "data/events/LiveEventData.h"
#include "data/events/collect/TreasureCollect.h"
#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "guide/LevelGuideLayer.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/ClearController.h"
#include "puzzle/engine/RepairController.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/rules/MatchMatrix.h"
#include "puzzle/rules/MatchMatrixBomb.h"
#include "puzzle/rules/MatchingGroup.h"
#include "puzzle/view/BlastTimes.h"
#include "puzzle/view/BoardZOrder.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "ui/words/Timing.h"

#include <algorithm>

namespace {
constexpr float kTime = TilePageLayer::kTimeExchangeElement;
// The moved element passes over the other one. It is at its largest later when the two merge.
constexpr float kOverScale = 1.2f;
constexpr float kUnderScale = 0.8f;
// Half of kTime, so growing and shrinking take 0.1 s each. With kMergingTime the largest size
// comes after 0.134 s, which leaves 0.066 s for the way back to full size.
constexpr float kPassingTime = 0.1f;
constexpr float kMergingTime = 0.134f;
// Water and carpet follow a bomb so far into its swap.
constexpr float kSpreadTime = 0.25f * kTime;

// Member pointers let carryCovers treat water and carpet alike: how to find the cover on a cell,
// how to mark it on an element, and how to spread it.
struct Cover {
    bool (TilePage::*liesAt)(TilePos) const;
    void (MatchInfo::*mark)(bool);
    void (ClearController::*spreadTo)(TilePos);
};
// A delayed call in carryCovers keeps a reference to its entry, so the table must outlive that
// function.
constexpr Cover kCarriedCovers[] = {
    {&TilePage::hasWaterAt, &MatchInfo::setHasWater, &ClearController::spreadWaterTo},
    {&TilePage::hasCarpetAt, &MatchInfo::setHasCarpet, &ClearController::spreadCarpetTo},
};

bool isRainbow(const Element* element) { return element->isBomb(BombType::Rainbow); }

// A rainbow does nothing with an element that it cannot change.
bool setsOffBomb(const Element* a, const Element* b) {
    // Tested before the bomb check, so a rainbow blocked in this way gives false even if the other
    // one is a bomb. The swap is then checked as an ordinary match.
    if ((isRainbow(a) && !b->canChangeWithRainbow()) || (isRainbow(b) && !a->canChangeWithRainbow())) return false;
    return a->isBomb() || b->isBomb();
}

// Two rainbows merge, and so do two bombs of other kinds. A rainbow and another bomb do not: they
// pass each other like gems.
bool merge(const Element* a, const Element* b) { return a->isBomb() && b->isBomb() && isRainbow(a) == isRainbow(b); }

// A single bomb picks up the other one.
bool isSingleStrike(const Element* a, const Element* b) {
    // Exactly one of the two is a Single; two Singles merge in the usual way.
    return merge(a, b) && a->isBomb(BombType::Single) != b->isBomb(BombType::Single);
}

// How long two bombs that merge take to go off.
float getMixTime(BombType a, BombType b) {
    // Sorted, so that it does not matter which bomb was moved. Area with Area or with a line bomb
    // has a time of its own; Area with any other lesser kind gives 0.
    auto [lesser, greater] = std::minmax(a, b);
    if (lesser == BombType::Rainbow) return kTimeBombMixRainbowPrepare;
    if (greater != BombType::Area) return 0;
    return lesser == BombType::Area ? kTimeBombMixAreaPrepare : isLineBomb(lesser) ? kTimeBombMixAreaRowColPrepare : 0;
}

// Moves and scales at the same time, both under one easing. turnTime must stay below kTime, or
// nothing is left for the return to scale 1.
Action* pass(const Vec2& target, float scale, float turnTime = kPassingTime) {
    return sineInOut(
        spawn({moveTo(kTime, target), sequence({scaleTo(turnTime, scale), scaleTo(kTime - turnTime, 1)})}));
}

// The way that an element has come, when the other one now stands where it stood.
ExchangeDirection wayOf(TilePos moved, TilePos other) {
    // Read after the exchange. An element that went from column 3 to column 4 now has 4 against 3,
    // which gives Right; one that went from row 5 to row 4 gives Up.
    if (moved.col != other.col) return moved.col < other.col ? ExchangeDirection::Left : ExchangeDirection::Right;
    return moved.row < other.row ? ExchangeDirection::Up : ExchangeDirection::Down;
}
}

void TilePageLayer::exchangeElement(ElementNode* node, Element* target) {
    if (!node || !target || clearController->isRingMoving()) return;
    Element* moved = node->getElement();
    if (!moved->isStatusExchangeable() || !target->isStatusExchangeable()) return;
    // Under the finger, a belt may have carried the element off, or a shot may have replaced or locked it.
    if (!moved->isMovable() || !moved->isNearBy(target) || elementLayer->getElementAt(moved->getTilePos()) != node)
        return;

    // From here on getTilePos gives the new cells, and the moves below run towards them.
    ElementNode* partner = changePlaces(node, target);
    if (setsOffBomb(moved, target)) carryCovers(moved, target, true);

    node->setZOrder(BoardZOrder::kSwapping);
    const Vec2 place = positionOf(moved->getTilePos());
    if (isSingleStrike(moved, target)) {
        node->runAction(moveTo(kTime, place));
    } else if (merge(moved, target)) {
        node->runAction(pass(place, kOverScale, kMergingTime));
        // The partner shrinks where it is, although the model has already given it the other cell.
        if (partner) partner->runAction(sineInOut(scaleTo(kTime, kUnderScale)));
    } else {
        node->runAction(pass(place, kOverScale));
        if (partner) partner->runAction(pass(positionOf(target->getTilePos()), kUnderScale));
    }
    stopHints();
    // Waits as long as the moves last. The RefPtrs keep the view and the target alive until then,
    // even if the board lets go of them.
    runAfter(this, kTime, [this, node = RefPtr(node), target = RefPtr(target)] { didExchangeElement(node, target); });
}

// Looks at the target's present cell, so it finds the view before an exchange as well as after it,
// provided that model and index agree.
ElementNode* TilePageLayer::getPartner(const Element* target) const {
    return target->isEmpty() ? nullptr : elementLayer->getElementAt(target->getTilePos());
}

// Both views leave the index before the model changes, since the index goes by cell, and enter it
// again under their new cells. The RefPtrs hold them in between. A second call with the same pair
// undoes the first.
ElementNode* TilePageLayer::changePlaces(ElementNode* node, Element* target) {
    ElementNode* partner = getPartner(target);
    const RefPtr<ElementNode> views[] = {node, partner};
    for (ElementNode* view : views) elementLayer->removeElementNode(view);
    tilePage->exchangeElement(node->getElement(), target);
    node->getElement()->setStatus(MoveStatus::Swapping);
    target->setStatus(MoveStatus::Swapping);
    for (ElementNode* view : views) {
        elementLayer->setElementNode(view);
        addExchangingElementNode(view);
    }
    return partner;
}

void TilePageLayer::endSwap(ElementNode* node, ElementNode* partner) {
    for (ElementNode* view : {node, partner}) {
        if (view) view->getElement()->setStatus(MoveStatus::AtRest);
        removeExchangingElementNode(view);
    }
}

// A bomb's blast spreads the water or the carpet that either cell of its swap has.
void TilePageLayer::carryCovers(Element* first, Element* second, bool spreading) {
    // Either cell's cover marks both elements, and a missing one clears an older mark. If only the
    // first cell has water, both are marked, and with spreading the second cell gets water after
    // 0.05 s. When both or neither are covered, there is nothing to spread.
    for (const Cover& cover : kCarriedCovers) {
        const bool atFirst = (tilePage.get()->*cover.liesAt)(first->getTilePos());
        const bool atSecond = (tilePage.get()->*cover.liesAt)(second->getTilePos());
        for (Element* element : {first, second}) (element->getMatchInfo()->*cover.mark)(atFirst || atSecond);
        if (!spreading || atFirst == atSecond) continue;
        runAfter(this, kSpreadTime, [this, &cover, bare = (atFirst ? second : first)->getTilePos()] {
            (clearController.get()->*cover.spreadTo)(bare);
        });
    }
}

void TilePageLayer::didExchangeElement(ElementNode* node, Element* target) {
    RefPtr<Element> moved = node->getElement();
    ElementNode* partner = getPartner(target);
    // Both elements are at rest again before they are checked for matches.
    endSwap(node, partner);
    node->setZOrder(BoardZOrder::kAtRest);

    const ExchangeDirection way = wayOf(moved->getTilePos(), target->getTilePos());
    const ExchangeDirection partnersWay = TileConvert::reverseDirection(way);
    MatchingGroup* blast = nullptr;
    MatchingGroup* matches[2] = {};
    // Either a blast or ordinary matches, never both. The two matches are found before anything is
    // cleared, so the second check still sees the whole board.
    if (setsOffBomb(moved, target)) {
        blast = MatchMatrixBomb(node, partner, way, partnersWay).checkMatching(this);
    } else {
        const bool bothAlike = moved->isMatch(target);
        matches[0] = checkMatching(node, way, bothAlike);
        matches[1] = checkMatching(partner, partnersWay, bothAlike);
    }
    // Leaves before countMove, so a swap without a result costs no move.
    if (!blast && !matches[0] && !matches[1]) return exchangeBackElement(node, target);

    if (levelGuide) levelGuide->onElementExchange(moved->getTilePos(), target->getTilePos());
    countMove();
    clearHints();
    // Has to come before the clear, because it reads the colours and match types of elements that
    // are still in the group.
    if (blast && partner) collectForBombSwap(blast, moved, target);
    for (MatchingGroup* group : {blast, matches[0], matches[1]}) {
        if (group) clearController->clear(group);
    }
    comboCount = 1;
    if (!blast) countMatch();

    if (moved->isStatusMovable()) repairController->repairElementAt(moved->getTilePos());
    removeStandIn(target);
    if (target->isDisplayEmpty() || target->isStatusMovable()) repairController->repairElementAt(target->getTilePos());
}

void TilePageLayer::exchangeBackElement(ElementNode* node, Element* target) {
    SoundManager::playEffect(SoundEffect::Swap);
    Element* moved = node->getElement();
    ElementNode* partner = changePlaces(node, target);
    // Marks the elements without spreading anything, as this swap has set off no blast.
    if (moved->isBomb() || target->isBomb()) carryCovers(moved, target, false);

    node->runAction(pass(positionOf(moved->getTilePos()), kOverScale));
    if (partner) {
        partner->setZOrder(BoardZOrder::kSwapping);
        partner->runAction(pass(positionOf(target->getTilePos()), kUnderScale));
    }
    runAfter(this, kTime,
             [this, node = RefPtr(node), target = RefPtr(target)] { didExchangeBackElement(node, target); });
}

// Cascades have gone on meanwhile, so either may match where it came from.
void TilePageLayer::didExchangeBackElement(ElementNode* node, Element* target) {
    ElementNode* partner = getPartner(target);
    endSwap(node, partner);
    if (partner) partner->setZOrder(BoardZOrder::kAtRest);

    const ExchangeDirection way = wayOf(node->getTilePos(), target->getTilePos());
    const bool bothAlike = node->getElement()->isMatch(target);
    // Both checks come before either clear, so that the first clear cannot spoil the second match.
    // A match found here starts a combo but is not counted as a move.
    MatchingGroup* own = checkMatching(node, way, bothAlike);
    MatchingGroup* partners = checkMatching(partner, TileConvert::reverseDirection(way), bothAlike);
    // A cell without a match goes to the repair controller instead, since its element was held by
    // the swap until now.
    auto clearOrRefill = [this](MatchingGroup* group, TilePos cell) {
        if (group) return clearController->clear(group);
        repairController->repairElementAt(cell);
    };
    clearOrRefill(own, node->getTilePos());
    removeStandIn(target);
    clearOrRefill(partners, target->getTilePos());

    if (!own && !partners) return;
    comboCount = 1;
    countMatch();
    clearHints();
}

void TilePageLayer::removeStandIn(Element* target) {
    // The second test leaves the cell alone if another element has taken it in the meantime.
    if (target->isDisplayEmpty() && tilePage->getElementAt(target->getTilePos()) == target) {
        tilePage->removeElement(target);
    }
}

MatchingGroup* TilePageLayer::checkMatching(ElementNode* node, ExchangeDirection direction, bool bothAlike) {
    // Null for a missing or empty view, so callers can pass a partner without a check.
    return node && !node->isEmpty() ? MatchMatrix(node, direction, bothAlike).checkMatching(this) : nullptr;
}

void TilePageLayer::countMove() {
    // The listener runs before operatedByPlayer is set, so it still sees the flag's old value.
    gameData->moveOneStep(isRehearsal());
    tell(onMovesDidChange);
    operatedByPlayer = true;
}

void TilePageLayer::doubleTouchElement(ElementNode* node) {
    if (!node || !node->getElement()->isMatchableByTaps() || clearController->isRingMoving()) return;
    Element* bomb = node->getElement();
    // Without a normal element on the page a rainbow has no target, and the tap is ignored before
    // the guide or the hints hear of it.
    if (isRainbow(bomb) && !tilePage->hasNormalElement()) return;

    if (levelGuide) levelGuide->onDoubleTouchBomb(bomb->getTilePos());
    // The bomb is passed twice because a tap involves one cell; its mark is that cell's own cover.
    carryCovers(bomb, bomb, false);
    MatchingGroup* blast = MatchMatrixBomb(node, nullptr).checkMatching(this);
    if (blast && !blast->isEmpty()) {
        clearHints();
        comboCount = 1;
        MatchInfo* hit = bomb->getMatchInfo();
        if (!isRainbow(bomb)) {
            collectEventElement(ElementCollectType::Red, blast, MatchType::Explosion, bomb->getTilePos(), 0);
        } else if (std::ranges::none_of(hit->getExplodedElements(), &Element::isMatchType)) {
            // The rainbow would hit nothing that can match, so its status and its list of hits are
            // reset, and the return skips both the clear and the move.
            bomb->setStatus(MatchStatus::None);
            return hit->clearExplodeElements();
        }
        clearController->clear(blast);
    }
    countMove();
}

// A merge counts gems marked Combination, with the badge held back until the bombs go off. One
// ordinary bomb counts those marked Explosion at its own cell, wherever the swap has put it. A
// rainbow with a gem or with another bomb counts nothing here.
void TilePageLayer::collectForBombSwap(MatchingGroup* group, const Element* moved, const Element* other) {
    if (merge(moved, other)) {
        collectEventElement(ElementCollectType::Red, group, MatchType::Combination, moved->getTilePos(),
                            getMixTime(moved->getBombType(), other->getBombType()));
    } else if (!isRainbow(moved) && !isRainbow(other)) {
        const Element* bomb = moved->isBomb() ? moved : other;
        collectEventElement(ElementCollectType::Red, group, MatchType::Explosion, bomb->getTilePos(), 0);
    }
}

void TilePageLayer::collectEventElement(ElementCollectType type, MatchingGroup* group, MatchType matchType,
                                        std::optional<TilePos> cell, float delay) {
    LiveEventData* events = gameData->getLiveEventData();
    const TreasureCollect* event = events->getTreasureCollect();
    // Both the running event and the caller must ask for Red; other types are dropped.
    if (!event || event->getCollectType() != type || type != ElementCollectType::Red) return;
    if (!group || gameData->getStatus() == GameStatus::Bonus) return;

    const RefVector<ElementNode>& nodes = group->getMatchedElements();
    // A gem must be red, unlocked, on a matchable tile and hit in the given way. Of six gems in a
    // blast, three of them red and one of those locked, two count.
    const int count = std::ranges::count_if(nodes, [&](const ElementNode* node) {
        const Element* gem = node->getElement();
        return gem->isNormalElement() && gem->getColor() == ElementColor::Red && !gem->isLocked() &&
               gem->getMatchInfo()->getMatchType() == matchType && tilePage->isTileMatchable(gem->getTilePos());
    });
    if (count == 0) return;

    // The number is added at once; a delay holds back the badge alone. A count above zero also
    // means that the group has a first node to fall back on for the place.
    events->addTreasureCollectNum(count);
    const Vec2 place = cell ? getTileWorldPosition(*cell) : nodes.front()->toWorld(middleOf(nodes.front()));
    auto showBadge = [layer = animationLayer.get(), place, type, count] { layer->playCollectAni(place, type, count); };
    if (delay == 0) return showBadge();
    runAfter(animationLayer, delay, showBadge);
}

/*
 * Clears a gem and turns gems into bombs. A clear settles the state and the delivery at once, then
 * leaves sounds, covers, neighbours and removal to a timed sequence on the page. A gem that
 * becomes a bomb gives up a copy of itself for counting, while its own element stays in the cell
 * under a new bomb view. Small event counts are made along the way, each at a moment when the
 * element still is, or already is, what the event asks for.
 */
#include "puzzle/engine/clears/GemClears.h"

#include "data/events/LiveEventData.h"
#include "data/events/collect/TreasureCollect.h"
#include "puzzle/engine/clears/Delivery.h"
#include "puzzle/engine/clears/LayerClears.h"
#include "puzzle/engine/clears/NeighbourHits.h"
#include "puzzle/view/elements/BombNode.h"
#include "ui/words/Placing.h"

namespace {
constexpr SoundEffect kComboSounds[] = {SoundEffect::Match1, SoundEffect::Match2, SoundEffect::Match3,
                                        SoundEffect::Match4, SoundEffect::Match5, SoundEffect::Match6};
}

void GemClears::clearNormalElement(ElementNode* node) const {
    if (!node) return;
    Element* element = node->getElement();
    const MatchInfo* match = element->getMatchInfo();
    const TilePos cell = element->getTilePos();
    element->setStatus(MatchStatus::Clearing);
    element->clearLevel();
    node->setPosition(positionOf(cell));
    registry().addClearingElement(node);

    const Delivery delivery(controller, element, Delivery::kAnyone);
    // A gem with a taker flies there with its own view, so it gets no vanish action and its view
    // is kept at the end. A combining gem needs its view for the vanish action, so a copy flies
    // instead and the view is removed.
    const bool isCombining = match->getCombinePos().has_value();
    const bool fliesItself = delivery && !isCombining;
    TileCover* cover = board().getTileCoverAt(cell);
    // The grass goes from the board now, while the clearTileCover step waits for the match delay.
    if (cover && cover->getTileCoverType() == TileCoverType::Grass && !cover->isEmpty()) cover->clearCover();
    // An element out of its tile may lie over another one that stands in the cell. If that one is
    // locked, nothing carried is spread there.
    const Element* standing = board().getElementAt(cell);
    const bool isCellLocked = element->isStatusOutOfTile() && standing && standing->getLockLevel() != 0;

    FiniteAction* vanish = node->createNormalClearAction();
    // The action is created even when it is not run, because its length times the sequence. With a
    // match delay of 0.1, a vanish of 0.4 and a clear delay of 0.2, the clear shows at 0.1, the
    // rainbow effect at 0.3, and the element is removed at 0.7.
    const float half = static_cast<float>(vanish->getDuration()) / 2;
    if (!fliesItself) node->runAction(sequence({delay(match->getMatchDelayTime()), vanish}));
    run({
        delay(match->getMatchDelayTime()),
        step(&LayerClears::clearTileCover, cell, element->isSpecialCenter()),
        step(&LayerClears::spread, isCellLocked ? Covers() : Covers::carriedBy(*element), cell),
        step(&GemClears::showClear, node, isCombining),
        step(isCombining ? &Delivery::flyCopy : &Delivery::fly, delivery, node),
        step(&NeighbourHits::clearOtherElementByNormalElement, node),
        delay(half),
        !delivery && match->isBombRainbow() ? step(&Effects::playAnimationBombRainbowExplode, node) : nullptr,
        delay(half + match->getClearDelayTime()),
        step(fliesItself ? &ClearWork::didClearElementButKeepNode : &ClearWork::didClearNormalElement, node),
    });
}

void GemClears::showClear(ElementNode* node, bool isCombining) const {
    // The cast makes both branches void, which the conditional operator needs when one of them is.
    isCombining ? static_cast<void>(SoundManager::playEffect(SoundEffect::Combine)) : playClearNormalElementEffect();
    playVibrationEffect();
    if (!isCombining) effects().playAnimationEliminate(node);
}

void GemClears::playClearNormalElementEffect() const {
    // The count is held within the table, so a combo of 0 sounds like 1 and a combo of 9 like 6.
    const int combo = std::clamp<int>(page().getNormalElementComboCount(), 1, std::size(kComboSounds));
    SoundManager::playEffect(entryOf(kComboSounds, combo));
}

void GemClears::clearCombineToBomb(ElementNode* node) const {
    // The copy has to be made while the element is still a gem. A view outside the scene gives no
    // copy; the bomb is then made all the same, but no gem is cleared or counted.
    if (ElementNode* copy = addCopyOf(node)) {
        clearNormalElement(copy);
        registry().combineCopyNodes.set(node->getElement()->getPosKey(), copy);
    }
    node->getElement()->setStatus(MatchStatus::Combining);
    node->combineToBomb();
    ElementNode* bomb = replaceWithBombView(node);
    registry().addClearingElement(bomb);

    const float time = bomb->runCombineBombAction();
    playVibrationEffect();
    collectOneEventElement(ElementCollectType::Single, bomb);
    LayerClears(controller).spread(Covers::carriedBy(*bomb->getElement()), bomb->getTilePos());
    // The bomb stays in the Combining state until then: a combine action of 0.3 and a clear delay
    // of 0.2 free it after 0.5.
    after(time + bomb->getElement()->getMatchInfo()->getClearDelayTime(), &GemClears::didClearCombineToBomb, bomb);
}

void GemClears::didClearCombineToBomb(ElementNode* node) const {
    // A ring may have come over it meanwhile.
    if (views().getElementAt(node->getTilePos()) != node) return;
    setFree(node->getElement());
    // Hits on a lock that land during a rainbow pair all end here.
    registry().forgetCell(node->getTilePos());
    registry().clearingPosKeys.erase(node->getElement()->getPosKey());
    // Comes after setFree, so that the bomb may already move when its cell is looked at.
    repair(node->getTilePos());
}

void GemClears::didClearTintBomb(ElementNode* node) const {
    // What lies over the cell takes the ray, and the gem beneath stays a gem.
    if (isOverlaid(node->getTilePos())) return LayerClears(controller).clearTileAbove(node->getTilePos(), false);
    Element* element = node->getElement();
    // The end of its bush has freed it before the ray has come.
    if (!element->isTintBomb() && !element->isBomb() && element->getMatchStatus() != MatchStatus::Changing) return;
    if (!element->isLocked()) collectCopyOf(node);
    // Counted before the tint, since a red gem is wanted here. The same element is offered again
    // as a single bomb once it has become one.
    collectOneEventElement(ElementCollectType::Red, node);

    // A lock uses up the ray. The delay is zeroed because the ray has already arrived.
    if (element->isLocked()) {
        element->getMatchInfo()->setMatchDelayTime(0);
        element->getMatchInfo()->setMatchType(MatchType::Match);
        return controller.clearLock(node);
    }
    // The hit that has taken its lock may still be on its way.
    for (int shown = element->getDisplayLockLevel(); shown > 0; --shown) controller.clearLockDisplay(node);
    node->tintToBomb();
    ElementNode* bomb = replaceWithBombView(node);
    bomb->runRainbowShineAction();
    collectOneEventElement(ElementCollectType::Single, bomb);
    bomb->runTintBombAction();
}

// Null for a view that is not in the scene.
ElementNode* GemClears::addCopyOf(const ElementNode* node) const {
    if (!node->getParent()) return nullptr;
    ElementNode* copy = node->createCopy();
    // The original keeps the cell. The mark lets clearNormalElement see that another element may
    // be standing where the copy lies.
    copy->getElement()->setStatusOutOfTile(true);
    copy->setAnchorPoint(At::Middle);
    copy->setPosition(node->getPosition());
    node->getParent()->addChild(copy);
    return copy;
}

void GemClears::collectCopyOf(const ElementNode* node) const {
    // The delivery counts the gem by itself, so the count holds even if no copy can be added.
    // Without a taker no copy is made.
    const Delivery delivery(controller, node->getElement(), Delivery::kAnyone & ~Delivery::kTreasure);
    ElementNode* copy = delivery ? addCopyOf(node) : nullptr;
    if (!copy) return;
    delivery.fly(copy);
    didClearElementButKeepNode(copy);
    LayerClears(controller).spread(Covers::carriedBy(*copy->getElement()), copy->getTilePos());
}

// The view's element has just become a bomb.
ElementNode* GemClears::replaceWithBombView(ElementNode* node) const {
    // Keeps the old view alive to the end of the method, as replacing it and taking it from its
    // parent may drop the other references.
    const RefPtr held = node;
    BombNode* bomb = BombNode::create(node->getElement());
    bomb->setAnchorPoint(At::Middle);
    bomb->setPosition(positionOf(node->getTilePos()));
    views().addChild(bomb, node->getZOrder());
    board().setElement(bomb->getElement());
    views().setElementNode(bomb);
    // A ray may catch a gem in its fall.
    bomb->getElement()->setStatus(MoveStatus::AtRest);
    // The page must no longer move the old view, which has lost its cell to the bomb.
    page().removeMovingElementNode(node);
    page().removeEnteringElementNode(node);
    node->removeFromParent();
    return bomb;
}

void GemClears::collectOneEventElement(ElementCollectType type, const ElementNode* node) const {
    const TreasureCollect* event = play().getLiveEventData()->getTreasureCollect();
    if (!event || event->getCollectType() != type || !node || play().getStatus() == GameStatus::Bonus) return;
    const Element* element = node->getElement();
    const bool isRedGem = element->isNormalElement() && element->getColor() == ElementColor::Red;
    // Each type other than Red is tested as a single bomb.
    const bool counts = type == ElementCollectType::Red ? isRedGem : element->isBomb(BombType::Single);
    if (!counts || element->isLocked()) return;

    play().getLiveEventData()->addTreasureCollectNum(1);
    flights().playCollectAni(node->toWorld(middleOf(node)), type, 1);
}

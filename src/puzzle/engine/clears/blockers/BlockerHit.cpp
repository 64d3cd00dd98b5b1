/*
 * Runs the fixed course of a hit, while the virtual methods supply what differs between kinds.
 * start looks up the maker for the element's type and decides the hit at once; land and finish
 * follow as delayed calls. Several hits on one blocker can overlap, so both later steps first ask
 * whether another has already cleared it, and then only unregister.
 */
#include "puzzle/engine/clears/blockers/BlockerHit.h"

#include "puzzle/engine/clears/ElementClears.h"

bool BlockerHit::start(ClearController& controller, ElementNode* node, const HitCause& cause) {
    const ElementClears& clears = ElementClears::of(node->getElement()->getType());
    if (!clears.hit) return false;
    clears.hit({controller, node, cause})->decide();
    return true;
}

BlockerHit::BlockerHit(const Target& target)
    : ClearWork(target.controller),
      node(target.node),
      element(node->getElement()),
      match(element->getMatchInfo()),
      cause(target.cause),
      levelBefore(element->getLevel()),
      isSpecialCenter(element->isSpecialCenter()) {}

void BlockerHit::decide() {
    if (!canBeHit()) return;
    // Chosen from the level before the hit, so it does not depend on when lower runs.
    element->setStatus(isLastHit() ? MatchStatus::Clearing : MatchStatus::Hit);
    registry().addClearingElement(node);
    const float wait = getLandingDelay();
    lower();
    after(wait, &BlockerHit::land, this);
}

void BlockerHit::land() {
    if (element->isStatusCleared()) return unregister();
    show();
    // Asked only after show, which may have raised extraTime.
    if (FiniteAction* wait = untilFinish()) run({wait, step(&BlockerHit::finish, this)});
}

void BlockerHit::finish() {
    if (element->isStatusCleared()) return unregister();
    isEmptied() ? leave() : stay();
}

void BlockerHit::stay() {
    settle();
    if (element->isFallable() || element->isBowKnot()) repair(element->getTilePos());
}

void BlockerHit::settle() {
    unregister();
    // While another hit is pending on this cell, the element stays bound and that hit frees it.
    if (!registry().isClearingAt(element->getTilePos())) setFree(element);
}

bool BlockerHit::flyTo(int takers) {
    const Delivery delivery = deliver(takers);
    delivery.fly(node);
    return static_cast<bool>(delivery);
}

void BlockerHit::playByLevel(void (Effects::*single)(ElementNode*), void (Effects::*both)(ElementNode*, int)) {
    isSpecialCenter ? (effects().*both)(node, levelBefore) : (effects().*single)(node);
}

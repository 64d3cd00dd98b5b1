#include "puzzle/engine/clears/LockClears.h"

#include "puzzle/engine/clears/GroupClear.h"
#include "puzzle/rules/MatchingGroup.h"

namespace {

bool isHitSpecially(const Element* element) {
    return MatchingGroup::isSpecialMatchType(element->getMatchInfo()->getMatchType());
}

// Asked before the lock is lowered.
bool mayMatchAgain(const Element* element) {
    const MatchInfo* match = element->getMatchInfo();
    if (element->getLockLevel() == 0 && element->getLevel() <= 1) return false;
    return match->canClearAgainMatchType() && !element->isSpecialCenter() && !match->isBombRainbow();
}

// What may be locked also takes a hit which was meant for its lock. Of a key there is nothing else to hit.
bool takesLateHit(const Element* element) {
    if (element->isKey()) return false;
    return element->isCanLockedByChain() || element->isPinata() || element->isKeyGenerator();
}
}

void LockClears::clearLock(ElementNode* node) const {
    if (!node) return;
    Element* element = node->getElement();
    if (element->isStatusCleared() || element->getDisplayLockLevel() == 0) return;

    // After a special hit the element's own clear follows, and registers it.
    if (!isHitSpecially(element)) registry().addClearingElement(node);
    registry().clearingPosKeys.insert(element->getPosKey());
    element->setStatus(mayMatchAgain(element) ? MatchStatus::Hit : MatchStatus::Clearing);
    node->runMatchLockAction();
    after(element->getMatchInfo()->getMatchDelayTime(), &LockClears::clearLockDisplay, node);
}

void LockClears::clearLockDisplay(ElementNode* node) const {
    if (!node) return;
    Element* element = node->getElement();
    if (element->isStatusCleared()) return unregister(node);
    if (element->getDisplayLockLevel() > 0) return breakLock(node);
    // A rainbow pair has made a bomb of it, which has a view of its own.
    if (!node->getParent()) return;

    unregister(node);
    element->getMatchInfo()->setMatchDelayTime(0);
    if (takesLateHit(element)) GroupClear(controller).clearByKind(node);
}

void LockClears::breakLock(ElementNode* node) const {
    const Element* element = node->getElement();
    const LockType lock = element->getLockType();
    const bool isDouble = element->getDisplayLockLevel() == 2 && element->isSpecialCenter();
    node->runClearLockAction();

    if (isChain(lock)) {
        isDouble ? effects().playAnimationChainClearDouble(node) : effects().playAnimationChainClear(node);
    } else if (lock == LockType::Ice) {
        isDouble ? effects().playAnimationIceClearDouble(node) : effects().playAnimationIceClear(node);
    }
    if (element->getDisplayLockLevel() == 0 && goal().canCollectItemLock(lock)) {
        goal().collectItemLock(lock);
        flights().didFinishCollectGoalLock(lock);
    }
    // What a rainbow pair's ray has hit is freed together with the others.
    if (!element->isTintBomb()) after(element->getMatchInfo()->getClearDelayTime(), &LockClears::didClearLock, node);
}

void LockClears::didClearLock(ElementNode* node) const {
    unregister(node);
    Element* element = node->getElement();
    const MatchType type = element->getMatchInfo()->getMatchType();
    const bool isHitAgain = element->getLockLevel() != element->getDisplayLockLevel();
    const bool isBeingReplaced =
        (isHitSpecially(element) && !element->isKey()) || type == MatchType::GiftShot || type == MatchType::PinataShot;
    if (isHitAgain || isBeingReplaced || element->isStatusCleared()) return;
    // A rainbow pair has taken the gem since its lock broke. Its ray needs the tint, and the pair's end frees the cell.
    if (element->isTintBomb()) return;

    // A hit that has come since still needs to know what it takes.
    if (!registry().isClearingAt(node->getTilePos())) setFree(element);
    if (!repair(node->getTilePos())) after(kMatchAgainDelay, &ClearWork::checkElementAfterClear, node);
}

void LockClears::unregister(const ElementNode* node) const {
    registry().eraseClearingElement(node);
    registry().clearingPosKeys.erase(node->getElement()->getPosKey());
}

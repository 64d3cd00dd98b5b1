/*
 * Lets a shooter fire its volley, or leaves it armed in the registry to be tried again.
 * findTargets fills targets and aimOrArm uses them up; a retry searches first, so that it shows
 * nothing unless there is enough to shoot at.
 */
#include "puzzle/engine/clears/blockers/ShooterHit.h"

#include "puzzle/rules/MatchingGroup.h"

bool ShooterHit::findTargets() {
    bool isEnough = false;
    const MatchingGroup* group = aim(isEnough);
    // No group means that it cannot shoot at all, and then it is not armed either.
    canShoot = group != nullptr;
    if (!group) return false;

    RefVector<ElementNode> found = group->getMatchedElements();
    found.append(group->getExplodingElements());
    if (isEnough) {
        targets = std::move(found);
    } else {
        // Too few: what the search found is set free again.
        for (const ElementNode* target : found) setFree(target->getElement());
    }
    return isEnough;
}

bool ShooterHit::aimOrArm() {
    // Targets found by a retry are used without a second search.
    if (!targets && !findTargets()) {
        if (canShoot && !isArmed()) {
            arm();
            registry().readyShooters.append(this);
        }
        return false;
    }
    int index = 0;
    for (ElementNode* target : *targets) shoot(target, index++);
    targets.reset();
    // It may be an earlier hit that has armed this shooter.
    for (ShooterHit* waiting : registry().readyShooters) {
        // standDown only appends to finishedShooters, so the list being walked here does not
        // change.
        if (waiting->node == node) waiting->standDown();
    }
    return true;
}

void ShooterHit::standDown() {
    if (registry().finishedShooters.contains(this)) return;
    disarm();
    registry().finishedShooters.append(this);
}

void ShooterHit::standDownIf(ElementType type) {
    if (element->getType() == type) standDown();
}

void ShooterHit::retry() {
    // A ring, a key or a pumpkin may have taken its cell.
    if (views().getElementAt(element->getTilePos()) != node) {
        standDown();
        return node->removeFromParent();
    }
    if (isArmed()) {
        if (!findTargets()) return;
        match->setClearDelayTime(kTimeExtraClearDelay);
        showOpened();
    }
    // A hit that is no longer armed comes straight here and just finishes.
    registry().addClearingElement(node);
    after(2 * kTimeExtraClearDelay, &ShooterHit::finish, this);
}

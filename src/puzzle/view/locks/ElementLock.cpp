/*
 * Ties a lock's view to its element and chooses the view's class by lock type, and for ice also by
 * the side asked for.
 */
#include "puzzle/view/locks/ElementLock.h"

#include "puzzle/view/locks/LockChain.h"
#include "puzzle/view/locks/LockIce.h"
#include "puzzle/view/locks/LockIceBehind.h"

bool ElementLock::init(Element* lockedElement) {
    element = lockedElement;
    // Fading the lock then fades the pictures inside it too.
    setOpacityCascading(true);
    return Node::init();
}

ElementLock* ElementLockFactory::createElementLock(Element* element, bool behind) {
    if (isChain(element->getLockType())) return make<LockChain>(element);
    if (element->getLockType() != LockType::Ice) return nullptr;
    if (behind) return make<LockIceBehind>(element);
    return make<LockIce>(element);
}

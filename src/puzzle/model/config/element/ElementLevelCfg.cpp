/*
 * Gives the level limits for elements from their ElementKind, and for locks a fixed 2 if the type
 * is known.
 */
#include "puzzle/model/config/element/ElementLevelCfg.h"

#include "puzzle/model/kinds/ElementKind.h"

int ElementLevelCfg::getMaxElementLevel(ElementType type) { return ElementKind::of(type).maxLevel; }

int ElementLevelCfg::getMaxLockLevel(LockType type) {
    constexpr int kMaxLockLevel = 2;
    return isKnownLock(type) ? kMaxLockLevel : 0;
}

#pragma once

#include "puzzle/model/kinds/ElementType.h"
#include "puzzle/model/kinds/LockType.h"

// The highest levels that a designer may give; 0 where there is nothing to choose.
class ElementLevelCfg {
public:
    static int getMaxElementLevel(ElementType type);
    static int getMaxLockLevel(LockType type);
};

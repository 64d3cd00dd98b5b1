#pragma once

#include "puzzle/engine/clears/ClearWork.h"

// The hits on chains and ice. The element keeps its place, unless its lock has gone before the hit lands.
class LockClears : public ClearWork {
public:
    using ClearWork::ClearWork;

    void clearLock(ElementNode* node) const;
    void clearLockDisplay(ElementNode* node) const;

private:
    void breakLock(ElementNode* node) const;
    void didClearLock(ElementNode* node) const;
    void unregister(const ElementNode* node) const;
};

#pragma once

#include "ui/buttons/AnimatedItem.h"

// The way to a place that opens at some level. A tutorial takes the lock off.
class MainGateItem : public AnimatedItem {
public:
    bool isLocked() const { return displayLocked; }
    void playLockAnimation() { playLocked(); }
    void playIdleAnimation() { playIdle(); }
    // Tells how long it takes; 0 for a button that is not locked.
    float playUnlockAnim() { return playUnlock(); }

protected:
    bool initGate(Type type, const Look& gateLook, bool isOpen, const Callback& callback);
};

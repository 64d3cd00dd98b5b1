#pragma once

#include "puzzle/view/locks/ElementLock.h"
#include "ui/animation/Figures.h"

// The ice in front of an element.
class LockIce : public ElementLock {
public:
    // The old picture stays for this long after a hit.
    static constexpr float kBreakDelay = 0.03f;

    void updateLockSprite() override;
    void runLockClearAnim() override;

private:
    RefPtr<Sprite> iceSprite;
};

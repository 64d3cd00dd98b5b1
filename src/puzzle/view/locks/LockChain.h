#pragma once

#include "puzzle/view/locks/ElementLock.h"
#include "ui/animation/Figures.h"

// One chain or two across an element, which rattle when it is touched.
class LockChain : public ElementLock {
public:
    void updateLockSprite() override;
    void runLockTouchAnim() override;

private:
    RefPtr<UISpineAnimation> chainAnimation;
    bool isTouching = false;
};

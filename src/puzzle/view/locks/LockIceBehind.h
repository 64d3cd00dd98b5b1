#pragma once

#include "puzzle/view/locks/ElementLock.h"
#include "ui/animation/Figures.h"

// The back of a single layer of ice, seen around the element.
class LockIceBehind : public ElementLock {
public:
    void updateLockSprite() override;
    void runLockClearAnim() override;

private:
    RefPtr<Sprite> iceSprite;
};

/*
 * Shows the back of the ice only while at most one layer is displayed, and times its coming and
 * going to the delay of the front ice.
 */
#include "puzzle/view/locks/LockIceBehind.h"

#include "engine/actions/Actions.h"
#include "puzzle/view/locks/LockIce.h"

void LockIceBehind::updateLockSprite() {
    if (element->getDisplayLockLevel() > 1) return setVisibleIfAny(iceSprite, false);
    showSprite(iceSprite, this, "Elements/Ice_1_2.png", middleOf(this));
}

void LockIceBehind::runLockClearAnim() {
    if (!iceSprite || !iceSprite->isVisible()) return;
    iceSprite->stopAllActions();
    if (element->getDisplayLockLevel() == 1) {
        iceSprite->setOpacity(0);
        iceSprite->runAction(sequence({delay(LockIce::kBreakDelay), fadeIn(0)}));
    } else if (element->getDisplayLockLevel() == 0) {
        iceSprite->setOpacity(255);
        iceSprite->runAction(sequence({delay(LockIce::kBreakDelay), fadeOut(0), removeSelf()}));
        // The sprite removes itself after the delay. Forgetting it now makes a later redraw create
        // a new one instead of reusing the one that leaves.
        iceSprite = nullptr;
    }
}

/*
 * Shows the front ice for the displayed level and keeps the thicker picture for a moment when two
 * layers become one.
 */
#include "puzzle/view/locks/LockIce.h"

namespace {
// By displayed level.
constexpr const char* kFrames[] = {"Elements/Ice_1_1.png", "Elements/Ice_2.png"};
}

void LockIce::updateLockSprite() {
    const char* frame = entryOf(kFrames, element->getDisplayLockLevel());
    if (!frame) return setVisibleIfAny(iceSprite, false);
    showSprite(iceSprite, this, frame, middleOf(this));
}

void LockIce::runLockClearAnim() {
    if (!iceSprite || !iceSprite->isVisible() || element->getDisplayLockLevel() != 1) return;
    // The level has already dropped to 1, so the picture of level 2 is put back until the delay is
    // over.
    iceSprite->setSpriteFrame(entryOf(kFrames, 2));
    runAfter(iceSprite, kBreakDelay, [this] { updateLockSprite(); });
}

/*
 * Adds a burning skeleton in the lantern's colour once the displayed level is 0, and keeps that
 * one skeleton through later updates.
 */
#include "puzzle/view/boxes/LanternNode.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/BoardSkeletons.h"

namespace {
constexpr UISpineAnimationID kBurning{514};
}

void LanternNode::updateElementSprite() {
    BoxNode::updateElementSprite();
    if (element->getDisplayLevel() != 0 || litSpine || !showBody(litSpine, BoardSkeletons::LanternAni)) return;
    litSpine->setSkin("Lantern" + numeral(element->getColor()));
    playLoop(litSpine, kBurning);
}

void LanternNode::runCollectAction() {
    if (elementSprite) elementSprite->stopAllActions();
    setVisibleIfAny(litSpine, false);
}

float LanternNode::runDisappearAction() {
    // A wait of 0.1 s, 0.1 s of growing and 0.2 s of shrinking, with the fade in its second half,
    // make 0.4 s.
    IntervalAction* exit = sequence(
        {delay(0.1f), scaleTo(0.1f, 1.2f), spawn({scaleTo(0.2f, 0.3f), sequence({delay(0.1f), fadeOut(0.1f)})})});
    runAction(exit);
    return static_cast<float>(exit->getDuration());
}

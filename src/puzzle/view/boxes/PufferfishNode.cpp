/*
 * Switches a skeleton between two idles, small and puffed up, with a one-time animation at a
 * change of level. While that plays, hitPlaying holds back updates, and its end calls
 * updateElementSprite() to return to the idle for the level then shown.
 */
#include "puzzle/view/boxes/PufferfishNode.h"

#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/elements/ElementPufferfish.h"
#include "puzzle/view/BoardZOrder.h"

namespace {
constexpr UISpineAnimationID kPuffUp{699};
constexpr UISpineAnimationID kDeflate{700};
constexpr UISpineAnimationID kSmallIdle{701};
constexpr UISpineAnimationID kPuffedIdle{702};
}

void PufferfishNode::updateElementSprite() {
    if (hitPlaying || !showBody(pufferSpine, BoardSkeletons::PufferfishAni)) return;
    pufferSpine->setTimeScale(element->isLockedByIce() ? 0 : 1);
    keepLooping(pufferSpine, element->getDisplayLevel() == Element::kPuffedUpLevel ? kPuffedIdle : kSmallIdle);
    pufferSpine->update(0);
    setZOrder(BoardZOrder::kAtRest);
}

void PufferfishNode::clearDisplayLock() {
    BoxNode::clearDisplayLock();
    // Under ice the idle was held at time scale 0 and must now run again.
    updateElementSprite();
}

void PufferfishNode::runClearBoxAction() {
    clearDisplayLevel();
    runExchangeAction();
}

void PufferfishNode::runBackBoxAction() {
    auto* fish = dynamic_cast<ElementPufferfish*>(element.get());
    if (!fish) return;
    fish->backLevel();
    runExchangeAction();
}

void PufferfishNode::runExchangeAction() {
    if (element->getDisplayLevel() == 0) return updateElementSprite();
    if (!pufferSpine) return;
    // Stops the end of an earlier change, which would otherwise reset hitPlaying while this one
    // plays.
    pufferSpine->stopAllActions();
    // Ice may have left the time scale at 0.
    pufferSpine->setTimeScale(1);
    hitPlaying = true;
    setZOrder(BoardZOrder::kArmed);
    runAfter(pufferSpine,
             playOnce(pufferSpine, element->getDisplayLevel() == Element::kPuffedUpLevel ? kPuffUp : kDeflate), [this] {
                 hitPlaying = false;
                 updateElementSprite();
             });
}

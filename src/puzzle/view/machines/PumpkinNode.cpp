/*
 * Draws a pumpkin box or a loose pumpkin by displayed level and plays hits, closing, the armed
 * state and birth. A hit sets clearing, which holds off redraws until its animation ends. A box at
 * level 0 plays a closing animation and then loops closed. Only a box can become ready, and it
 * then ignores hits until backFromReady.
 */
#include "puzzle/view/machines/PumpkinNode.h"

#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/BoardTimes.h"

namespace {
using Animation = UISpineAnimationID;

// By displayed level.
constexpr Animation kBoxIdles[] = {Animation{668}, Animation{669}, Animation{670}};
constexpr Animation kBoxClosings[] = {Animation{664}, Animation{665}, Animation{666}};
constexpr Animation kBoxClosed{667};
constexpr Animation kBoxFiresAtOnce{659};
constexpr Animation kBoxFires{661};
constexpr Animation kBoxSecondHit{662};
constexpr Animation kBoxReady{671};

// By displayed level, from 0.
constexpr Animation kPumpkinIdles[] = {Animation{656}, Animation{657}, Animation{658}};
constexpr Animation kPumpkinBorn{650};
constexpr Animation kPumpkinHit{655};

// Relies on the three closing animations and the closed one having consecutive numbers, 664 to
// 667.
bool isClosing(Animation animation) { return animation >= kBoxClosings[0] && animation <= kBoxClosed; }
}

void PumpkinNode::updateElementSprite() {
    if (clearing || ready) return;
    bool isBox = element->isPumpkinBox();
    if (!showBody(pumpkinSpine, isBox ? BoardSkeletons::PumpkinBoxAni : BoardSkeletons::PumpkinAni)) return;

    int level = element->getDisplayLevel();
    if (isBox && level == 0) return tryClosePumpkinBox();
    playLoop(pumpkinSpine, isBox ? entryOf(kBoxIdles, level) : entryOf(kPumpkinIdles, level, 0));
}

void PumpkinNode::runMatchPumpkinAction() {
    if (!ready) clearLevel();
}

void PumpkinNode::runClearPumpkinAction(bool lowerDisplay) {
    // Read before the display is lowered, because playHit picks some animations by the level the
    // hit started from.
    int levelBefore = element->getDisplayLevel();
    if (ready || levelBefore == 0) return;
    if (lowerDisplay) clearDisplayLevel();
    contentNode->stopAllActions();
    clearing = true;
    runAfterAnimation(contentNode, playHit(levelBefore), [this] {
        clearing = false;
        updateElementSprite();
    });
}

// Returns how long the redraw has to wait. A loose pumpkin has a hit animation only for the drop
// to level 1; at other levels it is redrawn without a wait.
float PumpkinNode::playHit(int levelBefore) {
    int level = element->getDisplayLevel();
    if (!element->isPumpkinBox()) return level == 1 ? playOnce(pumpkinSpine, kPumpkinHit) : 0;
    if (!pumpkinSpine) return level == Element::kCycleLength ? kTimeGeneratorElementFly / 2 : 0;

    if (level == Element::kCycleLength) return playOnce(pumpkinSpine, levelBefore == 1 ? kBoxFires : kBoxFiresAtOnce);
    return level == 1 ? playOnce(pumpkinSpine, kBoxSecondHit) : tryClosePumpkinBoxFrom(levelBefore);
}

float PumpkinNode::tryClosePumpkinBoxFrom(int levelBefore) {
    // Both the hit and the redraw after it may come here at level 0. The check of the last
    // animation keeps the second from starting the closing again.
    if (!pumpkinSpine || element->getDisplayLevel() != 0 || isClosing(pumpkinSpine->getLastAnimationID())) return 0;
    // A box hit at level 2 closes with animation 665, then loops 667.
    float length = playOnce(pumpkinSpine, entryOf(kBoxClosings, levelBefore));
    // The timer runs on this node, not on contentNode, so the stopAllActions of a hit does not
    // cancel it.
    runAfterAnimation(this, length, [this] { playLoop(pumpkinSpine, kBoxClosed); });
    return length;
}

void PumpkinNode::tryClosePumpkinBox() { tryClosePumpkinBoxFrom(Element::kCycleLength); }

void PumpkinNode::playReadyAnimation() {
    if (!pumpkinSpine || !element->isPumpkinBox()) return;
    ready = true;
    playLoop(pumpkinSpine, kBoxReady);
}

void PumpkinNode::backFromReady() {
    ready = false;
    runClearPumpkinAction(false);
    float length = playOnce(pumpkinSpine, kBoxFires);
    // At level 0 the call to runClearPumpkinAction returned without effect, so the closing is
    // started here, once kBoxFires has played out. At other levels tryClosePumpkinBox does
    // nothing.
    runAfterAnimation(contentNode, element->getDisplayLevel() == 0 ? length : 0, [this] { tryClosePumpkinBox(); });
}

void PumpkinNode::playBornAnimation() {
    if (!pumpkinSpine || element->isPumpkinBox()) return;
    // The birth plays once, so the redraw is needed to bring back the idle loop.
    runAfterAnimation(pumpkinSpine, playOnce(pumpkinSpine, kPumpkinBorn), [this] { updateElementSprite(); });
}

/*
 * Plays the jar's fill animations as its displayed level counts down from empty through coloured
 * to full. A hit lowers that level, the levels before and after choose the animation, and a timer
 * on the content node then hands back to the idle look. While an animation plays, playingClearAnim
 * keeps refreshes from cutting it short.
 */
#include "puzzle/view/containers/JamJarNode.h"

#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/ColorSkin.h"

namespace {
constexpr int kColoredLevel = 2;
constexpr int kFullLevel = 1;

constexpr UISpineAnimationID kColor{593};
constexpr UISpineAnimationID kFull{594};
constexpr UISpineAnimationID kColorAndFull{595};
constexpr UISpineAnimationID kIdle{596};
constexpr UISpineAnimationID kIdleFull{597};
}

bool JamJarNode::showJar() {
    if (!showBody(jamJarSpine, BoardSkeletons::JamJarAni, 0)) return false;
    jamJarSpine->setSkin(isElementColor(element->getColor()) ? colorSkin(element->getColor()) : "default");
    return true;
}

void JamJarNode::updateElementSprite() {
    if (playingClearAnim || !showJar()) return;
    playOnce(jamJarSpine, element->getDisplayLevel() <= kFullLevel ? kIdleFull : kIdle);
}

void JamJarNode::runClearJamJarAction() {
    int before = element->getDisplayLevel();
    clearDisplayLevel();
    int after = element->getDisplayLevel();

    // One call may pass two levels, from empty straight to full, which has its own shorter
    // animation.
    if (before == Element::kEmptyJamJarLevel && after <= kFullLevel) return fill(kColorAndFull, 0.6f);
    if (before == Element::kEmptyJamJarLevel && after == kColoredLevel) return fill(kColor, 1);
    if (before == kColoredLevel && after <= kFullLevel) return fill(kFull, 1);
    updateElementSprite();
}

void JamJarNode::fill(UISpineAnimationID animation, float time) {
    if (!showJar()) return;
    // Drops the timer of an earlier fill, which would otherwise end this one too soon.
    contentNode->stopAllActions();
    playingClearAnim = true;
    playOnce(jamJarSpine, animation);
    runAfter(contentNode, time, [this] {
        playingClearAnim = false;
        updateElementSprite();
    });
}

/*
 * Pops a heal gauge up, lets it count to the heal that has arrived, and fades it out afterwards.
 * The pop-up and the count run side by side and either may end last, so both ends call
 * checkDismiss, which acts only when presence is There and the gauge is idle. Heal that arrives
 * while the bar is leaving brings it back.
 */
#include "merge/view/land/MergeHealProgressBar.h"

#include "engine/base/Tell.h"
#include "framework/core/QNNumber.h"
#include "merge/model/tiles/MergeTile.h"
#include "merge/view/MapParts.h"
#include "merge/view/land/MergeHealGauge.h"

namespace {

constexpr MergeHealGauge::Look kGauge{.picture = "Merge/MergeUI/ItemProgress.webp",
                                      .middle = {16, 14, 2, 3},
                                      .size = {190, 33},
                                      .cap = 32,
                                      .countY = 42,
                                      .countSpacing = -1};
constexpr float kStartScale = 0.9f;
constexpr float kCountingScale = 1.2f;
constexpr float kPopInTime = 0.167f;
// The reached number stays large, shrinks, stays some more if the tile still waits, and fades.
constexpr float kDisplayDurationMin = 0.3f;
constexpr float kShrinkTime = 0.166f;
constexpr float kUnhealedStay = 0.334f;
constexpr float kFadeTime = 0.166f;
constexpr int kPopTag = 100;

}

bool MergeHealProgressBar::init(const MergeTile* tile, int shownHeal, int maxHeal) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    tileKey = tile ? tile->getTileKey() : MergeTilePos::kInvalidKey;
    Sprite* track = frame("MergeUI/ItemProgressBG.png");
    setContentSize(track->getContentSize());
    put(this, track);
    gauge = put(this, MergeHealGauge::create(kGauge, shownHeal, maxHeal));
    gauge->hideBarIfEmpty();
    // May fire while the bar is still Coming; checkDismiss then returns, and the end of the pop-up
    // asks again.
    gauge->arrivedCallback = [this] { checkDismiss(); };
    setVisible(false);
    return true;
}

bool MergeHealProgressBar::isDisplayHealed() const { return gauge->isHealed(); }

void MergeHealProgressBar::showAndUpdateProgressTo(int target) {
    gauge->countTo(target);
    if (presence == Presence::Gone) {
        setScale(kStartScale);
        setOpacity(0);
        popIn();
    } else if (presence == Presence::Going && quarn2d::QNNumber::isFloatEqual(getScaleX(), kCountingScale)) {
        // At full counting scale the leaving is still in its opening delay, so cancelling it is
        // enough. The gauge's arrival will start it anew.
        stopActionByTag(kPopTag);
        presence = Presence::There;
    } else if (presence == Presence::Going) {
        // Already shrinking or fading, so it grows back from its present size and opacity.
        popIn();
    }
}

void MergeHealProgressBar::popIn() {
    presence = Presence::Coming;
    runAnew(this, kPopTag,
            sequence({show(), spawn({fadeIn(kPopInTime), sineInOut(scaleTo(kPopInTime, kCountingScale))}), call([this] {
                          // Has to be set before checkDismiss, which returns in any other state.
                          presence = Presence::There;
                          checkDismiss();
                      })}));
}

void MergeHealProgressBar::checkDismiss() {
    if (presence != Presence::There || gauge->isCounting()) return;
    presence = Presence::Going;
    // A healed bar is gone after 0.3 + 0.166 + 0.166 = 0.632 seconds, an unhealed one after 0.966.
    // Which of the two applies is settled here, when the sequence is built, not while it runs.
    runAnew(this, kPopTag,
            sequence({delay(kDisplayDurationMin), sineOut(scaleTo(kShrinkTime, 1)),
                      isDisplayHealed() ? nullptr : delay(kUnhealedStay), fadeOut(kFadeTime), hide(), call([this] {
                          presence = Presence::Gone;
                          tell(dismissedCallback, this);
                      })}));
}

/*
 * Shows how far the healing of a group of areas has come, then turns into an invitation to tap.
 * Three numbers drive it: totalNum is fixed in init, targetNum is the progress reported so far,
 * and shownNum runs after targetNum frame by frame. What is displayed depends on shownNum, so the
 * lock opens when the count on screen arrives and not when the last tile is healed. The parts are
 * built on first use, and the update methods cope with a panel that has not been made.
 */
#include "merge/view/clouds/MergeCloudLock.h"

#include "merge/model/map/MergeAreaCloudCfg.h"
#include "merge/view/MapParts.h"
#include "merge/view/MergeSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Bars.h"

#include <algorithm>

namespace {

constexpr UISpineFileID kLockFile = MergeSkeletons::MergeLockAni;
constexpr UISpineAnimationID kAdd{748}, kClosed{749}, kOpen{750}, kUnlock{751}, kShining{127};
constexpr float kAddTime = 0.733f;
constexpr float kUnlockTime = 0.833f;
constexpr float kFadeTime = 0.2f;
constexpr Button::Press kPress{0.95f, 1.05f};

constexpr const char* kInvitationKey = "Common.TapToUnlock";
constexpr TextStyle kInvitation =
    edged(Fit(66, Th(70), Cjk(60), Ru(58), (Pt | Es)(64)), {185, 84, 9}, 5, {0, -2}).colored({255, 245, 60});

constexpr Vec2 kPanelAt{16, -122};
constexpr Size kBarSize{189, 40};
// The bar's round end, which the icon hides.
constexpr float kBarCap = 45;
constexpr DigitStyle kCount{"MergeUI/CloudNum/", -3};
constexpr float kCountWidth = 133;

// Without animation the node is just made visible and its opacity is left alone.
void reveal(Node* node, bool animated) {
    setVisibleIfAny(node, true);
    if (!node || !animated) return;
    node->setOpacity(0);
    node->runAction(fadeIn(kFadeTime));
}

FiniteAction* throb() { return squashes({{0.1f, 1.12f}, {0.2f, 1}}); }

}

bool MergeCloudLock::init(const MergeArea* area, const RefVector<MergeArea>& healingAreas) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    if (area && area->getAreaCloudCfg()) setPosition(area->getAreaCloudCfg()->getLockPosition());
    healing.areas = healingAreas;
    targetNum = healing.getHealedNum();
    // Starts level with the target, so tiles healed earlier are shown at once and not counted up.
    shownNum = static_cast<float>(targetNum);
    totalNum = healing.getTotalNum();
    listen(this, kEventLanguageChanged, [this] {
        // Before the invitation exists there is nothing to restyle, since showInvitation reads the
        // text when it builds the label.
        if (!invitation) return;
        restyle(invitation, kInvitation);
        invitation->setString(uiText(kInvitationKey));
    });
    return true;
}

bool MergeCloudLock::initRainbow(const MergeArea* area) {
    // With no areas both shown and total are 0, which counts as complete. The padlock therefore
    // starts open, show goes straight to the invitation, and progress updates return early.
    if (!init(area, {})) return false;
    showLockSpine(true);
    put(this, frame("MergeUI/Rainbow.png"), {0, 200});
    return true;
}

void MergeCloudLock::show(bool animated) {
    showLockSpine(animated);
    const bool complete = isDisplayHealingCompleted();
    complete ? showInvitation(animated) : showProgressBar(animated);
    // Needed when show is called again after completion, as a panel made earlier would otherwise
    // stay beside the invitation.
    setVisibleIfAny(panel, !complete);
}

void MergeCloudLock::showLockSpine(bool animated) {
    // The looping animation is chosen only when the padlock is made. A later change from closed to
    // open is left to playUnlockAnimation.
    if (!padlock) padlock = putLooping(this, kLockFile, isDisplayHealingCompleted() ? kOpen : kClosed);
    reveal(padlock, animated);
}

void MergeCloudLock::showInvitation(bool animated) {
    if (!invitation) {
        light = putLooping(this, SharedSkeletons::Light, kShining, {}, {.z = -1, .scale = 0.5f});
        invitation = put(this, text(kInvitationKey, kInvitation), {0, -152});
        invitation->runAction(repeatForever(squashes({{1.5f, 1.2f}, {1.5f, 1}})));
    }
    reveal(light, animated);
    reveal(invitation, animated);
}

void MergeCloudLock::showProgressBar(bool animated) {
    if (!panel) {
        const Placing fromCorner{.from = At::BottomLeft};
        panel = put(this, frame("MergeUI/CloudProgressBG.png"), kPanelAt);
        bar = put(panel, stretchedBar("Merge/MergeUI/CloudProgress.webp", {20, 18, 5, 2}, kBarSize));
        countLabel = put(panel, digits("", kCount), {119, 30}, fromCorner);
        put(panel, frame("MergeUI/CloudIconBG.png"), {8, 35}, fromCorner);
        put(panel, frame("MergeUI/CloudIconTile.png"), {9, 37}, fromCorner);
        // Comes after bar and label are made, because it takes an existing panel to mean that both
        // exist.
        updateProgressDisplay();
    }
    reveal(panel, animated);
}

bool MergeCloudLock::isDisplayHealingCompleted() const { return shownNum >= static_cast<float>(totalNum); }

std::string MergeCloudLock::getDisplayProgressString() const {
    // Whole tiles only: 3.7 shown of 12 reads "3-12".
    return std::to_string(std::min(totalNum, static_cast<int>(shownNum))) + "-" + std::to_string(totalNum);
}

float MergeCloudLock::getDisplayHealingPercent() const {
    // The completed case also covers a total of 0, which would otherwise be a division by zero.
    const float share = isDisplayHealingCompleted() ? 1 : shownNum / static_cast<float>(totalNum);
    // The hidden cap is always filled and only the remaining 144 units grow. Nothing healed gives
    // about 23.8 percent, half gives 45 + 72 of 189 or about 61.9, and all gives 100.
    return 100 * (kBarCap + share * (kBarSize.width - kBarCap)) / kBarSize.width;
}

void MergeCloudLock::updateProgressDisplay() {
    if (!panel) return;
    bar->setPercent(getDisplayHealingPercent());
    countLabel->setString(getDisplayProgressString());
    shrinkTo(countLabel, kCountWidth);
}

// Worked out from the constant, so it holds even before the panel is made.
Vec2 MergeCloudLock::getProgressCenterWorldPosition() const { return toWorld(fitted(kPanelAt)); }

void MergeCloudLock::updateProgress(int added) {
    if (isDisplayHealingCompleted()) return;
    const int healed = healing.getHealedNum();
    // With a target of 5 and 7 healed, adding 2 reaches 7 and plays the effect. Adding 3 would
    // pass what is healed, so the target stops at 7 and the count runs without the effect.
    const bool grows = added >= 1 && targetNum + added <= healed;
    targetNum = std::min(targetNum + added, healed);
    if (grows) playAddProgressAnimation();
    startCounting();
}

void MergeCloudLock::synProgress() {
    if (isDisplayHealingCompleted()) return;
    // Takes over the real number whatever was reported before, and plays the effect only if that
    // raises the target.
    if (const int healed = healing.getHealedNum(); std::exchange(targetNum, healed) < healed)
        playAddProgressAnimation();
    startCounting();
}

void MergeCloudLock::startCounting() {
    // At 10 tiles a second, going from 5 to 7 takes about 0.2 seconds.
    if (shownNum < static_cast<float>(targetNum)) keepScheduled(this, true, &MergeCloudLock::doUpdatingProgress);
}

void MergeCloudLock::doUpdatingProgress(float delta) {
    const bool arrives = countTowards(shownNum, static_cast<float>(targetNum), delta * kUpdateProgressSpeed);
    updateProgressDisplay();
    if (!arrives) return;
    unschedule(&MergeCloudLock::doUpdatingProgress);
    // Further updates return early once the count is complete, so the unlocking is not started
    // again by them.
    if (isDisplayHealingCompleted()) playUnlockAnimation();
}

void MergeCloudLock::playAddProgressAnimation() {
    if (panel) panel->runAction(throb());
    // One sparkle at a time: tiles healed in quick succession make the panel throb but do not
    // stack effects.
    if (sparkle) return;
    UISpineAnimation* effect = putSkeleton(this, kLockFile, {0, panel ? kPanelAt.y : 0}, {.z = 1});
    if (!effect) return;
    sparkle = effect;
    effect->setAnimation(kAdd, false);
    runAfter(this, kAddTime, [this] { std::exchange(sparkle, nullptr)->removeFromParent(); });
}

void MergeCloudLock::playUnlockAnimation() {
    playOnce(padlock, kUnlock);
    if (panel) panel->runAction(sequence({throb(), delay(0.233f), fadeOut(kFadeTime), hide()}));
    // The open loop and the invitation wait until the unlock animation has had its time.
    runAfter(this, kUnlockTime, [this] {
        if (padlock) padlock->setAnimation(kOpen, true);
        showInvitation(true);
    });
}

void MergeCloudLock::runZoomInAction() { pressDown(this, 1, kPress.down); }

void MergeCloudLock::runZoomOutAction() { letGo(this, 1, kPress.up); }

/*
 * Keeps the home screen's button for the daily missions in step with their data. updateStatus
 * chooses between three states: done for the day, with a mark in place of the animation; locked;
 * or open, with a badge and a resting animation. For the open state the badge comes first, because
 * it sets reminderNum, from which playResting picks its animation.
 */
#include "events/daily/buttons/MainDailyMissionsItem.h"

#include "data/DataManager.h"
#include "data/daily/DailyMissionsData.h"
#include "data/player/UserData.h"
#include "events/EventSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Pictures.h"

namespace {

constexpr AnimatedItem::Look kLook{.size = {238, 242},
                                   .file = EventSkeletons::MainDailyMissionItemAni,
                                   .at = {3, -4},
                                   .idle = UISpineAnimationID{243},
                                   .locked = UISpineAnimationID{244},
                                   .unlock = UISpineAnimationID{246},
                                   .badgeAt = {210, 198},
                                   .labelAt = {2, -87},
                                   .labelSize = 40,
                                   .unlockLevel = DailyMissionsData::kUnlockLevel};
constexpr UISpineAnimationID kHit{242};
// In the place of idling, while something can be claimed.
constexpr UISpineAnimationID kMoveOn{245};
constexpr int kHitTag = 100;

DailyMissionsData* missions() { return DataManager::currentUser()->getDailyMissionsData(); }

}

bool MainDailyMissionsItem::init(const Callback& callback) {
    if (!initAnimated(Type::DailyMissions, kLook, callback)) return false;
    updateStatus();
    return true;
}

void MainDailyMissionsItem::updateStatus() {
    // Full activity alone isn't enough: a box still waiting to be claimed keeps the button in its
    // open look.
    const bool isDone = missions()->isActiveFull() && !missions()->hasBoxCanClaim();
    if (isDone && !completeMark) completeMark = put(spriteNode, frame("MainButtonLayer/DailyMissions/Complete.png"));
    setVisibleIfAny(completeMark, isDone);
    setVisibleIfAny(skeleton, !isDone);
    if (isDone) return hideReminder();

    if (!missions()->isOpen()) {
        hideReminder();
        displayLocked = true;
        return showOpenOrLocked(false);
    }
    updateBadge();
    playResting();
}

void MainDailyMissionsItem::updateBadge() {
    // A box that can be claimed counts by itself, but missions count only while some box is still
    // unclaimed. With nothing to claim, a due refresh or a pending reminder gives the mark without
    // a number.
    if (missions()->hasBoxCanClaim() || (!missions()->isAllBoxCalimed() && missions()->hasMissionCanClaim())) {
        showReminder(missions()->getDisplayReminderNum());
    } else if (missions()->readyToRefresh() || missions()->shouldReminder()) {
        showReminder(0);
    } else {
        hideReminder();
    }
}

void MainDailyMissionsItem::showReminder(int count) {
    reminderNum = count;
    if (!reminderNode) {
        // The style has to be set before the badge is made; later calls change the existing badge
        // instead.
        style = count > 0 ? Style::Number : Style::Mark;
        return createReminderNode();
    }
    reminderNode->setVisible(true);
    if (count > 0) {
        reminderNode->setNum(count, false);
    } else {
        reminderNode->setStyle(Style::Mark);
    }
}

void MainDailyMissionsItem::hideReminder() {
    reminderNum = 0;
    setVisibleIfAny(reminderNode, false);
}

// A badge with only the mark leaves reminderNum at 0, so the button idles under it.
void MainDailyMissionsItem::playResting() { play(reminderNum > 0 ? kMoveOn : kLook.idle); }

void MainDailyMissionsItem::playHitAnimation() {
    // Clears an earlier hit still under way before the new one takes the same tag.
    stopActionByTag(kHitTag);
    playAndThen(
        kHit, [this] { playResting(); }, kHitTag);
}

/*
 * Shows on the home screen whether a spin can be had. updateFreeSpin decides: during the cooling
 * time it shows a countdown and ticks, calling itself again until the time is up; after that the
 * wheel turns under a glow if the next spin is free or a video is cached, and rests if neither
 * holds. Video events start the same check, since they can change the answer without the clock.
 */
#include "events/daily/buttons/MainSpinItem.h"

#include "app/ads/AdManager.h"
#include "app/ads/AdVideoCallback.h"
#include "data/DataManager.h"
#include "data/daily/SpinData.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "engine/armature/Armature.h"
#include "ui/animation/Figures.h"
#include "ui/buttons/ClockPlate.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

constexpr int kMostOnBadge = 20;
// From the lower edge.
constexpr Spot kCountdownAt{0, -27};
constexpr float kVideoWait = 0.1f;

SpinData* spins() { return DataManager::currentUser()->getSpinData(); }

bool canPayForSpin() { return spins()->getIsNextSpinForFree() || AdManager::isAdVideoCached(); }

}

bool MainSpinItem::init(const Callback& callback) {
    wheel = frame("MainButtonLayer/Spin1.png");
    // The two pictures are grouped so that the wheel can turn alone while the second one stays
    // still.
    Node* picture = group({layoutWidth(wheel), layoutHeight(wheel)});
    put(picture, wheel);
    put(picture, frame("MainButtonLayer/Spin2.png"));
    if (!MainMenuItem::init(Type::Spin, picture, callback)) return false;
    resources.load({.armatures = {UIAnimationID::MapItemLight}});
    setStyle(Style::Number);
    updateFreeSpin();
    // The check runs a moment after the event, and reads the state of the videos as it is then.
    for (const char* event : {kAdVideoCallbackEventDidCache, kAdVideoCallbackEventDidDismiss})
        listen(this, event, [this] { runAfter(this, kVideoWait, [this] { updateFreeSpin(); }); });
    return true;
}

bool MainSpinItem::isAvailable() { return DataManager::currentUser()->getVideoData()->areVideosOffered(); }

void MainSpinItem::updateFreeSpin() {
    const int seconds = spins()->getFreeSpinCoolTime();
    tickWhile(this, seconds > 0, &MainSpinItem::updateCoolTime);
    if (seconds > 0) {
        if (!countdown) countdown = put(spriteNode, ClockPlate::create(0), kCountdownAt, {.from = At::Bottom, .z = 1});
        countdown->showSeconds(seconds);
        return hiddenReminder();
    }
    setVisibleIfAny(countdown, false);
    if (canPayForSpin()) return showReminder();
    hiddenReminder();
}

void MainSpinItem::showReminder() {
    if (!glow) glow = putGlow(spriteNode);
    setVisibleIfAny(glow, true);
    // This runs at every update, so the old turning is stopped first; otherwise the rotations
    // would add up.
    wheel->stopAllActions();
    wheel->runAction(repeatForever(sequence({backInOut(rotateBy(5, 720)), delay(0.5f)})));

    const int number = getReminderNum();
    if (!reminderNode) {
        createReminderNode();
    } else if (number != lastReminderNum) {
        // The number is set anew only when it differs from the one shown last.
        reminderNode->setNum(number, true);
    }
    reminderNode->setVisible(true);
    lastReminderNum = number;
}

void MainSpinItem::hiddenReminder() {
    setVisibleIfAny(glow, false);
    setVisibleIfAny(reminderNode, false);
    wheel->stopAllActions();
}

bool MainSpinItem::needDisplayReminder() {
    return getReminderNum() > 0 && spins()->getFreeSpinCoolTime() <= 0 && canPayForSpin();
}

// With 35 spins left the badge says 20, and it stays at 20 until fewer than that remain.
int MainSpinItem::getReminderNum() { return std::min(spins()->freeSpinRemain(), kMostOnBadge); }

Vec2 MainSpinItem::getReminderPosition() { return fitted(166, 142); }

/*
 * Adds three things to a button with a badge: a type, event listeners that live only while it is
 * in the scene, and an answer to rewards landing on it. Entering the scene registers the
 * listeners, and leaving it or being destroyed removes them, with a flag to keep the two in pairs.
 * The twitch and the burst of stars are each held back by a clock of their own.
 */
#include "ui/buttons/MainMenuItem.h"

#include "data/DateUtil.h"
#include "engine/actions/Actions.h"
#include "framework/core/events/QNEventCenter.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/words/Placing.h"

namespace {

constexpr double kHitGap = 0.08;
constexpr double kLightGap = 0.02;
constexpr float kHitScale = 0.9f;

// Whether the gap has passed since the last time, which then becomes now. A clock that has been set back holds nothing
// up.
bool isDueAgain(double& last, double gap) {
    const double now = DateUtil::now();
    // A refused call leaves the last time alone. With a gap of 0.08 and a hit at 10.00, one at
    // 10.05 is dropped and one at 10.09 is answered.
    if (last <= now && now - last < gap) return false;
    last = now;
    return true;
}

}

bool MainMenuItem::init(Type type, Node* node, const Callback& callback) {
    if (!MainReminderItem::init(node, callback)) return false;
    itemType = type;
    return true;
}

// Covers a button destroyed without leaving the scene, which the event centre would otherwise
// still list. The call names its class because overrides in subclasses are out of reach in a
// destructor.
MainMenuItem::~MainMenuItem() { MainMenuItem::unregisterEvent(); }

void MainMenuItem::onEnter() {
    MainReminderItem::onEnter();
    if (eventsRegistered) return;
    eventsRegistered = true;
    registerEvent();
}

void MainMenuItem::onExit() {
    unregisterEvent();
    MainReminderItem::onExit();
}

void MainMenuItem::unregisterEvent() {
    if (!eventsRegistered) return;
    eventsRegistered = false;
    quarn2d::QNEventCenter::sharedInstance()->removeListener(this);
}

void MainMenuItem::runHitAction() {
    if (spriteNode && isDueAgain(lastHitTime, kHitGap)) spriteNode->runAction(getHitAction());
}

Action* MainMenuItem::getHitAction() {
    // A twitch lasts 0.16 seconds but may start every 0.08, so two can overlap. Both end at the
    // absolute resting scale, so the picture does not shrink bit by bit.
    Action* hit = sequence({sineInOut(scaleTo(0.06f, spriteScale * kHitScale)), sineInOut(scaleTo(0.1f, spriteScale))});
    hit->setTag(kHitActionTag);
    return hit;
}

void MainMenuItem::runHitLightAction() {
    if (!isDueAgain(lastLightTime, kLightGap)) return;
    UIAnimationLoader* loader = UIAnimationLoader::sharedInstance();
    Armature* stars = put(this, loader->getArmature(UIAnimationID::RewardStarsExplode), {}, {.z = 1});
    loader->playArmature(stars, "RewardStarsExplode", true, false);
}

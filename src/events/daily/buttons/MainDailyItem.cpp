/*
 * Shows whether today's daily bonus can be taken: the gift hops under a glow while it is due, and
 * otherwise a plate counts down to the next one. Everything runs through updateReminder, which
 * brings the daily status up to date, needs the server's time to go further, and then picks one of
 * the two looks. While the bonus isn't due, the tick calls it again, so the change from countdown
 * to hop comes by itself. A listener set on entering calls it once the time arrives, and leaving
 * removes that listener.
 */
#include "events/daily/buttons/MainDailyItem.h"

#include "data/DataManager.h"
#include "data/daily/DailyData.h"
#include "data/player/UserData.h"
#include "engine/armature/Armature.h"
#include "framework/core/time/QNDateOnline.h"
#include "ui/animation/Figures.h"
#include "ui/buttons/ClockPlate.h"
#include "ui/buttons/ItemParts.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

using quarn2d::QNDateOnline;

namespace {

constexpr Spot kGlowAt{10, -8};
// From the lower edge.
constexpr Spot kCountdownAt{0, 10};

// The rises add up to nothing (-14 + 29 - 22.8 + 11.3 - 3.5 = 0) and the last scale is 1, so a hop
// ends where it began and can repeat without drifting.
constexpr Squash kHop[] = {{0.133f, 1.05f, 0.9f, -14},
                           {0.167f, 0.95f, 1.1f, 29},
                           {0.2f, 1.03f, 0.94f, -22.8f},
                           {0.233f, 0.99f, 1.02f, 11.3f},
                           {0.267f, 1, 1, -3.5f}};
constexpr float kHopMoveTime = 0.133f;
constexpr float kHopPause = 2;

}

bool MainDailyItem::init(const Callback& callback) {
    if (!MainMenuItem::init(Type::Daily, frame("MainButtonLayer/Daily.png"), callback)) return false;
    resources.load({.armatures = {UIAnimationID::MapItemLight}});
    giftPosition = spriteNode->getPosition();
    setStyle(Style::Number);
    updateReminder(false);
    return true;
}

void MainDailyItem::onEnter() {
    MainMenuItem::onEnter();
    if (!QNDateOnline::isUpdated()) QNDateOnline::addSuccessListener(this, [this](auto*) { updateReminder(false); });
}

void MainDailyItem::onExit() {
    QNDateOnline::removeSuccessListenerForTarget(this);
    MainMenuItem::onExit();
}

void MainDailyItem::updateReminder(bool) {
    DailyData* daily = DataManager::currentUser()->getDailyData();
    daily->updateDailyStatus();
    if (!QNDateOnline::isUpdated()) {
        // The flag lets this item ask for the time only once, however often it is updated.
        if (!QNDateOnline::isUpdating() && !std::exchange(serverTimeRequested, true)) QNDateOnline::updateServerTime();
        return;
    }
    const bool isDue = daily->canSigned();
    tickWhile(this, !isDue, &MainDailyItem::updateTime);
    if (isDue) {
        setVisibleIfAny(countdown, false);
        return showReminder();
    }
    hiddenReminder();
    if (!countdown) countdown = put(this, ClockPlate::create(1), kCountdownAt, {.from = At::Bottom});
    countdown->showSeconds(daily->getRemainTime());
}

void MainDailyItem::showReminder() {
    if (!reminderNode) createReminderNode();
    reminderNode->setVisible(true);
    if (!glow) glow = putGlow(this, kGlowAt);
    setVisibleIfAny(glow, true);

    // The moves below are relative, so a hop broken off halfway must first be put back in its
    // place.
    restGift();
    std::vector<FiniteAction*> steps;
    for (const Squash& step : kHop) {
        steps.push_back(spawn({scaleTo(step.time, step.x * spriteScale, step.y * spriteScale),
                               moveBy(kHopMoveTime, fitted(0, step.rise))}));
    }
    // The five steps take 1 second together, as each scaling lasts at least as long as its move;
    // with the pause a round takes 3.
    steps.push_back(delay(kHopPause));
    spriteNode->runAction(repeatForever(sequence(steps)));
}

void MainDailyItem::hiddenReminder() {
    setVisibleIfAny(reminderNode, false);
    setVisibleIfAny(glow, false);
    restGift();
}

void MainDailyItem::restGift() {
    spriteNode->stopAllActions();
    spriteNode->setScale(spriteScale);
    spriteNode->setPosition(giftPosition);
}

Vec2 MainDailyItem::getReminderPosition() { return fitted(206, 190); }

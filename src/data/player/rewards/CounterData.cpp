/*
 * Keeps a held display in step with rewards that are already granted. A hold copies the real
 * value, pending rewards are added to the copy as they arrive, and the last arrival ends the hold.
 * Delayed rewards sit in both lists, and a scheduled check delivers them when their time has come.
 */
#include "data/player/rewards/CounterData.h"

#include "data/player/rewards/RewardDelay.h"
#include "engine/scene/Director.h"
#include "engine/schedule/Scheduler.h"
#include "framework/core/QNNumber.h"

using namespace quarn2d;

namespace {

constexpr float kDelayCheckInterval = 2;

}

CounterData::CounterData(QNCodingMark* mark) : SavedData(mark) {}

// The scheduler calls back into this object, so the check has to end before the object does.
CounterData::~CounterData() { stopUpdateDelayRewards(); }

void CounterData::rewardAndDisplayDelay(Reward* reward, int quantity, float delay) {
    if (!reward || !isOwnReward(reward) || quantity == 0 || reward->getNum() == 0) return;
    if (delay <= 0 || QNNumber::isFloatEqual(delay, 0)) {
        grant(reward, quantity);
        if (held) addToDisplay(reward, quantity);
        return;
    }
    // The hold must come before the grant, so that the copy has the old amount. With 100 coins and
    // a reward of 50 the display stays at 100 until the arrival adds 50; granting first would show
    // 150 and then 200.
    changeToDisplayTemp();
    grant(reward, quantity);
    pendingRewards.append(reward);
    delayedRewards.append(makeRef<RewardDelay>(reward, quantity, delay));
    startUpdateDelayRewards();
}

void CounterData::changeToDisplayTemp() {
    if (held) return;
    held = true;
    copyRealToDisplay();
    // Leftovers of an earlier hold must not be added to the fresh copy.
    pendingRewards.clear();
    delayedRewards.clear();
}

void CounterData::addDisplayRewardTemp(Reward* reward) { pendingRewards.append(reward); }

void CounterData::finishDisplayRewardTemp(Reward* reward) { arrive(reward, 1); }

void CounterData::finishDispalyRewardDelay(RewardDelay* delay) {
    if (delay) arrive(delay->getReward(), delay->getQuantity());
}

void CounterData::arrive(Reward* reward, int quantity) {
    if (!reward || !held) return;
    // A reward that is not pending adds nothing to the display.
    if (pendingRewards.contains(reward)) {
        if (isOwnReward(reward)) addToDisplay(reward, quantity);
        pendingRewards.remove(reward);
    }
    if (pendingRewards.empty()) changeToDisplayReal();
}

void CounterData::resetDisplay() {
    held = false;
    pendingRewards.clear();
    delayedRewards.clear();
    stopUpdateDelayRewards();
}

void CounterData::startUpdateDelayRewards() {
    if (std::exchange(checkingDelays, true)) return;
    Director::sharedInstance()->getScheduler()->schedule(&CounterData::doUpdateDealyRewards, this, kDelayCheckInterval);
}

void CounterData::stopUpdateDelayRewards() {
    if (!std::exchange(checkingDelays, false)) return;
    Director::sharedInstance()->getScheduler()->unschedule(&CounterData::doUpdateDealyRewards, this);
}

void CounterData::doUpdateDealyRewards(float) {
    if (!held) return stopUpdateDelayRewards();
    // Walks a copy of the list, because delivered entries are removed on the way.
    for (RewardDelay* delay : RefVector(delayedRewards)) {
        if (!delay->isReadyToReward()) continue;
        finishDispalyRewardDelay(delay);
        delayedRewards.remove(delay);
    }
    if (pendingRewards.empty()) {
        delayedRewards.clear();
        changeToDisplayReal();
    }
    if (delayedRewards.empty()) stopUpdateDelayRewards();
}

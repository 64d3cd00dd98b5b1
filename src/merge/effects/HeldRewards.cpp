/*
 * Keeps a list of granted rewards and, as each is released, lets the counter under its ID finish
 * the temporary display and then announces the change.
 */
#include "merge/effects/HeldRewards.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CounterData.h"
#include "data/player/rewards/Reward.h"
#include "home/rewards/RewardFlight.h"

HeldRewards::HeldRewards() = default;
HeldRewards::~HeldRewards() = default;

void HeldRewards::add(Reward* reward) { rewards.append(reward); }

void HeldRewards::release(Reward* reward) {
    // Removal may drop the list's reference, and the ID is still needed after it.
    const RefPtr<Reward> landed = reward;
    if (!rewards.remove(reward)) return;
    if (CounterData* counter = DataManager::currentUser()->getCounterData(reward->getID()))
        counter->finishDisplayRewardTemp(reward);
    notifyCounter(reward->getID());
}

void HeldRewards::releaseAll() {
    while (!rewards.empty()) release(rewards.front());
}

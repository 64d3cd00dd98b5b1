#include "merge/effects/HeldRewards.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CounterData.h"
#include "data/player/rewards/Reward.h"
#include "home/items/MainPlayItem.h"
#include "home/items/counters/MainCoinItem.h"
#include "home/items/counters/MainLivesItem.h"
#include "home/items/counters/MainMoneyItem.h"
#include "home/items/counters/MainStarItem.h"
#include "home/items/merge/MainMergeLevelBoxItem.h"

namespace {

void notifyCounter(RewardID id) {
    switch (id) {
    case RewardID::Lives:
    case RewardID::UnlimitedLives:
        return MainLivesItem::notifyLivesChanged();
    case RewardID::Coin:
        return MainCoinItem::notifyCoinsChanged();
    case RewardID::Money:
        return MainMoneyItem::notifyMoneyChanged();
    case RewardID::MergeStar:
        return MainStarItem::notifyStarChanged();
    case RewardID::MergeLevelBox:
        return MainMergeLevelBoxItem::notifyBoxChanged();
    case RewardID::UnlimitedMultiplier:
        return MainPlayItem::notifyDoubleTimeChanged();
    default:
        break;
    }
}

}

HeldRewards::HeldRewards() = default;
HeldRewards::~HeldRewards() = default;

void HeldRewards::add(Reward* reward) { rewards.append(reward); }

void HeldRewards::release(Reward* reward) {
    const RefPtr<Reward> landed = reward;
    if (!rewards.remove(reward)) return;
    if (CounterData* counter = DataManager::currentUser()->getCounterData(reward->getID()))
        counter->finishDisplayRewardTemp(reward);
    notifyCounter(reward->getID());
}

void HeldRewards::releaseAll() {
    while (!rewards.empty()) release(rewards.front());
}

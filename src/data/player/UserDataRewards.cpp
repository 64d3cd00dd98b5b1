// The part of UserData that hands a reward to whatever keeps that kind of thing.

#include "data/DateUtil.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/offers/GoldPassData.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/FlowerData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "data/player/rewards/Reward.h"
#include "framework/core/QNNumber.h"
#include "merge/model/HoneyData.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/bubbles/MergeBubble.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"

namespace {

void grantToCounter(CounterData* counter, Reward* reward, int times, float delay, bool displayTemp) {
    if (!quarn2d::QNNumber::isFloatEqual(delay, 0)) return counter->rewardAndDisplayDelay(reward, times, delay);
    if (displayTemp) {
        counter->changeToDisplayTemp();
        counter->addDisplayRewardTemp(reward);
    }
    counter->grant(reward, times);
}

void grantProp(Prop* prop, const Reward* reward, int amount) {
    if (reward->isUnlimited()) return prop->rewardUnlimited(static_cast<double>(amount) * kSecondsPerMinute);
    prop->reward(amount);
}

void grantMergeItems(MergeMapData* map, MergeItem* item, int amount) {
    if (map) map->getBubbleData()->getMainBubble()->addItem(item, amount);
}

}

void UserData::addRewards(const RefVector<Reward>& rewards, int times, bool displayTemp) {
    for (Reward* reward : rewards) addReward(reward, times, displayTemp);
}

void UserData::doAddReward(Reward* reward, int times, float delay, bool displayTemp) {
    if (!reward) return;
    const RewardID id = reward->getID();
    const int amount = cappedProduct(reward->getNum(), times);
    if (CounterData* counter = getCounterData(id)) {
        grantToCounter(counter, reward, times, delay, displayTemp);
    } else if (reward->isPropBooster()) {
        grantProp(getProp(Reward::getPropID(id)), reward, amount);
    } else if (id == RewardID::Medal) {
        getTreasureChallenge()->rewardMedal(amount);
    } else if (id == RewardID::GoldPass) {
        // One reward is one pass, whatever its amount says.
        getGoldPassData()->addGoldCards(times);
    } else if (id == RewardID::MergeItem) {
        grantMergeItems(getMergeData()->getCurrentMapData(), reward->getMergeItem(), amount);
    }
}

CounterData* UserData::getCounterData(RewardID id) {
    switch (id) {
    case RewardID::Crown:
        return crownData;
    case RewardID::Lives:
    case RewardID::UnlimitedLives:
        return livesData;
    case RewardID::Coin:
        return coinData;
    case RewardID::Money:
        return moneyData;
    case RewardID::Flower:
        return flowerData;
    case RewardID::MergeStar:
        return getMergeData()->getStarData();
    case RewardID::Honey:
        return getMergeData()->getHoneyData();
    case RewardID::MergeLevelBox:
        return getMergeData()->getLevelBoxData();
    default:
        return nullptr;
    }
}

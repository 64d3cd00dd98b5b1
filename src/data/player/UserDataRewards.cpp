// The part of UserData that hands a reward to whatever keeps that kind of thing.

#include "data/Amounts.h"
#include "data/DateUtil.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CounterData.h"
#include "data/player/rewards/Reward.h"
#include "data/player/rewards/RewardKind.h"
#include "framework/core/QNNumber.h"

namespace {

// A delayed reward is left entirely to the counter, and displayTemp is then ignored. Returning
// there keeps grant() from giving the reward a second time.
void grantToCounter(CounterData* counter, Reward* reward, int times, float delay, bool displayTemp) {
    if (!quarn2d::QNNumber::isFloatEqual(delay, 0)) return counter->rewardAndDisplayDelay(reward, times, delay);
    if (displayTemp) {
        // Comes before grant(), so that the counter still has the old value to show.
        counter->changeToDisplayTemp();
        counter->addDisplayRewardTemp(reward);
    }
    counter->grant(reward, times);
}

void grantProp(Prop* prop, const Reward* reward, int times) {
    const int amount = cappedProduct(reward->getNum(), times);
    // Unlimited rewards count minutes: 30 minutes given twice make 3600 seconds. The cast keeps a
    // large capped amount from overflowing when it is multiplied.
    if (reward->isUnlimited()) return prop->rewardUnlimited(static_cast<double>(amount) * kSecondsPerMinute);
    prop->reward(amount);
}

}

void UserData::addRewards(const RefVector<Reward>& rewards, int times, bool displayTemp) {
    for (Reward* reward : rewards) addReward(reward, times, displayTemp);
}

// The first match wins: counter, then prop, then the kind's own function. Delay and displayTemp
// matter only to counters, and a kind with none of the three grants nothing.
void UserData::doAddReward(Reward* reward, int times, float delay, bool displayTemp) {
    if (!reward) return;
    const RewardKind& kind = RewardKind::of(reward->getID());
    if (kind.counter) return grantToCounter(kind.counter(this), reward, times, delay, displayTemp);
    if (kind.prop != PropID::None) return grantProp(getProp(kind.prop), reward, times);
    if (kind.grant) kind.grant(this, reward, times);
}

CounterData* UserData::getCounterData(RewardID id) {
    const auto counter = RewardKind::of(id).counter;
    return counter ? counter(this) : nullptr;
}

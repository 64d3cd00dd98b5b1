#pragma once

#include "data/saves/SavedData.h"
#include "engine/base/RefVector.h"

class Reward;
class RewardDelay;

// What a counter on the screen shows: a currency, or the lives. A reward changes the real value at once, while the
// display can be held back until the reward has flown to the counter, or until a delay has passed.
class CounterData : public SavedData {
public:
    explicit CounterData(quarn2d::QNCodingMark* mark = nullptr);
    ~CounterData() override;

    // Grants the reward so many times, and leaves a held display as it is.
    virtual void grant(const Reward* reward, int quantity) = 0;
    // Grants now, and shows it after the delay. Rewards of other counters are ignored.
    void rewardAndDisplayDelay(Reward* reward, int quantity, float delay);

    bool isTempDisplay() const { return held; }
    // Holds the display at the present value, unless it is held already.
    virtual void changeToDisplayTemp();
    virtual void changeToDisplayReal() { held = false; }
    // A reward sets out for the counter, and arrives. With the last arrival the display is real again.
    void addDisplayRewardTemp(Reward* reward);
    virtual void finishDisplayRewardTemp(Reward* reward);
    virtual void finishDispalyRewardDelay(RewardDelay* delay);

    void startUpdateDelayRewards();
    void stopUpdateDelayRewards();

protected:
    virtual bool isOwnReward(const Reward* reward) const = 0;
    virtual void copyRealToDisplay() = 0;
    virtual void addToDisplay(const Reward* reward, int quantity) = 0;
    // Releases the display, and forgets what was on its way.
    void resetDisplay();

private:
    void arrive(Reward* reward, int quantity);
    void doUpdateDealyRewards(float);

    bool held = false;
    bool checkingDelays = false;
    RefVector<Reward> pendingRewards;
    RefVector<RewardDelay> delayedRewards;
};

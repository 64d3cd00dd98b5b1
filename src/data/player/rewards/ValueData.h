#pragma once

#include "data/player/rewards/CounterData.h"
#include "data/player/rewards/RewardID.h"

#include <algorithm>

// A currency: what the player owns of it, and what its counter shows.
class ValueData : public CounterData {
public:
    static constexpr const char* kCoderKeyRealValue = "0";
    static constexpr const char* kCoderKeyLevelBoxOpenNum = "1";

    ValueData(quarn2d::QNCodingMark* mark, int value) : CounterData(mark), realValue(value), displayValue(value) {}
    explicit ValueData(int value) : ValueData(nullptr, value) {}

    // Sets the value as it was saved: nothing is held, and nothing counts as changed.
    virtual void init(int value);

    virtual RewardID getRewardID() const = 0;
    int getRealValue() const { return realValue; }
    // What is still on its way to the counter can be spent already; the counter then waits at 0.
    int getDisplayValue() const { return isTempDisplay() ? std::max(displayValue, 0) : realValue; }

    // `alsoDisplay` moves a held display along.
    virtual void reward(int amount, bool alsoDisplay);
    // False, and nothing is taken, when there is less than the amount.
    virtual bool use(int amount, bool alsoDisplay);
    void grant(const Reward* reward, int quantity) override;

    void rewardTemp(int amount);
    // Count a held display towards the real value. A step that would go past it is left out.
    void reduceDisplayTemp(int amount);
    void increaseDisplayTemp(int amount);

protected:
    void describe(SavedFields& fields) override;
    void didRead() override { init(realValue); }
    bool isOwnReward(const Reward* reward) const override;
    void copyRealToDisplay() override { displayValue = realValue; }
    void addToDisplay(const Reward* reward, int quantity) override;

    int realValue;
    int displayValue;
};

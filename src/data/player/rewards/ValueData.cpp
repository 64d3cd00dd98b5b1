/*
 * Keeps the owned amount and the shown amount of a currency apart, so that a counter can be held
 * back while rewards are still on their way to it. Earning and spending change the real value and
 * report it through `dataChanged`; the Temp methods move only the shown one.
 */
#include "data/player/rewards/ValueData.h"

#include "data/Amounts.h"
#include "data/player/rewards/Reward.h"
#include "data/saves/SavedFields.h"

void ValueData::describe(SavedFields& fields) { fields.field(kCoderKeyRealValue, realValue); }

void ValueData::init(int value) {
    realValue = displayValue = value;
    resetDisplay();
}

void ValueData::reward(int amount, bool alsoDisplay) {
    if (amount == 0) return;
    realValue = cappedSum(realValue, amount);
    dataChanged();
    if (alsoDisplay && isTempDisplay()) rewardTemp(amount);
}

bool ValueData::use(int amount, bool alsoDisplay) {
    if (realValue < amount) return false;
    realValue = cappedDifference(realValue, amount);
    dataChanged();
    // With 100 owned and 60 shown, spending 80 leaves 20 and -20, which the getter shows as 0.
    if (alsoDisplay && isTempDisplay()) displayValue = cappedDifference(displayValue, amount);
    return true;
}

void ValueData::grant(const Reward* granted, int quantity) {
    // A held display stays put here; `addToDisplay` moves it separately.
    reward(cappedProduct(granted->getNum(), quantity), false);
}

void ValueData::rewardTemp(int amount) { displayValue = cappedSum(displayValue, amount); }

void ValueData::reduceDisplayTemp(int amount) {
    const int reduced = cappedDifference(displayValue, amount);
    if (isTempDisplay() && reduced >= realValue) displayValue = reduced;
}

void ValueData::increaseDisplayTemp(int amount) {
    const int increased = cappedSum(displayValue, amount);
    if (isTempDisplay() && increased <= realValue) displayValue = increased;
}

bool ValueData::isOwnReward(const Reward* reward) const { return reward->getID() == getRewardID(); }

void ValueData::addToDisplay(const Reward* reward, int quantity) {
    rewardTemp(cappedProduct(reward->getNum(), quantity));
}

/*
 * Applies one set of rules to two copies of the lives, the real ones and those on display. Nothing
 * changes by itself: update() works out from the clock what has come back, so most methods that
 * read or change the lives call it as well. Changes to the real lives pass through changeLives(),
 * which can repeat the same step on a held display.
 */
#include "data/player/rewards/LivesData.h"

#include "data/Amounts.h"
#include "data/DateUtil.h"
#include "data/player/rewards/Reward.h"
#include "data/saves/SavedFields.h"

#include <cmath>

namespace {

double unlimitedSeconds(const Reward* reward, int quantity) {
    // The amount is in minutes: 30 granted twice gives 3600 seconds. The cast comes first so that
    // the product is not computed in int.
    return static_cast<double>(reward->getNum()) * quantity * kSecondsPerMinute;
}

}

bool LivesData::Lives::checkUnlimited() {
    unlimited.forgetIfOver();
    return unlimited.isRunning();
}

void LivesData::Lives::update() {
    if (checkUnlimited()) return;
    if (isFull()) {
        coolBegin = 0;
    } else if (coolBegin <= 0) {
        // Lives are missing but no wait was noted, so there is nothing to count from and the
        // player gets them all.
        num = kDefaultLivesMaxNum;
    } else {
        // A clock that was set back starts the wait again.
        const double now = DateUtil::now();
        coolBegin = std::min(coolBegin, now);
        const double regained = std::floor((now - coolBegin) / kRefillSeconds);
        // Compared as a double, before the cast, so that a very long absence cannot overflow the
        // int.
        if (num + regained >= kDefaultLivesMaxNum) return fill();
        num += static_cast<int>(regained);
        // Moves on by whole waits and keeps the rest. With 2 lives and 4000 seconds gone, 2 come
        // back, the start moves by 3600, and 400 seconds already count towards the next.
        coolBegin += regained * kRefillSeconds;
    }
}

void LivesData::Lives::fill() {
    // Lives above the maximum are kept, not cut down to it.
    if (isFull()) return;
    num = kDefaultLivesMaxNum;
    coolBegin = 0;
}

void LivesData::Lives::spend() {
    if (checkUnlimited() || num < 1) return;
    --num;
    // A wait that is already running is left alone, so going from 4 to 3 does not cost the minutes
    // waited so far.
    if (num <= kDefaultLivesMaxNum && coolBegin <= 0) coolBegin = DateUtil::now();
}

void LivesData::Lives::add(int count, bool overMax) {
    const int sum = std::max(0, cappedSum(num, count));
    if (overMax) {
        num = sum;
    } else if (!isFull()) {
        // Without overMax 4 plus 3 gives 5, and 7 stays 7; with it 4 plus 3 gives 7.
        num = std::min(sum, kDefaultLivesMaxNum);
    }
}

void LivesData::Lives::addUnlimited(double seconds) {
    fill();
    const double now = DateUtil::now();
    if (unlimited.begin > now) unlimited = {};
    if (unlimited.begin <= 0) unlimited.begin = now;
    // Extends a running window: 10 minutes left and 30 more make 40. A window that is over counts
    // from now.
    unlimited.end = std::max(unlimited.end, now) + seconds;
}

void LivesData::describe(SavedFields& fields) {
    fields.field("1", real.num, kDefaultLivesMaxNum);
    fields.field("2", real.coolBegin);
    fields.field("3", real.unlimited.begin);
    fields.field("4", real.unlimited.end);
    fields.field("5", returnLives);
    fields.field("6", returnOverMax);
}

template <class Step> void LivesData::changeLives(bool alsoDisplay, Step step) {
    // The step works on a copy, so that the real lives are replaced through change() and not
    // edited behind its back.
    Lives changed = real;
    step(changed);
    change(real, changed);
    if (alsoDisplay && isTempDisplay()) step(display);
}

void LivesData::updateLives() {
    updateLivesReal();
    updateLivesTemp();
}

void LivesData::updateLivesReal() {
    changeLives(false, [](Lives& lives) { lives.update(); });
}

void LivesData::updateLivesTemp() {
    if (isTempDisplay()) display.update();
}

bool LivesData::isInUnlimitedReal() {
    bool unlimited = false;
    changeLives(false, [&](Lives& lives) { unlimited = lives.checkUnlimited(); });
    return unlimited;
}

bool LivesData::isInUnlimitedTemp() { return display.checkUnlimited(); }

bool LivesData::isEmptyReal() {
    updateLives();
    return real.num <= 0 && !isInUnlimitedReal();
}

bool LivesData::use() {
    updateLives();
    const bool unlimited = isInUnlimitedReal();
    // Both flags are settled before spend() lowers the number. With 6 lives, 5 remain and
    // returnOverMax is true; otherwise the returned life would be dropped because 5 is already
    // full. In unlimited time nothing is taken, so nothing is owed.
    const bool takesLife = !unlimited && real.num >= 1;
    change(returnLives, takesLife);
    change(returnOverMax, takesLife && real.num > kDefaultLivesMaxNum);
    changeLives(true, [](Lives& lives) { lives.spend(); });
    return unlimited || takesLife;
}

void LivesData::refill(bool alsoDisplay) {
    updateLives();
    changeLives(alsoDisplay, [](Lives& lives) { lives.fill(); });
}

void LivesData::reward(int count, bool overMax, bool alsoDisplay) {
    changeLives(alsoDisplay, [=](Lives& lives) { lives.add(count, overMax); });
    // Comes after the reward, so that the wait is cleared if the lives are now full.
    updateLives();
}

void LivesData::rewardUnlimited(double seconds, bool alsoDisplay) {
    if (seconds <= 0) return;
    updateLives();
    changeLives(alsoDisplay, [=](Lives& lives) { lives.addUnlimited(seconds); });
}

void LivesData::grant(const Reward* granted, int quantity) {
    // A held display is left out here; addToDisplay() moves it when the reward arrives.
    if (granted->isUnlimited()) return rewardUnlimited(unlimitedSeconds(granted, quantity), false);
    reward(cappedProduct(granted->getNum(), quantity), granted->getIsLivesOverMax(), false);
}

void LivesData::checkLivesReturn() {
    if (returnLives) returnOneLives();
}

void LivesData::returnOneLives() {
    // Clears the debt, so that a later checkLivesReturn() does not give the life again.
    finishLivesReturn();
    reward(1, returnOverMax, true);
}

std::pair<double, double> LivesData::getDisplayUnlimitedTime() const {
    return {shown().unlimited.end - DateUtil::now(), shown().unlimited.end};
}

std::pair<double, double> LivesData::getDisplayNextLivesTime() const {
    // A wait begun 600 seconds ago has 1200 left. This holds only while a wait runs: with
    // coolBegin at 0 the result is far below zero.
    return {shown().coolBegin - DateUtil::now() + kRefillSeconds, kRefillSeconds};
}

void LivesData::rewardTemp(int count, bool overMax) {
    display.add(count, overMax);
    updateLivesTemp();
}

void LivesData::rewardUnlimitedTemp(double seconds) {
    if (seconds > 0) display.addUnlimited(seconds);
}

// Compares the id it is shown as, so that every kind displayed as lives counts here.
bool LivesData::isOwnReward(const Reward* reward) const { return reward->getDisplayRewardID() == RewardID::Lives; }

void LivesData::addToDisplay(const Reward* reward, int quantity) {
    if (reward->isUnlimited()) return rewardUnlimitedTemp(unlimitedSeconds(reward, quantity));
    rewardTemp(cappedProduct(reward->getNum(), quantity), reward->getIsLivesOverMax());
}

/*
 * Keeps a player's run through a cycle of daily rewards. A claim counts one day and sets the next
 * midnight in the cycle's time zone, and that midnight decides whether a day is due, which day is
 * today and how long is left. updateDailyStatus goes first, as the other questions do not notice
 * by themselves that a cycle has ended. A reset picks the id of the following cycle; its rewards
 * are drawn when it is first asked for, and the drawn copy is saved so that they stay the same.
 */
#include "data/daily/DailyData.h"

#include "data/Amounts.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/Lists.h"
#include "data/app/AppInfo.h"
#include "data/config/DataConfig.h"
#include "data/daily/DailyZone.h"
#include "data/player/UserData.h"
#include "data/saves/SavedFields.h"
#include "engine/base/Truncate.h"

namespace {

// On the very first day the dialog leaves a player alone until this level.
constexpr int kFirstDayAutoShowLevel = 11;

const RefVector<DailyCfg>& configuredCycles() { return DataConfig::sharedInstance()->getAllDailyCfgArray(); }

}

void DailyData::describe(SavedFields& fields) {
    fields.field("1", signedDays);
    fields.field("2", nextBonusTime);
    fields.optional("3", dailyCfg);
    fields.field("4", dailyTimeZone, kTimeZoneUnknow);
    fields.field("5", lastSignedLocalTime);
    fields.field("6", nextConfigID, DailyCfg::kCfgIDCoins);
    fields.field("7", isCompleteCfgCoins);
}

void DailyData::updateDailyStatus() {
    const std::optional<double> now = DateUtil::serverTime();
    if (!now || signedDays == 0) return;
    // No next midnight is more than a day away, so such a time no longer fits the clock and is
    // worked out again.
    if (nextBonusTime - *now > kDailySecondsPerDay) setNextBonusTimeToNextMidnight(*now);
    // After a claim on Monday the bonus is due from Tuesday's midnight and the cycle lives on
    // until Wednesday's. After the seventh day nothing is left to claim, so it ends as soon as the
    // midnight has passed.
    const int timeToClaim = signedDays < kDailyMaxSignedDays ? kDailySecondsPerDay : 0;
    if (*now - nextBonusTime > timeToClaim) reset();
}

bool DailyData::canSigned() const {
    const std::optional<double> now = DateUtil::serverTime();
    return now && signedDays < kDailyMaxSignedDays && *now >= nextBonusTime;
}

int DailyData::getToday() const {
    // Before the first claim today is day 1 even without server time, when canSigned is false.
    const bool isBeforeCycle = signedDays == 0 && nextBonusTime == 0;
    return isBeforeCycle || canSigned() ? signedDays + 1 : signedDays;
}

Reward* DailyData::getTodayReward() {
    const DailyCfg* cycle = getCurrentDailyCfg();
    // Gives the same reward before and after the claim: with two days signed and the third due,
    // today is 3; after the claim signedDays is 3 and nothing is due, so it is 3 still. The list
    // counts from 0.
    return cycle ? cycle->getRewardForIndex(cappedDifference(getToday(), 1)) : nullptr;
}

bool DailyData::claimDailyBonus() {
    const std::optional<double> now = DateUtil::serverTime();
    if (!now) return false;
    countUp(signedDays);
    if (signedDays >= kDailyMaxSignedDays && dailyCfg && dailyCfg->getID() == DailyCfg::kCfgIDCoins) {
        isCompleteCfgCoins = true;
    }
    autoShowArmed = true;
    lastSignedLocalTime = DateUtil::now();
    // The zone is fixed with the first claim of a cycle, so that travelling does not move its
    // midnights. It must be set before the next midnight is computed from it.
    if (signedDays == 1 || !DailyZone::isValid(dailyTimeZone)) dailyTimeZone = DailyZone::ofDevice();
    setNextBonusTimeToNextMidnight(*now);
    return true;
}

void DailyData::setNextBonusTimeToNextMidnight(double serverTime) {
    nextBonusTime = DailyZone::nextMidnight(serverTime, dailyTimeZone);
    dataChanged();
}

int DailyData::getRemainTime() const {
    const std::optional<double> now = DateUtil::serverTime();
    return now ? truncated<int>(nextBonusTime - *now) : 0;
}

void DailyData::reset() {
    // Needs the cycle that just ended, so it runs before dailyCfg is cleared.
    checkNextCfgID(dailyCfg);
    change(signedDays, 0);
    change(nextBonusTime, 0);
    change(dailyCfg, {});
}

DailyCfg* DailyData::getCurrentDailyCfg() {
    if (dailyCfg) return dailyCfg;
    const DailyCfg* next = getDailyCfgWithID(nextConfigID);
    if (!next) next = getFirstDailyCfg();
    if (next) change(dailyCfg, next->newRandomCfg());
    return dailyCfg;
}

DailyCfg* DailyData::getDailyCfgWithID(int id) const { return firstWith(configuredCycles(), &DailyCfg::getID, id); }

DailyCfg* DailyData::getFirstDailyCfg() const {
    const RefVector<DailyCfg>& cycles = configuredCycles();
    // A coin cycle that was completed is passed over only if another one can take its place.
    const bool skipsCoins = isCompleteCfgCoins && cycles.size() > 1 && cycles[0]->getID() == DailyCfg::kCfgIDCoins;
    return skipsCoins ? cycles[1] : cycles.front();
}

void DailyData::checkNextCfgID(const DailyCfg* cycle) {
    if (!cycle) return;
    // A copy, since the coin cycle may be taken out of it. With cycles 1, 2 and 3 and the coin
    // cycle 1 completed, 2 and 3 remain: after 3 the index is (1 + 1) % 2 = 0, which is cycle 2.
    // After 1, which is no longer in the list, it is 0 as well.
    RefVector<DailyCfg> cycles = configuredCycles();
    if (isCompleteCfgCoins) cycles.remove(firstWith(cycles, &DailyCfg::getID, DailyCfg::kCfgIDCoins));
    if (cycles.empty()) return;
    const DailyCfg* played = firstWith(cycles, &DailyCfg::getID, cycle->getID());
    const std::size_t next = played ? (cycles.indexOf(played) + 1) % cycles.size() : 0;
    change(nextConfigID, cycles[next]->getID());
}

bool DailyData::canAutoShow() const {
    const bool isBeginner = DataManager::sharedAppInfo()->isFirstLaunchDay() &&
                            DataManager::currentUser()->getUnlockedLevelID() < kFirstDayAutoShowLevel;
    return !isBeginner && canSigned() && autoShowArmed;
}

void DailyData::checkOldUserCompleteCfgCoins() {
    // Only a claim sets the zone, so an unknown one means that no bonus was ever claimed.
    if (dailyTimeZone == kTimeZoneUnknow) return;
    isCompleteCfgCoins = true;
    if (dailyCfg) {
        // The running cycle plays on, and only its successor is chosen. The flag has to be set by
        // then, or the coin cycle could come up again.
        checkNextCfgID(dailyCfg);
    } else {
        nextConfigID = DailyCfg::kCfgIDLives;
    }
    dataChanged();
}

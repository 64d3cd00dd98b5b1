/*
 * Counts the day's wheel spins, limits and paces them, and lets each one fill a gift. Spins with
 * and without a video both pass through countSpin, which drops the counts of an earlier day before
 * it adds to them. The time of the last spin also marks the day that the counts belong to. Queries
 * about the remaining spins and the wait start a new day first if one is due, so they can change
 * the data too.
 */
#include "data/daily/SpinData.h"

#include "app/ads/AdManager.h"
#include "app/analytics/FirebaseConfig.h"
#include "data/Amounts.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/app/AppInfo.h"
#include "data/config/DataConfig.h"
#include "data/daily/SpinCfg.h"
#include "data/player/UserData.h"
#include "data/saves/SavedFields.h"
#include "engine/base/Truncate.h"

void SpinData::describe(SavedFields& fields) {
    // Must stay first: the condition and the fallback of the gift's field below both use this
    // count.
    fields.positive("a", freeSpinWatched);
    // An empty gift is written too after a spin. Left out, it would be read as in an old save, and be full again.
    fields.when(giftProgress != 0 || freeSpinWatched > 0, "e", giftProgress, giftProgressOfOldSave(fields));
    fields.positive("b", freeSpinWatchedTime);
    fields.field("f", lastAutoPopupDate);
    fields.field("g", noAdClaimedTimes);
    fields.field("h", isNextSpinForFree);
    fields.list("d", freeSpinPrize);
}

// Earlier versions saved only whether the day's gift was taken.
int SpinData::giftProgressOfOldSave(SavedFields& fields) const {
    bool giftGot = false;
    fields.field("c", giftGot);
    // After 7 spins, a gift that was taken leaves 7 % 5 = 2 for the next; one that was not keeps
    // all 7.
    return giftGot ? freeSpinWatched % kFreeSpinGiftMaxProgress : freeSpinWatched;
}

bool SpinData::isDefaultValue() {
    return freeSpinWatched <= 0 && freeSpinPrize.empty() && giftProgress == 0 && lastAutoPopupDate == 0 &&
           noAdClaimedTimes == 0 && !isNextSpinForFree;
}

void SpinData::updateLuckySpin() {
    if (freeSpinWatched > 0 && lastWatchedNotToday()) reset();
}

bool SpinData::lastWatchedNotToday() const { return !DateUtil::isToday(freeSpinWatchedTime); }

void SpinData::reset() {
    change(freeSpinWatched, 0);
    change(giftProgress, 0);
    change(freeSpinWatchedTime, 0);
    // Checked before the list is cleared, since afterwards it would look as if nothing had
    // changed.
    if (!freeSpinPrize.empty()) dataChanged();
    freeSpinPrize.clear();
    lastAutoPopupDate = 0;
}

int SpinData::freeSpinRemain() {
    updateLuckySpin();
    // The limit comes from the remote configuration and may drop below the spins already made,
    // hence the floor of 0.
    return std::max(cappedDifference(FirebaseConfig::getVideoAdLuckySpinNum(), freeSpinWatched), 0);
}

int SpinData::getFreeSpinCoolTime() {
    updateLuckySpin();
    if (freeSpinWatched <= 0) return 0;
    const double now = DateUtil::now();
    if (freeSpinWatched >= FirebaseConfig::getVideoAdLuckySpinNum()) return DateUtil::secondsToMidnight(now);
    if (freeSpinWatchedTime == 0) return 0;
    // With the clock set back, the wait starts again.
    if (truncated<int>(now - freeSpinWatchedTime) < 0) change(freeSpinWatchedTime, now);
    const int waited = truncated<int>(now - freeSpinWatchedTime);
    // With a cooldown of 300 seconds, 120 waited leave 180.
    return std::max(cappedDifference(FirebaseConfig::getVideoAdLuckySpinCoolSeconds(), waited), 0);
}

void SpinData::freeSpinWatchSuccess() {
    // Counts before the time is set. The other way round, the last spin would already seem to be
    // today's, and yesterday's counts would never be dropped.
    countSpin();
    freeSpinWatchedTime = DateUtil::now();
}

void SpinData::spinSuccessWithNoAd() {
    isNextSpinForFree = false;
    // Unlike the day's counts, this one is not cleared by reset.
    countUp(noAdClaimedTimes);
    countSpin();
    // The day's first spin tells the day. Its first moment does so too, and keeps no video waiting.
    if (lastWatchedNotToday()) freeSpinWatchedTime = DateUtil::midnightAfter(DateUtil::now(), 0);
}

// The wheel may have turned beyond midnight.
void SpinData::countSpin() {
    updateLuckySpin();
    countUp(freeSpinWatched);
    countUp(giftProgress);
}

const RefVector<Reward>& SpinData::getPrizeRewards() {
    if (!freeSpinPrize.empty()) return freeSpinPrize;
    if (const SpinCfg* cfg = DataConfig::sharedInstance()->getSpinCfg()) {
        // Kept until reset empties the list, so the gift shown is the gift given.
        freeSpinPrize = cfg->getRandomPrize();
        dataChanged();
    }
    return freeSpinPrize;
}

void SpinData::gainSpinGift() {
    // Takes one full gift off: 7 becomes 2, while anything below 5 becomes 0 rather than negative.
    giftProgress = std::max(giftProgress, kFreeSpinGiftMaxProgress) - kFreeSpinGiftMaxProgress;
    dataChanged();
}

bool SpinData::shouldAutoPopup() {
    // This also starts a new day if one is due, so the checks below see today's state.
    if (freeSpinRemain() == 0) return false;
    if (DataManager::currentUser()->getUnlockedLevelID() < kAutoPopupLevelForVideo) return false;
    if (DataManager::sharedAppInfo()->isFirstLaunchDay()) return false;
    return getFreeSpinCoolTime() == 0 && AdManager::isAdVideoCached() && !DateUtil::isToday(lastAutoPopupDate);
}

void SpinData::didAutoPopup() { change(lastAutoPopupDate, DateUtil::now()); }

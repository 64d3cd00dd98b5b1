#pragma once

#include "data/player/rewards/Reward.h"

inline constexpr int kFreeSpinGiftMaxProgress = 5;

// Today's turns of the lucky wheel, and the gift that they fill. Days are those of the device.
class SpinData : public SavedData {
public:
    static constexpr int kMaxNoAdSpinTimes = 2;
    static constexpr int kAutoPopupLevelForVideo = 50;
    static constexpr int kAutoPopupLevelForConsent = 35;

    using SavedData::SavedData;

    // Starts afresh when the last spin was on another day.
    void updateLuckySpin();
    bool lastWatchedNotToday() const;
    void reset();

    int freeSpinRemain();
    // Seconds until the next spin; after the last one of a day, until midnight.
    int getFreeSpinCoolTime();
    void freeSpinWatchSuccess();

    // A few spins in a player's life need no video.
    bool hasNoAdSpinTimes() const { return noAdClaimedTimes < kMaxNoAdSpinTimes; }
    bool getIsNextSpinForFree() const { return isNextSpinForFree; }
    void setIsNextSpinForFree(bool free) { change(isNextSpinForFree, free); }
    void spinSuccessWithNoAd();

    // Drawn once for the day.
    const RefVector<Reward>& getPrizeRewards();
    // Spins beyond a full gift count for the next.
    void gainSpinGift();

    bool shouldAutoPopup();
    void didAutoPopup();

    int getFreeSpinWatched() const { return freeSpinWatched; }
    int getGiftProgress() const { return giftProgress; }
    double getFreeSpinWatchedTime() const { return freeSpinWatchedTime; }
    double getLastAutoPopupDate() const { return lastAutoPopupDate; }
    int getNoAdClaimedTimes() const { return noAdClaimedTimes; }

    bool isDefaultValue() override;

protected:
    void describe(SavedFields& fields) override;

private:
    int giftProgressOfOldSave(SavedFields& fields) const;
    void countSpin();

    int freeSpinWatched = 0;
    int giftProgress = 0;
    double freeSpinWatchedTime = 0;
    double lastAutoPopupDate = 0;
    int noAdClaimedTimes = 0;
    bool isNextSpinForFree = false;
    RefVector<Reward> freeSpinPrize;
};

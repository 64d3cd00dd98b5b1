#pragma once

#include "data/daily/DailyCfg.h"

inline constexpr int kDailyMaxSignedDays = 7;

// The player's place in the calendar of the daily bonus. It runs on server time: without that, nothing is due.
class DailyData : public SavedData {
public:
    static constexpr int kTimeZoneUnknow = -100;

    using SavedData::SavedData;

    // Ends a cycle that is complete, or of which a day was missed. To be called before the state is read.
    void updateDailyStatus();
    bool canSigned() const;
    // From 1: the day that can be claimed, or else the one claimed last.
    int getToday() const;
    Reward* getTodayReward();
    // Records the claim. The caller grants the reward and saves.
    bool claimDailyBonus();
    // Seconds until the next day, and negative once it has come.
    int getRemainTime() const;
    // Ends the running cycle.
    void reset();

    // Starts a cycle when none runs. Null when none is configured.
    DailyCfg* getCurrentDailyCfg();
    DailyCfg* getDailyCfgWithID(int id) const;
    DailyCfg* getFirstDailyCfg() const;

    // The dialog opens by itself once for each bonus and start of the game.
    bool canAutoShow() const;
    void autoShow() { autoShowArmed = false; }

    // Whoever has claimed a bonus before the coin cycle was limited to one run has had it.
    void checkOldUserCompleteCfgCoins();

    int getSignedDays() const { return signedDays; }
    double getNextBonusTime() const { return nextBonusTime; }
    double getLastSignedLocalTime() const { return lastSignedLocalTime; }
    int getDailyTimeZone() const { return dailyTimeZone; }

protected:
    void describe(SavedFields& fields) override;

private:
    void setNextBonusTimeToNextMidnight(double serverTime);
    void checkNextCfgID(const DailyCfg* cycle);

    int signedDays = 0;
    // 0 while no cycle runs.
    double nextBonusTime = 0;
    RefPtr<DailyCfg> dailyCfg;
    int dailyTimeZone = kTimeZoneUnknow;
    bool autoShowArmed = true;
    double lastSignedLocalTime = 0;
    int nextConfigID = DailyCfg::kCfgIDCoins;
    bool isCompleteCfgCoins = false;
};

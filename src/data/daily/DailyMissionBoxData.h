#pragma once

#include "data/player/rewards/Reward.h"

class DailyMissionsBoxCfg;

// One of today's activity boxes.
class DailyMissionBoxData : public SavedData {
public:
    explicit DailyMissionBoxData(quarn2d::QNCodingMark* mark, int id = 0) : SavedData(mark), boxID(id) {}

    int getID() const { return boxID; }
    DailyMissionsBoxCfg* getBoxCfg() const;
    // The points that open it.
    int getActiveValue() const;
    // Random ones are drawn at the first look, and stay for the day.
    const RefVector<Reward>& getRewards();

    bool isClaimed() const { return claimed; }
    void claimBox() { change(claimed, true); }

protected:
    void describe(SavedFields& fields) override;

private:
    static RefPtr<Reward> newRewardFrom(const Reward* reward) { return makeRef<Reward>(reward, true); }
    bool hasRandomReward() const;

    int boxID;
    bool claimed = false;
    RefVector<Reward> rewards;
};

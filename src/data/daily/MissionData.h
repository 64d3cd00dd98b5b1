#pragma once

#include "data/daily/MissionID.h"
#include "data/daily/MissionType.h"
#include "data/saves/SavedData.h"

class MissionCfg;

// How far the player is with one of today's missions. One that is no longer configured is complete, and worth nothing.
class MissionData : public SavedData {
public:
    explicit MissionData(quarn2d::QNCodingMark* mark, MissionID id = MissionID::None)
        : SavedData(mark), missionID(id) {}

    MissionID getMissionID() const { return missionID; }
    MissionCfg* getMissionCfg() const;
    MissionType getMissionType() const;
    int getTotalStep() const;
    int getActiveValue() const;

    int getStep() const { return step; }
    void addStep(int steps);
    bool isComplete() const { return step >= getTotalStep(); }
    bool canClaim() const { return isComplete() && !isClaimed(); }
    bool isClaimed() const { return claimed != 0; }
    void claim() { change(claimed, 1); }

protected:
    void describe(SavedFields& fields) override;

private:
    MissionID missionID;
    int step = 0;
    // A number, as the file has it.
    int claimed = 0;
};

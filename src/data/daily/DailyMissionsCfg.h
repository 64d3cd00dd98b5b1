/*
 * Holds the records from which DailyMissionsData makes up a day and in which DailyMissionBoxData
 * finds its box again by id.
 */
#pragma once

#include "data/daily/DailyMissionsBoxCfg.h"
#include "data/daily/MissionCfg.h"

// All missions that a day may offer, and its boxes.
class DailyMissionsCfg : public Ref {
public:
    DailyMissionsCfg(const quarn2d::QNArray* boxes, const quarn2d::QNArray* missions);

    const RefVector<DailyMissionsBoxCfg>& getBoxCfgs() const { return boxCfgs; }
    DailyMissionsBoxCfg* getBoxByID(int id) const;
    int getMaxBoxActiveValue() const;

    MissionCfg* getMissionCfg(MissionID id) const;
    // A list of its own for the caller, who can take missions out while drawing without touching
    // the configuration.
    RefVector<MissionCfg> getAllMissionsByType(MissionType type) const;

private:
    RefVector<DailyMissionsBoxCfg> boxCfgs;
    RefVector<MissionCfg> missionCfgs;
};

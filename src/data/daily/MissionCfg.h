#pragma once

#include "data/config/ConfigRecord.h"
#include "data/daily/MissionID.h"
#include "data/daily/MissionType.h"

// A daily mission as it is configured: so many steps for so many activity points.
class MissionCfg : public Ref {
public:
    explicit MissionCfg(ConfigRecord record)
        : missionID(record.kind<MissionID>("ID")),
          missionType(record.kind<MissionType>("Type")),
          totalStep(record.integer("Step")),
          activeValue(record.integer("Active")) {}

    MissionID getMissionID() const { return missionID; }
    MissionType getMissionType() const { return missionType; }
    int getTotalStep() const { return totalStep; }
    int getActiveValue() const { return activeValue; }

private:
    MissionID missionID;
    MissionType missionType;
    int totalStep;
    int activeValue;
};

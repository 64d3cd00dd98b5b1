/*
 * Turns the two configured arrays into records of boxes and missions, and answers each question by
 * going through them.
 */
#include "data/daily/DailyMissionsCfg.h"

#include "data/Lists.h"
#include "data/config/ConfigFile.h"

DailyMissionsCfg::DailyMissionsCfg(const quarn2d::QNArray* boxes, const quarn2d::QNArray* missions)
    : boxCfgs(recordsIn<DailyMissionsBoxCfg>(boxes)), missionCfgs(recordsIn<MissionCfg>(missions)) {}

DailyMissionsBoxCfg* DailyMissionsCfg::getBoxByID(int id) const {
    // Null for an unknown id, which a saved box can have once the configuration has changed.
    return firstWith(boxCfgs, &DailyMissionsBoxCfg::getID, id);
}

int DailyMissionsCfg::getMaxBoxActiveValue() const {
    // Does not rely on the boxes being sorted: points of 20, 60 and 40 give 60, and no boxes give
    // 0.
    int points = 0;
    for (const DailyMissionsBoxCfg* box : boxCfgs) points = std::max(points, box->getActiveValue());
    return points;
}

MissionCfg* DailyMissionsCfg::getMissionCfg(MissionID id) const {
    return firstWith(missionCfgs, &MissionCfg::getMissionID, id);
}

RefVector<MissionCfg> DailyMissionsCfg::getAllMissionsByType(MissionType type) const {
    return allWith(missionCfgs, &MissionCfg::getMissionType, type);
}

/*
 * Stores only the steps and the claim of one daily mission, and looks up its goal, type and points
 * by its id at each call.
 */
#include "data/daily/MissionData.h"

#include "data/Amounts.h"
#include "data/config/DataConfig.h"
#include "data/daily/DailyMissionsCfg.h"
#include "data/saves/SavedFields.h"

void MissionData::describe(SavedFields& fields) {
    fields.field("1", missionID);
    fields.positive("2", step);
    fields.field("3", claimed);
}

MissionCfg* MissionData::getMissionCfg() const {
    return DataConfig::sharedInstance()->getDailyMissionsCfg()->getMissionCfg(missionID);
}

MissionType MissionData::getMissionType() const {
    const MissionCfg* cfg = getMissionCfg();
    return cfg ? cfg->getMissionType() : MissionType::None;
}

int MissionData::getTotalStep() const {
    const MissionCfg* cfg = getMissionCfg();
    return cfg ? cfg->getTotalStep() : 0;
}

int MissionData::getActiveValue() const {
    const MissionCfg* cfg = getMissionCfg();
    return cfg ? cfg->getActiveValue() : 0;
}

void MissionData::addStep(int steps) {
    // The goal caps the steps: 3 of 5 plus 4 makes 5. A complete mission is skipped, or a goal
    // configured lower since then would cut its saved steps.
    if (!isClaimed() && !isComplete()) change(step, std::min(cappedSum(step, steps), getTotalStep()));
}

/*
 * Joins the saved state of a box with its configured record, which is looked up by id at each use,
 * so a box that is no longer configured needs 0 points and keeps the rewards it has.
 */
#include "data/daily/DailyMissionBoxData.h"

#include "data/config/DataConfig.h"
#include "data/daily/DailyMissionsCfg.h"
#include "data/saves/SavedFields.h"

void DailyMissionBoxData::describe(SavedFields& fields) {
    fields.field("0", boxID);
    fields.field("1", claimed);
    // Only drawn rewards are written, as fixed ones can be taken from the configuration again.
    // Reading accepts the list without asking the configuration.
    if (fields.isReading() || hasRandomReward()) fields.list("2", rewards);
}

DailyMissionsBoxCfg* DailyMissionBoxData::getBoxCfg() const {
    return DataConfig::sharedInstance()->getDailyMissionsCfg()->getBoxByID(boxID);
}

int DailyMissionBoxData::getActiveValue() const {
    const DailyMissionsBoxCfg* cfg = getBoxCfg();
    return cfg ? cfg->getActiveValue() : 0;
}

bool DailyMissionBoxData::hasRandomReward() const {
    const DailyMissionsBoxCfg* cfg = getBoxCfg();
    return cfg && cfg->hasRandomReward();
}

const RefVector<Reward>& DailyMissionBoxData::getRewards() {
    const DailyMissionsBoxCfg* cfg = getBoxCfg();
    if (!cfg || !rewards.empty()) return rewards;
    if (cfg->hasRandomReward()) {
        for (const Reward* reward : cfg->getRewards()) rewards.append(newRewardFrom(reward));
        // The draw has to reach the save, or the next start of the game would draw again.
        dataChanged();
    } else {
        rewards = cfg->getRewards();
    }
    return rewards;
}

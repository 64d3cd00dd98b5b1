/*
 * Reads a box from its record and drops rewards whose number is not positive, so neither the list
 * nor hasRandomReward takes them into account.
 */
#include "data/daily/DailyMissionsBoxCfg.h"

DailyMissionsBoxCfg::DailyMissionsBoxCfg(ConfigRecord record)
    : id(record.integer("ID")), activeValue(record.integer("Active")) {
    for (Reward* reward : Reward::listFrom(record.array("Rewards"))) {
        reward->setIsLivesOverMax(false);
        if (reward->getNum() > 0) rewards.append(reward);
    }
}

bool DailyMissionsBoxCfg::hasRandomReward() const { return std::ranges::any_of(rewards, &Reward::isRandomReward); }

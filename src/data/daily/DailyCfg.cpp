/*
 * Builds a cycle of rewards from its configured record, or as a player's own copy with the same id
 * and the rewards drawn; both ways pass through setRewards, which sets the same lives rule.
 */
#include "data/daily/DailyCfg.h"

#include "data/saves/SavedFields.h"

DailyCfg::DailyCfg(ConfigRecord record) : id(record.integer("CfgID")) {
    setRewards(Reward::listFrom(record.array("Rewards")));
}

void DailyCfg::describe(SavedFields& fields) {
    fields.always("1", id);
    fields.list("2", rewards);
}

RefPtr<DailyCfg> DailyCfg::newRandomCfg() const {
    RefPtr<DailyCfg> copy = makeRef<DailyCfg>();
    copy->id = id;
    copy->setRewards(Reward::drawnFrom(rewards));
    return copy;
}

void DailyCfg::setRewards(RefVector<Reward> list) {
    rewards = std::move(list);
    for (Reward* reward : rewards) reward->setIsLivesOverMax(false);
}

/*
 * Stores the id, the skin and the drawn rewards of one box, while its keys and medals are looked
 * up by id at each call.
 */
#include "data/events/challenge/TCBoxData.h"

#include "data/config/DataConfig.h"
#include "data/events/challenge/TreasureChallengeCfg.h"
#include "data/saves/SavedFields.h"

void TCBoxData::describe(SavedFields& fields) {
    fields.always("1", boxID, kFirstID);
    fields.list("2", rewards);
    fields.field("3", skinID, TCBoxSkinID::First);
}

TCBoxCfg* TCBoxData::getBoxCfg() const {
    const TreasureChallengeCfg* cfg = DataConfig::sharedInstance()->getTreasureChallengeCfg();
    return cfg ? cfg->getBoxCfg(boxID) : nullptr;
}

int TCBoxData::getKeyNum() const {
    const TCBoxCfg* cfg = getBoxCfg();
    return cfg ? cfg->getKeyNum() : 0;
}

int TCBoxData::getRewardMedal() const {
    const TCBoxCfg* cfg = getBoxCfg();
    return cfg ? cfg->getRewardMedal() : 0;
}

const RefVector<Reward>& TCBoxData::getRewards() {
    const TCBoxCfg* cfg = getBoxCfg();
    // An empty list stands for not drawn yet. Once drawn, the rewards are saved, so a later change
    // of the configuration does not alter them.
    if (cfg && rewards.empty()) {
        rewards = Reward::drawnFrom(cfg->getRewards());
        dataChanged();
    }
    return rewards;
}

/*
 * Fills one gift from its configuration record: its id, the levels it needs and its rewards.
 */
#include "data/offers/NewUserGiftItemCfg.h"

#include "data/config/ConfigRecord.h"

NewUserGiftItemCfg::NewUserGiftItemCfg(const ConfigRecord& record)
    : id(record.integer("ID")),
      levelNum(record.integer("LevelNum")),
      rewards(Reward::listFrom(record.array("Rewards"))) {}

/*
 * Builds a pack from its record, parsing the rewards from texts.
 */
#include "data/offers/holiday/IAPProductRewardsCfg.h"

IAPProductRewardsCfg::IAPProductRewardsCfg(ConfigRecord record)
    : productID(record.integer("ProductID")), rewards(Reward::listFromTexts(record.array("Rewards"))) {}

/*
 * Reads the number, price and rewards of one offer from its record.
 */
#include "data/player/attempts/PlayOnItem.h"

#include "data/config/ConfigRecord.h"

PlayOnItem::PlayOnItem(const ConfigRecord& record)
    : num(record.integer("Num")), price(record.integer("Price")), rewards(Reward::listFrom(record.array("Rewards"))) {}

/*
 * Reads one piggy bank stage from its configuration record, including the coin counts between
 * which it can be bought and is full.
 */
#include "data/offers/PiggyBankItemConfig.h"

#include "data/config/ConfigRecord.h"

PiggyBankItemConfig::PiggyBankItemConfig(const ConfigRecord& record)
    : id(record.integer("ID")),
      productID(record.integer("ProductID")),
      rate(record.integer("Rate")),
      minCoinNum(record.integer("MinNum")),
      maxCoinNum(record.integer("MaxNum")) {}

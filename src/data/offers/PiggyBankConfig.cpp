/*
 * Holds the piggy bank stages read from the configuration and searches them one by one, by stage
 * or by product.
 */
#include "data/offers/PiggyBankConfig.h"

#include "data/Lists.h"
#include "data/config/ConfigFile.h"
#include "data/config/ConfigRecord.h"

PiggyBankConfig::PiggyBankConfig(const quarn2d::QNArray* array) : itemCfgs(recordsIn<PiggyBankItemConfig>(array)) {}

int PiggyBankConfig::getMaxStageID() const {
    // The result stays 0 when there are no stages, which is below the first stage.
    int maxStageID = 0;
    for (const PiggyBankItemConfig* cfg : itemCfgs) maxStageID = std::max(maxStageID, cfg->getID());
    return maxStageID;
}

PiggyBankItemConfig* PiggyBankConfig::getPiggyBankItemCfg(int stage) const {
    return firstWith(itemCfgs, &PiggyBankItemConfig::getID, stage);
}

PiggyBankItemConfig* PiggyBankConfig::getPiggyBankItemCfgWithProductID(IAPProductID productID) const {
    return firstWith(itemCfgs, &PiggyBankItemConfig::getProductID, productID);
}

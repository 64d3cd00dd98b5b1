#pragma once

#include "data/offers/PiggyBankItemConfig.h"
#include "engine/base/RefVector.h"

namespace quarn2d {
class QNArray;
}

// The stages of the piggy bank.
class PiggyBankConfig : public Ref {
public:
    explicit PiggyBankConfig(const quarn2d::QNArray* array);

    const RefVector<PiggyBankItemConfig>& getPiggyBankItemCfgs() const { return itemCfgs; }
    int getMaxStageID() const;
    // The first that fits, or null.
    PiggyBankItemConfig* getPiggyBankItemCfg(int stage) const;
    PiggyBankItemConfig* getPiggyBankItemCfgWithProductID(IAPProductID productID) const;

private:
    RefVector<PiggyBankItemConfig> itemCfgs;
};

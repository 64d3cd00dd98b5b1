#pragma once

#include "app/purchase/IAPProductID.h"
#include "engine/base/Ref.h"

class ConfigRecord;

// One stage of the piggy bank.
class PiggyBankItemConfig : public Ref {
public:
    static constexpr int kFirstStage = 1;
    static constexpr int kLastStage = 3;

    explicit PiggyBankItemConfig(const ConfigRecord& record);

    int getID() const { return id; }
    IAPProductID getProductID() const { return productID; }
    // Coins that go into the bank for each coin won in a level.
    int getRate() const { return rate; }
    // From so many coins it can be bought, and with so many it is full.
    int getMinCoinNum() const { return minCoinNum; }
    int getMaxCoinNum() const { return maxCoinNum; }

private:
    int id;
    IAPProductID productID;
    int rate;
    int minCoinNum;
    int maxCoinNum;
};

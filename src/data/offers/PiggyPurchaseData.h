#pragma once

#include "data/offers/PiggyBankItemConfig.h"
#include "data/player/rewards/Reward.h"

// What a bought piggy bank held. It travels with the transaction, since the bank itself has been emptied by then.
class PiggyPurchaseData : public Ref {
public:
    PiggyPurchaseData(PiggyBankItemConfig* item, int coins)
        : piggyItem(item), reward(makeRef<Reward>(RewardID::Coin, coins)) {}

    PiggyBankItemConfig* getPiggyItem() const { return piggyItem; }
    int getPiggyStage() const { return piggyItem ? piggyItem->getID() : PiggyBankItemConfig::kFirstStage; }
    Reward* getReward() const { return reward; }
    int getRewardCoins() const { return reward->getNum(); }
    bool isFull() const { return piggyItem && getRewardCoins() >= piggyItem->getMaxCoinNum(); }

private:
    RefPtr<PiggyBankItemConfig> piggyItem;
    RefPtr<Reward> reward;
};

#pragma once

#include "data/offers/PiggyBankItemConfig.h"
#include "data/saves/SaveRoot.h"

class IAPProduct;
class IAPTransaction;

// The piggy bank fills with every won level. The player buys it to get its coins, and a larger one takes its place.
class PiggyBankData : public SaveRoot {
public:
    static constexpr int kUnlockLevelID = 25;

    bool isUnlocked() const;
    void checkOpen();
    bool isOpen() const { return open; }
    // When it has opened, and when it has become full.
    bool shouldAutoPopup() const { return autoPopup; }
    void didAutoPopup() { change(autoPopup, false); }

    // Takes the coins that a level has earned.
    void collectCoin(int coins);
    int getCollectedNum() const { return collectedNum; }
    bool canPurchasePiggyBank() { return getCurrentPiggyBankItemCfg() && collectedNum >= getCurrentCollectMinNum(); }
    bool isFull() { return fills(collectedNum); }
    // Attaches a PiggyPurchaseData, from which the caller grants the coins.
    void completePurchaseWithTransaction(IAPTransaction* transaction);
    void doUpgradePiggy();

    // Without a configuration the bank has no limits, and cannot be bought.
    int getPiggyStage() const { return piggyStage; }
    PiggyBankItemConfig* getCurrentPiggyBankItemCfg();
    IAPProduct* getCurrentPiggyBankProduct();
    int getCurrentPiggyRate() { return getCurrentPiggyBankItemCfg() ? cfg->getRate() : 1; }
    int getCurrentCollectMinNum() { return getCurrentPiggyBankItemCfg() ? cfg->getMinCoinNum() : 0; }
    int getCurrentCollectMaxNum() { return getCurrentPiggyBankItemCfg() ? cfg->getMaxCoinNum() : 0; }

    // What the button on the home screen and the dialog show, until each has flown the new coins in.
    int getCollectedNumDisplayItem() const { return shownOnItem; }
    bool isFullDisplayItem() { return fills(shownOnItem); }
    bool isSynedItem() const { return shownOnItem == collectedNum; }
    void synCollectedNumItem() { change(shownOnItem, collectedNum); }
    int getCollectedNumDisplayAlert() const { return shownInAlert; }
    bool isFullDisplayAlert() { return fills(shownInAlert); }
    bool isSynedAlert() const { return shownInAlert == collectedNum; }
    void synCollectedNumAlert() { change(shownInAlert, collectedNum); }

    // A full bank shows itself after a level once a day.
    bool shouldShowFullCollectAni() const;
    void didShowFullCollectAni();

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;
    void didRead() override { shownOnItem = shownInAlert = collectedNum; }

private:
    bool fills(int coins) { return getCurrentPiggyBankItemCfg() && coins >= getCurrentCollectMaxNum(); }

    bool open = false;
    bool autoPopup = false;
    int purchaseNum = 0;
    int collectedNum = 0;
    int piggyStage = PiggyBankItemConfig::kFirstStage;
    double displayFullCollectDate = 0;
    int shownOnItem = 0;
    int shownInAlert = 0;
    RefPtr<PiggyBankItemConfig> cfg;
};

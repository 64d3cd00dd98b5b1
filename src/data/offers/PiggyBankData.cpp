/*
 * Runs the piggy bank from opening through filling to purchase. Won coins are multiplied by the
 * stage's rate and capped at its maximum. Buying the current bank attaches its contents to the
 * transaction, closes the bank and moves it to the next stage, and checkOpen has to open it again
 * before it collects more. The limits come from the configuration of the current stage, which is
 * cached until the stage changes.
 */
#include "data/offers/PiggyBankData.h"

#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProductCfg.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/config/DataConfig.h"
#include "data/offers/PiggyBankConfig.h"
#include "data/offers/PiggyPurchaseData.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"

namespace {

// Finds the stage a product belongs to, whether or not the player is at that stage.
PiggyBankItemConfig* stageSoldAs(IAPProductID productID) {
    const PiggyBankConfig* stages = DataConfig::sharedInstance()->getPiggyBankConfig();
    return stages ? stages->getPiggyBankItemCfgWithProductID(productID) : nullptr;
}

}

SaveFile PiggyBankData::getSaveFile() const {
    return {FileConfig::getPiggyBankFilePath(), FileConfig::getPiggyBankFilePathBackup()};
}

void PiggyBankData::describe(SavedFields& fields) {
    fields.field("0", open);
    fields.field("1", autoPopup);
    fields.positive("2", purchaseNum);
    fields.positive("3", collectedNum);
    fields.field("4", piggyStage, PiggyBankItemConfig::kFirstStage);
    fields.field("5", displayFullCollectDate);
}

bool PiggyBankData::isUnlocked() const { return DataManager::currentUser()->getUnlockedLevelID() >= kUnlockLevelID; }

void PiggyBankData::checkOpen() {
    if (open || !isUnlocked() || IAPManager::isLimitedPurchase()) return;
    open = autoPopup = true;
    dataChanged();
}

void PiggyBankData::collectCoin(int coins) {
    if (coins <= 0 || !open) return;
    // At rate 2, 20 coins on top of 90 make 130; with a maximum of 120 the bank keeps 120. Without
    // a configuration the rate is 1 and nothing is capped.
    int total = cappedSum(collectedNum, cappedProduct(coins, getCurrentPiggyRate()));
    if (fills(total)) {
        // Asks for the popup only when these coins make the bank full, not again for each later
        // level.
        if (!isFull()) change(autoPopup, true);
        total = getCurrentCollectMaxNum();
    }
    change(collectedNum, total);
}

void PiggyBankData::completePurchaseWithTransaction(IAPTransaction* transaction) {
    const IAPProductCfg* product = transaction ? transaction->getProductCfg() : nullptr;
    if (!product || !product->isPiggyBank()) return;
    PiggyBankItemConfig* current = getCurrentPiggyBankItemCfg();
    if (current && current->getProductID() == product->getID()) {
        // Must come before doUpgradePiggy, which sets the collected coins to 0. The player gets at
        // least the stage's minimum: 80 collected with a minimum of 100 pays 100.
        transaction->setUserObject(
            makeRef<PiggyPurchaseData>(current, std::max(collectedNum, current->getMinCoinNum())));
        open = autoPopup = false;
        doUpgradePiggy();
    } else if (PiggyBankItemConfig* other = stageSoldAs(product->getID())) {
        // A product of another stage pays that stage's minimum and leaves the current bank and its
        // coins untouched.
        transaction->setUserObject(makeRef<PiggyPurchaseData>(other, other->getMinCoinNum()));
    }
    countUp(purchaseNum);
}

void PiggyBankData::doUpgradePiggy() {
    // The last stage repeats: 2 becomes 3, and 3 stays 3.
    piggyStage = std::min(cappedSum(piggyStage, 1), PiggyBankItemConfig::kLastStage);
    collectedNum = shownOnItem = shownInAlert = 0;
    // Clearing the date lets the new bank show its full animation even on the day the old one did.
    displayFullCollectDate = 0;
    cfg = nullptr;
}

PiggyBankItemConfig* PiggyBankData::getCurrentPiggyBankItemCfg() {
    // The id check keeps a configuration cached for one stage from being used for another.
    if (cfg && cfg->getID() == piggyStage) return cfg;
    const PiggyBankConfig* stages = DataConfig::sharedInstance()->getPiggyBankConfig();
    cfg = stages ? stages->getPiggyBankItemCfg(piggyStage) : nullptr;
    return cfg;
}

IAPProduct* PiggyBankData::getCurrentPiggyBankProduct() {
    const PiggyBankItemConfig* stage = getCurrentPiggyBankItemCfg();
    return stage ? IAPManager::sharedInstance()->getProduct(stage->getProductID()) : nullptr;
}

bool PiggyBankData::shouldShowFullCollectAni() const { return !DateUtil::isToday(displayFullCollectDate); }

void PiggyBankData::didShowFullCollectAni() { change(displayFullCollectDate, DateUtil::now()); }

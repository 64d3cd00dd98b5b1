#include "data/offers/GoldPassData.h"

#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProduct.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/offers/Prices.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"

#include <cmath>

namespace {

// With no more days than these left, the play-on dialog offers another pass.
constexpr int kDaysToOfferAgain = 7;
// Seconds by which the device's clock may differ from the server's and still be right.
constexpr double kClockTolerance = 10;

bool serverConfirms(double now) {
    const std::optional<double> server = DateUtil::serverTime();
    return server && std::abs(*server - now) <= kClockTolerance;
}

}

SaveFile GoldPassData::getSaveFile() const {
    return {FileConfig::getGoldPassFilePath(), FileConfig::getGoldPassFilePathBackup()};
}

void GoldPassData::describe(SavedFields& fields) {
    fields.field("1", claimedTime);
    fields.positive("2", remainNum);
    fields.positive("3", purchasedNum);
}

void GoldPassData::completePurchaseWithTransaction(IAPTransaction* transaction) {
    const IAPProductCfg* product = transaction ? transaction->getProductCfg() : nullptr;
    if (product && product->isGoldPass()) countUp(purchasedNum);
}

bool GoldPassData::canClaim() {
    if (remainNum <= 0) return false;
    const double now = DateUtil::now();
    if (now >= claimedTime) return claimedTime == 0 || !DateUtil::isSameDay(claimedTime, now);
    // A claim that a wrong clock has dated far ahead stops blocking tomorrow, once the clock is known to be right.
    if (claimedTime - now > kDailySecondsPerDay && serverConfirms(now)) change(claimedTime, now);
    return false;
}

void GoldPassData::claimDailyRewards() {
    if (!canClaim()) return;
    change(remainNum, remainNum - 1);
    claimedTime = DateUtil::now();
}

bool GoldPassData::checkDisplayMainItem() const {
    return remainNum > 0 || DataManager::currentUser()->getUnlockedLevelID() >= kMainDisplayLevelID;
}

bool GoldPassData::canShowInPlayOnAlert() const { return remainNum <= kDaysToOfferAgain; }

IAPProduct* GoldPassData::getGoldPassProduct() const {
    return IAPManager::sharedInstance()->getProduct(IAPProducts::kGoldPass);
}

float GoldPassData::getProductUSDPrice() const { return priceInUSD(IAPProducts::kGoldPass); }

int GoldPassData::getProductCoinNumOneTime() const {
    const IAPProduct* product = getGoldPassProduct();
    return product ? product->getRewardCoins() : 0;
}

/*
 * Offers one special product at a time for two days and picks its tier by what the player has
 * paid. checkActiveOffer starts an offer on a due level: activeOffer records the level, chooseTier
 * picks the product and start opens the window. When isActive finds the time over, activeProductID
 * stays, and chooseTier reads it to see which tier was let pass. A purchase goes through
 * completeTransaction, which clears activeProductID once the tiers are used up.
 */
#include "data/offers/SpecialOfferData.h"

#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProductCfg.h"
#include "app/purchase/IAPTransaction.h"
#include "data/offers/Prices.h"
#include "data/saves/SavedFields.h"
#include "puzzle/model/play/GameData.h"

namespace {

// The first tier is for those who have never paid, and the second is its like for those who have.
constexpr IAPProductID kNewcomerTier = IAPProducts::kSpecialOffers.first;
constexpr IAPProductID kLowestTier = kNewcomerTier + 1;
constexpr IAPProductID kTopTier = IAPProducts::kSpecialOffers.last;
constexpr IAPProductID kTierBelowTop = kTopTier - 1;

}

void SpecialOfferData::describe(SavedFields& fields) {
    fields.field("1", activeLevelID);
    fields.field("2", window.begin);
    fields.field("3", window.end);
    fields.field("4", lastPaidProductID);
    fields.field("5", activeProductID);
    fields.field("6", activeNum);
    fields.field("7", lastPopupDate);
}

IAPProductID SpecialOfferData::nextSpecialOfferID(IAPProductID id) {
    // The first two tiers both lead to the third, since the newcomer tier is raised to its like
    // for payers before the step. The top tier and IDs outside the range give 0.
    return id >= kNewcomerTier && id < kTopTier ? std::max(id, kLowestTier) + 1 : 0;
}

bool SpecialOfferData::isActive() {
    if (activeProductID == 0) return false;
    if (window.forgetIfOver()) dataChanged();
    return window.isRunning();
}

IAPProduct* SpecialOfferData::getActiveProduct() {
    return isActive() ? IAPManager::sharedInstance()->getProduct(activeProductID) : nullptr;
}

double SpecialOfferData::getLeftTime() { return DateUtil::secondsUntil(getEndDate()); }

bool SpecialOfferData::shouldAutoPopup() { return isActive() && !DateUtil::isToday(lastPopupDate); }

void SpecialOfferData::checkActiveOffer(GameData* game, float maxPaid) {
    if (!game || isActive() || game->getLevelScene() != LevelScene::Main) return;
    if (isDueAt(game->getLevelID()) && !IAPManager::isLimitedPurchase()) activeOffer(game, maxPaid);
}

bool SpecialOfferData::isDueAt(int levelID) const {
    if (levelID < kUnlockLevelID) return false;
    // After an offer at level 30, level 50 is only 20 levels on, so the next is due at 100.
    return activeLevelID <= 0 || (levelID - activeLevelID >= kLevelMinRange && levelID % kLevelInterval == 0);
}

void SpecialOfferData::activeOffer(GameData* game, float maxPaid) {
    if (!game) return;
    activeLevelID = game->getLevelID();
    activeNum = 1;
    start(chooseTier(maxPaid));
}

IAPProductID SpecialOfferData::chooseTier(float maxPaid) const {
    if (maxPaid <= 0) return kNewcomerTier;
    const IAPProductID lowest = lastPaidProductID == kLowestTier ? kLowestTier + 1 : kLowestTier;
    // The search stops below the top tier, so kTopTier comes back when none of these costs more
    // than maxPaid.
    const IAPProductID tier = firstPricedAbove(maxPaid, {lowest, kTierBelowTop});
    if (tier != kTopTier) return tier;
    if (!IAPManager::sharedInstance()->getProduct(kTopTier)) return kLowestTier;
    // Whoever let the top tier pass, and has bought nothing near it, is tried with the one below.
    const bool boughtNearTop = lastPaidProductID == kTierBelowTop || lastPaidProductID == kTopTier;
    // activeProductID still holds the previous offer here, as start overwrites it only afterwards.
    return activeProductID == kTopTier && !boughtNearTop ? kTierBelowTop : kTopTier;
}

void SpecialOfferData::start(IAPProductID productID) {
    activeProductID = productID;
    window = TimeWindow::fromNow(kOfferDuration);
    lastPopupDate = 0;
    dataChanged();
}

void SpecialOfferData::completeTransaction(IAPTransaction* transaction) {
    const IAPProductCfg* product = transaction ? transaction->getProductCfg() : nullptr;
    if (!product || !product->isSpecialOffer()) return;
    // Noted before the check below, so that a purchase arriving after the offer has ended still
    // counts in chooseTier.
    change(lastPaidProductID, product->getID());
    if (getActiveProductID() != product->getID()) return;

    countUp(activeNum);
    // With kMaxOfferNum at 1, the first purchase takes activeNum from 1 to 2, and the offer ends.
    activeProductID = activeNum <= kMaxOfferNum ? nextSpecialOfferID(activeProductID) : 0;
    if (activeProductID != 0) start(activeProductID);
}

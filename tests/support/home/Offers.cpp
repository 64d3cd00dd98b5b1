/*
 * Describes the live offers in one table and brings the current player to the point where a given
 * one is open. The table serves the lookups, while open() prepares the player and then wakes the
 * offer through its own data. The clock is not touched here, so a test has to set it to the
 * offer's date before it calls open().
 */
#include "tests/support/home/Offers.h"

#include "app/purchase/IAPTransaction.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/offers/holiday/LunarNewYearOfferData.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/UserData.h"
#include "tests/support/home/PlayerSteps.h"

using namespace progress;

namespace {

using Type = MainMenuItemType;

// The last three rows are not bound to a holiday, so they keep the default date and have no close
// button.
constexpr offers::Traits kOffers[] = {
    {LiveOffer::Christmas, "Christmas", Type::ChristmasGift, 13, "2025-12-08 12:00", "ChristmasGiftAlert/Close.png"},
    {LiveOffer::SecondChristmas, "SecondChristmas", Type::ChristmasGift2, 20, "2025-12-20 12:00",
     "ChristmasGift2/Close.webp"},
    {LiveOffer::NewYear, "NewYear", Type::NewYear, 21, "2026-01-05 12:00", "NewYearSaleAlert/Close.png"},
    {LiveOffer::LunarNewYear, "LunarNewYear", Type::LunarNewYear, 14, "2028-01-22 12:00",
     "LunarNewYearOfferAlert/Close.png"},
    {LiveOffer::Valentine, "Valentine", Type::Valentine, 15, "2026-02-07 12:00", "ValentineOfferAlert/Close.png"},
    {LiveOffer::Halloween, "Halloween", Type::Halloween, 16, "2025-10-30 12:00", "HalloweenOfferAlert/Close.png"},
    {LiveOffer::Harvest, "Harvest", Type::HarvestSale, 17, "2025-11-16 12:00", "HarvestSaleAlert/Close.png"},
    {LiveOffer::Thanksgiving, "Thanksgiving", Type::Thanksgiving, 19, "2025-11-24 12:00",
     "ThanksgivingSaleAlert/Close.png"},
    {LiveOffer::BlackFriday, "BlackFriday", Type::BlackFriday, 18, "2025-11-24 12:00", "BlackFridayAlert/Close.png"},
    {LiveOffer::Special, "Special", Type::Sale, 10},
    {LiveOffer::PiggyBank, "PiggyBank", Type::Piggy, 11},
    {LiveOffer::GoldPass, "GoldPass", Type::GoldPass, 12},
};
static_assert(std::size(kOffers) == kLiveOfferCount, "every offer is tested");

// It runs on the same days as Black Friday, and would come first.
void finishThanksgiving() {
    // Goes through the whole sale as a buyer would: it is activated, paid for, both free cards are
    // claimed, and only then is it asked to close. The product is read after the activation, which
    // may decide it.
    HolidaySaleOneAddTwo* sale = player()->getHolidaySale()->getHolidaySaleOneAddTwo();
    sale->checkActive(0);
    sale->completeTransaction(IAPTransaction::create("earlier", sale->getProductID()));
    sale->claimFreeCard1();
    sale->claimFreeCard2();
    sale->checkClose();
}

}

// The offer must have a row, since the result of the search is used unchecked.
const offers::Traits& offers::traitsOf(LiveOffer offer) { return *std::ranges::find(kOffers, offer, &Traits::offer); }

std::vector<LiveOffer> offers::all() {
    std::vector<LiveOffer> every;
    for (const Traits& row : kOffers) every.push_back(row.offer);
    return every;
}

std::string offers::nameOf(LiveOffer offer) { return traitsOf(offer).name; }

// The player's level and purse come first, because the offers are opened for the player as they
// then stand. Offers without holiday data skip the last step, so a gold pass needs nothing beyond
// the level and the empty purse.
void offers::open(LiveOffer offer, float maxPaid) {
    reach(LevelDifficulty::Normal);
    setCoins(0);
    if (offer == LiveOffer::Special)
        player()->getPayData()->getSpecialOfferData()->activeOffer(playWithEvents(), maxPaid);
    if (offer == LiveOffer::PiggyBank) fillPiggyBank(player()->getPiggyBankData()->getCurrentCollectMaxNum());
    if (offer == LiveOffer::BlackFriday) finishThanksgiving();
    if (HolidayOffer* data = dataOf(offer)) data->checkActive(maxPaid);
}

// The amount is meant in coins of the bank, so it is divided by the bank's rate: 100 coins at a
// rate of 2 are collected as 50.
void offers::fillPiggyBank(int coins) {
    PiggyBankData* bank = player()->getPiggyBankData();
    bank->checkOpen();
    bank->collectCoin(coins / bank->getCurrentPiggyRate());
}

// New Year and Thanksgiving share one sale, and so do the remaining holidays. The last line relies
// on the order of the enumeration: a holiday offer declared after Special would get null.
HolidayOffer* offers::dataOf(LiveOffer offer) {
    const HolidaySale* sales = player()->getHolidaySale();
    if (offer == LiveOffer::Christmas) return sales->getChristmasOffer();
    if (offer == LiveOffer::LunarNewYear) return sales->getLunarNewYearOffer();
    if (offer == LiveOffer::Valentine) return sales->getValentineOffer();
    if (offer == LiveOffer::NewYear || offer == LiveOffer::Thanksgiving) return sales->getHolidaySaleOneAddTwo();
    return offer < LiveOffer::Special ? sales->getHolidaySaleBuyAll() : nullptr;
}

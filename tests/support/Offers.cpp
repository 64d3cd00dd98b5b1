/*
 * Brings the player into the state in which a given offer can be seen. The clock is not touched
 * here: `dateOf` only names a fitting day, for the caller to set. `open` then fixes progress and
 * coins and starts the offer in the way of its kind. Both `dateOf` and `dataOf` rely on the
 * holiday offers standing before the others in `LiveOffer`.
 */
#include "tests/support/Offers.h"

#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/offers/holiday/LunarNewYearOfferData.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/UserData.h"
#include "tests/support/PlayerSteps.h"
#include "tests/support/TestClock.h"

using namespace progress;

const char* offers::dateOf(LiveOffer offer) {
    // In the order of the offers.
    constexpr const char* kHolidays[] = {"2025-12-08 12:00", "2025-12-20 12:00", "2026-01-05 12:00",
                                         "2025-01-25 12:00", "2025-02-13 12:00", "2025-10-30 12:00",
                                         "2025-11-16 12:00", "2025-11-24 12:00", "2025-11-24 12:00"};
    // The enumeration's value is the index, so a new holiday needs its date at the same place.
    // Offers beyond the nine entries get the clock's usual start.
    const auto index = static_cast<std::size_t>(offer);
    return index < std::size(kHolidays) ? kHolidays[index] : TestClock::kStart;
}

void offers::open(LiveOffer offer) {
    reach(LevelDifficulty::Normal);
    setCoins(0);
    if (offer == LiveOffer::Special) startSpecialOffer();
    if (offer == LiveOffer::PiggyBank) fillPiggyBank(player()->getPiggyBankData()->getCurrentCollectMaxNum());
    if (HolidayOffer* data = dataOf(offer)) data->checkActive(0);
}

void offers::fillPiggyBank(int coins) {
    PiggyBankData* bank = player()->getPiggyBankData();
    bank->checkOpen();
    // The sum is divided by the rate before it is collected: 1000 coins at a rate of 2 are passed
    // on as 500.
    bank->collectCoin(coins / bank->getCurrentPiggyRate());
}

void offers::startSpecialOffer() { player()->getPayData()->getSpecialOfferData()->activeOffer(playWithEvents(), 0); }

HolidayOffer* offers::dataOf(LiveOffer offer) {
    const HolidaySale* sales = player()->getHolidaySale();
    if (offer == LiveOffer::Christmas) return sales->getChristmasOffer();
    if (offer == LiveOffer::LunarNewYear) return sales->getLunarNewYearOffer();
    if (offer == LiveOffer::Valentine) return sales->getValentineOffer();
    // Several offers share one data object, here and in the line below, so a change to one shows
    // in the others.
    if (offer == LiveOffer::NewYear || offer == LiveOffer::Thanksgiving) return sales->getHolidaySaleOneAddTwo();
    return offer < LiveOffer::Special ? sales->getHolidaySaleBuyAll() : nullptr;
}

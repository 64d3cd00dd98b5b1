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
#include "tests/support/TestClock.h"
#include "tests/support/home/PlayerSteps.h"

using namespace progress;

namespace {

// In the order of the offers.
struct Row {
    const char* name;
    const char* date = TestClock::kStart;
};
constexpr Row kRows[] = {
    {"Christmas", "2025-12-08 12:00"},
    {"SecondChristmas", "2025-12-20 12:00"},
    {"NewYear", "2026-01-05 12:00"},
    {"LunarNewYear", "2028-01-22 12:00"},
    {"Valentine", "2026-02-07 12:00"},
    {"Halloween", "2025-10-30 12:00"},
    {"Harvest", "2025-11-16 12:00"},
    {"Thanksgiving", "2025-11-24 12:00"},
    {"BlackFriday", "2025-11-24 12:00"},
    {"Special"},
    {"PiggyBank"},
    {"GoldPass"},
};

// It runs on the same days as Black Friday, and would come first.
void finishThanksgiving() {
    HolidaySaleOneAddTwo* sale = player()->getHolidaySale()->getHolidaySaleOneAddTwo();
    sale->checkActive(0);
    sale->completeTransaction(IAPTransaction::create("earlier", sale->getProductID()));
    sale->claimFreeCard1();
    sale->claimFreeCard2();
    sale->checkClose();
}

}

std::vector<LiveOffer> offers::all() {
    std::vector<LiveOffer> every;
    for (int offer = 0; offer < std::ssize(kRows); ++offer) every.push_back(LiveOffer{offer});
    return every;
}

std::string offers::nameOf(LiveOffer offer) { return kRows[static_cast<int>(offer)].name; }
const char* offers::dateOf(LiveOffer offer) { return kRows[static_cast<int>(offer)].date; }

void offers::open(LiveOffer offer, float maxPaid) {
    reach(LevelDifficulty::Normal);
    setCoins(0);
    if (offer == LiveOffer::Special)
        player()->getPayData()->getSpecialOfferData()->activeOffer(playWithEvents(), maxPaid);
    if (offer == LiveOffer::PiggyBank) fillPiggyBank(player()->getPiggyBankData()->getCurrentCollectMaxNum());
    if (offer == LiveOffer::BlackFriday) finishThanksgiving();
    if (HolidayOffer* data = dataOf(offer)) data->checkActive(maxPaid);
}

void offers::fillPiggyBank(int coins) {
    PiggyBankData* bank = player()->getPiggyBankData();
    bank->checkOpen();
    bank->collectCoin(coins / bank->getCurrentPiggyRate());
}

HolidayOffer* offers::dataOf(LiveOffer offer) {
    const HolidaySale* sales = player()->getHolidaySale();
    if (offer == LiveOffer::Christmas) return sales->getChristmasOffer();
    if (offer == LiveOffer::LunarNewYear) return sales->getLunarNewYearOffer();
    if (offer == LiveOffer::Valentine) return sales->getValentineOffer();
    if (offer == LiveOffer::NewYear || offer == LiveOffer::Thanksgiving) return sales->getHolidaySaleOneAddTwo();
    return offer < LiveOffer::Special ? sales->getHolidaySaleBuyAll() : nullptr;
}

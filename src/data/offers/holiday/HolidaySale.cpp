/*
 * Owns the five holiday offers, saves them together and passes opening checks and purchases on to
 * them. The two groups are opened independently, so two offers can run at once, one from each.
 */
#include "data/offers/holiday/HolidaySale.h"

#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/offers/holiday/LunarNewYearOfferData.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"

namespace {

using Offers = std::initializer_list<HolidayOffer*>;

// The first that wants to, unless one runs already.
void openOneOf(Offers group, float maxPaidUSD) {
    for (HolidayOffer* offer : group) {
        // Checked again before each offer, since the one before may just have opened. Those after
        // it are then not asked, so the order of the list is the priority.
        if (std::ranges::none_of(group, &HolidayOffer::isActive)) offer->checkActive(maxPaidUSD);
    }
}

}

HolidaySale::HolidaySale()
    : christmasOffer(makeRef<ChristmasOfferData>(mark)),
      lunarNewYearOffer(makeRef<LunarNewYearOfferData>(mark)),
      valentineOffer(makeRef<ValentineOfferData>(mark)),
      buyAll(makeRef<HolidaySaleBuyAll>(mark)),
      oneAddTwo(makeRef<HolidaySaleOneAddTwo>(mark)) {}

// Defined here, where the offers' types are complete; the header only declares them.
HolidaySale::~HolidaySale() = default;

SaveFile HolidaySale::getSaveFile() const {
    return {FileConfig::getHolidaySaleFilePath(), FileConfig::getHolidaySaleFilePathBackup()};
}

void HolidaySale::describe(SavedFields& fields) {
    fields.object("a", christmasOffer);
    fields.object("b", lunarNewYearOffer);
    fields.object("c", valentineOffer);
    fields.object("d", buyAll);
    fields.object("e", oneAddTwo);
}

void HolidaySale::checkActiveHolidaySale(float maxPaidUSD) {
    openOneOf({buyAll, christmasOffer, lunarNewYearOffer}, maxPaidUSD);
    openOneOf({oneAddTwo, valentineOffer}, maxPaidUSD);
}

void HolidaySale::completeTransaction(const IAPTransaction* transaction) {
    // Closed offers are told too, as a late payment may still matter to them.
    for (HolidayOffer* offer : Offers{christmasOffer, lunarNewYearOffer, valentineOffer, buyAll, oneAddTwo}) {
        offer->completeTransaction(transaction);
    }
}

/*
 * Ties each holiday task type, fixed at compile time, to the current user's data for that offer
 * and to the dialog that presents it. The check and the run look the offer up separately, so no
 * state passes between them. The run leaves the rest to the base class, which asks
 * shouldAutoPopup() again before it opens a dialog.
 */
#include "offers/tasks/HolidayTasks.h"

#include "data/DataManager.h"
#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/offers/holiday/LunarNewYearOfferData.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/UserData.h"
#include "offers/LiveOffer.h"

namespace {

struct Subject {
    HolidayOffer* data;
    // None for a sale whose holiday has no dialog.
    std::optional<LiveOffer> offer;
};

// Types without a case of their own fall to the one-add-two sale, so a new holiday task needs its
// case here first.
Subject subjectOf(MainTaskType type) {
    const HolidaySale* sales = DataManager::currentUser()->getHolidaySale();
    const auto rotating = [](RotatingSale* sale) { return Subject{sale, offerOfSale(sale->getType())}; };
    switch (type) {
    case MainTaskType::ChristmasOffer:
        return {sales->getChristmasOffer(), LiveOffer::Christmas};
    case MainTaskType::LunarNewYearOffer:
        return {sales->getLunarNewYearOffer(), LiveOffer::LunarNewYear};
    case MainTaskType::ValentineOffer:
        return {sales->getValentineOffer(), LiveOffer::Valentine};
    case MainTaskType::HolidaySaleBuyAll:
        return rotating(sales->getHolidaySaleBuyAll());
    default:
        return rotating(sales->getHolidaySaleOneAddTwo());
    }
}

}

template <MainTaskType kType> bool HolidayTask<kType>::checkTaskEnable(HomeScreen*) {
    return subjectOf(kType).data->shouldAutoPopup();
}

template <MainTaskType kType> void HolidayTask<kType>::run() {
    const Subject subject = subjectOf(kType);
    showHolidayOffer(subject.data, subject.offer);
}

// The template's members are defined in this file, so a further alias in the header links only
// with its own instantiation here.
template class HolidayTask<MainTaskType::ChristmasOffer>;
template class HolidayTask<MainTaskType::LunarNewYearOffer>;
template class HolidayTask<MainTaskType::ValentineOffer>;
template class HolidayTask<MainTaskType::HolidaySaleBuyAll>;
template class HolidayTask<MainTaskType::HolidaySaleOneAddTwo>;

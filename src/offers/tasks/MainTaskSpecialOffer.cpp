/*
 * Opens the special offer's dialog if its data still asks for an automatic popup, and records that
 * popup only when showUntilGone() returns true.
 */
#include "offers/tasks/MainTaskSpecialOffer.h"

#include "data/DataManager.h"
#include "data/offers/PayData.h"
#include "data/player/UserData.h"
#include "offers/special/SpecialOfferAlert.h"

namespace {
SpecialOfferData* offer() { return DataManager::currentUser()->getPayData()->getSpecialOfferData(); }
}

bool MainTaskSpecialOffer::checkTaskEnable(HomeScreen*) { return offer()->shouldAutoPopup(); }

void MainTaskSpecialOffer::run() {
    // Asked again at the start, so an offer that declines now ends the task.
    if (!checkTaskEnable(mainLayer)) return complete();
    SpecialOfferAlert* alert = SpecialOfferAlert::create();
    followPurchase(alert, alert);
    if (showUntilGone(alert)) offer()->didAutoPopup();
}

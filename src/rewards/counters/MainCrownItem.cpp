/*
 * Ties the building counter to the crowns: it shows the displayed number once at the start and
 * again at each change event.
 */
#include "rewards/counters/MainCrownItem.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CrownData.h"
#include "framework/core/events/QNEventCenter.h"
#include "ui/places/Places.h"
#include "ui/words/Timing.h"

using quarn2d::QNEventCenter;

void MainCrownItem::notifyCrownChanged() { QNEventCenter::sharedInstance()->postEvent(kEventCrownChanged); }

bool MainCrownItem::init(const Callback& callback) {
    if (!initCounter({Type::Crown, Place::Crowns, "MainTopInfo/Crown.png", {25, 10}, 190, 200}, callback)) return false;
    // The number is a place of its own beside the icon, and can be marked only once initCounter()
    // has made the label.
    markPlace(amountLabel, Place::CrownNumber);
    updateCrown();
    listen(this, kEventCrownChanged, [this] { updateCrown(); });
    return true;
}

void MainCrownItem::updateCrown() { showAmount(DataManager::currentUser()->getCrownData()->getDisplayCrown()); }

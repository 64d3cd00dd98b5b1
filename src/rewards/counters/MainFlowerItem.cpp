/*
 * Ties the building counter to the flowers, with separate events for a new number and for a flower
 * being spent.
 */
#include "rewards/counters/MainFlowerItem.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/FlowerData.h"
#include "framework/core/events/QNEventCenter.h"
#include "ui/places/Places.h"
#include "ui/words/Timing.h"

using quarn2d::QNEventCenter;

void MainFlowerItem::notifyFlowerChanged() { QNEventCenter::sharedInstance()->postEvent(kEventFlowerChanged); }
void MainFlowerItem::notifyFlowerUsed() { QNEventCenter::sharedInstance()->postEvent(kEventFlowerUsed); }

bool MainFlowerItem::init(const Callback& callback) {
    // The number starts 180 from the pill's left end and is shrunk to fit a width of 180.
    if (!initCounter({Type::Flower, Place::Flowers, "MainTopInfo/Flower.png", {12, 2.5f}, 180, 180}, callback))
        return false;
    updateFlower();
    listen(this, kEventFlowerChanged, [this] { updateFlower(); });
    // This event only makes the icon nod. The number stays until kEventFlowerChanged comes, so
    // spending has to post that as well.
    listen(this, kEventFlowerUsed, [this] { runBuildAction(); });
    return true;
}

void MainFlowerItem::updateFlower() { showAmount(DataManager::currentUser()->getFlowerData()->getDisplayValue()); }

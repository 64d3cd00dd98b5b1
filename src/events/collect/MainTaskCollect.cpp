/*
 * Brings the bar's progress item up to date with what was collected. Items not yet synced are
 * first flown in by the alert, whose call-back syncs them before the item is updated; otherwise
 * the update starts at once. The task completes directly without an item, after a short delay if
 * no stage can be passed, and else when the item reports that its progress is done.
 */
#include "events/collect/MainTaskCollect.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/player/UserData.h"
#include "events/collect/CollectButtons.h"
#include "events/collect/CollectProgressItem.h"
#include "events/collect/CollectTargetAlert.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

namespace {

TreasureCollect* event() { return DataManager::currentUser()->getTreasureCollect(); }

}

MainTaskCollect::MainTaskCollect(HomeScreen* layer, Callback completed)
    : EarningsTask(MainTaskType::Collect, layer, std::move(completed)) {}

MainTaskCollect::~MainTaskCollect() { clearProgressItem(); }

bool MainTaskCollect::checkTaskEnable(HomeScreen* layer) {
    return layer && event()->isOpen() && (!event()->isSyned() || event()->canUpgrade());
}

void MainTaskCollect::run() {
    if (!checkTaskEnable(mainLayer)) return complete();
    if (event()->isSyned()) return updateCollectProgress(false);
    CollectTargetAlert* flight = CollectTargetAlert::create();
    on(flight, &CollectTargetAlert::collectCallback, [this] {
        event()->synCollectedNum();
        updateCollectProgress(true);
    });
    present(flight, Bar::Untouched);
}

void MainTaskCollect::updateCollectProgress(bool itemsHaveLanded) {
    const HomeBar* bar = mainLayer->getBar();
    CollectProgressItem* item = bar ? bar->getItemAs<CollectProgressItem>(MainMenuItemType::CollectProgress) : nullptr;
    if (!item) return complete();
    // Only a flight that has just landed hits the item.
    if (itemsHaveLanded) item->runTargetHitAction();
    if (!event()->canUpgrade()) {
        item->updateProgress();
        return completeWithDelays(0, 0.5f);
    }
    progressItem = item;
    // Set before updateProgress, so that it is there however soon the progress ends.
    item->progressCompletedCallback = [this] {
        checkCloseTreasureCollect(mainLayer);
        complete();
    };
    item->updateProgress();
}

// The bar may be in the middle of the call-back.
void MainTaskCollect::clearProgressItem() {
    // The call-back captures this task, so it must go before the task does. The member is emptied
    // first, which makes a second call do nothing.
    if (progressItem) autoreleased(std::exchange(progressItem, nullptr))->progressCompletedCallback = nullptr;
}

void MainTaskCollect::clear() {
    EarningsTask::clear();
    clearProgressItem();
}

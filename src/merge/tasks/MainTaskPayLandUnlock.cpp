#include "merge/tasks/MainTaskPayLandUnlock.h"

#include "app/purchase/IAPCallback.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/SavedParts.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/MergeMapLayer.h"
#include "ui/words/Timing.h"

namespace {
// For a land's new items to be seen, and to fly into the book.
constexpr float kNewItemsTime = 0.5f, kNewItemsToBookTime = 1.3f;

RefVector<MergeLandTilePage> payLandsOf(HomeScreen* layer) {
    const auto* home = dynamic_cast<MainMapLayer*>(layer);
    return home && home->getMapData() ? home->getMapData()->getAllPayLandTilePages() : RefVector<MergeLandTilePage>();
}

bool awaitsUnlock(const MergeLandTilePage& land) { return land.isPurchased() && !land.isAllAreaUnlocked(); }
}

// A purchase that is still pending is granted by a task that comes before this one.
bool MainTaskPayLandUnlock::checkTaskEnable(HomeScreen* layer) {
    const RefVector<MergeLandTilePage> lands = payLandsOf(layer);
    return !lands.empty() && (IAPCallback::hasPayLandPendingTransaction() || anyPart(lands, awaitsUnlock));
}

MainTaskPayLandUnlock::MainTaskPayLandUnlock(HomeScreen* layer, Callback completed)
    : MainTaskBase(MainTaskType::PayLandUnlock, layer, std::move(completed)) {}

MainTaskPayLandUnlock::~MainTaskPayLandUnlock() = default;

void MainTaskPayLandUnlock::run() {
    pages = partsWhere(payLandsOf(mainLayer), awaitsUnlock);
    checkUnlockPayLand();
}

void MainTaskPayLandUnlock::checkUnlockPayLand() {
    if (pages.empty()) return complete();
    auto* home = static_cast<MainMapLayer*>(mainLayer);
    MergeTilePageLayer* land = home->getMergeMapLayer()->getTilePageLayer(pages.front()->getLandID());
    if (!land) return complete();
    pages.removeAt(0);
    home->playUnlockPayLandLayer(land);
}

void MainTaskPayLandUnlock::onMapLayerUnlockPayLandComplete(bool hadNewItems) {
    if (!hadNewItems) return checkUnlockPayLand();
    runAfter(mainLayer, MergeData::current()->getBookData()->isOpen() ? kNewItemsToBookTime : kNewItemsTime,
             [this] { checkUnlockPayLand(); });
}

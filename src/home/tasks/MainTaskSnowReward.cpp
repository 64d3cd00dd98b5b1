/*
 * Leads through two dialogs at the end of a snow room: first the gift, then, once its rewards are
 * claimed, the card of completion. run() sees to it that the bar shows the room's progress before
 * the gift appears. Dismissing the second card puts the bar back to its normal items and completes
 * the task.
 */
#include "home/tasks/MainTaskSnowReward.h"

#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "rooms/dialogs/SnowRoomRewardsAlert.h"
#include "rooms/dialogs/UnlockNewStoryAlert.h"
#include "rooms/model/RoomData.h"
#include "ui/words/Timing.h"

namespace {

// The gift starts from the room's bar, which has to slide in first.
constexpr float kBarWait = 0.55f;

MainButtonLayer* barOf(HomeScreen* screen) { return static_cast<MainLayerBase*>(screen)->getButtonLayer(); }

}

bool MainTaskSnowReward::checkTaskEnable(HomeScreen* layer) {
    const RoomData* room = layer && layer->isInSnowStoryScene() ? layer->getRoomData() : nullptr;
    return room && room->isComplete() && !room->isClaimed();
}

void MainTaskSnowReward::run() {
    if (!checkTaskEnable(mainLayer)) return complete();
    MainButtonLayer* bar = barOf(mainLayer);
    // With the progress already in the bar, the wait of 0.55 seconds is skipped.
    if (bar->getButtonStatus() == MainButtonLayer::DisplayStatus::SnowProgress) return showRewardsAlert();
    bar->showItemsSnowProgress();
    runAfter(mainLayer, kBarWait, [this] { showRewardsAlert(); });
}

void MainTaskSnowReward::showRewardsAlert() {
    auto* gift = SnowRoomRewardsAlert::create(mainLayer->getRoomData());
    on(gift, &SnowRoomRewardsAlert::claimAllRewardsCallback, [this](SnowRoomRewardsAlert* claimed) {
        release(claimed);
        showRoomComplete();
    });
    // The bar's own gift gives way only when present() reports success.
    if (present(gift, Bar::Untouched)) barOf(mainLayer)->hideSnowRoomProgressGift();
}

void MainTaskSnowReward::showRoomComplete() {
    auto* card =
        UnlockNewStoryAlert::create(mainLayer->getRoomData(), UnlockNewStoryAlert::UnlockNewStoryTag::Completed);
    on(card, &Alert::didDismissCallback, [this] {
        barOf(mainLayer)->showItemsNormal();
        complete();
    });
    present(card);
}

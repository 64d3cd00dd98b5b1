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

}

bool MainTaskSnowReward::checkTaskEnable(MainLayerBase* layer) {
    const RoomData* room = layer && layer->isInSnowStoryScene() ? layer->getRoomData() : nullptr;
    return room && room->isComplete() && !room->isClaimed();
}

void MainTaskSnowReward::run() {
    if (!checkTaskEnable(mainLayer)) return complete();
    MainButtonLayer* bar = mainLayer->getButtonLayer();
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
    if (present(gift, Bar::Untouched)) mainLayer->getButtonLayer()->hideSnowRoomProgressGift();
}

void MainTaskSnowReward::showRoomComplete() {
    auto* card =
        UnlockNewStoryAlert::create(mainLayer->getRoomData(), UnlockNewStoryAlert::UnlockNewStoryTag::Completed);
    on(card, &Alert::didDismissCallback, [this] {
        mainLayer->getButtonLayer()->showItemsNormal();
        complete();
    });
    present(card);
}

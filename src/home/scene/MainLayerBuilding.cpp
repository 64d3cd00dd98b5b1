// A main room's life, from the first crown to the move into the next room.

#include "BuildSettings.h"
#include "app/analytics/FirebaseConfig.h"
#include "app/analytics/UmengManager.h"
#include "app/assets/AssetPackManager.h"
#include "app/assets/QNAssetInfo.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/daily/MissionID.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CrownData.h"
#include "engine/scene/Director.h"
#include "framework/core/QNRandom.h"
#include "framework/presentation/services/QNInAppReview.h"
#include "guide/tasks/MainTaskGuideRoom.h"
#include "home/scene/MainLayer.h"
#include "home/scene/MainScene.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/tasks/MainTaskController.h"
#include "home/tasks/MainTaskNewRoom.h"
#include "prompts/CrownNotEnoughAlert.h"
#include "rewards/counters/MainCrownItem.h"
#include "rewards/flights/PriceFlight.h"
#include "rooms/dialogs/DecoratingCompleteAlert.h"
#include "rooms/dialogs/RoomRewardsAlert.h"
#include "rooms/dialogs/UnlockNewRoomAlert.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/RoomFolder.h"
#include "rooms/model/StoryData.h"
#include "rooms/quickchange/QuickChangeLayer.h"
#include "rooms/view/MainRoomLayer.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/home/MainSceneType.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr int kTrailZ = 2;
// From the last crown to the skin.
constexpr float kBuildWait = 0.5f;
constexpr float kProgressGlimpse = 0.7f;
constexpr float kNewRoomFadeTime = 0.7f;

RoomData* latestRoom() { return user()->getStoryData()->getUnlockedRoomData(StoryBuildingType::Main); }

// A purchase touches both records, the slot in the room and the crowns in the player's data, so
// the two are stored together.
void save(RoomData* room) {
    user()->saveRoom(room);
    user()->saveUserData();
}

// Whether the room is the one after which the remote configuration asks for ratings, or a later one.
bool isLateEnoughToRate(const RoomData* room) {
    // These defaults stand if the configuration leaves them alone, and a value below 1 in either
    // turns the request off. The pairs compare the building first, then the room: with (2, 3)
    // asked for, room (2, 2) is too early, while (2, 3) and (3, 1) both pass.
    int buildingID = 1;
    int roomID = 1;
    FirebaseConfig::getUserRateRoom(buildingID, roomID);
    return buildingID >= 1 && roomID >= 1 && room->getBuildingType() == StoryBuildingType::Main &&
           std::pair(room->getBuildingID(), room->getID()) >= std::pair(buildingID, roomID);
}

}

// Spends the crowns and saves the slot at once, then lets the show catch up until
// didCrownFlyComplete brings the skin. A game closed in mid-flight thus keeps both the payment and
// the slot. When the real crowns fall short of the price, nothing is spent or built.
void MainLayer::playCrownBuildAnim(SlotData* slot) {
    tellGuide(&MainTaskGuideRoom::onMainLayerBuildItemPressed);
    CrownData* crowns = user()->getCrownData();
    if (crowns->getCrownReal() < slot->getPrice()) {
        roomLayer->buildFail();
        return showCrownNotEnough();
    }
    // The display must be held before the crowns are spent, so that the counter can fall crown by
    // crown although the real number drops by the whole price.
    crowns->changeToDisplayTemp();
    crowns->use(slot->getPrice(), false);
    user()->completeMission(MissionID::BuildSlot, 1);
    isCrownBuilding = true;

    const float flightTime = flyCrownsTo(slot);
    buildSlot(slot);
    disableKeyboard();
    // The slot buttons stay until the flight is over because the crowns aim at one of them. With a
    // flight of 1.2 seconds they go at 1.2 and the skin follows at 1.7. The keyboard, turned off
    // above, comes back in onSetSkinComplete.
    runAction(sequence({delay(flightTime), call([this] { roomLayer->hideAllSlotItem(); }), delay(kBuildWait),
                        call([this, slot] { didCrownFlyComplete(slot); })}));
}

float MainLayer::flyCrownsTo(const SlotData* slot) {
    const auto leaves = [this] {
        buttonLayer->runCrownBuildAction();
        user()->getCrownData()->reduceDisplayTemp(1);
        MainCrownItem::notifyCrownChanged();
    };
    return PriceFlight{.frame = "MainTopInfo/Crown.png",
                       .count = slot->getPrice(),
                       .from = placeOf(Place::Crowns),
                       .to = roomLayer->getSlotIconItemWorldPosition(slot->getID()),
                       .z = kTrailZ,
                       .leaves = leaves}
        .start(this);
}

// A slot with a single new skin has it recorded here. Any other is saved as active with the choice
// still open, which didCrownFlyComplete then offers.
void MainLayer::buildSlot(SlotData* slot) {
    const std::string place = roomKey(roomData->getBuildingID(), roomData->getID());
    UmengManager::event(
        UmengName::kStoryBuilding,
        UmengManager::Attributes{{UmengName::kMain, "Room" + place + "_" + std::to_string(slot->getID())}});
    roomData->activeSlot(slot->getID());
    if (slot->isSingleNewSkin()) {
        slot->selectSkinReal(chooseSingleSkin(slot));
        roomData->checkExtraStepWhenSelectSkin(slot);
        // Comes after the skin is selected, for the check asks whether the room is really
        // complete, and this skin may be the one that makes it so.
        checkPrepareInAppReview();
    } else {
        roomLayer->showSlotIconBrush(slot->getID());
    }
    save(roomData);
}

// A slot that follows another takes its skin, and is changed with it from now on.
int MainLayer::chooseSingleSkin(const SlotData* slot) {
    // A follow ID of zero or less means the slot stands alone. It then takes the first new skin,
    // as does a slot whose leader is not found in the room.
    SlotData* leader = slot->getFollowSlotID() > 0 ? roomData->getSlot(slot->getFollowSlotID()) : nullptr;
    if (!leader) return SlotData::kFirstNewSkinID;
    leader->addCarrySlotID(slot->getID());
    return leader->getSelectSkinID();
}

// Sets the counter to the real number, whatever the flight had counted down to, before the skin is
// shown or offered.
void MainLayer::didCrownFlyComplete(SlotData* slot) {
    isCrownBuilding = false;
    user()->getCrownData()->changeToDisplayReal();
    if (slot->isSingleNewSkin()) return roomLayer->setSkin(slot->getID(), chooseSingleSkin(slot), true, false);
    roomLayer->showSkinSelector(slot);
}

void MainLayer::onSetSkinComplete() {
    enableKeyboard();
    tellGuide(&MainTaskGuideRoom::onMainLayerBuildCompleted);
    if (isQuickChanging()) {
        quickChangeLayer->updateAllQuickChangeItems();
        quickChangeLayer->showItems();
        buttonLayer->showItemsQuickChange();
        if (auto* store = dynamic_cast<CoinStoreAlert*>(getChildByTag(kPopupTag)))
            store->setNeedShowItemsWhenBack(false);
        return;
    }
    buttonLayer->showProgress();
    // The bar is there first, the buttons come after 0.5 seconds, the slot buttons at 1.0, and the
    // bar goes at 1.8. The action runs on roomLayer, so it has to be looked up by its tag there
    // and not on this layer.
    Action* comeBack = sequence({
        delay(0.5f),
        call([this] { buttonLayer->showItemsNormal(); }),
        delay(0.5f),
        call([this] { roomLayer->updateAllSlotItem(); }),
        delay(0.8f),
        call([this] { buttonLayer->hideProgress(); }),
    });
    comeBack->setTag(MainRoomLayer::kUpdateSlotActionTag);
    roomLayer->runAction(comeBack);
}

void MainLayer::showCrownNotEnough() {
    auto* alert = CrownNotEnoughAlert::create(CrownNotEnoughAlert::DisplayType::Crown);
    if (alert) alert->didDismissCallback = [this](Alert* closed) { crownNotEnoughDidDismiss(closed); };
    present(alert);
}

void MainLayer::crownNotEnoughDidDismiss(Alert* alert) {
    if (!static_cast<CrownNotEnoughAlert*>(alert)->wantsToPlay()) return;
    if (Level* level = user()->getUnlockedLevel()) {
        showLevelBeginAlert(level);
    } else {
        showComingSoonAlert();
    }
}

// Returns true when it leaves for another room. An unfinished latest room that is on screen gets a
// slot offered, and one elsewhere is travelled to. With no latest room, or a finished one, it
// turns to a snow room, and gives false if there is none.
bool MainLayer::missionBuilding() {
    RoomData* latest = latestRoom();
    const bool isFurnished = !latest || latest->isCompleteReal();
    if (!isFurnished && latest->isSameRoom(roomData)) {
        offerSlotToBuild();
        return false;
    }
    RoomData* room = isFurnished ? getSnowRoomToBuild() : latest;
    if (!room) return false;
    user()->setCurrentRoomData(room);
    travelTo(isFurnished ? MainSceneType::SnowRoom : MainSceneType::MainRoom, MainSource::RoomChange);
    return true;
}

void MainLayer::offerSlotToBuild() {
    const std::vector<SlotData*> slots = roomData->getAffordableSlots(user()->getCrownData()->getCrownReal());
    // Must leave before the draw, since an empty list would ask for a number up to -1.
    if (slots.empty()) return showCrownNotEnough();
    roomLayer->showSlotBuildItem(slots[QNRandom::randomInt(static_cast<int>(slots.size()) - 1)]);
}

// The room's bar, which has filled up, sets the dialogs going.
bool MainLayer::checkTaskUnlockNewRoom(bool withProgress) {
    if (isRoomFinished) return true;
    // The player still tries skins for the last piece. Their choice will set the dialogs going.
    if (roomData->isComplete() && !roomData->isCompleteReal()) return false;
    if (withProgress && roomData->isComplete() && !roomData->isClaimed()) {
        buttonLayer->showProgress();
        runAfter(this, kProgressGlimpse, [this] { buttonLayer->hideProgress(); });
        return true;
    }
    if (!user()->getStoryData()->canUnlockNextMainRoom()) return false;
    unlockNewRoom(false);
    return true;
}

void MainLayer::showRoomRewardsAlert() {
    // Nobody would see it. The next visit hands it over.
    if (Director::sharedInstance()->getTransition()) return;
    // Set after the transition check, so that a postponed gift does not leave
    // checkTaskUnlockNewRoom believing that the dialogs are running. endNewRoomFlow clears it.
    isRoomFinished = true;
    RoomRewardsAlert* gift = RoomRewardsAlert::create(roomData);
    if (!gift) return showDecoratingCompleteAlert();
    gift->didDismissCallback = [this](Alert*) { showDecoratingCompleteAlert(); };
    gift->showInNode(this);
    buttonLayer->hideProgressGift();
}

void MainLayer::showDecoratingCompleteAlert() {
    disableKeyboard();
    DecoratingCompleteAlert* alert = DecoratingCompleteAlert::create(roomData);
    if (!alert) return checkUnlockNewRoom();
    alert->didShowCallback = [this](Alert*) { continuousRoom(); };
    alert->willDismissCallback = [this](Alert*) { checkUnlockNewRoom(); };
    alert->showInNode(this);
    alert->setTag(kDecoratingCompleteAlertTag);
}

void MainLayer::continuousRoom() {
    roomLayer->continuousRoom([this] {
        // Found by tag when the room's show ends, not kept as a pointer, because the player may
        // have closed the dialog by then.
        if (auto* alert = dynamic_cast<DecoratingCompleteAlert*>(getChildByTag(kDecoratingCompleteAlertTag)))
            alert->tapToContinue();
    });
}

void MainLayer::checkUnlockNewRoom() {
    if (const RoomData* latest = latestRoom(); latest && latest->isComplete()) return unlockNewRoom(true);
    roomLayer->updateAllSlotItem();
    buttonLayer->showItems();
    endNewRoomFlow();
}

// The dialog carries fromRoomCompleted along, and enterNewRoom reads it back to choose the source.
// Closing the dialog, or failing to create it, ends the flow in this room.
void MainLayer::unlockNewRoom(bool fromRoomCompleted) {
    auto* alert = UnlockNewRoomAlert::create(user()->getMainNextRoomData(), UnlockNewRoomTag::Automatic);
    if (!alert) return endNewRoomFlow();
    alert->setIsFromRoomCompleted(fromRoomCompleted);
    alert->enterCallback = [this](UnlockNewRoomAlert* pressed) { enterNewRoom(pressed); };
    alert->didDismissCallback = [this](Alert*) { endNewRoomFlow(); };
    alert->showInNode(this);
}

// The room is unlocked before its files are checked, so a missing download delays the visit and
// not the unlocking. A room without a pack counts as ready. A press during a scene change is
// ignored.
void MainLayer::enterNewRoom(UnlockNewRoomAlert* alert) {
    RoomData* room = alert->getRoomData();
    if (isChangingScene || !room) return;
    user()->unlockRoom(room);
    if (QNAssetInfo* pack = AssetPackManager::getPackInfo(room); pack && !pack->isReady())
        return awaitPackOf(room, pack, alert);

    user()->setCurrentRoomData(room);
    save(room);
    // The rating check looks at roomData, the room being left, and not at the one about to open.
    const MainSource afterCompletion =
        checkMayDisplayHavingFunRate() ? MainSource::NewRoomWithRating : MainSource::NewRoom;
    const MainSource source = alert->getIsFromRoomCompleted() ? afterCompletion : MainSource::RoomChange;
    fadeTo(kNewRoomFadeTime, [source] { return MainScene::currentRoom(source); });
}

void MainLayer::awaitPackOf(RoomData* room, QNAssetInfo* pack, Alert* alert) {
    // Asked before the dismissal, which leads to endNewRoomFlow and so to the running task. The
    // answer could differ afterwards.
    const bool isLeftToTask =
        runningTask<MainTaskNewRoom>() && taskController->hasWaitingTask(MainTaskType::DownloadMainRoom);
    save(room);
    buttonLayer->showItems();
    alert->dismiss();
    if (isLeftToTask) return;
    pack->setUserData(room);
    showDownloadAlert(pack);
}

// The player stays in this room.
void MainLayer::endNewRoomFlow() {
    isRoomFinished = false;
    enableKeyboard();
    if (auto* task = runningTask<MainTaskNewRoom>()) task->onMainLayerUnlockNewRoomComplete();
}

bool MainLayer::checkMayDisplayHavingFunRate() const {
    const AppInfo* app = DataManager::sharedAppInfo();
    return !app->isInAppRated() && !app->isRated() && isLateEnoughToRate(roomData);
}

// Rests on the same check that lets enterNewRoom choose NewRoomWithRating, and asks besides for a
// really complete room, so that no review is prepared with pieces still missing.
void MainLayer::checkPrepareInAppReview() const {
    if (kRateInAppReviewEnabled && checkMayDisplayHavingFunRate() && !DataManager::sharedAppInfo()->isANRUser() &&
        QNInAppReview::isSupportInAppReview() && roomData->isCompleteReal())
        QNInAppReview::prepare();
}

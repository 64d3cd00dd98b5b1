/*
 * Puts a main room's view, the button bar and the bubbles above it together, and passes presses
 * and news between them. The room is settled first, since both layers are built from it. Presses
 * on the bar come to onMainButtonLayerDidPress, while the room layer reports through callbacks
 * that build slots or tell a running guide. Quick change is a mode of its own: the slot items stay
 * hidden in it, and the steps that would bring them back ask isQuickChanging first.
 */
#include "home/scene/MainLayer.h"

#include "app/assets/AssetPackManager.h"
#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/RoomSceneType.h"
#include "data/player/UserData.h"
#include "guide/tasks/MainTaskGuideRoom.h"
#include "home/items/MainDownloadItem.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "merge/model/MergeGardenData.h"
#include "rooms/StoryText.h"
#include "rooms/dialogs/DesignAlert.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "rooms/quickchange/QuickChangeLayer.h"
#include "rooms/view/MainRoomLayer.h"
#include "rooms/view/SkinBuildSelector.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/util/StringUtil.h"
#include "ui/words/Words.h"

namespace {

// The quick change layer shares this value, which keeps it below the bar.
constexpr int kRoomZ = 0;
constexpr int kBarZ = 1;
constexpr int kBubbleZ = 2;

// The buttons are on their way out before the brush sweeps in, and come back when it has gone.
constexpr float kDesignWait = 0.2f;
constexpr float kAfterDesignWait = 1;

}

MainLayer::MainLayer() = default;

MainLayer::~MainLayer() = default;

bool MainLayer::init(MainSource source, RoomData* room) {
    if (!room || !MainLayerBase::init(source)) return false;
    roomData = room;
    // May replace roomData, so it has to run before the two layers are made from it.
    checkRoomAssetPack();
    addRoomLayer();
    addButtonLayer();
    enableTouch();
    return true;
}

void MainLayer::loadResources() {
    MainLayerBase::loadResources();
    resources.load(
        {.sheets = {"Common/TreasureRewardNum", "MainLayer/MainRoomLayer"},
         .dropOnly = {"MainLayer/ProgressBar.webp", "MainLayer/CollectBar.webp", "MainLayer/CrownFlyLight.webp"},
         .armatures = {UIAnimationID::RewardStarsExplode}});
    if (user()->getUnlockedLevelID() < MergeGardenData::kUnlockLevel)
        resources.load({.sheets = {"Common/MergeCollectNum"}});
}

// Falls back to an earlier room when the pictures of the wanted one are missing. If room 5 is
// asked for and room 4 is the one found ready, roomData and the user's current room both become 4,
// and the download display is switched on. Without a different earlier room, the wanted one stays.
void MainLayer::checkRoomAssetPack() {
    if (roomData->getBuildingType() != StoryBuildingType::Main) return;
    if (AssetPackManager::isRoomAssetReady(roomData)) {
        // Only the newest unlocked main room clears the display. A visit to an older room that is
        // ready says nothing about the newest one's pack.
        if (roomData->isSameRoom(user()->getStoryData()->getUnlockedRoomData(StoryBuildingType::Main)))
            user()->setDisplayDownloadAssets(false);
        return;
    }
    RoomData* earlier = AssetPackManager::getMainPreviousReadyRoom(roomData);
    if (!earlier || earlier->isSameRoom(roomData)) return;
    roomData = earlier;
    user()->setCurrentRoomData(earlier);
    user()->setDisplayDownloadAssets(true);
}

void MainLayer::addRoomLayer() {
    roomLayer = MainRoomLayer::create(roomData);
    roomLayer->buildSlotCallback = [this](SlotData* slot) { playCrownBuildAnim(slot); };
    roomLayer->skinChangedCallback = [this] { onSetSkinComplete(); };
    roomLayer->addSlotBuildItemCallback = [this](MenuItem* item) { addSlotBuildItem(item); };
    roomLayer->addSkinSelectorCallback = [this](SkinBuildSelector* selector) { addSkinSelector(selector); };
    roomLayer->buildIconClickCallback = [this] { tellGuide(&MainTaskGuideRoom::onMainLayerBuildIconPressed); };
    roomLayer->buildItemShowCallback = [this] { tellGuide(&MainTaskGuideRoom::onMainLayerBuildItemDidShow); };
    roomLayer->skinSelectorShowCallback = [this] { tellGuide(&MainTaskGuideRoom::onMainLayerSkinSelectorDidShow); };
    roomLayer->skinPreviewChangedCallback = [this] { tellGuide(&MainTaskGuideRoom::onMainLayerSkinPreviewChanged); };
    roomLayer->skinSelectorSelectCallback = [this] {
        checkPrepareInAppReview();
        tellGuide(&MainTaskGuideRoom::onMainLayerSkinSelectorDidSelect);
    };
    addChild(roomLayer, kRoomZ);
}

void MainLayer::addButtonLayer() {
    buttonLayer = MainButtonLayer::create(roomData.get(), sourceFrom);
    // Needs buttonLayer to be set already, as it returns without wiring anything while that is
    // null.
    initMainButtonLayer();
    buttonLayer->roomBuildCompleteCallback = [this] { showRoomRewardsAlert(); };
    addChild(buttonLayer, kBarZ);
}

void MainLayer::addSlotBuildItem(MenuItem* item) {
    if (!slotBuildMenu) slotBuildMenu = putMenu(this, kBubbleZ);
    slotBuildMenu->addChild(item);
}

void MainLayer::addSkinSelector(SkinBuildSelector* selector) { addChild(selector, kBubbleZ); }

void MainLayer::onEnter() {
    MainLayerBase::onEnter();
    user()->setLastRoomSceneType(RoomSceneType::MainRoom);
    user()->setLastMainSceneType(MainSceneType::MainRoom);
}

bool MainLayer::isGuiding() const { return runningTask<MainTaskGuideRoom>(); }

// Calls the given method on the room guide if that is the running task. With another task or none
// the news is dropped, so callers need not ask first.
void MainLayer::tellGuide(void (MainTaskGuideRoom::*news)()) {
    if (auto* guide = runningTask<MainTaskGuideRoom>()) (guide->*news)();
}

void MainLayer::showButtonAndRoomLayer() {
    MainLayerBase::showButtonAndRoomLayer();
    roomLayer->setVisible(true);
}

void MainLayer::hideButtonAndRoomLayer() {
    MainLayerBase::hideButtonAndRoomLayer();
    roomLayer->setVisible(false);
}

// While the story is up this answers true before the base is asked, so no quit alert opens over
// it.
bool MainLayer::onKeyBackAction() { return getChildByTag(kLivingRoomDialogTag) || MainLayerBase::onKeyBackAction(); }

void MainLayer::closeBubbles() {
    roomLayer->hideSlotBuildItem();
    HomeBar::notifyHideProgress();
}

// While skins are changed, a tap beside the selector keeps the one that the slot had.
void MainLayer::onTouchEnded(Touch* touch, Event* event) {
    if (isCrownBuilding) return;
    buttonLayer->hideProgressDetail();
    buttonLayer->onTouchEnded(touch, event);
    closeBubbles();

    const SkinBuildSelector* selector = roomLayer->getSkinSelector();
    // Null outside quick change or without an active selector; the tap then does no more than
    // close what is open.
    const SlotData* slot = isQuickChanging() && selector && selector->isActive() ? selector->getSlotData() : nullptr;
    if (slot && slot->isSelectedNewSkin()) roomLayer->selectSkin(slot->getID(), slot->getRealSelectSkinID());
}

void MainLayer::onMainButtonLayerDidPress(MainMenuItem* item) {
    // A refused press ends before the sound, and leaves bubbles, details and the hint as they
    // were.
    if (!item || isCrownBuilding || !isTaskEnableButton(item->getItemType())) return;
    playButtonSound();
    buttonLayer->hideProgressDetail();
    buttonLayer->hideCollectRewardDetail();
    closeBubbles();
    // A press shows that the player is not idle, so the hand goes away and the checks for it start
    // again.
    stopButtonHint();

    switch (item->getItemType()) {
    case MainMenuItemType::Coin:
        return pressCoins();
    case MainMenuItemType::QuickChange:
        return beginQuickChange();
    case MainMenuItemType::QuickChangeBack:
        return endQuickChange();
    case MainMenuItemType::Design:
        return openDesign();
    case MainMenuItemType::Play:
        return quickPlayAction();
    case MainMenuItemType::Download:
        return pressDownload();
    case MainMenuItemType::Treasure:
        if (user()->getTreasureChallenge()->isOpenAndActive()) fadeToTreasureRoom(MainSource::RoomChange, false);
        return;
    default:
        return MainLayerBase::onMainButtonLayerDidPress(item);
    }
}

void MainLayer::pressCoins() {
    CoinStoreAlert* store = CoinStoreAlert::create(StoreSource::Home);
    if (store && isQuickChanging() && quickChangeLayer->isItemDisplayed()) store->setNeedShowItemsWhenBack(false);
    present(store);
}

void MainLayer::pressDownload() {
    const MainDownloadItem* button = buttonLayer->getDownloadItem();
    if (!button || roomData->getBuildingType() != StoryBuildingType::Main) return;
    // The unlock check runs only after a successful download. If it answers true, it has taken
    // over and no download alert is shown; otherwise the alert opens as for an unfinished pack.
    if (button->getDisplayStatus() == MainDownloadItem::DisplayStatus::Success && checkTaskUnlockNewRoom(false))
        return user()->setDisplayDownloadAssets(false);
    showDownloadAlert(button->getAssetInfo());
}

void MainLayer::openDesign() {
    // A second press while the alert is still on its way gives null here and changes nothing.
    const RefPtr<DesignAlert> design = isOpeningDesign ? nullptr : DesignAlert::create(roomData);
    if (!design) return;
    // Stays set until the alert has been shown. Meanwhile isBuildingOrAction answers true, which
    // holds back the back key and the button hint.
    isOpeningDesign = true;
    design->didShowCallback = [this](Alert*) { isOpeningDesign = false; };
    design->willDismissCallback = [this](Alert*) {
        // Counted from the start of the dismissal. Whether quick change is on is asked only after
        // the wait.
        runAfter(this, kAfterDesignWait, [this] {
            buttonLayer->showItems();
            if (isQuickChanging()) quickChangeLayer->showItems();
        });
    };
    design->didDismissCallback = [this](Alert*) {
        if (!isQuickChanging()) roomLayer->updateAllSlotItem();
    };
    buttonLayer->hideItems();
    roomLayer->hideAllSlotItem();
    if (quickChangeLayer) quickChangeLayer->hideItems();
    // The captured RefPtr keeps the alert alive during the wait. The local one ends with this
    // method, before showInNode has given the alert a parent.
    runAfter(this, kDesignWait, [this, design] { design->showInNode(this); });
}

// The layer is kept after its first use, so its existence alone does not mean that the mode is on.
bool MainLayer::isQuickChanging() const { return quickChangeLayer && quickChangeLayer->isActive(); }

void MainLayer::beginQuickChange() {
    roomLayer->hideAllSlotItem();
    // Made once and then reused, with its callbacks set only here.
    if (!quickChangeLayer) {
        quickChangeLayer = QuickChangeLayer::create(roomData);
        quickChangeLayer->hideItemsCallback = [this] {
            // Items also hide while the mode goes on, for a selector or the design alert. The slot
            // items must then stay away.
            if (!isQuickChanging()) roomLayer->updateAllSlotItem();
        };
        quickChangeLayer->changeCallback = [this](SlotData* slot) { onQuickChangeItemClick(slot); };
        addChild(quickChangeLayer, kRoomZ);
    }
    quickChangeLayer->active();
    quickChangeLayer->showItems();
    buttonLayer->showItemsQuickChange();
}

void MainLayer::endQuickChange() {
    if (quickChangeLayer) {
        // Ends the mode before the items hide, so that hideItemsCallback finds isQuickChanging
        // false and brings the slot items back.
        quickChangeLayer->unactive();
        quickChangeLayer->hideItems();
    }
    buttonLayer->showItemsNormal();
    // Its last skin may have been chosen here.
    if (roomData->isComplete() && !roomData->isClaimed()) checkTaskUnlockNewRoom(true);
}

void MainLayer::onQuickChangeItemClick(SlotData* slot) {
    // A slot that is active gets the skin selector in place of the quick change items. For any
    // other the player is told by message, with the slot's name put into the text.
    if (slot->isActive()) {
        quickChangeLayer->hideItems();
        return roomLayer->showSkinSelector(slot);
    }
    const std::string name = slotName(slot->getBuildingID(), slot->getRoomID(), slot->getID());
    showMessage(StringUtil::replaceLocalizedStringString(uiText("Common.ContinueBuild"), name));
}

/*
 * Takes the presses on the main bar and on the merge tips, and hands each to a dialog, to the
 * controller that changes the board, or to the base class. Both entry points first drop a press
 * that the current task does not allow or that comes while the map is locked. A level box or a
 * bubble needs room on the board; without it a message is shown and nothing is taken. A tutorial
 * that is under way is told how it went.
 */
#include "home/scene/map/MainMapLayer.h"

#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "guide/tasks/MainTaskGuideMap.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/bar/MainButtonLeft.h"
#include "merge/buttons/MainMergeBookItem.h"
#include "merge/buttons/MainMergeBubbleItem.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/store/MergeStoreData.h"
#include "merge/rules/MergeController.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeButtonBubbleNode.h"
#include "merge/view/tips/MergeBuildTipAlert.h"
#include "rewards/counters/MainMergeLevelBoxItem.h"
#include "ui/places/Places.h"
#include "ui/words/Buttons.h"

// The buttons of the bar and of the tips.

void MainMapLayer::onMainButtonLayerDidPress(MainMenuItem* item) {
    using enum MainMenuItemType;
    // Checked before any effect, so that a refused press makes no sound and leaves an open tip
    // alone.
    if (!item || !isTaskEnableButton(item->getItemType()) || mapLayer->isLock()) return;
    playButtonSound();
    // The stars are what an open build tip is about.
    if (item->getItemType() != Star) dismissTipAlert();
    stopButtonHint();

    switch (item->getItemType()) {
    case Money:
        return pressStore(MergeStorePage::PageType::Money);
    case MergeStore:
        return pressStore(MergeStorePage::PageType::Item);
    case Treasure:
        if (DataManager::currentUser()->getTreasureChallenge()->isOpenAndActive())
            fadeToTreasureRoom(MainSource::MergeMap, false);
        return;
    case Play:
        return quickPlayAction();
    case MergeBook:
        return pressBook();
    case MergeLevelBox:
        return pressLevelBox();
    case MergeBubble:
        return pressMainBubble(item);
    default:
        return MainLayerBase::onMainButtonLayerDidPress(item);
    }
}

void MainMapLayer::pressStore(MergeStorePage::PageType page) {
    // Until the store data counts as open, both store buttons end in a message that names the
    // level to reach.
    if (MergeData::current()->getStoreData()->isOpen()) return showMergeStoreAlert(page);
    showMessage(uiText("MergeShop.Reach", MergeStoreData::kUnlockLevel));
}

void MainMapLayer::pressBook() {
    const MainMergeBookItem* book = buttonLayer->getMainMergeBookItem();
    // The bar may have no book button, and then nothing happens. With one, the lock it displays
    // decides.
    if (!book) return;
    book->isDisplayLocked() ? showMessage(uiText("MergeBook.Reach", MergeBookData::kUnlockLevel))
                            : showBookAlert(nullptr);
}

void MainMapLayer::pressLevelBox() {
    MergeLevelBox* boxes = MergeData::current()->getLevelBoxData();
    if (boxes->getBoxReal() < 1) return showLevelBoxNoEnoughAlert();

    MainMergeLevelBoxItem* button = buttonLayer->getMergeBoxItem();
    const Vec2 start = mapLayer->convertToContainerNodeSpace(placeOf(Place::MergeLevelBox));
    MergeItem* box = MergeLevelBox::createMergeItem(1);
    const RefPtr<MainTaskGuideMap> guide = getGuide();
    // In a tutorial the box goes to the guide's tile, otherwise to an empty one. Both calls return
    // whether it was placed, and `use` runs only on true: with 3 boxes and no room, 3 remain.
    if (guide ? controller->placeLevelBoxToGuideTile(box, start, guide)
              : controller->findEmptyTileAndCreateMergeItem(box, start)) {
        boxes->use(1, true);
        if (button) button->updateReminder(false);
        return;
    }
    controller->showTilePageFullTipMessage();
    // The box has not landed, so a tutorial that counts on it has to be told to go on without it.
    if (guide) guide->onMainMapLayerLevelBoxGuideSkip();
}

void MainMapLayer::pressMainBubble(MainMenuItem* item) {
    if (auto* button = dynamic_cast<MainMergeBubbleItem*>(item); button && !button->getMergeBubble()->isEmpty()) {
        button->runShootAction();
        if (getMapData()->hasEmptyTiles()) {
            // The tap comes before the second `isEmpty`, because what is left afterwards decides
            // whether the button goes or only its reminder is refreshed.
            controller->tapBubbleMergeItem(button->getBubbleNode());
            getMapData()->getBubbleData()->mainBubbleTapped();
            button->getMergeBubble()->isEmpty() ? buttonLayer->getMainButtonLeft()->dismissMergeBubbleItem()
                                                : button->updateReminder(false);
        } else {
            controller->showTilePageFullTipMessage();
        }
    }
    // Reached even when the bubble was empty or the board full, so the guide hears of the press in
    // those cases too.
    if (MainTaskGuideMap* guide = getGuide()) guide->onMainMapLayerDidPressMainBubble();
}

void MainMapLayer::onMergeUILayerButtonDidPress(MergeUIButtonTag tag, Ref* object) {
    using enum MergeUIButtonTag;
    if (!isTaskEnableMergeUIButton(tag) || mapLayer->isLock()) return;
    playButtonSound();
    switch (tag) {
    case ItemSell:
        // An object of another class turns into null here, and selling, details and building each
        // do nothing on null.
        return showSellMergeItemAlert(dynamic_cast<MergeItem*>(object));
    case ItemDetail:
        return showDetailMergeItemAlert(dynamic_cast<MergeItem*>(object));
    case Heal:
        return dismissTipAlert();
    case HealHelp:
        return showHealHelpAlert();
    case BuildHelp:
        return showBuildHelpAlert();
    case Build:
        return doBuildAction(dynamic_cast<MergeBuildTipAlert*>(object));
    case BuildStarNotEnough:
        return showMessage(uiText("MergeBuildPrompt.Star"));
    }
}

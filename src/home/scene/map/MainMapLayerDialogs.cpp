/*
 * Creates the dialogs of the merge map and ties their answers to the controller, the map and the
 * saved data. Each dialog gets its callback before it is shown, and the callback reads the pressed
 * button or the final status from the dialog itself. Balloons and airships are marked open while
 * their dialog is up and are removed or set back to normal after it. A click on a task claims it,
 * or shows what it asks for and then leads the player towards it.
 */
#include "home/scene/map/MainMapLayer.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventMoney.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/Reward.h"
#include "guide/tasks/MainTaskGuideMap.h"
#include "home/scene/MainButtonHintLayer.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "merge/book/MergeBookAlert.h"
#include "merge/dialogs/MergeSellAlert.h"
#include "merge/dialogs/help/MergeBuildHelpAlert.h"
#include "merge/dialogs/help/MergeHealHelpAlert.h"
#include "merge/dialogs/missions/MergeMissionAlert.h"
#include "merge/dialogs/missions/MergeMissionListItem.h"
#include "merge/dialogs/offers/MergeAirShipAlert.h"
#include "merge/dialogs/offers/MergeBalloonAlert.h"
#include "merge/dialogs/offers/MergeBuyLandAlert.h"
#include "merge/effects/MergeRewardLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/tasks/MergeTaskData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/rules/MergeController.h"
#include "merge/store/MergeStoreAlert.h"
#include "merge/store/chest/ChestNotEnoughAlert.h"
#include "merge/store/chest/MergeChestAlert.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeAirshipNode.h"
#include "merge/view/floating/MergeBalloonNode.h"
#include "merge/view/items/MergeItemNode.h"

// The dialogs of the merge map, and what follows from their answers.

bool MainMapLayer::makeWayForDialog() {
    // On false the caller must not show its dialog, and an open tip stays as it is. On true the
    // tip is gone, so the two never overlap.
    if (isDisplayingPopup()) return false;
    dismissTipAlert();
    return true;
}

void MainMapLayer::showMergeStoreAlert(MergeStorePage::PageType page) {
    MergeStoreAlert* store = MergeStoreAlert::create(page);
    // The store has no place of its own for messages here; they are passed to the map, which shows
    // them.
    store->messageCallback = [this](const std::string& message) { showMessage(message); };
    present(store);
}

void MainMapLayer::showBookAlert(MergeItem* item) {
    // Without an item the book opens with no entry given, as it does from the bar's button.
    present(MergeBookAlert::create(item ? item->getMergeItemCfg() : nullptr));
}

void MainMapLayer::showLevelBoxNoEnoughAlert() {
    ChestNotEnoughAlert* prompt = ChestNotEnoughAlert::create();
    prompt->didDismissCallback = [this, prompt](Alert*) {
        // Any other way of closing the prompt ends here, with no level offered.
        if (prompt->getPressedButtonTag() != ChestNotEnoughAlert::ButtonTag::Play) return;
        Level* level = DataManager::currentUser()->getUnlockedLevel();
        // Null means that there is no level to play at present, and the coming soon dialog takes
        // its place.
        level ? showLevelBeginAlert(level) : showComingSoonAlert();
    };
    present(prompt);
}

void MainMapLayer::showHealHelpAlert() {
    if (makeWayForDialog()) present(MergeHealHelpAlert::create());
}

void MainMapLayer::showBuildHelpAlert() {
    if (!makeWayForDialog()) return;
    MergeBuildHelpAlert* alert = MergeBuildHelpAlert::create();
    present(alert);
    // The guide receives the alert right after it is presented, so this call does not mean that
    // the alert has already closed.
    if (MainTaskGuideMap* guide = getBuildGuide()) guide->onMainMapLayerDidBuildAlertDismiss(alert);
}

void MainMapLayer::showSellMergeItemAlert(MergeItem* item) {
    if (!item || !makeWayForDialog()) return;
    MergeSellAlert* alert = MergeSellAlert::create(item);
    alert->buttonTagCallback = [this](MergeSellAlert* asked, MergeSellAlert::ButtonTag tag) {
        // Nothing is sold before the answer. The item is read back from the alert, and any tag but
        // the sell one leaves it on the board.
        if (tag == MergeSellAlert::ButtonTagSell) controller->sellMergeItem(asked->getItem());
    };
    present(alert);
}

void MainMapLayer::showDetailMergeItemAlert(MergeItem* item) {
    // The item is tested first, so that a null one does not close an open tip. Boxes get the chest
    // dialog, all else opens the book at its entry.
    if (item && makeWayForDialog()) item->isBox() ? showBoxAlert(item) : showBookAlert(item);
}

void MainMapLayer::showBoxAlert(MergeItem* item) {
    if (!item) return;
    MergeChestAlert* alert = MergeChestAlert::create(item, nullptr);
    alert->buttonTagCallback = [this](MergeChestAlert* chest, MergeChestAlert::ButtonTag tag) {
        // Buying and opening are separate answers, and the controller gets only the one that was
        // pressed. Other tags change nothing.
        if (tag == MergeChestAlert::ButtonTagBuyInMap) controller->tryToBuyAndOpenBox(chest->getItem());
        if (tag == MergeChestAlert::ButtonTagOpen) controller->tryToOpenBox(chest->getItem());
    };
    alert->showInNode(this);
}

void MainMapLayer::onControllerTapToOpenBox(MergeItemNode* node) {
    if (node && node->getItem()->isBox()) showBoxAlert(node->getItem());
}

void MainMapLayer::onControllerTapToShowFreeBalloon(MergeBalloonNode* node) {
    if (!node) return;
    // Set before the dialog appears and undone in `balloonAlertDidDismiss`; the two have to stay
    // paired, or the balloon keeps its open status.
    node->changeToOpenStatus();
    MergeBalloonAlert* alert = MergeBalloonAlert::create(node);
    alert->didDismissCallback = [this, alert](auto*) { balloonAlertDidDismiss(alert->getBalloonNode()); };
    alert->showInNode(this);
}

void MainMapLayer::balloonAlertDidDismiss(MergeBalloonNode* node) {
    // Only a finished balloon leaves the map. One whose dialog was closed without that returns to
    // its normal status.
    node->getStatus() == MergeBalloonNode::Status::Finished ? mapLayer->removeFlyBalloon(node)
                                                            : node->changeToNormalStatus();
}

// Diamonds that are paid for are about to arrive, and their ship to leave.
void MainMapLayer::onControllerTapToShowAirship(MergeAirshipNode* node) {
    if (!node) return;
    if (node->getShipType() == MergeAirship::ShipType::Diamond && node->getAirship()->isPurchased())
        return node->changeToNormalStatus();
    node->changeToOpenStatus();
    MergeAirShipAlert* alert = MergeAirShipAlert::create(node);
    // The ship also waits while a store stands in the dialog's place.
    alert->didCloseCallback = [this, alert](auto*) { airshipAlertDidDismiss(alert->getAirshipNode()); };
    present(alert);
}

void MainMapLayer::airshipAlertDidDismiss(MergeAirshipNode* node) {
    // Same rule as for the balloon: finished ships are removed, the others go back to normal.
    node->getStatus() == MergeAirshipNode::Status::Finished ? mapLayer->removeAirship(node)
                                                            : node->changeToNormalStatus();
}

void MainMapLayer::onControllerShowPayLandAlert(MergeLandTilePage* page) {
    if (page) present(MergeBuyLandAlert::create(page->getLandCfg()));
}

void MainMapLayer::onControllerUpdateMergeTask() {
    // The controller may call this often; the bar is rebuilt only when the displayed tasks have
    // changed.
    if (MergeData::current()->getTaskData()->isDisplayChanged()) buttonLayer->updateMergeMissionTask();
}

void MainMapLayer::onMergeTaskItemClicked(MergeMissionListItem* entry) {
    if (!entry || !isAtRest()) return;
    // Held by reference, so the task outlives whatever the claim does to the list and its entry.
    const RefPtr<MergeTaskItem> task = entry->getMergeTaskItem();
    if (task->isRewardClaimed()) return;
    // The icon's position is read before the claim action plays on the entry, so that the money
    // starts from where the icon stood.
    if (task->isCompleted()) return claimTask(task, entry, entry->getIconWorldPosition());
    MergeMissionAlert* alert = MergeMissionAlert::create(task);
    alert->didDismissCallback = [this, alert](auto*) {
        if (alert->getDismissTag() == MergeMissionAlert::DismissTag::Play) leadToTask(alert->getTaskItem());
    };
    present(alert);
}

void MainMapLayer::claimTask(MergeTaskItem* task, MergeMissionListItem* entry, const Vec2& iconPosition) {
    Reward* money = Reward::create(RewardID::Money, task->getRewardMoney());
    // The task is claimed before the money is added, and `onMergeTaskItemClicked` turns claimed
    // tasks away, so a second click pays nothing. Both saves come before the animation: the reward
    // does not depend on its being played to the end.
    MergeData::current()->getTaskData()->claimTaskReward(task);
    buttonLayer->playMergeTaskItemClaimAction(entry);
    DataManager::currentUser()->addReward(money, true);
    DataManager::saveUserData();
    MergeData::current()->save();
    rewardLayer->playMergeTaskMoneyCollectAnimation(iconPosition, money);
    TAManager::mergeMoneyChanged(TAEventMoney::create(TAMoneyBonus::Task, money->getNum()));
}

// To something that can be merged, or else to the boxes that bring more, or else to the level that brings a box.
void MainMapLayer::leadToTask(const MergeTaskItem* task) {
    if (task->getType() == MergeTaskType::CompleteLevel) return quickPlayAction();
    controller->stopAllHintItems();
    const MergeItem* wanted = task->getTargetItem();
    // The search is for items one level below the target, since merging those makes it: a target
    // of level 4 looks for level 3. A task without a target item searches with no particular item.
    // If a hint was found, nothing more is needed.
    if (wanted ? controller->checkHintCanMergeItem(wanted->getItemID(), wanted->getLevel() - 1)
               : controller->checkHintCanMergeItem(MergeItemID::None, 1))
        return;
    // With no box left there is nothing to point at, so a level is offered instead. With at least
    // one, the button hint is started and updated at once.
    if (MergeData::current()->getLevelBoxData()->getBoxReal() < 1) return quickPlayAction();
    startCheckingButtonHint(false);
    getButtonHintLayer()->updateHint(MainButtonHintLayer::kHintStartInterval);
}

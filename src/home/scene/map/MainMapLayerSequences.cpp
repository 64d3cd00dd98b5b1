/*
 * Runs the long scenes of the merge map, in which timers and callbacks hand over from step to
 * step. A building is paid for, recorded and saved before anything moves; then come the flying
 * stars, the view of the slot, the building itself and its reward dialog. A bought land goes
 * through the same kind of chain. Each chain locks the map and the keyboard at its start, and its
 * last steps must release both. Tutorials are started through the task controller, and only while
 * it has nothing to do.
 */
#include "home/scene/map/MainMapLayer.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventMergeBuild.h"
#include "app/analytics/events/TAEventMoney.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "guide/tasks/MainTaskGuideMap.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/tasks/MainTaskController.h"
#include "merge/dialogs/rewards/MergeBuildRewardAlert.h"
#include "merge/dialogs/rewards/MergeCloudRewardAlert.h"
#include "merge/effects/MergeBuildController.h"
#include "merge/effects/MergeRewardLayer.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/rules/MergeController.h"
#include "merge/rules/Payments.h"
#include "merge/tasks/MainTaskPayLandUnlock.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/land/MergeLandLayer.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "merge/view/tips/MergeBuildTipAlert.h"
#include "ui/words/Timing.h"

// Building, clouds that have gone, tutorials that fall due, and lands that were bought.

namespace {

constexpr float kSlotViewTime = 0.5f;
constexpr float kLandViewTime = 0.8f;

// The counter keeps its number, and counts down as the stars set out.
bool payStars(int price) {
    StarData* stars = MergeData::current()->getStarData();
    // Remembers whether the counter was already held, perhaps by stars of an earlier payment. If
    // this payment fails, only a hold that was set here is undone.
    const bool wasHeld = stars->isTempDisplay();
    stars->changeToDisplayTemp();
    // On success the counter stays held. Releasing it is not done here.
    if (stars->use(price, false)) return true;
    if (!wasHeld) stars->changeToDisplayReal();
    return false;
}

void reportBuilt(MergeBuildSlotData* slot, const RefVector<Reward>& rewards) {
    TAManager::mergeBuild(TAEventMergeBuild::create(slot, DataManager::currentUser()->getUnlockedLevelID()));
    int money = 0;
    // Adds up the money alone: rewards of 20 money, a box and 30 money make one event of 50. With
    // no money at all, no event is sent.
    for (const Reward* reward : rewards) money += reward->getID() == RewardID::Money ? reward->getNum() : 0;
    if (money > 0) TAManager::mergeMoneyChanged(TAEventMoney::create(TAMoneyBonus::Building, money));
}

const MergeBuildMapDisplayCfg* viewOf(const MergeBuildSlotData* slot) {
    // Null when the slot has no configuration. Callers then skip the camera move but keep the rest
    // of the sequence.
    return slot->getSlotCfg() ? slot->getSlotCfg()->getMapDisplayCfg() : nullptr;
}

// Ties a moment on the map to the test whether its tutorial is due and to the content that
// tutorial then shows. A scene without a row starts nothing.
struct DueGuide {
    GuideScene scene;
    bool (*isDue)();
    MainTaskGuideMap::GuideContent content;
};
using Content = MainTaskGuideMap::GuideContent;
constexpr DueGuide kGuides[] = {
    {GuideScene::MergeUnlockArea, MainTaskGuideMap::isGuideUnlockAreaEnable, Content::UnlockArea},
    {GuideScene::BuildGarden, MainTaskGuideMap::isGuideBuildGardenEnable, Content::BuildGarden},
    {GuideScene::MergeDiamond, MainTaskGuideMap::isGuideMergeDiamondEnable, Content::MergeDiamond},
};

}

void MainMapLayer::doBuildAction(const MergeBuildTipAlert* tip) {
    // The tip, its land and the hammer are all looked up before paying, because the stars need the
    // hammer as their goal. If one is missing, no star is spent.
    const MergeLandLayer* land = tip ? mapLayer->getLandLayer(tip->getBuildData()->getLandID()) : nullptr;
    MergeBuildHammerNode* hammer = land ? land->getHammerNode() : nullptr;
    if (!hammer) return;
    // Held by reference, since the timers below still need the slot when the tip may be gone.
    const RefPtr<MergeBuildSlotData> slot = tip->getSlotData();
    if (!payStars(slot->getPrice())) return;

    // A slot without configuration simply brings no rewards; it is built all the same.
    const RefVector<Reward> rewards = slot->getSlotCfg() ? slot->getSlotCfg()->getRewards() : RefVector<Reward>();
    tip->getBuildData()->activeSlotData(slot);
    DataManager::currentUser()->addRewards(rewards, true);
    // What it brings, the building itself, and only then its price.
    DataManager::currentUser()->saveUserData();
    savePurchase();
    // From here until `didLandBuildComplete` the player can neither tap the map nor use the
    // keyboard. A new way out of this chain must release both.
    mapLayer->lock();
    disableKeyboard();

    // The flight returns its own length, which times both the camera and the next step. With a
    // flight of 1.2 seconds, the building starts after 1.2 + 0.5 = 1.7 seconds.
    const float flight = mapLayer->getRewardLayer()->playFlyBuildStarsToHammer(slot, hammer);
    mapLayer->lookAt(mapLayer->convertToContainerNodeSpace(hammer->getHammerWorldPosition()),
                     MergeMapLayer::kMapBuildFlyStarsScale, flight);
    if (MainTaskGuideMap* guide = getBuildGuide()) guide->onMainMapLayerDidStartBuildingGarden();
    runAfter(this, flight, [this, slot] { didBuildStarsFlyCompleted(slot); });
    reportBuilt(slot, rewards);
}

void MainMapLayer::didBuildStarsFlyCompleted(MergeBuildSlotData* slot) {
    // The wait below is the same with or without a view, so a slot that has none only leaves the
    // camera where it is.
    if (const auto* view = viewOf(slot)) mapLayer->lookAt(view->getMapPos(), view->getMapScale(), kSlotViewTime);
    // The parameter is a bare pointer, so a new reference is taken to keep the slot through the
    // wait.
    runAfter(this, kSlotViewTime, [this, held = RefPtr(slot)] { doPlayBuildAnimation(held); });
}

// The building comes last, since it reports at once where it has nothing to play.
void MainMapLayer::doPlayBuildAnimation(MergeBuildSlotData* slot) {
    MergeLandLayer* land = mapLayer->getLandLayer(slot->getLandID());
    land->hideBuildHammer();
    if (slot->shouldRenovateTiles()) land->getTilePageLayer()->playTileChangeColorAnimatin();
    buttonLayer->hideItems();
    // A second camera move, which runs along with the building, from the slot's first position to
    // its end position. The slot's configuration can forbid it.
    if (const auto* view = viewOf(slot); view && !view->isMapDoNotMove())
        mapLayer->lookAt(view->getMapPosEnd(), view->getMapScale(), view->getMapDuration());

    MergeBuildController* building = land->getBuildController();
    // Set before `buildSlot`, which may call it before it returns.
    building->buildCompleteCallback = [this](MergeBuildSlotData* built) { didLandBuildComplete(built); };
    building->buildSlot(slot);
}

void MainMapLayer::didLandBuildComplete(MergeBuildSlotData* slot) {
    enableKeyboard();
    // Even without a slot the lock must go, or the map would stay closed to the player.
    if (!slot) return mapLayer->unlock();
    MergeLandLayer* land = mapLayer->getLandLayer(slot->getLandID());
    land->updateBuildHammer();
    land->updateDisplayProducedItems(slot);
    // Refreshes the hammers of all lands, not just that of the land that was built on.
    for (MergeBuildHammerNode* hammer : mapLayer->getAllBuildHammers()) hammer->updateProgress(false);

    MergeBuildRewardAlert* alert = MergeBuildRewardAlert::create(slot);
    // With a guide the map is freed at once, and the guide takes over the alert. Otherwise it
    // stays locked until the alert is about to close, so that nothing can be tapped behind it.
    if (MainTaskGuideMap* guide = getBuildGuide()) {
        mapLayer->unlock();
        guide->onMainMapLayerDidCompleteBuildGarden(alert);
    } else {
        alert->willDismissCallback = [this](auto*) { mapLayer->unlock(); };
    }
    alert->showInNode(this);
}

void MainMapLayer::onControllerWillUnlockArea(MergeArea*) {
    buttonLayer->hideItems();
    if (MainTaskGuideMap* guide = getGuide()) guide->onMainMapLayerWillUnlockArea();
}

void MainMapLayer::onControllerDidUnlockArea(MergeArea* area) {
    // With rewards to claim, the dialog takes over the unlocking of the map, and the steps below
    // are skipped.
    if (area && area->hasRewardsToClaim()) return showAreaRewards(area);
    mapLayer->unlock();
    // The guide gets null in place of an alert, as there are no rewards to show. Without a guide,
    // this is the moment at which the diamond tutorial may fall due.
    isGuiding() ? getGuide()->onMainMapLayerDidUnlockArea(nullptr) : onControllerCheckGuide(GuideScene::MergeDiamond);
    buttonLayer->showItems();
}

void MainMapLayer::showAreaRewards(MergeArea* area) {
    MergeCloudRewardAlert* alert = MergeCloudRewardAlert::create(area);
    // Only a guide that is about unlocking areas takes the alert. Any other one is treated here as
    // if there were none.
    if (MainTaskGuideMap* guide = getGuide(); guide && guide->isGuideUnlockArea()) {
        mapLayer->unlock();
        guide->onMainMapLayerDidUnlockArea(alert);
    } else {
        alert->willDismissCallback = [this](auto*) { mapLayer->unlock(); };
        // The diamond tutorial is checked only after the rewards have been claimed.
        alert->claimAllRewardsCallback = [this](auto*) { onControllerCheckGuide(GuideScene::MergeDiamond); };
    }
    alert->showInNode(this);
}

void MainMapLayer::onControllerCheckGuide(GuideScene scene) {
    const DueGuide* due = std::ranges::find(kGuides, scene, &DueGuide::scene);
    // A tutorial never cuts into other tasks: one that runs or waits is enough to refuse it. The
    // queue can therefore be replaced below without losing anything.
    if (!taskController->isCompletedAllTasks() || due == std::end(kGuides) || !due->isDue()) return;
    taskController->initTasks({MainTaskType::GuideMap});
    for (MainTaskBase* task : taskController->getTaskQueue()) {
        // The content must be set before the task runs, and the factory knows nothing of it, so
        // the new queue is searched for the guide.
        if (auto* guide = dynamic_cast<MainTaskGuideMap*>(task)) guide->setGuideContent(due->content);
    }
    // The factory may have found the guide not due. Running an empty queue would report that all
    // tasks are completed, so it ends here.
    if (taskController->isCompletedAllTasks()) return;
    cancelAllTouches();
    taskController->runTasks(0);
}

void MainMapLayer::checkUnlockPayLands() {
    if (!isAtRest()) return;
    taskController->initTasks({MainTaskType::PayLandUnlock});
    taskController->runTasks(0);
}

void MainMapLayer::completeLandTransaction(IAPTransaction* transaction) {
    const MergeLandCfg* land = transaction ? MergeCfg::current()->getPayLandCfg(transaction->getProductID()) : nullptr;
    // A land of another map is not on display, so there is nothing to play for it here.
    if (land && getMapData() && land->getMapID() == getMapData()->getMapID())
        playUnlockPayLandLayer(mapLayer->getTilePageLayer(land->getLandID()));
}

void MainMapLayer::onControllerUnlockPayLand(MergeLandTilePage* page) {
    if (page) playUnlockPayLandLayer(mapLayer->getTilePageLayer(page->getLandID()));
}

void MainMapLayer::playUnlockPayLandLayer(MergeTilePageLayer* page) {
    // Checks the purchase itself, as the callers pass on any page they find. It comes before the
    // lock, so a refusal leaves nothing to undo.
    if (!page || !page->getTilePage()->isPurchased()) return;
    cancelAllTouches();
    mapLayer->lock();
    disableKeyboard();
    mapLayer->lookAt(mapLayer->convertToContainerNodeSpace(page->getLandCenterWorldPos()),
                     MergeMapLayer::kMapUnlockLandScale, kLandViewTime);
    buttonLayer->hideItems();
    runAfter(this, kLandViewTime, [this, page] { playUnlockPayLandAnimation(page); });
}

void MainMapLayer::playUnlockPayLandAnimation(MergeTilePageLayer* page) {
    RefVector<MergeItemNode> newItems, taskItems;
    // Fills both lists and returns the length of the animation, which the controller's calls and
    // the final step share.
    const float time = page->unlockPayLand(newItems, taskItems);
    controller->showNewItems(newItems, time);
    controller->updateProduceByUnlockPayLand(page->getTilePage());
    controller->checkMissionTaskGainItems(taskItems, time, true);
    // Only the answer whether there were new items is kept, since the lists end with this method.
    // The step then undoes what `playUnlockPayLandLayer` has hidden and locked.
    runAfter(this, time, [this, hadNewItems = !newItems.empty()] {
        buttonLayer->showItems();
        mapLayer->unlock();
        enableKeyboard();
        // There is no such task when the land was bought straight from the map, and then nobody
        // has to be told.
        if (auto* task = runningTask<MainTaskPayLandUnlock>()) task->onMapLayerUnlockPayLandComplete(hadNewItems);
    });
}

/*
 * Plays the living room dialog and then the room's tutorials, one at a time, through run(), which
 * takes the first that applies and completes the task when none does. During a tutorial,
 * onGuideStepChange() lends buttons and room nodes to the overlay, and onGuideStepComplete() puts
 * them back where they came from. News from the home screen and the design dialog goes to the
 * overlay and moves its steps on. `didShowDialog` and `didShowBuildGuide` record what this task
 * has shown, which decides whether the way back to the garden is offered.
 */
#include "guide/tasks/MainTaskGuideRoom.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/DialogData.h"
#include "data/player/rewards/CrownData.h"
#include "guide/RoomGuideLayer.h"
#include "guide/model/RoomGuideData.h"
#include "guide/story/DialogLayer.h"
#include "home/scene/MainLayer.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "rooms/dialogs/DesignAlert.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "rooms/quickchange/QuickChangeLayer.h"
#include "rooms/view/MainRoomLayer.h"
#include "rooms/view/SkinBuildSelector.h"
#include "rooms/view/SlotBuildItem.h"
#include "ui/buttons/MainMenuItem.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Words.h"

#include <utility>

namespace {

constexpr float kPauseAfterBuild = 2;
constexpr float kDesignExitTime = 1, kPauseAfterDesign = 0.6f;

// The mask is tested before its position is read, as a talking step may have none.
bool pointsAtCrowns(const RoomGuideStepCfg* step) {
    return step->getGuideType() == GuideType::Talk && step->getGuideRoundMask() &&
           step->getGuideRoundMask()->getMaskPos() == GuideMaskPos::Crowns;
}

// Takes a node from the overlay, has it added elsewhere, and keeps it where it is on screen.
void moveBack(Node* node, const Node* home, const std::function<void()>& add) {
    // The place is read while the node still has its parent. It is set again in the coordinates of
    // `home`, so `add` must put the node where those coordinates hold.
    const Vec2 place = node->toWorldFromAnchor({});
    node->removeFromParentAndCleanup(false);
    add();
    node->setPosition(home->toNode(place));
}

}

bool MainTaskGuideRoom::checkTaskEnable(HomeScreen* layer) {
    auto* room = dynamic_cast<MainLayer*>(layer);
    if (!room) return false;
    // A side effect of asking: the castle is forced open for any MainLayer, even if the answer
    // turns out to be false.
    user()->getMergeData()->getCastleData()->forceToOpen();
    return !user()->getDialogData()->isDialogLivingRoomComplete() || isGuideRoomBuildEnable(room) ||
           isGuideEnterGardenEnable(room) || isBeforeFirstLevel();
}

// Not a pure question: in the main first room, a tutorial that is due but finds the room not all
// old is completed for good. With everything old but no crowns the answer is also false, yet the
// tutorial stays due, so it can still come once there is a crown.
bool MainTaskGuideRoom::isGuideRoomBuildEnable(MainLayer* layer) {
    if (!layer || !isDue(GuideScene::BuildRoom) || !layer->getRoomData()->isMainFirstRoom()) return false;
    if (layer->getRoomData()->isAllOld()) return user()->getCrownData()->getCrownReal() > 0;
    guideOf(GuideScene::BuildRoom)->completeGuideForce();
    return false;
}

bool MainTaskGuideRoom::isGuideEnterGardenEnable(MainLayer* layer) {
    if (!layer) return false;
    const MergeGardenData* garden = user()->getMergeData()->getGardenData();
    // For a closed garden only its readiness counts, and the tutorial's own state is not
    // consulted.
    if (!garden->isOpen()) return garden->isReadyToOpen();
    if (layer->getSourceFrom() == MainSource::MergeMap || hasRoomsFirst()) return false;
    // An open garden is pointed out only from the very first step, so a tutorial that has already
    // moved on is not started again here.
    return isDue(GuideScene::EnterGarden) && guideOf(GuideScene::EnterGarden)->getCurrentStep() == 0;
}

MainTaskGuideRoom::MainTaskGuideRoom(HomeScreen* layer, Callback completed)
    : GuideTask(MainTaskType::GuideRoom, layer, std::move(completed)), home(dynamic_cast<MainLayer*>(layer)) {}

void MainTaskGuideRoom::run() {
    // The order matters, as the first check that shows something ends the search. The checks start
    // what they find, so they must not be called just to ask.
    const bool shows = home && (checkGuideRoomDialog() || checkGuideRoomBuild() || checkGuideBackGarden() ||
                                checkGuideEnterGarden() || checkGuideLevelBegin());
    if (!shows) complete();
}

bool MainTaskGuideRoom::checkGuideRoomDialog() {
    if (user()->getDialogData()->isDialogLivingRoomComplete()) return false;
    const DialogScene scene = hasRoomsFirst() ? DialogScene::LivingRoomRoomFirst : DialogScene::LivingRoom;
    DialogLayer* dialog = prepareDialog(user()->getStoryData()->getStoryDialogData(scene),
                                        [this](DialogLayer*) { livingRoomDialogComplete(); });
    // Without a dialog nothing has been hidden yet, and run() can go on to the next check.
    if (!dialog) return false;
    home->getRoomLayer()->hideAllSlotItem();
    home->getBar()->hideItems();
    didShowDialog = true;
    dialog->setTag(MainLayer::kLivingRoomDialogTag);
    dialog->showInNode(home);
    return true;
}

void MainTaskGuideRoom::livingRoomDialogComplete() {
    // Recorded and saved before anything else, so that checkGuideRoomDialog() returns false when
    // run() is called again below.
    user()->getDialogData()->setIsDialogLivingRoomComplete(true);
    DataManager::saveUserData();
    // Goes straight to the level, leaving the bar and the slot items hidden as they were for the
    // dialog.
    if (hasRoomsFirst() && isBeforeFirstLevel()) return startFirstLevel();
    home->getBar()->showItems();
    home->getRoomLayer()->updateAllSlotItem();
    dropDialog();
    run();
}

bool MainTaskGuideRoom::checkGuideRoomBuild() {
    if (!isGuideRoomBuildEnable(home)) return false;
    // After the dialog the bar has only just been told to show its items, so the tutorial waits
    // kBarReturnTime for them. Otherwise it starts without delay.
    if (!showGuide(guideOf(GuideScene::BuildRoom), didShowDialog ? kBarReturnTime : 0)) return false;
    didShowBuildGuide = true;
    return true;
}

bool MainTaskGuideRoom::checkGuideBackGarden() {
    // Offered only to a player who came from the map and has seen both the dialog and the build
    // tutorial during this very task. showGuide() stays last, as it must not run unless all the
    // rest holds.
    return didShowDialog && didShowBuildGuide && user()->getMergeData()->getGardenData()->isOpen() &&
           home->getSourceFrom() == MainSource::MergeMap && isDue(GuideScene::BackToGarden) &&
           showGuide(guideOf(GuideScene::BackToGarden));
}

bool MainTaskGuideRoom::checkGuideEnterGarden() { return isGuideEnterGardenEnable(home) && showGardenGuide(); }

bool MainTaskGuideRoom::leadsToLevel(GuideScene scene) const {
    return scene == GuideScene::StartLevel || scene == GuideScene::BuildRoom;
}

void MainTaskGuideRoom::onGuideStepChange(RoomGuideStepCfg* step) {
    MainRoomLayer* room = home->getRoomLayer();
    switch (step->getGuideType()) {
    case GuideType::Talk:
        if (Node* crowns = pointsAtCrowns(step) ? home->getBar()->getItem(MainMenuItemType::Crown) : nullptr) {
            // Any movement is stopped and the height reset before lending, so that the overlay
            // gets the button at rest in its proper place.
            crowns->stopAllActions();
            crowns->setPositionY(0);
            guideLayer->setExtraNode(crowns, false);
        }
        return;
    case GuideType::PressBuildIcon:
        if (Node* icon = room->getCurSlotIconItem()) {
            // The icon takes the story building scale while it is lent. takeBack() sets it to 1
            // again.
            icon->setScale(DeviceUtil::getStoryBuildingScale());
            guideLayer->setExtraNode(icon, true);
        }
        return;
    case GuideType::OpenSkinSelector:
        return guideLayer->setExtraNode(room->getCurSlotBuildItem(), true);
    case GuideType::SelectSkin:
        return guideLayer->setExtraNode(room->getSkinSelector(), false);
    default:
        return GuideTask::onGuideStepChange(step);
    }
}

void MainTaskGuideRoom::onGuideStepComplete(RoomGuideStepCfg* step, Node* lent) {
    // Completing the talk opens the design dialog, but a skipped tutorial must not. A lent node is
    // taken back in either case.
    if (step->getGuideType() == GuideType::RoomTalk && !guideLayer->getIsSkipped()) showDesign();
    if (lent) takeBack(step, lent);
}

// Mirrors onGuideStepChange(): each kind of step returns its node to the owner it was borrowed
// from, so a step that lends something new needs its case here too.
void MainTaskGuideRoom::takeBack(RoomGuideStepCfg* step, Node* lent) {
    switch (step->getGuideType()) {
    case GuideType::Talk:
        return home->getBar()->takeBack(static_cast<MainMenuItem*>(lent));
    case GuideType::PressBuildIcon:
        lent->setScale(1);
        return home->getRoomLayer()->setCurSlotIconItem(static_cast<MenuItem*>(lent));
    case GuideType::OpenSkinSelector:
        // The build item and the skin selector go back through `home`, which adds them itself, so
        // moveBack() keeps them from jumping on screen.
        return moveBack(lent, home, [&] { home->addSlotBuildItem(static_cast<MenuItem*>(lent)); });
    case GuideType::SelectSkin:
        return moveBack(lent, home, [&] { home->addSkinSelector(static_cast<SkinBuildSelector*>(lent)); });
    default:
        return GuideTask::onGuideStepComplete(step, lent);
    }
}

void MainTaskGuideRoom::showDesign() {
    DesignAlert* design = DesignAlert::create(home->getRoomData());
    on(design, &Alert::didShowCallback, [this] { tellGuide(&RoomGuideLayer::onDesignDidShow); });
    on(design, &Alert::willDismissCallback, [this] { onMainLayerDesignWillClose(); });
    on(design, &Alert::didCloseCallback, [this](Alert* closed) { onMainLayerDesignDidClose(closed); });
    // Without the dialog, the step that waits for it to close must still come.
    if (!design) return onMainLayerDesignDidClose(nullptr);
    // Hidden only when there is a dialog to close again: the bar returns after
    // onMainLayerDesignWillClose(), the slot items in onMainLayerDesignDidClose().
    home->getBar()->hideItems();
    home->getRoomLayer()->hideAllSlotItem();
    design->showInNode(home);
}

void MainTaskGuideRoom::onMainLayerDesignWillClose() {
    tellGuide(&RoomGuideLayer::onDesignWillClose);
    // The bar waits 1 second while the dialog leaves. The timer is given to `home`, so it does not
    // depend on the overlay.
    runAfter(home, kDesignExitTime, [bar = home->getBar()] { bar->showItems(); });
}

void MainTaskGuideRoom::onMainLayerDesignDidClose(Alert* design) {
    // Null comes from showDesign() when no dialog could be made, and then there is nothing to
    // release.
    if (design) release(design);
    RoomGuideLayer* guide = guideLayer;
    if (!guide) return;
    const QuickChangeLayer* quickChange = home->getQuickChangeLayer();
    // While the quick change is active, the slot items are left as they are.
    if (!quickChange || !quickChange->isActive()) home->getRoomLayer()->updateAllSlotItem();
    runAfter(guide, kPauseAfterDesign, [guide] { guide->onDesignClose(); });
}

// Takes the overlay's method as a parameter, so that the handlers below share one null check. News
// that comes while no tutorial is on is dropped.
void MainTaskGuideRoom::tellGuide(void (RoomGuideLayer::*news)()) {
    if (RoomGuideLayer* guide = guideLayer) (guide->*news)();
}

void MainTaskGuideRoom::onMainLayerBuildIconPressed() { tellGuide(&RoomGuideLayer::onBuildIconClick); }

void MainTaskGuideRoom::onMainLayerBuildItemPressed() { tellGuide(&RoomGuideLayer::onBuildItemClick); }

void MainTaskGuideRoom::onMainLayerBuildItemDidShow() { tellGuide(&RoomGuideLayer::onBuildItemShow); }

void MainTaskGuideRoom::onMainLayerSkinSelectorDidShow() { tellGuide(&RoomGuideLayer::onSkinSelectorShow); }

void MainTaskGuideRoom::onMainLayerSkinPreviewChanged() { tellGuide(&RoomGuideLayer::onSkinPreviewChanged); }

void MainTaskGuideRoom::onMainLayerSkinSelectorDidSelect() { tellGuide(&RoomGuideLayer::onSkinSelectorSelect); }

// Unlike the events above, this one goes through tellBuildComplete(), with a pause of 2, and not
// straight to the overlay.
void MainTaskGuideRoom::onMainLayerBuildCompleted() { tellBuildComplete(kPauseAfterBuild); }

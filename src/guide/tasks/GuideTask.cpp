/*
 * Holds what the guide tasks of the home screens share: one tutorial overlay and one dialogue at a
 * time, their callbacks, and the lending of bar buttons to the overlay. A derived class chooses in
 * run what is due; prepareGuide builds the overlay, and it is shown at once or after a wait. When
 * it is dismissed, the task lets go of it and calls run again, unless the dialog opened by Play is
 * still there to do so. Layers lose their callbacks before they are dropped, because those
 * callbacks point back to the task.
 */
#include "guide/tasks/GuideTask.h"

#include "app/LoadingTransitionScene.h"
#include "app/analytics/events/TAEventLevel.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/player/UserData.h"
#include "data/player/rewards/LivesData.h"
#include "engine/base/Tell.h"
#include "engine/scene/Director.h"
#include "guide/RoomGuideLayer.h"
#include "guide/model/RoomGuideData.h"
#include "guide/story/DialogLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Level.h"
#include "ui/buttons/MainGateItem.h"
#include "ui/buttons/MainMenuItem.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"
#include "ui/words/Timing.h"

#include <climits>
#include <utility>

namespace {

// Draws nothing and claims each touch it is offered, so what lies below can't be pressed during a
// wait.
class TouchShield : public Layer {
public:
    TouchShield() { listenToTouches(true); }
    bool onTouchBegan(Touch*, Event*) override { return true; }
};

// The button of the bar that a step asks for.
MainMenuItemType buttonFor(GuideType type) {
    switch (type) {
    case GuideType::PressPlay:
        return MainMenuItemType::Play;
    case GuideType::PressGarden:
        return MainMenuItemType::Garden;
    case GuideType::PressCastle:
        return MainMenuItemType::Castle;
    default:
        // Stands for a step that points at no button of the bar; allowToPressMainButton and
        // onGuideStepComplete test for it.
        return MainMenuItemType::None;
    }
}

}

GuideTask::GuideTask(MainTaskType type, HomeScreen* layer, Callback completed)
    : PopupTask(type, layer, std::move(completed)) {}

// The derived part is already gone here, so only this class's clear can run, and the qualified
// name says so. It cuts the callbacks that captured this task.
GuideTask::~GuideTask() { GuideTask::clear(); }

RoomGuideData* GuideTask::guideOf(GuideScene scene) { return DataManager::currentUser()->getRoomGuideData(scene); }

bool GuideTask::isDue(GuideScene scene) { return guideOf(scene) && !guideOf(scene)->isComplete(); }

bool GuideTask::hasRoomsFirst() { return DataManager::sharedAppInfo()->isUserGroupRoomFirst(); }

bool GuideTask::isBeforeFirstLevel() {
    return DataManager::currentUser()->getUnlockedLevelID() == UserData::kInitUnlockedLevelID;
}

GuideType GuideTask::getStepOnScreen() const {
    const bool isShown = guideLayer && guideLayer->getParent() && !guideLayer->isDismissing() && !guideLayer->isSleep();
    return isShown ? guideLayer->getRoomGuideData()->getCurrentGuideType() : GuideType::None;
}

bool GuideTask::allowToPressMainButton(MainMenuItemType type) {
    // Past this line there is an overlay, since getStepOnScreen gives None without one. Garden
    // then depends on the tutorial and Play on leadsToLevel, while Castle gets false.
    if (type == MainMenuItemType::None || type != buttonFor(getStepOnScreen())) return false;
    const GuideScene scene = guideLayer->getRoomGuideData()->getGuideScene();
    if (type == MainMenuItemType::Garden) return scene == GuideScene::BackToGarden || scene == GuideScene::EnterGarden;
    return type == MainMenuItemType::Play && leadsToLevel(scene);
}

RoomGuideLayer* GuideTask::createGuideLayer(RoomGuideData* guide) { return RoomGuideLayer::create(guide); }

// The earlier overlay is dropped first, so that its dismissal can't be taken for that of the new
// one. The new one is only wired here; the caller still has to show it.
bool GuideTask::prepareGuide(RoomGuideData* guide) {
    dropGuide();
    guideLayer = createGuideLayer(guide);
    if (!guideLayer) return false;
    guideLayer->dismissCallback = [this](GuideBase*) { onGuideDidDismiss(); };
    guideLayer->stepChangeCallback = [this](RoomGuideStepCfg* step) { onGuideStepChange(step); };
    guideLayer->stepCompleteCallback = [this](RoomGuideStepCfg* step, Node* lent) {
        if (step) onGuideStepComplete(step, lent);
    };
    return true;
}

bool GuideTask::showGuide(RoomGuideData* guide, float wait) {
    if (!prepareGuide(guide)) return false;
    wait > 0 ? showPreparedGuide(wait) : guideLayer->showInNode(mainLayer);
    return true;
}

void GuideTask::showPreparedGuide(float wait, std::function<void()> before) {
    // A player who did the first step now would be asked for it once it can no longer be done.
    Node* shield = make<TouchShield>();
    mainLayer->addChild(shield, INT_MAX);
    // The extra work runs right before the overlay appears, when a movement of the map is over and
    // places on the screen can be measured. If no overlay was prepared, the wait ends in run,
    // which looks for the next piece.
    runAfter(mainLayer, wait, [this, shield, before = std::move(before)] {
        shield->removeFromParent();
        tell(before);
        guideLayer ? guideLayer->showInNode(mainLayer) : run();
    });
}

// Two things can happen here, each without the other. If the garden opens now but no tutorial is
// prepared, the wait lasts as long as the gate's animation and then run goes on. If the garden was
// open before, the tutorial comes with a wait of 0. False means that neither took place.
bool GuideTask::showGardenGuide() {
    MergeGardenData* garden = DataManager::currentUser()->getMergeData()->getGardenData();
    MainGateItem* gate = mainLayer->getBar()->getItemAs<MainGateItem>(MainMenuItemType::Garden);
    const bool opensNow = !garden->isOpen() && garden->checkOpen();
    const float unlocking = opensNow && gate ? gate->playUnlockAnim() : 0;

    RoomGuideData* guide = guideOf(GuideScene::EnterGarden);
    // isDue comes first because it also rules out a null guide. A tutorial that is past its first
    // step is not shown again from here.
    const bool isPrepared = isDue(GuideScene::EnterGarden) && guide->getCurrentStep() == 0 && prepareGuide(guide);
    if (!isPrepared && unlocking == 0) return false;
    showPreparedGuide(unlocking);
    return true;
}

void GuideTask::startFirstLevel() {
    // A second call does nothing, so the scene is replaced and the level recorded only once.
    if (std::exchange(didStartLevel, true)) return;
    Level* level = DataManager::currentUser()->getCurrentLevel();
    TAEventLevel* record = TAEventLevel::create(TAEventLevel::getLevelType(level), level->getLevelID());
    record->setABTestLevel(level->getABTestLevel());
    Director::sharedInstance()->replaceScene(
        LoadingTransitionScene::create(SceneParamPuzzle::create(GameData::create(level, record))));
}

// This doesn't ask isDue: the tutorial is reset and shown even if it was completed before, as long
// as the first level is still ahead and there is a life or unlimited lives. The flag keeps run
// from showing it again after each dismissal, and it stays false if no overlay came up.
bool GuideTask::checkGuideLevelBegin() {
    if (didShowLevelBeginGuide || !isBeforeFirstLevel()) return false;
    LivesData* lives = DataManager::currentUser()->getLivesData();
    RoomGuideData* guide = guideOf(GuideScene::StartLevel);
    if (!guide || (lives->getNumReal() <= 0 && !lives->isInUnlimitedReal())) return false;
    guide->reset();
    didShowLevelBeginGuide = showGuide(guide);
    return didShowLevelBeginGuide;
}

void GuideTask::dropGuide() {
    if (!guideLayer) return;
    guideLayer->dismissCallback = nullptr;
    guideLayer->stepChangeCallback = nullptr;
    guideLayer->stepCompleteCallback = nullptr;
    guideLayer = nullptr;
}

void GuideTask::onGuideDidDismiss() {
    dropGuide();
    // With Play's dialog open the task waits; closing that dialog calls run.
    if (!levelBeginAlert) run();
}

void GuideTask::onGuideStepChange(RoomGuideStepCfg* step) {
    guideLayer->setExtraNode(mainLayer->getBar()->getItem(buttonFor(step->getGuideType())), true);
}

void GuideTask::onGuideStepComplete(RoomGuideStepCfg* step, Node* lent) {
    // A button that changes the scene goes with the overlay.
    if (!lent || buttonFor(step->getGuideType()) == MainMenuItemType::None) return;
    // After a skip the scene stays as it is, so the button must go back to the bar all the same.
    if (step->needChangeScene() && !guideLayer->getIsSkipped()) return;
    // The cast relies on onGuideStepChange, which lends nothing but items of the bar.
    mainLayer->getBar()->takeBack(static_cast<MainMenuItem*>(lent));
}

void GuideTask::tellBuildComplete(float wait) {
    // The delay is bound to the overlay it will wake, not to the home screen.
    if (RoomGuideLayer* guide = guideLayer) runAfter(guide, wait, [guide] { guide->onBuildComplete(); });
}

// Presses that don't belong to the Play step of a tutorial leading to a level are ignored.
// Otherwise the task takes over the dialog's callbacks and listens only for its closing, which
// lets run go on. Without a dialog only the overlay is told.
void GuideTask::onMainLayerLevelBeginPressed(Alert* alert) {
    const RoomGuideData* guide = guideLayer ? guideLayer->getRoomGuideData() : nullptr;
    if (!guide || guide->getCurrentGuideType() != GuideType::PressPlay || !leadsToLevel(guide->getGuideScene())) return;

    dropLevelBeginAlert();
    if (alert) {
        levelBeginAlert = alert;
        alert->willShowCallback = alert->didShowCallback = nullptr;
        alert->willDismissCallback = alert->didDismissCallback = nullptr;
        on(alert, &Alert::didCloseCallback, [this] {
            dropLevelBeginAlert();
            run();
        });
    }
    // Comes after the dialog has been stored: if the overlay is dismissed because of this,
    // onGuideDidDismiss must already find the dialog and hold run back.
    tellPlayPressed();
}

void GuideTask::tellPlayPressed() { guideLayer->onLevelBeginClick(); }

void GuideTask::dropLevelBeginAlert() {
    // The member is emptied before the release, so code reached from there finds no dialog.
    if (levelBeginAlert) release(std::exchange(levelBeginAlert, nullptr));
}

// An earlier dialogue loses its callback first and can no longer report its end to this task.
DialogLayer* GuideTask::prepareDialog(StoryDialog* dialog, std::function<void(DialogLayer*)> completed) {
    dropDialog();
    dialogLayer = DialogLayer::create(dialog);
    if (dialogLayer) dialogLayer->didDismissCallback = std::move(completed);
    return dialogLayer;
}

void GuideTask::dropDialog() {
    if (dialogLayer) dialogLayer->didDismissCallback = nullptr;
    dialogLayer = nullptr;
}

void GuideTask::clear() {
    dropDialog();
    dropGuide();
    levelBeginAlert = nullptr;
    PopupTask::clear();
}

/*
 * Opens the daily missions, shows their dialog and then, by the mission the player picked, goes on
 * to a level, a room, the wheel, the store or a race. run unlocks the feature and leads, through
 * the button's animation if there is one, to the dialog, whose dismissal calls goToMission. Each
 * branch from there has to end in complete, hand over to something that completes the task when it
 * is gone, or change the scene; otherwise the pop-ups behind it would go on waiting.
 */
#include "events/daily/tasks/MainTaskDailyMissionsAlert.h"

#include "data/DataManager.h"
#include "data/daily/DailyMissionsData.h"
#include "data/daily/SpinData.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CrownData.h"
#include "events/competitive/race/tasks/RaceStartTask.h"
#include "events/daily/buttons/MainDailyMissionsItem.h"
#include "events/daily/missions/DailyMissionsAlert.h"
#include "events/daily/missions/MissionPlace.h"
#include "events/daily/spin/LuckySpinAlert.h"
#include "framework/core/QNRandom.h"
#include "home/scene/MainLayer.h"
#include "prompts/ComingSoonAlert.h"
#include "prompts/CrownNotEnoughAlert.h"
#include "rooms/model/RoomData.h"
#include "rooms/view/MainRoomLayer.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Timing.h"

namespace {

constexpr float kUnlockTime = 0.8f;

DailyMissionsData* missions() { return user()->getDailyMissionsData(); }

}

bool MainTaskDailyMissionsAlert::checkTaskEnable(HomeScreen*) {
    return DailyMissionsData::isConfigEnable() && !missions()->isOpen();
}

void MainTaskDailyMissionsAlert::run() {
    HomeBar* bar = mainLayer ? mainLayer->getBar() : nullptr;
    if (!bar || missions()->isOpen()) return complete();
    // checkOpen may leave the missions closed, so the state is asked again before anything is
    // shown.
    missions()->checkOpen();
    if (!missions()->isOpen()) return complete();

    MainDailyMissionsItem* button = bar->getItemAs<MainDailyMissionsItem>(MainMenuItemType::DailyMissions);
    if (button && DailyMissionsData::checkDisplay()) {
        button->playUnlockAnimation();
        runAfter(mainLayer, kUnlockTime, [this] { showDailyMissionsAlert(); });
    } else {
        // Without a button to animate, the bar is brought up to date instead and the dialog comes
        // at once.
        bar->updateBottomItems();
        showDailyMissionsAlert();
    }
}

void MainTaskDailyMissionsAlert::showDailyMissionsAlert() {
    auto* alert = DailyMissionsAlert::create();
    on(alert, &Alert::didDismissCallback, [this, alert] { goToMission(alert->getDismissMissionID()); });
    present(alert);
}

void MainTaskDailyMissionsAlert::goToMission(MissionID mission) {
    switch (placeOfMission(mission)) {
    case MissionPlace::Nowhere:
        return complete();
    case MissionPlace::Level:
        return showLevelBeginAlert();
    case MissionPlace::Room:
        return missionBuilding();
    case MissionPlace::LuckySpin:
        return showLuckySpinAlert();
    case MissionPlace::CoinStore:
        return showCoinStoreAlert();
    case MissionPlace::Race:
        return showRaceUnlockAlert();
    }
}

void MainTaskDailyMissionsAlert::showLevelBeginAlert() {
    if (Level* level = findLevelToPlay()) {
        offerLevel(level);
    } else if (mainLayer->isInTreasureChallengeScene()) {
        // A treasure challenge scene with no level to play ends the task without a dialog.
        complete();
    } else {
        showComingSoonAlert();
    }
}

void MainTaskDailyMissionsAlert::showComingSoonAlert() { showUntilGone(ComingSoonAlert::create()); }

// After a change of scene the task ends with its layer.
void MainTaskDailyMissionsAlert::missionBuilding() {
    const auto* room = dynamic_cast<const MainLayer*>(mainLayer);
    if (!room) {
        if (!mainLayer->missionBuilding()) complete();
        return;
    }
    // The room already on screen needs no journey if it is the main room to build; the player is
    // then offered a slot at once.
    RoomData* main = MainLayerBase::getMainRoomToBuild();
    if (main && main->isSameRoom(room->getRoomData())) return offerSlotToBuild(room);
    RoomData* snow = MainLayerBase::getSnowRoomToBuild();
    if (!main && !snow) return complete();
    // Both rooms are made current when both have something to build, but the journey goes to the
    // snow room, which has precedence.
    if (main) user()->setCurrentRoomData(main);
    if (snow) user()->setCurrentRoomData(snow);
    mainLayer->travelTo(snow ? MainSceneType::SnowRoom : MainSceneType::MainRoom, MainSource::RoomChange);
}

void MainTaskDailyMissionsAlert::offerSlotToBuild(const MainLayer* room) {
    const std::vector<SlotData*> slots =
        room->getRoomData()->getAffordableSlots(user()->getCrownData()->getCrownReal());
    if (slots.empty()) return showCrownNotEnoughAlert();
    room->getRoomLayer()->showSlotBuildItem(slots[quarn2d::QNRandom::randomInt(static_cast<int>(slots.size()) - 1)]);
    complete();
}

void MainTaskDailyMissionsAlert::showCrownNotEnoughAlert() {
    auto* alert = CrownNotEnoughAlert::create(CrownNotEnoughAlert::DisplayType::Crown);
    on(alert, &Alert::willDismissCallback, [this, alert] {
        // Without a wish to play, the alert's going ends the task by way of showUntilGone.
        // Otherwise the alert is released first, so that the task lives on for the next dialog.
        if (!alert->wantsToPlay()) return;
        release(alert);
        if (user()->isCompletedAllMainLevels()) return showComingSoonAlert();
        showLevelBeginAlert();
    });
    showUntilGone(alert);
}

// It counts as the day's pop-up of the wheel.
void MainTaskDailyMissionsAlert::showLuckySpinAlert() {
    if (showUntilGone(LuckySpinAlert::create())) user()->getSpinData()->didAutoPopup();
}

void MainTaskDailyMissionsAlert::showRaceUnlockAlert() {
    const auto race = makeRef<RaceStartTask>(getType(), mainLayer, [this](MainTaskBase*) { complete(); });
    race->playCallback = [this] { showLevelBeginAlert(); };
    // Kept in a field, because the local reference ends with this method while the race's dialog
    // is still open.
    raceStart = race;
    race->showRaceUnlockAlert();
}

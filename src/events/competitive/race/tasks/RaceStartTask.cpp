/*
 * Holds the steps shared by the tasks that lead into a race: the invitation, the board and the way
 * to a level. Each alert's dismissal either starts the next step or completes the task, so that
 * the tasks after it are not held up.
 */
#include "events/competitive/race/tasks/RaceStartTask.h"

#include "events/competitive/race/RaceChallengeAlertBase.h"
#include "events/competitive/race/RaceUnlockAlert.h"
#include "events/competitive/race/RaceWords.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

void RaceStartTask::showRaceUnlockAlert() {
    auto* alert = RaceUnlockAlert::create(RaceUnlockAlert::RaceUnlockType::Start);
    on(alert, &Alert::didShowCallback, [this] { updateLeftItems(); });
    on(alert, &Alert::didDismissCallback, [this, alert] {
        alert->getPressedButton() == RaceUnlockAlert::PressedButton::Start ? onRaceUnlockAlertClickStart() : complete();
    });
    present(alert);
}

void RaceStartTask::onRaceUnlockAlertClickStart() {
    clear();
    // Joining can fail even after a press on start. The bar is then refreshed before the task
    // completes.
    if (joinNextRace()) {
        showRaceAlert(true);
    } else {
        updateLeftItems();
        complete();
    }
}

RaceChallengeAlertBase* RaceStartTask::showRaceAlert(bool needsStart) {
    RaceChallengeAlertBase* board = RaceChallengeAlertBase::createForRace();
    // The board has to know this before it is presented.
    if (board && needsStart) board->needStartAction();
    on(board, &Alert::didDismissCallback, [this, board] {
        board->getButtonTag() == RaceChallengeAlertBase::ButtonTag::Play ? onRaceChallengeAlertClickPlay() : complete();
    });
    present(board);
    return board;
}

void RaceStartTask::onRaceChallengeAlertClickPlay() {
    // With a playCallback the task neither looks for a level nor completes itself, as the owner of
    // the callback carries on from here.
    if (playCallback) return playCallback();
    Level* level = findLevelToPlay();
    if (!level) return complete();
    clear();
    offerLevel(level);
}

void RaceStartTask::updateLeftItems() const {
    if (HomeBar* bar = mainLayer->getBar()) bar->updateLeftItems();
}

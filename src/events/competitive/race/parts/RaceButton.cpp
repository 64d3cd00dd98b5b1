/*
 * Decides which alert a press on the race's button opens, and links the alerts through their
 * dismissal callbacks. The board can lead to quick play, to the rewards or to the unlock alert,
 * and the unlock alert can lead back to a new board. Callbacks are set before home presents an
 * alert.
 */
#include "events/competitive/race/parts/RaceButton.h"

#include "events/competitive/race/RaceChallengeAlertBase.h"
#include "events/competitive/race/RaceRewardsAlert.h"
#include "events/competitive/race/RaceUnlockAlert.h"
#include "events/competitive/race/RaceWords.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"

namespace {

using Alert = quarn2d::QNAlertBase;
using ButtonTag = RaceChallengeAlertBase::ButtonTag;
using UnlockType = RaceUnlockAlert::RaceUnlockType;

void showInRaceRoundAlert(MainLayerBase* home, bool needsStart) {
    RaceChallengeAlertBase* board = RaceChallengeAlertBase::createForRace();
    if (!board) return;
    if (needsStart) board->needStartAction();
    // The button tag is read only once the board is gone, as it tells how the player left it. Tags
    // other than these two end the chain here.
    board->didDismissCallback = [home, board](Alert*) {
        if (board->getButtonTag() == ButtonTag::Play) home->quickPlayAction();
        if (board->getButtonTag() == ButtonTag::RoundOver) showRaceUnlockAlert(home);
    };
    // With rewards to hand out, the unlock alert waits until all of them are claimed.
    board->didDismissWithRewardsCallback = [home](Alert*, RaceRewardsAlert* rewards) {
        rewards->didClaimAllCallback = [home](RaceRewardsAlert*) { showRaceUnlockAlert(home); };
    };
    home->present(board);
}

// The race can have finished while the alert was open, so that is asked first. If joining fails,
// no board follows.
void pressStartOnRaceUnlockAlert(MainLayerBase* home) {
    if (raceChallenge()->isFinished()) return showRaceUnlockAlert(home);
    if (joinNextRace()) showInRaceRoundAlert(home, true);
}

void updateRaceItemStatus(MainLayerBase* home) {
    if (MainButtonLayer* bar = home->getButtonLayer()) bar->updateLeftItems();
}

}

void showRace(MainLayerBase* home) {
    const RaceChallenge* race = raceChallenge();
    if (!race->isOpen()) return;
    const RaceRound* round = race->getRaceRound();
    // A lost round still gets its board until isSynedAlert() holds. A won round does not count
    // here, and neither does a missing one.
    const bool hasUnseenLoss = round && round->isFinished() && !round->isWin() && !round->isSynedAlert();
    race->isInRaceRound() || hasUnseenLoss ? showInRaceRoundAlert(home, false) : showRaceUnlockAlert(home);
}

void showRaceUnlockAlert(MainLayerBase* home) {
    const UnlockType type = RaceUnlockAlert::typeOfRace();
    RaceUnlockAlert* alert = RaceUnlockAlert::create(type);
    if (!alert) return;
    if (type == UnlockType::Finished) {
        alert->willDismissCallback = [home](Alert*) { updateRaceItemStatus(home); };
    } else {
        alert->didDismissCallback = [home, alert](Alert*) {
            // This branch began with another type, so the alert is asked for its present one: it
            // may have become Finished while it was open.
            if (alert->getRaceUnlockType() == UnlockType::Finished) updateRaceItemStatus(home);
            if (alert->wantsToStart()) pressStartOnRaceUnlockAlert(home);
        };
    }
    home->present(alert);
}

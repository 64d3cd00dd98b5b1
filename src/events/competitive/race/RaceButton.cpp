/*
 * Decides what a press on the race's button leads to, and links the race's alerts into a loop. The
 * unlock alert can start a round and open its board, and a board that is left after the round
 * leads back to the unlock alert, by way of the rewards if there are some.
 */
#include "events/competitive/race/RaceButton.h"

#include "events/competitive/race/RaceChallengeAlertBase.h"
#include "events/competitive/race/RaceRewardsAlert.h"
#include "events/competitive/race/RaceUnlockAlert.h"
#include "events/competitive/race/RaceWords.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

namespace {

using Alert = quarn2d::QNAlertBase;
using ButtonTag = RaceChallengeAlertBase::ButtonTag;
using UnlockType = RaceUnlockAlert::RaceUnlockType;

void showInRaceRoundAlert(HomeScreen* home, bool needsStart) {
    RaceChallengeAlertBase* board = RaceChallengeAlertBase::createForRace();
    if (!board) return;
    if (needsStart) board->needStartAction();
    // The tag is read after the dismissal, because the board may replace the pressed button's tag
    // by then. With Claim nothing happens here, as the callback for the rewards goes on instead.
    board->didDismissCallback = [home, board](Alert*) {
        if (board->getButtonTag() == ButtonTag::Play) home->quickPlayAction();
        if (board->getButtonTag() == ButtonTag::RoundOver) showRaceUnlockAlert(home);
    };
    board->didDismissWithRewardsCallback = [home](Alert*, RaceRewardsAlert* rewards) {
        rewards->didClaimAllCallback = [home](RaceRewardsAlert*) { showRaceUnlockAlert(home); };
    };
    home->present(board);
}

void pressStartOnRaceUnlockAlert(HomeScreen* home) {
    // The race may have finished while the alert was open, and then there is no round to join.
    if (raceChallenge()->isFinished()) return showRaceUnlockAlert(home);
    if (joinNextRace()) showInRaceRoundAlert(home, true);
}

void updateRaceItemStatus(HomeScreen* home) {
    if (HomeBar* bar = home->getBar()) bar->updateLeftItems();
}

}

void showRace(HomeScreen* home) {
    const RaceChallenge* race = raceChallenge();
    if (!race->isOpen()) return;
    const RaceRound* round = race->getRaceRound();
    // A lost round is shown on the board until its result has been seen. A won one does not need
    // this to come up.
    const bool hasUnseenLoss = round && round->isFinished() && !round->isWin() && !round->isSynedAlert();
    race->isInRaceRound() || hasUnseenLoss ? showInRaceRoundAlert(home, false) : showRaceUnlockAlert(home);
}

void showRaceUnlockAlert(HomeScreen* home) {
    const UnlockType type = RaceUnlockAlert::typeOfRace();
    RaceUnlockAlert* alert = RaceUnlockAlert::create(type);
    if (!alert) return;
    if (type == UnlockType::Finished) {
        // A finished race updates the bar as the alert begins to leave.
        alert->willDismissCallback = [home](Alert*) { updateRaceItemStatus(home); };
    } else {
        alert->didDismissCallback = [home, alert](Alert*) {
            // The type is asked again, in case the alert has turned to Finished while it was open.
            if (alert->getRaceUnlockType() == UnlockType::Finished) updateRaceItemStatus(home);
            if (alert->wantsToStart()) pressStartOnRaceUnlockAlert(home);
        };
    }
    home->present(alert);
}

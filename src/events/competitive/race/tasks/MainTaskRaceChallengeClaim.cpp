/*
 * Runs from a won round to the next one: board, rewards, unlock alert and, if the player goes on,
 * a board again. Each step starts in a callback of the one before, and the task completes when the
 * player stops or no further round can be joined.
 */
#include "events/competitive/race/tasks/MainTaskRaceChallengeClaim.h"

#include "events/competitive/race/RaceChallengeAlertBase.h"
#include "events/competitive/race/RaceRewardsAlert.h"
#include "events/competitive/race/RaceUnlockAlert.h"
#include "events/competitive/race/RaceWords.h"

bool MainTaskRaceChallengeClaim::checkTaskEnable(HomeScreen* layer) {
    const RaceRound* round = raceChallenge()->getRaceRound();
    return layer && round && round->hasRewardToClaim();
}

void MainTaskRaceChallengeClaim::run() { checkTaskEnable(mainLayer) ? showBoard(false) : complete(); }

void MainTaskRaceChallengeClaim::showBoard(bool needsStart) {
    // showRaceAlert() already handles a plain dismissal. This adds the way out with rewards, where
    // the task goes on only after all are claimed.
    on(showRaceAlert(needsStart), &RaceChallengeAlertBase::didDismissWithRewardsCallback,
       [this](Alert*, RaceRewardsAlert* rewards) {
           clear();
           on(rewards, &RaceRewardsAlert::didClaimAllCallback, [this] { rewardsDidCollect(); });
       });
}

void MainTaskRaceChallengeClaim::rewardsDidCollect() {
    const RaceUnlockAlert::RaceUnlockType type = RaceUnlockAlert::typeOfRace();
    auto* alert = RaceUnlockAlert::create(type);
    if (type == RaceUnlockAlert::RaceUnlockType::Finished)
        on(alert, &Alert::willDismissCallback, [this] { updateLeftItems(); });
    on(alert, &Alert::didDismissCallback, [this, alert] {
        // The order matters: joinNextRace() acts on the race, so it is called only if the player
        // wants to start and the race is still open and active.
        alert->wantsToStart() && raceChallenge()->isOpenAndActive() && joinNextRace() ? showBoard(true) : complete();
    });
    present(alert);
}

/*
 * Tries to open the race, plays the unlocking of its button if that still looks locked, and then
 * shows the invitation. It completes early when there is no bar or the race does not open.
 */
#include "events/competitive/race/tasks/MainTaskRaceChallengeUnlock.h"

#include "events/competitive/race/MainRaceChallengeItem.h"
#include "events/competitive/race/RaceWords.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

bool MainTaskRaceChallengeUnlock::checkTaskEnable(HomeScreen*) {
    return RaceChallenge::isConfigEnable() && RaceChallenge::isLevelReadyToOpen() && !raceChallenge()->isOpen();
}

bool MainTaskRaceChallengeUnlock::isEmpty() const { return raceChallenge()->isInCoolTime(); }

void MainTaskRaceChallengeUnlock::run() {
    HomeBar* bar = mainLayer ? mainLayer->getBar() : nullptr;
    if (!bar || raceChallenge()->isOpen()) return complete();
    raceChallenge()->checkOpen();
    // checkOpen() gives no answer here, so the race itself is asked whether it has opened.
    if (!raceChallenge()->isOpen()) return complete();

    MainRaceChallengeItem* button = bar->getItemAs<MainRaceChallengeItem>(MainMenuItemType::RaceChallenge);
    if (!button || !button->isDisplayLocked()) return checkRaceOpen();
    button->playAnimationUnlock();
    // The invitation waits until the button's unlock animation has had its time.
    after(MainContestItem::kUnlockTime, [this] { checkRaceOpen(); });
}

// A player who is already in a round needs no invitation.
void MainTaskRaceChallengeUnlock::checkRaceOpen() {
    raceChallenge()->isInRaceRound() ? complete() : showRaceUnlockAlert();
}

/*
 * Brings the race's button up to date with the player's own racer: either levels fly to it, or it
 * plays a fall. The task is due while that racer is not yet synced for the button.
 */
#include "events/competitive/race/tasks/MainTaskRaceChallenge.h"

#include "events/competitive/race/MainRaceChallengeItem.h"
#include "events/competitive/race/RaceWords.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

namespace {

// Null while the race is closed or has no round, so callers can test both at once.
RacePlayer* you() {
    const RaceRound* round = raceChallenge()->isOpen() ? raceChallenge()->getRaceRound() : nullptr;
    return round ? round->getRacePlayerYou() : nullptr;
}

}

bool MainTaskRaceChallenge::checkTaskEnable(HomeScreen* layer) { return layer && you() && !you()->isSynedItem(); }

void MainTaskRaceChallenge::run() {
    if (!checkTaskEnable(mainLayer)) return complete();
    // Fewer levels on the button than won means a gain, and the fall below is left for the other
    // case.
    if (you()->getLevelsDisplayItem() < you()->getLevels()) {
        mainLayer->playRaceChallengeCollectAnim();
        return completeWithDelays(kShortDelay, kFlightDelay);
    }
    // Done before the button is looked up, so it also happens without a bar or button.
    you()->synItem();
    const HomeBar* bar = mainLayer->getBar();
    if (MainRaceChallengeItem* button =
            bar ? bar->getItemAs<MainRaceChallengeItem>(MainMenuItemType::RaceChallenge) : nullptr)
        button->playFallDownAnim();
    completeWithDelays(kShortDelay, kShortDelay);
}

#include "events/competitive/race/tasks/MainTaskRaceChallengeUnlock.h"

#include "events/competitive/race/RaceWords.h"
#include "home/items/events/MainRaceChallengeItem.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"

bool MainTaskRaceChallengeUnlock::checkTaskEnable(MainLayerBase*) {
    return RaceChallenge::isConfigEnable() && RaceChallenge::isLevelReadyToOpen() && !raceChallenge()->isOpen();
}

bool MainTaskRaceChallengeUnlock::isEmpty() const { return raceChallenge()->isInCoolTime(); }

void MainTaskRaceChallengeUnlock::run() {
    MainButtonLayer* bar = mainLayer ? mainLayer->getButtonLayer() : nullptr;
    if (!bar || raceChallenge()->isOpen()) return complete();
    raceChallenge()->checkOpen();
    if (!raceChallenge()->isOpen()) return complete();

    MainRaceChallengeItem* button = bar->getRaceChallengeItem();
    if (!button || !button->isDisplayLocked()) return checkRaceOpen();
    button->playAnimationUnlock();
    after(MainContestItem::kUnlockTime, [this] { checkRaceOpen(); });
}

void MainTaskRaceChallengeUnlock::checkRaceOpen() {
    raceChallenge()->isInRaceRound() ? complete() : showRaceUnlockAlert();
}

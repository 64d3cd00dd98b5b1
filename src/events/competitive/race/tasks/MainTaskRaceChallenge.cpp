#include "events/competitive/race/tasks/MainTaskRaceChallenge.h"

#include "events/competitive/race/RaceWords.h"
#include "home/items/events/MainRaceChallengeItem.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"

namespace {

RacePlayer* you() {
    const RaceRound* round = raceChallenge()->isOpen() ? raceChallenge()->getRaceRound() : nullptr;
    return round ? round->getRacePlayerYou() : nullptr;
}

}

bool MainTaskRaceChallenge::checkTaskEnable(MainLayerBase* layer) { return layer && you() && !you()->isSynedItem(); }

void MainTaskRaceChallenge::run() {
    if (!checkTaskEnable(mainLayer)) return complete();
    if (you()->getLevelsDisplayItem() < you()->getLevels()) {
        mainLayer->playRaceChallengeCollectAnim();
        return completeWithDelays(kShortDelay, kFlightDelay);
    }
    you()->synItem();
    const MainButtonLayer* bar = mainLayer->getButtonLayer();
    if (MainRaceChallengeItem* button = bar ? bar->getRaceChallengeItem() : nullptr) button->playFallDownAnim();
    completeWithDelays(kShortDelay, kShortDelay);
}

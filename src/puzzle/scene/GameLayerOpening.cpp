#include "puzzle/scene/GameLayer.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "engine/app/Log.h"
#include "guide/model/LevelGuideData.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/scene/ToolLayer.h"
#include "ui/words/Timing.h"

void GameLayer::showTarget() {
    notBuilt("LevelGoalAlert: show the goals");
    showTargetFinished();
}

// With a tutorial the page brings the boosters and a win streak's gifts itself, once that is over.
void GameLayer::showTargetFinished() {
    if (!currentPage) return startGame();
    if (!startTutorial(DataManager::currentUser()->getLevelGuideData(gameData->getLevelID()))) {
        if (currentPage->addUsedBoosterToGame(gameData->getUsedBooster(), true)) {
            runAfter(this, TilePageLayer::kBoosterAddTime, [this] { checkStreakWinChallenge(); });
        } else {
            checkStreakWinChallenge();
        }
    }
    gameData->readyConsumeBooster();
}

bool GameLayer::startTutorial(LevelGuideData* progress) {
    if (!progress) return false;
    progress->reset();
    notBuilt("LevelGuideLayer: run the tutorial");
    return false;
}

void GameLayer::checkStreakWinChallenge() {
    if (gameData->getStreakWinStageCfg()) {
        currentPage->onStreakWinRewardsAdded = [this] { startGame(); };
        if (currentPage->checkStreakWinChallenge(true)) return;
    }
    startGame();
}

void GameLayer::startGame() {
    gameData->setStatus(GameStatus::Playing);
    scheduleUpdate();
    if (currentPage) currentPage->startGame();
    setControlsEnabled(true);
}

/*
 * Leads from the goal alert to play through a chain of callbacks: either a tutorial takes over, or
 * the boosters go onto the page, then the win streak's gifts, then startGame. A step that shows
 * nothing calls the next one directly, so the chain does not stall. startTutorial calls startGame
 * itself, which is why its success ends the chain here.
 */
#include "puzzle/scene/GameLayer.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "level/LevelGoalAlert.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/play/GameData.h"
#include "ui/words/Timing.h"

void GameLayer::showTarget() {
    if (!show(LevelGoalAlert::create(gameData), [this] { showTargetFinished(); })) showTargetFinished();
}

// With a tutorial the page brings the boosters and a win streak's gifts itself, once that is over.
void GameLayer::showTargetFinished() {
    if (!currentPage) return startGame();
    if (startTutorial(DataManager::currentUser()->getLevelGuideData(gameData->getLevelID()))) return;
    if (currentPage->addUsedBoosterToGame(gameData->getUsedBooster(), true)) {
        runAfter(this, TilePageLayer::kBoosterAddTime, [this] { checkStreakWinChallenge(); });
    } else {
        checkStreakWinChallenge();
    }
    gameData->readyConsumeBooster();
}

void GameLayer::checkStreakWinChallenge() {
    if (gameData->getStreakWinStageCfg()) {
        // Set before the check, since a true result leaves it to this callback to start the game.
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

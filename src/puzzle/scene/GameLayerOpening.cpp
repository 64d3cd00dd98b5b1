#include "puzzle/scene/GameLayer.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "guide/LevelGuideLayer.h"
#include "guide/model/LevelGuideData.h"
#include "level/LevelGoalAlert.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/scene/ToolLayer.h"
#include "ui/words/Timing.h"

void GameLayer::showTarget() {
    if (!show(LevelGoalAlert::create(gameData), [this] { showTargetFinished(); })) showTargetFinished();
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
    levelGuide = LevelGuideLayer::create(progress);
    if (!levelGuide) return false;

    levelGuide->setTilePageLayer(currentPage);
    levelGuide->setGoalDelegate(animationLayer->getGoalDelegate());
    levelGuide->dismissCallback = [this](GuideBase*) {
        levelGuide = nullptr;
        currentPage->guideComplete();
        toolLayer->guideComplete();
    };
    levelGuide->stepChangeCallback = [this](LevelGuideStepCfg* step) { toolLayer->onGuideStepChange(step); };
    levelGuide->stepCompleteCallback = [this](LevelGuideStepCfg* step, Node* node) {
        toolLayer->onGuideStepComplete(step, node);
    };
    toolLayer->setLevelGuide(levelGuide);
    currentPage->setLevelGuide(levelGuide);
    startGame();
    levelGuide->showInNode(this);
    return true;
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

#include "puzzle/scene/GameLayer.h"

#include "guide/LevelGuideLayer.h"
#include "guide/model/LevelGuideData.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/scene/ToolLayer.h"

bool GameLayer::startTutorial(LevelGuideData* progress) {
    if (!progress) return false;
    progress->reset();
    LevelGuideLayer* guide = LevelGuideLayer::create(progress);
    if (!guide) return false;
    guide->setGoalDelegate(animationLayer->getGoalDelegate());
    guide->stepChangeCallback = [this](LevelGuideStepCfg* step) { toolLayer->onGuideStepChange(step); };
    guide->stepCompleteCallback = [this](LevelGuideStepCfg*, Node* lent) { toolLayer->onGuideStepComplete(lent); };
    toolLayer->setLevelGuide(guide);
    attachTutorial(guide);
    startGame();
    guide->showInNode(this);
    return true;
}

void GameLayer::attachTutorial(LevelGuideLayer* guide) {
    levelGuide = guide;
    currentPage->setLevelGuide(guide);
    guide->setTilePageLayer(currentPage);
    guide->dismissCallback = [this](GuideBase*) {
        levelGuide = nullptr;
        currentPage->guideComplete();
        toolLayer->guideComplete();
    };
}

void GameLayer::onPlayersTurn() {
    if (levelGuide && animationLayer->isCollectElementComplete()) levelGuide->onCollectComplete();
}

void GameLayer::endTutorial() {
    if (levelGuide) levelGuide->end();
}

/*
 * Connects a guide to the page and the tool layer and takes it off again when it is dismissed. Two
 * kinds come through attachTutorial: the level's own tutorial, begun at the opening, and the bomb
 * hint, which may come on a player's turn when no guide is up. levelGuide is the shared state:
 * while it is set, turns are passed to the guide and no hint can start.
 */
#include "puzzle/scene/GameLayer.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/progress/GuideData.h"
#include "engine/events/EventDispatcher.h"
#include "engine/scene/Director.h"
#include "guide/BombSingleTapGuideLayer.h"
#include "guide/model/LevelGuideData.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/scene/ToolLayer.h"

bool GameLayer::startTutorial(LevelGuideData* progress) {
    if (!progress) return false;
    progress->reset();
    LevelGuideLayer* guide = LevelGuideLayer::create(progress);
    // False tells the caller to go on with boosters and the win streak, so nothing may have been
    // attached by then.
    if (!guide) return false;
    guide->setGoalDelegate(animationLayer->getGoalDelegate());
    guide->stepChangeCallback = [this](LevelGuideStepCfg* step) { toolLayer->onGuideStepChange(step); };
    guide->stepCompleteCallback = [this](LevelGuideStepCfg*, Node* lent) { toolLayer->onGuideStepComplete(lent); };
    guide->toolUseCallback = [this] { toolLayer->hideBlackMask(); };
    toolLayer->setLevelGuide(guide);
    attachTutorial(guide);
    // The game starts before the guide appears, and the caller must not start it a second time.
    startGame();
    guide->showInNode(this);
    return true;
}

void GameLayer::attachTutorial(LevelGuideLayer* guide) {
    levelGuide = guide;
    currentPage->setLevelGuide(guide);
    guide->setTilePageLayer(currentPage);
    // Clears levelGuide first, so the layer no longer holds the guide while the page and the tools
    // tidy up.
    guide->dismissCallback = [this](GuideBase*) {
        levelGuide = nullptr;
        currentPage->guideComplete();
        toolLayer->guideComplete();
    };
}

void GameLayer::onPlayersTurn() {
    if (!levelGuide) return tellAboutBombs();
    if (animationLayer->isCollectElementComplete()) levelGuide->onCollectComplete();
}

// Once, to a player who has known the game since before one tap set a bomb off.
void GameLayer::tellAboutBombs() {
    UserData* user = DataManager::currentUser();
    GuideData* guides = user->getGuideData();
    if (!user->getVideoData()->getIsOldUserBefore1_4_0() || !guides->needHintGuideSingleTapForBomb()) return;
    if (!GuideData::canHintSingleTapLevelID(gameData->getLevelID()) || getSettingLayer()) return;
    const TilePage* tiles = currentPage->getTilePage();
    const std::vector<TilePos> bombs = tiles->getTappableBombs();
    if (bombs.empty()) return;
    auto* news = BombSingleTapGuideLayer::create(gameData->getLevelID(), bombs, tiles->getCurrentRowBegin());
    if (!news) return;

    // Marked and saved before the hint shows, so closing the game in the middle does not lose the
    // mark. The earlier returns leave it unset, and a later turn can try again.
    guides->setIsGuideSingleTapForBomb(true);
    DataManager::saveUserData();
    // The tap that she asks for is to set a bomb off, not to end a move that has begun before.
    Director::sharedInstance()->getEventDispatcher()->cancelTouches();
    currentPage->clearTouchesAndSelects();
    attachTutorial(news);
    news->showInNode(this);
}

void GameLayer::endTutorial() {
    if (levelGuide) levelGuide->end();
}

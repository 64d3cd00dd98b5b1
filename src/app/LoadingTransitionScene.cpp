/*
 * Swaps two scenes beneath a loading cover. Entering shows the cover; once it hides the screen,
 * the old scene is ended, the new one is built from the parameter and entered, and the cover is
 * dismissed. When the cover has gone, the director is given the new scene, and onExit completes
 * the handover. Event dispatch is off from onEnter until onExit.
 */
#include "app/LoadingTransitionScene.h"

#include "app/LoadingLayer.h"
#include "engine/events/EventDispatcher.h"
#include "engine/scene/Director.h"
#include "guide/story/OutsideLayer.h"
#include "home/scene/MainScene.h"
#include "puzzle/scene/GameLayer.h"

namespace {

void resetPlacing(Scene* scene, bool visible) {
    scene->setVisible(visible);
    scene->setPosition(Vec2());
    scene->setScale(1);
    scene->setRotation(0);
}

Scene* homeScene(const SceneParamMain* home) {
    const MainSource source = home->getSourceFrom();
    switch (home->getTargetScene()) {
    case MainSceneType::TreasureRoomFromRooms:
    case MainSceneType::TreasureRoomFromMap:
        return MainScene::treasureRoom(source, false);
    case MainSceneType::MergeMap:
        return MainScene::mergeScene(source);
    case MainSceneType::SnowRoom:
        return MainScene::snowRoom(source);
    default:
        return MainScene::mainRoom(source);
    }
}

}

bool LoadingTransitionScene::init(SceneParam* newParam) {
    if (!Scene::init()) return false;
    param = newParam;
    outgoingScene = Director::sharedInstance()->getRunningScene();
    // With nothing running, an empty scene takes the old one's place. It is entered here so that
    // its later onExit has a matching onEnter.
    if (!outgoingScene) {
        outgoingScene = Scene::create();
        outgoingScene->onEnter();
    }
    sceneOrder();

    loadingLayer = LoadingLayer::create(param);
    loadingLayer->setShowCallback([this](LoadingLayer*) { loadingLayerDidShow(); });
    loadingLayer->setDismissCallback([this](LoadingLayer*) { loadingFinished(); });
    loadingLayer->setVisible(false);
    addChild(loadingLayer);
    return true;
}

void LoadingTransitionScene::onEnter() {
    Scene::onEnter();
    Director::sharedInstance()->getEventDispatcher()->setEnabled(false);
    outgoingScene->onExitTransitionDidStart();
    loadingLayer->show();
}

void LoadingTransitionScene::loadingLayerDidShow() {
    // The old scene must be ended first, so that its resources can go before the new scene asks
    // for its own.
    endOutgoingScene();
    incomingScene = doLoadingScene();
    incomingScene->onEnter();
    incomingScene->setVisible(true);
    loadingLayer->dismiss();
}

void LoadingTransitionScene::endOutgoingScene() {
    resetPlacing(outgoingScene, false);
    outgoingScene->onExit();
    outgoingScene->cleanup();
    // Tells onExit that the old scene has already been ended, so that it is not ended twice.
    outgoingScene = nullptr;
}

Scene* LoadingTransitionScene::doLoadingScene() {
    if (const auto* home = dynamic_cast<SceneParamMain*>(param.get())) return homeScene(home);
    if (const auto* level = dynamic_cast<SceneParamPuzzle*>(param.get())) return GameLayer::scene(level->getGameData());
    if (param && param->getType() == SceneType::Outside) return OutsideLayer::scene();
    // Also reached when param is null, as both casts then fail.
    return Scene::create();
}

void LoadingTransitionScene::loadingFinished() {
    resetPlacing(incomingScene, true);
    // Put off rather than done here, because the cover is still inside its dismiss callback and
    // has yet to hide itself and dismiss the banner.
    scheduleOnce(&LoadingTransitionScene::enterNewScene, 0);
}

void LoadingTransitionScene::enterNewScene(float) { Director::sharedInstance()->replaceScene(incomingScene); }

// When the game ends under the cover, the old scene is still there and the new one is not.
void LoadingTransitionScene::onExit() {
    Scene::onExit();
    // Matches the switching off in onEnter; without it the new scene would receive no touches.
    Director::sharedInstance()->getEventDispatcher()->setEnabled(true);
    if (outgoingScene) endOutgoingScene();
    // The new scene had its onEnter under the cover, so only the end of the transition remains to
    // be reported.
    if (incomingScene) incomingScene->onEnterTransitionDidFinish();
}

#pragma once

#include "app/SceneParam.h"
#include "engine/scene/TransitionScene.h"

class LoadingLayer;

// The change of scene for the long ways: into a level and back, between the home scenes and into the intro. The old
// scene is gone before the new one is built, both under the loading cover, so that their pictures are never held
// together. Nothing takes touches meanwhile.
//
//     Director::sharedInstance()->replaceScene(LoadingTransitionScene::create(SceneParamPuzzle::create(gameData)));
class LoadingTransitionScene : public TransitionScene {
public:
    // Without a parameter it leads to an empty scene.
    static LoadingTransitionScene* create(SceneParam* param) { return make<LoadingTransitionScene>(param); }
    using TransitionScene::init;
    bool init(SceneParam* param);

    void onEnter() override;
    void onExit() override;

protected:
    virtual Scene* doLoadingScene();

private:
    void loadingLayerDidShow();
    void endOutgoingScene();
    void loadingFinished();
    void enterNewScene(float);

    RefPtr<SceneParam> param;
    LoadingLayer* loadingLayer = nullptr;
};

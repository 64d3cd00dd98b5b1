#pragma once

#include "engine/scene/Layer.h"
#include "engine/scene/Scene.h"

// The logo, behind which the game loads its data and starts its services. All that comes later can rely on that.
class SplashLayer : public Layer {
public:
    static Scene* scene();
    static SplashLayer* create() { return make<SplashLayer>(); }
    bool init() override;

    void onEnterTransitionDidFinish() override;

private:
    void loadGame(float);
    static void loadData();
    static void checkAssetLoader();
    static void applySavedLanguage();
    static void startServices();
    static void checkUserGroup();

    static void enterGame();
};

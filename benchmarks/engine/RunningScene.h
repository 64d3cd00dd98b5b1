/*
 * Puts the shared director into a known state with a scene running in it, and resets it at the
 * end.
 */
#pragma once

#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"

// A scene of 1280 × 720 whose frames last one tick each.
class RunningScene {
public:
    static constexpr int kWidth = 1280;
    static constexpr int kHeight = 720;

    RunningScene() {
        director.reset();
        director.setWindowSize({kWidth, kHeight});
        director.setFixedStep(director.getFrameInterval());
        scene = Scene::create();
        director.runScene(scene);
        director.frame();
    }
    ~RunningScene() {
        scene = nullptr;
        director.reset();
    }

    template <class T> T* add(T* node) {
        scene->addChild(node);
        return node;
    }

    // There is one director for the whole program, so a second RunningScene would reset the first
    // one's.
    Director& director = *Director::sharedInstance();
    RefPtr<Scene> scene;
};

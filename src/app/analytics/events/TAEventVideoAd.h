/*
 * Holds what a rewarded video was for and the day's count, both fixed on creation. The level scene
 * is set separately and stays zero for a video without one.
 */
#pragma once

#include "app/analytics/events/TAVideoAdScene.h"
#include "engine/base/Ref.h"

#include <tuple>

enum class LevelScene;

// A rewarded video that paid out.
class TAEventVideoAd : public Ref {
public:
    static TAEventVideoAd* create(TAVideoAdScene scene, int watchedToday) {
        return makeValue<TAEventVideoAd>(scene, watchedToday);
    }
    TAEventVideoAd(TAVideoAdScene scene, int watchedToday) : videoScene(scene), watchedToday(watchedToday) {}

    void setLevelScene(LevelScene scene) { levelScene = scene; }

    auto fields() const { return std::tuple(videoScene, watchedToday, levelScene); }

private:
    TAVideoAdScene videoScene;
    int watchedToday;
    LevelScene levelScene{};
};

/*
 * Gives the tests of the daily features short ways to the player's data and to a dialog in an
 * empty scene. startAlone() starts the game and sets the scene, and open() shows a dialog there
 * and waits for it, so it needs that scene first.
 */
#pragma once

#include "data/daily/DailyData.h"
#include "data/daily/DailyMissionsData.h"
#include "data/daily/SpinData.h"
#include "data/player/rewards/CoinData.h"
#include "engine/scene/Scene.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/home/HomeTest.h"

// The daily features, tried in a scene of their own or from the home screen.
class DailyTest : public HomeTest {
public:
    static DailyData* bonus() { return user()->getDailyData(); }
    static DailyMissionsData* missions() { return user()->getDailyMissionsData(); }
    static SpinData* spins() { return user()->getSpinData(); }

    static void finishMissions(std::initializer_list<MissionID> ids) {
        for (MissionID id : ids) missions()->completeMission(id, 100);
    }

protected:
    void startAlone() {
        start();
        scene = showEmptyScene(*this);
    }
    template <class Alert> Alert* open() {
        Alert::create()->showInNode(scene);
        return await<Alert>();
    }

    // Null until startAlone() or the test itself sets it, and open() does not check.
    Scene* scene = nullptr;
};

/*
 * Reports a finished store video to the analytics: the overload with a name sends a Umeng event
 * and then calls the shorter one, which sends the TA record.
 */
#include "store/VideoReport.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventVideoAd.h"
#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "puzzle/model/kinds/LevelScene.h"

void reportStoreVideo(TAVideoAdScene scene, const std::string& name, int watchedToday) {
    // The name and the count are joined into one value, so "CoinStoreFreeCoin" and 3 give
    // "CoinStoreFreeCoin_3".
    UmengManager::event(
        UmengName::kVideoCompleted,
        UmengManager::Attributes{{UmengName::kVideoCompleted, name + "_" + std::to_string(watchedToday)}});

    reportStoreVideo(scene, watchedToday);
}

void reportStoreVideo(TAVideoAdScene scene, int watchedToday) {
    UserData* user = DataManager::currentUser();
    TAEventVideoAd record(scene, watchedToday);
    // Unfinished main levels win over an open challenge. When neither case holds, no level scene
    // is set on the record.
    if (!user->isCompletedAllMainLevels()) {
        record.setLevelScene(LevelScene::Main);
    } else if (user->getTreasureChallenge()->isOpen()) {
        record.setLevelScene(LevelScene::TreasureChallenge);
    }
    TAManager::videoAdCompleted(&record);
}

/*
 * Adds up a value after each play and compares it with a fixed threshold. The amounts come from
 * remote settings by level and result, and the same calculation looks one level ahead to have an
 * ad ready in time.
 */
#include "data/player/ads/AdData.h"

#include "app/ads/AdManager.h"
#include "app/analytics/FirebaseConfig.h"
#include "data/saves/SavedFields.h"
#include "puzzle/model/play/GameData.h"

namespace {

constexpr int kAdDueValue = 100;

struct Tiers {
    int low = 0;
    int medium = 0;
    int high = 0;
};

Tiers remoteTiers(void (*ask)(int& low, int& medium, int& high)) {
    Tiers tiers;
    ask(tiers.low, tiers.medium, tiers.high);
    return tiers;
}

}

void AdData::describe(SavedFields& fields) { fields.positive("1", interstitialValue); }

// With level limits of 20, 50 and 100, level 60 gets the medium value and level 10 gets 0.
// Treasure challenges take the high value whatever the level.
int AdData::getInterstitialValue(LevelScene scene, int levelID, bool win) {
    const Tiers levels = remoteTiers(FirebaseConfig::getInterstitialAdLevels);
    const Tiers values =
        remoteTiers(win ? FirebaseConfig::getInterstitialAdWinValue : FirebaseConfig::getInterstitialAdFailValue);
    if (scene == LevelScene::TreasureChallenge || levelID >= levels.high) return values.high;
    if (levelID >= levels.medium) return values.medium;
    return levelID >= levels.low ? values.low : 0;
}

void AdData::addInterstitialValue(GameData* play, bool win) {
    if (!play) return;
    const LevelScene scene = play->getLevelScene();
    countUp(interstitialValue, getInterstitialValue(scene, play->getLevelID(), win));
    if (prepared) return;

    const int nextLevel = play->getLevelID() + 1;
    // The result of the next level is unknown, so the larger value counts. At 70, with 20 for a
    // win and 35 for a failure, 105 reaches 100 and the ad is fetched now.
    const int next =
        std::max(getInterstitialValue(scene, nextLevel, true), getInterstitialValue(scene, nextLevel, false));
    if (cappedSum(interstitialValue, next) < kAdDueValue) return;
    prepared = true;
    AdManager::prepareInterstitial();
}

bool AdData::canShowInterstitialAd() const { return interstitialValue >= kAdDueValue; }

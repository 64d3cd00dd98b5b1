#pragma once

#include "data/saves/SavedData.h"

class GameData;
enum class LevelScene;

// Paces the ads between levels: each finished level adds to a value, and at 100 an ad is due.
class AdData : public SavedData {
public:
    static int getInterstitialValue(LevelScene scene, int levelID, bool win);

    // Also has an ad fetched, once in a run, when the next level could make one due.
    void addInterstitialValue(GameData* play, bool win);
    bool canShowInterstitialAd() const;
    void reset() { change(interstitialValue, 0); }

protected:
    void describe(SavedFields& fields) override;

private:
    int interstitialValue = 0;
    bool prepared = false;
};

#pragma once

#include "ui/dialogs/AlertBase.h"

class Armature;
class VideoFlow;

// Hands out the coins for a video in the coin store, and offers to double them for another. They are the player's from
// the moment the dialog is made; collecting only flies them to the counter.
class FreeCoinAlert : public AlertBase {
public:
    static FreeCoinAlert* create() { return make<FreeCoinAlert>(); }

    bool init() override;
    void close() override { collect(); }
    void didShow() override;
    void didDismiss() override;
    void loadResources() override;

private:
    void addButtons();
    void addWatchButton();
    void addChest();
    void updateVideoStatus();
    void grantCoins();
    void rewardWithAdVideoCompleted();
    void reportCoins();

    void collect();
    void didCollectReward();
    void finishCollect();

    VideoFlow* video = nullptr;
    MainSpriteItem* collectButton = nullptr;
    MainSpriteItem* watchButton = nullptr;
    Armature* coinArmature = nullptr;
    int unreportedCoins = 0;
    bool videoCompleted = false;
    // The dialog stays, unseen, until its coins have landed.
    bool collectFinished = true;
    bool dismissFinished = false;
};

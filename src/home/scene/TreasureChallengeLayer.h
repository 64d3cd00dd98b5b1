#pragma once

#include "home/scene/MainLayerBase.h"

class FiniteAction;
class TreasureDoorLayer;
class TreasureRoomLayer;

// The home screen of the treasure challenge. It flies keys and medals in, opens every box that is full, and at the end
// of the season sends the player back to where they came from. The rules are those of TreasureChallenge.
class TreasureChallengeLayer : public MainLayerBase {
public:
    static TreasureChallengeLayer* create(MainSource source, bool behindDoor) {
        return make<TreasureChallengeLayer>(source, behindDoor);
    }
    using MainLayerBase::init;
    bool init(MainSource source, bool behindDoor);

    // For the task that shows what levels have earned. It is told when each of the first three is over.
    void playKeyCollectAnim(int count);
    void playMedalCollectAnim(int count, float wait);
    void openTreasureBox();
    void endTreasureChallenge();

    MainSceneType getSceneType() const override;
    bool isGuiding() const override { return door; }
    void quickPlayAction() override;
    Alert* showLiveStoreAlert(LivesStoreSource source) override;
    void onMainButtonLayerDidPress(MainMenuItem* item) override;

    void onEnter() override;
    bool onTouchBegan(Touch*, Event*) override { return true; }
    void onTouchEnded(Touch* touch, Event* event) override;
    bool onKeyBackAction() override;

private:
    void loadResources() override;
    void onLaunchPopup() override;
    void enterTreasureRoom();
    void didEnterTreasureRoom();

    // It appears at a place, waits a moment and then does its hop.
    Node* flyToken(const char* picture, const Vec2& from, float scale, float wait, FiniteAction* hop,
                   std::function<void()> landed);
    void didCollectMedal();

    // What follows an opened box. The next one may be full as well.
    void bringNextBox();
    void didOpenBoxes();
    void showRoomSelectAlert();
    void showCupChallengeAlert();
    void checkCloseTreasure();
    void goToMainRoomScene();

    // Null once the player is inside.
    TreasureDoorLayer* door = nullptr;
    TreasureRoomLayer* roomLayer = nullptr;
    // From the opening of a box until one stands that is not full yet, and on the way out.
    bool busy = false;
    int flyingMedals = 0;
};

#pragma once

#include "ui/dialogs/Dialog.h"

class FiniteAction;
class GameData;

// Announces a level's goals: a banner drops in, the guide steps in beside it, and a second later both leave again by
// themselves. Every touch makes it hurry a little more.
class LevelGoalAlert : public Dialog {
public:
    static LevelGoalAlert* create(GameData* play) { return make<LevelGoalAlert>(play); }

    using Dialog::init;
    bool init(GameData* play);
    void didShow() override;
    bool onTouchBegan(Touch* touch, Event* event) override;

private:
    void addGoals(const GameData& play);
    void playEntrance() override;
    void playExit() override;
    // In the place of the node's last one.
    void runHurried(Node* node, FiniteAction* action);
    Vec2 getBannerHidingPlace() const;
    Vec2 getGirlHidingPlace() const;

    Sprite* banner = nullptr;
    Sprite* girl = nullptr;
    float speedFactor = 1;
};

#pragma once

#include "ui/buttons/MainMenuItem.h"
#include "ui/words/Resources.h"

class MainItemTime;
class UISpineAnimation;

// The win streak, as the royal or the magic gift, which grows with the player's stage. It is locked until the first
// streak.
class MainStreakWinItem : public MainMenuItem {
public:
    static MainStreakWinItem* create(const Callback& callback) { return make<MainStreakWinItem>(callback); }
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

    bool isDisplayLocked() const { return displayLocked; }
    Vec2 getWorldIconPosition() const;

    // Shows the streak as it stands.
    void playIdleAnim();
    // For the first streak, which is a royal one.
    void playUnlockAnim();
    void playUpdateStageAnim();

private:
    void showLocked();
    void showTimeBox();
    void restHolder();
    void didUpdateStage();

    Resources resources;
    bool displayLocked = false;
    bool stageUpdating = false;
    // Carries gift and time, so that they bounce together from its foot.
    Node* holder = nullptr;
    UISpineAnimation* skeleton = nullptr;
    Node* unlockLabel = nullptr;
    MainItemTime* timeBox = nullptr;
};

#pragma once

#include "ui/dialogs/Dialog.h"

class GameData;
class UISpineAnimation;

// The cheer for a level whose goals have just been met. It leaves by itself, or sooner at a tap.
class LevelCompleteAlert : public Dialog {
public:
    // The play may be null.
    static LevelCompleteAlert* create(GameData* play) { return make<LevelCompleteAlert>(play); }
    using Dialog::init;
    bool init(GameData* play);

    // Called once, when a tap has sent it off.
    std::function<void()> tapCallback;

    void didShow() override;
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    void playEntrance() override;
    void playExit() override;

    UISpineAnimation* girl = nullptr;
    UISpineAnimation* words = nullptr;
};

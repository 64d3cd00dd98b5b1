#pragma once

#include "ui/dialogs/Dialog.h"

class UISpineAnimation;

// Shows what the last level has collected, multiplies it, and flies it to the home screen's bar. It runs by itself.
class CollectTargetAlert : public Dialog {
public:
    static CollectTargetAlert* create() { return make<CollectTargetAlert>(); }
    bool init() override;

    // The items have landed.
    std::function<void()> collectCallback;

    void didShow() override;

private:
    void playEntrance() override;
    void putLightBehindPicture();
    void playDoubleAnim();
    void didPlayDoubleAnim();
    void readyDismiss();
    void playExit() override;
    void didCollect();

    int items = 0;
    int multiplier = 1;
    UISpineAnimation* light = nullptr;
    Sprite* itemSprite = nullptr;
    Node* countLabel = nullptr;
};

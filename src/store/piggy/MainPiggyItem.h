#pragma once

#include "ui/buttons/MainMenuItem.h"
#include "ui/words/Resources.h"
#include "ui/words/Texts.h"

class Sprite;
class UISpineAnimation;

// The piggy bank, over a plate with its coins or, when it is full, the call to open it.
class MainPiggyItem : public MainMenuItem {
public:
    // Null while the bank is not open.
    static MainPiggyItem* create(const Callback& callback) { return make<MainPiggyItem>(callback); }
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

    Vec2 getIconWorldPosition() const;
    // Takes in the coins that the bank has gained since they were last shown.
    void playCollectCoinAnim();
    void startUpdateCoins();
    void stopUpdateCoins();

private:
    void playIdleAnim();
    void playCollect(int firstAnimation, float coinInterval);
    void playCoinEffect(float);
    void runButtonToFullAction();
    void updatingCoins(float delta);
    void addCoins();
    void showButtonOpen();

    Resources resources;
    UISpineAnimation* pig = nullptr;
    Sprite* plate = nullptr;
    // Each is made on first use.
    Node* coinIcon = nullptr;
    Digits* coinLabel = nullptr;
    LabelExt* openLabel = nullptr;
    int shownCoins = 0;
    bool fullShown = false;
    bool collecting = false;
};

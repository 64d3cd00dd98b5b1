#pragma once

#include "ui/buttons/MainSpriteItem.h"

class SkinDataQN;
class SkinPrice;
class Sprite;

// The button at the end of the selector. Its face tells what a press will take: nothing, a video or coins.
class SkinSelectorButton : public MainSpriteItem {
public:
    static SkinSelectorButton* create(const Callback& callback) { return make<SkinSelectorButton>(callback); }

    using MainSpriteItem::init;
    bool init(const Callback& callback) override;

    void readySelectSkin(const SkinDataQN* skin);

private:
    Sprite* face = nullptr;
    SkinPrice* priceBadge = nullptr;
};

#pragma once

#include "engine/controls/MenuItem.h"

class SkinDataQN;
class SkinPrice;
class Sprite;

// One skin in the selector: its icon, on a ground that tells how it is obtained.
class SkinSelectorItem : public MenuItem {
public:
    static SkinSelectorItem* create(const Callback& callback, SkinDataQN* skin) {
        return make<SkinSelectorItem>(callback, skin);
    }

    SkinSelectorItem();
    ~SkinSelectorItem() override;
    using MenuItem::init;
    bool init(const Callback& callback, SkinDataQN* skin);

    void reload(SkinDataQN* skin);
    SkinDataQN* getSkinData() const { return skinData; }

    // As the one that the button would select.
    void select(bool value);
    bool isSelected() const override { return ready; }

private:
    RefPtr<SkinDataQN> skinData;
    bool ready = false;
    Sprite* bgSprite = nullptr;
    Sprite* iconSprite = nullptr;
    Node* giftMark = nullptr;
    Sprite* videoMark = nullptr;
    SkinPrice* coinPrice = nullptr;
};

#pragma once

#include "engine/scene/Node.h"

#include <functional>
#include <vector>

class Menu;
class MenuItem;
class SkinSelectorButton;
class SkinSelectorItem;
class SlotData;
class Sprite;

// The row of a slot's skins. A tap on one makes it the ready skin, which the owner shows in the room; the button at the
// end selects it. What that costs is the owner's business.
class SkinBuildSelector : public Node {
public:
    using SkinCallback = std::function<void(int slotID, int skinID)>;

    static SkinBuildSelector* create(SlotData* slot) { return make<SkinBuildSelector>(slot); }

    SkinBuildSelector();
    ~SkinBuildSelector() override;
    using Node::init;
    bool init(SlotData* slot);

    SkinCallback previewCallback;
    SkinCallback selectCallback;

    void reload(SlotData* slot);
    SlotData* getSlotData() const { return slotData; }
    // A slot without a skin shows the first one on offer, which had to wait for `previewCallback`.
    void checkInitPreview();

    // Both are ignored while it comes or goes; `didShow` cuts the coming short.
    void show();
    void dismiss();
    void didShow();
    bool isShowing() const { return showing; }
    bool isDismissing() const { return dismissing; }
    bool isActive() const { return isVisible() && !showing && !dismissing; }

    void hideSelectButton();
    void showSelectButton();
    void setArrowOffsetX(float x);

    Vec2 getWorldLeftPos() const { return toWorld(leftPos); }
    Vec2 getWorldRightPos() const { return toWorld(rightPos); }
    // Also of items that are left over from a slot with more skins.
    std::vector<Vec2> getWorldAllSkinPos() const;
    Vec2 getWorldButtonPos() const;

private:
    void layOutItems();
    void placeRing(std::size_t index, float x);
    void chooseFirstReadySkin();
    // 1 for a slot above the row, otherwise −1.
    float towardsSlot() const;
    void updateReadySelectSkin();
    void onSelectorItemClicked(MenuItem* sender);
    void onSelectorButtonClicked();
    void didDismiss();

    RefPtr<SlotData> slotData;
    int readySkinID = 0;
    bool needInitPreview = false;
    bool showing = false;
    bool dismissing = false;

    Node* contentNode = nullptr;
    Menu* itemMenu = nullptr;
    std::vector<SkinSelectorItem*> items;
    std::vector<Sprite*> rings;
    SkinSelectorButton* selectButton = nullptr;
    Sprite* arrow = nullptr;
    Vec2 leftPos;
    Vec2 rightPos;
};

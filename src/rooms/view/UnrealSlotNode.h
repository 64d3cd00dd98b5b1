#pragma once

#include "engine/controls/MenuItem.h"
#include "rooms/appearance/SkinPieces.h"

class Menu;
class SlotData;
class SlotIconItem;

// Stands for one slot of a main room, without being a node: it keeps the items of the skin that is shown, and the
// slot's icon.
class UnrealSlotNode : public Ref {
public:
    // The icon goes into the menu when it is first shown.
    UnrealSlotNode(SlotData* slot, Menu* menu, MenuItem::Callback pressCallback);
    ~UnrealSlotNode() override;

    SlotData* getSlotData() const { return slotData; }

    // Only a slot that can be built, or that waits for its first skin, has its icon shown. It cannot be built while a
    // slot before it has no skin yet (`prePending`).
    void showSlotIcon(bool actived, bool unlocked, bool prePending);
    void hideSlotIcon();
    void showSlotIconBrush();
    SlotIconItem* getSlotIconItem() const { return slotIconItem; }

    void addSprite(int itemID, Sprite* sprite);
    void addSpine(int itemID, UISpineAnimation* spine);
    // Otherwise they fade.
    void clearSprite(bool immediately);
    void clearSpine();
    void setSkinVisible(bool visible);
    const ItemSprites& getSkinItemSprite() const { return skinItemSprite; }
    const ItemSpines& getSkinItemSpine() const { return skinItemSpine; }

private:
    void showIconItem();

    RefPtr<SlotData> slotData;
    Menu* menu;
    MenuItem::Callback pressCallback;
    // A tutorial may have borrowed it from the menu.
    RefPtr<SlotIconItem> slotIconItem;
    ItemSprites skinItemSprite;
    ItemSpines skinItemSpine;
};

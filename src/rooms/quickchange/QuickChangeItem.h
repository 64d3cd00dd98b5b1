#pragma once

#include "ui/words/Buttons.h"

class SlotData;

// The button over a slot while skins are changed quickly: a lock until the slot is built, then the mark of its kind,
// with a brush while it has no skin and a count while some of its skins are not the player's.
class QuickChangeItem : public MainSpriteItem {
public:
    static QuickChangeItem* create(const Callback& callback, SlotData* slot) {
        return make<QuickChangeItem>(callback, slot);
    }

    QuickChangeItem();
    ~QuickChangeItem() override;
    using MainSpriteItem::init;
    bool init(const Callback& callback, SlotData* slot);

    SlotData* getSlotData() const { return slotData; }
    void updateStatus();

private:
    const char* faceFrame() const;

    RefPtr<SlotData> slotData;
    Sprite* face = nullptr;
    Node* typeIcon = nullptr;
    Node* hintSprite = nullptr;
    Digits* skinCountLabel = nullptr;
};

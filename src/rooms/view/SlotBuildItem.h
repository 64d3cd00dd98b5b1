#pragma once

#include "ui/buttons/MainSpriteItem.h"

class LabelExt;
class SlotData;
class Sprite;

// The bubble beside a slot's icon that names the slot and its price. A tap on it builds the slot.
class SlotBuildItem : public MainSpriteItem {
public:
    static SlotBuildItem* create(SlotData* slot, const Callback& callback) {
        return make<SlotBuildItem>(slot, callback);
    }

    SlotBuildItem();
    ~SlotBuildItem() override;
    using MainSpriteItem::init;
    bool init(SlotData* slot, const Callback& callback);

    void reload(SlotData* slot);
    SlotData* getSlotData() const { return slotData; }
    // It does for a slot in the upper half of the room.
    bool hangsBelow() const;

private:
    RefPtr<SlotData> slotData;
    Sprite* bgSprite = nullptr;
    LabelExt* nameLabel = nullptr;
    LabelExt* priceLabel = nullptr;
    Sprite* slotTypeSprite = nullptr;
};

#pragma once

#include "rooms/view/SlotIcon.h"

#include <string>

// The icon of a slot in a main room. A brush on it says that the slot is built and waits for a skin.
class SlotIconItem : public SlotIcon {
public:
    static SlotIconItem* create(SlotData* slot, const Callback& callback) { return make<SlotIconItem>(slot, callback); }
    // The mark of the slot's kind.
    static std::string typeFrameOf(const SlotData* slot);

    using SlotIcon::init;
    bool init(SlotData* slot, const Callback& callback);

    void showBrush();
    void hideBrush();

private:
    int getFunds() const override;
    bool needDisplayReminder() override;

    Node* brushSprite = nullptr;
};

/*
 * Puts one button over each slot whose skin can be changed and pops all of them in and out
 * together. The buttons are made once in init and then reused; the menu that holds them is enabled
 * only between showItems and hideItems, which ignore a repeated call. A press hands the button's
 * slot to changeCallback.
 */
#include "rooms/quickchange/QuickChangeLayer.h"

#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "rooms/model/RoomData.h"
#include "rooms/quickchange/QuickChangeItem.h"
#include "ui/words/Words.h"

namespace {

constexpr float kShowDelay = 0.3f, kShowTime = 0.4f;
constexpr float kHideTime = 0.2f, kGoneScale = 0.2f;
constexpr float kHiddenAfter = 0.5f;

// Stopping the old actions first keeps an unfinished fade or zoom from pulling against the next
// one, so a quick show after a hide still starts from a known state.
void reset(QuickChangeItem* item, bool enabled, float scale, std::uint8_t opacity) {
    item->stopAllActions();
    item->setEnabled(enabled);
    item->setScale(scale);
    item->setOpacity(opacity);
}

}

bool QuickChangeLayer::init(RoomData* room) {
    if (!room || !Node::init()) return false;
    menu = putMenu(this);
    menu->setEnabled(false);

    const float scale = DeviceUtil::getMapButtonScaleForPad();
    const auto changeAction = [this](MenuItem* item) {
        if (changeCallback) changeCallback(static_cast<QuickChangeItem*>(item)->getSlotData());
    };
    for (const auto& [slotID, slot] : room->getAllSlots()) {
        if (slotID == SlotData::kFixedSlotID || slot->isSingleNewSkin()) continue;
        items.push_back(put(menu, QuickChangeItem::create(changeAction, slot), {}, {.scale = scale}));
        // Slot positions count from the middle of the window and grow with the same scale as the
        // buttons.
        items.back()->setPosition(fitted(Vec2(layoutWindow())) / 2 + slot->getSlotPosition() * scale);
    }
    return true;
}

void QuickChangeLayer::showItems() {
    if (itemDisplayed) return;
    itemDisplayed = true;
    menu->setEnabled(true);
    const float scale = DeviceUtil::getMapButtonScaleForPad();
    for (QuickChangeItem* item : items) {
        reset(item, true, 0, 0);
        item->updateStatus();
        item->runAction(sequence({delay(kShowDelay), spawn({backOut(scaleTo(kShowTime, scale)), fadeIn(kShowTime)})}));
    }
}

void QuickChangeLayer::hideItems() {
    if (!itemDisplayed) return;
    itemDisplayed = false;
    menu->setEnabled(false);
    const float scale = DeviceUtil::getMapButtonScaleForPad();
    for (QuickChangeItem* item : items) {
        reset(item, false, scale, 255);
        item->runAction(spawn({backIn(scaleTo(kHideTime, scale * kGoneScale)), fadeOut(kHideTime)}));
    }
    // The buttons need 0.2 s to go, so they have faded out by the time the callback comes.
    runAfter(this, kHiddenAfter, [this] { tell(hideItemsCallback); });
}

void QuickChangeLayer::updateAllQuickChangeItems() {
    for (QuickChangeItem* item : items) item->updateStatus();
}

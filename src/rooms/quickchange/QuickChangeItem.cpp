/*
 * Builds a button whose face carries a type icon, a hint and a skin count, then matches them to
 * the state of its slot. The parts are made once in init and afterwards only shown, hidden or
 * changed by updateStatus, which therefore needs a finished init and has to be called again when
 * the slot changes.
 */
#include "rooms/quickchange/QuickChangeItem.h"

#include "rooms/model/SlotData.h"
#include "rooms/view/SlotIconItem.h"
#include "ui/words/Words.h"

namespace {

constexpr Placing kMark{.scale = 0.85f};
constexpr DigitStyle kSkinCount{"MainRoomLayer/QuickChange/SkinNum/", -3, 3};

}

QuickChangeItem::QuickChangeItem() = default;

QuickChangeItem::~QuickChangeItem() = default;

bool QuickChangeItem::init(const Callback& callback, SlotData* slot) {
    // Must come first, since faceFrame() reads the slot.
    slotData = slot;
    face = frame(faceFrame());
    if (!MainSpriteItem::init(face, callback)) return false;
    setOpacityCascading(true);
    typeIcon = put(face, frame(SlotIconItem::typeFrameOf(slot)), {}, kMark);
    hintSprite = put(face, frame("MainRoomLayer/QuickChange/Hint.png"), {63, 60}, kMark);
    skinCountLabel = put(face, digits("", kSkinCount), {0, -96});
    // Sets the visibility of the marks and fills in the count, which was created empty.
    updateStatus();
    return true;
}

const char* QuickChangeItem::faceFrame() const {
    return slotData->isActive() ? "MainRoomLayer/QuickChange/ItemBG.png" : "MainRoomLayer/QuickChange/ItemLock.png";
}

void QuickChangeItem::updateStatus() {
    const bool isBuilt = slotData->isActive();
    const int owned = slotData->getActiveNewSkinCount(), offered = slotData->getNewSkinCount();
    face->setSpriteFrame(faceFrame());
    typeIcon->setVisible(isBuilt);
    // The old skin's id as the selection means that nothing has been chosen yet.
    hintSprite->setVisible(isBuilt && slotData->getSelectSkinID() == SkinCfg::kOldSkinID);
    // With 2 of 3 skins owned the label reads "2 s 3"; at 3 of 3 it is hidden.
    skinCountLabel->setVisible(isBuilt && owned < offered);
    skinCountLabel->setString(std::to_string(owned) + " s " + std::to_string(offered));
}

/*
 * Dresses the common slot icon for a main room, with the slot's type on its face and crowns as the
 * funds. A brush can take the place of the badge; the two share one spot, so a visible brush keeps
 * the badge away.
 */
#include "rooms/view/SlotIconItem.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CrownData.h"
#include "rooms/model/SlotData.h"
#include "rooms/view/RoomSkeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr SlotIcon::Look kLook{.hintFile = RoomSkeletons::SlotItemAni,
                               .hintAnimation = UISpineAnimationID{34},
                               .hintScale = 1.137f,
                               .badgeAt = {73, 73}};

}

std::string SlotIconItem::typeFrameOf(const SlotData* slot) {
    // Type 2 gives MainRoomLayer/SlotType/2.png.
    return "MainRoomLayer/SlotType/" + std::to_string(slot->getSlotType()) + ".png";
}

bool SlotIconItem::init(SlotData* slot, const Callback& callback) {
    Sprite* face = frame("MainRoomLayer/SlotIcon.png");
    put(face, frame(typeFrameOf(slot)));
    return initIcon(slot, face, kLook, callback);
}

void SlotIconItem::showBrush() {
    if (!brushSprite) brushSprite = put(spriteNode, frame("MainRoomLayer/QuickChange/Hint.png"), kLook.badgeAt);
    brushSprite->setVisible(true);
    // Takes away a badge that is already there, as needDisplayReminder() now says no.
    updateReminder(false);
}

void SlotIconItem::hideBrush() {
    if (brushSprite) brushSprite->setVisible(false);
}

int SlotIconItem::getFunds() const { return DataManager::currentUser()->getCrownData()->getCrownReal(); }

bool SlotIconItem::needDisplayReminder() {
    return !(brushSprite && brushSprite->isVisible()) && SlotIcon::needDisplayReminder();
}

/*
 * Builds and refills the bubble that shows a slot's name, price and kind. The slot's height
 * decides the side: at y = 0 or above the bubble hangs under its tip, below that it stands on it.
 * The same object can be given another slot through reload(), which renews picture, anchor and
 * texts.
 */
#include "rooms/view/SlotBuildItem.h"

#include "rooms/StoryText.h"
#include "rooms/model/SlotData.h"
#include "rooms/view/SlotIconItem.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kHangingBubble = "MainRoomLayer/BuildBG_2.png";
constexpr const char* kStandingBubble = "MainRoomLayer/BuildBG_1.png";
constexpr Vec2 kHangingTip{0.5f, 0.94f}, kStandingTip{0.5f, 0.06f};

constexpr Placing kFromCorner{.from = At::BottomLeft};
constexpr TextStyle kName{.size = 53, .color = {255, 253, 238}, .outline = {{183, 60, 0}, 4}, .maxWidth = 358};
constexpr TextStyle kPrice{.font = kNumberFont, .size = 68, .color = {193, 71, 26}};

}

SlotBuildItem::SlotBuildItem() = default;

SlotBuildItem::~SlotBuildItem() = default;

bool SlotBuildItem::init(SlotData* slot, const Callback& callback) {
    // hangsBelow() reads slotData, so this has to come first.
    slotData = slot;
    bgSprite = frame(hangsBelow() ? kHangingBubble : kStandingBubble);
    if (!MainSpriteItem::init(bgSprite, callback)) return false;
    setOpacityCascading(true);
    nameLabel = put(bgSprite, literal("", kName), {412, 236}, kFromCorner);
    priceLabel = put(bgSprite, literal("", kPrice), {460, 124}, kFromCorner);
    slotTypeSprite = put(bgSprite, Sprite::create(), {125, 176}, {.from = At::BottomLeft, .scale = 1.1f});
    put(bgSprite, frame("MainRoomLayer/CrownIcon.png"), {352, 128}, kFromCorner);
    reload(slot);
    return true;
}

bool SlotBuildItem::hangsBelow() const { return slotData->getSlotPosition().y >= 0; }

void SlotBuildItem::reload(SlotData* slot) {
    slotData = slot;
    bgSprite->setSpriteFrame(hangsBelow() ? kHangingBubble : kStandingBubble);
    // The anchor is the bubble's tip, 0.94 of the height when hanging and 0.06 when standing, so
    // the item's position is where the tip points.
    setAnchorPoint(hangsBelow() ? kHangingTip : kStandingTip);
    setSpriteAnchor(getAnchorPoint());

    // The language may have changed since the last time.
    restyle(nameLabel, kName);
    nameLabel->setString(slotName(slot->getBuildingID(), slot->getRoomID(), slot->getID()));
    priceLabel->setString("x" + std::to_string(slot->getPrice()));
    // Type 0 means no mark, and its frame is then not asked for.
    slotTypeSprite->setVisible(slot->getSlotType() != 0);
    if (slotTypeSprite->isVisible()) slotTypeSprite->setSpriteFrame(SlotIconItem::typeFrameOf(slot));
}

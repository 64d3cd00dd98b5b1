/*
 * Keeps what a slot puts on the screen: an icon, made on first need, and the sprites and
 * animations of the shown skin. The icon's look follows from the slot's state, with a brush for a
 * built slot without a new skin and a hint for one that can be built. The skin's pieces are added
 * from outside by item ID and cleared or hidden together.
 */
#include "rooms/view/UnrealSlotNode.h"

#include "engine/actions/Actions.h"
#include "engine/controls/Menu.h"
#include "engine/render/Sprite.h"
#include "rooms/model/SlotData.h"
#include "rooms/view/SlotIconItem.h"
#include "ui/animation/UISpineAnimation.h"

namespace {
constexpr float kSpineRemovalDelay = 0.02f;
}

UnrealSlotNode::UnrealSlotNode(SlotData* slot, Menu* menu, MenuItem::Callback pressCallback)
    : slotData(slot), menu(menu), pressCallback(std::move(pressCallback)) {}

UnrealSlotNode::~UnrealSlotNode() = default;

void UnrealSlotNode::showSlotIcon(bool actived, bool unlocked, bool prePending) {
    if (actived && !slotData->isSingleNewSkin() && slotData->getSelectSkinID() == SkinCfg::kOldSkinID) {
        showIconItem();
        slotIconItem->hideHint();
        slotIconItem->showBrush();
    } else if (!actived && unlocked && !prePending) {
        showIconItem();
        slotIconItem->showHint();
        slotIconItem->hideBrush();
    } else if (slotIconItem) {
        // Hidden at once, without the shrinking of disappear().
        slotIconItem->setVisible(false);
    }
}

void UnrealSlotNode::showIconItem() {
    if (!slotIconItem) {
        slotIconItem = SlotIconItem::create(slotData, pressCallback);
        slotIconItem->setPosition(slotData->getSlotPosition());
        slotIconItem->setTag(slotData->getID());
        // Starts at the resting scale, so the first appear() only fades it in.
        slotIconItem->setScale(SlotIcon::restScale());
        menu->addChild(slotIconItem);
    } else if (slotIconItem->isVisible()) {
        // An icon in view stays as it is; appear() would start from opacity 0 again.
        return;
    }
    slotIconItem->appear();
}

void UnrealSlotNode::hideSlotIcon() {
    if (slotIconItem) slotIconItem->disappear();
}

void UnrealSlotNode::showSlotIconBrush() {
    if (slotIconItem) slotIconItem->showBrush();
}

void UnrealSlotNode::addSprite(int itemID, Sprite* sprite) { skinItemSprite.set(itemID, sprite); }

void UnrealSlotNode::addSpine(int itemID, UISpineAnimation* spine) { skinItemSpine.set(itemID, spine); }

void UnrealSlotNode::clearSprite(bool immediately) {
    for (const auto& [itemID, sprite] : skinItemSprite) {
        if (immediately) {
            sprite->removeFromParent();
        } else {
            sprite->runAction(sequence({fadeOut(kSkinFadeTime), removeSelf()}));
        }
    }
    // Fading sprites are let go here already and take themselves off their parent when the fade
    // ends.
    skinItemSprite.clear();
}

void UnrealSlotNode::clearSpine() {
    // Out of sight at once, removed 0.02 s later.
    for (const auto& [itemID, spine] : skinItemSpine)
        spine->runAction(sequence({hide(), delay(kSpineRemovalDelay), removeSelf()}));
    skinItemSpine.clear();
}

void UnrealSlotNode::setSkinVisible(bool visible) {
    for (const auto& [itemID, sprite] : skinItemSprite) sprite->setVisible(visible);
    for (const auto& [itemID, spine] : skinItemSpine) spine->setVisible(visible);
}

/*
 * Runs the life of a slot's icon: it appears, may glow and wear a badge, and disappears. The hint
 * drives both glow and badge, because needDisplayReminder() returns the flag that setHint()
 * stores. Subclasses supply the face and the funds to compare with.
 */
#include "rooms/view/SlotIcon.h"

#include "rooms/model/SlotData.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr float kMoveTime = 0.2f;
constexpr float kGoneScale = 0.3f;
constexpr float kBadgeScale = 0.9f;

}

// A third of the way from 1 towards the building scale: 0.7 gives (0.7 + 2) / 3 = 0.9.
float SlotIcon::restScale() { return (DeviceUtil::getStoryBuildingScale() + 2) / 3; }

SlotIcon::SlotIcon() = default;

SlotIcon::~SlotIcon() = default;

bool SlotIcon::initIcon(SlotData* slot, Node* face, const Look& newLook, const Callback& callback) {
    slotData = slot;
    look = newLook;
    setOpacityCascading(true);
    return MainReminderItem::init(face, callback);
}

Vec2 SlotIcon::getIconWorldPosition() const { return toWorld(pointIn(this, {})); }

void SlotIcon::appear() {
    setVisible(true);
    setEnabled(true);
    setOpacity(0);
    // Grows from the scale that disappear() left, 0.3 of the resting one.
    runAction(spawn({backOut(scaleTo(kMoveTime, restScale())), fadeIn(kMoveTime)}));
}

void SlotIcon::disappear() {
    setEnabled(false);
    if (isVisible())
        runAction(
            sequence({spawn({backIn(scaleTo(kMoveTime, restScale() * kGoneScale)), fadeOut(kMoveTime)}), hide()}));
    hideHint();
}

// Funds equal to the price are enough.
void SlotIcon::showHint() { setHint(slotData->getPrice() <= getFunds()); }

void SlotIcon::setHint(bool shown) {
    hintShown = shown;
    if (shown && !hintAnimation) {
        hintAnimation = putSkeleton(this, look.hintFile, {}, {.z = -1, .scale = look.hintScale});
    }
    if (hintAnimation) {
        hintAnimation->setVisible(shown);
        if (shown) hintAnimation->setAnimation(look.hintAnimation, true);
    }
    // After hintShown has been set, since the badge follows it.
    updateReminder(false);
}

void SlotIcon::createReminderNode() {
    MainReminderItem::createReminderNode();
    if (reminderNode) reminderNode->setScale(kBadgeScale);
}

Vec2 SlotIcon::getReminderPosition() { return pointIn(this, look.badgeAt); }

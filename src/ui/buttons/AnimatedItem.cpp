/*
 * Runs a home button whose picture is one skeletal animation, switching it between a locked and an
 * open state. Initialisation makes an empty group of the look's size the button's picture and
 * hangs the skeleton in it; after that the looped animation, the locked flag and the level label
 * change together. Unlocking plays once and then goes down the same path as a button that was open
 * from the start, which also refreshes the badge.
 */
#include "ui/buttons/AnimatedItem.h"

#include "app/sound/SoundManager.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/buttons/ItemParts.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <utility>

bool AnimatedItem::initAnimated(Type type, const Look& value, const Callback& callback) {
    // The base class makes the group the sprite node, so it must run before the skeleton can be
    // put there.
    if (!MainMenuItem::init(type, group(value.size), callback)) return false;
    // Only the address is kept, so the look must outlive the button.
    look = &value;
    resources.load({.spines = {look->file}});
    skeleton = putSkeleton(spriteNode, look->file, look->at);
    return true;
}

void AnimatedItem::showOpenOrLocked(bool isOpen) {
    if (isOpen) {
        playIdle();
        return updateReminder(false);
    }
    playLocked();
    showUnlockLabel();
}

Vec2 AnimatedItem::getWorldIconPosition() const { return worldMiddleOf(this); }

void AnimatedItem::showUnlockLabel() {
    if (!unlockLabel)
        unlockLabel = put(spriteNode, unlockLevelLabel(look->unlockLevel, look->labelSize), look->labelAt, {.z = 1});
    unlockLabel->setVisible(true);
}

void AnimatedItem::hideUnlockLabel() { setVisibleIfAny(unlockLabel, false); }

void AnimatedItem::removeUnlockLabel() {
    // The pointer is cleared along with the label, so a later showUnlockLabel makes a new one.
    if (unlockLabel) std::exchange(unlockLabel, nullptr)->removeFromParent();
}

void AnimatedItem::play(UISpineAnimationID loop) { keepLooping(skeleton, loop); }

void AnimatedItem::playLocked() {
    if (!skeleton) return;
    displayLocked = true;
    play(look->locked);
}

float AnimatedItem::playAndThen(UISpineAnimationID animation, std::function<void()> then, int actionTag) {
    const float length = playOnce(skeleton, animation);
    if (length > 0) {
        // The wait is an action of the button itself, and the tag lets a caller find it again.
        runAfter(this, length, std::move(then))->setTag(actionTag);
    } else {
        then();
    }
    return length;
}

float AnimatedItem::playUnlock() {
    if (!skeleton || !displayLocked) return 0;
    // Cleared before the animation starts, so a second call while it plays returns 0 and does not
    // repeat the sound.
    displayLocked = false;
    SoundManager::playEffect(SoundEffect::Chain);
    removeUnlockLabel();
    return playAndThen(look->unlock, [this] { showOpenOrLocked(true); });
}

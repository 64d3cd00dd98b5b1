/*
 * Keeps the countdown of a button and plays the change from locked to open. A subclass gives the
 * end date through updateTime, which leads to showCountdown.
 */
#include "events/competitive/MainContestItem.h"

#include "app/sound/SoundManager.h"
#include "events/EventSkeletons.h"
#include "ui/buttons/ItemParts.h"
#include "ui/buttons/MainItemTime.h"
#include "ui/words/Words.h"

#include <utility>

namespace {

// The level gives way to the countdown at the top of the bounce.
constexpr float kSwapTime = 0.26f;

FiniteAction* bounceUp() { return sequence({scaleTo(0.17f, 1.09f, 0.86f), sineOut(scaleTo(0.13f, 0.94f, 1.18f))}); }

}

bool MainContestItem::initContest(Type type, const Look& contestLook, const Spot& timeAt, UISpineAnimationID sparks,
                                  const Callback& callback) {
    // Both are stored before the button is built, so that they are ready for whatever initAnimated
    // calls.
    countdownAt = timeAt;
    unlockEffect = sparks;
    return initAnimated(type, contestLook, callback);
}

void MainContestItem::showCountdown(double endDate) {
    // Made on the first call only; later calls just change its date.
    if (!countdown)
        countdown = put(spriteNode, MainItemTime::createNoBG(endDate), countdownAt, {.anchor = At::Bottom, .z = 2});
    countdown->setEndDateAndUpdate(endDate);
}

void MainContestItem::playAnimationUnlock() {
    // Clears the lock at once, so a second call does nothing.
    if (!std::exchange(displayLocked, false)) return;
    SoundManager::playEffect(SoundEffect::GeneratorElement);
    playAndThen(look->unlock, [this] { playIdle(); });
    if (Node* label = std::exchange(unlockLabel, nullptr))
        label->runAction(spawn({bounceUp(), sequence({delay(kSwapTime), removeSelf()})}));

    // Must have led to showCountdown by the time it returns, because the next line uses the
    // countdown without a test.
    updateTime();
    countdown->setVisible(false);
    countdown->runAction(spawn(
        {sequence({bounceUp(), squashes({{0.13f, 1.04f, 0.96f}, {0.14f, 1}})}), sequence({delay(kSwapTime), show()})}));
    Flourish{EventSkeletons::MainDungeonQuestItemAni, unlockEffect, look->at}.playIn(spriteNode);
}

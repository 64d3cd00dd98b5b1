/*
 * Shows the cup's button in the menu: the picture of the displayed cup inside a progress ring,
 * with a countdown and a reminder for a full, unclaimed cup. All values are read from the current
 * user's TreasureChallenge when they are needed. notifyProgressUpdated posts an event that lets
 * the item refresh ring and picture at once, while playCupHitAnim moves the ring with an
 * animation. Both go through updateProgress, which syncs the displayed number before it reads the
 * percent.
 */
#include "events/rooms/cup/CupChallengeItem.h"

#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "engine/render/ProgressTimer.h"
#include "framework/core/QNNumber.h"
#include "framework/core/events/QNEventCenter.h"
#include "ui/buttons/ItemParts.h"
#include "ui/buttons/MainItemTime.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

#include <algorithm>

using quarn2d::QNNumber;

namespace {

constexpr const char* kRing = "TreasureLayer/CupProgress.webp";
constexpr float kRingStart = 12.6f;
constexpr float kRingEnd = 86.2f;
constexpr int kHitTag = 1001;

constexpr TextStyle kInk{.color = {177, 50, 28}, .shadow = {{255, 226, 41}, {2, -2}}};
constexpr Spot kTextAt{-2, -1.5f};
constexpr ItemTimeLook kTime{.plate = "TreasureRoomLayer/CupTimeBG.png",
                             .digits = nullptr,
                             .number = kInk.sized(43).inFont(kNumberFont),
                             .clockAt = kTextAt,
                             .daysAt = kTextAt,
                             .countY = 0,
                             .unit = kInk.sized(Fit(45, Zh(38), (Zht | Ja | Ko | Vi)(39))),
                             .unitY = 0,
                             .hoursGap = Fit(14, (Chinese | Ja)(2)),
                             .daysWidth = 188,
                             .finished = kInk.sized(Fit(45, Ru(28), (Pt | Es | It)(37), Vi(32), Tr(34), Th(39))),
                             .finishedAt = kTextAt};
constexpr Spot kTimeAt{0, -74};

TreasureChallenge* challenge() { return DataManager::currentUser()->getTreasureChallenge(); }

// An expired challenge gives 0 instead of its stored end. The function itself is also passed to
// the countdown, which can so ask again later.
double endDate() { return challenge()->isExpired() ? 0 : challenge()->getEndDate(); }

// Level 3 gives TreasureRoomLayer/Cup3.png.
std::string cupFrame() {
    return "TreasureRoomLayer/Cup" + std::to_string(static_cast<int>(challenge()->getCupLevelDisplay())) + ".png";
}

}

bool CupChallengeItem::init(const Callback& callback) {
    if (!MainMenuItem::init(Type::CupChallenge, frame("TreasureRoomLayer/CupBG.png"), callback)) return false;
    markPlace(this, Place::Cup);
    resources.load({.dropOnly = {kRing}});
    // Turned round, so that it starts at its foot.
    progressRing = put(spriteNode, ProgressTimer::create(picture(kRing)), {}, {.scale = -1});
    // The displayed number is not synced here, so the ring opens where the display stands and a
    // later updateProgress can still animate the difference.
    progressRing->setPercent(getDisplayPercent(challenge()->getCupItemDisplayPercent()));
    cupSprite = put(spriteNode, frame(cupFrame()));
    cupSprite->runAction(repeatForever(sequence({shine(2, true), delay(4)})));
    if (MainItemTime* time = put(spriteNode, MainItemTime::create(endDate(), kTime), kTimeAt)) time->follow(endDate);
    updateReminder(false);
    listen(this, kEventProgressUpdated, [this] {
        updateProgress(false);
        updateCupSprite();
    });
    return true;
}

void CupChallengeItem::notifyProgressUpdated() {
    quarn2d::QNEventCenter::sharedInstance()->postEvent(kEventProgressUpdated);
}

// Maps 0 to 100 onto the part of the ring that can be seen: 50 gives 12.6 + 50 * 73.6 / 100 =
// 49.4. A percent of 120 would give 100.92 and is held at 86.2.
float CupChallengeItem::getDisplayPercent(float percent) {
    return std::clamp(kRingStart + percent * (kRingEnd - kRingStart) / 100, kRingStart, kRingEnd);
}

void CupChallengeItem::updateProgress(bool animated) {
    challenge()->sysCupItemDisplayNum();
    const float percent = getDisplayPercent(challenge()->getCupItemDisplayPercent());
    if (QNNumber::isFloatEqual(percent, progressRing->getPercent())) return;
    if (animated) {
        // The reminder waits for the end of the movement, so that it does not appear before the
        // ring is full.
        progressRing->runAction(sequence({progressTo(0.5f, percent), call([this] { updateReminder(false); })}));
    } else {
        progressRing->setPercent(percent);
        updateReminder(false);
    }
}

void CupChallengeItem::updateCupSprite() { cupSprite->setSpriteFrame(cupFrame()); }

void CupChallengeItem::playCupHitAnim() {
    // A medal that lands during the 0.16 seconds of a squash starts nothing new. The ring is not
    // left behind by this, since updateProgress takes its target from the challenge and does not
    // count hits.
    if (cupSprite->getActionByTag(kHitTag)) return;
    cupSprite->setScale(1);
    cupSprite->runAction(squashes({{0.06f, 0.9f}, {0.1f, 1}}))->setTag(kHitTag);
    updateProgress(true);
}

bool CupChallengeItem::needDisplayReminder() {
    const float percent = challenge()->getCupItemDisplayPercent();
    // The second test lets a percent through that rounding has left just under 100. A claimed cup
    // no longer reminds.
    return (percent >= 100 || QNNumber::isFloatEqual(percent, 100)) && !challenge()->isClaimedCupReward();
}

Vec2 CupChallengeItem::getReminderPosition() { return pointIn(spriteNode, {-30, -52}, {.from = At::TopRight}); }

/*
 * Pops up a picture with the number of collected items, multiplies the number if the multiplier is
 * 2 or more, and flies the picture to the target's place. The steps call each other without a
 * touch: didShow goes to readyDismiss, either directly or by way of the badge and
 * didPlayDoubleAnim, and playExit follows from the dismissal. The picture carries the count and,
 * after the entrance, the light, so both travel with it.
 */
#include "events/collect/CollectTargetAlert.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "events/EventSkeletons.h"
#include "rewards/flights/CoinShower.h"
#include "rewards/flights/FlightParts.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/places/Places.h"
#include "ui/util/BezierUtil.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

// Also the moment when the light changes its parent, so the two stay in step.
constexpr float kEntranceTime = 0.67f;
constexpr Frame kFrame{.scale = DeviceUtil::getAlertScaleForPad,
                       .silent = true,
                       .ownEntrance = {.time = kEntranceTime},
                       .ownExit = {.time = Frame::kByHand, .shadowTime = 0.33f}};

constexpr UISpineAnimationID kCoinUpdate{107};
constexpr UISpineAnimationID kLightShow{109};
constexpr UISpineAnimationID kLightIdle{110};
// Shared by the plain and the multiplied count, so that the second appears just where the first
// was.
constexpr Spot kCountAt{130, -120};
constexpr float kCountSpacing = -20;
constexpr Vec2 kBadgeAt(354, -6.6f);
constexpr float kFactorWidth = 136;
// From the picture to the icon on the bar.
constexpr float kEndScale = 154.0f / 363;

// One leg of the badge's hop, counted from the end of the leg before it.
struct Step {
    Vec2 way;
    float time;
};
// The legs add up to (-224, -63.2) in 0.33 seconds. The badge starts at x = 354 and so ends at
// 130, the x of the count.
constexpr Step kHopOntoCount[] = {{{-1.2f, 8.3f}, 0.03f},    {{-4.8f, 17.7f}, 0.03f},   {{-13, 26}, 0.04f},
                                  {{-26, 29.6f}, 0.03f},     {{-45, 21}, 0.03f},        {{-54.8f, -10.4f}, 0.04f},
                                  {{-41.7f, -43.4f}, 0.03f}, {{-22.9f, -50.8f}, 0.03f}, {{-10.9f, -40.5f}, 0.04f},
                                  {{-3.7f, -20.7f}, 0.03f}};

// Factors are relative to the frame's scale, so 1, 1 brings the picture to its size at rest on a
// pad too.
FiniteAction* squash(float time, float x, float y) { return scaleTo(time, x * kFrame.scale(), y * kFrame.scale()); }

}

bool CollectTargetAlert::init() {
    resources.load({.sheets = {"Alert/CollectTargetAlert/CollectTargetAlert"},
                    .spines = {EventSkeletons::CollectProgressAni, EventSkeletons::CupChallengeAni},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
    if (!initFrame(kFrame)) return false;
    const TreasureCollect* event = DataManager::currentUser()->getTreasureCollect();
    items = event->getLevelRewardNumDisplay();
    multiplier = event->getLevelRewardMultiplyDisplay();

    const float scale = alertContainerScale();
    const bool isOfGems = event->isOfGems();
    itemSprite = put(this, frame(isOfGems ? "CollectTargetAlert/Red.png" : "CollectTargetAlert/Single.png"), {},
                     {.z = 1, .scale = scale});
    countLabel = put(itemSprite, digits(items, {"CollectTargetAlert/Num/", kCountSpacing}), kCountAt);
    // A child of the dialog for now, since the picture starts at scale 0 and would shrink the
    // light with it. That is why the offset is scaled here by hand.
    light = putSkeleton(this, EventSkeletons::CollectProgressAni, Vec2(10, -50) * scale, {.scale = scale});
    return true;
}

void CollectTargetAlert::playEntrance() {
    shadowLayer->setOpacity(0);
    // The opacity is a fraction and the action wants a byte: 0.6 becomes 153.
    shadowLayer->runAction(sineIn(fadeTo(0.33f, static_cast<std::uint8_t>(alertShadowOpacity() * 255))));
    if (light) {
        light->setAnimation(kLightShow, false);
        runAfter(this, kEntranceTime, [this] { putLightBehindPicture(); });
    }
    itemSprite->setScale(0);
    itemSprite->runAction(sequence({sineOut(squash(0.16f, 1.3f, 1.3f)), sineOut(squash(0.1f, 0.96f, 0.96f)),
                                    sineInOut(squash(0.1f, 1.05f, 1.05f)), sineInOut(squash(0.07f, 1, 1))}));
    SoundManager::playEffect(SoundEffect::UnlockRoom);
}

void CollectTargetAlert::putLightBehindPicture() {
    // Keeps the light alive between its two parents. Removing it without cleanup leaves its state
    // untouched.
    const RefPtr<UISpineAnimation> held(light);
    light->removeFromParentAndCleanup(false);
    // The picture brings its own scale to its children, so the light's must go back to 1 or it
    // would count twice.
    light->setScale(1);
    put(itemSprite, light, {20, -50}, {.z = -1})->setAnimation(kLightIdle, true);
}

// The base's didShow is put off until readyDismiss, after the badge has played.
void CollectTargetAlert::didShow() { multiplier < 2 ? readyDismiss() : playDoubleAnim(); }

void CollectTargetAlert::playDoubleAnim() {
    const float scale = alertContainerScale();
    Sprite* badge = put(this, frame("CollectTargetAlert/DoubleBG.png"), kBadgeAt * scale, {.z = 2, .scale = 0});
    Node* factor = digits("x" + std::to_string(multiplier), {"CollectTargetAlert/DoubleNum/", -18});
    // A long factor is shrunk to the width that the badge has for it.
    shrinkTo(put(badge, factor, {0, 122}, {.from = At::Bottom}), kFactorWidth);

    std::vector<FiniteAction*> hop{delay(0.5f)};
    for (const auto& [way, time] : kHopOntoCount) hop.push_back(moveBy(time, fitted(way) * scale));
    // The removal stands last, as it takes away the node that runs this sequence.
    hop.insert(hop.end(), {call([this] { didPlayDoubleAnim(); }), removeSelf()});
    fadeInAfter(badge, 0, 0.1f);
    // Runs beside the hop. The squashes up to the delay take 0.5 seconds, as long as the hop
    // waits, and the last two take the 0.33 of its legs. Both end at 0.83, so change them
    // together.
    badge->runAction(
        sequence({sineOut(squash(0.06f, 0.656f, 0.984f)), sineInOut(squash(0.1f, 1.066f, 0.82f)),
                  sineOut(squash(0.14f, 0.779f, 0.861f)), sineOut(squash(0.16f, 0.82f, 0.82f)), delay(0.04f),
                  sineIn(squash(0.16f, 0.984f, 0.779f)), sineIn(squash(0.17f, 0.82f, 0.82f))}));
    badge->runAction(sequence(hop));
    // The picture gives way 0.03 seconds before the badge lands on it.
    itemSprite->runAction(sequence({delay(0.8f), sineOut(squash(0.07f, 1.1f, 0.95f)), sineIn(squash(0.07f, 1, 1))}));
}

void CollectTargetAlert::didPlayDoubleAnim() {
    SoundManager::playEffect(SoundEffect::Chain);
    countLabel->removeFromParent();
    // The digits are pictures from another folder, so the label is replaced and not restyled: 7
    // items with a multiplier of 3 turn into a green 21.
    countLabel = put(itemSprite, digits(items * multiplier, {"CollectTargetAlert/GreenNum/", kCountSpacing}), kCountAt);
    if (UISpineAnimation* flash = putSkeleton(countLabel, EventSkeletons::CupChallengeAni))
        flash->setAnimation(kCoinUpdate, false);
    runAfter(this, 0.3f, [this] { readyDismiss(); });
}

void CollectTargetAlert::readyDismiss() {
    Dialog::didShow();
    dismiss();
}

void CollectTargetAlert::playExit() {
    if (light) light->runAction(fadeOut(0.33f));
    countLabel->runAction(fadeOut(0.5f));

    const Vec2 from = itemSprite->getPosition();
    const Vec2 to = toNode(placeOf(Place::CollectTarget));
    const Vec2 first(to.x, from.y);
    // Pulls the curve out to the left of the goal. If fitted(400) is 400, a flight from (600,
    // 1000) to (200, 1800) has the control points (200, 1000) and (-200, 1400).
    const Vec2 second(to.x - fitted(400), (from.y + to.y) / 2);
    const float time = flightTimeToCounter(BezierUtil::getBezierLength(from, first, second, to));
    // A squash that still ran would fight the scaling of the flight.
    itemSprite->stopAllActions();
    itemSprite->runAction(sequence({spawn({sineIn(bezierTo(time, first, second, to)),
                                           scaleTo(time, DeviceUtil::getMapButtonScaleForPad() * kEndScale)}),
                                    call([this] { didCollect(); }), hide()}));
    // Half a second after the landing, which leaves the explosion time to show. The picture is
    // only hidden until then.
    runAfter(this, time + 0.5f, [this] { didDismiss(); });
}

void CollectTargetAlert::didCollect() {
    showExplodeWhenCollected(itemSprite);
    SoundManager::playEffect(SoundEffect::Prop);
    // The listener hears of the landing before the dialog is dismissed, so the bar can react while
    // the explosion plays.
    tell(collectCallback);
}

/*
 * Runs a gift box dialog as a small state machine: closed, breaking, open. Taps and close requests
 * both end in close(), which breaks a closed box, does nothing while it breaks, and leaves once it
 * is open. The reward nodes are built at the start but stay hidden until the box breaks. On the
 * way out the same nodes fly off, then claimAllRewardsCallback is told, and after that the
 * dismissal is finished.
 */
#include "offers/valentine/ValentineOpenAlert.h"

#include "app/sound/SoundManager.h"
#include "data/offers/holiday/HolidayItems.h"
#include "data/offers/holiday/ValentineOfferBoxConfig.h"
#include "engine/base/Tell.h"
#include "offers/OfferParts.h"
#include "offers/OfferRewards.h"
#include "offers/OfferSkeletons.h"
#include "rewards/flights/RewardFlight.h"
#include "rewards/nodes/RewardNode.h"
#include "store/Unwrapping.h"
#include "ui/animation/Figures.h"
#include "ui/places/Places.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

// The exit has no fixed length because it depends on the reward flights, so playExit has to call
// didDismiss itself.
constexpr Frame kFrame{.scale = DeviceUtil::getLevelBeginScaleForPad,
                       .zOrder = 2010,
                       .silent = true,
                       .ownEntrance = {.time = 0.7f, .shadowTime = 0.5f},
                       .ownExit = {.time = Frame::kByHand, .shadowTime = 0.5f}};
constexpr Spot kBoxAt{20, -26.5f};
constexpr RewardRows kRows{.upper = 200, .lower = -200};

constexpr UISpineAnimationID kLightIdle{237};
constexpr UISpineAnimationID kLightShow{238};
constexpr UISpineAnimationID kBoxIdle{239};
constexpr UISpineAnimationID kBoxOpen{240};
constexpr UISpineAnimationID kBoxShow{241};

constexpr float kBreakTime = 1;
constexpr float kAfterglow = 1;

}

ValentineOpenAlert::ValentineOpenAlert() = default;
ValentineOpenAlert::~ValentineOpenAlert() = default;

bool ValentineOpenAlert::init(ValentineOfferBoxConfig* box, bool showAvatar) {
    if (!box || !initFrame(kFrame)) return false;
    resources.load({.sheets = {"Alert/RewardsAlert/RewardsAlert"},
                    .spines = {OfferSkeletons::ValentineBoxAni, OfferSkeletons::ValentineLightAni},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
    titleLabel = Unwrapping::putTitle(container);
    boxAnimation = putSkeleton(container, OfferSkeletons::ValentineBoxAni, kBoxAt);
    lightAnimation = putSkeleton(container, OfferSkeletons::ValentineLightAni, kBoxAt, {.z = -1});
    addRewards(box, showAvatar);
    tapLabel = Unwrapping::putHint(this);
    return true;
}

void ValentineOpenAlert::addRewards(const ValentineOfferBoxConfig* box, bool showAvatar) {
    // Avatar nodes go in first and so take the first places. The count must include their places
    // too: three rewards with the avatar are laid out as 3 + kAvatarKitPlaces.
    if (showAvatar) rewardNodes = avatarKitNodes(kValentineItems);
    for (Reward* reward : box->getRewards()) rewardNodes.append(RewardNode::create(reward));
    const int count = static_cast<int>(box->getRewards().size()) + (showAvatar ? kAvatarKitPlaces : 0);
    rewardsNode = put(this, group(), {0, -20}, {.scale = 0});
    rewardsNode->setVisible(false);
    int index = 0;
    for (RewardNode* node : rewardNodes) put(rewardsNode, node, kRows.placeOf(index++, count));
}

void ValentineOpenAlert::playEntrance() {
    SoundManager::playEffect(SoundEffect::CrownUse);
    playThenLoop(lightAnimation, kLightShow, kLightIdle);
    dropBox();
    Unwrapping::loopTapToOpen(tapLabel);
}

// Its light comes down with it.
void ValentineOpenAlert::dropBox() {
    // The box starts 400 above its rest, rises to 500 in 0.23 s and falls to rest in another 0.23
    // s, so it lands after 0.46 s.
    const Vec2 rest = pointIn(container, kBoxAt);
    for (UISpineAnimation* part : {boxAnimation, lightAnimation}) {
        if (!part) continue;
        part->setPosition(rest + fitted(0, 400));
        part->runAction(sequence({sineOut(moveTo(0.23f, rest + fitted(0, 500))), sineIn(moveTo(0.23f, rest))}));
    }
    runAfterAnimation(this, playOnce(boxAnimation, kBoxShow), [this] {
        // A tap may break the box before its show animation ends. Without this check the idle loop
        // would then replace the opening.
        if (state == Box::Closed) playLoop(boxAnimation, kBoxIdle);
    });
}

void ValentineOpenAlert::close() {
    // Breaking sets the state to Breaking, so the next line returns within the same call. One tap
    // therefore cannot both open the box and leave.
    if (state == Box::Closed) breakValentineBox();
    if (state != Box::Open || isMoving()) return;
    getParentAlert() ? popAlert(Animation::Pop, Animation::Pop) : leave(Bar::ShownAfter);
}

void ValentineOpenAlert::breakValentineBox() {
    state = Box::Breaking;
    playOnce(boxAnimation, kBoxOpen);
    Unwrapping::reveal(titleLabel, 0.5f);
    Unwrapping::hideHint(tapLabel);
    // The rewards wait 0.5 s, then grow for 0.3 s and settle for 0.2 s. That adds up to
    // kBreakTime, so the box counts as open just as they come to rest.
    rewardsNode->runAction(sequence({delay(0.5f), show(), call([] {
                                         SoundManager::playEffect(SoundEffect::UnlockRoom);
                                         SoundManager::playMatchVibration();
                                     }),
                                     sineInOut(scaleTo(0.3f, 1.1f)), sineInOut(scaleTo(0.2f, 1))}));
    runAfter(this, kBreakTime, [this] {
        state = Box::Open;
        Unwrapping::showHint(tapLabel, "Common.TapToClaim");
    });
}

void ValentineOpenAlert::dismiss(Animation style) {
    if (state != Box::Breaking) Dialog::dismiss(style);
}

void ValentineOpenAlert::playExit() {
    const float time = flyRewards(this, rewardNodes, kFromDialog);
    fadeAway({lightAnimation, titleLabel, tapLabel}, 0.2f);
    // With a flight time of 1.5 s the callback runs at 1.5 s and didDismiss at 2.5 s.
    runAfter(this, time, [this] { tell(claimAllRewardsCallback, this); });
    runAfter(this, time + kAfterglow, [this] { didDismiss(); });
}

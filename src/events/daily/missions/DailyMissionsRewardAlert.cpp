/*
 * Merges the rewards of the given boxes, adds them to the user and saves, all while the dialog is
 * being built; what follows is display. With exactly one box a video button is offered, and a
 * watched video adds the same rewards a second time. A tap outside that button closes the dialog.
 * The exit then sends the rewards flying, reports the coins, tells the listener and finally
 * dismisses the dialog itself.
 */
#include "events/daily/missions/DailyMissionsRewardAlert.h"

#include "app/ads/AdManager.h"
#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventVideoAd.h"
#include "app/sound/SoundManager.h"
#include "data/Amounts.h"
#include "data/DataManager.h"
#include "data/Lists.h"
#include "data/daily/DailyMissionBoxData.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "engine/events/Touch.h"
#include "events/EventSkeletons.h"
#include "events/daily/FaceButton.h"
#include "framework/presentation/actions/QNActionCommon.h"
#include "rewards/flights/RewardFlight.h"
#include "rewards/nodes/RewardNode.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

// The exit time is left to be ended by hand, because it depends on how long the rewards fly;
// playExit must therefore reach didDismiss.
constexpr Frame kFrame{
    .shadow = 0.85f,
    .silent = true,
    .ownEntrance = {.time = 0.5f, .shadowTime = 0.5f, .announced = false},
    .ownExit = {.time = Frame::kByHand, .shadowTime = 0.5f},
};
// The button pops last, after a wait of 0.3, and its pop takes 0.23 + 0.2 + 0.23 = 0.66 seconds,
// which makes 0.96.
constexpr float kEntranceWithVideo = 0.96f;
constexpr TextStyle kTitle{.size = 170, .gradient = {{255, 253, 96}, {255, 174, 0}}, .outline = {{214, 105, 15}, 5}};
constexpr float kRewardStep = 380;
constexpr float kRewardY = 70;

constexpr int kMultiplier = 2;
constexpr Button kDouble{.frame = "LevelSuccessAlert/DoubleButton.png",
                         .key = "Common.Button.Claim2",
                         .style =
                             edged(Fit(74, (Chinese | Ja)(69), (Ko | Vi | Tr)(70), Id(65)), {0, 145, 0}, 6, {2, -2}),
                         .captionAt = {11, Fit(6, (Zht | Ja)(2), Vi(4))}};
constexpr DigitStyle kDoubleDigits{.path = "LevelSuccessAlert/DoubleNum/", .spaceWidth = 10};
constexpr LoadingFace kLoading{
    .plate = "LevelSuccessAlert/LoadingButton.png",
    .spinner = "LevelSuccessAlert/Loading.png",
    .size = Fit(88, Ru(84), Pt(77), (Es | Zh)(80), Zht(82), It(73), (Fr | Tr)(75), Ja(72), (Vi | Th)(83)),
    .captionAt = {12, Fit(10, (Zht | Ja | Vi | Th)(6))}};

constexpr UISpineAnimationID kLight{188};
constexpr UISpineAnimationID kLightStandby{189};

constexpr float kShortestCollect = 0.5f;
constexpr float kLeavesAfterCollect = 0.2f;

// Each kind once, in the order in which it first occurs. Only lives that were added up may rise above their maximum.
RefVector<Reward> mergedRewards(const RefVector<DailyMissionBoxData>& boxes) {
    RefVector<Reward> merged;
    for (DailyMissionBoxData* box : boxes) {
        for (Reward* reward : box->getRewards()) {
            const Reward* same = firstWith(merged, &Reward::getID, reward->getID());
            if (same) {
                const int sum = cappedSum(same->getNum(), reward->getNum());
                // A new reward takes the place of the old one, so the objects owned by the boxes
                // keep their amounts. Boxes with 50 coins and a hammer, then 30 coins, give 80
                // coins followed by the hammer.
                merged.replace(merged.indexOf(same), Reward::create(reward->getID(), sum));
            } else {
                merged.append(reward);
            }
        }
    }
    return merged;
}

void pop(Node* node, float wait) {
    // The current scale is taken as the final one, so a node needs its proper scale before this
    // call. Called in the middle of a pop, it would settle at the size of that moment.
    const float scale = node->getScaleX();
    node->setScale(0);
    node->runAction(sequence({delay(wait), sineInOut(scaleTo(0.23f, 1.1f * scale)),
                              sineInOut(scaleTo(0.2f, 0.95f * scale)), sineInOut(scaleTo(0.23f, scale))}));
}

void fadeAway(Node* node, float time) {
    if (!node) return;
    // A tap may come while the entrance still runs, and its actions would work against the fade.
    node->stopAllActions();
    fadeOutAfter(node, 0, time);
}

}

DailyMissionsRewardAlert::DailyMissionsRewardAlert() = default;
DailyMissionsRewardAlert::~DailyMissionsRewardAlert() = default;

void DailyMissionsRewardAlert::loadResources() {
    resources.load(
        {.sheets = {"Alert/RewardsAlert/RewardsAlert", "Common/RewardIcon", "Alert/LevelSuccess/LevelSuccessAlert"},
         .spines = {EventSkeletons::DailyChallengeRewardAni},
         .armatures = {UIAnimationID::RewardStarsExplode}});
}

bool DailyMissionsRewardAlert::init(const RefVector<DailyMissionBoxData>& boxes) {
    if (!initFrame(kFrame)) return false;
    container->setContentSize(getContentSize());
    titleLabel = put(this, text("LevelBegin.Info.Rewards", kTitle), {0, 531.5f / DeviceUtil::getAlertScaleForPad()});
    light = putSkeleton(this, EventSkeletons::DailyChallengeRewardAni);
    grantRewards(boxes);
    if (boxes.size() == 1) offerVideo();
    tapLabel = putTapHint(this, "Common.TapToClaim", {.color = {251, 240, 209}});
    return true;
}

void DailyMissionsRewardAlert::grantRewards(const RefVector<DailyMissionBoxData>& boxes) {
    const RefVector<Reward> rewards = mergedRewards(boxes);
    // The row is centred on zero: three rewards stand at -380, 0 and 380, and a single one at 0.
    float x = -kRewardStep * (static_cast<float>(rewards.size()) - 1) / 2;
    for (Reward* reward : rewards) {
        rewardNodes.append(put(this, RewardNode::create(reward), {x, kRewardY}));
        x += kRewardStep;
        DataManager::currentUser()->addReward(reward, true);
        // Merging leaves at most one coin reward, so a plain assignment is enough.
        if (reward->getID() == RewardID::Coin) coinsGranted = reward->getNum();
    }
    // Saved before anything is shown, so the rewards do not depend on the player staying until the
    // exit.
    DataManager::saveUserData();
}

void DailyMissionsRewardAlert::offerVideo() {
    look.ownEntrance.time = kEntranceWithVideo;
    doubleItem = addButton(kDouble.movedTo({0, 10 - layoutWindow().height / 4}), [this] { doubleAction(); });
    doubleItem->setScale(DeviceUtil::getAlertScaleForPad());
    put(doubleItem->getSpriteNode(), frame("LevelSuccessAlert/Video.png"), {-212, 8});
    put(doubleItem->getSpriteNode(), digits("x" + std::to_string(kMultiplier), kDoubleDigits), {211.5f, 1});
    // Without a cached video the button starts disabled under a loading face. onVideoDidCached
    // brings it to life, or the refresh below takes it away.
    if (!AdManager::isAdVideoCached()) {
        doubleItem->setDisableNode(kLoading.create());
        doubleItem->setEnabled(false);
        container->setZOrder(1);
    }
    video = VideoFlow::attach(this, {.refresh =
                                         [this] {
                                             if (!AdManager::isAdVideoCached()) dismissDoubleCoins();
                                         },
                                     .loaded = [this] { onVideoDidCached(); },
                                     .reward = [this] { watchVideoSuccess(); },
                                     .dismissalDelay = 0.2f});
}

void DailyMissionsRewardAlert::playEntrance() {
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    pop(titleLabel, 0);
    playLight();
    for (int i = 0; RewardNode * node : rewardNodes) pop(node, 0.06f * i++);
    if (doubleItem) pop(doubleItem, 0.3f);
    fadeInAfter(tapLabel, 0.5f, 0.33f);
    container->setScale(0);
    container->runAction(quarn2d::QNActionCommon::scaleUp(1));
    // A video is requested only where one is offered and none is at hand.
    if (video && !AdManager::isAdVideoCached()) AdManager::prepareAdVideo();
}

void DailyMissionsRewardAlert::playLight() {
    if (!light) return;
    // If the opening clip cannot be set, the standby loop starts at once instead of being queued
    // behind it.
    if (light->setAnimation(kLight, false)) {
        light->addAnimation(kLightStandby, true);
    } else {
        light->setAnimation(kLightStandby, true);
    }
}

void DailyMissionsRewardAlert::doubleAction() {
    if (isMoving()) return;
    playButtonSound();
    // offerVideo creates the button and the flow together, so video is set whenever this can be
    // tapped.
    video->start();
}

void DailyMissionsRewardAlert::onVideoDidCached() {
    // The button may have been dismissed while the video was loading.
    if (!doubleItem || !AdManager::isAdVideoCached()) return;
    doubleItem->setEnabled(true);
    doubleItem->setDisableNode(nullptr);
}

void DailyMissionsRewardAlert::watchVideoSuccess() {
    for (RewardNode* node : rewardNodes) {
        // The same amount is granted once more, which makes the total twice the first grant and
        // matches a kMultiplier of 2. Another multiplier would need a different grant here.
        DataManager::currentUser()->addReward(node->getReward(), false);
        node->setQuantity(kMultiplier);
        node->updateNumLabelWithAction();
    }
    playLight();
    DataManager::saveUserData();
    dismissDoubleCoins();
    TAManager::videoAdCompleted(TAEventVideoAd::create(TAVideoAdScene::DailyMissions, 1));
    // Keeps the coin report at the exit in step with the total: 100 coins become 200.
    coinsGranted *= kMultiplier;
}

void DailyMissionsRewardAlert::dismissDoubleCoins() {
    if (!doubleItem) return;
    doubleItem->setEnabled(false);
    // The member is cleared before the fade begins, so touches and the exit no longer count the
    // button, and a second call does nothing.
    std::exchange(doubleItem, nullptr)->runAction(sequence({fadeOut(0.36f), hide()}));
}

void DailyMissionsRewardAlert::onTouchEnded(Touch* touch, Event*) {
    // A tap on the button does not close the dialog, even while the button is disabled and waiting
    // for its video.
    if (!doubleItem || !doubleItem->getBoundingBox().contains(touch->getLocation())) close();
}

void DailyMissionsRewardAlert::playExit() {
    // Flights of 1.2 seconds put the callback at 1.2 and the dismissal at 1.4. With nothing to fly
    // the minimum applies, and they come at 0.5 and 0.7.
    const float time = std::max(collectRewards(this, rewardNodes, kFromBox), kShortestCollect);
    // The button may be null here, which fadeAway accepts. The cast gives the list a single
    // element type.
    for (Node* node : {titleLabel, tapLabel, static_cast<Node*>(doubleItem)}) fadeAway(node, 0.1f);
    fadeAway(light, 0.32f);
    runAction(sequence({delay(time), call([this] { didClaimAllRewards(); }), delay(kLeavesAfterCollect),
                        call([this] { didDismiss(); })}));
}

void DailyMissionsRewardAlert::didClaimAllRewards() {
    // Reported once at the end, when a doubling has already been counted in.
    if (coinsGranted > 0) TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::DailyMissions, coinsGranted));
    tell(rewardsClaimedCallback, this);
}

/*
 * Plays the opening of a gift box on a timeline that counts from show(), then sends the rewards
 * off. init only prepares the box, the reward nodes and the input; nothing moves on until show()
 * is called. The phase goes from Closed through Opening and Open to Collecting and never back, and
 * show() and dismiss() each act in just one phase, so repeated calls do nothing.
 */
#include "level/success/NewUserGiftRewardLayer.h"

#include "app/sound/SoundManager.h"
#include "data/offers/NewUserGiftItemCfg.h"
#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "level/LevelSkeletons.h"
#include "rewards/Landing.h"
#include "rewards/flights/CoinShower.h"
#include "rewards/flights/RewardFlight.h"
#include "rewards/nodes/RewardCoinsNode.h"
#include "ui/animation/Figures.h"
#include "ui/util/DeviceUtil.h"
#include "ui/words/Words.h"

namespace {
constexpr UISpineAnimationID kDisappear{123}, kFly{124}, kIdle{125}, kOpen{126};
constexpr float kStartScale = 0.4f;
constexpr Spot kBoxAt{0, -260};

// From the start.
constexpr float kBoxFlightTime = 0.5f;
constexpr float kOpenTime = 1.26f;
constexpr float kOpenSoundTime = 1.91f;
constexpr float kBurstTime = 2.33f;
constexpr float kIdleTime = 2.96f;
constexpr float kHoverTime = 3.16f;

constexpr RewardFan::Shape kFan{.angle = RewardFan::kWide, .start = 0.41f, .radius = 0.58f};

constexpr float kFinishDelay = 1;

RewardNode* nodeOf(Reward* reward) {
    if (reward->getID() != RewardID::Coin) return RewardNode::create(reward);
    return RewardCoinsNode::create(reward, 1, RewardCoinsNode::RewardCoinsType::Printed);
}
}

NewUserGiftRewardLayer::NewUserGiftRewardLayer() = default;
NewUserGiftRewardLayer::~NewUserGiftRewardLayer() = default;

bool NewUserGiftRewardLayer::init(NewUserGiftItemCfg* gift, const Vec2& from) {
    if (!QNLayerBase::init()) return false;
    // The box may be null. Each later use checks for that, and the rewards appear and can be
    // collected without it.
    if ((box = addSkeleton(this, LevelSkeletons::NewUserGiftAni, toNode(from)))) {
        box->setScale(DeviceUtil::getAlertScaleForPad() * kStartScale);
        playOnce(box, kFly);
        // Applies the first pose now, without waiting for the next frame.
        box->update(0);
    }
    for (Reward* reward : gift->getRewards()) fan.add(this, nodeOf(reward));
    listenToTouches(true);
    enableKeyboard();
    return true;
}

void NewUserGiftRewardLayer::show() {
    if (phase != Phase::Closed) return;
    phase = Phase::Opening;
    showBox();
    runAfter(this, kHoverTime, [this] { fan.bob(); });
    // Input counts from whichever comes later: if spread answers 2.8, the gift opens at 3.16; if
    // it answers 3.5, at 3.5.
    runAfter(this, std::max(fan.spread(kFan, kBurstTime), kHoverTime), [this] { phase = Phase::Open; });
}

void NewUserGiftRewardLayer::showBox() {
    // Runs on the layer and before the check, so the sound comes even without a box.
    runAfter(this, kOpenSoundTime, [] { SoundManager::playEffect(SoundEffect::UnlockRoom); });
    if (!box) return;
    const Vec2 start = box->getPosition();
    const Vec2 end = pointIn(this, kBoxAt);
    // From x = 300 to 0 this is 100: the curve sets out towards the middle and upwards, then
    // reaches its end vertically, as the second control point shares the end's x.
    const float third = (start.x - end.x) / 3;
    box->runAction(sineIn(spawn({bezierTo(kBoxFlightTime, start + Vec2(-third, third), {end.x, start.y}, end),
                                 scaleTo(kBoxFlightTime, 1 / DeviceUtil::getAlertScaleForPad())})));
    runAfter(box, kOpenTime, [this] { playOnce(box, kOpen); });
    runAfter(box, kIdleTime, [this] { playLoop(box, kIdle); });
}

bool NewUserGiftRewardLayer::onKeyBackAction() {
    dismiss();
    return true;
}

void NewUserGiftRewardLayer::dismiss() {
    if (phase != Phase::Open) return;
    phase = Phase::Collecting;
    if (box) {
        playOnce(box, kDisappear);
        box->runAction(fadeOut(0.32f));
    }
    // collectRewards starts the flights and answers the longest of them. If that takes 1.8 s, the
    // callback comes 2.8 s after the tap.
    runAfter(this, collectRewards() + kFinishDelay, [this] { tell(finishCallback); });
}

// The dialog below has a counter for coins only. All else goes where the home screen's play button will be.
float NewUserGiftRewardLayer::collectRewards() {
    float longest = 0;
    RefVector<RewardNode> others;
    for (RewardNode* node : fan.getNodes()) {
        if (node->getReward()->getID() == RewardID::Coin) {
            longest = std::max(longest, collectCoins(node));
        } else {
            others.append(node);
        }
    }
    // The leading colons pick the free function; the member of the same name would hide it.
    return std::max(longest, ::collectRewards(this, others, kFromBox));
}

float NewUserGiftRewardLayer::collectCoins(RewardNode* node) {
    node->stopAllActions();
    node->runAction(spawn({fadeOut(0.5f), scaleTo(0.5f, 0.2f)}));
    // The callback holds its own reference, so the reward lives until the coins land.
    RefPtr<Reward> coins = node->getReward();
    return CoinShower{.from = node->getPosition(), .amount = coins->getNum()}.fly(this, [coins] { landReward(coins); });
}

#include "level/success/NewUserGiftRewardLayer.h"

#include "app/sound/SoundManager.h"
#include "data/offers/NewUserGiftItemCfg.h"
#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "home/rewards/CoinShower.h"
#include "home/rewards/RewardFlight.h"
#include "home/scene/bar/MainButtonBottom.h"
#include "puzzle/view/Figures.h"
#include "ui/rewards/RewardCoinsNode.h"
#include "ui/util/DeviceUtil.h"
#include "ui/util/RandomUtil.h"
#include "ui/words/Words.h"

#include <numbers>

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

// The rewards stand on an arc. Heights and the radius are shares of the window's height.
constexpr float kBurstHeight = 0.41f;
constexpr float kArcCentreHeight = 0.1f;
constexpr float kArcRadius = 0.58f;
constexpr float kRewardAngle = 20;
constexpr float kHoverDepth = 10;
constexpr float kBurstGap = 0.03f;
constexpr float kSpreadTime = 0.23f;
constexpr float kSettleTime = 0.26f;
constexpr float kHoverGap = 0.16f;
constexpr float kHoverSwing = 0.83f;

constexpr float kFinishDelay = 1;

RewardNode* nodeOf(Reward* reward) {
    if (reward->getID() != RewardID::Coin) return RewardNode::create(reward);
    return RewardCoinsNode::create(reward, 1, RewardCoinsNode::RewardCoinsType::Printed);
}
}

NewUserGiftRewardLayer::NewUserGiftRewardLayer() = default;
NewUserGiftRewardLayer::~NewUserGiftRewardLayer() = default;

bool NewUserGiftRewardLayer::init(NewUserGiftItemCfg* gift, const Vec2& from, const Vec2& coinTarget) {
    if (!QNLayerBase::init()) return false;
    endPosition = coinTarget;
    if ((box = addSkeleton(this, UISpineFileID::NewUserGiftAni, toNode(from)))) {
        box->setScale(DeviceUtil::getAlertScaleForPad() * kStartScale);
        playOnce(box, kFly);
        box->update(0);
    }
    for (Reward* reward : gift->getRewards()) {
        rewardNodes.append(put(this, nodeOf(reward)));
    }
    listenToTouches(true);
    enableKeyboard();
    return true;
}

void NewUserGiftRewardLayer::show() {
    if (phase != Phase::Closed) return;
    phase = Phase::Opening;
    showBox();
    runAfter(this, std::max(showRewards(), kHoverTime), [this] { phase = Phase::Open; });
}

void NewUserGiftRewardLayer::showBox() {
    runAfter(this, kOpenSoundTime, [] { SoundManager::playEffect(SoundEffect::UnlockRoom); });
    if (!box) return;
    const Vec2 start = box->getPosition();
    const Vec2 end = pointIn(this, kBoxAt);
    const float third = (start.x - end.x) / 3;
    box->runAction(sineIn(spawn({bezierTo(kBoxFlightTime, start + Vec2(-third, third), {end.x, start.y}, end),
                                 scaleTo(kBoxFlightTime, 1 / DeviceUtil::getAlertScaleForPad())})));
    runAfter(box, kOpenTime, [this] { playOnce(box, kOpen); });
    runAfter(box, kIdleTime, [this] { playLoop(box, kIdle); });
}

float NewUserGiftRewardLayer::showRewards() {
    const Size window = getContentSize();
    const int count = static_cast<int>(rewardNodes.size());
    const std::vector<int> slots = RandomUtil::getOutOfOrderIndexVector(count);
    for (int index = 0; index < count; ++index) {
        RewardNode* node = rewardNodes[index];
        const float tilt = kRewardAngle * (slots[index] - (count - 1) / 2.f);
        const float radians = tilt * std::numbers::pi_v<float> / 180;
        const Vec2 outwards{std::sin(radians), std::cos(radians)};
        const Vec2 spread = Vec2(window.width / 2, kArcCentreHeight * window.height) + outwards * (kArcRadius * window.height);
        const Vec2 rest = spread - outwards * fitted(kHoverDepth);

        node->hideNum(true);
        node->setPosition(window.width / 2, kBurstHeight * window.height);
        node->setOpacity(0);
        node->setScale(0.3f);
        node->setRotation(tilt);
        node->runAction(sequence({delay(kBurstTime + index * kBurstGap), call([node] { node->showNum(false); }),
                                  sineOut(spawn({moveTo(kSpreadTime, spread), scaleTo(kSpreadTime, 1), fadeIn(0.05f)})),
                                  sineInOut(moveTo(kSettleTime, rest))}));
        runAfter(node, kHoverTime + index * kHoverGap, [=] {
            node->runAction(
                repeatForever(sequence({sineInOut(moveTo(kHoverSwing, spread)), sineInOut(moveTo(kHoverSwing, rest))})));
        });
    }
    return kBurstTime + (count - 1) * kBurstGap + kSpreadTime + kSettleTime;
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
    runAfter(this, collectRewards() + kFinishDelay, [this] { tell(finishCallback); });
}

// The dialog below has a counter for coins only. All else goes where the home screen's play button will be.
float NewUserGiftRewardLayer::collectRewards() {
    float longest = 0;
    RefVector<RewardNode> others;
    for (RewardNode* node : rewardNodes) {
        node->stopAllActions();
        if (node->getReward()->getID() == RewardID::Coin) {
            longest = std::max(longest, collectCoins(node));
        } else if (node->getReward()->getID() == RewardID::Medal) {
            node->runAction(sequence({fadeOut(0.3f), removeSelf()}));
        } else {
            others.append(node);
        }
    }
    const RewardFlight flight{
        .speed = 720, .scale = 1, .target = [](const Reward*) { return MainButtonBottom::kWorldPlayItemPosition; }};
    return std::max(longest, flight.fly(this, others));
}

float NewUserGiftRewardLayer::collectCoins(RewardNode* node) {
    node->runAction(spawn({fadeOut(0.5f), scaleTo(0.5f, 0.2f)}));
    RefPtr<Reward> coins = node->getReward();
    return CoinShower{.from = node->getPosition(), .to = endPosition, .amount = coins->getNum()}.fly(
        this, [coins] { landReward(coins); });
}

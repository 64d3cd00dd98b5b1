#include "events/boxes/RewardBoxAlertBase.h"

#include "app/analytics/UmengManager.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/events/challenge/TCBoxData.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/player/UserData.h"
#include "events/rooms/treasure/TreasureBoxContents.h"
#include "events/rooms/treasure/TreasureRoomLayer.h"
#include "home/rewards/RewardFlight.h"
#include "home/scene/bar/MainButtonTop.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/home/HomeBar.h"
#include "ui/rewards/RewardNode.h"
#include "ui/util/RandomUtil.h"
#include "ui/words/Words.h"
#include "ui/actions/Entrances.h"

#include <cmath>
#include <numbers>

namespace {

constexpr Frame kFrame{.scale = DeviceUtil::getLevelBeginScaleForPad,
                       .shadow = 0.8f,
                       .silent = true,
                       .ownEntrance = {.time = Frame::kByHand, .shadowTime = 0.23f, .announced = false},
                       .ownExit = {.time = Frame::kByHand, .shadowTime = 0.5f}};
constexpr TapHint kHint{.size = 48, .y = 68, .color = {254, 240, 213}};

constexpr UISpineAnimationID kDisappear{71};
constexpr UISpineAnimationID kFly{72};
constexpr UISpineAnimationID kIdle{73};
constexpr UISpineAnimationID kOpen{74};
constexpr Spot kBoxAt{0, -270};
constexpr float kStageBoxScale = 0.54f;
constexpr float kOpeningTime = 2.33f;

// Shares of the window's height.
constexpr float kFanStart = 0.38f;
constexpr float kFanMiddle = 0.1f;
constexpr float kFanRadius = 0.7f;
constexpr float kBob = 10;
constexpr float kFanGap = 0.03f;

// The skeleton numbers its boxes in an order of its own.
std::string skinOf(TCBoxSkinID skin) {
    constexpr const char* kSkins[] = {"3", "1", "2", "4"};
    const auto index = static_cast<std::size_t>(skin) - 1;
    return index < std::size(kSkins) ? kSkins[index] : "";
}

}

RewardBoxAlertBase::RewardBoxAlertBase() = default;
RewardBoxAlertBase::~RewardBoxAlertBase() = default;

bool RewardBoxAlertBase::init() {
    resources.load({.sheets = {"Alert/RewardsAlert/RewardsAlert"}});
    if (!initFrame(kFrame)) return false;
    container->setContentSize(getContentSize());
    tapLabel = putTapHint(this, "Common.TapToGetRewards", kHint);
    return true;
}

void RewardBoxAlertBase::setOnCollectAction(FiniteAction* action) { onCollectAction = action; }

void RewardBoxAlertBase::addTreasureBox(TCBoxData* data) {
    addBox(UISpineFileID::TreasureChallengeRewardAni, TreasureRoomLayer::getBoxWorldPosition(), 1 / alertContainerScale(),
           skinOf(data->getSkinID()));
    for (Reward* reward : contentsOf(data)) {
        addReward(reward);
        DataManager::currentUser()->addReward(reward, true);
    }
    DataManager::saveUserData();
    reportTreasureChallenge("OpenBox" + std::to_string(data->getBoxID()));
}

void RewardBoxAlertBase::addStageBox(const TreasureCollectItemCfg* stage) {
    addBox(UISpineFileID::CollectRewardAni, MainButtonTop::kWorldCollectGiftPosition,
           DeviceUtil::getMapButtonScaleForPad() * kStageBoxScale, "Box" + std::to_string(stage ? stage->getBoxID() : 1));
    if (!stage) return;
    for (Reward* reward : stage->getRewards()) addReward(reward);
}

void RewardBoxAlertBase::addBox(UISpineFileID file, const Vec2& world, float scale, const std::string& skin) {
    resources.load({.spines = {file}});
    box = put(container, UISpineLoader::sharedInstance()->getAnimation(file, nullptr), {}, {.scale = scale});
    if (!box) return;
    box->setPosition(container->toNode(world));
    if (!skin.empty()) box->setSkin(skin);
    box->setAnimation(kFly, false);
    box->update(0);
}

void RewardBoxAlertBase::addReward(Reward* reward) {
    RewardNode* node = put(container, RewardNode::create(reward));
    if (!node) return;
    node->hideNum(true);
    rewardNodes.append(node);
}

Vec2 RewardBoxAlertBase::getBoxPlace() const { return pointIn(container, kBoxAt); }

void RewardBoxAlertBase::raiseTreasureBox() {
    if (!box) return;
    box->setScale(0.9f / alertContainerScale());
    raiseBox(250, moveTo(0.2f, getBoxPlace()));
}

void RewardBoxAlertBase::raiseStageBox(FiniteAction* way) {
    if (box) raiseBox(50, way);
}

void RewardBoxAlertBase::raiseBox(float height, FiniteAction* way) {
    box->setAnimation(kFly, false);
    box->runAction(sequence({sineOut(moveBy(0.23f, fitted(0, height))),
                             sineIn(spawn({scaleTo(0.2f, 1 / alertContainerScale()), rotateTo(0.2f, 2.4f), way})),
                             rotateTo(0, 0)}));
}

void RewardBoxAlertBase::playEntrance() {
    const float fanTime = showRewards(showBox());
    runAction(sequence({delay(0.23f), call(HomeBar::notifyHideItems), delay(0.2f), call([this] { openReward(); }),
                        delay(1.7f), call([this] { idleGift(); }), delay(0.2f), call([this] { idleReward(); })}));
    fadeInAfter(tapLabel, 1.3f, 0.3f);
    runAfter(this, std::max(fanTime, kOpeningTime), [this] { didShow(); });
}

// The places on the fan are dealt out at random.
float RewardBoxAlertBase::showRewards(float wait) {
    const Size window = getContentSize();
    const int count = static_cast<int>(rewardNodes.size());
    const std::vector<int> order = RandomUtil::getOutOfOrderIndexVector(count);
    const Vec2 middle(window.width / 2, kFanMiddle * window.height);
    float end = wait;
    for (int i = 0; i < count; ++i) {
        const float lean = getRewardAngle() * (order[i] - (count - 1) / 2.0f);
        const float radians = lean * std::numbers::pi_v<float> / 180;
        const Vec2 ray(std::sin(radians), std::cos(radians));
        const Vec2 outer = middle + ray * (kFanRadius * window.height);
        fanPlaces.push_back({outer, outer - ray * fitted(kBob)});

        RewardNode* node = rewardNodes[i];
        node->setPosition(middle.x, kFanStart * window.height);
        node->setOpacity(0);
        node->setScale(0.3f);
        node->setRotation(lean);
        IntervalAction* way = sequence(
            {delay(wait + i * kFanGap),
             sineOut(spawn({moveTo(0.23f, outer), scaleTo(0.23f, 1), fadeIn(0.05f), call([node] { node->showNum(false); })})),
             sineInOut(moveTo(0.26f, fanPlaces.back().rest))});
        node->runAction(way);
        end = way->getDuration();
    }
    return end;
}

void RewardBoxAlertBase::openReward() {
    if (box) box->setAnimation(kOpen, false);
    runAfter(this, 0.65f, [] { SoundManager::playEffect(SoundEffect::UnlockRoom); });
}

void RewardBoxAlertBase::idleGift() {
    if (box) box->setAnimation(kIdle, true);
}

void RewardBoxAlertBase::idleReward() {
    for (std::size_t i = 0; i < rewardNodes.size(); ++i) {
        runAfter(this, 0.16f * i, [this, node = rewardNodes[i], place = fanPlaces[i]] {
            if (isMoving()) return;
            node->runAction(
                repeatForever(sequence({sineInOut(moveTo(0.83f, place.outer)), sineInOut(moveTo(0.83f, place.rest))})));
        });
    }
}

void RewardBoxAlertBase::playExit() {
    dismissBox();
    const float flights = collectRewards();
    HomeBar::notifyShowItems();
    tapLabel->stopAllActions();
    tapLabel->runAction(fadeOut(0.1f));
    runAction(sequence({delay(flights), onCollectAction, delay(1), call([this] { didDismiss(); })}));
}

void RewardBoxAlertBase::dismissBox() {
    if (!box) return;
    box->setAnimation(kDisappear, false);
    box->runAction(fadeOut(0.32f));
}

RewardFlight RewardBoxAlertBase::getFlight() const { return {.speed = 720, .scale = 1}; }

// Medals have a flight of their own, which the treasure room plays.
float RewardBoxAlertBase::collectRewards() {
    RefVector<RewardNode> flying;
    for (RewardNode* node : rewardNodes) {
        node->stopAllActions();
        if (node->getReward()->getID() == RewardID::Medal) {
            node->runAction(sequence({fadeOut(0.3f), removeSelf()}));
        } else {
            flying.append(node);
        }
    }
    return getFlight().fly(this, flying);
}

#include "rooms/dialogs/RoomGiftDialog.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventRoom.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CounterData.h"
#include "home/items/counters/MainCrownItem.h"
#include "home/items/counters/MainFlowerItem.h"
#include "home/rewards/RewardFlight.h"
#include "home/scene/bar/MainButtonBottom.h"
#include "rooms/appearance/SkinPieces.h"
#include "rooms/model/RoomData.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/home/HomeBar.h"
#include "ui/rewards/RewardNode.h"
#include "ui/util/RandomUtil.h"
#include "ui/words/Words.h"

#include <cmath>

namespace {

constexpr Frame kFrame{.scale = DeviceUtil::getLevelBeginScaleForPad,
                       .silent = true,
                       .ownEntrance = {.time = Frame::kByHand, .shadowTime = 0.5f, .announced = false},
                       .ownExit = {.time = Frame::kByHand, .shadowTime = 0.5f, .announced = false}};
constexpr TapHint kHint{.size = 48, .y = 68, .color = {254, 240, 213}};

constexpr float kGiftY = 590;

// The rewards come out of the gift onto an arc. All three are shares of the window's height.
constexpr float kFanStart = 0.48f, kFanCentre = 0.1f, kFanRadius = 0.7f;
constexpr float kFanStep = 16;
constexpr float kFanTime = 0.8f;

constexpr float kFlightSpeed = 720;

// Only lives and coins are heard landing; any other counter just catches up.
void didCollectReward(Reward* reward) {
    const RewardID id = reward->getID();
    if (id == RewardID::Coin || id == RewardID::Lives || id == RewardID::UnlimitedLives) return landReward(reward);
    if (CounterData* counter = DataManager::currentUser()->getCounterData(id)) counter->finishDisplayRewardTemp(reward);
    if (id == RewardID::Crown) MainCrownItem::notifyCrownChanged();
    if (id == RewardID::Flower) MainFlowerItem::notifyFlowerChanged();
}

}

RoomGiftDialog::RoomGiftDialog() = default;

RoomGiftDialog::~RoomGiftDialog() = default;

bool RoomGiftDialog::initGift(RoomData* room, const Gift& gift) {
    resources.load({.sheets = {"Alert/RewardsAlert/RewardsAlert"},
                    .spines = {gift.file},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
    if (!room || !initFrame(kFrame)) return false;
    roomData = room;
    fanDelay = gift.fanDelay;
    menu->setVisible(false);
    container->setContentSize(getContentSize());

    giftAnimation = put(container, UISpineLoader::sharedInstance()->getAnimation(gift.file, nullptr), {},
                        {.scale = gift.scale / container->getScale()});
    if (giftAnimation) {
        giftAnimation->setPosition(container->toNode(gift.start) + fitted(0, gift.lift));
        pose(giftAnimation, gift.flying);
    }
    tapLabel = putTapHint(this, "Common.TapToGetRewards", kHint);
    claimRewards();
    reportRewards();
    return true;
}

void RoomGiftDialog::claimRewards() {
    UserData* user = DataManager::currentUser();
    if (const RoomRewardCfg* cfg = roomData->getRoomRewardCfg()) {
        for (Reward* reward : cfg->getRewards()) {
            RewardNode* node = put(container, RewardNode::create(reward));
            node->hideNum(true);
            rewardNodes.append(node);
            user->addReward(reward, true);
        }
    }
    roomData->claimReward();
    user->saveRoom(roomData);
    DataManager::saveUserData();
}

void RoomGiftDialog::reportRewards() const {
    TAEventRoom* event = TAEventRoom::create();
    event->setBuildingType(roomData->getBuildingType());
    event->setBuildingID(roomData->getBuildingID());
    event->setRoomID(roomData->getID());
    TAManager::roomCompleted(event);

    int coins = 0;
    for (const RewardNode* node : rewardNodes) {
        if (node->getReward()->getID() == RewardID::Coin) coins += node->getReward()->getNum();
    }
    if (coins <= 0) return;
    UmengManager::bonus(static_cast<float>(coins), UmengBonusType::RoomReward);
    TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::RoomReward, coins));
}

void RoomGiftDialog::playEntrance() {
    if (giftAnimation) {
        const Vec2 end = pointIn(container, {0, kGiftY}, {.from = At::Bottom});
        giftAnimation->runAction(sineIn(jumpTo(kJumpTime, end, getContentSize().height / 4, 1)));
    }
    fanOutRewards();
    runAfter(this, kJumpTime, HomeBar::notifyHideItems);
    fadeInAfter(tapLabel, 1.3f, 0.3f);
    runAfter(this, fanDelay + (rewardNodes.empty() ? 0 : kFanTime), [this] { didShow(); });
}

void RoomGiftDialog::fanOutRewards() {
    const Size window = getContentSize();
    const int count = static_cast<int>(rewardNodes.size());
    const std::vector<int> places = RandomUtil::getOutOfOrderIndexVector(count);
    for (int i = 0; i < count; ++i) {
        const float lean = kFanStep * (places[i] - (count - 1) / 2.0f);
        const auto onArc = [&](float beyond) {
            const Vec2 direction(std::sin(radians(lean)), std::cos(radians(lean)));
            return Vec2(window.width / 2, kFanCentre * window.height) +
                   direction * (kFanRadius * window.height + fitted(beyond));
        };
        RewardNode* node = rewardNodes[i];
        node->setPosition(window.width / 2, kFanStart * window.height);
        node->setOpacity(0);
        node->setRotation(lean);
        node->runAction(sequence({
            delay(fanDelay),
            spawn({moveTo(0.3f, onArc(30)), fadeIn(0.05f), call([node] { node->showNum(false); })}),
            moveTo(0.2f, onArc(-40)),
            moveTo(0.3f, onArc(0)),
        }));
    }
}

float RoomGiftDialog::collectRewards(bool moneyFlies) {
    const auto target = [moneyFlies](const Reward* reward) -> std::optional<Vec2> {
        if (moneyFlies && reward->getID() == RewardID::Money) return MainButtonBottom::kWorldGardenPosition;
        return std::nullopt;
    };
    const auto land = [moneyFlies](Reward* reward) {
        didCollectReward(reward);
        if (moneyFlies && reward->getID() == RewardID::Money) SoundManager::playEffect(SoundEffect::Prop);
    };
    const float time =
        RewardFlight{.speed = kFlightSpeed, .scale = 1, .target = target, .land = land, .moneyAsTrain = moneyFlies}.fly(
            this, rewardNodes);
    tapLabel->stopAllActions();
    tapLabel->setOpacity(255);
    tapLabel->runAction(fadeOut(0.1f));
    if (giftAnimation) {
        giftAnimation->stopAllActions();
        giftAnimation->runAction(fadeOut(0.32f));
    }
    HomeBar::notifyShowItems();
    return time;
}

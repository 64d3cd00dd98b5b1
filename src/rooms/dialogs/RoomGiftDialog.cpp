/*
 * Runs the part that the gift dialogs for finished rooms share: granting the rewards, the gift's
 * jump, the fan of rewards and their flight to the home screen. `initGift` grants and saves
 * everything before any animation starts, so what follows is only show. The frame's entrance and
 * exit are timed by hand: `playEntrance` here ends with `didShow`, while a derived class has to
 * call `didDismiss` itself, after the time that `collectRewards` returns.
 */
#include "rooms/dialogs/RoomGiftDialog.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventRoom.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "rewards/RewardHint.h"
#include "rewards/flights/RewardFlight.h"
#include "rewards/nodes/RewardNode.h"
#include "rooms/appearance/SkinPieces.h"
#include "rooms/model/RoomData.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.scale = DeviceUtil::getLevelBeginScaleForPad,
                       .silent = true,
                       .ownEntrance = {.time = Frame::kByHand, .shadowTime = 0.5f, .announced = false},
                       .ownExit = {.time = Frame::kByHand, .shadowTime = 0.5f, .announced = false}};

constexpr float kGiftY = 590;

constexpr RewardFan::Shape kFan{.start = 0.48f};
// The sum of the three moves in `fanOutRewards`, 0.3 + 0.2 + 0.3; change them together, or
// `didShow` comes at the wrong moment.
constexpr float kFanTime = 0.8f;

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
    // Gives the container the dialog's size, so that `playEntrance` can measure the landing point
    // from its bottom edge.
    container->setContentSize(getContentSize());

    // Dividing by the container's scale cancels it: with a gift scale of 1 in a container at 0.8
    // the skeleton gets 1.25 and appears at 1.
    giftAnimation = putSkeleton(container, gift.file, {}, {.scale = gift.scale / container->getScale()});
    if (giftAnimation) {
        giftAnimation->setPosition(container->toNode(gift.start) + fitted(0, gift.lift));
        pose(giftAnimation, gift.flying);
    }
    tapLabel = putRewardHint(this);
    // Reporting comes second because it counts the coins from the nodes that claiming puts into
    // the fan.
    claimRewards();
    reportRewards();
    return true;
}

// A room without a reward configuration adds nothing to the fan, but is still marked as claimed
// and saved.
void RoomGiftDialog::claimRewards() {
    UserData* user = DataManager::currentUser();
    if (const RoomRewardCfg* cfg = roomData->getRoomRewardCfg()) {
        for (Reward* reward : cfg->getRewards()) {
            fan.add(container, reward);
            user->addReward(reward, true);
        }
    }
    roomData->claimReward();
    DataManager::saveUserData();
}

void RoomGiftDialog::reportRewards() const {
    TAEventRoom* event = TAEventRoom::create();
    event->setBuildingType(roomData->getBuildingType());
    event->setBuildingID(roomData->getBuildingID());
    event->setRoomID(roomData->getID());
    TAManager::roomCompleted(event);

    // Several coin rewards are summed into one report, so 100 and 50 are sent as 150; without
    // coins none is sent.
    int coins = 0;
    for (const RewardNode* node : fan.getNodes()) {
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
    // With a fan delay of 1.6 the dialog counts as shown after 2.4 seconds, or after 1.6 if there
    // are no rewards to deal.
    runAfter(this, fanDelay + (fan.getNodes().empty() ? 0 : kFanTime), [this] { didShow(); });
}

// Each reward waits for the gift to open, shoots 30 past its place on the arc, falls back 40 short
// of it and then settles.
void RoomGiftDialog::fanOutRewards() {
    for (const RewardFan::Ray& ray : fan.deal(kFan)) {
        ray.node->runAction(sequence({
            delay(fanDelay),
            spawn({moveTo(0.3f, ray.beyondArc(30)), fadeIn(0.05f), call([node = ray.node] { node->showNum(false); })}),
            moveTo(0.2f, ray.beyondArc(-40)),
            moveTo(0.3f, ray.onArc),
        }));
    }
}

float RoomGiftDialog::collectRewards(bool moneyFlies) {
    // The leading `::` picks the free function; without it the name would mean this method.
    const float time = ::collectRewards(this, fan.getNodes(), moneyFlies ? kFromSnowRoom : kFromTreasure);
    // Cancels a fade-in that may still be waiting or running, which would otherwise bring the
    // label back during the fade-out.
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

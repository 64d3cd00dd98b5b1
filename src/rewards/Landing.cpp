#include "rewards/Landing.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CounterData.h"
#include "data/player/rewards/Reward.h"
#include "framework/core/events/QNEventCenter.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainCrownItem.h"
#include "rewards/counters/MainFlowerItem.h"
#include "rewards/counters/MainLivesItem.h"
#include "rewards/counters/MainMergeLevelBoxItem.h"
#include "rewards/counters/MainMoneyItem.h"
#include "rewards/counters/MainStarItem.h"
#include "rewards/flights/FlightParts.h"
#include "ui/home/HomeBar.h"

namespace {

constexpr RewardID kCounters[] = {RewardID::Lives,  RewardID::Coin,      RewardID::Money, RewardID::Crown,
                                  RewardID::Flower, RewardID::MergeStar, RewardID::Honey, RewardID::MergeLevelBox};

void notifyCounter(RewardID id) {
    switch (id) {
    case RewardID::Crown:
        return MainCrownItem::notifyCrownChanged();
    case RewardID::Flower:
        return MainFlowerItem::notifyFlowerChanged();
    case RewardID::Lives:
    case RewardID::UnlimitedLives:
        return MainLivesItem::notifyLivesChanged();
    case RewardID::Coin:
        return MainCoinItem::notifyCoinsChanged();
    case RewardID::Money:
        return MainMoneyItem::notifyMoneyChanged();
    case RewardID::MergeStar:
        return MainStarItem::notifyStarChanged();
    case RewardID::MergeLevelBox:
        return MainMergeLevelBoxItem::notifyBoxChanged();
    case RewardID::UnlimitedMultiplier:
        return HomeBar::notifyDoubleTimeChanged();
    case RewardID::Hammer:
    case RewardID::HammerCross:
    case RewardID::HammerColor:
        return quarn2d::QNEventCenter::sharedInstance()->postEvent(kEventHammerChanged);
    default:
        break;
    }
}

}

Place landingPlace(const Reward* reward) {
    const auto firstOf = [](std::initializer_list<Place> choice) {
        const auto* place = std::ranges::find_if(choice, isInScene);
        return place == choice.end() ? Place::Play : *place;
    };
    if (!reward) return firstOf({Place::Settings});
    switch (reward->getID()) {
    case RewardID::Coin:
        return Place::Coins;
    case RewardID::Lives:
    case RewardID::UnlimitedLives:
        return firstOf({Place::Lives});
    case RewardID::Money:
        return firstOf({Place::Money, Place::Garden});
    case RewardID::MergeItem:
        return firstOf({Place::MergeBubble, Place::Garden});
    case RewardID::MergeLevelBox:
        return firstOf({Place::MergeLevelBox, Place::Garden});
    default:
        return Place::Play;
    }
}

Vec2 landingPoint(const Reward* reward) { return placeOf(landingPlace(reward)); }

void landReward(Reward* reward) {
    if (!reward) return;
    countReward(reward);
    if (reward->getID() == RewardID::MergeItem) HomeBar::notifyCollectItemToMergeBubble(reward);
    const Place place = landingPlace(reward);
    if (place == Place::MergeLevelBox) MainMergeLevelBoxItem::notifyHitAction();
    if (place == Place::Garden) HomeBar::notifyGardenHit();
    if (reward->getID() != RewardID::Coin) SoundManager::playEffect(SoundEffect::Prop);
}

void countReward(Reward* reward) {
    const RewardID id = reward->getID();
    if (CounterData* counter = DataManager::currentUser()->getCounterData(id)) counter->finishDisplayRewardTemp(reward);
    notifyCounter(id);
}

void showAllRewards() {
    for (RewardID id : kCounters) {
        DataManager::currentUser()->getCounterData(id)->changeToDisplayReal();
        notifyCounter(id);
    }
}

void landNote(Node* note) {
    SoundManager::playEffect(SoundEffect::OpenDesign);
    isInScene(Place::Money) ? MainMoneyItem::notifyMoneyReceived() : HomeBar::notifyGardenHit();
    showExplodeWhenCollected(note);
}

void playCoinEffect() { SoundManager::playEffect(SoundEffect::Coin, false, true); }

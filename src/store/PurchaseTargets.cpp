/*
 * Decides where bought goods fly and what happens when they arrive. purchaseFlight looks at the
 * opener and the parent of the result, so the result must already be shown. It tries a level
 * first, then an open coin store, and otherwise leaves the target unset.
 */
#include "store/PurchaseTargets.h"

#include "app/sound/SoundManager.h"
#include "data/player/PropID.h"
#include "data/player/rewards/Reward.h"
#include "level/PropAlert.h"
#include "level/loss/PlayOnAlert.h"
#include "puzzle/scene/GameLayer.h"
#include "puzzle/scene/ToolLayer.h"
#include "store/coins/CoinStoreAlert.h"

using quarn2d::QNAlertBase;

namespace {

// The counter of the opener goes first, because it may be a dialog inside the level that shows
// coins itself.
std::optional<Vec2> coinsInLevel(const QNAlertBase* result) {
    if (const std::optional<Vec2> icon = coinIconOfOpener(result)) return icon;
    if (dynamic_cast<GameLayer*>(result->getParent())) return CoinStoreAlert::getWorldCoinIconPosition();
    return std::nullopt;
}

// A late order is shown over the store that has found it.
bool isOverStore(const QNAlertBase* result) {
    return std::ranges::any_of(result->getParent()->getChildren(), [](const Node* child) {
        const auto* store = dynamic_cast<const CoinStoreAlert*>(child);
        return store && !store->isDismissing();
    });
}

// Empty for whatever is not one of the three hammers, which also serves land as a test.
std::optional<Vec2> hammerButton(const Reward* reward) {
    switch (Reward::getPropID(reward->getID())) {
    case PropID::Hammer:
        return GameLayer::getHammerWorldPosition();
    case PropID::HammerCross:
        return GameLayer::getHammerCrossWorldPosition();
    case PropID::HammerColor:
        return GameLayer::getHammerColorWorldPosition();
    default:
        return std::nullopt;
    }
}

// Lives and coins use the common landing. Hammers refresh the tool buttons, with a sound; other
// goods land without any effect here.
void land(Reward* reward) {
    const RewardID id = reward->getID();
    if (id == RewardID::Lives || id == RewardID::UnlimitedLives || id == RewardID::Coin) return landReward(reward);
    if (!hammerButton(reward)) return;
    ToolLayer::notifyHammerChanged();
    SoundManager::playEffect(SoundEffect::Prop);
}

}

std::optional<Vec2> coinIconOfOpener(const QNAlertBase* result) {
    if (auto* props = dynamic_cast<PropAlert*>(result->getParentAlert())) return props->getCoinIconWorldPosition();
    if (auto* playOn = dynamic_cast<PlayOnAlert*>(result->getParentAlert())) return playOn->getCoinIconWorldPosition();
    return std::nullopt;
}

RewardFlight purchaseFlight(const QNAlertBase* result) {
    RewardFlight flight{.land = land, .extraCoins = 3, .burstsFirst = true};
    if (const std::optional<Vec2> coins = coinsInLevel(result)) {
        // The coin position is copied when the flight is made, so it does not follow a counter
        // that moves later. Goods that have no hammer button go to the settings button.
        flight.target = [coins](const Reward* reward) {
            return reward->getID() == RewardID::Coin
                       ? coins
                       : hammerButton(reward).value_or(GameLayer::getSettingWorldPosition());
        };
    } else if (isOverStore(result)) {
        // Over the store coins alone have a place to go; the rest get no target.
        flight.target = [](const Reward* reward) {
            return reward->getID() == RewardID::Coin ? std::optional(CoinStoreAlert::getWorldCoinIconPosition())
                                                     : std::nullopt;
        };
    }
    return flight;
}

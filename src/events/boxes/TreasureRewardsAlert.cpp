#include "events/boxes/TreasureRewardsAlert.h"

#include "data/player/rewards/Reward.h"
#include "engine/actions/Actions.h"
#include "home/rewards/RewardFlight.h"

TreasureRewardsAlert::TreasureRewardsAlert() = default;
TreasureRewardsAlert::~TreasureRewardsAlert() = default;

bool TreasureRewardsAlert::init(TCBoxData* data) {
    if (!data || !RewardBoxAlertBase::init()) return false;
    addTreasureBox(data);
    return true;
}

bool TreasureRewardsAlert::init(TreasureCollectItemCfg* stage) {
    if (!stage || !RewardBoxAlertBase::init()) return false;
    isStage = true;
    addStageBox(stage);
    return true;
}

void TreasureRewardsAlert::setCompleteAction(FiniteAction* action) { completeAction = action; }

float TreasureRewardsAlert::showBox() {
    isStage ? raiseStageBox(moveTo(0.2f, getBoxPlace())) : raiseTreasureBox();
    return kStraightBoxTime;
}

// What has no counter lands in silence.
RewardFlight TreasureRewardsAlert::getFlight() const {
    RewardFlight flight = RewardBoxAlertBase::getFlight();
    flight.land = [](Reward* reward) {
        if (reward->isLives() || reward->getID() == RewardID::Coin) landReward(reward);
    };
    return flight;
}

void TreasureRewardsAlert::didDismiss() {
    if (!completeAction || !getParent()) return RewardBoxAlertBase::didDismiss();
    runAction(sequence({completeAction, call([this] { RewardBoxAlertBase::didDismiss(); })}));
}

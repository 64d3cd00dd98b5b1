/*
 * Shows either kind of box in one dialog. The init that is called adds the box and settles
 * isStage, which later picks how the box is raised and how wide the rewards spread. On dismissal
 * an optional action runs first and the base's own step follows.
 */
#include "events/boxes/TreasureRewardsAlert.h"

#include "data/player/rewards/Reward.h"
#include "engine/actions/Actions.h"
#include "rewards/flights/RewardFlight.h"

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

const RewardFlight& TreasureRewardsAlert::getFlight() const { return kFromTreasure; }

void TreasureRewardsAlert::didDismiss() {
    // With no action to run, or once the dialog has left its parent, the base's step is taken at
    // once.
    if (!completeAction || !getParent()) return RewardBoxAlertBase::didDismiss();
    runAction(sequence({completeAction, call([this] { RewardBoxAlertBase::didDismiss(); })}));
}

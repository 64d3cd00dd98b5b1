#pragma once

#include "events/boxes/RewardBoxAlertBase.h"

// One dialog for both kinds of box, that of the treasure room, which it grants, and that of a collected stage, which it
// only shows. No screen opens it at present.
class TreasureRewardsAlert : public RewardBoxAlertBase {
public:
    static TreasureRewardsAlert* create(TCBoxData* data) { return make<TreasureRewardsAlert>(data); }
    static TreasureRewardsAlert* create(TreasureCollectItemCfg* stage) { return make<TreasureRewardsAlert>(stage); }

    TreasureRewardsAlert();
    ~TreasureRewardsAlert() override;
    using RewardBoxAlertBase::init;
    bool init(TCBoxData* data);
    bool init(TreasureCollectItemCfg* stage);

    // Runs just before the dialog is gone.
    void setCompleteAction(FiniteAction* action);
    void didDismiss() override;

private:
    float showBox() override;
    float getRewardAngle() const override { return isStage ? RewardFan::kWide : RewardFan::kNarrow; }
    const RewardFlight& getFlight() const override;

    bool isStage = false;
    RefPtr<FiniteAction> completeAction;
};

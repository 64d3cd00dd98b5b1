#pragma once

#include "events/boxes/RewardBoxAlertBase.h"

// Opens the full box of the treasure room. Its contents are the player's from the moment the dialog is made.
class TCRewardBoxAlert : public RewardBoxAlertBase {
public:
    static TCRewardBoxAlert* create(TCBoxData* data) { return make<TCRewardBoxAlert>(data); }

    using RewardBoxAlertBase::init;
    bool init(TCBoxData* data) {
        if (!data || !RewardBoxAlertBase::init()) return false;
        addTreasureBox(data);
        return true;
    }

private:
    float showBox() override {
        raiseTreasureBox();
        return kStraightBoxTime;
    }
};

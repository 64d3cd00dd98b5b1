#pragma once

#include "data/player/rewards/Reward.h"

// The boosters that wait on the board after so many wins in a row.
class StreakWinStageCfg : public Ref {
public:
    // The dictionary leads from reward ids to amounts.
    StreakWinStageCfg(int stageID, const quarn2d::QNDictionary* amounts);

    int getStageID() const { return stageID; }
    const RefVector<Reward>& getRewards() const { return rewards; }

private:
    int stageID;
    RefVector<Reward> rewards;
};

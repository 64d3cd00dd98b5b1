#pragma once

#include "data/events/streak/StreakWinStageCfg.h"
#include "data/events/streak/StreakWinType.h"
#include "engine/base/RefMap.h"

// The stages of one type of win streak.
class StreakWinChallengeCfg : public Ref {
public:
    StreakWinChallengeCfg(StreakWinType type, const quarn2d::QNDictionary* stages);

    StreakWinType getType() const { return type; }
    // Both are 0 when there are no stages.
    int getMinStage() const { return minStage; }
    int getMaxStage() const { return maxStage; }
    const RefMap<int, StreakWinStageCfg>& getStageCfgs() const { return stageCfgs; }
    StreakWinStageCfg* getStageCfg(int stage) const { return stageCfgs.get(stage); }

private:
    StreakWinType type;
    int minStage = 0;
    int maxStage = 0;
    RefMap<int, StreakWinStageCfg> stageCfgs;
};

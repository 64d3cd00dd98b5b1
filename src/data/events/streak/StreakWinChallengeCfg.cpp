/*
 * Builds the stages of one win streak type from a dictionary keyed by stage, and notes the lowest
 * and highest on the way.
 */
#include "data/events/streak/StreakWinChallengeCfg.h"

#include "data/config/ConfigFile.h"

StreakWinChallengeCfg::StreakWinChallengeCfg(StreakWinType type, const quarn2d::QNDictionary* stages) : type(type) {
    for (auto [stage, amounts] : dictionariesByID(stages)) {
        if (stage == 0) continue;
        // The first stage replaces the default of 0, which would otherwise stay the minimum.
        minStage = stageCfgs.empty() ? stage : std::min(minStage, stage);
        maxStage = stageCfgs.empty() ? stage : std::max(maxStage, stage);
        stageCfgs.set(stage, makeRef<StreakWinStageCfg>(stage, amounts));
    }
}

/*
 * Maps each race type to its rounds, filled once in the constructor and then only read through the
 * getters.
 */
#pragma once

#include "data/events/race/RaceCfg.h"

// The races by their type.
class RaceChallengeCfg : public Ref {
public:
    explicit RaceChallengeCfg(ConfigRecord races);

    RaceCfg* getRaceCfg(RaceChallengeType type) const { return raceCfgs.get(type); }
    RaceRoundCfg* getRaceRoundCfg(RaceChallengeType type, int roundID) const;

private:
    RefMap<RaceChallengeType, RaceCfg> raceCfgs;
};

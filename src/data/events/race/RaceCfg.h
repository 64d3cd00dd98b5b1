#pragma once

#include "data/events/race/RaceRoundCfg.h"

// The rounds of one type of race, in the order in which they are run.
class RaceCfg : public Ref {
public:
    RaceCfg(RaceChallengeType type, const quarn2d::QNArray* rounds);

    RaceChallengeType getType() const { return type; }
    const RefVector<RaceRoundCfg>& getRaceRoundCfgs() const { return raceRoundCfgs; }
    RaceRoundCfg* getRaceRoundCfg(int roundID) const;
    RaceRoundCfg* getFirstRaceRoundCfg() const { return raceRoundCfgs.front(); }
    // Null after the last.
    RaceRoundCfg* getNextRaceRoundCfg(const RaceRoundCfg* round) const;
    bool isFirstRaceRound(int roundID) const;
    bool isLastRaceRound(int roundID) const;

private:
    RaceChallengeType type;
    RefVector<RaceRoundCfg> raceRoundCfgs;
};

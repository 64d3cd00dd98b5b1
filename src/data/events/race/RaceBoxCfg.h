/*
 * Ties a list of rewards to the race type, round and ranking that earn it. The constructor builds
 * the list once, and the getters only read it.
 */
#pragma once

#include "data/events/race/RaceChallengeType.h"
#include "data/player/rewards/Reward.h"

// What one place in one round of a race wins.
class RaceBoxCfg : public Ref {
public:
    RaceBoxCfg(RaceChallengeType type, int roundID, int ranking, const quarn2d::QNArray* rewards)
        : type(type), roundID(roundID), ranking(ranking), rewards(Reward::listFrom(rewards)) {}

    RaceChallengeType getType() const { return type; }
    int getRoundID() const { return roundID; }
    int getRanking() const { return ranking; }
    // Hands out a reference into this object, so it is valid only while the box lives.
    const RefVector<Reward>& getRewards() const { return rewards; }

private:
    RaceChallengeType type;
    int roundID;
    int ranking;
    RefVector<Reward> rewards;
};

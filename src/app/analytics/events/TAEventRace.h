#pragma once

#include "engine/base/Ref.h"

#include <tuple>

enum class RaceChallengeType;

enum class TARaceStatus { Opened = 1, Joined, JoinedAgain, Finished, Closed };

// The beginning or the end of a race.
class TAEventRace : public Ref {
public:
    static TAEventRace* create() { return makeValue<TAEventRace>(); }

    void setRaceType(RaceChallengeType type) { raceType = type; }
    void setRaceStatus(TARaceStatus status) { raceStatus = status; }
    void setRoundID(int id) { roundID = id; }
    // Only the end of a race reports it.
    int getRanking() const { return ranking; }
    void setRanking(int place) { ranking = place; }

    auto fields() const { return std::tuple(raceType, raceStatus, roundID); }

private:
    RaceChallengeType raceType{};
    TARaceStatus raceStatus = TARaceStatus::Opened;
    int roundID = 1;
    int ranking = 1;
};

#pragma once

#include "data/config/ConfigRecord.h"
#include "data/events/race/RaceBoxCfg.h"

// One round of a race: the levels to its finish, and the boxes that wait there.
class RaceRoundCfg : public Ref {
public:
    RaceRoundCfg(RaceChallengeType type, ConfigRecord record);

    RaceChallengeType getType() const { return type; }
    int getRoundID() const { return roundID; }
    int getLevels() const { return levels; }
    RaceBoxCfg* getRewardBox(int ranking) const { return boxes.get(ranking); }

private:
    RaceChallengeType type;
    int roundID;
    int levels;
    RefMap<int, RaceBoxCfg> boxes;
};

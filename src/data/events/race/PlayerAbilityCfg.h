#pragma once

#include "data/events/race/RaceChallengeType.h"
#include "data/events/race/RacePlayerAbility.h"

#include <vector>

// How the computer racers play, and which of them a player meets.
class PlayerAbilityCfg {
public:
    // The seconds that a computer needs for a level.
    static constexpr float kPlayLevelMinTime = 130;

    // The four opponents of a new round. Won rounds bring stronger ones, and lost rounds weaker ones.
    static std::vector<RacePlayerAbility> createPlayerAbility(RaceChallengeType type, int winNum, int loseNum);

    // The levels that a computer has played since that server time. It hurries while it is far from the finish.
    static int getLevelNumFromEndedTime(double endedTime, RacePlayerAbility ability, int levels, int totalLevels);

    // The chances that it loses a level, that it skips one which the player plays, and that it makes up for that.
    static float getLevelFailRate(RaceChallengeType type, RacePlayerAbility ability);
    static float getLevelMissRate(RaceChallengeType type, RacePlayerAbility ability);
    static float getLevelConsecutiveRate(RaceChallengeType type, RacePlayerAbility ability);
};

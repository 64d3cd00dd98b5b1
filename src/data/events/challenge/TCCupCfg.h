#pragma once

#include "data/config/ConfigRecord.h"
#include "data/events/challenge/CupChallengeLevel.h"

// One level of the treasure challenge's cup.
class TCCupCfg : public Ref {
public:
    explicit TCCupCfg(ConfigRecord record)
        : level(record.kind<CupChallengeLevel>("Level")),
          medal(record.integer("Medal")),
          rewardCoins(record.integer("Coins")) {}

    // The level itself when none follows it.
    static CupChallengeLevel getNextLevel(CupChallengeLevel level) {
        const bool canRise = level >= CupChallengeLevel::First && level < CupChallengeLevel::Highest;
        return canRise ? static_cast<CupChallengeLevel>(static_cast<int>(level) + 1) : level;
    }

    CupChallengeLevel getLevel() const { return level; }
    // What it takes to get here from the level below.
    int getMedal() const { return medal; }
    int getRewardCoins() const { return rewardCoins; }

private:
    CupChallengeLevel level;
    int medal;
    int rewardCoins;
};

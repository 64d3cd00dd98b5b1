/*
 * Reads a round's id, its levels and one reward box per ranking, where the number of each entry
 * under Rewards is the ranking.
 */
#include "data/events/race/RaceRoundCfg.h"

RaceRoundCfg::RaceRoundCfg(RaceChallengeType type, ConfigRecord record)
    : type(type), roundID(record.integer("RoundID")), levels(record.integer("Levels")) {
    for (auto [ranking, rewards] : ConfigRecord(record.record("Rewards")).numberedArrays()) {
        boxes.set(ranking, makeRef<RaceBoxCfg>(type, roundID, ranking, rewards));
    }
}

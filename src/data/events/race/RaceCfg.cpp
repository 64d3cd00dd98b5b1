/*
 * Keeps the configured rounds of one race in their order and answers which round comes first, next
 * or last. Rounds are matched by their id, while the order is that of the list.
 */
#include "data/events/race/RaceCfg.h"

#include "data/Lists.h"

RaceCfg::RaceCfg(RaceChallengeType type, const quarn2d::QNArray* rounds) : type(type) {
    for (ConfigRecord round : ConfigRecord::recordsOf(rounds)) raceRoundCfgs.append(makeRef<RaceRoundCfg>(type, round));
}

RaceRoundCfg* RaceCfg::getRaceRoundCfg(int roundID) const {
    return firstWith(raceRoundCfgs, &RaceRoundCfg::getRoundID, roundID);
}

// With ids 1, 2, 2, 3, either round 2 leads on from index 2 to round 3. An id that is not in the
// list gives null.
RaceRoundCfg* RaceCfg::getNextRaceRoundCfg(const RaceRoundCfg* round) const {
    if (!round) return nullptr;
    // Going on from the last of several rounds with one id cannot lead in a circle.
    const RaceRoundCfg* last = allWith(raceRoundCfgs, &RaceRoundCfg::getRoundID, round->getRoundID()).back();
    return last ? raceRoundCfgs.at(raceRoundCfgs.indexOf(last) + 1) : nullptr;
}

bool RaceCfg::isFirstRaceRound(int roundID) const {
    return !raceRoundCfgs.empty() && raceRoundCfgs.front()->getRoundID() == roundID;
}

bool RaceCfg::isLastRaceRound(int roundID) const {
    return !raceRoundCfgs.empty() && raceRoundCfgs.back()->getRoundID() == roundID;
}

/*
 * Builds one RaceCfg for each numbered entry of the config and finds rounds by type and id.
 */
#include "data/events/race/RaceChallengeCfg.h"

RaceChallengeCfg::RaceChallengeCfg(ConfigRecord races) {
    for (auto [number, rounds] : races.numberedArrays()) {
        const auto type = static_cast<RaceChallengeType>(number);
        // The number in the config is the enum value itself, so entry 1 is Boat and entry 2 is
        // Knight.
        raceCfgs.set(type, makeRef<RaceCfg>(type, rounds));
    }
}

RaceRoundCfg* RaceChallengeCfg::getRaceRoundCfg(RaceChallengeType type, int roundID) const {
    const RaceCfg* race = getRaceCfg(type);
    return race ? race->getRaceRoundCfg(roundID) : nullptr;
}

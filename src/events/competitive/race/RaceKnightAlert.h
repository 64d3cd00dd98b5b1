#pragma once

#include "events/competitive/race/RaceChallengeAlertBase.h"

// The board of the knights, where a lost level means a fall back to the start and only the first place wins.
class RaceKnightAlert : public RaceChallengeAlertBase {
public:
    static RaceKnightAlert* create() { return make<RaceKnightAlert>(); }
    bool init() override;
};

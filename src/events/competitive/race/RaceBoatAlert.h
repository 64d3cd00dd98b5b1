#pragma once

#include "events/competitive/race/RaceChallengeAlertBase.h"

// The board of the boats, where the first three places win.
class RaceBoatAlert : public RaceChallengeAlertBase {
public:
    static RaceBoatAlert* create() { return make<RaceBoatAlert>(); }
    bool init() override;
};

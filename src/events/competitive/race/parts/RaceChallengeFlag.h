#pragma once

#include "data/events/race/RaceChallengeType.h"
#include "engine/render/Sprite.h"

// Marks the start or the finish of a race, with the levels that lead there.
class RaceChallengeFlag : public Sprite {
public:
    // Null without the board's sheet.
    static RaceChallengeFlag* create(RaceChallengeType type, int score) { return make<RaceChallengeFlag>(type, score); }
    using Sprite::init;
    bool init(RaceChallengeType type, int score);
};

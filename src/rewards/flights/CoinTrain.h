#pragma once

#include "engine/base/Geometry.h"

class Node;

// A few coins that fly to their counter one behind the other, the last with a tail of stars. Their usual picture is in
// the sheet "Alert/RewardsAlert/RewardsAlert".
struct CoinTrain {
    static constexpr float kGap = 0.05f;

    // In the world.
    Vec2 from;
    int coins = 0;
    // Of the first coin; the others lie below it.
    int z = 0;
    // Stars burst as the first coin lands, and again after so many.
    int burstsEvery = 0;
    float fadeInTime = 0;
    const char* picture = "RewardsAlert/Icon30.png";

    // Answers when the last coin lands.
    float fly(Node* parent, float flightTime) const;
};

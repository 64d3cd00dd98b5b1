#pragma once

#include "engine/base/Geometry.h"

class Node;
class RaceChallengeBoxBubble;
class RaceRoundCfg;

// The one bubble in which a screen shows what a tapped box holds.
class RaceBoxPeek {
public:
    // For a tap on a box: a second one, or one into the fading bubble, hides it. Otherwise the box is selected, and the
    // answer is true.
    bool select(const Node* box);
    // Over a point of the parent. It is empty where the round has no box for the place.
    void show(Node* parent, const Vec2& foot, const RaceRoundCfg* round, int place, int z = 0);
    void hide();
    bool isVisible() const;

private:
    const Node* selectedBox = nullptr;
    RaceChallengeBoxBubble* bubble = nullptr;
};

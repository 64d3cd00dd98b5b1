#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/RefVector.h"

#include <vector>

class Dialog;
class Node;
class Reward;
class RewardNode;
struct RewardFlight;

// The contents of a box in a dialog whose container covers the window: they fan out above it, bob, and fly home.
class RewardFan {
public:
    // Degrees between two rewards.
    static constexpr float kNarrow = 16;
    static constexpr float kWide = 20;

    RewardFan();
    ~RewardFan();

    // Unseen until it is spread.
    void add(Node* container, Reward* reward);
    // The places are dealt out at random. Answers when the last reward rests.
    float spread(float angle, float wait);
    // One after the other, unless the dialog moves by then.
    void bob(Dialog* dialog) const;
    // Answers how long that takes.
    float fly(Dialog* dialog, const RewardFlight& flight) const;

private:
    struct Place {
        Vec2 outer;
        Vec2 rest;
    };

    RefVector<RewardNode> nodes;
    std::vector<Place> places;
};

#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/RefVector.h"

#include <vector>

class Node;
class Reward;
class RewardNode;
struct RewardFlight;

// The contents of a box, in a node that covers the window: they fan out above the box, bob, and fly home.
class RewardFan {
public:
    // Degrees between two rewards.
    static constexpr float kNarrow = 16;
    static constexpr float kWide = 20;

    struct Shape {
        float angle = kNarrow;
        // Shares of the window's height: where the rewards come out, and how far the arc lies from its centre.
        float start = 0.38f;
        float radius = 0.7f;
    };

    // The way of one reward, from the centre of the arc outwards.
    struct Ray {
        RewardNode* node;
        Vec2 onArc;
        Vec2 direction;

        Vec2 beyondArc(float length) const;
    };

    RewardFan();
    ~RewardFan();

    // Unseen until it comes out.
    void add(Node* container, Reward* reward);
    void add(Node* container, RewardNode* node);
    const RefVector<RewardNode>& getNodes() const { return nodes; }

    // Gives each reward a place on the arc at random, and leaves it at the start, leaning along its way.
    const std::vector<Ray>& deal(const Shape& shape);
    // The same, and after the wait they burst out one by one. Answers when the last rests.
    float spread(const Shape& shape, float wait);
    // One after the other. Nothing happens once they fly.
    void bob() const;
    // Answers how long that takes.
    float fly(Node* dialog, const RewardFlight& flight);

private:
    RefVector<RewardNode> nodes;
    std::vector<Ray> rays;
};

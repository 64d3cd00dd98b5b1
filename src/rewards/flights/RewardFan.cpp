/*
 * Lays rewards out on an arc and moves them through three stages. Nodes are added unseen; spread
 * deals them random places and bursts them out, bob keeps them swaying, and fly hands them to the
 * reward flight. The rays that deal works out are shared by spread and bob, so bob does nothing
 * before a deal or after fly.
 */
#include "rewards/flights/RewardFan.h"

#include "rewards/flights/RewardFlight.h"
#include "rewards/nodes/RewardNode.h"
#include "ui/util/RandomUtil.h"
#include "ui/words/Words.h"

#include <cmath>

namespace {

// A share of the window's height.
constexpr float kArcCentre = 0.1f;

constexpr float kBurstGap = 0.03f;
constexpr float kBurstTime = 0.23f;
constexpr float kSettleTime = 0.26f;

constexpr float kBobDepth = 10;
constexpr float kBobGap = 0.16f;
constexpr float kBobTime = 0.83f;

}

Vec2 RewardFan::Ray::beyondArc(float length) const { return onArc + direction * fitted(length); }

// Defined here, where RewardNode is a complete type, as the header just declares it.
RewardFan::RewardFan() = default;
RewardFan::~RewardFan() = default;

void RewardFan::add(Node* container, Reward* reward) { add(container, RewardNode::create(reward)); }

void RewardFan::add(Node* container, RewardNode* node) {
    // A node that can't be put in the container is not kept, so later steps need no check.
    if (!put(container, node)) return;
    node->hideNum(true);
    node->setOpacity(0);
    nodes.append(node);
}

const std::vector<RewardFan::Ray>& RewardFan::deal(const Shape& shape) {
    const Size window = fitted(layoutWindow());
    const Vec2 centre(window.width / 2, kArcCentre * window.height);
    const int count = static_cast<int>(nodes.size());
    const std::vector<int> places = RandomUtil::getOutOfOrderIndexVector(count);
    rays.clear();
    for (int i = 0; i < count; ++i) {
        // Places are centred on zero: three rewards at 16 degrees lean by -16, 0 and 16, and four
        // by -24, -8, 8 and 24.
        const float lean = shape.angle * (places[i] - (count - 1) / 2.0f);
        // Sine and cosine are swapped from the usual order because the angle is measured from
        // straight up, so a positive lean points right.
        const Vec2 direction(std::sin(radians(lean)), std::cos(radians(lean)));
        rays.push_back({nodes[i], centre + direction * (shape.radius * window.height), direction});
        nodes[i]->setPosition(centre.x, shape.start * window.height);
        nodes[i]->setRotation(lean);
    }
    return rays;
}

float RewardFan::spread(const Shape& shape, float wait) {
    float end = wait;
    for (int i = 0; const Ray& ray : deal(shape)) {
        FiniteAction* showAmount = call([node = ray.node] { node->showNum(false); });
        IntervalAction* way = sequence({
            delay(wait + kBurstGap * i++),
            sineOut(spawn({moveTo(kBurstTime, ray.onArc), scaleTo(kBurstTime, 1), fadeIn(0.05f), showAmount})),
            sineInOut(moveTo(kSettleTime, ray.beyondArc(-kBobDepth))),
        });
        ray.node->setScale(0.3f);
        ray.node->runAction(way);
        // The duration includes the wait and the node's turn, so the last node's is the longest.
        // Five rewards without a wait rest after 4 * 0.03 + 0.23 + 0.26 = 0.61 seconds.
        end = way->getDuration();
    }
    return end;
}

void RewardFan::bob() const {
    for (int i = 0; const Ray& ray : rays) {
        // The ray is copied, since the list may be cleared before the delay is over. The sway
        // starts from 10 units inside the arc, just where spread leaves the node.
        runAfter(ray.node, kBobGap * i++, [ray] {
            ray.node->runAction(repeatForever(sequence(
                {sineInOut(moveTo(kBobTime, ray.onArc)), sineInOut(moveTo(kBobTime, ray.beyondArc(-kBobDepth)))})));
        });
    }
}

float RewardFan::fly(Node* dialog, const RewardFlight& flight) {
    // The nodes are about to leave, so no later bob may reach them through these pointers.
    rays.clear();
    return collectRewards(dialog, nodes, flight);
}

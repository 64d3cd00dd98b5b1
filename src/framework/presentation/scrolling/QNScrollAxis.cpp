/*
 * Does the arithmetic of one scrolling axis without touching a node. The caller fills in the
 * current offset and its limits, then asks where the content rests, how much of a finger's step it
 * follows, or how a fling slows beyond an edge.
 */
#include "framework/presentation/scrolling/QNScrollAxis.h"

#include <algorithm>
#include <cmath>

namespace quarn2d {

namespace {

// Lengths are shares of the view's.
struct Elasticity {
    float bounceDistance;
    // At this overshoot the content follows the finger no more.
    float limit;
    // What it follows of the finger's way at the edge itself, and at most.
    float follow;
    float mostFollow;
};
constexpr Elasticity kStiff{0.3f, 0.5f, 1, 0.3f};
constexpr Elasticity kSoft{0.25f, 0.25f, 0.5f, 0.25f};

// Points a second squared, and points a second.
constexpr float kLeastBraking = 10000;
constexpr float kSlowestFlingBeyondEdge = 60;

const Elasticity& elasticityOf(QNScrollBounce bounce) { return bounce == QNScrollBounce::Stiff ? kStiff : kSoft; }

}

float QNScrollAxis::overshoot() const { return std::max({low - offset, offset - high, 0.0f}); }
// Spelled out because std::clamp is undefined for a low above high; here high wins.
float QNScrollAxis::resting(float place) const { return std::min(std::max(place, low), high); }
float QNScrollAxis::reachable(float place) const { return std::min(std::max(place, lowest), highest); }

float QNScrollAxis::bounceDistance(QNScrollBounce bounce, float viewLength, float customDistance) {
    if (bounce == QNScrollBounce::None) return 0;
    float distance = viewLength * elasticityOf(bounce).bounceDistance;
    return customDistance >= 0 ? std::min(distance, customDistance) : distance;
}

float QNScrollAxis::follow(float step, QNScrollBounce bounce, float viewLength, float customDistance) const {
    if (isFixed()) return 0;
    bool isOutwards = (offset >= high && step > 0) || (offset <= low && step < 0);
    if (!isOutwards) return step;
    if (bounce == QNScrollBounce::None || viewLength <= 0) return 0;
    const Elasticity& elasticity = elasticityOf(bounce);
    float limit = viewLength * elasticity.limit;
    // For a stiff bounce in a view of 1000 the limit is 500. An overshoot of 400 gives a share of
    // 100 / 500 = 0.2; one of 100 gives 0.8, which is cut to 0.3 below.
    float share = elasticity.follow * std::max(limit - overshoot(), 0.0f) / limit;
    if (customDistance >= 0) share = std::min(share, customDistance / viewLength);
    return step * std::min(share, elasticity.mostFollow);
}

float QNScrollAxis::brake(float velocity, float& braking, float delta) const {
    float remaining = offset < low ? offset - lowest : highest - offset;
    // Stopping from speed v within s takes v * v / (2 * s): 2000 with 100 left gives 20000. The
    // result stays in the caller's variable for the rest of the fling.
    if (braking < 0 && remaining > 0) braking = std::max(velocity * velocity / (2 * remaining), kLeastBraking);
    if (braking <= 0) return 0;
    float speed = std::fabs(velocity) - braking * delta;
    // A 0 tells the caller that the fling is over and the way back can start.
    return speed > kSlowestFlingBeyondEdge ? std::copysign(speed, velocity) : 0;
}

}

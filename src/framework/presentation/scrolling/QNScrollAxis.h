#pragma once

#include <algorithm>

namespace quarn2d {

// How scrolled content gives way beyond an edge.
enum class QNScrollBounce { None, Stiff, Soft };

// Where scrolled content stands along one axis, and how it moves there. Content that fits the view has a single place
// to rest.
struct QNScrollAxis {
    float offset;
    // It rests between these,
    float low;
    float high;
    // and a finger or a fling takes it as far as these.
    float lowest;
    float highest;

    // The axis of content that is smaller than its view.
    QNScrollAxis fixed() const { return {offset, high, high, 2 * high - highest, highest}; }
    bool isFixed() const { return low >= high; }
    bool isBeyondEdge() const { return overshoot() > 0; }
    float overshoot() const;
    // The nearest place to rest.
    float resting() const { return resting(offset); }
    float resting(float place) const;
    // As near to the place as the bounce allows.
    float reachable(float place) const;
    // The same for a finger, which may bring the content back from further out.
    float draggedTo(float place) const { return place > offset ? std::min(place, highest) : std::max(place, lowest); }

    // The way beyond an edge; a custom distance can shorten it, and is negative where there is none.
    static float bounceDistance(QNScrollBounce bounce, float viewLength, float customDistance);
    // What the content follows of a finger's step: less and less beyond an edge.
    float follow(float step, QNScrollBounce bounce, float viewLength, float customDistance) const;
    // Slows a fling beyond an edge, so that it stops within the bounce. The braking is chosen once for each fling and
    // is negative before.
    float brake(float velocity, float& braking, float delta) const;
};

}

#include "ui/actions/ActionUtil.h"

#include "data/config/DataConfig.h"
#include "engine/actions/Actions.h"
#include "framework/core/QNRandom.h"
#include "ui/actions/ArcByAction.h"
#include "ui/util/Fitted.h"

#include <algorithm>
#include <cmath>

using quarn2d::QNRandom;

namespace {

constexpr float kFlightSpeed = 1800;
constexpr float kRowLength = 3000;
constexpr float kRowTime = 0.66f;

// The first turn away from the straight line, in degrees. Near targets allow less of it.
constexpr float kMostTurn = 80;
struct LeastTurn {
    float tiles;
    float angle;
};
constexpr LeastTurn kLeastTurns[] = {{1.5f, 10}, {2.5f, 40}};
constexpr float kLeastTurnFar = 70;
constexpr float kLeastCircle = 1.75f;

// Of the ways that first lead away from the target.
constexpr float kJitter = 15;
constexpr float kLeastBackCircle = 1.5f;
// A short turn that ends this far from where it should is the wrong way round.
constexpr float kMissedBy = 20;

// What a flight may last, in seconds.
struct Span {
    float least;
    float most;
};
constexpr Span kFlight{0.8f, 1.5f};
constexpr Span kLongFlight{1.3f, 2};

// A part of a way: around a centre, or straight when there is no angle. Angles are as ArcByAction has them.
struct Leg {
    float length;
    Vec2 centre;
    float angle;
};

IntervalAction* fly(const Leg& first, const Leg& second, float lineLength, const Vec2& to, const Span& span) {
    const float speed = fitted(kFlightSpeed);
    const float time = (first.length + second.length + lineLength) / speed;
    const float secondsPerUnit = std::clamp(time, span.least, span.most) / time / speed;
    return sequence({
        ArcByAction::create(first.length * secondsPerUnit, first.centre, first.angle),
        ArcByAction::create(second.length * secondsPerUnit, second.centre, second.angle),
        moveTo(lineLength * secondsPerUnit, to),
    });
}

// Without a distance there would be no direction.
Vec2 apart(const Vec2& from, Vec2 to) {
    if (from != to) return to;
    auto nudge = [] { return QNRandom::randomBool() ? 0.1f : -0.1f; };
    to.x += nudge();
    to.y += nudge();
    return to;
}

float leastTurn(float distance, float tile) {
    for (const LeastTurn& turn : kLeastTurns) {
        if (distance <= turn.tiles * tile) return turn.angle;
    }
    return kLeastTurnFar;
}

// Where a line from `from` touches a circle, at the side told by the sign.
Vec2 touchingPoint(const Vec2& from, const Vec2& centre, float radius, float side) {
    const float angle = std::asin(std::min(radius / centre.distance(from), 1.0f));
    const Vec2 beside = centre.rotated(from, side * angle);
    return from + (beside - from) * std::cos(angle);
}

IntervalAction* flyAway(const Vec2& from, const Vec2& target, const Span& span) {
    const Vec2 to = apart(from, target);
    // The way mirrors itself with the side on which the target lies.
    const float side = to.x < from.x ? 1.0f : -1.0f;
    const float distance = from.distance(to);
    const float tile = DataConfig::sharedInstance()->getTileSize();

    const float jitter = radians(QNRandom::randomFloatBetween(-kJitter, kJitter));
    const float radius1 = std::max(QNRandom::randomFloatBetween(distance / 5, distance / 4), kLeastBackCircle * tile);
    const Vec2 centre1 = Vec2(from.x + side * radius1, from.y).rotated(from, jitter);
    const Vec2 turn = centre1 * 2 - from;

    // The second circle lies in the middle between the turn and the target, unless that would make it too large.
    Vec2 centre2 = turn.midpoint(to);
    float radius2 = 0;
    if (from.distance(centre1) >= to.distance(centre1)) {
        radius2 = (radius1 + to.distance(centre1)) / 2;
    } else {
        const float smaller = QNRandom::randomFloatBetween(radius1 / 2, radius1);
        radius2 = to.distance(turn) / 2;
        if (radius1 + smaller < radius2) {
            centre2 = centre1 + (from - centre1) * (smaller / from.distance(centre1));
            radius2 = radius1 + smaller;
        }
    }

    const Vec2 leave = touchingPoint(to, centre2, radius2, -side);
    float angle = Vec2::angleBetween(turn - centre2, leave - centre2);
    const Vec2 reached = turn.rotated(centre2, -side * angle);
    const float missedBy = fitted(kMissedBy);
    if (std::fabs(reached.x - leave.x) >= missedBy && std::fabs(reached.y - leave.y) >= missedBy) {
        angle = 2 * kPi - angle;
    }
    return fly({kPi * radius1, centre1, side * kPi}, {radius2 * angle, centre2, side * angle}, to.distance(leave), to,
               span);
}

}

IntervalAction* ActionUtil::singleFlyAction(const Vec2& from, const Vec2& target) {
    const Vec2 to = apart(from, target);
    const float side = to.x < from.x ? 1.0f : -1.0f;
    const float tile = DataConfig::sharedInstance()->getTileSize();

    const float turn = radians(QNRandom::randomFloatBetween(leastTurn(from.distance(to), tile), kMostTurn));
    const Vec2 beside = to.rotated(from, -side * turn);
    // Where the line to the target begins: the foot of the perpendicular from there.
    const Vec2 foot = from + (beside - from) * std::cos(turn);
    const Vec2 centre1 = from + (foot - from).normalized() * std::max(from.distance(foot), kLeastCircle * tile);
    const Vec2 halfWay = centre1 * 2 - from;
    return fly({kPi * from.distance(centre1), centre1, side * kPi},
               {kPi * foot.distance(halfWay) / 2, halfWay.midpoint(foot), side * kPi}, to.distance(foot), to, kFlight);
}

IntervalAction* ActionUtil::singleFlyAction2(const Vec2& from, const Vec2& to) { return flyAway(from, to, kFlight); }

IntervalAction* ActionUtil::singleFlyAction3(const Vec2& from, const Vec2& to) {
    return flyAway(from, to, kLongFlight);
}

// A board may be longer than the row that the curve is made for.
float ActionUtil::flyTimeOfRowCol(float distance) {
    return arcSineEaseInOut(std::clamp(distance / fitted(kRowLength), 0.0f, 1.0f)) * kRowTime;
}

float ActionUtil::arcSineEaseInOut(float progress) { return std::acos(1 - 2 * progress) / kPi; }

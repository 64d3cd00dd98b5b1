/*
 * Sends a butterfly with a streak behind it to a tile, along a curve that is drawn at random for
 * each flight. init() leaves it small and hidden; flyExpToTile() then runs wait, flight,
 * `arrival`, shrinking and removal as one tagged sequence. The tail is a separate node that
 * follows `tailAnchor` and outlasts the flight until its streak has faded. dismiss() may cut in at
 * any moment and fades both.
 */
#include "merge/view/floating/MergeHealExpSprite.h"

#include "framework/core/QNRandom.h"
#include "merge/model/bubbles/MergeHealExp.h"
#include "merge/model/map/MergeLandCoordCfg.h"
#include "merge/view/MapParts.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "ui/actions/AutoRotate.h"
#include "ui/actions/FollowNode.h"

#include <algorithm>

using quarn2d::QNRandom;

namespace {

struct Look {
    const char* butterfly;
    const char* tail;
    Color3 tailColor;
    float landingScale;
};
constexpr Look kPlain{"MergeUI/Butterfly.png", "Merge/MergeUI/ItemTail2.webp", {}, 1.3f};
constexpr Look kCombo{"MergeUI/Butterfly2.png", "Merge/MergeUI/ItemTail3.webp", {228, 137, 255}, 1.4f};
constexpr float kStartScale = 0.3f;
constexpr float kFlyingScale = 1.6f;
constexpr float kTailWidth = 65;
constexpr Spot kTailAt{0, 20};
// In tiles.
constexpr float kScatter = 0.15f;
constexpr float kDismissTime = 0.5f;
constexpr int kActionTagFlying = 101;

// The control points of a curve are drawn as shares of the way: along it, and to its side.
struct Curve {
    struct Draw {
        float center;
        float range;

        float operator()() const { return QNRandom::randomFloatRange(center, range); }
    };

    // Degrees by which the last stretch may be turned.
    float turn;
    Draw firstAlong;
    Draw secondAlong;
    Draw aside;
    // The sign for the second control point: 1 keeps it on the side of the first, which gives an
    // arc, and -1 puts it on the other side, which gives an S-shaped wave.
    float secondSide;
    float mostExtraTime;
};
constexpr Curve kArc{20, {0.3f, 0.5f}, {0.5f, 0.7f}, {0.3f, 0.5f}, 1, 0.3f};
constexpr Curve kWave{10, {0.4f, 0.6f}, {0.4f, 0.6f}, {0.13f, 0.33f}, -1, 0.1f};
// Of the way and of the time: it is flown straight.
constexpr float kLastStretch = 0.1f;

}

MergeHealExpSprite::MergeHealExpSprite() = default;
MergeHealExpSprite::~MergeHealExpSprite() = default;

bool MergeHealExpSprite::init(MergeHealExp* exp, bool fromCombo, int num) {
    healExp = exp;
    combo = fromCombo;
    healExpNum = num;
    if (!Node::init()) return false;
    Sprite* butterfly = frame((combo ? kCombo : kPlain).butterfly);
    if (combo) butterfly->setBlend(Blend::Additive);
    setContentSize(butterfly->getContentSize());
    // The wings flap on the child, since the node's own scale is animated during the flight.
    put(this, butterfly)->runAction(repeatForever(squashes({{0.1f, 0.5f, 1}, {0.1f, 1}})));
    tailAnchor = put(this, Node::create(), kTailAt);
    setAnchorPoint(At::Middle);
    setOpacityCascading(true);
    setVisible(false);
    setScale(kStartScale);
    return true;
}

void MergeHealExpSprite::setTargetExpBubbleNode(MergeExpBubbleNode* bubble) { targetBubble = bubble; }

Vec2 MergeHealExpSprite::getFlyStartPosition(int count, int index, const Vec2& center, const MergeLandCoordCfg* land,
                                             const MergeItemNode* item) {
    // Without an index the whole range is open; otherwise each draw is held to one half of it.
    const auto draw = [index](bool positive) {
        if (index < 0) return QNRandom::randomFloatBetween(-kScatter, kScatter);
        return QNRandom::randomFloatBetween(0, positive ? kScatter : -kScatter);
    };
    // Spreads a swarm over four quarters around the center, in order of index. For 5 of 8 it is 20
    // / 8 = 2, so u is positive and v negative. The limit of 3 catches an index at or past the
    // count.
    const int quarter = count > 0 ? std::min(4 * index / count, 3) : 3;
    const float u = draw(quarter >= 2);
    const float v = draw(quarter % 2 == 1);
    // The offset is measured along the tile's own axes, or in shares of the item's size when there
    // is no tile. With neither, all start in the center.
    if (land) return center + land->getUnitX() * u + land->getUnitY() * v;
    return item ? center + Vec2(u * item->getContentSize().width, v * item->getContentSize().height) : center;
}

float MergeHealExpSprite::getFlyDuration(const Vec2& from, const Vec2& to) {
    return std::max(from.distance(to) / kFlySpeed, kFlyDurationMin);
}

IntervalAction* MergeHealExpSprite::getFlyAction(const Vec2& from, const Vec2& to, bool arc) {
    const Curve& curve = arc ? kArc : kWave;
    const float turn = radians(QNRandom::randomFloatBetween(-curve.turn, curve.turn));
    // The curve ends a tenth of the way before the target, turned a little around it: on a way of
    // 1000 that is 100 away from it.
    const Vec2 approach = to + ((from - to) * kLastStretch).rotated({}, turn);
    const Vec2 way = approach - from;
    // As long as `way` itself, so the draws to the side are shares of the distance too. The coin
    // toss decides which side comes first.
    const Vec2 side = Vec2(way.y, -way.x) * (QNRandom::randomBool() ? 1 : -1);
    Vec2 first = from + way * curve.firstAlong();
    first += side * curve.aside();
    Vec2 second = from + way * curve.secondAlong();
    second += side * curve.secondSide * curve.aside();
    const float time = getFlyDuration(from, to) + QNRandom::randomFloatBetween(0, curve.mostExtraTime);
    // Of 2 seconds, the curve takes 1.8 and the straight end 0.2.
    return sequence(
        {bezierTo((1 - kLastStretch) * time, first, second, approach), sineInOut(moveTo(kLastStretch * time, to))});
}

void MergeHealExpSprite::flyExpToTile(float wait, MergeMapLayer* map, const Vec2& target, bool arc,
                                      FiniteAction* arrival) {
    const Look& look = combo ? kCombo : kPlain;
    // Built first, because its duration holds a random extra that getFlyDuration() does not know;
    // tail and swelling have to be timed by this very flight.
    IntervalAction* flight = getFlyAction(getPosition(), target, arc);
    const float time = flight->getDuration();
    if (!tail) tail = addTail(this, map, look.tail, kStreakFadeTime, kTailWidth, look.tailColor);
    if (tail) {
        tail->stopAllActions();
        tail->setVisible(false);
        tail->runAction(FollowNode::create(tailAnchor, true, false, {}));
        // The tail stays for the fade time after landing, so that its streak can run out.
        tail->runAction(sequence({delay(wait), show(), delay(time + kStreakFadeTime), removeSelf()}));
    }

    const float growTime = 0.1f * std::min(time, 1.0f);
    const float landTime = kLastStretch * time;
    // The three parts add up to the flight: for 2 seconds, 0.1 growing, 1.7 at full size and 0.2
    // landing. Both therefore end together, just before `arrival`.
    FiniteAction* swelling = sequence(
        {scaleTo(growTime, kFlyingScale), delay(time - growTime - landTime), scaleTo(landTime, look.landingScale)});
    runAction(AutoRotate::create(0));
    // The tag lets dismiss() stop this sequence alone, without stopping its own.
    runAnew(this, kActionTagFlying,
            sequence({delay(wait), show(), spawn({flight, swelling}), arrival, sineInOut(scaleTo(0.1333f, 1.3f)),
                      spawn({fadeOut(0.2f), sineInOut(scaleTo(0.2f, 0))}), delay(0.0667f), removeSelf()}));
}

void MergeHealExpSprite::dismiss() {
    if (std::exchange(dismissing, true)) return;
    if (tail) tail->runAction(sequence({fadeOut(kDismissTime), delay(kStreakFadeTime), removeSelf()}));
    // The flight goes on during the fade, so a butterfly that lands within that half second still
    // runs `arrival`; after it, the flight is stopped and `arrival` is never run. The last delay
    // matches the one that the tail waits for its streak.
    runAction(sequence({fadeOut(kDismissTime), hide(), call([this] { stopActionByTag(kActionTagFlying); }),
                        delay(kStreakFadeTime), removeSelf()}));
}

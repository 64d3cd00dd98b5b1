/*
 * Builds looping gestures for the pointing hand out of short press, dab and release actions. Each
 * gesture gives keepShowing a raised starting point and one round of actions; keepShowing drops
 * the previous gesture, resets the hand and repeats the new one. A round has to end where it
 * began, or the repeat would start from the wrong place.
 */
#include "guide/Hand.h"

#include "ui/words/Words.h"

namespace {

// Used as the anchor, so positions mean the fingertip and scaling leaves it in place.
constexpr Vec2 kFingertip{0.0913242f, 0.9246032f};
// How much larger the hand is while it does not touch the screen, and where it is then.
constexpr float kRaised = 1.05f;
constexpr Vec2 kLift{40, -60};
constexpr Vec2 kNudgeLift{10, -15};
constexpr float kNudgeScale = 0.7f;

Vec2 lifted(const Vec2& point, float share = 1) { return point + fitted(kLift) * share; }

IntervalAction* pressDown(float time, const Vec2& at, float scale = 1) {
    return sineOut(spawn({fadeIn(time), moveTo(time, at), scaleTo(time, scale)}));
}

IntervalAction* letGo(float time, const Vec2& to, float scale = 1) {
    return sineOut(spawn({fadeOut(time), moveTo(time, to), scaleTo(time, scale * kRaised)}));
}

IntervalAction* dab(const Vec2& to, float scale) { return sineOut(spawn({moveTo(0.16f, to), scaleTo(0.2f, scale)})); }

void keepShowing(Sprite* hand, const Vec2& start, FiniteAction* gesture, float scale = 1) {
    hand->setVisible(true);
    hand->stopAllActions();
    hand->setOpacity(0);
    // A nudge starts at 0.7 * 1.05 = 0.735, the size to which letGo brings it back.
    hand->setScale(scale * kRaised);
    hand->setPosition(start);
    hand->runAction(repeatForever(gesture));
}

}

Sprite* hand::putIn(Node* parent, int z) {
    return put(parent, frame("Guide/Hand.png"), {}, {.anchor = kFingertip, .z = z});
}

void hand::click(Sprite* hand, const Vec2& at) {
    keepShowing(hand, lifted(at), sequence({pressDown(0.4f, at), letGo(0.4f, lifted(at)), delay(0.8f)}));
}

void hand::nudge(Sprite* hand, const Vec2& at) {
    const Vec2 start = at + fitted(kNudgeLift);
    keepShowing(hand, start, sequence({pressDown(0.4f, at, kNudgeScale), letGo(0.5f, start, kNudgeScale), delay(0.5f)}),
                kNudgeScale);
}

void hand::doubleClick(Sprite* hand, const Vec2& at) {
    keepShowing(hand, lifted(at),
                sequence({pressDown(0.3f, at), dab(lifted(at, 0.5f), 1.03f), dab(at, 1), letGo(0.3f, lifted(at)),
                          delay(0.56f)}));
}

void hand::drag(Sprite* hand, const Vec2& from, const Vec2& to) {
    // The release ends near the goal; place then moves the hand back while it is faded out, ready
    // for the next press.
    keepShowing(hand, lifted(from),
                sequence({pressDown(0.36f, from), moveTo(0.6f, to), letGo(0.46f, lifted(to, 0.6f)), delay(0.56f),
                          place(lifted(from))}));
}

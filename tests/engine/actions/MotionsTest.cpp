/*
 * Runs interval actions by hand on a node with known properties and checks where the properties
 * stand half way, at the end and after stop. A table pairs a factory with a function that reads
 * the touched property, so that one loop can test the actions, their clones and progress outside 0
 * to 1. Separate tests cover what depends on order or state: offsets that add up, a shake that
 * returns to its start, and durations known before any run.
 */
#include "engine/actions/Actions.h"
#include "engine/actions/RepeatForever.h"
#include "engine/render/Progress.h"
#include "engine/scene/Node.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <string>
#include <vector>

namespace {

// A node whose every property stands somewhere, and which follows percents and tweens.
class Subject : public Node, public Progress, public TweenDelegate {
public:
    static Subject* create() { return make<Subject>(); }
    bool init() override {
        // The expected values in kMotions are worked out from these starting values, so a change
        // here must be carried over there.
        setPosition(10, 20);
        setScale(2, -1);
        // 350 makes the way round matter. Turning to 10 goes 20 forward to 370, not 340 back.
        // Turning to 900 would be 550, one correction makes it 190, and the node ends at 540.
        setRotation(350, 30);
        setSkew(10, 0);
        setOpacity(100);
        setColor({200, 100, 0});
        return true;
    }
    float getPercent() const override { return percent; }
    void setPercent(float value) override { percent = value; }
    void updateTweenAction(float value, const std::string& key) override { tweens[key] = value; }

    float percent = 20;
    std::map<std::string, float> tweens;
};

using Values = std::vector<float>;

Values position(const Subject& node) { return {node.getPositionX(), node.getPositionY()}; }
Values scale(const Subject& node) { return {node.getScaleX(), node.getScaleY()}; }
Values rotation(const Subject& node) { return {node.getRotationX(), node.getRotationY()}; }
Values skew(const Subject& node) { return {node.getSkewX(), node.getSkewY()}; }
Values opacity(const Subject& node) { return {static_cast<float>(node.getOpacity())}; }
Values color(const Subject& node) {
    const Color3& own = node.getColor();
    return {static_cast<float>(own.r), static_cast<float>(own.g), static_cast<float>(own.b)};
}
Values percent(const Subject& node) { return {node.percent}; }
// Throws if the action has never reported under this key, so a tween that loses its key cannot
// pass unnoticed.
Values tweened(const Subject& node) { return {node.tweens.at("zoom")}; }

// Holds a factory instead of an action, because each test needs a fresh one that has not been
// started.
struct Motion {
    const char* name;
    IntervalAction* (*make)();
    Values (*read)(const Subject&);
    Values half;
    Values end;
};

// Half way and at the end, from where the subject stands.
const Motion kMotions[] = {
    {"move to",
     [] {
         return moveTo(1, {30, 0});
     },
     position,
     {20, 10},
     {30, 0}},
    {"move by",
     [] {
         return moveBy(1, {30, 0});
     },
     position,
     {25, 20},
     {40, 20}},
    {"Bézier to",
     [] {
         // The start (10, 20) is the first of four points. Half way they weigh 1, 3, 3 and 1
         // eighths: x = (10 + 30 + 150 + 50) / 8 = 30 and y = (20 + 180 + 180 + 20) / 8 = 50.
         return bezierTo(1, {10, 60}, {50, 60}, {50, 20});
     },
     position,
     {30, 50},
     {50, 20}},
    {"jump to",
     [] {
         // Half way is the top of the single jump, 80 above the level of 20.
         return jumpTo(1, {50, 20}, 80, 1);
     },
     position,
     {30, 100},
     {50, 20}},
    {"two jumps",
     [] {
         // Half way the first of the two jumps has just landed, so the height is back at 20.
         return jumpTo(1, {50, 20}, 80, 2);
     },
     position,
     {30, 20},
     {50, 20}},
    {"scale to", [] { return scaleTo(1, 0); }, scale, {1, -0.5f}, {0, 0}},
    {"scale apart", [] { return scaleTo(1, 4, 3); }, scale, {3, 1}, {4, 3}},
    {"scale by", [] { return scaleBy(1, 3); }, scale, {4, -2}, {6, -3}},
    // Corrected once, by the shorter way, and never normalised.
    {"rotate to", [] { return rotateTo(1, 10); }, rotation, {360, 20}, {370, 10}},
    {"rotate far", [] { return rotateTo(1, 900, -180); }, rotation, {445, 105}, {540, 180}},
    {"rotate by", [] { return rotateBy(1, -720); }, rotation, {-10, -330}, {-370, -690}},
    {"skew to", [] { return skewTo(1, 0, 20); }, skew, {5, 10}, {0, 20}},
    {"fade to", [] { return fadeTo(1, 50); }, opacity, {75}, {50}},
    {"fade in", [] { return fadeIn(1); }, opacity, {178}, {255}},
    {"fade out", [] { return fadeOut(1); }, opacity, {50}, {0}},
    {"tint to",
     [] {
         // Blue is at 127.5 half way and must read 128: colours are rounded, not cut off. The same
         // holds for the fade in above, from 177.5 to 178.
         return tintTo(1, {0, 100, 255});
     },
     color,
     {100, 100, 128},
     {0, 100, 255}},
    {"progress to", [] { return progressTo(1, 33.3f); }, percent, {26.65f}, {33.3f}},
    {"tween", [] { return tween(1, "zoom", 2, 5); }, tweened, {3.5f}, {5}},
};

void expectValues(const Values& actual, const Values& expected) {
    // An ASSERT leaves this function alone, not the calling test, but it keeps the loop from
    // reading past the shorter list.
    ASSERT_EQ(actual.size(), expected.size());
    for (std::size_t i = 0; i < actual.size(); i++) EXPECT_NEAR(actual[i], expected[i], 1e-3f) << "value " << i;
}

}

TEST(Motions, LeadFromThePresentValueToTheEnd) {
    for (const Motion& motion : kMotions) {
        SCOPED_TRACE(motion.name);
        IntervalAction* original = motion.make();
        original->setTag(7);
        // Cloned before the original starts, so the copy has to find its own starting values on
        // its own subject.
        FiniteAction* copy = original->clone();
        EXPECT_EQ(copy->getTag(), 7);
        for (FiniteAction* action : {static_cast<FiniteAction*>(original), copy}) {
            Subject* subject = Subject::create();
            action->startWithTarget(subject);
            action->update(0.5f);
            expectValues(motion.read(*subject), motion.half);
            action->update(1);
            expectValues(motion.read(*subject), motion.end);
            action->stop();
            // Stopping must leave the end value in place.
            expectValues(motion.read(*subject), motion.end);
        }
    }
}

TEST(Motions, AcceptProgressBeyondBothEnds) {
    for (const Motion& motion : kMotions) {
        SCOPED_TRACE(motion.name);
        Subject* subject = Subject::create();
        IntervalAction* action = motion.make();
        action->startWithTarget(subject);
        // Easings such as backIn and backOut do hand on progress below 0 and above 1. No exact
        // value is asked for here, just a finite one.
        for (float progress : {-0.5f, 1.5f}) {
            action->update(progress);
            for (float value : motion.read(*subject)) EXPECT_TRUE(std::isfinite(value));
        }
    }
    Subject* faded = Subject::create();
    IntervalAction* fade = fadeOut(1);
    fade->startWithTarget(faded);
    // From 100 the straight line reaches 100 - 120 = -20, which has to be held at 0.
    fade->update(1.2f);
    EXPECT_EQ(faded->getOpacity(), 0);
}

TEST(Motions, ByAnOffsetAddUpWithWhateverElseMovesTheNode) {
    Subject* subject = Subject::create();
    IntervalAction* push = moveBy(1, {100, 0});
    IntervalAction* bounce = moveBy(1, {0, 50});
    push->startWithTarget(subject);
    bounce->startWithTarget(subject);
    for (float progress : {0.25f, 0.5f, 0.75f, 1.0f}) {
        push->update(progress);
        bounce->update(progress);
        // A foreign move in the middle must survive the later steps: x ends at 10 + 100 + 7 = 117
        // and y at 20 + 50 = 70.
        if (progress == 0.5f) subject->setPositionX(subject->getPositionX() + 7);
    }
    EXPECT_EQ(subject->getPosition(), Vec2(117, 70));

    IntervalAction* there = moveTo(1, {0, 0});
    there->startWithTarget(subject);
    // The start (117, 70) was taken when the action started, so half way to the origin is (58.5,
    // 35), whatever is set in between.
    subject->setPosition(500, 500);
    there->update(0.5f);
    EXPECT_EQ(subject->getPosition(), Vec2(58.5f, 35)) << "an absolute move overwrites";
}

TEST(Motions, OfAShakeEndWhereItBegan) {
    Subject* subject = Subject::create();
    IntervalAction* action = shake(1, 5);
    // There is no target yet, and stop has to cope with that.
    action->stop();
    action->startWithTarget(subject);
    action->stop();
    EXPECT_EQ(subject->getPosition(), Vec2(10, 20)) << "stopped before its first step";

    bool moved = false;
    // The same action runs twice, first cut short and then up to its end. Both ways must give the
    // starting position back.
    for (bool cut : {true, false}) {
        action->startWithTarget(subject);
        for (float progress = 0; progress < 1; progress += 0.1f) {
            action->update(progress);
            Vec2 offset = subject->getPosition() - Vec2(10, 20);
            EXPECT_LE(std::max(std::fabs(offset.x), std::fabs(offset.y)), 5);
            // Gathered over all steps, since a single random offset may happen to be zero.
            moved = moved || offset != Vec2();
        }
        if (!cut) action->update(1);
        action->stop();
        // A second stop must not take the offset away once more.
        action->stop();
        EXPECT_EQ(subject->getPosition(), Vec2(10, 20));
    }
    EXPECT_TRUE(moved);
}

TEST(Motions, TellTheirLengthBeforeTheyRun) {
    struct Length {
        const char* name;
        FiniteAction* action;
        double expected;
    };
    // Null entries are skipped and negative waits count as 0, so the sequence lasts 0.5 + 0.25 =
    // 0.75. A spawn lasts as long as its longest part, and a repeat multiplies: 3 * 0.5 = 1.5.
    // These fractions are exact in binary, which allows comparing with EXPECT_EQ.
    const Length lengths[] = {
        {"call", call([] { FAIL() << "an action made only for its length"; }), 0},
        {"negative wait", delay(-3), 0},
        {"sequence", sequence({delay(0.5f), nullptr, call(nullptr), delay(-1), delay(0.25f)}), 0.75},
        {"spawn", spawn({delay(0.5f), nullptr, delay(2)}), 2},
        {"easing", sineIn(sequence({delay(0.5f)})), 0.5},
        {"repeat", repeat(spawn({delay(0.5f)}), 3), 1.5},
        {"empty sequence", sequence({}), 0},
        {"empty spawn", spawn(std::vector<FiniteAction*>{nullptr}), 0},
        {"no turns", repeat(delay(1), 0), 0},
    };
    for (const Length& length : lengths) EXPECT_EQ(length.action->getDuration(), length.expected) << length.name;
    // Wrapping nothing gives nothing, instead of an action that would fail later on its missing
    // inner one.
    EXPECT_EQ(sineIn(nullptr), nullptr);
    EXPECT_EQ(repeatForever(nullptr), nullptr);
    EXPECT_EQ(speed(nullptr, 2), nullptr);
}

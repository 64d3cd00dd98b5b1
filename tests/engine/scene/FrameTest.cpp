/*
 * Checks what one frame does and how long it lasts. Some tests write letters or words into a
 * shared story, which shows the order of steps and the moment when autoreleased objects die. The
 * others replace the director's clock with a number that they move themselves, then look at the
 * ticks a frame hands out: none when it comes too soon, several when it comes late. Times are in
 * seconds.
 */
#include "engine/actions/Actions.h"
#include "engine/base/AutoreleasePool.h"
#include "engine/events/EventDispatcher.h"
#include "tests/support/Allocations.h"
#include "tests/support/Stage.h"

#include <functional>
#include <random>
#include <string>
#include <thread>
#include <utility>
#include <vector>

namespace {

// Tells a story when it is destroyed.
class Farewell : public Ref {
public:
    // The function runs in the destructor, so what it refers to has to outlive the object.
    explicit Farewell(std::function<void()> function) : function(std::move(function)) {}
    ~Farewell() override { function(); }

private:
    std::function<void()> function;
};

// A frame loop on a clock that stands still unless the test or a call moves it.
class Clock : public Stage {
protected:
    // Notes the length of each tick, and can work for a while in the first one of a frame.
    class Ticker : public Node {
    public:
        void update(float delta) override {
            ticks.push_back(delta);
            // Emptied before it is called, so the work is done in one tick even if the frame has
            // several.
            if (onTick) std::exchange(onTick, nullptr)();
        }
        std::vector<double> ticks;
        std::function<void()> onTick;
    };

    // The first frame still runs with the settings of the stage. The last one comes after the
    // change of clock, so that the jump to 1000 is not counted in a test.
    Clock() : ticker(add(autoreleased(makeRef<Ticker>()))) {
        ticker->scheduleUpdate();
        frames(1);
        director.setFixedStep(0);
        director.setClock([this] { return now; });
        director.frame();
    }

    // The ticks of a frame that begins so much later.
    std::vector<double> frameAfter(double rest) {
        // The time is counted from where the clock stands now, which includes any work that a tick
        // of the frame before has added.
        now += rest;
        ticker->ticks.clear();
        director.frame();
        return ticker->ticks;
    }

    double now = 1000;
    Ticker* ticker;
};

constexpr double kInterval = 1.0 / 60;

}

TEST_F(Stage, TakesTheStepsOfAFrameInOrder) {
    class Witness : public Node {
    public:
        explicit Witness(Stage& stage, std::string& story) : story(story) { (void)stage; }
        void update(float) override {
            story += "timer ";
            // Autoreleased at once, so its word marks the point where the frame lets go of such
            // objects.
            makeValue<Farewell>([&told = story] { told += "release"; });
        }
        void draw(Renderer*, const Affine&, std::uint32_t) override { story += "draw "; }
        std::string& story;
    };
    auto* witness = add(autoreleased(makeRef<Witness>(*this, story)));
    witness->schedule(&Witness::update, 0, 1);
    witness->runAction(call([this] { story += "action "; }));
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [&](Touch*, Event*) {
        story += "touch ";
        Scene* next = Scene::create();
        next->addChild(witness);
        // The witness moves to the new scene during the touch. Its single "draw" after "touch"
        // shows that the same frame already draws that scene.
        director.replaceScene(next);
        return false;
    };
    director.getEventDispatcher()->addListener(listener, witness);
    press({1, 1});
    EXPECT_EQ(story, "timer action touch draw release");
    EXPECT_NE(director.getRunningScene(), scene);
}

TEST_F(Clock, CountsTheWorkOfAFrameForAtMostOneInterval) {
    struct Frame {
        const char* name;
        double work;
        double rest;
        int ticks;
        double length;
    };
    // Work counts for one interval at most, the rest in full. Three seconds of work and 0.02 of
    // rest make 0.0167 + 0.02 = 0.0367, shared by two ticks of about 0.0183. Five seconds of rest
    // are cut to 0.1, which is six ticks.
    const Frame frames[] = {
        {"steady", 0.004, kInterval - 0.004, 1, kInterval},
        {"three seconds of building", 3, 0.002, 1, kInterval + 0.002},
        {"building, then a late display", 3, 0.02, 2, kInterval + 0.02},
        {"two missed displays", 0.004, 3 * kInterval - 0.004, 3, 3 * kInterval},
        {"five seconds away", 0, 5, 6, 0.1},
    };
    for (const Frame& frame : frames) {
        SCOPED_TRACE(frame.name);
        ticker->onTick = [&] { now += frame.work; };
        // This frame does the work; the next one, whose ticks are checked, has to account for it.
        frameAfter(kInterval);
        std::vector<double> ticks = frameAfter(frame.rest);
        ASSERT_EQ(static_cast<int>(ticks.size()), frame.ticks);
        for (double tick : ticks) EXPECT_NEAR(tick, frame.length / frame.ticks, 1e-6);
    }
}

TEST_F(Clock, LeavesOutFramesThatComeTooSoon) {
    EXPECT_TRUE(frameAfter(0.009).empty());
    std::vector<double> ticks = frameAfter(0.009);
    ASSERT_EQ(ticks.size(), 1u) << "the time of the frame left out goes to the next";
    EXPECT_NEAR(ticks[0], 0.018, 1e-6);
}

TEST_F(Clock, TicksSixtyTimesASecondOnEveryDisplay) {
    constexpr int kSeconds = 20;
    for (int rate = 45; rate <= 165; rate++) {
        SCOPED_TRACE(std::to_string(rate) + " Hz");
        int ticks = 0;
        double length = 0;
        for (int i = 0; i < rate * kSeconds; i++) {
            for (double tick : frameAfter(1.0 / rate)) {
                ticks++;
                length += tick;
            }
        }
        // 1200 ticks are expected, give or take 24. The sum of their lengths is checked as well,
        // since the right number of ticks could still run too fast or too slow.
        EXPECT_NEAR(ticks, 60 * kSeconds, 0.02 * 60 * kSeconds);
        EXPECT_NEAR(length, kSeconds, 0.05) << "no time is lost";
    }
}

TEST_F(Clock, LeavesOutNoFrameOfADisplayThatKeepsItsTimeUnsteadily) {
    std::mt19937 dice;
    std::uniform_real_distribution<double> jitter(-0.002, 0.002);
    const double begin = now;
    // Each frame is off its own mark on a fixed grid by up to 2 ms, so errors do not add up,
    // though two neighbours may be 4 ms closer or farther apart than usual.
    for (int i = 1; i <= 3600; i++) {
        ASSERT_EQ(frameAfter(begin + i * kInterval + jitter(dice) - now).size(), 1u) << "late or early at frame " << i;
    }
    for (int i = 1; i <= 3600; i++) {
        // Here the lengths themselves vary, so the deviations add up. A frame may then hold more
        // than one tick, but never none.
        ASSERT_FALSE(frameAfter(kInterval + jitter(dice)).empty()) << "longer or shorter, at frame " << i;
    }
}

TEST_F(Clock, StandsStillWhileTheLoopIsStopped) {
    director.stop();
    EXPECT_TRUE(frameAfter(60).empty());
    director.start();
    // The minutes spent stopped are dropped: the first frame after a start ticks once with zero
    // and only sets the new beginning.
    EXPECT_EQ(frameAfter(60), std::vector<double>{0.0}) << "the first frame has no length";
    EXPECT_NEAR(frameAfter(kInterval).at(0), kInterval, 1e-6);

    ticker->onTick = [this] { director.stop(); };
    // Without the stop 0.1 seconds would give six ticks.
    EXPECT_EQ(frameAfter(0.1).size(), 1u) << "a stop holds the other ticks of its frame";
    director.end();
    director.start();
    EXPECT_TRUE(frameAfter(1).empty()) << "an end is for good";
}

TEST_F(Stage, AllocatesNothingInAnIdleFrame) {
    for (int i = 0; i < 100; i++) {
        Node* node = add(Node::create());
        node->scheduleUpdate();
        // One round lasts 0.6 seconds and ends back at the origin, so it can go on repeating
        // unchanged.
        node->runAction(repeatForever(sequence({sineInOut(moveBy(0.5f, {9, 9})), place({0, 0}), delay(0.1f)})));
        director.getEventDispatcher()->addListener(TouchListener::create(), node);
    }
    // Lets containers reach their lasting size before the counting starts.
    frames(100);
    Allocations allocations;
    frames(100);
    EXPECT_EQ(allocations.count(), 0u);
}

TEST_F(Stage, KeepsAutoreleasedObjectsToTheEndOfTheFrameOrOfAForeignCall) {
    add(Node::create())->runAction(call([this] { makeValue<Farewell>(note('b')); }));
    // This letter is written by the posted function itself, while b and c are written by
    // destructors and so show when their objects are released.
    director.getScheduler()->post(note('a'));
    director.getScheduler()->post([this] {
        AutoreleasePool::Scope scope;
        makeValue<Farewell>(note('c'));
    });
    frames(1);
    EXPECT_EQ(story, "acb") << "a scope on the main thread leaves them to the frame";

    story.clear();
    std::thread([this] {
        AutoreleasePool::Scope outer;
        {
            AutoreleasePool::Scope inner;
            makeValue<Farewell>(note('b'));
        }
        // Written after the inner scope has closed but before b, so objects on this thread wait
        // for the outermost scope. The join makes the story readable from the main thread again.
        story += 'a';
    }).join();
    EXPECT_EQ(story, "ab");
}

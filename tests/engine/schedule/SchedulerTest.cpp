/*
 * Checks when timers fire, in which order, and what stops or holds them. Nodes note the frame and
 * the time of their calls, counted from their creation, and a test runs a number of ticks of a
 * sixtieth of a second and compares the lists. The last tests cover timers of objects that are not
 * nodes and work posted from another thread.
 */
#include "engine/schedule/Scheduler.h"

#include "engine/actions/Actions.h"
#include "tests/support/Stage.h"

#include <functional>
#include <thread>
#include <vector>

namespace {

// Notes in which frame it is called, and the time that it is told.
class Called : public Node {
public:
    void tick(float delta) {
        frames.push_back(Director::sharedInstance()->getTickCount() - begin);
        total += delta;
        if (onTick) onTick();
    }
    void other(float) { others++; }

    std::vector<unsigned> frames;
    double total = 0;
    int others = 0;
    std::function<void()> onTick;
    unsigned begin = Director::sharedInstance()->getTickCount();
};

class Timers : public Stage {
protected:
    Called* called = add(autoreleased(makeRef<Called>()));
};

}

TEST_F(Timers, CallAtTheirMultiplesAndKeepTheirPhase) {
    struct Timer {
        const char* name;
        float interval;
        int calls;
        float delay;
        std::vector<unsigned> frames;
    };
    // A timer fires at the first tick that reaches its due time: 0.04 seconds are 2.4 ticks, so
    // the multiples 2.4, 4.8, 7.2, 9.6 and 12 give 3, 5, 8, 10 and 12. A positive delay stands in
    // for the first interval, and no timer fires twice in a tick.
    const Timer timers[] = {
        {"every tick", 0, 3, 0, {1, 2, 3}},
        {"too short an interval", 0.01f, 4, 0, {1, 2, 3, 4}},
        {"between ticks", 0.04f, 5, 0, {3, 5, 8, 10, 12}},
        {"exact multiples", 0.05f, 4, 0, {3, 6, 9, 12}},
        {"after a delay", 0.05f, 3, 0.1f, {6, 9, 12}},
        {"no delay", 0.05f, 1, -1, {3}},
        {"once", 0, 1, 0.1f, {6}},
        {"never", 0, 0, 0, {}},
    };
    for (const Timer& timer : timers) {
        SCOPED_TRACE(timer.name);
        auto* node = add(autoreleased(makeRef<Called>()));
        node->schedule(&Called::tick, timer.interval, timer.calls, timer.delay);
        frames(20);
        EXPECT_EQ(node->frames, timer.frames);
        // Each call is told the time since the one before, so the sum is the time of the last
        // call.
        EXPECT_NEAR(node->total, timer.frames.empty() ? 0 : timer.frames.back() / 60.0, 1e-6);
    }
    called->schedule(&Called::tick, 0.05f);
    seconds(60);
    // 60 / 0.05 = 1200: over a minute no rounding may cost or add a call.
    EXPECT_EQ(called->frames.size(), 1200u);
}

TEST_F(Timers, DropTheTurnsThatALongTickMissed) {
    called->schedule(&Called::tick, 0.05f);
    director.setFrameInterval(0.2);
    // One tick passes the turns at 0.05, 0.1, 0.15 and 0.2 but makes one call. The next is due at
    // 0.25 and comes at 0.21 + 3 / 60 = 0.26, in frame 4.
    director.setFixedStep(0.21);
    frames(1);
    director.setFixedStep(kTick);
    frames(6);
    EXPECT_EQ(called->frames, (std::vector<unsigned>{1, 4, 7}));
    EXPECT_NEAR(called->total, 0.31, 1e-6);
}

TEST_F(Timers, SleepWithTheirNodeWithoutCountingThatTime) {
    RefPtr<Called> node = autoreleased(makeRef<Called>());
    node->schedule(&Called::tick, 0.1f);
    frames(30);
    EXPECT_TRUE(node->frames.empty());
    scene->addChild(node);
    node->setVisible(false);
    // Hidden, the node still counts its time. These 4 frames, the one after its return and the one
    // after resume() make the 6 that 0.1 seconds need.
    frames(4);
    node->removeFromParentAndCleanup(false);
    frames(30);
    scene->addChild(node);
    frames(1);
    node->pause();
    frames(30);
    node->resume();
    frames(1);
    ASSERT_EQ(node->frames.size(), 1u);
    EXPECT_NEAR(node->total, 0.1, 1e-6);
    // This removal cleans up, so the timer does not come back with the node.
    node->removeFromParent();
    scene->addChild(node);
    frames(30);
    EXPECT_EQ(node->frames.size(), 1u);
}

TEST_F(Timers, ReplaceStopAndRestartThemselves) {
    called->schedule(&Called::tick, 0.5f);
    called->schedule(&Called::tick, 0.05f, 2);
    called->schedule(&Called::other);
    called->scheduleUpdate();
    called->scheduleUpdate();
    frames(30);
    EXPECT_EQ(called->frames.size(), 2u) << "scheduled again, a function has one timer";
    EXPECT_FALSE(called->isScheduled(&Called::tick));

    called->onTick = [&] {
        called->unschedule(&Called::tick);
        // The current call is already in the list, so the sixth one does not schedule again.
        if (called->frames.size() < 6) called->schedule(&Called::tick, 0.05f);
    };
    called->frames.clear();
    called->begin = director.getTickCount();
    called->schedule(&Called::tick, 0.05f, Scheduler::kForever, 0.2f);
    frames(60);
    // The delay of 0.2 seconds is 12 frames; each restart from within the call then waits a full
    // interval of 3.
    EXPECT_EQ(called->frames, (std::vector<unsigned>{12, 15, 18, 21, 24, 27}));

    EXPECT_EQ(called->others, 90);
    called->unschedule(&Called::other);
    called->unschedule(&Called::other);
    called->unscheduleAll();
    frames(5);
    EXPECT_EQ(called->others, 90);
}

TEST_F(Timers, RunInTheOrderOfScheduling) {
    for (char letter : {'a', 'b', 'c'}) {
        auto* node = add(autoreleased(makeRef<Called>()));
        // At frame 3 only a and c are due, at frame 6 all three, and b takes its place between
        // them again.
        node->schedule(&Called::tick, letter == 'b' ? 0.1f : 0.05f);
        node->onTick = note(letter);
    }
    frames(6);
    EXPECT_EQ(story, "acabc");
}

TEST_F(Timers, OfOtherObjectsRunWithoutAScene) {
    struct Fading : Ref {
        // A timer must not outlive its target, so the object takes its own timers out.
        ~Fading() override { Director::sharedInstance()->getScheduler()->unscheduleAll(this); }
        void fade(float) { steps++; }
        int steps = 0;
    };
    RefPtr<Scheduler> scheduler = director.getScheduler();
    auto fading = makeRef<Fading>();
    scheduler->schedule(&Fading::fade, fading.get(), 0.05f);
    // Pausing the scene must not hold a timer that belongs to no node.
    scene->pause();
    frames(6);
    EXPECT_EQ(fading->steps, 2);
    fading = nullptr;
    frames(6);
}

TEST_F(Timers, TakeWhatOtherThreadsPostAtTheStartOfATick) {
    called->onTick = note('t');
    called->schedule(&Called::tick);
    Scheduler* scheduler = director.getScheduler();
    std::thread([&] {
        scheduler->post([&] {
            story += 'a';
            // Posted while the posted work is being run, so it waits for the next tick: the first
            // gives "abt", the second "ct".
            scheduler->post(note('c'));
        });
        scheduler->post(note('b'));
    }).join();
    EXPECT_EQ(story, "");
    frames(2);
    EXPECT_EQ(story, "abtct");
}

/*
 * Plays animations on skeleton nodes and checks what the nodes tell and what they show. The
 * listeners set by add() write events and ends into one list, so a test can compare their order,
 * also with that of actions running in the same scene. Time passes either through frames of the
 * stage, which reach nodes in the scene, or through update() called on a node by hand. The tests
 * on screen read single pixels around the joint of the arm.
 */
#include "engine/actions/Actions.h"
#include "engine/render/TextureCache.h"
#include "tests/support/Allocations.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Screen.h"
#include "tests/support/pictures/SkeletonFiles.h"

namespace {

using Told = std::vector<std::string>;

// Events and names of ended animations share the list `told`, in the order in which they came.
class Skeleton : public Stage {
protected:
    using TrackEntry = SkeletonNode::TrackEntry;

    // Notes its events and ends in `told`.
    TestSkeleton* add(SkeletonData* data) {
        auto* node = TestSkeleton::create(data);
        node->setEventListener([this](const TrackEntry*, const std::string& event) { told.push_back(event); });
        node->setCompleteListener([this](const TrackEntry* entry) { told.push_back(entry->animation); });
        scene->addChild(node);
        return node;
    }
    // Empties the list as well, so each check sees only what came after the one before.
    Told takeTold() { return std::exchange(told, {}); }

    Told told;
};

class SkeletonOnScreen : public Skeleton {
protected:
    // The arm starts in the middle of the screen.
    SkeletonOnScreen() {
        node = add(files.read());
        node->setPosition(kMiddle);
    }
    // Runs a frame before it looks, so the animation moves on by that much unless the time scale
    // is 0. The offset counts from the joint, with y upwards.
    Color4 see(const Vec2& fromJoint) {
        frames(1);
        Vec2 at = kMiddle + fromJoint;
        return screen.capture(testing::UnitTest::GetInstance()->current_test_info()->name())
            .at(static_cast<int>(at.x), static_cast<int>(at.y));
    }

    static constexpr Vec2 kMiddle{100, 100};
    static constexpr Color4 kRed{255, 0, 0};
    static constexpr Color4 kBlue{0, 0, 255};

    // Declared ahead of the files and the node, so it is built before they are read and goes after
    // them.
    Screen screen{{200, 200}};
    SkeletonFiles files;
    TestSkeleton* node;
};

}

TEST_F(Skeleton, EndsAnAnimationInTheTickOfAWaitOfItsLengthAndFirst) {
    // Calls whatever the test puts into `function`, which lets a scheduled method start an
    // animation in the middle of a tick.
    struct Starter : Node {
        void start(float) { function(); }
        std::function<void()> function;
    };
    // From no length at all, over less than a frame and about a sixtieth of a second, to many
    // frames, where rounding errors add up.
    for (const char* length : {"0", "0.005", "0.0166667", "0.02", "0.1", "0.3333333", "0.5", "1.2"}) {
        SCOPED_TRACE(length);
        // A single key at the given time is all this animation has.
        SkeletonFiles files(std::string(R"({"Any": {"slots": {"arm": {"picture": [[)") + length + R"(, "arm"]]}}}})");
        auto starter = makeRef<Starter>();
        scene->addChild(starter);
        // In the first tick below, before the skeleton's own turn.
        starter->schedule(&Starter::start, 0, 1);
        TestSkeleton* node = add(files.read());
        // Starts the animation and a wait of the same length together; the two must not drift
        // apart by a frame.
        starter->function = [&] {
            const TrackEntry* entry = node->setAnimation(0, "Any", false);
            starter->runAction(sequence({delay(entry->duration), call([this] { told.push_back("wait"); })}));
        };
        // Stops at the first tick that tells anything. If the animation and the wait ended in
        // different ticks, the list would hold only one of them here.
        auto expectBothInOneTick = [this] {
            for (int tick = 0; tick < 100 && told.empty(); tick++) frames(1);
            EXPECT_EQ(takeTold(), Told({"Any", "wait"}));
        };

        // The same start comes from three places: a scheduled method, an action, and code outside
        // a tick.
        expectBothInOneTick();
        starter->runAction(call(starter->function));
        expectBothInOneTick();
        starter->function();
        // Even an animation of no length does not end within the call that starts it, but in the
        // next tick.
        EXPECT_EQ(told, Told());
        expectBothInOneTick();
        scene->removeAllChildren();
    }
}

TEST_F(Skeleton, TellsEventsAndEndsOnceATurn) {
    SkeletonFiles files;
    TestSkeleton* node = add(files.read());

    node->setAnimation(0, "Turn", false);
    // Two seconds and then five more go far beyond the half second of Turn, yet without looping it
    // ends once.
    seconds(2);
    node->update(5);
    EXPECT_EQ(takeTold(), Told({"Begin", "Middle", "Turn"}));

    node->setAnimation(0, "Turn", true);
    // 1.1 seconds make two whole turns of 0.5 and 0.1 of a third, which has told its Begin at 0
    // but not its Middle at 0.25.
    seconds(1.1);
    EXPECT_EQ(takeTold(), Told({"Begin", "Middle", "Turn", "Begin", "Middle", "Turn", "Begin"}));
    // Ten turns at once.
    node->update(5);
    // The step starts and stops at 0.1 within a turn. Only the rest of the turn under way and the
    // start of the last one are told; the turns skipped between them stay silent.
    EXPECT_EQ(takeTold(), Told({"Middle", "Turn", "Begin"}));

    node->setAnimation(0, "None", true);
    // A step of no time must not end a looping animation, while each real frame below ends this
    // one once.
    node->update(0);
    EXPECT_EQ(takeTold(), Told());
    frames(3);
    EXPECT_EQ(takeTold(), Told({"None", "None", "None"}));
}

TEST_F(Skeleton, PlaysQueuedAnimationsWithoutLosingTime) {
    SkeletonFiles files;
    TestSkeleton* node = add(files.read());
    node->setEventListener(nullptr);
    node->setAnimation(0, "Turn", true);
    // Turn loops, but with another one queued it finishes its present turn and gives way, so its
    // end is told once.
    node->addAnimation(0, "Drop", false);
    node->addAnimation(0, "Raise", false, 0.2f);
    // If a change from one animation to the next lost the rest of its frame, Raise would end late
    // and "wait" would come before it.
    scene->runAction(sequence({delay(1.7f), call([this] { told.push_back("wait"); })}));
    seconds(2);
    EXPECT_EQ(takeTold(), Told({"Turn", "Drop", "Raise", "wait"}));

    // The wait for the queued one goes when something else is set.
    node->addAnimation(0, "Turn", false);
    node->setAnimation(0, "Drop", false);
    seconds(2);
    EXPECT_EQ(takeTold(), Told({"Drop"}));
}

TEST_F(Skeleton, ListenersMayReplaceThemselvesTheAnimationAndTheNode) {
    SkeletonFiles files;
    TestSkeleton* node = add(files.read());
    // Made a shared pointer so that, after the reset below, the listener's own copy is the only
    // thing that keeps the text alive.
    auto name = std::make_shared<std::string>("first ");
    node->setCompleteListener([this, node, name](const TrackEntry* entry) {
        // Replaces the listener while it is running. The node has to keep the running one until it
        // returns, since `name` is still read from its captures below.
        node->setCompleteListener([this, node](const TrackEntry* entry) {
            told.push_back("second " + entry->animation);
            // The scene may have held the last reference to the node, which is still in the midst
            // of telling its end.
            node->removeFromParent();
        });
        node->setAnimation(0, "Drop", false);
        told.push_back(*name + entry->animation);
    });
    name.reset();
    node->setAnimation(0, "Turn", true);
    seconds(3);
    EXPECT_EQ(takeTold(), Told({"Begin", "Middle", "first Turn", "End", "second Drop"}));

    node = add(files.read());
    node->setEventListener([this, node](const TrackEntry*, const std::string& event) {
        told.push_back(event);
        node->setEventListener(nullptr);
        node->setAnimation(0, "Drop", false);
    });
    node->setAnimation(0, "Turn", false);
    // The step also covers Middle and the end of Turn, but the first event has replaced Turn, so
    // neither is told. The rest of the step does not carry Drop to its end either.
    node->update(5);
    EXPECT_EQ(takeTold(), Told({"Begin"}));
}

TEST_F(Skeleton, MovesOnlyWhileItsNodeDoes) {
    SkeletonFiles files;
    // Holds the node while it is out of the scene; the scene's own reference goes with
    // removeFromParent().
    RefPtr<TestSkeleton> node = add(files.read());
    node->setEventListener(nullptr);
    auto play = [&] { node->setAnimation(0, "Turn", false); };
    // Lets 0.6 seconds pass, a little more than Turn needs, and empties the list for the next
    // question.
    auto isDone = [&] {
        seconds(0.6);
        return !takeTold().empty();
    };
    play();
    node->pause();
    EXPECT_FALSE(isDone());
    node->resume();
    EXPECT_TRUE(isDone());

    play();
    node->removeFromParent();
    EXPECT_FALSE(isDone());
    scene->addChild(node);
    EXPECT_TRUE(isDone());

    play();
    node->setTimeScale(0);
    EXPECT_FALSE(isDone());
    // At half speed 0.6 seconds count as 0.3, so Turn ends only in the second round, at 0.6.
    node->setTimeScale(0.5f);
    EXPECT_FALSE(isDone());
    EXPECT_TRUE(isDone());

    play();
    node->setTimeScale(1);
    node->setVisible(false);
    // A hidden node plays on, so its listeners still hear of the end.
    EXPECT_TRUE(isDone());
}

TEST_F(SkeletonOnScreen, ShowsThePoseOfTheMoment) {
    EXPECT_EQ(see({20, 0}), Color4::White);
    // Without an animation the arm lies in its rest pose, pointing right: white along its length
    // and red at its end.
    EXPECT_EQ(see({40, 0}), kRed);

    // Clockwise, and at once when advanced by hand.
    node->setTimeScale(0);
    // No time passes here, so the new pose has to come from setting the animation alone.
    node->setAnimation(0, "None", false);
    EXPECT_EQ(see({-40, 0}), kRed);
    node->setTimeScale(1);
    node->setAnimation(0, "Turn", false);
    node->update(0.5f);
    // The quarter turn clockwise carries the red end from (40, 0) to (0, -40).
    EXPECT_EQ(see({0, -40}), kRed);
    seconds(1);
    // After its end an animation that does not loop holds its last pose.
    EXPECT_EQ(see({0, -40}), kRed);

    // A name that is not found gives null and leaves the present animation and pose alone.
    EXPECT_EQ(node->setAnimation(0, "", false), nullptr);
    EXPECT_EQ(node->setAnimation(0, "Unknown", false), nullptr);
    EXPECT_EQ(see({0, -40}), kRed);

    // The node's own scale mirrors it all.
    node->setAnimation(0, "Raise", false);
    node->setScale(-1, 1);
    // Raise would show the end at (40, 30); the scale of -1 mirrors x.
    EXPECT_EQ(see({-40, 30}), kRed);
}

TEST_F(SkeletonOnScreen, FadesFromOneAnimationToTheNext) {
    // The time of a fade belongs to this pair of animations, in this direction, and is used when
    // one replaces the other.
    node->setMix("None", "Raise", 1);
    node->setAnimation(0, "None", false);
    node->setAnimation(0, "Raise", false);
    node->setTimeScale(0.5f);
    // Half of the way round and up.
    node->update(1);
    node->setTimeScale(0);
    // A step of 1 at half speed is half of the fade. None points left and Raise right, so the arm
    // hangs straight down between them; with half of the 30 upwards its end is at 15 - 40 = -25.
    EXPECT_EQ(see({0, 15 - 40}), kRed);

    node->setTimeScale(1);
    node->update(1);
    EXPECT_EQ(see({40, 30}), kRed);
    // Fades to the rest pose within 0.4 seconds, which are over when the picture is taken.
    node->setEmptyAnimation(0, 0.4f);
    seconds(0.5);
    EXPECT_EQ(see({40, 0}), kRed);
    // None was replaced before it ended, and the empty animation tells no end of its own.
    EXPECT_EQ(takeTold(), Told({"Raise"}));
}

TEST_F(SkeletonOnScreen, WearsASkinWheneverItIsSet) {
    // The skin is set before the animation here and after it below; both have to show.
    EXPECT_TRUE(node->setSkin("Blue"));
    node->setAnimation(0, "Raise", true);
    EXPECT_EQ(see({40, 30}), kBlue);
    // What the skin leaves out comes from the default one.
    EXPECT_EQ(see({20, 30}), Color4::White);
    // A skin that does not exist is refused, and the one worn stays.
    EXPECT_FALSE(node->setSkin("Unknown"));
    EXPECT_EQ(see({40, 30}), kBlue);
    EXPECT_TRUE(node->setSkin("default"));
    EXPECT_EQ(see({40, 30}), kRed);

    node->setAnimation(0, "Drop", false);
    EXPECT_EQ(see({40, 0}), kRed);
    seconds(0.3);
    // Drop has taken the picture away by now, and the black background shows.
    EXPECT_EQ(see({40, 0}), Color4::Black);
}

TEST_F(SkeletonOnScreen, TakesTheColourAndOpacityOfItsNodes) {
    scene->setOpacityCascading(true);
    scene->setOpacity(128);
    node->setColor({255, 128, 0});
    // Half the scene's opacity over black halves the node's colour: 255 gives 128 and 128 gives
    // 64.
    EXPECT_EQ(see({20, 0}), Color4(128, 64, 0));
    scene->setOpacity(255);
    node->setAnimation(0, "Fade", false);
    node->update(0.25f);
    node->setTimeScale(0);
    // The scene is opaque again, so the same half now comes from Fade itself, a quarter of a
    // second in.
    EXPECT_EQ(see({20, 0}), Color4(128, 64, 0));
}

TEST_F(SkeletonOnScreen, OutlivesItsDataAndTextures) {
    RefPtr<TestSkeleton> kept = node;
    // Only the cache lets go here; the node must still hold the texture that it draws.
    TextureCache::remove("arm/Arm.png");
    // The data, the atlas and the loader were held by this frame alone.
    frames(1);
    EXPECT_EQ(see({40, 0}), kRed);
    scene->removeAllChildren();
}

TEST_F(Skeleton, FrameOfManyAllocatesNothing) {
    SkeletonFiles files;
    SkeletonData* data = files.read();
    for (int i = 0; i < 50; i++) {
        TestSkeleton* node = add(data);
        node->setEventListener(nullptr);
        // A text of 100 characters does not fit into the small buffer of a std::string, so copying
        // this listener in order to call it would show up as an allocation.
        node->setCompleteListener([name = std::string(100, 'x')](const TrackEntry*) {});
        node->setAnimation(0, i % 2 ? "Turn" : "Drop", true);
    }
    // Whatever grows to its size during the first turns may do so before the counting starts.
    seconds(1);
    Allocations allocations;
    seconds(1);
    EXPECT_EQ(allocations.count(), 0u);
}

TEST_F(Skeleton, TellsTheEndOfOnePlayingToWhoeverStartedIt) {
    SkeletonFiles files;
    TestSkeleton* node = add(files.read());
    // This callback belongs to the one playing that setAnimation() returns, not to the node. Raise
    // replaces it at once, so 'r' must never appear.
    node->setAnimation(0, "Fade", false)->whenComplete = note('r');
    node->setAnimation(0, "Raise", false)->whenComplete = note('1');
    node->addAnimation(0, "Fade", false);
    node->setCompleteListener([this](const TrackEntry*) { story += 'c'; });
    node->setEventListener(nullptr);
    seconds(2);
    // '1' comes before 'c', so the entry's own callback runs ahead of the node's listener. The
    // queued Fade has no callback and adds just a 'c'.
    EXPECT_EQ(story, "1cc") << "one that was replaced has no end";
}

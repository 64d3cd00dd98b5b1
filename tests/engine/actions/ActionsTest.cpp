/*
 * Pins down when actions start, how time left over by one step passes to the next, and what
 * sleeping, stopping and clean-up do to them, also inside easings, repeats and speeds. The tests
 * run actions on nodes, let frames or seconds pass and then look at the node or at the story.
 * Steps made by step() and Noted append characters to that story, so one comparison shows both
 * what ran and in which order. A frame lasts 1/60 s, which makes a movement of 60 points in one
 * second advance one point a frame.
 */
#include "engine/actions/Actions.h"

#include "tests/support/Stage.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace {

// Notes what is done with it: "(" start, ")" stop, "1" an update with progress exactly 1.
class Noted : public IntervalAction {
public:
    static Noted* create(std::string& story, float duration) { return make<Noted>(story, duration); }
    bool init(std::string& newStory, float duration) {
        story = &newStory;
        return initWithDuration(duration);
    }
    void startWithTarget(Node* node) override {
        IntervalAction::startWithTarget(node);
        *story += '(';
    }
    void update(float progress) override {
        // Only the exact end counts; an action that stopped just short of it would leave no mark.
        if (progress == 1) *story += '1';
    }
    void stop() override {
        IntervalAction::stop();
        *story += ')';
    }

private:
    // Not owned: the string must outlive the action.
    std::string* story = nullptr;
};

class Actions : public Stage {
protected:
    Actions() : node(add(Node::create())) {}

    // A step without length that appends its letter to the story when its turn comes.
    FiniteAction* step(char letter) { return call(note(letter)); }

    Node* node;
};

}

TEST_F(Actions, ShowTheirStartAndThenLoseNoTime) {
    node->runAction(moveTo(1, {60, 0}));
    frames(1);
    EXPECT_FLOAT_EQ(node->getPositionX(), 0);
    frames(1);
    // The first frame shows the start at 0, and the second makes up for it with 2 instead of 1.
    // From then on the position equals the number of frames, so the movement ends with frame 60.
    EXPECT_FLOAT_EQ(node->getPositionX(), 2);
    frames(58);
    EXPECT_FLOAT_EQ(node->getPositionX(), 60);
    EXPECT_EQ(node->getRunningActionCount(), 0);
}

TEST_F(Actions, MoveFromTheNextTickOnWhoeverStartsThem) {
    struct Starter : Node {
        void update(float) override { start(); }
        std::function<void()> start;
    };
    auto* timer = add(autoreleased(makeRef<Starter>()));
    std::vector<Node*> moved;
    // Used by a timer, by a call within another action and by a posted function; the sleeper below
    // is the fourth way, a node that enters with its action already set. The first frame runs
    // these starters, the second shows each node at 0 and the third at 2, whichever part of the
    // tick started it.
    auto start = [&] {
        moved.push_back(add(Node::create()));
        moved.back()->runAction(moveTo(1, {60, 0}));
    };
    timer->start = start;
    timer->schedule(&Starter::update, 0, 1);
    node->runAction(call(start));
    director.getScheduler()->post(start);
    RefPtr<Node> sleeper = Node::create();
    sleeper->runAction(moveTo(1, {60, 0}));
    director.getScheduler()->post([&] { moved.push_back(add(sleeper.get())); });
    frames(2);
    ASSERT_EQ(moved.size(), 4u);
    for (Node* each : moved) EXPECT_FLOAT_EQ(each->getPositionX(), 0);
    frames(1);
    for (Node* each : moved) EXPECT_FLOAT_EQ(each->getPositionX(), 2);
}

TEST_F(Actions, WaitForTheirNodeAndSleepWithIt) {
    RefPtr<Node> dialog = Node::create();
    // The node is in no scene yet, so the ten frames below use up none of the action's time.
    dialog->runAction(moveTo(1, {60, 0}));
    dialog->setPositionX(0);
    frames(10);
    scene->addChild(dialog);
    frames(31);
    EXPECT_FLOAT_EQ(dialog->getPositionX(), 31) << "its time began when it entered";

    // Without clean-up the action is kept. The 20 frames outside do not count, and the 10 after
    // the return lead from 31 to 41 with no frame lost to a new start.
    dialog->removeFromParentAndCleanup(false);
    frames(20);
    scene->addChild(dialog);
    dialog->setVisible(false);
    frames(10);
    EXPECT_FLOAT_EQ(dialog->getPositionX(), 41) << "woken where it stood; hidden is not asleep";

    dialog->pause();
    frames(5);
    dialog->resume();
    frames(5);
    EXPECT_FLOAT_EQ(dialog->getPositionX(), 46);

    // Unlike the removal above, this one cleans up, so the node comes back with no action and
    // stays at 46.
    dialog->removeFromParent();
    scene->addChild(dialog);
    frames(5);
    EXPECT_FLOAT_EQ(dialog->getPositionX(), 46) << "clean-up has ended it";
}

TEST_F(Actions, ThatTakeTheirOwnNodeOutHaveEnded) {
    // Holds the node while it is outside the scene, which otherwise might have been its last
    // owner.
    RefPtr<Node> kept = node;
    node->runAction(sequence({delay(0.1f), call([this] { node->removeFromParentAndCleanup(false); })}));
    node->runAction(sequence({delay(0.2f), step('b')}));
    seconds(0.3);
    // The action that took the node out has ended with that very call. The other sleeps halfway
    // through its 0.2 s and writes its b once the node is back.
    EXPECT_EQ(kept->getRunningActionCount(), 1);
    scene->addChild(kept);
    seconds(0.3);
    EXPECT_EQ(story, "b");
}

TEST_F(Actions, StepInTheOrderInWhichTheyWereRunAcrossNodes) {
    // This node gets its first action before the other but enters the scene after it. The order of
    // runAction decides, so the story is "abc"; the order of entry would give "bac".
    RefPtr<Node> late = Node::create();
    late->runAction(sequence({delay(0.1f), step('a')}));
    node->runAction(sequence({delay(0.1f), step('b')}));
    late->runAction(sequence({delay(0.1f), step('c')}));
    scene->addChild(late);
    // 0.1 s are six frames, so nothing may happen within five.
    frames(5);
    EXPECT_EQ(story, "");
    frames(1);
    EXPECT_EQ(story, "abc");
}

TEST_F(Actions, OfEqualLengthOnPaperEndInTheSameTick) {
    // As floats, 0.1f and 1 / 3.0f are slightly more than the fractions they stand for, so their
    // sums can miss 1 by a rounding error. That error must not cost a tick.
    std::vector<FiniteAction*> tenths(10, delay(0.1f));
    std::vector<FiniteAction*> thirds{delay(1 / 3.0f), delay(1 / 3.0f), delay(1 / 3.0f)};
    auto runThen = [this](FiniteAction* action, char letter) {
        add(Node::create())->runAction(sequence({action, step(letter)}));
    };
    runThen(delay(1), 'a');
    runThen(sequence(tenths), 'b');
    runThen(sequence(thirds), 'c');
    runThen(sineOut(sequence({sequence(tenths), delay(0)})), 'd');
    runThen(repeat(delay(0.05f), 20), 'e');
    // Three seconds at threefold speed take one second as well.
    add(Node::create())->runAction(speed(sequence({delay(3), step('f')}), 3));
    frames(59);
    EXPECT_EQ(story, "");
    // All six were run in the order of their letters. One of the first five that came a tick late
    // would fall behind its successors in the story.
    frames(2);
    EXPECT_EQ(story, "abcdef");
}

TEST_F(Actions, OfASequenceRunInOrderWithinOneStep) {
    // The first frame stands at time 0 and runs only a. In the second, 2/60 = 0.033 s have passed,
    // which is beyond both delays of 0.01 s, so b and c follow in the same tick. The null entry is
    // skipped and does not end the list, as d shows.
    node->runAction(
        sequence({step('a'), delay(0.01f), step('b'), delay(0.01f), step('c'), nullptr, delay(1), step('d')}));
    frames(1);
    EXPECT_EQ(story, "a");
    frames(1);
    EXPECT_EQ(story, "abc");
    seconds(1);
    EXPECT_EQ(story, "abcd");
}

TEST_F(Actions, OfASequenceRunOnceUnderEasingsThatTurnBack) {
    // These curves leave the range from 0 to 1 or fall back on their way, so the sequence sees its
    // progress shrink. A step already done must not run again when the progress passes it once
    // more.
    for (auto* easing : {backIn, backOut, elasticOut, bounceOut}) {
        story.clear();
        node->runAction(easing(sequence({step('a'), delay(0.4f), step('b'), delay(0.1f), step('c')})));
        seconds(1);
        EXPECT_EQ(story, "abc");
    }

    // The movement fills the last tenth. The usual bounce curve reaches 1 after about 0.36 of the
    // time and then falls back to 0.75, which lies within the delay, so the movement is left
    // backwards and met again.
    node->runAction(bounceOut(sequence({delay(0.9f), moveBy(0.1f, {100, 0})})));
    for (int i = 0; i < 60; i++) {
        frames(1);
        EXPECT_GE(node->getPositionX(), 0) << "a step back reopens nothing";
    }
    EXPECT_EQ(node->getPositionX(), 100);
}

TEST_F(Actions, AreStartedAndStoppedInTheirTurnWithFullProgress) {
    node->runAction(sequence({Noted::create(story, 0.01f), step('-'), Noted::create(story, 0),
                              spawn({Noted::create(story, 0.1f), delay(0.2f)}), step('.')}));
    EXPECT_EQ(story, "");
    frames(2);
    // By the second frame 0.033 s have passed. The action of 0.01 s and the one without length are
    // both over, each with an update at 1 between start and stop, and the first in the spawn has
    // started.
    EXPECT_EQ(story, "(1)-(1)(");
    seconds(1);
    // A spawn lasts as long as its longest member, so the full stop waits for the delay of 0.2 s.
    EXPECT_EQ(story, "(1)-(1)(1).");
}

TEST_F(Actions, WithoutALengthCostNoTick) {
    node->runAction(moveTo(0, {5, 5}));
    EXPECT_EQ(node->getPosition(), Vec2()) << "never inside the call that starts them";
    frames(1);
    EXPECT_EQ(node->getPosition(), Vec2(5, 5));

    // The sequence leads to (1, 1) and then (2, 2), and the moveBy adds (1, 1), which makes (3,
    // 3). All of that happens in the first tick, though the delay keeps the spawn going for a
    // second and backIn begins by running backwards. None of it may be repeated later.
    node->runAction(backIn(spawn({sequence({moveTo(0, {1, 1}), place({2, 2}), hide()}), moveBy(0, {1, 1}), delay(1)})));
    frames(1);
    EXPECT_EQ(node->getPosition(), Vec2(3, 3));
    seconds(1);
    EXPECT_EQ(node->getPosition(), Vec2(3, 3));
    EXPECT_FALSE(node->isVisible());

    // Such a round uses up no time, so without a limit of one per tick the first frame would never
    // end.
    node->runAction(repeatForever(sequence({step('a'), delay(0), step('b')})));
    frames(3);
    EXPECT_EQ(story, "ababab") << "a round without a length takes one tick";
}

TEST_F(Actions, ThatRepeatKeepTheirPhase) {
    int rounds = 0;
    // A round takes 0.04 s, and 60 / 0.04 = 1500. The time beyond the end of a round must pass to
    // the next: if each began on a fresh frame, it would take three frames or 0.05 s, and only
    // 1200 would fit.
    node->runAction(repeatForever(sequence({moveBy(0.02f, {9, 0}), moveBy(0.02f, {-9, 0}), call([&] { rounds++; })})));
    seconds(60);
    EXPECT_EQ(rounds, 1500);
    EXPECT_NEAR(node->getPositionX(), 0, 0.01f);

    Node* other = add(Node::create());
    other->runAction(repeat(moveBy(0.5f, {10, 0}), 3));
    seconds(2);
    EXPECT_EQ(other->getPosition(), Vec2(30, 0)) << "each round starts anew";
}

TEST_F(Actions, FollowTheFactorOfASpeed) {
    Speed* fast = speed(moveTo(1, {60, 0}), 2);
    fast->setTag(1001);
    node->runAction(fast);
    frames(16);
    // Twice one point a frame for 16 frames gives 32; the next 8 at normal speed lead to 40.
    EXPECT_FLOAT_EQ(node->getPositionX(), 32);
    dynamic_cast<Speed*>(node->getActionByTag(1001))->setSpeed(1);
    frames(8);
    EXPECT_FLOAT_EQ(node->getPositionX(), 40);
    // Changed through the first pointer this time, which works because the running action is that
    // very object. A factor of 0 holds the movement without ending it.
    fast->setSpeed(0);
    seconds(5);
    EXPECT_FLOAT_EQ(node->getPositionX(), 40);
}

TEST_F(Actions, RunTheVeryObjectsGivenToThem) {
    class Aimed : public MoveTo {
    public:
        static Aimed* create(float duration, const Vec2& position) { return make<Aimed>(duration, position); }
        // The distance is worked out again with the new end, so that both fields fit together
        // while the action is running.
        void aim(const Vec2& position) {
            endPosition = Vec3(position);
            positionDelta = endPosition - startPosition;
        }
    };
    Aimed* aimed = Aimed::create(1, {60, 0});
    node->runAction(sequence({sineInOut(aimed), step('a')}));
    frames(31);
    // Takes effect only if the easing and the sequence hold this object itself. Had they made a
    // copy, the node would end at (60, 0).
    aimed->aim({0, 600});
    seconds(1);
    EXPECT_EQ(node->getPosition(), Vec2(0, 600));
    EXPECT_EQ(story, "a");
}

TEST_F(Actions, StopWithoutAnotherStepAndLetGo) {
    std::weak_ptr<int> captured;
    {
        // The block drops the local pointer at its end, so from then on only the action's call
        // keeps the number alive, and the weak pointer tells when the action has been let go.
        auto shared = std::make_shared<int>(0);
        captured = shared;
        Action* action = node->runAction(
            sequence({sineOut(spawn({moveBy(1, {60, 0}), sequence({Noted::create(story, 1)})})), call([shared] {})}));
        action->setTag(3);
    }
    Node* other = add(Node::create());
    other->runAction(delay(1))->setTag(3);
    EXPECT_TRUE(node->getActionByTag(3)) << "found before its first step";
    frames(31);
    Vec2 place = node->getPosition();
    EXPECT_GT(place.x, 0);

    node->stopActionByTag(3);
    // The stop passes through the outer sequence, the easing, the spawn and the inner sequence
    // down to the running step. There is no 1, as it was only about halfway.
    EXPECT_EQ(story, "()") << "the stop reaches the step that was running";
    EXPECT_FALSE(node->getActionByTag(3));
    EXPECT_TRUE(other->getActionByTag(3)) << "a tag counts only within its node";
    // What was stopped may be held until the next frame, and no longer.
    director.frame();
    EXPECT_TRUE(captured.expired());
    seconds(1);
    EXPECT_EQ(node->getPosition(), place);
}

TEST_F(Actions, AreStoppedByTagByObjectOrAllTogether) {
    // The reference keeps the action alive after its stop, so that it can be run again below.
    RefPtr<Action> first = node->runAction(sequence({delay(0.1f), step('a')}));
    for (char letter : {'b', 'c', 'd'}) node->runAction(sequence({delay(0.1f), step(letter)}))->setTag(2);
    node->stopAction(first);
    // Stopping an action that no longer runs changes nothing.
    node->stopAction(first);
    EXPECT_EQ(node->getRunningActionCount(), 3);
    // One call stops all three actions with this tag, not just the first.
    node->stopActionByTag(2);
    EXPECT_EQ(node->getRunningActionCount(), 0);
    node->stopActionByTag(2);
    node->stopAllActions();
    seconds(0.5);
    EXPECT_EQ(story, "");

    node->runAction(first);
    seconds(0.5);
    EXPECT_EQ(story, "a") << "one that has ended may be run again";
}

TEST_F(Actions, StoppedByOneOfTheirOwnCallsTakeNoOtherStep) {
    // Gives a new action on each use, which stops everything on the node from inside its own step.
    auto stop = [this] { return call([this] { node->stopAllActions(); }); };
    // The vector holds its actions, because each has to wait for its turn over several frames.
    const RefVector<Action> actions{
        sequence({stop(), step('a')}),
        spawn({stop(), step('b'), moveBy(1, {5, 5})}),
        sineOut(spawn({sequence({stop(), step('c')}), step('d')})),
        repeatForever(sequence({moveBy(0.01f, {}), stop(), Noted::create(story, 0.001f)})),
        repeatForever(sequence({delay(0.001f), stop()})),
    };
    for (const auto& action : actions) {
        node->runAction(action);
        seconds(0.1);
        // Whatever follows the stop is dropped, be it the next in a sequence, a neighbour in a
        // spawn or a new round. The empty story also shows that Noted was never even started.
        EXPECT_EQ(node->getRunningActionCount(), 0);
    }
    EXPECT_EQ(story, "");
}

TEST_F(Actions, StartedInTheLastCallOfAnotherGoOn) {
    // Called by hand first, then as the last step of the action it has started. It stops that
    // action by its tag, from within, and starts the next with the same tag, which must survive.
    // At the third letter it returns without a new action.
    std::function<void()> start = [&] {
        story += 'a';
        if (story.size() == 3) return;
        node->stopActionByTag(5);
        node->runAction(sequence({delay(0.05f), call(start)}))->setTag(5);
    };
    start();
    seconds(1);
    EXPECT_EQ(story, "aaa");

    RefPtr<Action> itself;
    itself = sequence({delay(0.05f), call([&] {
                           story += 'b';
                           // The action is run again by its own last call, when it counts as
                           // ended. The story grows from three letters to six, and then it stops.
                           if (story.size() < 6) node->runAction(itself);
                       })});
    node->runAction(itself);
    seconds(1);
    EXPECT_EQ(story, "aaabbb");
    itself = nullptr;
}

TEST_F(Actions, GoQuietlyWithTheirNode) {
    std::weak_ptr<int> captured;
    {
        auto shared = std::make_shared<int>(0);
        captured = shared;
        node->runAction(sequence({Noted::create(story, 1), call([shared, this] { story += '!'; })}));
    }
    frames(5);
    // No reference holds the node here, so it goes together with its action once the scene has let
    // it go. The pointer must not be used after that.
    node->removeFromParentAndCleanup(false);
    frames(1);
    EXPECT_EQ(story, "(") << "no stop, no call-back";
    EXPECT_TRUE(captured.expired());
    seconds(2);
    EXPECT_EQ(story, "(");
}

TEST_F(Actions, CopiesShareTheFunctionsOfTheirCalls) {
    // A round of the story is "abb", as the repeat runs b twice. The copy calls the same functions
    // and so writes into the same story, after the original, which was run first.
    RefPtr<Action> original = sequence({delay(0.05f), spawn({step('a'), delay(0)}), sineIn(repeat(step('b'), 2))});
    original->setTag(9);
    RefPtr<Action> copy = original->clone();
    EXPECT_EQ(copy->getTag(), 9);
    node->runAction(original);
    add(Node::create())->runAction(copy);
    seconds(0.2);
    EXPECT_EQ(story, "abbabb");
}

TEST_F(Actions, HideShowAndRemoveThroughTheNodesOwnOperations) {
    // Drags a second node along, as a floating thing does with its shadow.
    struct Floating : Node {
        // Leads to the form with two numbers, so the shadow follows whichever of the two is
        // called.
        void setPosition(const Vec2& point) override { setPosition(point.x, point.y); }
        void setPosition(float x, float y) override {
            Node::setPosition(x, y);
            shadow->setPosition(x, y - 10);
        }
        void setScaleX(float scale) override {
            Node::setScaleX(scale);
            shadow->setScaleX(scale);
        }
        void setVisible(bool visible) override {
            Node::setVisible(visible);
            shadow->setVisible(visible);
        }
        void removeFromParentAndCleanup(bool cleanup) override {
            // The shadow goes first: removing the node itself may release it, and its member with
            // it.
            shadow->removeFromParentAndCleanup(cleanup);
            Node::removeFromParentAndCleanup(cleanup);
        }
        RefPtr<Node> shadow = Node::create();
    };
    auto* floating = add(autoreleased(makeRef<Floating>()));
    // Keeps the shadow alive beyond the floating node, so that it can still be asked at the end.
    RefPtr<Node> shadow = add(floating->shadow.get());
    // Each of these actions must use the node's virtual methods, or the shadow would be left
    // behind. Moving to (30, 30) puts it at (30, 20); scaling, hiding and removing reach it in the
    // same way.
    floating->runAction(sequence({spawn({moveTo(0.1f, {30, 30}), scaleTo(0.1f, 3)}), hide(), delay(1), removeSelf()}));
    seconds(0.2);
    EXPECT_EQ(shadow->getPosition(), Vec2(30, 20));
    EXPECT_EQ(shadow->getScaleX(), 3);
    EXPECT_FALSE(shadow->isVisible());
    seconds(1);
    EXPECT_FALSE(shadow->getParent());
}

/*
 * Crosses ways in which the engine calls user code with things that this code may do to the nodes,
 * listeners and functions behind the call. A caller hooks the test's function into the fixture,
 * then play leads the actor through entering, frames, input and leaving, and the first call
 * carries out the deed. After the deed the function reads its own captured string and the actor's
 * memory, which fails if either was destroyed during the call.
 */
#include "engine/actions/Actions.h"
#include "engine/controls/Menu.h"
#include "engine/events/EventDispatcher.h"
#include "tests/support/Stage.h"

#include <functional>
#include <string>
#include <tuple>

namespace {

// Hands every call that the engine makes of it on to a function.
class Actor : public Node {
public:
    using Function = std::function<void()>;

    explicit Actor(bool& gone) : gone(gone) {}
    ~Actor() override { gone = true; }

    // Calls a copy, because the function may clear the very member it was started from. An empty
    // function is passed over.
    void tell(const Function& function) {
        if (Function copy = function) copy();
    }

    // Serves both as the update of each frame and as the target of a timer with an interval.
    void update(float) override { tell(onUpdate); }
    void onEnter() override {
        // On the way in the base class goes first, so the function meets a node that has entered.
        // On the way out the function goes first, while the base class has not yet begun to leave.
        Node::onEnter();
        tell(onEntered);
    }
    void onEnterTransitionDidFinish() override {
        Node::onEnterTransitionDidFinish();
        tell(onFinished);
    }
    void onExitTransitionDidStart() override {
        tell(onLeaving);
        Node::onExitTransitionDidStart();
    }
    void onExit() override {
        tell(onExited);
        Node::onExit();
    }

    Function onUpdate;
    Function onEntered;
    Function onFinished;
    Function onLeaving;
    Function onExited;
    // Read at the end of each call; had the actor been destroyed by then, this would be freed
    // memory.
    std::string memory = "what an actor reads after the deed";

private:
    bool& gone;
};

// Declared ahead because the fixture names both as its parameters, while their function pointers
// take the fixture.
struct Caller;
struct Deed;

class CallBacks : public Stage, public ::testing::WithParamInterface<std::tuple<Caller, Deed>> {
public:
    // The actor is only autoreleased and held here by a plain pointer, so play has to give it a
    // parent before a frame ends.
    CallBacks() {
        grandparent = Node::create();
        parent = Node::create();
        actor = autoreleased(makeRef<Actor>(actorGone));
        touches = TouchListener::create();
        // Accepts the touch, without which the listener would not be told of its moves and its
        // end.
        touches->onTouchBegan = [](Touch*, Event*) { return true; };
        keys = KeyListener::create();
        item = MenuItem::create();
        item->setContentSize({100, 100});
        menu = Menu::create({item});
        // Far from the touches near (10, 10), so that these reach the actor's listener and the tap
        // at (510, 10) reaches the item.
        menu->setPosition(500, 0);
        for (EventListener* listener : {static_cast<EventListener*>(touches), static_cast<EventListener*>(keys)}) {
            director.getEventDispatcher()->addListener(listener, actor);
        }
    }

    // Everything that can call back happens once or more.
    void play() {
        scene->addChild(grandparent);
        grandparent->addChild(parent);
        parent->addChild(actor);
        // The actor enters as soon as it is added, and a deed done then may already have destroyed
        // it. The flag is checked before the pointer is used, here and below.
        if (!actorGone) actor->addChild(menu);
        frames(2);
        press({10, 10});
        drag({20, 20});
        lift();
        // The first touch was lifted; a second one is needed for the cancelling.
        press({10, 10});
        director.getEventDispatcher()->touchCancelled(0, {10, 10});
        frames(1);
        tap({510, 10});
        pressBack();
        if (!actorGone) actor->removeFromParent();
        frames(3);
    }

    Node* grandparent;
    Node* parent;
    Actor* actor;
    // Set by the actor's destructor, so it has to outlive the actor.
    bool actorGone = false;
    RefPtr<TouchListener> touches;
    RefPtr<KeyListener> keys;
    MenuItem* item;
    Menu* menu;

    using Stage::director;
    using Stage::scene;
};

using Function = std::function<void()>;

// Arming comes before play, since entering and leaving are among the moments that can be hooked.
struct Caller {
    const char* name;
    void (*arm)(CallBacks&, const Function&);
};

// The lambdas capture nothing, so they convert to plain function pointers and get the fixture as
// an argument. To add a caller, make sure that play brings it about, or the test fails for want of
// a call.
const Caller kCallers[] = {
    {"Update",
     [](CallBacks& test, const Function& act) {
         test.actor->onUpdate = act;
         test.actor->scheduleUpdate();
     }},
    {"Timer",
     [](CallBacks& test, const Function& act) {
         test.actor->onUpdate = act;
         test.actor->schedule(&Actor::update, 0.02f);
     }},
    {"Action",
     [](CallBacks& test, const Function& act) {
         // The second call comes later in the same sequence, which the first call may have stopped
         // or left without its node.
         test.actor->runAction(sequence({delay(0), call(act), delay(0.01f), call(act)}));
     }},
    {"EndlessAction",
     [](CallBacks& test, const Function& act) {
         // Puts the call beneath several nested actions, each of which is still running when the
         // deed is done. The parts last no time, so the repetition must also give way to the next
         // frame.
         test.actor->runAction(repeatForever(spawn({sineOut(sequence({call(act), delay(0)})), delay(0)})));
     }},
    {"Posted", [](CallBacks& test, const Function& act) { test.director.getScheduler()->post(act); }},
    {"TouchBegan",
     [](CallBacks& test, const Function& act) {
         // Replaces the listener's own function, so it has to accept the touch as that one did.
         test.touches->onTouchBegan = [act](Touch*, Event*) {
             act();
             return true;
         };
     }},
    {"TouchMoved",
     [](CallBacks& test, const Function& act) { test.touches->onTouchMoved = [act](Touch*, Event*) { act(); }; }},
    {"TouchEnded",
     [](CallBacks& test, const Function& act) { test.touches->onTouchEnded = [act](Touch*, Event*) { act(); }; }},
    {"TouchCancelled",
     [](CallBacks& test, const Function& act) { test.touches->onTouchCancelled = [act](Touch*, Event*) { act(); }; }},
    {"Key", [](CallBacks& test, const Function& act) { test.keys->onKeyReleased = [act](KeyCode, Event*) { act(); }; }},
    {"MenuItem", [](CallBacks& test, const Function& act) { test.item->setCallback([act](MenuItem*) { act(); }); }},
    {"Entered", [](CallBacks& test, const Function& act) { test.actor->onEntered = act; }},
    {"Finished", [](CallBacks& test, const Function& act) { test.actor->onFinished = act; }},
    {"Leaving", [](CallBacks& test, const Function& act) { test.actor->onLeaving = act; }},
    {"Exited", [](CallBacks& test, const Function& act) { test.actor->onExited = act; }},
};

struct Deed {
    const char* name;
    void (*act)(CallBacks&);
};

// Each deed runs inside a call-back and may pull away the node, the scene, the listener or the
// function that is being called.
const Deed kDeeds[] = {
    {"RemoveIt", [](CallBacks& test) { test.actor->removeFromParent(); }},
    {"PutItToSleep", [](CallBacks& test) { test.actor->removeFromParentAndCleanup(false); }},
    {"RemoveAnAncestor", [](CallBacks& test) { test.grandparent->removeFromParent(); }},
    {"EmptyTheScene", [](CallBacks& test) { test.scene->removeAllChildren(); }},
    {"MoveItElsewhere", [](CallBacks& test) { test.scene->addChild(test.actor); }},
    {"TakeItOutAndIn",
     [](CallBacks& test) {
         // Between these two lines the actor has no parent to hold it, yet the second line still
         // uses it.
         test.actor->removeFromParentAndCleanup(false);
         test.parent->addChild(test.actor);
     }},
    {"ReplaceTheScene", [](CallBacks& test) { test.director.replaceScene(Scene::create()); }},
    {"EndItsWork",
     [](CallBacks& test) {
         test.actor->cleanup();
         test.director.getEventDispatcher()->removeListener(test.touches);
         test.director.getEventDispatcher()->removeListener(test.keys);
         test.menu->removeFromParent();
     }},
    {"ForgetTheFunction",
     [](CallBacks& test) {
         // Clears the function that is running along with the rest; its captured string has to
         // survive until it returns.
         test.actor->onUpdate = test.actor->onEntered = test.actor->onFinished = nullptr;
         test.actor->onLeaving = test.actor->onExited = nullptr;
         test.touches->onTouchBegan = nullptr;
         test.touches->onTouchMoved = test.touches->onTouchEnded = test.touches->onTouchCancelled = nullptr;
         test.keys->onKeyReleased = nullptr;
         test.item->setCallback(nullptr);
     }},
    {"SwitchInputOff", [](CallBacks& test) { test.director.getEventDispatcher()->setEnabled(false); }},
};

// Gives names such as RemoveItInTimer, different for each pair as long as the names within each
// table differ.
std::string nameOf(const ::testing::TestParamInfo<std::tuple<Caller, Deed>>& info) {
    return std::string(std::get<Deed>(info.param).name) + "In" + std::get<Caller>(info.param).name;
}

}

// Whatever a call-back does to those that called it, they live until it returns.
TEST_P(CallBacks, MayDoAnythingToTheirCaller) {
    const auto& [caller, deed] = GetParam();
    int calls = 0;
    // The count and the deed are captured by reference, so the scene has to be torn down before
    // this test returns; a later call would reach locals that are gone.
    caller.arm(*this, [&, captured = std::string("what the function has captured")] {
        // Only the first call does the deed; later ones just check that the actor and the captured
        // string are intact.
        if (calls++ == 0) deed.act(*this);
        EXPECT_EQ(captured, "what the function has captured");
        EXPECT_FALSE(actorGone);
        EXPECT_EQ(actor->memory, "what an actor reads after the deed");
    });
    play();
    EXPECT_GE(calls, 1);
    // An actor that still stands in the scene calls once more as it leaves.
    director.reset();
}
INSTANTIATE_TEST_SUITE_P(, CallBacks, ::testing::Combine(::testing::ValuesIn(kCallers), ::testing::ValuesIn(kDeeds)),
                         nameOf);

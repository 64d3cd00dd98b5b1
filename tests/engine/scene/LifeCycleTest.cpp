/*
 * Checks what nodes hear when their own hooks change the tree in the middle of an entry or an
 * exit. A test plants a deed in a Teller, moves it through the stage and compares the signs told,
 * the parent and the running state. parent already holds child when a test begins, but neither is
 * in the scene yet.
 */
#include "tests/support/Stage.h"

#include <functional>
#include <utility>

namespace {

// Tells "+" when it enters, "!" when the transition has finished and "-" when it leaves. Each hook does its deed once,
// and calls the base last.
class Teller : public Node {
public:
    static Teller* create() { return make<Teller>(); }

    void onEnter() override {
        tell('+', whenEntering);
        Node::onEnter();
    }
    void onEnterTransitionDidFinish() override {
        tell('!', whenFinished);
        Node::onEnterTransitionDidFinish();
    }
    void onExitTransitionDidStart() override {
        act(whenParting);
        Node::onExitTransitionDidStart();
    }
    void onExit() override {
        tell('-', whenLeaving);
        Node::onExit();
    }

    std::string told;
    std::function<void()> whenEntering;
    std::function<void()> whenFinished;
    std::function<void()> whenParting;
    std::function<void()> whenLeaving;

private:
    void tell(char sign, std::function<void()>& deed) {
        told += sign;
        act(deed);
    }
    void act(std::function<void()>& deed) {
        // The field is emptied before the call, so a hook that the deed sets off again finds
        // nothing to do and cannot recurse.
        if (deed) std::exchange(deed, nullptr)();
    }
};

class LifeCycle : public Stage {
protected:
    LifeCycle() { parent->addChild(child); }

    void changeScene() {
        director.replaceScene(Scene::create());
        frames(1);
    }

    RefPtr<Teller> parent = Teller::create();
    RefPtr<Teller> child = Teller::create();
};

}

TEST_F(LifeCycle, ANodeThatLeavesAtTheEndOfATransitionHearsOfTheNextOne) {
    // Taken out at its first "!", the child gets a "-"; put back under the running parent, it must
    // get both "+" and "!" again.
    child->whenFinished = [this] { child->removeFromParent(); };
    add(parent.get());
    parent->addChild(child);
    EXPECT_EQ(child->told, "+!-+!");
}

TEST_F(LifeCycle, ANodeThatLeavesWhileItEntersDoesNotRun) {
    parent->whenEntering = [this] { parent->removeFromParent(); };
    add(parent.get());
    EXPECT_FALSE(parent->isRunning());
    EXPECT_FALSE(child->isRunning());
    EXPECT_EQ(parent->told, "+-");
}

TEST_F(LifeCycle, AChildAddedToALeavingParentWaitsForItsNextEntry) {
    RefPtr<Teller> late = Teller::create();
    child->whenLeaving = [&] { parent->addChild(late); };
    add(parent.get())->removeFromParent();
    EXPECT_FALSE(late->isRunning());
    add(parent.get());
    EXPECT_EQ(late->told, "+!");
}

TEST_F(LifeCycle, ANodeLeavesOnceWhateverItsHooksRemove) {
    // Runs while the old scene is leaving, so both removals hit nodes that are in the middle of
    // their exit.
    child->whenLeaving = [this] {
        parent->removeFromParent();
        child->removeFromParent();
    };
    add(parent.get());
    changeScene();
    EXPECT_EQ(parent->told, "+!-");
    EXPECT_EQ(child->told, "+!-");
    EXPECT_FALSE(parent->isRunning());
}

TEST_F(LifeCycle, ANodeStaysWhereItsOwnHookHasPutIt) {
    Node* haven = add(Node::create());
    add(parent.get());
    for (auto hook : {&Teller::whenParting, &Teller::whenLeaving}) {
        RefPtr<Teller> mover = Teller::create();
        parent->addChild(mover);
        (*mover).*hook = [&] { haven->addChild(mover); };
        // Taking mover out of parent sets off the hook, which puts it into haven; this outer call
        // must then give up its own insertion.
        scene->addChild(mover);
        EXPECT_EQ(mover->getParent(), haven);
        EXPECT_FALSE(scene->getChildren().contains(mover));
        EXPECT_TRUE(mover->isRunning());
        EXPECT_EQ(mover->told, "+!-+!");
    }
}

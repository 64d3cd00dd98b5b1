/*
 * Sends touches and keys through the dispatcher and compares the order in which listeners tell of
 * them. listen() makes a listener that writes its name and a sign into the story; news() returns
 * the story and empties it. A touch is offered from the top of the scene downwards, and those that
 * claim it hear its moves and its end. Later tests remove listeners, cancel touches or switch the
 * dispatcher off from outside or from within a handler, to fix who may still be told.
 */
#include "engine/events/EventDispatcher.h"
#include "tests/support/Stage.h"

#include <map>
#include <string>
#include <utility>

namespace {

class Touches : public Stage {
protected:
    // Listens for a node and tells it: "a+" for began, "a>" moved, "a-" ended, "a!" cancelled.
    TouchListener* listen(Node* node, char name, bool claims = true, bool swallows = false) {
        auto* listener = TouchListener::create();
        listener->setSwallowing(swallows);
        // Builds one handler for each sign; name and sign are copied into it, so they outlive this
        // call.
        auto tell = [this, name](char what) { return [this, name, what](Touch*, Event*) { story += {name, what}; }; };
        listener->onTouchBegan = [this, name, claims](Touch*, Event*) {
            story += {name, '+'};
            return claims;
        };
        listener->onTouchMoved = tell('>');
        listener->onTouchEnded = tell('-');
        listener->onTouchCancelled = tell('!');
        dispatcher.addListener(listener, node);
        return listener;
    }
    std::string news() { return std::exchange(story, ""); }

    EventDispatcher& dispatcher = *director.getEventDispatcher();
};

}

TEST_F(Touches, AskWhatIsDrawnOnTopFirst) {
    Node* parent = Node::create();
    Node* behind = Node::create();
    Node* front = Node::create();
    listen(scene, 's');
    listen(behind, 'b');
    listen(parent, 'p');
    listen(front, 'f');
    listen(front, 'g');
    parent->addChild(behind, -1);
    parent->addChild(front);
    Node* later = add(Node::create());
    scene->addChild(parent);
    listen(later, 'l');
    tap({1, 1});
    // Two listeners of one node are asked in the order they were added. The child at -1 is drawn
    // behind its parent and so comes after it, and the scene comes last.
    EXPECT_EQ(news(), "f+g+p+b+l+s+f-g-p-b-l-s-") << "the tree of the moment counts, not that of the registration";
    later->setZOrder(1);
    parent->setOpacity(0);
    parent->setVisible(false);
    press({1, 1});
    // Raised to 1, the node that was below the parent is now asked first.
    EXPECT_EQ(news(), "l+f+g+p+b+s+") << "looks are the handlers' business";
}

TEST_F(Touches, BringTheRestOnlyToThoseThatClaimed) {
    Node* node = add(Node::create());
    listen(scene, 'c');
    listen(node, 'a', false);
    listen(node, 'b');
    press({1, 1});
    // The listener a is asked but refuses, so it is missing from the moves and the cancellation
    // below.
    EXPECT_EQ(news(), "a+b+c+");
    drag({2, 2});
    EXPECT_EQ(news(), "b>c>");
    dispatcher.touchCancelled(0, {2, 2});
    frames(1);
    EXPECT_EQ(news(), "b!c!");

    listen(node, 'd', false, true);
    listen(node, 'e', true, true);
    tap({1, 1});
    // d swallows but does not claim, so e is still asked. e does both, which keeps the touch from
    // c on the scene.
    EXPECT_EQ(news(), "a+b+d+e+b-e-") << "a claimed touch is swallowed, an unclaimed one goes on";
}

TEST_F(Touches, AreOneObjectForEachFinger) {
    std::map<int, RefPtr<Touch>> kept;
    auto* listener = listen(scene, 'a');
    listener->onTouchBegan = [&](Touch* touch, Event*) {
        kept[touch->getId()] = touch;
        // Finger 5 is refused, so its lift leaves no trace in the story.
        return touch->getId() < 5;
    };
    listener->onTouchMoved = listener->onTouchEnded = [&](Touch* touch, Event*) {
        EXPECT_EQ(touch, kept[touch->getId()]);
        story += static_cast<char>('0' + touch->getId());
    };
    for (int finger = 0; finger < 6; finger++) press({10.0f * finger, 0}, finger);
    drag({33, 44}, 3);
    EXPECT_EQ(kept[3]->getLocation(), Vec2(33, 44));
    EXPECT_EQ(kept[3]->getStartLocation(), Vec2(30, 0));
    // Holds the old touch, as the next press of finger 3 overwrites the entry in the map.
    RefPtr<Touch> lifted = kept[3];
    for (int finger : {5, 3, 0}) lift(finger);
    press({7, 7}, 3);
    EXPECT_NE(kept[3], lifted) << "never reused while someone holds it";
    EXPECT_EQ(lifted->getLocation(), Vec2(33, 44));
    // Finger 3 tells its move and its lift, then finger 0 its lift.
    EXPECT_EQ(news(), "330");

    Node* node = add(Node::create());
    node->setPosition(30, 40);
    node->setScale(2);
    // In the node's space the touch is at ((33 - 30) / 2, (44 - 40) / 2) = (1.5, 2): on the edge
    // of the first rectangle, which counts, and outside the second.
    EXPECT_TRUE(lifted->hits(node, {0, 0, 2, 2}));
    EXPECT_FALSE(lifted->hits(node, {0, 0, 1, 1}));
}

TEST_F(Touches, MoveOnceAFrameAndOnlyWhenTheFingerHas) {
    listen(scene, 'a');
    // Calls the dispatcher directly, so that all of this falls into one frame.
    dispatcher.touchBegan(0, {0, 0});
    dispatcher.touchMoved(0, {1, 0});
    dispatcher.touchBegan(1, {5, 5});
    dispatcher.touchMoved(0, {2, 0});
    dispatcher.touchMoved(1, {5, 5});
    dispatcher.touchEnded(0, {2, 0});
    dispatcher.touchBegan(0, {9, 9});
    frames(1);
    // Finger 0 moves twice but tells one move, and finger 1, moved to where it already was, tells
    // none. Began and ended are all kept, in order.
    EXPECT_EQ(news(), "a+a>a+a-a+");
}

TEST_F(Touches, FollowListenersThatComeAndGo) {
    Node* top = add(Node::create());
    RefPtr<Node> row = add(Node::create());
    RefPtr<TouchListener> first = listen(row, 'r');
    RefPtr<TouchListener> gone = listen(top, 'g');
    RefPtr<TouchListener> busy = listen(top, 'b');
    // Runs in the middle of the round: it removes one listener that was already asked, one still
    // waiting below, and adds a new one.
    busy->onTouchBegan = [&](Touch*, Event*) {
        dispatcher.removeListener(gone);
        listen(top, 'n');
        dispatcher.removeListener(first);
        return false;
    };
    top->setZOrder(1);
    tap({1, 1});
    // The removed listener had claimed the touch, yet hears no end.
    EXPECT_EQ(news(), "g+") << "those removed are not asked again, new ones wait for the next touch";
    dispatcher.removeListener(gone);
    dispatcher.removeListener(busy);
    tap({1, 1});
    EXPECT_EQ(news(), "n+n-");

    listen(row, 'r');
    press({1, 1});
    // Drops what the press told.
    news();
    row->removeFromParent();
    drag({2, 2});
    scene->addChild(row);
    lift();
    EXPECT_EQ(news(), "n>n-") << "asleep, it loses the touch that it had claimed";
    tap({1, 1});
    EXPECT_EQ(news(), "n+r+n-r-") << "and hears the next one, though it was cleaned up";
    row->removeFromParent();
    row = nullptr;
    tap({1, 1});
    EXPECT_EQ(news(), "n+n-");
}

TEST_F(Touches, LeaveAListenerThatAnotherRemovesOnTheWay) {
    TouchListener* first = listen(scene, 'a');
    RefPtr<TouchListener> second = listen(scene, 'b');
    // Takes the place of the handler that tells "a>", so moves of a leave no mark. b is removed
    // before its turn and hears neither this move nor the end.
    first->onTouchMoved = [&](Touch*, Event*) { dispatcher.removeListener(second); };
    press({1, 1});
    drag({2, 2});
    lift();
    EXPECT_EQ(news(), "a+b+a-");
}

TEST_F(Touches, AreForgottenWhenTheDispatchIsSwitchedOff) {
    listen(scene, 'a');
    press({1, 1}, 0);
    news();
    dispatcher.setEnabled(false);
    drag({2, 2}, 0);
    // A finger put down while the dispatcher is off stays unknown after it is on again, as does
    // one that was down before.
    press({1, 1}, 1);
    dispatcher.setEnabled(true);
    drag({3, 3}, 0);
    drag({3, 3}, 1);
    lift(0);
    lift(1);
    EXPECT_EQ(news(), "");
    tap({1, 1});
    EXPECT_EQ(news(), "a+a-");
}

TEST_F(Touches, AreCancelledForWhoeverHasClaimedThem) {
    listen(scene, 'a');
    press({1, 1}, 0);
    press({2, 2}, 1);
    news();
    dispatcher.cancelTouches();
    // Cancelling tells the listeners at once, without waiting for a frame.
    EXPECT_EQ(news(), "a!a!");
    drag({3, 3}, 0);
    lift(0);
    lift(1);
    EXPECT_EQ(news(), "");
    tap({1, 1});
    EXPECT_EQ(news(), "a+a-");
}

TEST_F(Touches, EndAsUsualWhenTheirEndCancelsTheOthers) {
    listen(scene, 'a');
    auto* opener = TouchListener::create();
    opener->onTouchBegan = [](Touch*, Event*) { return true; };
    opener->onTouchEnded = [this](Touch*, Event*) { dispatcher.cancelTouches(); };
    dispatcher.addListener(opener, scene);
    press({1, 1}, 0);
    press({2, 2}, 1);
    news();
    lift(0);
    // The lifted finger is already ending, so it gets its end and no cancellation as well. Finger
    // 1 is cancelled.
    EXPECT_EQ(news(), "a-a!");
}

TEST_F(Touches, AreNotPutDownOnListenersBelowOneThatCancelsThem) {
    listen(scene, 'a');
    listen(scene, 'b')->onTouchBegan = [this](Touch*, Event*) {
        dispatcher.cancelTouches();
        return true;
    };
    listen(scene, 'c');
    tap({1, 1});
    // a had claimed and is told of the cancellation. b gets nothing more although it returns true,
    // and c is never asked.
    EXPECT_EQ(news(), "a+a!");
}

TEST_F(Touches, AreCancelledWhenTheSameFingerIsPutDownAgain) {
    listen(scene, 'a');
    press({1, 1});
    press({2, 2});
    EXPECT_EQ(news(), "a+a!a+") << "the phone has kept back that it was lifted";
}

TEST_F(Touches, LeaveKeysToAllListenersWithOneEvent) {
    for (char name : {'a', 'b'}) {
        auto* keys = KeyListener::create();
        keys->onKeyReleased = [this, name](KeyCode code, Event* event) {
            EXPECT_EQ(code, KeyCode::Back);
            // The later node is on top, so b sees the event unhandled and marks it; a receives the
            // same event with the mark. Being handled does not stop the delivery, and the next key
            // starts unmarked.
            story += {name, event->isHandled() ? '+' : '-'};
            event->setHandled(true);
        };
        dispatcher.addListener(keys, add(Node::create()));
    }
    pressBack();
    pressBack();
    EXPECT_EQ(news(), "b-a+b-a+");
}

TEST_F(Touches, StayWithANewListenerWhenAnOldOneIsRemovedAgain) {
    RefPtr<TouchListener> old = listen(scene, 'o');
    dispatcher.removeListener(old);
    // Lets a frame pass between the removal and the new listener, so the second removal is asked
    // for one that is long gone and must not hit n.
    frames(1);
    listen(scene, 'n');
    dispatcher.removeListener(old);
    tap({1, 1});
    EXPECT_EQ(news(), "n+n-");
}

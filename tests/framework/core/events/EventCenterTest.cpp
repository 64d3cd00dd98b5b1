/*
 * Checks that posted events reach their listeners in the order of registration, and that the
 * centre stands up to being changed while it delivers. The fixture's listen() registers a callback
 * that notes its name in a shared list and may then run a further action; post() empties that
 * list, posts and returns what was noted. Most tests compare such lists after listeners were added
 * or removed, also from within a callback. The later ones look at lifetimes: targets that die
 * during delivery, captures whose destructors call the centre again, and memory use.
 */
#include "framework/core/events/QNEventCenter.h"

#include "framework/core/events/QNEvent.h"
#include "tests/support/Allocations.h"

#include <gtest/gtest.h>

#include <optional>
#include <string>
#include <vector>

using namespace quarn2d;
using Names = std::vector<std::string>;

class EventCenterTest : public testing::Test {
protected:
    // Adds a listener that notes its name when it is called, and then does something.
    void listen(const std::string& event, const std::string& name, Ref* target,
                const QNEventListener::Callback& then = nullptr) {
        center.addListener(event, target, [this, name, then](QNEvent* posted) {
            // The name is noted before the action runs, so events posted by the action appear
            // after it in the list.
            called.push_back(name);
            if (then) then(posted);
        });
    }
    Names post(const std::string& event) {
        // Names from an earlier post would otherwise mix with the new ones. A nested event must go
        // through center.postEvent() instead, or it would wipe the names of the outer one.
        called.clear();
        center.postEvent(event);
        return called;
    }

    QNEventCenter center;
    Ref coins;
    Ref lives;
    Names called;
};

TEST_F(EventCenterTest, CallsTheListenersOfAnEventInTheirOrder) {
    listen("changed", "first", &coins);
    listen("changed", "second", &lives);
    listen("changed", "third", &coins);
    listen("other", "elsewhere", &coins);
    // No target, no event name and no callback: none of these three registrations may have an
    // effect.
    listen("changed", "nobody's", nullptr);
    listen("", "nameless", &coins);
    center.addListener("changed", &coins, nullptr);

    EXPECT_EQ(post("changed"), (Names{"first", "second", "third"}));
    EXPECT_EQ(post("unheard"), Names());
    EXPECT_EQ(post(""), Names());

    // Takes away both "first" and "third", since they share event and target, but leaves the
    // target's listener for "other".
    center.removeListener("changed", &coins);
    EXPECT_EQ(post("changed"), Names{"second"});
    EXPECT_EQ(post("other"), Names{"elsewhere"});
    listen("changed", "again", &coins);
    center.removeListener(&coins);
    EXPECT_EQ(post("changed"), Names{"second"});
    EXPECT_EQ(post("other"), Names());
    center.removeAllListeners();
    EXPECT_EQ(post("changed"), Names());
}

TEST_F(EventCenterTest, HandsOnTheObjectAndWhetherSomebodyHasActed) {
    Ref prize;
    bool seenAsHandled = false;
    center.addListener("won", &coins, [&](QNEvent* event) {
        EXPECT_EQ(event->getName(), "won");
        EXPECT_EQ(event->getUserData(), &prize);
        event->setIsHandled(true);
    });
    center.addListener("won", &lives, [&](QNEvent* event) { seenAsHandled = event->isHandled(); });
    center.postEvent("won", &prize);
    EXPECT_TRUE(seenAsHandled);
    // Posting must leave no reference behind on the object it hands on.
    EXPECT_EQ(prize.getReferenceCount(), 1u);
}

TEST_F(EventCenterTest, ListenersMayChangeWhileTheyAreCalled) {
    listen("changed", "leaving", &coins, [this](QNEvent*) {
        // The callback removes itself and then goes on using what it has captured, so the centre
        // has to keep it alive until it returns. "left" is removed before its turn and is not
        // called; "new" waits for the next post.
        center.removeListener(&coins);
        center.removeListener(&lives);
        listen("changed", "new", &coins);
    });
    listen("changed", "left", &lives);
    EXPECT_EQ(post("changed"), Names{"leaving"});
    EXPECT_EQ(post("changed"), Names{"new"});

    listen("changed", "clearing", &lives, [this](QNEvent*) {
        center.removeAllListeners();
        listen("changed", "after all", &coins);
    });
    EXPECT_EQ(post("changed"), (Names{"new", "clearing"}));
    EXPECT_EQ(post("changed"), Names{"after all"});
}

TEST_F(EventCenterTest, AnEventInsideAnotherIsDeliveredAtOnce) {
    listen("outer", "before", &coins, [this](QNEvent*) {
        // Although "late" is added before "inner" is posted, it is not called yet: a listener
        // added during a delivery also waits when the event is nested in that delivery.
        listen("inner", "late", &coins);
        center.postEvent("inner");
    });
    listen("outer", "after", &coins);
    listen("inner", "inside", &lives);
    EXPECT_EQ(post("outer"), (Names{"before", "inside", "after"}));
    EXPECT_EQ(post("inner"), (Names{"inside", "late"}));
}

// One listener takes another's node out of the scene: the node takes its listeners along, and is gone before its turn.
TEST_F(EventCenterTest, ATargetThatLeavesMeanwhileIsNeitherCalledNorKept) {
    struct Badge : Ref {
        explicit Badge(QNEventCenter& center) : center(center) {}
        ~Badge() override {
            center.removeListener(this);
            // A higher count would mean that the centre had retained the target, which the
            // optional destroys regardless of its count.
            EXPECT_EQ(getReferenceCount(), 1u);
        }
        QNEventCenter& center;
    };
    std::optional<Badge> badge(center);
    listen("changed", "taking away", &coins, [&](QNEvent*) { badge.reset(); });
    listen("changed", "badge", &*badge);
    listen("changed", "last", &coins);
    EXPECT_EQ(post("changed"), (Names{"taking away", "last"}));
}

// What a listener has captured may itself use the centre when it is let go.
TEST_F(EventCenterTest, RemovalRunsDestructorsThatComeBack) {
    struct Farewell : Ref {
        explicit Farewell(QNEventCenter& center) : center(center) {}
        ~Farewell() override {
            center.postEvent("farewell");
            center.removeListener(this);
        }
        QNEventCenter& center;
    };
    // The callback holds the sole reference, so removing the listener destroys Farewell in the
    // middle of the removal. Its destructor then posts and removes in turn, and the centre's lists
    // must be in order by that time.
    center.addListener("changed", &coins, [kept = makeRef<Farewell>(center)](QNEvent*) {});
    listen("farewell", "waving", &lives);
    center.removeListener(&coins);
    // Read directly, as post() would clear the name noted during the removal.
    EXPECT_EQ(called, Names{"waving"});
}

TEST_F(EventCenterTest, AnUnheardEventCostsNoMemory) {
    listen("changed", "listener", &coins);
    // Counting begins after the registration, which may allocate.
    Allocations allocations;
    for (int i = 0; i < 1000; ++i) center.postEvent("unheard", &coins);
    EXPECT_EQ(allocations.count(), 0u);
}

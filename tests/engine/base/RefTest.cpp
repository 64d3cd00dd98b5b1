/*
 * Checks how reference counts, lists and maps of references behave when objects are copied, shared
 * and destroyed. Counted keeps a static tally of living instances and runs a hook from its
 * destructor, so a test can look around at the moment an object dies. The tests share that tally,
 * so each has to release what it makes.
 */
#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"

#include <gtest/gtest.h>

#include <functional>
#include <string>
#include <vector>

namespace {

// Knows how many of its kind there are, and does something on its way out.
class Counted : public Ref {
public:
    Counted() { alive++; }
    Counted(const Counted& other) : Ref(other) { alive++; }
    Counted& operator=(const Counted&) = default;
    ~Counted() override {
        if (atEnd) atEnd();
        alive--;
    }
    std::function<void()> atEnd;
    static inline int alive = 0;
};

}

TEST(References, AreCountedForCopiesAnew) {
    auto shared = makeRef<Counted>();
    RefPtr<Counted> second = shared;
    EXPECT_EQ(shared->getReferenceCount(), 2u);
    Counted copy = *shared;
    EXPECT_EQ(copy.getReferenceCount(), 1u);
    *shared = copy;
    EXPECT_EQ(shared->getReferenceCount(), 2u);
    second = shared.get();
    shared = nullptr;
    EXPECT_EQ(second->getReferenceCount(), 1u);
    second = nullptr;
    EXPECT_EQ(Counted::alive, 1) << "the one on the stack";
}

TEST(References, MayBeTakenAndGivenBackInADestructor) {
    auto object = makeRef<Counted>();
    int ends = 0;
    // A RefPtr captured here would make the object hold itself and never die. The hook takes and
    // drops a reference during destruction, which must not start a second one.
    object->atEnd = [&ends, self = object.get()] {
        RefPtr<Counted> kept = self;
        ends++;
    };
    object = nullptr;
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(Counted::alive, 0);
}

TEST(References, OfAListBelongToItsPlaces) {
    auto a = makeRef<Counted>();
    auto b = makeRef<Counted>();
    RefVector<Counted> list{a, nullptr, b, a};
    EXPECT_EQ(list.size(), 3u);
    EXPECT_EQ(a->getReferenceCount(), 3u);
    // Appended to itself, the list is a b a a b a. Without its first a, and with b put at the end
    // for index 99, it has six places again; replacing by null takes none away.
    list.append(list);
    EXPECT_EQ(list.size(), 6u);
    EXPECT_TRUE(list.remove(a));
    EXPECT_EQ(list.front(), b) << "the first occurrence goes";
    list.insert(99, b);
    list.replace(0, a);
    list.replace(0, nullptr);
    list.reverse();
    EXPECT_EQ(list.indexOf(b), 0u);
    RefVector<Counted> copy = list;
    list.clear();
    EXPECT_EQ(copy.size(), 6u);
    copy.clear();
    EXPECT_FALSE(list.remove(b));
    EXPECT_EQ(a->getReferenceCount(), 1u);
    EXPECT_EQ(b->getReferenceCount(), 1u);
}

TEST(References, LeaveTheirContainerBeforeTheyAreReleased) {
    RefVector<Counted> list;
    RefMap<std::string, Counted> map;
    std::vector<std::size_t> seen;
    auto add = [&](const std::string& key) {
        auto object = makeRef<Counted>();
        // The hook writes to seen, which is destroyed before map and list, so both must be empty
        // when the test ends.
        object->atEnd = [&] { seen.push_back(list.size() + map.size()); };
        if (key.empty()) {
            list.append(object);
        } else {
            map.set(key, object);
        }
    };
    add("");
    add("");
    list.removeAt(0);
    list.clear();
    add("x");
    add("x");
    EXPECT_TRUE(map.erase("x"));
    EXPECT_FALSE(map.erase("x"));
    add("y");
    map.clear();
    // Removing one of two leaves 1, clearing 0; the second "x" is already in place when the first
    // dies, hence 1; erasing and clearing leave 0.
    EXPECT_EQ(seen, (std::vector<std::size_t>{1, 0, 1, 0, 0}));
    EXPECT_EQ(map.get("y"), nullptr);
}

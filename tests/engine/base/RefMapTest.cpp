/*
 * Runs the same random insertions and removals on a RefMap and on a std::map, and compares the two
 * after each step. This is done for number keys and for text keys, and a last pass compares the
 * whole contents.
 */
#include "engine/base/RefMap.h"

#include <gtest/gtest.h>

#include <map>
#include <random>

namespace {

struct Number : Ref {
    explicit Number(int value) : value(value) {}
    int value;
};

template <class Key> Key keyOf(int number);
// Multiples of 1024 share their ten lowest bits, which provokes collisions if a hash relies on
// these.
template <> int keyOf(int number) { return number * 1024; }
template <> std::string keyOf(int number) { return "key " + std::to_string(number); }

}

template <class Key> class RefMapTest : public testing::Test {};
using Keys = testing::Types<int, std::string>;
TYPED_TEST_SUITE(RefMapTest, Keys);

TYPED_TEST(RefMapTest, HoldsTheSameAsAModelWhileItGrowsAndShrinks) {
    RefMap<TypeParam, Number> map;
    std::map<TypeParam, int> model;
    // A fixed seed makes a failure repeat.
    std::mt19937 random(7);
    for (int step = 0; step < 20000; ++step) {
        // Grows to some hundred entries, then back to none, and so on.
        bool isGrowing = step / 2500 % 2 == 0;
        TypeParam key = keyOf<TypeParam>(random() % 400);
        if (random() % 4 < (isGrowing ? 3 : 1)) {
            map.set(key, makeRef<Number>(step));
            model[key] = step;
        } else {
            EXPECT_EQ(map.erase(key), model.erase(key) == 1);
        }
        ASSERT_EQ(map.size(), model.size());
        Number* found = map.get(key);
        // Values are steps from 0 up, so -1 can stand for a missing key.
        ASSERT_EQ(found ? found->value : -1, model.contains(key) ? model[key] : -1);
    }
    // Both directions are needed to find surplus entries as well as lost ones.
    for (const auto& [key, number] : map) EXPECT_EQ(model.at(key), number->value);
    for (const auto& [key, value] : model) EXPECT_EQ(map.get(key)->value, value);
}

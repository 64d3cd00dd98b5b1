/*
 * Covers the small value types: points, ranges and versions read from text, a version saved
 * through a coder, and random draws. Text with missing or unreadable parts gives zeros instead of
 * an error. The random tests judge the set of numbers drawn, and the state of the shared engine
 * where no draw may happen.
 */
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNRandom.h"
#include "framework/core/QNRange.h"
#include "framework/core/QNVec2.h"
#include "framework/core/QNVersion.h"
#include "framework/core/coding/QNCoder.h"

#include "engine/base/Random.h"

#include <gtest/gtest.h>

#include <limits>
#include <set>

using namespace quarn2d;

TEST(QNVec2, ReadsText) {
    EXPECT_EQ(QNVec2("1.5,2").getPoint(), Vec2(1.5f, 2));
    EXPECT_EQ(QNVec2("4").getPoint(), Vec2(4, 0));
    EXPECT_EQ(QNVec2(",3,7").getPoint(), Vec2(0, 3));
}

TEST(QNRange, KeepsItsBoundsInOrder) {
    struct Case {
        QNRange range;
        float from;
        float to;
    };
    // Each call starts from a fresh 2 to 5 and changes one bound through the setter passed in.
    auto changed = [](void (QNRange::*setter)(int), int bound) {
        QNRange range(2, 5);
        (range.*setter)(bound);
        return range;
    };
    // A bound that crosses the other swaps places with it: setFrom(9) on 2 to 5 gives 5 to 9. A
    // single number in a text is paired with 0, so "-2" means -2 to 0.
    const Case cases[] = {
        {QNRange(5, 2), 2, 5},
        {QNRange("3,1"), 1, 3},
        {QNRange("7"), 0, 7},
        {QNRange("-2"), -2, 0},
        {QNRange(""), 0, 0},
        {changed(&QNRange::setFrom, 9), 5, 9},
        {changed(&QNRange::setTo, 1), 1, 2},
        {changed(&QNRange::setTo, 4), 2, 4},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(&each - cases);
        EXPECT_EQ(each.range.floatFrom(), each.from);
        EXPECT_EQ(each.range.floatTo(), each.to);
    }
    EXPECT_TRUE(QNRange(2, 5).contains(2) && QNRange(2, 5).contains(5.0f));
    EXPECT_FALSE(QNRange(2, 5).contains(6) || QNRange(2, 5).contains(std::numeric_limits<float>::quiet_NaN()));
}

TEST(QNVersion, ReadsText) {
    // A fifth number is ignored. A part that does not start with a digit counts as 0, so "x2.1" is
    // 0.1.
    const std::pair<const char*, QNVersion> cases[] = {
        {"1.2.3.4.5", {1, 2, 3, 4}}, {"1..3", {1, 0, 3, 0}}, {"1.x.3", {1, 0, 3, 0}}, {"x2.1", {0, 1, 0, 0}}, {"", {}},
    };
    for (const auto& [text, version] : cases) EXPECT_TRUE(QNVersion(text) == version) << text;

    QNVersion version(3, 4, 5, 6);
    version = "1.2";
    // Assigning "1.2" replaces only the two numbers it names; 5 and 6 stay.
    EXPECT_TRUE(version == QNVersion(1, 2, 5, 6));
}

TEST(QNVersion, ComparesNumberByNumber) {
    const QNVersion version("2.10");
    const QNVersion* none = nullptr;
    // The parts compare as numbers, so 10 is above 9, though as text "2.10" would sort before
    // "2.9".
    EXPECT_TRUE(version > "2.9" && version < "2.10.0.1" && version >= "2.10.0" && version <= version);
    EXPECT_FALSE(version > version || version < version || version == none);
    EXPECT_TRUE(version > none && QNVersion(-1, 5, 0, 0) < none && QNVersion() == none);
}

TEST(QNVersion, IsSavedWithoutItsChangeMark) {
    QNVersion version("2.15.1");
    QNCoder coder;
    version.encodeWithCoder(&coder);
    // The nines would show any number that the coder fails to restore.
    QNVersion read(9, 9, 9, 9);
    read.initWithCoder(&coder);
    EXPECT_TRUE(read == version);

    QNVersion copy = version;
    copy.dataChanged();
    // Marking the copy must leave the original unmarked.
    EXPECT_FALSE(version.isCoderNeed());
}

TEST(QNRandom, DrawsEveryNumberOfTheRangeAndNoOther) {
    // With at most six possible numbers, 500 draws make it practically impossible to miss one.
    auto drawn = [](auto draw) {
        std::set<int> numbers;
        for (int i = 0; i < 500; ++i) numbers.insert(draw());
        return numbers;
    };
    EXPECT_EQ(drawn([] { return QNRandom::randomInt(5); }), (std::set{0, 1, 2, 3, 4, 5}));
    EXPECT_EQ(drawn([] { return QNRandom::randomInt(-3); }), (std::set{-3, -2, -1, 0}));
    EXPECT_EQ(drawn([] { return QNRandom::randomIntBetween(5, 2); }), (std::set{2, 3, 4, 5}));
    // The second argument is a distance to both sides, and its sign does not matter: 10 gives 9 to
    // 11.
    EXPECT_EQ(drawn([] { return QNRandom::randomIntRange(10, -1); }), (std::set{9, 10, 11}));
    // Floats from -2 up to but not including 0 floor to -2 or -1; a drawn 0 would add a third
    // number.
    EXPECT_EQ(drawn([] { return static_cast<int>(std::floor(QNRandom::randomFloat(-2))); }), (std::set{-2, -1}));
    EXPECT_EQ(drawn([] { return QNRandom::randomBool(); }), (std::set{0, 1}));
}

TEST(QNRandom, ASingleValueDrawsNothing) {
    // Two engines are equal when their states are, so even one draw in between would show in the
    // last check.
    std::mt19937 before = randomEngine();
    EXPECT_EQ(QNRandom::randomInt(0), 0);
    EXPECT_EQ(QNRandom::randomIntBetween(4, 4), 4);
    EXPECT_EQ(QNRandom::randomFloatBetween(1, 1), 1);
    EXPECT_EQ(randomEngine(), before);
}

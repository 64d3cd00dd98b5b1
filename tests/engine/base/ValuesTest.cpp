/*
 * Checks the geometry types and the conversions of Value with tables and small worked cases.
 * Reading holds a value beside what each conversion should give, and one loop runs all conversions
 * over each row. Unreadable text or a kind that does not fit gives a zero, an empty container or
 * none instead of an error.
 */
#include "engine/base/Geometry.h"
#include "engine/base/Value.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

namespace {

constexpr float kQuarter = kPi / 2;

void expectNear(const Vec2& actual, const Vec2& expected) {
    EXPECT_NEAR(actual.x, expected.x, 1e-5f);
    EXPECT_NEAR(actual.y, expected.y, 1e-5f);
}

struct Reading {
    Value value;
    int asInt;
    double asDouble;
    bool asBool;
    const char* asText;
};

}

TEST(Geometry, MeasuresAnglesCounterClockwise) {
    const Vec2 right(2, 0);
    const Vec2 up(0, 3);
    EXPECT_FLOAT_EQ(right.angleTo(up), kQuarter);
    EXPECT_FLOAT_EQ(up.angleTo(right), -kQuarter);
    EXPECT_FLOAT_EQ(Vec2::angleBetween(up, right), kQuarter);
    // Half a turn may come out as plus or minus pi, so the sign is dropped.
    EXPECT_FLOAT_EQ(std::fabs(right.angleTo(-right)), kPi);
    EXPECT_FLOAT_EQ(up.angle(), kQuarter);
    EXPECT_EQ(Vec2().angleTo(up), 0);
    // Seen from the pivot (1, 1) the point lies at (2, 0); a quarter turn takes that to (0, 2),
    // which is (1, 3) again in full coordinates.
    expectNear(Vec2(3, 1).rotated({1, 1}, kQuarter), {1, 3});
    expectNear(Vec2(3, 4).normalized(), {0.6f, 0.8f});
    EXPECT_EQ(Vec2().normalized(), Vec2());
}

TEST(Geometry, CountsTheEdgesOfARectangleAsInside) {
    // The last two numbers are a size, so the far corner is (40, 60).
    const Rect rect(10, 20, 30, 40);
    for (Vec2 inside : {Vec2(10, 20), Vec2(40, 60), Vec2(25, 20)}) EXPECT_TRUE(rect.contains(inside));
    for (Vec2 outside : {Vec2(9.9f, 20), Vec2(40, 60.1f)}) EXPECT_FALSE(rect.contains(outside));
}

TEST(Geometry, ReadsPointsAndSizesFromText) {
    EXPECT_EQ(pointFromText("{12.5,-3}"), Vec2(12.5f, -3));
    EXPECT_EQ(sizeFromText(" { 4 , 5 } "), Size(4, 5));
    for (const char* text : {"", "{}", "{1}", "{1,2", "1,2", "{a,b}"}) EXPECT_EQ(pointFromText(text), Vec2()) << text;
}

TEST(Values, ReadSafelyWhateverTheirKind) {
    // The truth of a number does not go through asInt: 0.1 reads as 0 but is true. Text beyond the
    // range of int stops at its limit, while the unsigned number wraps.
    const Reading readings[] = {
        {Value(), 0, 0, false, ""},
        {Value(static_cast<unsigned char>(200)), 200, 200, true, "200"},
        {Value(-7), -7, -7, true, "-7"},
        {Value(4000000000u), -294967296, 4e9, true, "4000000000"},
        {Value(2.5f), 2, 2.5, true, "2.5"},
        {Value(0.1), 0, 0.1, true, "0.1"},
        {Value(true), 1, 1, true, "true"},
        {Value("12abc"), 12, 12, true, "12abc"},
        {Value("99999999999"), std::numeric_limits<int>::max(), 99999999999.0, true, "99999999999"},
        {Value("false"), 0, 0, false, "false"},
        {Value(ValueList{Value(1)}), 0, 0, false, ""},
        {Value(ValueMap{{"a", Value(1)}}), 0, 0, false, ""},
    };
    for (const Reading& reading : readings) {
        // Names the failing row in the output.
        SCOPED_TRACE(reading.value.asText().substr(0, 20));
        EXPECT_EQ(reading.value.asInt(), reading.asInt);
        EXPECT_EQ(reading.value.asDouble(), reading.asDouble);
        EXPECT_EQ(reading.value.asBool(), reading.asBool);
        EXPECT_EQ(reading.value.asText(), reading.asText);
    }
    EXPECT_EQ(Value(-1e300).asInt(), std::numeric_limits<int>::min());
    EXPECT_EQ(Value("nan").asInt(), 0);
    EXPECT_TRUE(Value(3).asList().empty());
    EXPECT_EQ(valueAt(Value(ValueMap{{"a", Value(1)}}).asMap(), "a").asInt(), 1);
    EXPECT_TRUE(valueAt(Value(3).asMap(), "a").isNone());
}

/*
 * Pins down how QNNumber picks a kind from its source, converts between kinds, compares and
 * reckons. Two helpers carry most checks: expectHolds looks at the kind and then the value, and
 * expectReads also compares the log of a single reading with the one warning expected, or with
 * none. Many cases sit right at a limit, because several warnings depend on a range check that is
 * stricter than the target type, and these tests keep that behaviour as it is.
 */
#include "framework/core/QNNumber.h"

#include "engine/base/Value.h"
#include "tests/support/LogLines.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

using namespace quarn2d;
using Type = QNNumberType;

namespace {

// The suffixes give exactly the 64-bit types from which the helpers deduce T. In -2147483648_i64
// the minus applies after the suffix, so the number is already 64 bits wide when it is negated.
constexpr std::int64_t operator""_i64(unsigned long long number) { return static_cast<std::int64_t>(number); }
constexpr std::uint64_t operator""_u64(unsigned long long number) { return number; }

constexpr double kNaN = std::numeric_limits<double>::quiet_NaN();
// The gap between 1 and the next larger float, used to probe the edge of the tolerance.
constexpr float kFloatStep = 0x1p-23f;

template <class T> void expectHolds(const QNNumber& number, Type type, T value) {
    EXPECT_EQ(number.valueType(), type);
    EXPECT_EQ(number.as<T>(), value);
}

// One reading: the line that it logs, if any, and its result.
template <class T> void expectReads(const QNNumber& number, T result, const std::string& loss = "") {
    // The log opens before the reading and is taken after it, so an unexpected warning fails just
    // as a missing one does.
    LogLines log;
    SCOPED_TRACE(testing::Message() << "kind " << static_cast<int>(number.valueType()) << " to " << result);
    EXPECT_EQ(number.as<T>(), result);
    std::vector<std::string> expected;
    if (!loss.empty()) expected.push_back("Warning: QNNumber cast " + loss + " overflow!");
    EXPECT_EQ(log.take(), expected);
}

}

TEST(QNNumber, ReadsText) {
    expectHolds(QNNumber(""), Type::Int, 0);
    expectHolds(QNNumber(" 42"), Type::Int, 42);
    expectHolds(QNNumber("abc"), Type::Int, 0);
    expectHolds(QNNumber("2147483647"), Type::Int, 2147483647);
    expectHolds(QNNumber("2147483648"), Type::Int64, 2147483648_i64);
    // This would fit an int, yet it reads as Int64: the least int counts as out of range here, and
    // again in the conversions below.
    expectHolds(QNNumber("-2147483648"), Type::Int64, -2147483648_i64);
    expectHolds(QNNumber("1.5"), Type::Double, 1.5);
    expectHolds(QNNumber("1e3"), Type::Double, 1000.0);
    // Neither this nor "abc" is a number, but this one becomes a Double and "abc" an Int, both
    // holding zero.
    expectHolds(QNNumber("hello"), Type::Double, 0.0);
    expectHolds(QNNumber("TRUE"), Type::Bool, true);
    expectHolds(QNNumber("false"), Type::Bool, false);
}

TEST(QNNumber, TakesTheKindOfWhatItIsMadeFrom) {
    expectHolds(QNNumber(7ull), Type::UInt64, 7_u64);
    expectHolds(QNNumber(short(-7)), Type::Int, -7);
    // The cast picks the constructor that takes a pointer; a null one gives the Int 0.
    expectHolds(QNNumber(static_cast<const QNNumber*>(nullptr)), Type::Int, 0);

    // The Value lives only inside the lambda, so the number is built from its address before it
    // goes away.
    auto read = [](auto plain) {
        Value value(plain);
        return QNNumber(&value);
    };
    expectHolds(read(static_cast<unsigned char>(200)), Type::Int, 200);
    expectHolds(read(3000000000u), Type::UInt, 3000000000u);
    expectHolds(read(0.5f), Type::Float, 0.5f);
    expectHolds(read(0.5), Type::Double, 0.5);
    expectHolds(read(true), Type::Bool, true);
    expectHolds(read("2.5"), Type::Double, 2.5);
    expectHolds(read(ValueList{Value(1)}), Type::Int, 0);
}

TEST(QNNumber, ConvertsAndTellsLosses) {
    // -1 wraps modulo 2 to the power of 32, which gives 4294967295.
    expectReads<unsigned>(QNNumber(-1), 4294967295u, "int to uint");
    expectReads<std::uint64_t>(QNNumber(-1), ~0_u64, "int to uint64");
    // 16777217 is 2 to the power of 24 plus 1, which no float can hold. It rounds to 16777216, and
    // no warning is expected.
    expectReads<float>(QNNumber(16777217), 16777216.0f);

    expectReads<int>(QNNumber(2147483647u), 2147483647);
    expectReads<int>(QNNumber(2147483648u), std::numeric_limits<int>::min(), "unsigned to int");
    // A warning is expected even for 1, which a float holds exactly.
    expectReads<float>(QNNumber(1u), 1.0f, "unsigned to float");
    expectReads<std::int64_t>(QNNumber(4294967295u), 4294967295_i64);

    expectReads<double>(QNNumber(true), 1.0);

    // One step above zero still counts as false; two steps count as true.
    expectReads<bool>(QNNumber(kFloatStep), false);
    expectReads<bool>(QNNumber(2 * kFloatStep), true);
    // Too large a float stops at the largest int without a warning, whereas a negative one read as
    // unsigned gives 0 and warns.
    expectReads<int>(QNNumber(3e9f), 2147483647);
    expectReads<unsigned>(QNNumber(-1.5f), 0u, "float to uint");
    expectReads<unsigned>(QNNumber(1e20f), 4294967295u);
    expectReads<std::uint64_t>(QNNumber(-1.5f), 0_u64, "float to uint64");

    expectReads<bool>(QNNumber(kNaN), false);
    expectReads<int>(QNNumber(kNaN), 0);
    expectReads<int>(QNNumber(-2.9), -2);
    expectReads<int>(QNNumber(-2147483648.0), std::numeric_limits<int>::min(), "double to int");
    expectReads<unsigned>(QNNumber(-0.5), 0u, "double to uint");
    // The largest float is about 3.4e38, so 1e39 becomes infinity.
    expectReads<float>(QNNumber(1e39), std::numeric_limits<float>::infinity(), "double to float");
    expectReads<std::int64_t>(QNNumber(1e300), std::numeric_limits<std::int64_t>::max());
    expectReads<std::uint64_t>(QNNumber(-0.5), 0_u64, "double to uint64");

    expectReads<int>(QNNumber(-2147483647_i64), -2147483647);
    expectReads<int>(QNNumber(-2147483648_i64), std::numeric_limits<int>::min(), "int64 to int");
    expectReads<unsigned>(QNNumber(4294967295_i64), 4294967295u);
    // 4294967296 is 2 to the power of 32, so its low 32 bits are all zero. In the same way
    // 4294967297 leaves 1 further down.
    expectReads<unsigned>(QNNumber(4294967296_i64), 0u, "int64 to uint");
    expectReads<float>(QNNumber(8388607_i64), 8388607.0f);
    // The silent range ends at 8388607, which is 2 to the power of 23 minus 1. The next number
    // warns although its value comes through intact.
    expectReads<float>(QNNumber(8388608_i64), 8388608.0f, "int64 to float");
    expectReads<std::uint64_t>(QNNumber(-1_i64), ~0_u64, "int64 to uint64");

    expectReads<int>(QNNumber(2147483648_u64), std::numeric_limits<int>::min(), "uint64 to int");
    expectReads<unsigned>(QNNumber(4294967297_u64), 1u, "uint64 to uint");
    expectReads<float>(QNNumber(1_u64), 1.0f, "uint64 to float");
    expectReads<std::int64_t>(QNNumber(9223372036854775807_u64), 9223372036854775807_i64);
    expectReads<std::int64_t>(QNNumber(~0_u64), -1_i64, "uint64 to int64");
}

TEST(QNNumber, ComparesIntegersExactlyAndFloatsWithTolerance) {
    // The two flags are separate because a pair can be both less and equal: the order is exact for
    // floats while equality has a tolerance.
    struct Case {
        QNNumber left;
        QNNumber right;
        bool isLess;
        bool isEqual;
    };
    // Plain C++ would turn -1 into 4294967295 and call the first pair equal; here the sign counts.
    // 0.1f and 0.1 differ by about 1.5e-9, too much for equality. 9007199254740993 is 2 to the
    // power of 53 plus 1, and converting it to double would make it equal to its neighbour, but it
    // must stay greater. A Bool equals another Bool, but not the Int 1.
    const Case cases[] = {
        {QNNumber(-1), QNNumber(4294967295u), true, false},
        {QNNumber(-1_i64), QNNumber(~0_u64), true, false},
        {QNNumber(~0_u64), QNNumber(-1), false, false},
        {QNNumber(7), QNNumber(7_u64), false, true},
        {QNNumber(0.1f), QNNumber(0.1), false, false},
        {QNNumber(1), QNNumber(1 + kFloatStep), true, true},
        {QNNumber(0u), QNNumber(-1e-20f), false, false},
        {QNNumber(-1e-20), QNNumber(0_u64), true, false},
        {QNNumber(9007199254740993_i64), QNNumber(9007199254740992.0), false, false},
        {QNNumber(true), QNNumber(true), false, true},
        {QNNumber(true), QNNumber(1), false, false},
        {QNNumber(0), QNNumber(true), false, false},
    };
    for (const Case& each : cases) {
        // The address difference is the row number, which a failure then prints.
        SCOPED_TRACE(&each - cases);
        EXPECT_EQ(each.left < each.right, each.isLess);
        EXPECT_EQ(each.left == each.right, each.isEqual);
        EXPECT_EQ(each.right == each.left, each.isEqual);
        EXPECT_EQ(each.left != each.right, !each.isEqual);
        EXPECT_EQ(each.left <= each.right, each.isLess || each.isEqual);
        EXPECT_EQ(each.left > each.right, !each.isLess && !each.isEqual);
        // This follows from isLess alone, so for 1 and 1 + kFloatStep it is false even though the
        // two count as equal.
        EXPECT_EQ(each.left >= each.right, !each.isLess);
    }
    EXPECT_TRUE(QNNumber::isFloatEqual(1, 1 + kFloatStep));
    EXPECT_FALSE(QNNumber::isFloatEqual(1, std::numeric_limits<float>::quiet_NaN()));
    EXPECT_FALSE(QNNumber::isDoubleEqual(0, 1e-15));
}

TEST(QNNumber, ComparesWithPlainNumbersAndPointers) {
    QNNumber zero;
    // The last part holds because a Bool never equals the Int 0, not even false.
    EXPECT_TRUE(zero == 0 && 0 == zero && zero < 0.5 && zero <= 0u && zero != false);

    const QNNumber* missing = nullptr;
    EXPECT_FALSE(zero == missing || zero < missing || zero <= missing);
    // A null pointer ranks below zero and is unequal to it.
    EXPECT_TRUE(zero != missing && zero > missing && zero >= missing);

    // Even what is no number equals itself.
    QNNumber none(kNaN);
    EXPECT_TRUE(none == none && none == &none && none <= none);
    // Identity no longer helps here: kNaN is not the object none itself, so the two are unequal.
    EXPECT_FALSE(none > none || none == kNaN);
}

TEST(QNNumber, ReckonsInTheKindThatHoldsBoth) {
    constexpr int kLeast = std::numeric_limits<int>::min();
    expectHolds(QNNumber(5u) + 3_u64, Type::UInt64, 8_u64);
    // A signed and an unsigned operand meet in Int64, so -1 + 3 is 2.
    expectHolds(QNNumber(-1) + 3_u64, Type::Int64, 2_i64);
    expectHolds(QNNumber(3u) + 5u, Type::UInt, 8u);
    // Unsigned subtraction moves to Int64; otherwise 3 - 5 would wrap to 4294967294.
    expectHolds(QNNumber(3u) - 5u, Type::Int64, -2_i64);
    expectHolds(QNNumber(3) - 5, Type::Int, -2);
    expectHolds(QNNumber(1.5f) * 2, Type::Float, 3.0f);
    // An Int leaves the result a Float, but an Int64 widens it to Double.
    expectHolds(QNNumber(1.5f) * 2_i64, Type::Double, 3.0);
    expectHolds(QNNumber(7) / 2, Type::Int, 3);
    expectHolds(QNNumber(7) / 2.0f, Type::Float, 3.5f);
    // The true quotient, 2147483648, does not fit an int, and plain int division would be
    // undefined. The result must wrap back to the least int.
    expectHolds(QNNumber(kLeast) / -1, Type::Int, kLeast);
    expectHolds(QNNumber(kLeast) - 1, Type::Int, 2147483647);
    // The division must stay unsigned: read as signed, all ones would be -1, and half of that is
    // 0.
    expectHolds(QNNumber(~0_u64) / 2u, Type::UInt64, ~0_u64 / 2);

    expectHolds(-QNNumber(kLeast), Type::Int, kLeast);
    expectHolds(-QNNumber(5u), Type::Int64, -5_i64);
    expectHolds(-QNNumber(~0_u64), Type::Int64, 1_i64);
    expectHolds(-QNNumber(true), Type::Bool, true);
    // The sign bit is checked because -0.0 == 0.0 holds. Negating by 0 - x would lose the sign.
    EXPECT_TRUE(std::signbit((-QNNumber(0.0)).doubleValue()));
}

TEST(QNNumber, BooleansNullAndZeroDivisorsChangeNothing) {
    LogLines log;
    expectHolds(QNNumber(true) + 5, Type::Bool, true);
    expectHolds(QNNumber(5) * QNNumber(true), Type::Int, 5);
    expectHolds(QNNumber(5) / QNNumber(false), Type::Int, 5);
    expectHolds(QNNumber(5) + static_cast<const QNNumber*>(nullptr), Type::Int, 5);
    // Two booleans do combine: false plus true gives true, unlike a boolean mixed with a number,
    // which leaves the left side as it was.
    expectHolds(QNNumber(false) + QNNumber(true), Type::Bool, true);
    // Dividing by false must not warn, unlike the numeric zeros below.
    EXPECT_TRUE(log.take().empty());

    expectHolds(QNNumber(5) / 0, Type::Int, 5);
    expectHolds(QNNumber(5) / -0.0, Type::Int, 5);
    EXPECT_EQ(log.take(), std::vector<std::string>(2, "Warning: QNNumber divide 0 is illegal!"));
}

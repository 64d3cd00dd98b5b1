/*
 * Checks how QNString reads numbers and booleans from text, splits, compares, changes case and
 * formats. Most cases mark a boundary: where reading stops, which pieces survive, or how a zero
 * byte inside the text is treated. That byte matters because equality stops at it while the search
 * goes on.
 */
#include "framework/core/QNString.h"

#include <gtest/gtest.h>

using namespace quarn2d;
using Pieces = std::vector<std::string>;

TEST(QNString, ReadsNumbersFromTheStartOfTheText) {
    EXPECT_EQ(QNString::intValue(""), 0);
    EXPECT_EQ(QNString::intValue("  -12xyz"), -12);
    // Reading is decimal and stops at the x, which leaves 0.
    EXPECT_EQ(QNString::intValue("0x10"), 0);
    EXPECT_EQ(QNString::uintValue("-1"), 4294967295u);
    EXPECT_EQ(QNString::int64Value("1700000000123"), 1700000000123);
    EXPECT_EQ(QNString::floatValue("1.5e2"), 150);
    EXPECT_EQ(QNString("0.1").doubleValue(), 0.1);
}

TEST(QNString, OnlyEmptyZeroAndFalseAreFalse) {
    for (const char* text : {"", "0", "false", "FALSE", "fAlSe"}) EXPECT_FALSE(QNString::boolValue(text)) << text;
    // The text is compared, not its numeric value, so " 0", "0.0" and "00" are true.
    for (const char* text : {"1", "true", " 0", "0.0", "00", "no"}) EXPECT_TRUE(QNString::boolValue(text)) << text;
}

TEST(QNString, Splits) {
    struct Case {
        const char* text;
        const char* separator;
        // The pieces with the empty ones kept; filled lists what remains when the second argument
        // drops them.
        Pieces all;
        Pieces filled;
    };
    // Matching runs from the left: in "a:::b" the first two colons separate, and the third stays
    // with the b.
    const Case cases[] = {
        {"a,,b", ",", {"a", "", "b"}, {"a", "b"}},
        {",a,", ",", {"", "a", ""}, {"a"}},
        {",", ",", {"", ""}, {}},
        {"abc", ",", {"abc"}, {"abc"}},
        {"", ",", {}, {}},
        {"abc", "", {}, {}},
        {"a:::b", "::", {"a", ":b"}, {"a", ":b"}},
    };
    for (const Case& each : cases) {
        QNString text(each.text);
        EXPECT_EQ(text.componentsSeparatedByStringV(each.separator, false), each.all) << each.text;
        EXPECT_EQ(text.componentsSeparatedByStringV(each.separator, true), each.filled) << each.text;
    }
}

TEST(QNString, ComparesUpToTheFirstZeroByte) {
    // The explicit length keeps the zero byte and the c; a plain literal would end at "ab".
    QNString text(std::string("ab\0c", 4));
    EXPECT_TRUE(text == "ab" && text == std::string("ab\0d", 4) && text == QNString("ab"));
    // The casts choose between the pointer overloads; a bare nullptr would not say which is meant.
    EXPECT_TRUE(text != "abc" && text != static_cast<QNString*>(nullptr) && text != static_cast<char*>(nullptr));
    EXPECT_TRUE(text.containsString(std::string("\0c", 2)) && text.containsString(""));
    EXPECT_FALSE(text.containsString("d") || text.containsString(static_cast<const char*>(nullptr)));
}

TEST(QNString, ChangesTheCaseOfAsciiLettersOnly) {
    // [ and { come right after Z and z in ASCII, so they catch a range that is one too wide.
    EXPECT_EQ(QNString::lowercaseString("ÄBC[Z"), "Äbc[z");
    EXPECT_EQ(QNString("äbc{z").uppercaseQNString()->getString(), "äBC{Z");
}

TEST(QNString, FormatsAndCutsWhatIsTooLong) {
    EXPECT_EQ(QNString::createWithFormat("%d-%s", 7, "x")->getString(), "7-x");
    // The format asks for 200000 digits, of which 102400 - 1 remain.
    EXPECT_EQ(QNString::createWithFormat("%0200000d", 1)->length(), 102399u);
}

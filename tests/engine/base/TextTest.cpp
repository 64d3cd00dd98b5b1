/*
 * Checks conversions between UTF-8, UTF-16 and UTF-32, and how a Value of each kind reads as a
 * number and as text. Converters report failure by their result and write to the target only on
 * success.
 */
#include "engine/base/Utf8.h"
#include "engine/base/Value.h"

#include <gtest/gtest.h>

TEST(Utf8, CarriesEveryPlaneThroughBothWidths) {
    // The four characters take one, two, three and four bytes. In UTF-16 the last needs a
    // surrogate pair, so there are four points but five units.
    const std::string text = "a\xC3\xA9\xE6\xB0\xB4\xF0\x9F\x92\x8E";
    std::u32string points;
    std::u16string units;
    ASSERT_TRUE(utf8ToUtf32(text, points));
    ASSERT_TRUE(utf8ToUtf16(text, units));
    EXPECT_EQ(points, U"aé水💎");
    EXPECT_EQ(units, u"aé水💎");

    std::string back;
    EXPECT_TRUE(utf32ToUtf8(points, back));
    EXPECT_EQ(back, text);
    EXPECT_TRUE(utf16ToUtf8(units, back));
    EXPECT_EQ(back, text);
}

TEST(Utf8, RefusesMalformedTextAndLeavesTheTargetAlone) {
    const std::string malformed[] = {"\x80",     "\xC3", "\xC0\xAF", "\xED\xA0\x80", "\xF4\x90\x80\x80",
                                     "\xE6\xB0", "a\xFF"};
    for (const std::string& text : malformed) {
        std::u32string target = U"kept";
        EXPECT_FALSE(utf8ToUtf32(text, target));
        EXPECT_EQ(target, U"kept");
    }
    std::string target = "kept";
    // Half of a surrogate pair, and then the first number after the highest code point, 0x10FFFF.
    EXPECT_FALSE(utf16ToUtf8(std::u16string(1, char16_t(0xD800)), target));
    EXPECT_FALSE(utf32ToUtf8(std::u32string(1, char32_t(0x110000)), target));
    EXPECT_EQ(target, "kept");
}

TEST(Value, ReadsEveryKindAsNumberAndText) {
    struct Case {
        Value value;
        int number;
        const char* text;
    };
    // An unsigned number wraps: 4000000000 - 4294967296 = -294967296. A double too large for an
    // int stops at the limit instead.
    const Case cases[] = {
        {Value(), 0, ""},
        {Value(-7), -7, "-7"},
        {Value(4000000000u), -294967296, "4000000000"},
        {Value(2.5), 2, "2.5"},
        {Value(1e10), 2147483647, "10000000000"},
        {Value(true), 1, "true"},
        {Value("12 apples"), 12, "12 apples"},
        {Value("apples"), 0, "apples"},
        {Value(ValueList{Value(1)}), 0, ""},
    };
    for (const Case& each : cases) {
        EXPECT_EQ(each.value.asInt(), each.number) << each.text;
        EXPECT_EQ(each.value.asText(), each.text);
    }
}

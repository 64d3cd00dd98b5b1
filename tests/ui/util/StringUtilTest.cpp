/*
 * Checks the helpers that split, format and parse strings, and those that work on the letters of a
 * label. The label tests contain "é", which takes two bytes in UTF-8, so that counting bytes
 * instead of letters gives a wrong place. The last test covers sprites made from frames that don't
 * exist.
 */
#include "ui/util/StringUtil.h"

#include "engine/text/Label.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Fonts.h"
#include "ui/util/SpriteUtil.h"

using Pieces = std::vector<std::string>;

TEST(StringUtilTest, WritesTextsAndNumbers) {
    // An empty piece is kept both between separators and after the last one, but an empty text
    // gives no pieces at all.
    EXPECT_EQ(StringUtil::split("a,,b", ","), Pieces({"a", "", "b"}));
    EXPECT_EQ(StringUtil::split("a,", ","), Pieces({"a", ""}));
    EXPECT_EQ(StringUtil::split("", ","), Pieces());

    // Only the first placeholder is replaced; the second stays in the text.
    EXPECT_EQ(StringUtil::replaceLocalizedStringNum("{0} of {0}", -2), "-2 of {0}");
    EXPECT_EQ(StringUtil::replaceLocalizedStringString("Hello", "you"), "Hello");

    EXPECT_EQ(StringUtil::to_string_with_precision(1.236f, 2), "1.24");
    EXPECT_EQ(StringUtil::to_string_with_precision(2, 1), "2");

    // Blanks are set in groups of three from the right. The minus sign is not a digit, so -123
    // gets none.
    const std::pair<int, const char*> numbers[] = {
        {0, "0"}, {123, "123"}, {1234, "1 234"}, {1234567, "1 234 567"}, {-123, "-123"}, {-1234, "-1 234"}};
    for (const auto& [number, text] : numbers) EXPECT_EQ(StringUtil::to_string_with_space(number), text);

    // A missing number counts as 0, on either side of the comma.
    EXPECT_EQ(StringUtil::tryToParseVec2("12.5,-3"), Vec2(12.5f, -3));
    EXPECT_EQ(StringUtil::tryToParseVec2("7"), Vec2(7, 0));
    EXPECT_EQ(StringUtil::tryToParseVec2(",4"), Vec2(0, 4));
    EXPECT_EQ(StringUtil::tryToParseVec2(""), Vec2());
}

TEST(StringUtilTest, ColoursWhatStandsBetweenMarks) {
    constexpr Color3 kNormal{10, 20, 30};
    constexpr Color3 kHighlight{200, 0, 0};
    struct Case {
        const char* text;
        const char* shown;
        // An x for each highlighted letter.
        const char* highlighted;
    };
    // The marks themselves are not shown. In the first row the 3 is letter 2, although it starts
    // at byte 3 of the shown text. A mark without a partner colours everything up to the end.
    const Case cases[] = {{"é #3# b", "é 3 b", "  x  "}, {"#5#", "5", "x"}, {"a#b", "ab", " x"}, {"", "", ""}};
    Label* label = Label::createWithTTF("", fonts::kWestern, 20);
    // The same label is used throughout, so colours from one case must not remain in the next.
    for (const Case& each : cases) {
        StringUtil::setHighlightStringForLabel(label, each.text, kNormal, kHighlight);
        EXPECT_EQ(label->getString(), each.shown);
        for (int i = 0; each.highlighted[i]; i++) {
            const Sprite* letter = label->getLetter(i);
            // Some places, such as a blank, may have no sprite to look at.
            if (!letter) continue;
            EXPECT_EQ(letter->getColor(), each.highlighted[i] == 'x' ? kHighlight : kNormal) << i;
        }
    }
    StringUtil::setHighlightStringForLabel(nullptr, "a", kNormal, kHighlight);
}

TEST(StringUtilTest, FindsThePlaceOfAnIconInAText) {
    Label* label = Label::createWithTTF("é # b", fonts::kWestern, 20);
    label->setPosition(100, 50);
    // The mark is letter 2 of the text but byte 3.
    const Vec2 place = StringUtil::getLetterWorldPos(label, "#");
    EXPECT_EQ(place, label->getLetter(2)->toWorldFromAnchor({}));
    EXPECT_GT(place.x, 70);
    // A mark that isn't found, an empty mark and a missing label all give the zero vector.
    label->setString("none");
    EXPECT_EQ(StringUtil::getLetterWorldPos(label, "#"), Vec2());
    EXPECT_EQ(StringUtil::getLetterWorldPos(label, ""), Vec2());
    EXPECT_EQ(StringUtil::getLetterWorldPos(nullptr, "#"), Vec2());
}

TEST(SpriteUtilTest, AMissingFrameGivesAnEmptySprite) {
    for (const char* name : {"", "Missing.png"}) {
        // The caller gets a sprite in any case and needs no null check; only its texture is
        // missing.
        const Sprite* sprite = SpriteUtil::createWithSpriteFrameName(name);
        ASSERT_TRUE(sprite);
        EXPECT_FALSE(sprite->getTexture());
    }
}

/*
 * Lays out short texts with a font of round, made-up measures and compares where lines break,
 * where letters stand and how large the whole becomes. The fixture keeps the decoded text beside
 * the layout, because lines come back as ranges of indexes into it. A test sets fields of the
 * style, calls arrange and reads the result. The style is not reset between two calls, so later
 * steps of a test build on earlier ones.
 */
#include "engine/text/TextLayout.h"

#include "engine/base/Utf8.h"
#include "engine/text/Characters.h"

#include <gtest/gtest.h>

namespace {

// Letters 10 wide and 8 high in lines of 20, with the baseline at 5. Combining marks take no room, "V" moves 2 closer
// to "A", and "?" is missing.
class PlainFont : public Font {
public:
    PlainFont() {
        lineHeight = 20;
        baseline = 5;
        letter.advance = 10;
        letter.ink = Rect(1, 0, 8, 8);
    }
    const Glyph* find(char32_t character) override {
        if (character == '?' || character == '\n') return nullptr;
        return isCombiningMark(character) ? &mark : &letter;
    }
    const Picture& draw(const Glyph& glyph) override { return glyph.picture; }
    float getKerning(char32_t left, char32_t right) override { return left == 'A' && right == 'V' ? -2 : 0; }

private:
    Glyph letter;
    Glyph mark;
};

using Lines = std::vector<std::string>;

}

class TextLayoutTest : public testing::Test {
protected:
    void arrange(const std::string& newText) {
        text = readUtf8(newText);
        layout.arrange(text, font, style);
    }
    Lines lines() const {
        Lines result;
        for (const auto& line : layout.getLines()) {
            // The range stops before its end. A line break belongs to neither of the lines beside
            // it, so two in a row leave an empty line.
            utf32ToUtf8(std::u32string_view(text).substr(line.begin, line.end - line.begin), result.emplace_back());
        }
        return result;
    }
    float penOf(std::size_t letter) const { return layout.getLetters()[letter].pen.x; }

    PlainFont font;
    TextLayout::Style style;
    TextLayout layout;
    std::u32string text;
};

TEST_F(TextLayoutTest, WrapsBetweenWordsOrInsideThoseWiderThanTheLine) {
    struct Case {
        const char* text;
        float width;
        Lines lines;
    };
    // A width of 0 sets no limit. At 70, "win the " fits although its eight characters take 80,
    // because the last blank hangs over. At 30, "race" is wider than a line and gives up its "e".
    // A line takes at least one letter, even at width 5, and "「" moves down with the letter it
    // opens.
    const Case cases[] = {
        {"win the race", 0, {"win the race"}},
        {"win the race", 70, {"win the ", "race"}},
        {"win the race", 30, {"win ", "the ", "rac", "e"}},
        {"win\n\nit\n", 100, {"win", "", "it", ""}},
        {"a encyclopedia", 60, {"a ", "encycl", "opedia"}},
        {"w", 5, {"w"}},
        {"收集星星", 20, {"收集", "星星"}},
        {"收集。星「星」", 30, {"收集。", "星", "「星」"}},
        {"收 level", 50, {"收 ", "level"}},
        // Thai sets no blanks, and its vowels and tones stay with their letter.
        {"กี่กี่กี่", 20, {"กี่กี่", "กี่"}},
        {"e\u0301e\u0301", 5, {"e\u0301", "e\u0301"}},
    };
    for (const Case& each : cases) {
        style.maxLineWidth = each.width;
        arrange(each.text);
        EXPECT_EQ(lines(), each.lines) << each.text << " at " << each.width;
    }
}

TEST_F(TextLayoutTest, BreaksAnywhereWhenAsked) {
    style.maxLineWidth = 50;
    style.breakAnywhere = true;
    arrange("win the e\u0301e\u0301e\u0301");
    // Five letters of 10 fill the 50, with the blank counted and the marks not: "h", "e", a blank
    // and two accented letters.
    EXPECT_EQ(lines(), (Lines{"win t", "he e\u0301e\u0301", "e\u0301"}));
}

TEST_F(TextLayoutTest, PlacesLettersByKerningAndSkipsWhatTheFontLacks) {
    style.kerning = 3;
    arrange("AV?e\u0301x");
    EXPECT_EQ(layout.getLetters()[2].glyph, nullptr);
    EXPECT_EQ(penOf(1), 10 + 3 - 2);
    // "V" stands at 11. The missing "?" adds neither an advance nor the kerning of 3, so "e"
    // follows at 24.
    EXPECT_EQ(penOf(3), penOf(1) + 13);
    EXPECT_EQ(penOf(4), penOf(3) + 10) << "a mark stands right behind its letter";
    EXPECT_EQ(penOf(5), penOf(3) + 13);
    EXPECT_EQ(layout.getSize(), Size(penOf(5) + 10, 20));
}

TEST_F(TextLayoutTest, AlignsLinesInABoxOrInTheWidestOfThem) {
    arrange("wide\nno");
    EXPECT_EQ(layout.getSize(), Size(40, 40));
    // Heights grow upwards, so the first baseline lies at 40 - 20 + 5.
    EXPECT_EQ(layout.getLetters()[0].pen, Vec2(0, 25));

    style.horizontal = TextHAlignment::Right;
    style.lineSpacing = -4;
    arrange("wide\nno");
    EXPECT_EQ(layout.getSize(), Size(40, 36));
    // Lines are now 16 apart. The line break holds index 4, which makes letter 5 the "n", at 40 -
    // 20 from the left.
    EXPECT_EQ(layout.getLetters()[5].pen, Vec2(20, 5));

    style.box = Size(100, 76);
    style.horizontal = TextHAlignment::Center;
    // Indexed by the value of the alignment. The text is 36 high in a box of 76: at the top its
    // first baseline is 76 - 20 + 5, and the spare 40 then moves it down by 20 at a time.
    const float baselines[] = {61, 41, 21};
    for (auto vertical : {TextVAlignment::Top, TextVAlignment::Center, TextVAlignment::Bottom}) {
        style.vertical = vertical;
        arrange("wide\nno");
        EXPECT_EQ(layout.getSize(), style.box);
        EXPECT_EQ(layout.getLetters()[0].pen, Vec2(30, baselines[static_cast<int>(vertical)]));
    }

    style.box = Size(30, 0);
    arrange("no no");
    EXPECT_EQ(layout.getSize(), Size(30, 36)) << "a box without a height is as high as its text";
    arrange("");
    EXPECT_EQ(layout.getSize(), Size());
    EXPECT_TRUE(layout.getLines().empty());
}

// The blanks at which a line was wrapped hang over, those that end the text count.
TEST_F(TextLayoutTest, MeasuresBlanksOnlyWhereTheyWereMeant) {
    style.maxLineWidth = 60;
    style.horizontal = TextHAlignment::Right;
    arrange("win   games ");
    EXPECT_EQ(layout.getLines()[0].width, 30);
    EXPECT_EQ(layout.getLines()[1].width, 60);
    EXPECT_EQ(penOf(0), 30);
}

/*
 * Checks LabelExt in two ways. The Stage tests compare scale, size, line count and letter
 * positions, mostly against a plain label with the same text as the reference. The Drawing test
 * renders labels and reads single pixels, since a gradient or an outline can't be told from the
 * layout. Labels are changed several times within a test, because a limit has to outlive a new
 * text while an arc must not.
 */
#include "ui/labels/LabelExt.h"

#include "tests/support/GameLanguage.h"
#include "tests/support/pictures/Drawing.h"
#include "tests/support/pictures/Fonts.h"

#include <algorithm>
#include <cmath>

namespace {

LabelExt* labelOf(const std::string& text, float size = 40) {
    return LabelExt::createWithTTF(text, fonts::kWestern, size);
}

Rect letterBox(LabelExt* label, int index) { return label->getLetter(index)->getBoundingBox(); }

}

using LabelExtTest = Stage;
using LabelExtDrawing = Drawing;

TEST_F(LabelExtTest, ShrinksToItsPerfectWidth) {
    LabelExt* label = labelOf("A long title");
    const float width = label->getContentSize().width;
    // The limit is three quarters of the text's own width, so the expected scale is 0.75 whatever
    // the font measures.
    label->setPerfectWidth(width * 0.75f);
    EXPECT_FLOAT_EQ(label->getScale(), 0.75f);
    label->setString("A");
    EXPECT_FLOAT_EQ(label->getScale(), 1) << "a short text has its own size";
    label->setOriginalScale(2);
    EXPECT_FLOAT_EQ(label->getScale(), 2);
    // At its original scale of 2 the title would be 2 / 0.75 times too wide. The limit holds for
    // the final width, so the scale is again 0.75 and not 0.75 * 2.
    label->setString("A long title");
    EXPECT_FLOAT_EQ(label->getScale(), 0.75f);
    // An empty text has no width to divide by, and gets the original scale.
    label->setString("");
    EXPECT_FLOAT_EQ(label->getScale(), 2);
    label->setPerfectWidth(0);
    label->setString("A long title");
    EXPECT_FLOAT_EQ(label->getScale(), 2) << "no limit";
}

TEST_F(LabelExtTest, BreaksBetweenCharactersWhereThereAreNoBlanks) {
    const auto linesIn = [](quarn2d::QNLanguageType language) {
        const GameLanguage spoken(language);
        // Five percent more than "aaaa" leaves room for that word alone, but not for "a aaaa". The
        // language is set before the labels are made and lasts until the lines are counted.
        const float width = labelOf("aaaa")->getContentSize().width * 1.05f;
        return LabelExt::createWithTTF("a aaaa a", fonts::kWestern, 40, width)->getStringNumLines();
    };
    // The word stays whole, so "a", "aaaa" and "a" each take a line. Where it may be split, the
    // six letters and two blanks fit into two lines.
    EXPECT_EQ(linesIn(quarn2d::QNLanguageType::English), 3);
    EXPECT_EQ(linesIn(quarn2d::QNLanguageType::Japanese), 2);
}

TEST_F(LabelExtTest, LaysLettersOnAnArc) {
    constexpr const char* kText = "HHHHHHHHH";
    constexpr int kMiddle = 4;
    constexpr int kLast = 8;
    // Stays unbent, to give the places from which the bent letters are worked out.
    LabelExt* straight = labelOf(kText);
    const Size size = straight->getContentSize();
    const float middle = size.width / 2;
    for (const int bend : {50, -50}) {
        SCOPED_TRACE(bend);
        LabelExt* label = labelOf(kText);
        label->setArc(bend, 1);
        const float side = bend > 0 ? 1 : -1;
        // At a bend of 50 the radius is the text's width, so a letter's angle in radians is its
        // distance from the middle divided by that width. A positive bend lowers the ends and a
        // negative one raises them, which is what side turns round.
        const float radius = size.width;
        const Vec2 top = label->getLetter(kMiddle)->getPosition();
        EXPECT_NEAR(label->getLetter(kMiddle)->getRotation(), 0, 0.5f);
        for (const int i : {0, 2, kLast}) {
            const Sprite* letter = label->getLetter(i);
            const float way = straight->getLetter(i)->getPositionX() - middle;
            const float angle = way / radius;
            EXPECT_NEAR(letter->getPositionX(), middle + std::sin(angle) * radius, 1) << i;
            EXPECT_NEAR(letter->getPositionY(), top.y - side * (1 - std::cos(angle)) * radius, 1) << i;
            EXPECT_NEAR(letter->getRotation(), side * degrees(angle), 0.01f) << i;
        }
        EXPECT_EQ(label->getContentSize().width, size.width);
        const float added = label->getContentSize().height - size.height;
        // The outermost of nine letters stands 4 / 9 of the width from the middle, an angle of
        // 0.444. It therefore drops by 1 - cos(0.444), about 0.097 of the radius. The wide
        // tolerance leaves room for the corners of the turned letters.
        EXPECT_NEAR(added, (1 - std::cos(0.5f * kLast / 9)) * radius, 10);
        // With a positive bend the first letter is among the lowest, with a negative one it is the
        // middle letter.
        const float shift = letterBox(label, bend > 0 ? 0 : kMiddle).minY() - letterBox(straight, 0).minY();
        EXPECT_NEAR(shift, 0, 1) << "the lowest letter stands where a straight text would";

        label->setArc(bend, 1);
        EXPECT_EQ(label->getLetter(kMiddle)->getPosition(), top) << "bent anew, not further";
        label->setString("HH");
        EXPECT_EQ(label->getContentSize().height, size.height) << "a new text lies straight";
    }
}

TEST_F(LabelExtTest, BendsNoFurtherThanAHalfCircle) {
    LabelExt* wide = labelOf("HHH");
    LabelExt* wider = labelOf("HHH");
    wide->setArc(100, 1);
    wider->setArc(150, 1);
    // Both bends end in the same size, so 100 is already at the limit.
    EXPECT_EQ(wide->getContentSize(), wider->getContentSize());
    const float height = labelOf("HHH")->getContentSize().height;
    EXPECT_GT(wide->getContentSize().height, height);
    LabelExt* straight = labelOf("HHH");
    // No bend and no letters are the two inputs for which an arc has nothing to work out. The
    // first keeps its height, the second stays without a size.
    straight->setArc(0, 1);
    EXPECT_EQ(straight->getContentSize().height, height);
    LabelExt* empty = labelOf("");
    empty->setArc(50, 1);
    EXPECT_EQ(empty->getContentSize(), Size());
}

TEST_F(LabelExtDrawing, EveryLineRunsFromOneColourToTheOther) {
    // Solid from edge to edge of a line.
    LabelExt* label = place(labelOf("█\n█", 60), {100, 150});
    // Six units of outline put the pixel at left - 3 in its middle, away from both edges.
    label->enableOutline(kBlue, 6);
    label->enableVerticalGradient(kGreen, kRed);
    label->setOpacity(255);
    LabelExt* underlined = place(labelOf("█ █", 60), {300, 150});
    underlined->enableUnderline();
    underlined->setUnderlineWidth(10);

    const Rect box = label->getBoundingBox();
    const float line = box.size.height / 2;
    const Rect ink = letterBox(label, 0);
    const float left = box.minX() + ink.minX();
    const auto colourAt = [](float part) {
        // The blend starts at 0.04 of the line's height and ends at 0.96, with a smooth curve
        // between. At part 0.2, t is 0.76 / 0.92 = 0.826 and down is 0.92, so the colour near the
        // bottom is mostly red.
        const float t = std::clamp((0.96f - part) / 0.92f, 0.0f, 1.0f);
        const float down = t * t * (3 - 2 * t);
        return Color4F(down, 1 - down, 0).bytes();
    };
    // A pixel is coloured for its centre, so y is first moved there and then turned into a part of
    // its own line. Without this the expected colour would be off by up to half a pixel.
    const auto pixelPart = [&](float y, int row) { return (std::floor(y) + 0.5f - box.minY() - row * line) / line; };
    const Picture picture = draw("gradient");
    for (const int row : {0, 1}) {
        for (const float part : {0.2f, 0.5f, 0.8f}) {
            const float y = box.minY() + (static_cast<float>(row) + part) * line;
            expect(picture, {{{left + 20, y}, colourAt(pixelPart(y, row)), "text"}, {{left - 3, y}, kBlue, "outline"}});
        }
    }
    const float bottom = underlined->getBoundingBox().minY();
    int thickness = 0;
    // Counts the white pixels in one column, at the blank between the two blocks, where only the
    // underline is drawn.
    for (int y = 0; y < 40; y++) thickness += picture.at(300, int(bottom) - 10 + y) == kWhite;
    EXPECT_NEAR(thickness, 10, 1);

    label->disableVerticalGradient();
    expect(draw("no-gradient"), {{{left + 20, box.maxY() - line / 2}, kWhite, "the text colour again"}});
}

TEST_F(LabelExtTest, IsMadeForABoxOrFromAConfigurationAndNeverWithoutAFont) {
    const float word = labelOf("word")->getContentSize().width;
    // The box has room for one word and a fifth, so the second word must wrap. Its height of 200
    // has to come back as the label's height, whatever the text needs.
    const Size box(word * 1.2f, 200);
    LabelExt* boxed = LabelExt::createWithTTF("word word", fonts::kWestern, 40, box);
    EXPECT_EQ(boxed->getContentSize(), box);
    EXPECT_EQ(boxed->getStringNumLines(), 2);
    LabelExt* wrapped = LabelExt::createWithTTF({fonts::kWestern, 40}, "word word", TextHAlignment::Left, box.width);
    EXPECT_EQ(wrapped->getStringNumLines(), 2);

    EXPECT_FALSE(LabelExt::createWithTTF("word", "Missing.ttf", 40, box));
    EXPECT_FALSE(LabelExt::createWithBMFont("Missing.fnt", "word"));
}

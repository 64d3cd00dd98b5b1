/*
 * Builds a small bitmap font in the sandbox, a text description beside a painted picture, and
 * checks the labels made with it. The numbers of the description are chosen so that sizes, letter
 * positions and pixels can be worked out by hand. Damaged descriptions, each under the same name,
 * must give no label.
 */
#include "engine/text/Label.h"
#include "tests/support/Sandbox.h"
#include "tests/support/pictures/Drawing.h"
#include "tests/support/pictures/Painting.h"

namespace {

// A red "1", 10 wide and as high as the line, and a green "$", 20 wide and standing on the baseline.
constexpr const char* kFont = R"(picture digits.png
line 40 30
glyph 49 0 0 10 40 2 0 14
glyph 36 10 0 20 20 0 10 20

kerning 36 49 -4
)";

}

class BitmapFontTest : public Drawing {
protected:
    BitmapFontTest() {
        // The colours change at x = 10, where the glyph of the digit ends and that of the sign
        // begins.
        const Painting painting(30, 40, [](int x, int) { return x < 10 ? kRed : kGreen; });
        sandbox.addResource("BMFont/digits.png", painting.png());
        sandbox.addResource("BMFont/price.fnt", kFont);
    }
    Sandbox sandbox;
};

TEST_F(BitmapFontTest, ShowsPricesAndSkipsWhatTheFontLacks) {
    Label* label = place(Label::createWithBMFont("BMFont/price.fnt", "€1$"), {100, 100});
    EXPECT_FALSE(label->isTTF());
    // The advances 14 and 20 make up the width. The euro sign is not in the font and takes no
    // room, but it keeps its index, where getLetter() gives null.
    EXPECT_EQ(label->getContentSize(), Size(34, 40));
    EXPECT_EQ(label->getLetter(0), nullptr);
    EXPECT_EQ(label->getLetter(1)->getContentSize(), Size(10, 40));
    // The sign starts at 14 and is 20 wide, so its centre is at 24. Its top is 10 below that of
    // the line, which puts the middle at 20 of 40.
    EXPECT_EQ(label->getLetter(2)->getPosition(), Vec2(24, 20));
    // The label is 34 wide and centred on 100, hence the left edge at 100 - 17.
    expect(draw("price"), {
                              {{100 - 17 + 4, 118}, kRed, "the digit"},
                              {{100 - 17 + 24, 100}, kGreen, "the sign"},
                              {{100 - 17 + 24, 115}, kBlack, "above the sign"},
                          });
    label->setString("$1");
    // The font's kerning holds for this order of the two only: 20 + 14 - 4 = 30.
    EXPECT_EQ(label->getContentSize().width, 30);
    label->setAdditionalKerning(10);
    // Two characters have one gap, so the 10 is added once.
    EXPECT_EQ(label->getContentSize().width, 40);

    director.setContentScale(2);
    // The pixels of the font count half at this content scale: 14 by 40 becomes 7 by 20.
    EXPECT_EQ(Label::createWithBMFont("BMFont/price.fnt", "1")->getContentSize(), Size(7, 20));
    director.setContentScale(1);
}

TEST_F(BitmapFontTest, ADamagedFontGivesNoLabel) {
    const std::string whole = kFont;
    // The first ones lack a whole part or one of its numbers. The later ones add a single bad line
    // to the good font: a glyph wider than the picture of 30, a negative width, 1e39, which is too
    // large for a float, and nan, which slips through plain comparisons.
    const std::string damaged[] = {
        "",
        "Level",
        "picture missing.png\nline 40 30\n",
        "line 40 30\nglyph 49 0 0 10 40 2 0 14\n",
        "picture digits.png\nglyph 49 0 0 10 40 2 0 14\n",
        "picture digits.png\nline 0 0\n",
        "picture digits.png\nline 40\n",
        whole + "glyph 50 0 0 10 40 2 0\n",
        whole + "glyph 50 0 0 31 40 2 0 14\n",
        whole + "glyph 50 10 10 -5 4 2 0 14\n",
        whole + "glyph 50 0 0 1e39 4 2 0 14\n",
        whole + "glyph 50 0 nan 10 4 2 0 14\n",
        whole + "kerning 49\n",
    };
    for (const std::string& content : damaged) {
        sandbox.addResource("BMFont/damaged.fnt", content);
        EXPECT_EQ(Label::createWithBMFont("BMFont/damaged.fnt", "1"), nullptr) << content;
    }
    EXPECT_EQ(Label::createWithBMFont("BMFont/missing.fnt", "1"), nullptr);
    EXPECT_EQ(Label::createWithBMFont("BMFont/price.fnt", "1", TextHAlignment::Left, 0, {1, 0}), nullptr);
}

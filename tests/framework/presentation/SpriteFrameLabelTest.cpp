#include "framework/presentation/QNLabelSpriteFrame.h"

#include "engine/render/SpriteFrame.h"
#include "engine/render/SpriteFrameCache.h"
#include "tests/support/pictures/Drawing.h"
#include "tests/support/pictures/Painting.h"

#include <string>

using namespace quarn2d;

// Digits of 30 × 40 units: a white 1 and a green 2. The sign × is wider and lower.
class SpriteFrameLabelTest : public Stage {
protected:
    SpriteFrameLabelTest() {
        add("1", 30, 40, {255, 255, 255, 255});
        add("2", 30, 40, {0, 255, 0, 255});
        add("×", 50, 20, {255, 255, 255, 255});
    }
    ~SpriteFrameLabelTest() override { SpriteFrameCache::clear(); }

    static void add(const std::string& character, int width, int height, const Color4& color) {
        Painting picture(width, height, [&](int, int) { return color; });
        SpriteFrameCache::add(SpriteFrame::create(picture.texture()), "Num/" + character + ".png");
    }
    static Size sizeOf(const std::string& text) { return QNLabelSpriteFrame::create(text, "Num/")->getContentSize(); }
};

TEST_F(SpriteFrameLabelTest, IsAsLargeAsItsCharacters) {
    EXPECT_EQ(sizeOf("12"), Size(60, 40));
    EXPECT_EQ(sizeOf("×2"), Size(80, 40));
    EXPECT_EQ(sizeOf("12\n1"), Size(60, 80));
    EXPECT_EQ(sizeOf(""), Size());
    EXPECT_EQ(sizeOf("1 2"), Size(90, 40)) << "a space is as wide as the widest character before it";
    EXPECT_EQ(sizeOf("1?2"), Size(90, 40)) << "and so is what has no picture";
    EXPECT_EQ(sizeOf(" 1"), Size(30, 40));
    EXPECT_EQ(QNLabelSpriteFrame::create("1", "Nu", "m/")->getContentSize(), Size(30, 40));

    auto label = QNLabelSpriteFrame::create("1 2\n2", "Num/");
    label->setCharacterOffset({5, 7});
    EXPECT_EQ(label->getContentSize(), Size(100, 87));
    label->setSpaceCharacterWidth(10);
    EXPECT_EQ(label->getContentSize(), Size(80, 87));
    label->setIgnoreSpaceCharacter(true);
    EXPECT_EQ(label->getContentSize(), Size(65, 87));
}

TEST_F(SpriteFrameLabelTest, DrawsTheLinesFromTheTopDown) {
    Screen screen({200, 200});
    auto* label = QNLabelSpriteFrame::create("12\n×", "Num/");
    label->setPosition(100, 100);
    scene->addChild(label);
    frames(1);
    expect(screen.capture("sprite-frame-label"), {
                                                     {{85, 120}, kWhite, "the 1"},
                                                     {{115, 120}, kGreen, "the 2"},
                                                     {{95, 70}, kWhite, "the sign, which is low"},
                                                     {{95, 90}, kBlack, "above it"},
                                                     {{125, 70}, kBlack, "behind it"},
                                                 });
}

// A counter that changes while it fades in is neither left dim nor tinted twice.
TEST_F(SpriteFrameLabelTest, ANewTextLooksLikeTheOldOne) {
    Screen screen({200, 200});
    auto* label = QNLabelSpriteFrame::create("1", "Num/");
    label->setPosition(100, 100);
    label->setColor({128, 128, 128});
    label->setOpacity(100);
    scene->addChild(label);
    label->setString("11");
    label->setString("1");
    label->setOpacity(255);
    frames(1);
    expect(screen.capture("sprite-frame-label-tinted"), {
                                                            {{100, 100}, {128, 128, 128}, "the 1"},
                                                            {{120, 100}, kBlack, "the 1 that has gone"},
                                                        });
}

/*
 * Checks how labels measure and lay out their text, mostly without drawing. Sizes have to be right
 * in the very call that changes a label, while its letters exist as child sprites only once
 * getLetter() has asked for them. Much depends on which changes bring a new layout: that puts
 * moved letters back, and a mere change of looks leaves them where they are. Unreadable fonts and
 * malformed text are covered as well.
 */
#include "engine/text/Label.h"

#include "engine/actions/Actions.h"
#include "engine/files/Files.h"
#include "tests/support/Sandbox.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Fonts.h"

#include <cmath>

namespace {

Label* labelOf(const std::string& text, float size = 40) { return Label::createWithTTF(text, fonts::kWestern, size); }

// A label whose letters are placed by hand after each layout, as on an arc.
class RaisedLabel : public Label {
public:
    static RaisedLabel* create() { return make<RaisedLabel>(); }
    void raise(float height) {
        // Brings the layout up to date before the letter is moved; one still due would put the
        // letter back afterwards.
        updateContent();
        getLetter(0)->setPosition(Vec2(5, 7));
        getLetter(0)->setRotation(30);
        setContentSize({getContentSize().width, getContentSize().height + height});
    }
};

}

class LabelTest : public Stage {
protected:
    Sandbox sandbox;
};

TEST_F(LabelTest, HasItsSizeInTheCallThatChangesIt) {
    Label* label = labelOf("Level");
    const Size first = label->getContentSize();
    EXPECT_GT(first.width, 40);
    EXPECT_FLOAT_EQ(first.height, label->getLineHeight());

    label->setString("Level 15");
    EXPECT_GT(label->getContentSize().width, first.width);
    label->setString("Level\n15");
    EXPECT_EQ(label->getStringNumLines(), 2);
    EXPECT_FLOAT_EQ(label->getContentSize().height, first.height * 2);
    label->setLineSpacing(-10);
    // The spacing lies between lines, so two lines take it once.
    EXPECT_FLOAT_EQ(label->getContentSize().height, first.height * 2 - 10);
    label->setString("");
    EXPECT_EQ(label->getContentSize(), Size());

    label->setString("Level");
    label->setMaxLineWidth(first.width / 2);
    // A word wider than the line is broken within itself, here into three lines.
    EXPECT_EQ(label->getStringNumLines(), 3);
    label->setMaxLineWidth(0);
    label->setDimensions({300, 200});
    // Fixed dimensions are the size of the label, whatever room the text takes.
    EXPECT_EQ(label->getContentSize(), Size(300, 200));
    // The anchor follows at once, too.
    label->setDimensions(Size());
    label->setPosition(100, 100);
    // The anchor is in the middle, so the left edge is half a width to the left of 100. It has to
    // use the size of this moment, not that of 300.
    EXPECT_FLOAT_EQ(label->getBoundingBox().minX(), 100 - first.width / 2);
}

TEST_F(LabelTest, KerningCountsInUnitsTimesTheContentScale) {
    director.setContentScale(2);
    Label* label = labelOf("abc");
    const float width = label->getContentSize().width;
    label->setAdditionalKerning(10);
    // At a content scale of 2 the 10 counts as 5, and three letters have two gaps.
    EXPECT_FLOAT_EQ(label->getContentSize().width, width + 2 * 5);
    director.setContentScale(1);
}

TEST_F(LabelTest, ItsFontIsReadChangedAndPutBackWhileAllElseStays) {
    Label* label = labelOf("Claim");
    label->setTextColor(Color4(1, 2, 3));
    label->enableOutline(Color4::Black, 4);
    const Size size = label->getContentSize();
    // A copy: changes to it reach the label only through setTTFConfig(). The outline is part of
    // it, which is why it holds the 4.
    TTFConfig config = label->getTTFConfig();
    EXPECT_EQ(config, (TTFConfig{fonts::kWestern, 40, 4}));

    config.fontSize = 80;
    EXPECT_TRUE(label->setTTFConfig(config));
    EXPECT_FLOAT_EQ(label->getContentSize().width, size.width * 2);
    config.fontFilePath = "Font/Missing.ttf";
    // A font that cannot be read is refused, and the label keeps the one it had, with its size of
    // 80.
    EXPECT_FALSE(label->setTTFConfig(config));
    EXPECT_FLOAT_EQ(label->getContentSize().width, size.width * 2);
    EXPECT_EQ(label->getString(), "Claim");
    EXPECT_EQ(label->getTextColor(), Color4(1, 2, 3));
    EXPECT_EQ(label->getOutlineSize(), 4);
}

TEST_F(LabelTest, IsNullWithoutAReadableFont) {
    const std::string font = Files::readText(fonts::kWestern);
    sandbox.addResource("Font/Empty.ttf");
    sandbox.addResource("Font/Text.ttf", "Not a font, but long enough to hold the head of one.");
    // The first 600 bytes begin like a real font, but what should follow them is missing.
    sandbox.addResource("Font/Cut.ttf", font.substr(0, 600));
    for (const char* file : {"", "Font", "Font/Missing.ttf", "Font/Empty.ttf", "Font/Text.ttf", "Font/Cut.ttf"}) {
        EXPECT_EQ(Label::createWithTTF("Level", file, 40), nullptr) << file;
    }
    // NAN is neither above nor below 0, so a test for sizes of 0 or less would let it pass.
    for (float size : {0.0f, -3.0f, NAN}) EXPECT_EQ(labelOf("Level", size), nullptr) << size;

    sandbox.addResource("Font/Whole.ttf", font);
    // The same bytes uncut do load, so the failures above come from the content and not from the
    // sandbox.
    EXPECT_NE(Label::createWithTTF("Level", "Font/Whole.ttf", 40), nullptr);
}

TEST_F(LabelTest, GivesEachCharacterAsASprite) {
    Label* label = labelOf("a \nÉ");
    // Characters are counted, not bytes: É takes two bytes in UTF-8 but is one of the four. The
    // line feed counts too, though it has no sprite.
    EXPECT_EQ(label->getStringLength(), 4);
    EXPECT_EQ(label->getLetter(-1), nullptr);
    EXPECT_EQ(label->getLetter(2), nullptr) << "a line feed";
    EXPECT_EQ(label->getLetter(4), nullptr);
    for (int i : {0, 1, 3}) {
        ASSERT_NE(label->getLetter(i), nullptr);
        EXPECT_EQ(label->getLetter(i)->getParent(), label);
        // Asking again gives the same sprite, so the loop leaves three children and not more.
        EXPECT_EQ(label->getLetter(i), label->getLetter(i));
    }
    EXPECT_EQ(label->getChildrenCount(), 3);
    Sprite* letter = label->getLetter(3);
    EXPECT_EQ(letter->getAnchorPoint(), Vec2(0.5f, 0.5f));
    EXPECT_LT(letter->getPositionY(), label->getLineHeight());
    // The accent makes the box of É higher than that of the small a.
    EXPECT_GT(letter->getContentSize().height, label->getLetter(0)->getContentSize().height);
}

TEST_F(LabelTest, LettersFollowItsLooksAndItsOtherChildrenOnlyACascade) {
    Label* label = labelOf("ab");
    scene->addChild(label);
    Sprite* letter = label->getLetter(0);
    Node* badge = Node::create();
    label->addChild(badge);
    letter->setOpacity(128);
    letter->setColor({255, 128, 0});
    label->setOpacity(128);
    label->setColor({128, 255, 255});
    // The two opacities multiply: 128 * 128 / 255 is 64. Colours do so channel by channel, which
    // gives (128, 128, 0) below.
    EXPECT_EQ(letter->getDisplayedOpacity(), 64);
    EXPECT_EQ(letter->getDisplayedColor(), (Color3{128, 128, 0}));
    EXPECT_EQ(label->getLetter(1)->getDisplayedOpacity(), 128) << "also one made later";
    EXPECT_EQ(badge->getDisplayedOpacity(), 255);
    label->setOpacityCascading(true);
    EXPECT_EQ(badge->getDisplayedOpacity(), 128);
    label->setOpacityCascading(false);
    // Letters take the label's opacity in any case; the switch is for children such as the badge.
    EXPECT_EQ(letter->getDisplayedOpacity(), 64);
}

TEST_F(LabelTest, OnlyANewLayoutPutsLettersBack) {
    Label* label = labelOf("abc");
    scene->addChild(label);
    // The reference keeps the sprite for the last check, when the label has let go of it.
    RefPtr<Sprite> letter = label->getLetter(1);
    const Vec2 place = letter->getPosition();
    auto move = [letter] {
        letter->setPosition(500, 0);
        letter->setRotation(45);
        letter->setScale(2);
    };
    // These need no new layout. Two of them set what is already there: the same text, and no limit
    // to the line width.
    const std::function<void()> looks[] = {
        [=] { label->setString("abc"); },
        [=] { label->setTextColor(Color4::Black); },
        [=] {
            label->enableShadow(Color4::Black, {2, -2});
        },
        [=] { label->setOpacity(20); },
        [=] { label->setScale(3); },
        [=] { label->setMaxLineWidth(0); },
    };
    // Moved once for all of them, so any one that put the letter back would be seen.
    move();
    for (const auto& change : looks) {
        change();
        frames(1);
        EXPECT_EQ(letter->getPosition(), Vec2(500, 0));
    }
    const std::function<void()> layouts[] = {
        [=] { label->setString("abx"); },
        [=] { label->enableOutline(Color4::Black, 3); },
        [=] { label->setLineSpacing(5); },
        [=] { label->setBreakingAnywhere(true); },
    };
    for (const auto& change : layouts) {
        // Moved again before each change, so every layout has something to undo.
        move();
        change();
        frames(1);
        EXPECT_EQ(letter->getPosition(), place);
        EXPECT_EQ(letter->getRotation(), 0);
        // A layout sets the place and the rotation but leaves the scale, so a letter may go on
        // growing through it.
        EXPECT_EQ(letter->getScale(), 2);
    }
    // One character is left, so the letter at index 1 has no place and leaves the label.
    label->setString("a");
    frames(1);
    EXPECT_EQ(letter->getParent(), nullptr) << "its place has gone";
}

TEST_F(LabelTest, WorksOnAfterAllItsChildrenHaveGone) {
    Label* label = labelOf("abc");
    scene->addChild(label);
    // Sets the text it already has, then a shorter one; letters must be available after either.
    for (const char* text : {"abc", "abc", "de"}) {
        label->removeAllChildren();
        label->setString(text);
        // Setting a text makes no sprites; they come one by one with getLetter() below.
        EXPECT_EQ(label->getChildrenCount(), 0);
        const int length = label->getStringLength();
        for (int i = 0; i < length; i++) label->getLetter(i)->runAction(scaleTo(0.1f, 1.5f));
        EXPECT_EQ(label->getChildrenCount(), length);
        seconds(0.2);
        EXPECT_EQ(label->getLetter(0)->getScale(), 1.5f);
    }
}

TEST_F(LabelTest, ASubclassPlacesLettersAndRaisesTheSizeAfterALayout) {
    auto* label = RaisedLabel::create();
    ASSERT_TRUE(label->initWithTTF("arc", fonts::kWestern, 40));
    scene->addChild(label);
    const Size flat = label->getContentSize();
    label->raise(20);
    // A shadow brings no new layout, so what raise() did has to outlast it and the frames.
    label->enableShadow(Color4::Black, {1, 1});
    frames(2);
    EXPECT_EQ(label->getContentSize(), Size(flat.width, flat.height + 20));
    EXPECT_EQ(label->getLetter(0)->getPosition(), Vec2(5, 7));
    label->setString("arch");
    // A new text is laid out afresh and drops the added height, so raise() has to be called again
    // after it.
    EXPECT_EQ(label->getContentSize().height, flat.height);
}

// Names come from files and servers.
TEST_F(LabelTest, ShowsWhatIsWellFormedOfADamagedText) {
    Label* label = labelOf("Jos\xC3");
    // C3 opens a sequence of two bytes, but the text ends there, so this byte is left out.
    EXPECT_EQ(label->getStringLength(), 3);
    label->setString("Jos\xE4 A");
    // E4 announces three bytes, but a space follows. Only E4 itself is dropped; the space and the
    // A remain, which makes five.
    EXPECT_EQ(label->getStringLength(), 5);
    // The text is given back byte for byte, with the malformed one still in it.
    EXPECT_EQ(label->getString(), "Jos\xE4 A");
}

/*
 * Animates labels whose characters are separate child nodes, and checks when each letter moves,
 * who calls back and what is left at the end. Most tests step the stage to a moment between two
 * letters and count those at scale 1. Where an animation removes its last letter, the test holds
 * that node itself, because the label lets go of it.
 */
#include "ui/labels/LabelAnimated.h"

#include "engine/actions/Actions.h"
#include "tests/support/LogLines.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Fonts.h"

#include <cmath>
#include <functional>

class LabelAnimatedTest : public Stage {
protected:
    LabelAnimated* add(const std::string& text) {
        LabelAnimated* label = LabelAnimated::createWithTTF(text, fonts::kWestern, 40);
        label->setPosition(640, 360);
        scene->addChild(label);
        return label;
    }
    // Only a scale of exactly 1 counts, so hidden, growing and enlarged letters are all left out.
    static int shownLetters(const LabelAnimated* label) {
        int shown = 0;
        for (const Node* letter : label->getChildren()) shown += letter->getScale() == 1;
        return shown;
    }
};

TEST_F(LabelAnimatedTest, EveryCharacterIsAChild) {
    LabelAnimated* label = add("Hello, you");
    EXPECT_EQ(label->getChildrenCount(), 10);
    // The enlarged first letter must not carry over into the next text: all six are at scale 1 in
    // the end. The Cyrillic word has 6 characters but 12 bytes in UTF-8, so the children follow
    // characters.
    label->setCharScale(0, 3);
    label->setString("Привет");
    EXPECT_EQ(label->getChildrenCount(), 6);
    label->setString("Привет");
    EXPECT_EQ(label->getChildrenCount(), 6);
    EXPECT_EQ(shownLetters(label), 6);
}

TEST_F(LabelAnimatedTest, TypesLetterByLetterAndCallsBackWithTheLast) {
    LabelAnimated* label = add("ABCDEFGHIJK");
    int calls = 0;
    // Eleven letters in one second leave ten gaps of 0.1, the first letter coming at 0. At 0.55
    // the letters 0 to 5 are there, which makes 6; at 0.95 there are 10, and the callback waits
    // for the eleventh at 1.0.
    label->animateInTypeWriter(1, false, [&] { calls++; });
    EXPECT_EQ(shownLetters(label), 0);
    seconds(0.55);
    EXPECT_EQ(shownLetters(label), 6);
    seconds(0.4);
    EXPECT_EQ(shownLetters(label), 10);
    EXPECT_EQ(calls, 0);
    seconds(0.1);
    EXPECT_EQ(shownLetters(label), 11);
    EXPECT_EQ(calls, 1);

    // A tap shows the whole text at once.
    label->animateInTypeWriter(1);
    seconds(0.3);
    // The typing has to be stopped first, or its pending actions would go on beside the new one. A
    // scaling of no duration then shows every letter.
    label->stopActionsOnAllSprites();
    label->runActionOnAllSprites(scaleTo(0, 1));
    frames(2);
    EXPECT_EQ(shownLetters(label), 11);
}

TEST_F(LabelAnimatedTest, AShortTextIsTypedAtOnce) {
    const LogLines log;
    for (const char* text : {"!", ""}) {
        LabelAnimated* label = add(text);
        int calls = 0;
        label->animateInTypeWriter(1, false, [&] { calls++; });
        // No frame has run yet: with one letter or none there is no gap to wait for, and the
        // callback comes from within the call.
        EXPECT_EQ(calls, 1) << text;
        EXPECT_EQ(shownLetters(label), label->getChildrenCount()) << text;
    }
}

TEST_F(LabelAnimatedTest, TellsOfLettersThatAreNotThere) {
    LogLines log;
    LabelAnimated* label = add("A");
    label->setCharScale(1, 2);
    label->setCharOpacity(-1, 2);
    label->runActionOnSpriteAtIndex(1, scaleTo(0, 2));
    // Spreading an action over the letters needs at least two. With one, both directions only
    // write a line and leave the letter alone, which with the three wrong indices makes five
    // lines.
    label->runActionOnAllSpritesSequentially(scaleTo(0, 2), 1);
    label->runActionOnAllSpritesSequentiallyReverse(scaleTo(0, 2), 1);
    frames(3);
    EXPECT_EQ(shownLetters(label), 1);
    const std::vector<std::string> lines = log.take();
    ASSERT_EQ(lines.size(), 5u);
    EXPECT_EQ(lines[0], "LabelAnimated::setCharScale- Could not set character sprite scale, index out of bounds");
}

TEST_F(LabelAnimatedTest, TheLastLetterToEndCallsBackAndLeaves) {
    LabelAnimated* label = add("ABC");
    RefPtr<Node> first = label->getChildren()[0];
    int calls = 0;
    // Three letters in one second start 0.5 apart, beginning with the last. At 0.7 the letters 2
    // and 1 have ended; the first starts at 1.0 and ends at 1.1, and only then come the callback
    // and the removal.
    label->runActionOnAllSpritesSequentiallyReverse(scaleTo(0.1f, 2), 1, true, [&] { calls++; });
    seconds(0.7);
    EXPECT_EQ(label->getLetter(2)->getScale(), 2);
    EXPECT_EQ(label->getLetter(1)->getScale(), 2);
    EXPECT_EQ(first->getScale(), 1);
    seconds(0.5);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(first->getParent(), nullptr);
    EXPECT_EQ(label->getChildrenCount(), 2);
}

TEST_F(LabelAnimatedTest, EveryEntranceEndsAsAPlainText) {
    const std::pair<const char*, std::function<void(LabelAnimated*)>> cases[] = {
        {"from the left", [](auto* label) { label->animateInFlyInFromLeft(1); }},
        {"from the right", [](auto* label) { label->animateInFlyInFromRight(1); }},
        {"from the top", [](auto* label) { label->animateInFlyInFromTop(1); }},
        {"from the bottom", [](auto* label) { label->animateInFlyInFromBottom(1); }},
        {"drop", [](auto* label) { label->animateInDropFromTop(1); }},
        {"swell in", [](auto* label) { label->animateInSwell(1); }},
        {"reveal", [](auto* label) { label->animateInRevealFromLeft(1); }},
        {"spin", [](auto* label) { label->animateInSpin(1, 2); }},
        {"vortex", [](auto* label) { label->animateInVortex(1, 2); }},
        {"swell", [](auto* label) { label->animateSwell(1); }},
        {"jump", [](auto* label) { label->animateJump(1, 50, 1); }},
        {"stretch", [](auto* label) { label->animateStretchElastic(0.5f, 1, 1.5f); }},
        {"rainbow", [](auto* label) { label->animateRainbow(1); }},
    };
    for (const auto& [name, animate] : cases) {
        SCOPED_TRACE(name);
        LabelAnimated* label = add("Letters");
        // An untouched label with the same text gives the places the letters have to come back to.
        LabelAnimated* plain = add("Letters");
        animate(label);
        seconds(0.4);
        // Makes sure that the animation did something at all; otherwise one without effect would
        // pass the checks below.
        bool moved = false;
        for (int i = 0; i < 7; i++) {
            const Node* letter = label->getLetter(i);
            const Node* home = plain->getLetter(i);
            moved |= letter->getPosition() != home->getPosition() || letter->getScale() != 1 ||
                     letter->getColor() != Color3::White;
        }
        EXPECT_TRUE(moved);
        seconds(4);
        for (int i = 0; i < 7; i++) {
            const Node* letter = label->getLetter(i);
            const Node* home = plain->getLetter(i);
            EXPECT_NEAR(letter->getPosition().distance(home->getPosition()), 0, 0.1f) << i;
            EXPECT_EQ(letter->getScale(), 1) << i;
            EXPECT_EQ(letter->getOpacity(), 255) << i;
            EXPECT_EQ(letter->getColor(), Color3::White) << i;
            // Whole turns count as none, and the turn of the label is added to the letter's, so
            // only what is seen has to be upright.
            EXPECT_NEAR(std::remainder(letter->getRotation() + label->getRotation(), 360), 0, 0.1) << i;
        }
        EXPECT_EQ(label->getOpacity(), 255);
        scene->removeAllChildren();
    }
}

TEST_F(LabelAnimatedTest, FliesPastWithAPauseInItsPlace) {
    LabelAnimated* label = add("Go");
    // Its place is read before the flight starts, since the call moves the letter a screen's width
    // to the left at once.
    const RefPtr<Node> leader = label->getChildren().back();
    const float place = leader->getPositionX();
    const float screen = director.getVisibleSize().width;

    label->flyPastAndRemove();
    EXPECT_FLOAT_EQ(leader->getPositionX(), place - screen);
    // About a second in, the letter pauses at its own place, enlarged; by 2.95 seconds it is a
    // screen's width to the right.
    seconds(0.95);
    EXPECT_NEAR(leader->getPositionX(), place, 5);
    EXPECT_GT(leader->getScale(), 1.4f);
    seconds(2);
    EXPECT_NEAR(leader->getPositionX(), place + screen, 5);
    EXPECT_EQ(label->getChildrenCount(), 1) << "the last letter to arrive leaves";
}

/*
 * Runs the counting actions on text labels, on drawn digits and on a plain node, and reads the
 * labels halfway and after the end. The clones must count like the action they come from.
 */
#include "tests/ui/words/WordsStage.h"
#include "ui/actions/CupProgressLabelAction.h"
#include "ui/words/Texts.h"

using CupLabels = WordsStage;

TEST_F(CupLabels, CountInTheFormOfTheirLabel) {
    Label* written = add(literal("", {.size = 50}));
    Digits* drawn = add(digits("", {"Digits/"}));
    Label* falling = add(literal("", {.size = 50}));
    Label* large = add(literal("", {.size = 50}));
    CupProgressLabelAction* progress = CupProgressLabelAction::create(3, 12, 10, 1);
    written->runAction(progress);
    drawn->runAction(progress->clone());
    // A node that shows no text must survive the action too.
    add(Node::create())->runAction(progress->clone());
    falling->runAction(CupLabelAction::create(0, -9, 1)->clone());
    large->runAction(CupLabelAction::create(0, 16777217, 1));

    seconds(0.5);
    // Halfway from 3 to 12 is 7.5, and the fraction is dropped; -4.5 likewise becomes -4, towards
    // zero.
    EXPECT_EQ(written->getString(), "7 / 10");
    EXPECT_EQ(drawn->getString(), "7 s 10");
    EXPECT_EQ(falling->getString(), "-4");
    seconds(0.6);
    // The count may pass the total of 10.
    EXPECT_EQ(written->getString(), "12 / 10");
    EXPECT_EQ(large->getString(), "16777217") << "no float holds this number";
}

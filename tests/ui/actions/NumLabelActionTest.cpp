/*
 * Drives the action by hand, without a scene or a clock: startWithTarget gives it the label, and
 * update sets the text for a progress from 0 to 1.
 */
#include "ui/actions/NumLabelAction.h"

#include "engine/text/Label.h"

#include <gtest/gtest.h>

TEST(NumLabelActionTest, CountsFromOneNumberToAnother) {
    struct Case {
        int from;
        int to;
        float progress;
        const char* text;
    };
    // Fractions are dropped towards zero: 5.5 gives 5, 4.5 gives 4 and -4.5 gives -4.
    const Case cases[] = {
        {0, 10, 0, "0 x"},     {0, 10, 0.55f, "5 x"},   {0, 10, 1, "10 x"},
        {10, 0, 0.55f, "4 x"}, {-10, 0, 0.55f, "-4 x"}, {7, 7, 0.5f, "7 x"},
    };
    Label* label = Label::create();
    for (const Case& each : cases) {
        NumLabelAction* action = NumLabelAction::create(1, each.from, each.to, " x");
        action->startWithTarget(label);
        action->update(each.progress);
        EXPECT_EQ(label->getString(), each.text);
        action->reverse()->update(1);
        EXPECT_EQ(label->getString(), each.text) << "it has no label yet";
    }
    // The reversed action counts from 10 to 0 and keeps the text behind the number.
    NumLabelAction* back = NumLabelAction::create(1, 0, 10, "!")->reverse();
    back->startWithTarget(label);
    back->update(1);
    EXPECT_EQ(label->getString(), "0!");
}

/*
 * Puts a button into a scrolling list and checks which of them a touch works on. Both hear the
 * same finger: the button stays pressed until the finger has gone far enough for a drag, after
 * which the touch just scrolls. The list starts with its content 50 lower, so that the upper half
 * of the button is in view.
 */
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "framework/presentation/scrolling/QNScrollMenu.h"
#include "tests/support/Stage.h"

using namespace quarn2d;

// A button of 100 × 100 at the lower left of a list.
class ScrollMenuTest : public Stage {
protected:
    ScrollMenuTest() {
        button->setContentSize({100, 100});
        button->setAnchorPoint(Vec2());
        menu->addChild(button);
        list->addChild(menu);
        list->setContentOffset({0, -50}, false);
        scene->addChild(list);
    }

    int presses = 0;
    RefPtr<QNScrollLayer> list = QNScrollLayer::create({500, 500}, {500, 2000});
    RefPtr<QNScrollMenu> menu = QNScrollMenu::create();
    RefPtr<MenuItem> button = MenuItem::create([this](MenuItem*) { presses++; });
};

TEST_F(ScrollMenuTest, GivesUpItsButtonToADrag) {
    press({50, 20});
    drag({50, 24.9f});
    EXPECT_TRUE(button->isSelected());
    lift();
    EXPECT_EQ(presses, 1);

    list->setContentOffset({0, -50}, false);
    press({50, 20});
    drag({50, 25});
    EXPECT_FALSE(button->isSelected());
    EXPECT_EQ(list->getContentOffset().y, -45) << "the list has the touch, too";
    // Neither a second finger nor the way back to the start revives a press that was given up.
    press({60, 20}, 1);
    drag({50, 20});
    EXPECT_FALSE(button->isSelected());
    lift();
    lift(1);
    EXPECT_EQ(presses, 1);

    menu->setMoveToCancenl(150);
    press({50, 20});
    drag({50, 40});
    lift();
    EXPECT_EQ(presses, 2);
}

TEST_F(ScrollMenuTest, CannotBePressedWhereItIsClipped) {
    // The button now reaches from 50 to 150 in height, and its part below 100 is clipped.
    list->setPosition(100, 100);
    tap({150, 90});
    EXPECT_EQ(presses, 0);
    tap({150, 110});
    EXPECT_EQ(presses, 1);
    list->setClipToBounds(false);
    tap({150, 90});
    EXPECT_EQ(presses, 2);
}

TEST_F(ScrollMenuTest, IsReadyAgainAfterItWasSwitchedOff) {
    press({50, 20});
    menu->disableTouch();
    EXPECT_FALSE(button->isSelected());
    lift();
    menu->enableTouch();
    tap({50, 20});
    EXPECT_EQ(presses, 1);
}

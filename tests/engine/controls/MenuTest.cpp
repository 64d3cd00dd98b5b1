/*
 * Drives menus with simulated fingers and compares what the items tell. Each Button appends its
 * marks to the story of the fixture, and news() hands that story over and empties it, so every
 * comparison covers what happened since the last one. Menus puts two buttons into a menu on the
 * stage, and the tests then interrupt, cover, nest or disable them between press and lift.
 */
#include "engine/controls/Menu.h"
#include "engine/controls/ToggleItem.h"
#include "engine/events/EventDispatcher.h"
#include "tests/support/Stage.h"

#include <functional>
#include <string>
#include <utility>

namespace {

// Tells "a+" when selected, "a-" when unselected, "a!" when activated.
class Button : public MenuItem {
public:
    static Button* create(char name, std::string& story) { return make<Button>(name, story); }
    using MenuItem::init;
    bool init(char newName, std::string& newStory) {
        name = newName;
        story = &newStory;
        setContentSize({100, 100});
        // The "!" comes from the callback and not from the button itself, so a test that sets
        // another callback no longer sees it.
        return MenuItem::init([this](MenuItem*) { *story += {name, '!'}; });
    }
    void selected() override { *story += {name, '+'}; }
    void unselected() override { *story += {name, '-'}; }
    // Some items give this a meaning of their own.
    bool isSelected() const override { return true; }

private:
    char name = 0;
    std::string* story = nullptr;
};

// Button a stands around (100, 100), button b around (300, 100).
class Menus : public Stage {
protected:
    Menus() {
        a = Button::create('a', story);
        b = Button::create('b', story);
        a->setPosition(100, 100);
        b->setPosition(300, 100);
        // The null between the buttons must be skipped.
        menu = add(Menu::create({a, nullptr, b}));
    }
    std::string news() { return std::exchange(story, ""); }

    static constexpr Vec2 kOnA{100, 100};
    static constexpr Vec2 kOnB{300, 100};
    static constexpr Vec2 kBeside{600, 600};
    Button* a;
    Button* b;
    Menu* menu;
};

}

TEST_F(Menus, FollowTheFingerAndActivateWhereItIsLifted) {
    tap(kOnA);
    // The item is unselected before its callback runs.
    EXPECT_EQ(news(), "a+a-a!");
    press(kOnA);
    drag(kBeside);
    // While the finger stays down the selection follows it from item to item, and the item under
    // it at the end is activated.
    drag(kOnB);
    drag(kBeside);
    drag(kOnA);
    lift();
    EXPECT_EQ(news(), "a+a-b+b-a+a-a!");
    press(kOnA);
    drag(kBeside);
    lift();
    EXPECT_EQ(news(), "a+a-");
    press(kOnA, 0);
    press(kOnB, 1);
    lift(1);
    lift(0);
    EXPECT_EQ(news(), "a+a-a!") << "one finger at a time";
}

TEST_F(Menus, LetAPressedItemGoWithoutActivatingIt) {
    struct Interruption {
        const char* name;
        std::function<void()> act;
        std::function<void()> undo;
    };
    const Interruption interruptions[] = {
        {"cancelled touch", [&] { director.getEventDispatcher()->touchCancelled(0, kOnA); }, [] {}},
        {"disabled menu", [&] { menu->setEnabled(false); }, [&] { menu->setEnabled(true); }},
        {"menu out of the scene", [&] { menu->removeFromParentAndCleanup(false); }, [&] { scene->addChild(menu); }},
        {"item out of the menu", [&] { a->removeFromParentAndCleanup(false); }, [&] { menu->addChild(a); }},
    };
    // Two interruptions take the menu or the item from its parent. These references keep them
    // alive until undo puts them back.
    RefPtr<Node> keptMenu = menu;
    RefPtr<Node> keptItem = a;
    for (const Interruption& interruption : interruptions) {
        SCOPED_TRACE(interruption.name);
        press(kOnA);
        interruption.act();
        frames(1);
        EXPECT_EQ(news(), "a+a-");
        // The story is not read after this lift, so the next comparison also proves that the lift
        // told nothing.
        lift();
        interruption.undo();
        tap(kOnA);
        EXPECT_EQ(news(), "a+a-a!");
    }
}

TEST_F(Menus, ClaimOnlyWhatLiesOnAnItemThatCanBePressed) {
    auto* below = TouchListener::create();
    // Lies under the menu and refuses the touch, so it speaks just when the menu has let the touch
    // pass.
    below->onTouchBegan = [this](Touch*, Event*) {
        story += "below";
        return false;
    };
    director.getEventDispatcher()->addListener(below, scene);
    tap(kBeside);
    a->setEnabled(false);
    tap(kOnA);
    EXPECT_EQ(news(), "belowbelow");

    // b now lies over the disabled a and takes the tap. Then a, enabled and raised, covers b. With
    // b hidden and a scaled to nothing, the tap falls through.
    b->setPosition(kOnA);
    tap(kOnA);
    a->setEnabled(true);
    a->setZOrder(1);
    tap(kOnA);
    b->setVisible(false);
    a->setScale(0);
    tap(kOnA);
    EXPECT_EQ(news(), "b+b-b!a+a-a!below");

    a->setScale(0.5f);
    scene->setVisible(false);
    tap(kOnA);
    scene->setVisible(true);
    menu->setEnabled(false);
    tap(kOnA);
    EXPECT_EQ(news(), "belowbelow");
}

TEST_F(Menus, NestInItemsAndAskTheInnerOneFirst) {
    Button* inner = Button::create('i', story);
    inner->setScale(0.2f);
    Menu* nested = Menu::create({inner});
    a->addChild(nested);
    a->setScale(2);
    // Doubled, a reaches from (0, 0) to (200, 200), and its own origin lies at (0, 0). The inner
    // button is 100 * 0.2 * 2 = 40 wide around that point, so the first tap hits it and the
    // second, at (50, 50), hits only a.
    tap({0, 0});
    tap({50, 50});
    EXPECT_EQ(news(), "i+i-i!a+a-a!");
}

TEST_F(Menus, LeaveTheItemAloneAfterItsCall) {
    Menu* other = add(Menu::create());
    // The callback moves the item to another menu and takes away the menu that is still handling
    // the touch, so the menu must be done with both before it calls. The second tap reaches the
    // item through its new menu.
    a->setCallback([&](MenuItem* item) {
        other->addChild(item);
        menu->removeFromParent();
    });
    tap(kOnA);
    EXPECT_EQ(news(), "a+a-");
    a->setCallback(nullptr);
    tap(kOnA);
    EXPECT_EQ(news(), "a+a-");
}

TEST_F(Menus, SwitchToggleItemsToTheirNextState) {
    MenuItem* on = Button::create('x', story);
    MenuItem* off = Button::create('y', story);
    off->setContentSize({50, 60});
    ToggleItem* toggle = nullptr;
    // The callback needs the toggle that create() is about to return. It captures the variable by
    // reference, which is filled in before the first tap.
    toggle = ToggleItem::create([&](MenuItem*) { story += std::to_string(toggle->getSelectedIndex()); }, {on, off});
    toggle->setPosition(kBeside);
    menu->addChild(toggle);
    tap(kBeside);
    // The toggle takes the size of the item it shows, and centres that item: half of 50 × 60 is
    // (25, 30).
    EXPECT_EQ(toggle->getContentSize(), Size(50, 60));
    EXPECT_EQ(off->getPosition(), Vec2(25, 30));
    tap(kBeside);
    // The callback of the toggle runs after the switch, so it reads the new index. The callbacks
    // of the inner buttons stay silent.
    EXPECT_EQ(news(), "x+x-1y+y-0");
    EXPECT_EQ(toggle->getSelectedItem(), on);
    toggle->setSelectedIndex(7);
    toggle->setSelectedIndex(-1);
    EXPECT_EQ(toggle->getSelectedIndex(), 0);
    toggle->setOpacity(100);
    EXPECT_EQ(on->getDisplayedOpacity(), 100);
    toggle->setEnabled(false);
    EXPECT_FALSE(on->isEnabled());
    tap(kBeside);
    EXPECT_EQ(news(), "");
}

TEST_F(Menus, DoNotActivateAnItemThatWasDisabledWhilePressed) {
    // Overrides activate() itself, so the test sees whether the menu calls it at all, whatever the
    // item would do when disabled.
    struct Eager : MenuItem {
        void activate() override { activated = true; }
        bool activated = false;
    };
    auto item = makeRef<Eager>();
    item->setContentSize({100, 100});
    item->setPosition(kBeside);
    menu->addChild(item);
    press(kBeside);
    item->setEnabled(false);
    lift();
    EXPECT_FALSE(item->activated);
}

TEST_F(Menus, HearOnlyTheFingerThatHoldsThem) {
    press(kOnA, 0);
    menu->setEnabled(false);
    menu->setEnabled(true);
    press(kOnB, 1);
    // Disabling the menu made it let go of finger 0. Finger 1 holds it now, so neither the drag
    // nor the lift of finger 0 may touch b.
    drag(kOnA + Vec2(1, 1), 0);
    lift(0);
    EXPECT_EQ(news(), "a+a-b+");
    lift(1);
    EXPECT_EQ(news(), "b-b!");
}

TEST_F(Menus, AnswerAgainAfterTheDispatchHasForgottenTheirFinger) {
    press(kOnA);
    // Switching the dispatcher off drops the touch, and the lift that follows is not delivered.
    // The menu must still release a and be free for the next finger.
    director.getEventDispatcher()->setEnabled(false);
    director.getEventDispatcher()->setEnabled(true);
    lift();
    tap(kOnB);
    EXPECT_EQ(news(), "a+a-b+b-b!");
}

TEST_F(Menus, MayLeaveATouchToWhatLiesBelowAsWell) {
    Button* above = Button::create('c', story);
    above->setPosition(kOnA);
    // The upper menu is asked first and claims the touch, but passes it on, so both menus follow
    // the same finger.
    add(Menu::create({above}))->setSwallowingTouches(false);
    tap(kOnA);
    EXPECT_EQ(news(), "c+a+c-c!a-a!");
}

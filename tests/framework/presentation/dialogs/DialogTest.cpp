#include "framework/presentation/dialogs/QNAlertBase.h"

#include "engine/events/EventDispatcher.h"
#include "tests/support/Stage.h"

#include <string>
#include <vector>

using namespace quarn2d;
using Style = QNAlertBase::Animation;
using Lines = std::vector<std::string>;

namespace {

constexpr Vec2 kMiddle{640, 360};

// A dialog of 400 × 300 with one button in its middle.
class Dialog : public QNAlertBase {
public:
    static Dialog* create(const std::string& name, Lines& told) { return make<Dialog>(name, told); }

    using QNAlertBase::init;
    bool init(const std::string& name, Lines& told) {
        if (!QNAlertBase::init()) return false;
        enableKeyboard();
        button = MenuItem::create([this](MenuItem*) { presses++; });
        button->setContentSize({100, 50});
        button->setPosition(200, 150);
        menu->addChild(button);

        auto teller = [&told, name](const char* what) {
            return [&told, name, what](QNAlertBase*) { told.push_back(name + what); };
        };
        willShowCallback = teller(" will show");
        didShowCallback = teller(" did show");
        willDismissCallback = teller(" will dismiss");
        didDismissCallback = teller(" did dismiss");
        didCloseCallback = teller(" did close");
        return true;
    }

    Node* getBGNode() override {
        Node* background = Node::create();
        background->setContentSize({400, 300});
        return background;
    }
    bool onKeyBackAction() override {
        backs++;
        return true;
    }

    using QNAlertBase::container;
    using QNAlertBase::shadowLayer;
    MenuItem* button = nullptr;
    int presses = 0;
    int backs = 0;
};

}

class DialogTest : public Stage {
protected:
    Dialog* make(const std::string& name) { return Dialog::create(name, told); }
    Dialog* show(const std::string& name, Style style = Style::None) {
        Dialog* dialog = make(name);
        dialog->showInNode(scene, style);
        return dialog;
    }
    Lines take() { return std::exchange(told, {}); }

    Lines told;
};

TEST_F(DialogTest, ComesAndGoesInItsOwnTime) {
    struct Case {
        Style style;
        int arrives;
        int leaves;
    };
    // In frames.
    for (const Case& each :
         {Case{Style::Pop, 30, 18}, {Style::Drop, 33, 30}, {Style::Left, 30, 30}, {Style::Right, 30, 30}}) {
        SCOPED_TRACE(static_cast<int>(each.style));
        RefPtr<Dialog> dialog = show("it", each.style);
        EXPECT_EQ(take(), Lines{"it will show"});
        frames(each.arrives - 1);
        EXPECT_TRUE(dialog->isShowing());
        frames(1);
        EXPECT_EQ(take(), Lines{"it did show"});
        EXPECT_EQ(dialog->container->getPosition(), kMiddle);
        EXPECT_EQ(dialog->container->getScale(), 1);
        EXPECT_EQ(dialog->shadowLayer->getOpacity(), 178);

        dialog->dismiss(each.style);
        EXPECT_EQ(take(), Lines{"it will dismiss"});
        frames(each.leaves - 1);
        EXPECT_TRUE(dialog->isDismissing());
        frames(1);
        EXPECT_EQ(take(), (Lines{"it did dismiss", "it did close"}));
        EXPECT_EQ(dialog->getParent(), nullptr);
    }
}

TEST_F(DialogTest, WithoutAnAnimationComesAndGoesInTheCall) {
    RefPtr<Dialog> dialog = show("it");
    EXPECT_EQ(take(), (Lines{"it will show", "it did show"}));
    EXPECT_EQ(dialog->getParent(), scene);
    EXPECT_EQ(dialog->getZOrder(), 2000);
    EXPECT_EQ(dialog->getTag(), 2000);
    EXPECT_EQ(dialog->shadowLayer->getOpacity(), 178);
    dialog->dismiss(static_cast<Style>(9));
    EXPECT_EQ(take(), (Lines{"it will dismiss", "it did dismiss", "it did close"}));
    EXPECT_FALSE(dialog->getParent());

    dialog->showInNode(nullptr);
    EXPECT_TRUE(told.empty());
}

// It arrives in the 30th frame.
TEST_F(DialogTest, CanBePressedTheMomentItHasArrivedAndNeverTwice) {
    for (int pressedIn : {29, 30}) {
        RefPtr<Dialog> dialog = show("it", Style::Pop);
        int presses = 0;
        dialog->button->setCallback([&](MenuItem*) {
            presses++;
            dialog->dismiss(Style::Pop);
        });
        frames(pressedIn - 1);
        // Two fingers at once.
        director.getEventDispatcher()->touchBegan(1, kMiddle);
        tap(kMiddle);
        director.getEventDispatcher()->touchEnded(1, kMiddle);
        frames(1);
        EXPECT_EQ(presses, pressedIn == 30);
        for (int i = 0; i < 12; i++) tap(kMiddle);
        EXPECT_EQ(presses, 1);
        EXPECT_FALSE(dialog->getParent());
    }
}

TEST_F(DialogTest, KeepsTouchesFromAllBelowIt) {
    int presses = 0;
    MenuItem* below = MenuItem::create([&](MenuItem*) { presses++; });
    below->setContentSize({1000, 600});
    below->setPosition(kMiddle);
    scene->addChild(Menu::create({below}));
    tap({200, 200});
    EXPECT_EQ(presses, 1);
    RefPtr<Dialog> dialog = show("it");
    tap({200, 200});
    tap(kMiddle);
    EXPECT_EQ(presses, 1);
    EXPECT_EQ(dialog->presses, 1);
    dialog->disableTouch();
    tap({200, 200});
    EXPECT_EQ(presses, 2);
    dialog->enableTouch();
    dialog->dismiss(Style::Drop);
    tap(kMiddle);
    EXPECT_EQ(presses, 2) << "not while it leaves, either";
}

// Only the scene holds them, as in the game.
TEST_F(DialogTest, ComesBackWhenTheOneThatItHasPushedIsPopped) {
    Dialog* first = show("first");
    Dialog* second = make("second");
    take();
    first->pushAlert(second);
    EXPECT_EQ(take(), (Lines{"first will dismiss", "second will show"}));
    frames(30);
    EXPECT_EQ(take(), (Lines{"first did dismiss", "second did show"}));
    EXPECT_FALSE(first->getParent());

    second->popAlert();
    EXPECT_EQ(take(), (Lines{"first will show", "second will dismiss"}));
    frames(30);
    EXPECT_EQ(take(), (Lines{"first did show", "second did dismiss", "second did close"}));
    EXPECT_EQ(first->getParent(), scene);
    EXPECT_EQ(first->container->getPosition(), kMiddle);
    tap(kMiddle);
    EXPECT_EQ(first->presses, 1);
}

TEST_F(DialogTest, ClosesWithTheOneThatItHasPushed) {
    for (Style style : {Style::None, Style::Drop}) {
        Dialog* first = show("first");
        frames(1);
        Dialog* second = make("second");
        first->pushAlert(second, style, style);
        frames(33);
        Dialog* third = make("third");
        second->pushAlert(third, style, style);
        frames(33);
        take();
        third->dismiss(style);
        frames(30);
        EXPECT_EQ(take(), (Lines{"third will dismiss", "third did dismiss", "first did close", "second did close",
                                 "third did close"}));
        EXPECT_EQ(scene->getChildrenCount(), 0);
    }
}

// As by a call that closes all dialogs.
TEST_F(DialogTest, CanStillComeBackWhenItWasDismissedOutOfSight) {
    Dialog* first = show("first");
    Dialog* second = make("second");
    first->pushAlert(second, Style::None, Style::None);
    first->dismiss(Style::Left);
    EXPECT_FALSE(first->isDismissing());
    second->popAlert(Style::None, Style::None);
    EXPECT_EQ(first->getParent(), scene);
    EXPECT_FALSE(second->getParent());
}

TEST_F(DialogTest, IsInItsPlaceAgainHoweverItLeft) {
    for (Style left : {Style::Pop, Style::Drop, Style::Left, Style::Right}) {
        Dialog* first = show("first");
        RefPtr<Dialog> second = make("second");
        first->pushAlert(second, Style::None, left);
        second->popAlert(Style::None, Style::None);
        EXPECT_EQ(second->getParent(), scene) << "the first cannot turn round on its way";
        frames(32);
        EXPECT_EQ(first->getParent(), scene) << "the pop is carried out once it has left";
        EXPECT_NE(second->getParent(), scene);
        EXPECT_EQ(first->container->getPosition(), kMiddle);
        EXPECT_EQ(first->container->getScale(), 1);
        EXPECT_EQ(first->container->getOpacity(), 255);
        first->dismiss();
    }
}

TEST_F(DialogTest, GivesTheBackKeyToTheTopmostLayerShown) {
    Dialog* below = show("below");
    pressBack();
    EXPECT_EQ(below->backs, 1);
    Dialog* above = show("above", Style::Pop);
    pressBack();
    EXPECT_EQ(above->backs + below->backs, 1) << "nobody gets it while one arrives";
    frames(30);
    pressBack();
    EXPECT_EQ(above->backs, 1);
    above->setVisible(false);
    pressBack();
    EXPECT_EQ(below->backs, 2);
    above->setVisible(true);
    above->disableKeyboard();
    pressBack();
    EXPECT_EQ(below->backs, 3);
    EXPECT_EQ(above->backs, 1);
}

// Whoever opens a dialog often drops it, or its call-back, in that very call-back.
TEST_F(DialogTest, MayBeDroppedByItsOwnCallBacks) {
    Dialog* dialog = show("it");
    dialog->willDismissCallback = [word =
                                       std::string("a text too long to lie in the function itself")](QNAlertBase* it) {
        it->willDismissCallback = nullptr;
        it->removeFromParent();
        EXPECT_EQ(word.size(), 45u);
    };
    dialog->dismiss();
    EXPECT_EQ(scene->getChildrenCount(), 0);

    RefPtr<Dialog> next = make("next");
    frames(1);
    dialog = show("it");
    dialog->willDismissCallback = [&next](QNAlertBase*) { next = nullptr; };
    dialog->pushAlert(next);
    frames(30);
    EXPECT_EQ(told.back(), "next did show");
}

#include "framework/presentation/dialogs/QNAlertBase.h"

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

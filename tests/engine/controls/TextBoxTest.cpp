/*
 * Types into a text box through TextInput, which stands in for the keyboard, and checks what
 * reaches the box and its delegate. A tap on the field starts editing; TextInput then changes the
 * text and ends with or without the return key. The owner records the text at each return.
 */
#include "engine/controls/TextBox.h"

#include "tests/support/Stage.h"
#include "tests/support/pictures/Fonts.h"

namespace {

class Owner : public TextBoxDelegate {
public:
    void editBoxReturn(TextBox* box) override { returned.push_back(box->getText()); }

    std::vector<std::string> returned;
};

}

class TextBoxTest : public Stage {
protected:
    TextBoxTest() {
        box = TextBox::create({200, 50});
        box->setFont(fonts::kWestern, 40);
        box->setMaxLength(10);
        box->setText("Player01");
        box->setDelegate(&owner);
        // The field covers 200 × 50 from this corner, so (90, 90) lies beside it and (150, 120) on
        // it.
        box->setPosition(100, 100);
        scene->addChild(box);
    }

    Owner owner;
    RefPtr<TextBox> box;
};

TEST_F(TextBoxTest, TellsOnlyOfTheReturnKey) {
    tap({90, 90});
    EXPECT_FALSE(box->isEditing()) << "beside the box";
    tap({150, 120});
    ASSERT_TRUE(box->isEditing());
    TextInput::change("Ann-Marie!");
    EXPECT_EQ(box->getText(), "Ann-Marie!");
    TextInput::end(true);
    EXPECT_EQ(owner.returned, std::vector<std::string>{"Ann-Marie!"});

    // Removing the box has to come last, because the loop taps the box again for each entry.
    const std::function<void()> otherEnds[] = {
        [] { TextInput::end(false); },
        [this] {
            tap({90, 90});
        },
        [this] { box->removeFromParent(); },
    };
    for (const auto& end : otherEnds) {
        tap({150, 120});
        ASSERT_TRUE(box->isEditing());
        end();
        EXPECT_FALSE(box->isEditing());
        // Input that arrives after the end must not change the text or count as a return.
        TextInput::change("late");
        TextInput::end(true);
    }
    EXPECT_EQ(owner.returned.size(), 1u);
    EXPECT_EQ(box->getText(), "Ann-Marie!");
}

TEST_F(TextBoxTest, HoldsOneLineOfItsLengthAndShrinksItToTheField) {
    tap({150, 120});
    TextInput::change("Zoë\nWWWWWWWWWWWWWW");
    // The line break goes, and the rest is cut to ten characters, not bytes: three of the name and
    // seven W.
    EXPECT_EQ(box->getText(), "ZoëWWWWWWW");
    auto* label = dynamic_cast<Label*>(box->getChildren()[0]);
    EXPECT_NEAR(label->getBoundingBox().size.width, 200, 0.1f);
    box->setText("I");
    // A short text gets its full size back after a long one was shrunk.
    EXPECT_EQ(label->getScale(), 1);
    box->setTextHorizontalAlignment(TextHAlignment::Center);
    EXPECT_NEAR(label->getBoundingBox().center().x, 100, 0.1f);
}

TEST_F(TextBoxTest, GoesWhileItsTextIsBeingTyped) {
    tap({150, 120});
    // The scene and the fixture both give up the box during editing, and later input must find
    // nobody.
    scene->removeAllChildren();
    box = nullptr;
    frames(2);
    TextInput::change("late");
    TextInput::end(true);
    EXPECT_TRUE(owner.returned.empty());
}

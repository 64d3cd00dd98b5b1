#include "framework/presentation/dialogs/QNAlertBase.h"

#include "engine/files/Files.h"
#include "engine/render/Sprite.h"
#include "engine/text/Label.h"
#include "tests/support/pictures/Drawing.h"
#include "tests/support/pictures/FittedScreen.h"
#include "tests/support/pictures/Fonts.h"
#include "tests/support/pictures/SpriteSheet.h"

#include <algorithm>
#include <cmath>

using namespace quarn2d;
using Style = QNAlertBase::Animation;

namespace {

// In design units.
constexpr Size kPanel(360, 240);
constexpr Size kButton(140, 50);
constexpr float kGem = 50;
constexpr float kGemStep = 60;

constexpr Color4 kCream{250, 236, 208};
constexpr Color4 kLeaf{96, 178, 92};
constexpr Color4 kDusk{110, 140, 190};
constexpr Color3 kGemColors[] = {{232, 92, 92}, {240, 190, 80}, {120, 190, 110}, {170, 120, 210}};

// A shape with round corners, as large as its picture.
SheetPicture shape(const char* name, const Size& size, float radius, const Color4& color, float scale) {
    int width = static_cast<int>(size.width * scale);
    int height = static_cast<int>(size.height * scale);
    auto paint = [=](int x, int y) {
        float dx = std::fabs(x + 0.5f - width / 2.0f) - (width / 2.0f - radius * scale);
        float dy = std::fabs(y + 0.5f - height / 2.0f) - (height / 2.0f - radius * scale);
        float outside = std::hypot(std::max(dx, 0.0f), std::max(dy, 0.0f)) - radius * scale;
        return Color4(color.r, color.g, color.b, std::uint8_t(255 * std::clamp(0.5f - outside, 0.0f, 1.0f)));
    };
    return {name, width, height, paint};
}

class QuitDialog : public QNAlertBase {
public:
    static QuitDialog* create() { return make<QuitDialog>(); }
    bool init() override {
        loadResources();
        if (!QNAlertBase::init()) return false;
        Label* title = Label::createWithTTF("Leave the garden?", fonts::kWestern, 26);
        title->setColor({120, 80, 50});
        title->setPosition(kPanel.width / 2, 170);
        container->addChild(title);

        MenuItem* button = MenuItem::create();
        button->setContentSize(kButton);
        button->setPosition(kPanel.width / 2, 60);
        button->setOpacityCascading(true);
        Sprite* picture = Sprite::createWithSpriteFrameName("Quit/Button.png");
        picture->setPosition(Vec2(kButton) / 2);
        button->addChild(picture);
        Label* text = Label::createWithTTF("Stay", fonts::kWestern, 22);
        text->setPosition(Vec2(kButton) / 2);
        button->addChild(text);
        menu->addChild(button);
        return true;
    }
    void loadResources() override { spriteFrameLoader.load("Quit/Quit"); }
    Node* getBGNode() override { return Sprite::createWithSpriteFrameName("Quit/Panel.png"); }
};

struct Case {
    const char* name;
    Style style;
    Size pixels;
    // Where the pictures for it lie.
    const char* folder;
};

}

class DialogDrawingTest : public Stage, public testing::WithParamInterface<Case> {
protected:
    DialogDrawingTest() : screen(GetParam().pixels) {
        Files::setSearchPaths({GetParam().folder});
        addSheet(sandbox, GetParam().folder + std::string("/Quit/Quit"),
                 {shape("Quit/Panel.png", kPanel, 28, kCream, scale),
                  shape("Quit/Button.png", kButton, 25, kLeaf, scale),
                  shape("Quit/Gem.png", {kGem, kGem}, kGem / 2, kWhite, scale)});
        window = director.getWindowSize();
        placeBoard();
    }

    // Gems from edge to edge, so that the shadow and what lies beside the dialog can be judged.
    void placeBoard() {
        sheets.load("Quit/Quit");
        scene->addChild(ColorLayer::create(kDusk));
        for (int row = 0; row * kGemStep < window.height; row++) {
            for (int column = 0; column * kGemStep < window.width; column++) {
                Sprite* gem = Sprite::createWithSpriteFrameName("Quit/Gem.png");
                gem->setPosition(column * kGemStep + kGem / 2, row * kGemStep + kGem / 2);
                gem->setColor(kGemColors[(row * row + 3 * column) % 4]);
                scene->addChild(gem);
            }
        }
    }

    Picture capture(double time, const char* moment) {
        passUnseen(time - kTick);
        frames(1);
        return screen.capture(std::string("dialog-") + GetParam().name + moment);
    }

    FittedScreen screen;
    float scale = screen.getScale();
    Sandbox sandbox;
    QNSpriteFrameLoader sheets;
    Size window;
};

INSTANTIATE_TEST_SUITE_P(, DialogDrawingTest,
                         testing::Values(Case{"pop", Style::Pop, {1280, 720}, "720P"},
                                         Case{"drop", Style::Drop, {1280, 720}, "720P"},
                                         Case{"left", Style::Left, {1280, 720}, "720P"},
                                         Case{"right", Style::Right, {1280, 720}, "720P"},
                                         Case{"large", Style::Pop, {1920, 1080}, "1080P"},
                                         Case{"widest", Style::Right, {2592, 1080}, "1080P"},
                                         Case{"narrowest", Style::Left, {960, 720}, "720P"},
                                         Case{"upright", Style::Drop, {720, 1280}, "720P"}),
                         [](const auto& each) { return each.param.name; });

TEST_P(DialogDrawingTest, StandsInTheMiddleOverADimmedScene) {
    constexpr Color4 kShade{33, 42, 57};
    Vec2 middle = Vec2(window) / 2;
    auto* dialog = QuitDialog::create();
    dialog->showInNode(scene, GetParam().style);
    capture(0.23, "-coming");
    expect(capture(0.4, ""), {
                                 {(middle - Vec2(178, 0)) * scale, kCream, "the dialog's edge"},
                                 {(middle - Vec2(60, 60)) * scale, kLeaf, "its button"},
                                 {Vec2(55, 55) * scale, kShade, "what lies below, between two gems"},
                             });
    dialog->dismiss(GetParam().style);
    capture(0.22, "-going");
}

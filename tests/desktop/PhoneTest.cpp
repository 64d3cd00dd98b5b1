/*
 * Drives the loaded game through GameView and Keyboard, as a phone would: typing into a field,
 * waiting on an alert, losing the drawing context, starting a second time in one process and
 * leaving. The fixture loads the game before each test and destroys it afterwards. Tests move the
 * game on with passTime or drawFrame and then look at the engine's own objects.
 */
#include "desktop/GameView.h"
#include "desktop/Keyboard.h"
#include "desktop/OffscreenSurface.h"
#include "desktop/PhoneSettings.h"
#include "desktop/Picture.h"
#include "framework/core/time/QNDateOnline.h"
#include "framework/presentation/services/QNAppHelper.h"
#include "framework/presentation/services/QNSystemAlert.h"
#include "tests/support/Sandbox.h"
#include "tests/support/TestClock.h"

#include "engine/app/TextInput.h"
#include "engine/net/HttpClient.h"
#include "engine/scene/Director.h"

#include <gtest/gtest.h>

#include <cstdlib>

namespace {

// The library, loaded by the Java layer that stands in for the phone's.
class PhoneTest : public ::testing::Test {
protected:
    // Folder and sound driver are set before load, so that the game starts with them. SDL's dummy
    // driver needs no sound device.
    PhoneTest() {
        PhoneSettings::setSavesFolder(sandbox.path() + "saves");
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        GameView::load();
    }
    // Members are destroyed after this body, so the sandbox and the clock still exist while the
    // game is taken down.
    ~PhoneTest() override { GameView::destroyed(); }

    Sandbox sandbox;
    TestClock clock;
};

struct Field : TextInputListener {
    std::string text;
    // Stays "none" until an end is reported, which tells a field still open from one that was
    // closed without the return key.
    std::string end = "none";

    void textInputChanged(const std::string& typed) override { text = typed; }
    void textInputEnded(bool byReturnKey) override { end = byReturnKey ? "return" : "otherwise"; }
};

}

TEST_F(PhoneTest, TypesForTheFieldThatHasAsked) {
    Field name;
    // The limit counts characters, not bytes: "Zoé" has three, the gem is the fourth, a the fifth,
    // and b finds no room.
    TextInput::open(&name, "Zoé", 5);
    Keyboard::type("💎ab");
    EXPECT_EQ(name.text, "Zoé💎a") << "what goes beyond the longest text is dropped";
    // The two steps take away the a and then the whole gem, all its bytes at once.
    Keyboard::erase();
    Keyboard::erase();
    EXPECT_EQ(name.text, "Zoé");

    Field other;
    // Opening a second field ends the first, and what is typed from then on reaches only the
    // second.
    TextInput::open(&other, "", 5);
    EXPECT_EQ(name.end, "otherwise");
    Keyboard::type("b");
    EXPECT_EQ(name.text, "Zoé");
    Keyboard::close(true);
    EXPECT_EQ(other.text, "b");
    EXPECT_EQ(other.end, "return");
    EXPECT_FALSE(Keyboard::isOpen());
}

TEST_F(PhoneTest, AnswersBetweenFramesOnceItsTimeHasCome) {
    std::string pressed;
    auto* alert = quarn2d::QNSystemAlert::create("Lives", "Full");
    // The title is captured by value, since the loop variable is gone when the button answers.
    for (const char* title : {"Play", "Later"}) alert->addButton(title, [&, title](auto*, auto*) { pressed += title; });
    alert->show();
    // Nobody presses a button: half a second is too short, and after a whole one the first button
    // has answered.
    GameView::passTime(0.5);
    EXPECT_EQ(pressed, "");
    GameView::passTime(0.5);
    EXPECT_EQ(pressed, "Play");
}

TEST_F(PhoneTest, DrawsOnWithANewContextWhereTheOldOneWasLost) {
    constexpr int kWidth = 320, kHeight = 180;
    // Each frame now counts 1/60 s however long it takes, so the single frame after the loss can
    // change little.
    Director::sharedInstance()->setFixedStep(1.0 / 60);
    auto draw = [](int frames) {
        // The surface lives for one call of draw, so the second call gives the running game a new
        // context, in which it must still be able to draw everything.
        const OffscreenSurface surface(kWidth, kHeight, GameView::getContextAttributes());
        GameView::surfaceCreated();
        GameView::surfaceChanged(kWidth, kHeight);
        for (int i = 0; i < frames; i++) EXPECT_TRUE(GameView::drawFrame());
        return Picture::capture(kWidth, kHeight);
    };
    const Picture before = draw(30);
    const Picture after = draw(1);
    int changed = 0;
    for (int y = 0; y < kHeight; y++) {
        // Compares green alone and ignores differences up to 20. Of the 57600 pixels fewer than
        // 2880 may differ.
        for (int x = 0; x < kWidth; x++) changed += std::abs(before.at(x, y).g - after.at(x, y).g) > 20;
    }
    EXPECT_LT(changed, kWidth * kHeight / 20) << "more than a frame's movement";
}

TEST_F(PhoneTest, BeginsAnewInAProcessThatHasRunTheGameBefore) {
    HttpClient::setStandIn([](const HttpRequest&) { return HttpResponse(); });
    // No frame passes before the game is destroyed, so the request is still open at that moment.
    quarn2d::QNDateOnline::updateServerTime();
    ASSERT_TRUE(quarn2d::QNDateOnline::isUpdating());
    GameView::destroyed();
    GameView::load();
    EXPECT_FALSE(quarn2d::QNDateOnline::isUpdating()) << "no answer would ever end it, nor let another begin";
    HttpClient::setStandIn(nullptr);
}

TEST_F(PhoneTest, EndsTheGameThatWantsToLeave) {
    quarn2d::QNAppHelper::exitGame();
    EXPECT_FALSE(Director::sharedInstance()->isEnded());
    // Leaving is only noted at first and carried out by the next passTime, even one of no length.
    GameView::passTime(0);
    EXPECT_TRUE(Director::sharedInstance()->isEnded());
}

#pragma once

#include "desktop/Picture.h"
#include "desktop/SamplePlayer.h"
#include "engine/base/Geometry.h"
#include "tests/support/OnScreen.h"
#include "tests/support/Sandbox.h"
#include "tests/support/TestClock.h"

#include <gtest/gtest.h>

#include <functional>
#include <memory>
#include <source_location>
#include <string>
#include <vector>

// The whole game on a phone of its own: the library, the Java stand-in and the sample content, with saves in a sandbox
// and a clock that follows the frames. Nothing is drawn unless a picture is asked for. There is one at a time.
//
//     TEST_F(QuitTest, LetsThePlayerPlayOn) {
//         prepare([] { DataManager::currentUser()->… });
//         start();
//         pressBack();
//         await<QuitGameAlert>();
//         tap("PlayOn.Button.PlayOn");
//         awaitGone<QuitGameAlert>();
//     }
//
// A wait that runs out, or a tap that misses its button, ends the test and says what is on screen. The game fails the
// test when it leaves the player stuck (see Watchdog.h) and, at its end, if it has asked for something that the sample
// lacks, or has leaked a node.
class Game {
public:
    using Where = std::source_location;

    // How long a wait lasts at most, in the game's seconds. The bombs of a won level may go off for half a minute.
    double patience = 60;
    // In pixels, for the next start.
    Size screenSize{1280, 720};
    Sandbox sandbox;
    TestClock clock;

    explicit Game(std::string_view date = TestClock::kStart);
    ~Game();

    // Before a start: changes the player's files through the game's data classes, which are saved afterwards.
    void prepare(const std::function<void()>& change);
    void prepare(SamplePlayer player) {
        prepare([player] { sample::become(player); });
    }
    // Up to the first frame of the splash.
    void launch();
    // Up to the moment at which the first scene takes touches.
    void start(Where where = Where::current());
    // As a player leaves, by way of the background.
    void quit();
    // Without a chance to save.
    void kill();
    void restart(Where where = Where::current());
    // Ends the game if it runs, and puts the phone back as the test has found it: no saves, the first date, no
    // settings.
    void startOver();

    void frames(int count);
    void seconds(double time);
    void enterBackground();
    void enterForeground();
    // Time passes in the background, without frames: `stayAway(hours(8))`.
    void stayAway(double time);

    // Steps frames until the condition holds; `what` completes "Waited in vain for".
    void until(const std::function<bool()>& condition, const std::string& what = "a condition",
               Where where = Where::current());
    // Ends the test, so that its next line finds no null, and says what is on screen.
    [[noreturn]] static void fail(const std::string& complaint, Where where = Where::current());
    // The top-most visible node of a class, or null.
    template <class T> static T* find() { return onScreen::find<T>(); }
    // The same once it is there and has arrived: no scene is changing, and no dialog that holds it moves.
    template <class T> T* await(Where where = Where::current()) {
        until([] { return hasArrived(find<T>()); }, onScreen::nameOf(typeid(T)), where);
        return find<T>();
    }
    template <class T> void awaitGone(Where where = Where::current()) {
        until([] { return !find<T>(); }, "the end of " + onScreen::nameOf(typeid(T)), where);
    }
    // A name is a picture's file or frame, a text, or the key of one.
    static testing::AssertionResult shows(const std::string& name);
    Node* await(const std::string& name, Where where = Where::current());

    // Waits until the top-most button with that name on it is on, and taps it.
    void tap(const std::string& name, Where where = Where::current());
    // At once, in its middle. A button must take the touch, and no other node may lie under a dialog.
    void tap(Node* node, Where where = Where::current());
    template <class T> void tap(Where where = Where::current()) { tap(await<T>(where), where); }
    // Places are design units of the window. Whatever lies there gets the touch.
    void tapAt(const Vec2& place);
    void drag(const Vec2& from, const Vec2& to, double time = 0.2);
    void press(const Vec2& place, int finger = 0);
    void move(const Vec2& place, int finger = 0);
    void lift(int finger = 0);
    static Vec2 middleOf(const Node* node);
    void pressBack();
    // On the open keyboard, with the return key at the end.
    void type(const std::string& text);

    // Draws what is on screen, and writes it to the build folder's `pictures/NAME.png`.
    Picture draw(const std::string& name);

    // The phone takes the drawing surface away. The game gets a new one, and draws a frame on it.
    void loseContext();

    // Steers the Java stand-in, whose classes name their properties: `setPhone("purchase", "cancel")`.
    void setPhone(const std::string& property, const std::string& value);
    // What it has said since the last call, such as "[store] Buying sample.311".
    std::vector<std::string> takePhoneLines();
    // The game may miss whatever has this in its kind and name.
    void allowMissing(const std::string& part);

    // What is alive, to be compared with a later count.
    struct Census {
        int nodes = 0;
        int textures = 0;

        bool operator==(const Census&) const = default;
        friend std::ostream& operator<<(std::ostream& out, const Census& census);
    };
    Census census();

private:
    struct State;

    static bool hasArrived(const Node* node);
    void drawFrame();
    void setUpPhone();
    void switchOn();
    void switchOff();

    std::unique_ptr<State> state;
};

// The fixture of tests that play one game.
class GameTest : public testing::Test, public Game {
protected:
    using Game::Game;
};

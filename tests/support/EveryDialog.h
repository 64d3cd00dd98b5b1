#pragma once

#include "framework/presentation/dialogs/QNAlertBase.h"
#include "tests/support/Game.h"

// What every dialog must do, checked once. A feature enters its dialogs in a file of its own:
//
//     const EveryDialog kDialogs("SettingsDialogs", {
//         {.name = "Quit", .create = QuitGameAlert::create, .leftBy = {"Close0.webp", Way::backKey, Way::tapOutside}},
//     });
//
// Each row becomes a test of that suite. The dialog opens and misses nothing; no part is seen before what holds it; its
// texts and buttons stay on the screen, and its texts on their buttons and plates; it is drawn to
// `pictures/SUITE.NAME.png`; each of its ways leaves it, but none while the dialog awaits a video; and a second opening
// leaves no more behind than the first. When soaking it is also opened in every language, on the narrowest and on the
// widest screen.

// Something that the player does to a dialog: a tap on the button of that name, or any steps.
struct Way {
    Way(const char* button);
    Way(std::string name, std::function<void(Game&)> steps) : name(std::move(name)), steps(std::move(steps)) {}

    static void backKey(Game& game) { game.pressBack(); }
    static void tapOutside(Game& game);
    Way(void (*known)(Game&));

    std::string name;
    std::function<void(Game&)> steps;
};

struct DialogRow {
    std::string name;
    const char* date = TestClock::kStart;
    // Changes the new player's save.
    std::function<void()> save = {};
    // Once before the start: the phone's answers, and what may be missing.
    std::function<void(Game&)> phone = {};
    // Before every opening: brings back what leaving the dialog has used up.
    std::function<void(Game&)> before = {};

    // The dialog is either made here and shown in an empty scene, which has the sheets that its opener would have…
    std::function<quarn2d::QNAlertBase*()> create = {};
    std::vector<std::string> sheets = {};
    // …or opened by playing, from the first scene or from where it was last left.
    std::function<void(Game&)> open = {};
    // Seconds from the end of its entrance until all of it stands.
    double settles = 0;
    // It never stands, so those seconds count from its opening.
    bool runsByItself = false;

    // The button that pays with a video, if it has one.
    std::string watch = {};
    // Without any it is taken away.
    std::vector<Way> leftBy = {};
    std::vector<Way> notLeftBy = {};
    // Texts that are meant to stand out, or their keys.
    std::vector<std::string> overhanging = {};
};

struct EveryDialog {
    EveryDialog(const char* suite, std::vector<DialogRow> rows, Game::Where where = Game::Where::current());
};

// Takes the place of a started game's scene, for what is to be tried alone.
class Scene;
Scene* showEmptyScene(Game& game);

// A line for each text and button under the node that is seen where it does not belong.
std::vector<std::string> findOverflows(Node* root, const std::vector<std::string>& overhanging = {});

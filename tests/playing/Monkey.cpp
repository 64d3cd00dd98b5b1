/*
 * Plays at random from one seeded generator. step() draws a deed by weight from kDeeds, does it
 * and lets some frames pass; findWayHome() then hands over to the sensible player, with a random
 * way out now and then. Two deeds check something themselves: losing the context compares
 * pictures, and ending the program checks the saves before the next start. A resting finger
 * outlasts its step, so its flag has to agree with what the game was last told. A roll that is
 * added or left out shifts all later ones for the same seed.
 */
#include "tests/playing/Monkey.h"

#include "data/saves/FileConfig.h"
#include "data/saves/SaveFile.h"
#include "desktop/GameView.h"
#include "desktop/Keyboard.h"
#include "engine/controls/MenuItem.h"
#include "engine/scene/Director.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "offers/holiday/LastChanceAlert.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/scene/GameLayer.h"
#include "settings/QuitGameAlert.h"
#include "tests/support/Game.h"
#include "tests/support/Trial.h"

#include <filesystem>

namespace {

// Pinching and fumbling use fingers 0 and 1, so this one has a number of its own and stays down
// when they lift theirs.
constexpr int kRestingFinger = 2;
// Of a sensible player: enough to hear a story, follow a tutorial and end a level.
constexpr int kMostActsOnTheWayHome = 1200;

// Nothing, a blank, a plain name, a format specifier with a quote and a backslash, and a long text
// with a letter beyond ASCII.
constexpr const char* kWords[] = {"", " ", "Ada", "\"%s\\", "Ein viel zu langer Name für die Königin"};

struct Mood {
    const char* property;
    const char* value;
};
// Each row is equally likely, so a row listed twice comes twice as often: the first one has 2
// chances in 26.
constexpr Mood kMoods[] = {
    {"purchase", ""},
    {"purchase", ""},
    {"purchase", "pending"},
    {"purchase", "cancel"},
    {"purchase", "fail"},
    {"purchase", "silent"},
    {"prices", ""},
    {"prices", "fail"},
    {"video", ""},
    {"video", ""},
    {"video", "none"},
    {"video", "slow"},
    {"video", "refuse"},
    {"video", "fail"},
    {"video", "close"},
    {"video", "silent"},
    {"interstitial", ""},
    {"interstitial", "fail"},
    {"pack", ""},
    {"pack", "fail"},
    {"pack", "confirm"},
    {"pack", "silent"},
    {"consent", "ask-again"},
    {"consent.options", "required"},
    {"purchase.owed", "sample.311"},
    {"purchase.owed", ""},
};

void trace(const std::string& line) {
    if (!isTracing()) return;
    std::puts(line.c_str());
    // Flushed at once, so that the last deed is still printed if the program dies in it.
    std::fflush(stdout);
}

std::string whereabouts() {
    const Node* top = Game::find<quarn2d::QNLayerBase>();
    return top ? onScreen::nameOf(typeid(*top)) : "nowhere";
}

std::vector<MergeTouchNode*> thingsOnMap() {
    const Rect window(Vec2(), Director::sharedInstance()->getWindowSize());
    std::vector<MergeTouchNode*> things = onScreen::all<MergeTouchNode>();
    // The map reaches beyond the window, and a touch out there would hit nothing.
    std::erase_if(things, [&](MergeTouchNode* thing) { return !window.contains(Game::middleOf(thing)); });
    return things;
}

// Letters that have moved to another place of their texture are rounded differently.
bool lookAlike(const Color4& one, const Color4& other) {
    // Per channel: 200 and 202 are alike, 200 and 203 are not. Alpha is left out.
    constexpr int kRounding = 2;
    return std::abs(one.r - other.r) <= kRounding && std::abs(one.g - other.g) <= kRounding &&
           std::abs(one.b - other.b) <= kRounding;
}

int differingPixels(const Picture& one, const Picture& other) {
    int count = 0;
    // Runs over the size of the first picture, so the second must be at least as large.
    for (int y = 0; y < one.getHeight(); ++y) {
        for (int x = 0; x < one.getWidth(); ++x) count += !lookAlike(one.at(x, y), other.at(x, y));
    }
    return count;
}

// False as well when there is no layer at all, since the cast of a null pointer stays null.
template <class Dialog> bool isOnTop() { return dynamic_cast<Dialog*>(Game::find<quarn2d::QNLayerBase>()) != nullptr; }

bool isClearAtHome() {
    // The layer is tested first, as the rest ask it. A home that is still changing scenes, running
    // a task, building or hiding its normal buttons does not count, nor does one under a dialog.
    const auto* home = Game::find<MainLayerBase>();
    return home && !Director::sharedInstance()->getTransition() && !home->getRunningTask() &&
           !home->isBuildingOrAction() && home->getButtonLayer()->didShowNormalItems() &&
           !Game::find<quarn2d::QNAlertBase>();
}

// Each by itself: the game would fall back on a backup without a word.
void expectSavesReadable(const Game& game) {
    // The player's name is plain text.
    const std::filesystem::path name = FileConfig::getPlayerNickNameFilePath();
    int saves = 0;
    for (const auto& entry : std::filesystem::directory_iterator(game.sandbox.path() + "saves")) {
        if (entry.path().extension() != ".bin" || entry.path().filename() == name.filename()) continue;
        const SaveFile file{entry.path()};
        // The kind of the outermost object differs from file to file, so one successful way of
        // reading is enough.
        EXPECT_TRUE(file.readObject() || file.readArray() || file.readDictionary()) << file.path;
        saves++;
    }
    // Without this, an empty folder would pass unnoticed.
    EXPECT_GT(saves, 0);
}

}

// The shares must add up to 1000. step() walks this table without looking for its end, so a
// smaller sum would let a high roll run past the last row. Whoever changes one share has to
// balance it with another.
const Monkey::Deed Monkey::kDeeds[] = {
    {280, "button", &Monkey::pressButton},
    {60, "fumble", &Monkey::fumble},
    {220, "play on", &Monkey::playOn},
    {200, "touch the scene", &Monkey::touchScene},
    {70, "tap", &Monkey::tap},
    {40, "drag", &Monkey::drag},
    {15, "pinch", &Monkey::pinch},
    {10, "rest a finger", &Monkey::restFinger},
    {60, "back", &Monkey::back},
    {10, "glance away", &Monkey::glanceAway},
    {8, "stay away", &Monkey::stayAway},
    {5, "set the clock", &Monkey::setClock},
    {4, "switch the network", &Monkey::switchNetwork},
    {10, "upset the phone", &Monkey::upsetPhone},
    {3, "lose the context", &Monkey::loseContext},
    {2, "quit", &Monkey::quit},
    {3, "kill", &Monkey::kill},
};

void Monkey::step() {
    // A resting finger is lifted with one chance in four per step, so it stays down for about four
    // steps on average.
    if (isFingerResting && below(4) == 0) liftRestingFinger();
    const Deed* deed = kDeeds;
    // Takes off share after share until the roll falls within one. A roll of 350 leaves 70 after
    // "button" and 10 after "fumble", which is less than 220, so it is "play on".
    for (int roll = below(1000); roll >= deed->share; ++deed) roll -= deed->share;
    if (isTracing()) trace(whereabouts() + ": " + deed->name);
    // The quit dialog takes precedence: the drawn deed is dropped, though its name has been
    // traced. A random tap could hit the button that ends the program behind the back of quit()
    // and kill().
    Game::find<QuitGameAlert>() ? leaveQuitDialog() : (this->*deed->deed)();
    // One time in three 1 to 4 frames, so the next deed falls into whatever this one has set off;
    // otherwise 6 to 60, in steps of six.
    game.frames(below(3) == 0 ? 1 + below(4) : 6 * (1 + below(10)));
}

void Monkey::findWayHome() {
    // For what the sensible player does not know: a raised hammer, a tip, a dialog within a level.
    static constexpr void (Monkey::*kWaysOut[])() = {&Monkey::back, &Monkey::pressButton, &Monkey::tap};
    trace("going home");
    // The finger may still be down from an earlier step, and a held touch could get in the way of
    // the player's own.
    liftRestingFinger();
    // The sensible player would ask for the same silent video again and again.
    game.setPhone("video", "");
    player.playsLevelsOut = false;
    for (int acts = 0; acts < kMostActsOnTheWayHome; ++acts) {
        if (isClearAtHome()) return;
        if (isTracing()) trace(whereabouts());
        // Tested before the random ways out, one of which presses buttons blindly. If the offer's
        // button cannot be pressed, the branches below get their turn.
        if (Game::find<QuitGameAlert>()) {
            leaveQuitDialog();
        } else if (isOnTop<LastChanceAlert>() && player.press(onScreen::findButton("Common.Yes"))) {
            // The back key would only lead to the offer again.
            game.seconds(0.5);
        } else if (below(4) == 0) {
            (this->*anyOf(kWaysOut))();
        } else {
            player.act();
        }
    }
    // Reached only when all acts are used up without a clear home.
    ADD_FAILURE() << "This screen cannot be left. " << onScreen::describe();
}

Vec2 Monkey::anywhere() {
    const Size window = Director::sharedInstance()->getWindowSize();
    // In thousandths of the window, from 0 to 0.999, so the far edges are not hit: a roll of 250
    // in a width of 800 gives 200. The braces fix the order of the two rolls, x before y.
    return {window.width * below(1000) / 1000, window.height * below(1000) / 1000};
}

// Mostly one of the dialog on top.
Vec2 Monkey::anyButton() {
    std::vector<MenuItem*> buttons = onScreen::buttons();
    // Four times in five only the dialog's own buttons remain; otherwise those beneath it may be
    // chosen too, which should not respond.
    if (const Node* dialog = Game::find<quarn2d::QNAlertBase>(); dialog && below(5) != 0) {
        std::erase_if(buttons, [dialog](const Node* button) { return !onScreen::isWithin(button, dialog); });
    }
    if (buttons.empty()) return anywhere();
    MenuItem* button = anyOf(buttons);
    trace("  " + onScreen::describe(button));
    return Game::middleOf(button);
}

Vec2 Monkey::anyThing() {
    // Under a dialog it is a button in any case, and otherwise half the time. The rest goes to a
    // cell if there is a board, or else to something on the map.
    if (Game::find<quarn2d::QNAlertBase>() || below(2) == 0) return anyButton();
    if (bot.page()) return bot.page()->getTileWorldPosition(bot.randomCell());
    const std::vector<MergeTouchNode*> things = thingsOnMap();
    return things.empty() ? anyButton() : Game::middleOf(anyOf(things));
}

void Monkey::pressButton() {
    // With the keyboard open, half the time a word is typed instead of a button pressed.
    if (Keyboard::isOpen() && below(2) == 0) return game.type(anyOf(kWords));
    game.tapAt(anyButton());
}

// While something is held, something else happens, in the frame of its release or just before.
void Monkey::fumble() {
    const Vec2 place = anyThing();
    game.press(place);
    // The first touch is still down here, and each case has to end it once: by a lift, or by the
    // cancellation in case 1. Cases 3 and 4 share the default, so two fingers come twice as often
    // as each of the others.
    switch (below(5)) {
    case 0:
        GameView::pressBack();
        GameView::releaseBack();
        return game.lift();
    case 1:
        GameView::touch(GameView::Touch::Cancelled, 0, 0, 0);
        return game.frames(1);
    case 2:
        game.lift();
        return game.tapAt(place);
    default:
        game.press(anyThing(), 1);
        // Either finger may go first: 0 then 1, or 1 then 0.
        const int first = below(2);
        game.lift(first);
        game.lift(1 - first);
    }
}

void Monkey::playOn() {
    player.playsLevelsOut = below(4) != 0;
    player.act();
}

void Monkey::touchScene() {
    if (bot.page()) return touchBoard();
    Game::find<MainMapLayer>() ? touchMap() : pressButton();
}

// One time in twenty, during play and without a guide, all moves but one are spent beforehand, so
// the tap or swap below may use up the last.
void Monkey::touchBoard() {
    // Left to itself it would hardly ever run out of moves.
    if (below(20) == 0 && bot.play()->getStatus() == GameStatus::Playing && !bot.scene()->getLevelGuide()) {
        while (bot.play()->getMoves() > 1) bot.play()->moveOneStep(true);
    }
    const TilePos cell = bot.randomCell();
    below(3) == 0 ? bot.tap(cell) : bot.swap(cell, cell.step(anyOf(kTileSides)));
}

// Mostly from an item to its like, for that is where things happen.
void Monkey::touchMap() {
    std::vector<MergeTouchNode*> things = thingsOnMap();
    // Items all stay in the choice; each other thing stays with one chance in ten.
    std::erase_if(things,
                  [&](MergeTouchNode* thing) { return !dynamic_cast<MergeItemNode*>(thing) && below(10) != 0; });
    if (things.empty()) return drag();

    const MergeTouchNode* first = anyOf(things);
    const auto* item = dynamic_cast<const MergeItemNode*>(first);
    if (!item) return game.tapAt(Game::middleOf(first));
    const Vec2 from = item->getCenterWorldPosition();
    if (below(3) == 0) return game.tapAt(from);
    // Leaves the other nodes that hold the same item as the chosen one. If there are none, the
    // drag ends anywhere.
    std::erase_if(things, [&](MergeTouchNode* thing) {
        const auto* other = dynamic_cast<MergeItemNode*>(thing);
        return !other || other == item || !other->getItem()->isSameItem(item->getItem());
    });
    game.drag(from, things.empty() ? anywhere() : Game::middleOf(anyOf(things)));
}

void Monkey::tap() { game.tapAt(anywhere()); }

void Monkey::drag() {
    // Drawn on a line of its own, because the order in which arguments are evaluated is not fixed
    // and the same seed could then drag the other way.
    const Vec2 from = anywhere();
    game.drag(from, anywhere());
}

void Monkey::pinch() {
    // Both fingers are down before either moves, or the game would see two drags in a row and no
    // pinch.
    for (int finger : {0, 1}) game.press(anywhere(), finger);
    for (int finger : {0, 1}) game.move(anywhere(), finger);
    game.frames(2);
    for (int finger : {0, 1}) game.lift(finger);
}

// It stays down during the next steps, on a button or wherever it has slid.
void Monkey::restFinger() {
    // There is one number for the resting finger, so an earlier touch has to end before it is
    // pressed again.
    liftRestingFinger();
    const bool onButton = below(2) == 0;
    game.press(onButton ? anyButton() : anywhere(), kRestingFinger);
    if (!onButton) game.move(anywhere(), kRestingFinger);
    isFingerResting = true;
}

void Monkey::liftRestingFinger() {
    // Clears the flag and lifts only if it was set, so this may be called at any time.
    if (std::exchange(isFingerResting, false)) game.lift(kRestingFinger);
}

void Monkey::back() { game.pressBack(); }

// Its other button ends the program.
void Monkey::leaveQuitDialog() {
    game.pressBack();
    game.seconds(0.5);
}

void Monkey::glanceAway() { game.stayAway(below(120)); }

void Monkey::stayAway() { game.stayAway(hours(below(72))); }

// Back or forth by up to three days or a year, or right again; now and then the phone has been switched off meanwhile.
void Monkey::setClock() {
    // All three are worked out and one is picked. below(145) - 72 runs from -72 to 72 hours, and
    // below(3) - 1 gives a year back, none or a year ahead. The error is added to the server's
    // time and not to the phone's, so repeated changes do not add up.
    const double errors[] = {0, hours(below(145) - 72), days(365 * (below(3) - 1))};
    game.enterBackground();
    game.clock.setWallSeconds(game.clock.getServerSeconds() + anyOf(errors));
    if (below(4) == 0) game.clock.setBootSeconds(below(100));
    game.enterForeground();
}

// Offline goes back online for certain and without a roll; online goes offline half the time.
void Monkey::switchNetwork() { game.clock.setOffline(!game.clock.isOffline() && below(2) == 0); }

void Monkey::upsetPhone() {
    const Mood& mood = anyOf(kMoods);
    trace(std::string("  ") + mood.property + " = " + mood.value);
    game.setPhone(mood.property, mood.value);
}

// All that was on screen is there again.
void Monkey::loseContext() {
    // No time may be let pass between the two pictures, or whatever moves on screen would count as
    // lost.
    const Picture before = game.draw("Monkey.BeforeLoss");
    game.loseContext();
    EXPECT_EQ(differingPixels(before, game.draw("Monkey.AfterLoss")), 0) << whereabouts();
}

void Monkey::quit() {
    game.quit();
    startAgain();
}

void Monkey::kill() {
    game.kill();
    startAgain();
}

void Monkey::startAgain() {
    // The touch ended with the program, so the flag is cleared without a lift, which the next run
    // would get for a finger it never saw.
    isFingerResting = false;
    // Has to come before the start, while the files are still as the ended run left them.
    expectSavesReadable(game);
    game.start();
}

/*
 * Plays the game for a test frame by frame: it passes time, sends touches and keys through
 * GameView, and looks at the scene to decide when to go on. Waits are built on until(), which
 * steps frames(), and a tap by name waits before it presses. A wait that runs out or a tap that
 * misses ends in fail(), which throws. Each run lies between switchOn() and switchOff(), and
 * prepare() uses the same pair without a single frame, to change the saves before a launch.
 */
#include "tests/support/Game.h"

#include "data/DataManager.h"
#include "desktop/GameView.h"
#include "desktop/Keyboard.h"
#include "desktop/OffscreenSurface.h"
#include "desktop/PhoneSettings.h"
#include "engine/app/Missing.h"
#include "engine/controls/Menu.h"
#include "engine/events/EventDispatcher.h"
#include "engine/java/Java.h"
#include "engine/render/Graphics.h"
#include "engine/render/Texture.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "engine/scene/View.h"
#include "engine/text/GlyphPages.h"
#include "framework/presentation/dialogs/QNAlertBase.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "tests/support/Trial.h"
#include "tests/support/Watchdog.h"
#include "tests/support/pictures/Screen.h"

#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <set>

namespace fs = std::filesystem;
using quarn2d::QNAlertBase;

namespace {

constexpr double kFrame = 1.0 / 60;

Director& director() { return *Director::sharedInstance(); }

// Rounds to the nearest frame: 0.2 seconds are 12 frames, and less than half a frame is none.
int framesIn(double time) { return static_cast<int>(std::lround(time / kFrame)); }

// Turns design units counted from the bottom into pixels counted from the top. With a scale of 2,
// no viewport offset and a frame 720 high, the place (100, 50) is sent as (200, 620).
void touch(GameView::Touch kind, int finger, const Vec2& place) {
    const View& view = *director().getView();
    const Vec2 pixel = view.getViewport().origin + Vec2(place.x * view.getScaleX(), place.y * view.getScaleY());
    GameView::touch(kind, finger, pixel.x, view.getFrameSize().height - pixel.y);
}

// Whether the finger that has just come down on a node has got through to it.
bool hasReached(Node* node, const std::vector<Node*>& claimants) {
    // The menu must hold this very button as pressed, since a neighbour in the same menu may have
    // taken the touch. The cast relies on a button's parent being a Menu.
    if (const MenuItem* button = onScreen::buttonOf(node)) {
        return static_cast<Menu*>(button->getParent())->getPressedItem() == button;
    }
    // For any other node only a dialog that does not contain it counts as a cover, so a touch that
    // nobody claims passes too.
    return std::ranges::none_of(claimants, [node](Node* claimant) {
        return dynamic_cast<QNAlertBase*>(claimant) && !onScreen::isWithin(node, claimant);
    });
}

// A delivered pack is a link, and stays one.
void replaceFolder(const fs::path& target, const fs::path& source) {
    fs::remove_all(target);
    fs::copy(source, target, fs::copy_options::recursive | fs::copy_options::copy_symlinks);
}

}

struct Game::State {
    std::string saves;
    bool launched = false;
    std::unique_ptr<OffscreenSurface> surface;
    // The last place of each finger, which lift() needs because it is given none.
    std::map<int, Vec2> fingers;
    std::set<std::string> missing;
    std::vector<std::string> allowedMissing;
    Watchdog watchdog;
    // Counted as the state is made, before the game is first switched on, so the destructor can
    // tell leaked nodes from those that were there already.
    int nodesBefore = Node::getLiveCount();

    // An allowed part matches anywhere in an entry, so a short one may excuse more than was meant.
    void complainOfMissing() {
        for (const std::string& part : allowedMissing) {
            std::erase_if(missing, [&](const std::string& what) { return what.find(part) != std::string::npos; });
        }
        std::string list;
        for (const std::string& what : missing) list += "\n  " + what;
        if (!list.empty()) ADD_FAILURE() << "The game has asked for what the sample lacks:" << list;
    }
};

Game::Game(std::string_view date) : clock(date), state(std::make_unique<State>()) {
    state->saves = sandbox.path() + "saves";
    // There is no such driver: sounds are looked for, but neither decoded nor played in real time.
    setenv("SDL_AUDIODRIVER", "none", 1);
    // Needs the saves folder set above, which it hands to the phone.
    setUpPhone();
    setMissingListener([this](const std::string& what) { state->missing.insert(what); });
}

Game::~Game() {
    // Switching off comes first, so that what is missed during the teardown is still recorded and
    // the scene's nodes are gone before they are counted. The listener has to go before the state
    // does, since it writes there.
    if (state->launched) switchOff();
    setMissingListener(nullptr);
    takePhoneLines();
    PhoneSettings::clear();
    unsetenv("SDL_AUDIODRIVER");
    state->complainOfMissing();
    EXPECT_LE(Node::getLiveCount(), state->nodesBefore) << "Nodes have outlived the game.";
}

void Game::setUpPhone() {
    PhoneSettings::setSavesFolder(state->saves);
    PhoneSettings::setLanguage("en");
    setPhone("terminal", "keep");
    screenSize = screenOfRound().size;
    setPhone("insets", screenOfRound().cutOut);
}

void Game::switchOn() {
    // Only launch() sets the flag, so this stops a second launch, or a prepare(), during a run.
    if (state->launched) throw std::logic_error("the game is running already");
    state->watchdog.reset();
    GameView::load();
    director().setFixedStep(kFrame);
    director().setDrawingFrames(false);
}

void Game::switchOff() {
    GameView::destroyed();
    state->surface = nullptr;
    state->launched = false;
}

void Game::prepare(const std::function<void()>& change) {
    switchOn();
    change();
    DataManager::saveDataManager();
    // The files must be written before the game is switched off, as the next launch reads them.
    DataManager::awaitDisk();
    switchOff();
}

void Game::launch() {
    switchOn();
    state->launched = true;
    GameView::surfaceChanged(static_cast<int>(screenSize.width), static_cast<int>(screenSize.height));
    frames(1);
}

void Game::start(Where where) {
    launch();
    // Keeping the splash alive prevents a new scene from getting its address and being taken for
    // it.
    const RefPtr<Scene> splash = director().getRunningScene();
    until([&] { return director().getRunningScene() != splash && !director().getTransition(); }, "the first scene",
          where);
}

void Game::quit() {
    enterBackground();
    switchOff();
}

// Scenes that are torn down may save, which those of a killed process do not.
void Game::kill() {
    // Writes already under way are finished first, so that the copy is whole. The copy then
    // replaces whatever the teardown has written.
    DataManager::awaitDisk();
    const std::string left = sandbox.path() + "left";
    replaceFolder(left, state->saves);
    switchOff();
    replaceFolder(state->saves, left);
}

void Game::restart(Where where) {
    quit();
    start(where);
}

void Game::startOver() {
    if (state->launched) switchOff();
    sandbox.removeSaves();
    clock.rewind();
    takePhoneLines();
    // Clears the saves folder and language as well, so setUpPhone() has to follow.
    PhoneSettings::clear();
    setUpPhone();
}

void Game::frames(int count) {
    for (int i = 0; i < count; i++) {
        GameView::passTime(kFrame);
        GameView::drawFrame();
        // This failure does not throw, so the remaining frames still run.
        if (const std::string holder = state->watchdog.pass(kFrame); !holder.empty())
            ADD_FAILURE() << "The player is stuck: nothing can be tapped because of " << holder << ".\n"
                          << onScreen::describe();
    }
}

void Game::seconds(double time) { frames(framesIn(time)); }

void Game::enterBackground() { GameView::setInForeground(false); }

void Game::enterForeground() { GameView::setInForeground(true); }

void Game::stayAway(double time) {
    enterBackground();
    // The clock is moved by hand here, since no frames run while the game is away, and the whole
    // absence passes in one step.
    clock.pass(time);
    GameView::passTime(time);
    enterForeground();
    frames(1);
}

void Game::until(const std::function<bool()>& condition, const std::string& what, Where where) {
    // The condition is tried before the first frame and once more after the last. A patience of 60
    // allows 3600 frames, and a condition that already holds costs none.
    for (int left = framesIn(patience); !condition(); left--) {
        if (left == 0) fail("Waited in vain for " + what + '.', where);
        frames(1);
    }
}

void Game::fail(const std::string& complaint, Where where) {
    const std::string holder = Watchdog::whatHolds();
    const std::string message =
        complaint + (holder.empty() ? "" : " The player is held by " + holder + '.') + '\n' + onScreen::describe();
    const int line = static_cast<int>(where.line());
    ADD_FAILURE_AT(where.file_name(), line) << message;
    // The failure is recorded above with its message; this exception only ends the test, and
    // GoogleTest does not report it again.
    throw testing::AssertionException({testing::TestPartResult::kFatalFailure, where.file_name(), line, ""});
}

bool Game::hasArrived(const Node* node) {
    if (!node || director().getTransition()) return false;
    // Climbs to the root, because a node stands still only when no dialog around it is opening or
    // closing.
    for (; node; node = node->getParent()) {
        const auto* dialog = dynamic_cast<const QNAlertBase*>(node);
        if (dialog && (dialog->isShowing() || dialog->isDismissing())) return false;
    }
    return true;
}

testing::AssertionResult Game::shows(const std::string& name) {
    if (onScreen::find(name)) return testing::AssertionSuccess();
    return testing::AssertionFailure() << onScreen::describe();
}

Node* Game::await(const std::string& name, Where where) {
    until([&] { return hasArrived(onScreen::find(name)); }, '"' + name + '"', where);
    return onScreen::find(name);
}

void Game::tap(const std::string& name, Where where) {
    // The button is looked up anew in every frame, as another one may have become the top-most.
    auto isReady = [&] {
        const MenuItem* button = onScreen::findButton(name);
        return hasArrived(button) && onScreen::isOn(button);
    };
    until(isReady, "the button \"" + name + '"', where);
    tap(onScreen::findButton(name), where);
}

void Game::tap(Node* node, Where where) {
    if (!node) fail("There is nothing to tap.", where);
    // The press below runs a frame that may remove the node, so it is held until the tap is over.
    const RefPtr<Node> kept = node;
    const std::string name = onScreen::describe(node);
    const Vec2 place = middleOf(node);
    const MenuItem* button = onScreen::buttonOf(node);
    const bool isInWindow = Rect(Vec2(), director().getWindowSize()).contains(place);
    if (!node->isRunning() || !node->isShown() || !isInWindow) fail(name + " is out of sight.", where);
    if (button ? !onScreen::isOn(button) : !director().getEventDispatcher()->isEnabled())
        fail(name + " is off.", where);

    press(place);
    // Asked while the finger is still down, between press() and lift().
    const std::vector<Node*> claimants = director().getEventDispatcher()->getClaimants(0);
    if (!hasReached(node, claimants)) {
        // Only a button can get here without claimants, since hasReached() lets other nodes
        // through in that case.
        fail(claimants.empty() ? name + " takes no touch in its middle."
                               : name + " is covered by " + onScreen::describe(claimants.back()) + '.',
             where);
    }
    lift();
}

void Game::tapAt(const Vec2& place) {
    press(place);
    lift();
}

void Game::drag(const Vec2& from, const Vec2& to, double time) {
    // At least one move is made, however short the time. The usual 0.2 seconds give 12 moves, the
    // last exactly at the end, and 14 frames with the press and the lift.
    const int steps = std::max(framesIn(time), 1);
    press(from);
    for (int step = 1; step <= steps; step++) move(from + (to - from) * (static_cast<float>(step) / steps));
    lift();
}

void Game::press(const Vec2& place, int finger) {
    touch(GameView::Touch::Began, finger, state->fingers[finger] = place);
    frames(1);
}

void Game::move(const Vec2& place, int finger) {
    touch(GameView::Touch::Moved, finger, state->fingers[finger] = place);
    frames(1);
}

void Game::lift(int finger) {
    touch(GameView::Touch::Ended, finger, state->fingers[finger]);
    frames(1);
}

Vec2 Game::middleOf(const Node* node) { return node->toWorld(Vec2(node->getContentSize()) / 2); }

void Game::pressBack() {
    GameView::pressBack();
    GameView::releaseBack();
    frames(1);
}

void Game::type(const std::string& text) {
    EXPECT_TRUE(Keyboard::isOpen());
    Keyboard::type(text);
    Keyboard::close(true);
    frames(1);
}

// Most tests never draw, so the surface comes with the first picture, as one comes back on a phone.
Picture Game::draw(const std::string& name) {
    drawFrame();
    return capturePicture(director().getView()->getFrameSize(), name);
}

void Game::loseContext() {
    // A game that has not drawn yet has no context to lose. Without a surface, drawFrame() then
    // makes a new one.
    if (state->surface) Graphics::contextLost();
    state->surface = nullptr;
    drawFrame();
}

void Game::drawFrame() {
    const Size pixels = director().getView()->getFrameSize();
    // True for the first picture of a run and after loseContext(). The game is told of the new
    // surface before anything is drawn on it.
    if (!state->surface) {
        state->surface =
            std::make_unique<OffscreenSurface>(static_cast<int>(pixels.width), static_cast<int>(pixels.height));
        GameView::surfaceCreated();
    }
    director().draw();
}

void Game::setPhone(const std::string& property, const std::string& value) { PhoneSettings::set(property, value); }

std::vector<std::string> Game::takePhoneLines() {
    return Java::call<std::vector<std::string>>("Phone/Terminal", "take", "()[Ljava/lang/String;");
}

void Game::allowMissing(const std::string& part) { state->allowedMissing.push_back(part); }

Game::Census Game::census() {
    // What has just been removed lives until its frame ends.
    frames(1);
    // The pages of glyphs outlive the game, and any new letter may begin another.
    return {Node::getLiveCount(), Texture::getLiveCount() - GlyphPages::getCount()};
}

std::ostream& operator<<(std::ostream& out, const Game::Census& census) {
    return out << census.nodes << " nodes and " << census.textures << " textures";
}

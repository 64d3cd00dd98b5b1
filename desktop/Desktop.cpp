/*
 * Runs the game on a computer as the options ask. The constructor settles who plays and where the
 * saves lie, loads the game and opens a window or an off-screen surface. run() then repeats one
 * turn: attend to the player, play the scripted touches, pass the time, draw. The options change
 * on the way: a wanted level can bring in a sample player, and is taken out once it opens. Looking
 * at the saves and writing a sample player are short runs of the game of their own, each ended
 * before the next load.
 */
#include "desktop/Desktop.h"

#include "desktop/GameView.h"
#include "desktop/PhoneSettings.h"
#include "desktop/Picture.h"

#include "app/LoadingTransitionScene.h"
#include "app/SceneParam.h"
#include "app/SplashLayer.h"
#include "data/DataManager.h"
#include "engine/base/Random.h"
#include "engine/scene/Director.h"
#include "puzzle/model/play/GameData.h"

#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>

namespace {

constexpr double kFrameLength = 1.0 / 60;

double now() { return static_cast<double>(SDL_GetPerformanceCounter()) / SDL_GetPerformanceFrequency(); }

void take(const TouchScript::Step& step) {
    using Action = TouchScript::Action;
    using Touch = GameView::Touch;
    switch (step.action) {
    case Action::Down:
        return GameView::touch(Touch::Began, step.finger, step.x, step.y);
    case Action::Move:
        return GameView::touch(Touch::Moved, step.finger, step.x, step.y);
    case Action::Up:
        return GameView::touch(Touch::Ended, step.finger, step.x, step.y);
    case Action::Cancel:
        return GameView::touch(Touch::Cancelled, step.finger, step.x, step.y);
    case Action::Back:
        GameView::pressBack();
        return GameView::releaseBack();
    case Action::Background:
        return GameView::setInForeground(false);
    case Action::Foreground:
        return GameView::setInForeground(true);
    }
}

}

Desktop::Desktop(const Options& wanted)
    : options(wanted),
      clock(wanted.stepping ? PhoneClock::Pace::Frames : PhoneClock::Pace::RealTime,
            wanted.date.value_or(Clock::current().getWallSeconds())) {
    // This may change options.player and options.saves, so it has to come before chooseSaves() and
    // writeSamplePlayer(), which read them.
    if (options.level && !options.player) choosePlayer();
    // Seeding after choosePlayer() keeps its trial load from shifting the random numbers that
    // follow.
    if (options.seed) randomEngine().seed(*options.seed);
    chooseSaves();
    if (!options.touches.empty()) script = TouchScript::read(options.touches);
    // Also turns signals to end the program into the wish to leave.
    SDL_Init(SDL_INIT_EVENTS);
    if (options.player) writeSamplePlayer();
    GameView::load();
    openSurface();
    player = std::make_unique<Player>(window.get());
    if (options.stepping) Director::sharedInstance()->setFixedStep(kFrameLength);
    GameView::surfaceCreated();
    const SDL_Point size = getSize();
    GameView::surfaceChanged(size.x, size.y);
    // Time is counted from here, so that loading does not become part of the first frame.
    lastTurn = now();
}

Desktop::~Desktop() {
    // The game ends first, while the surface it draws on still exists. SDL quits after the objects
    // that use it, and the scratch folder goes last.
    GameView::setInForeground(false);
    GameView::destroyed();
    player.reset();
    window.reset();
    offscreen.reset();
    SDL_Quit();
    std::error_code ignored;
    if (!scratchFolder.empty()) std::filesystem::remove_all(scratchFolder, ignored);
}

// A level that is not the player's next one is left to a sample player who has just come to it.
void Desktop::choosePlayer() {
    if (!options.saves.empty()) PhoneSettings::setSavesFolder(options.saves);
    GameView::load();
    const bool isNext = savedLevel() == *options.level;
    GameView::destroyed();
    if (isNext) return;
    options.player = SamplePlayer::Newcomer;
    std::error_code ignored;
    // Forgetting the folder makes chooseSaves() create a scratch one. On an error is_empty()
    // yields false, so a folder that does not exist is forgotten as well.
    if (!std::filesystem::is_empty(options.saves, ignored)) options.saves.clear();
}

// A sample player never takes the place of somebody's progress.
void Desktop::chooseSaves() {
    namespace fs = std::filesystem;
    std::string folder = options.saves;
    if (options.player && folder.empty()) {
        folder = fs::temp_directory_path() / "oakhallow-XXXXXX";
        // mkdtemp() writes the real name over the X's, so folder is right from here on.
        if (!mkdtemp(folder.data())) throw std::runtime_error("cannot make the folder " + folder);
        scratchFolder = folder;
    }
    if (options.player && fs::exists(folder) && !fs::is_empty(folder))
        throw std::runtime_error(folder + " holds files already; a sample player needs a new folder");
    if (!folder.empty()) PhoneSettings::setSavesFolder(folder);
}

// As a run of the game before this one.
void Desktop::writeSamplePlayer() {
    GameView::load();
    sample::become(*options.player, options.level.value_or(0));
    DataManager::saveDataManager();
    GameView::destroyed();
}

void Desktop::openSurface() {
    const ContextAttributes attributes = GameView::getContextAttributes();
    if (!options.offscreen) {
        try {
            // A window that cannot be opened is no reason to stop: the error is printed and the
            // off-screen surface takes its place.
            window = std::make_unique<Window>(options.width, options.height, attributes);
            return;
        } catch (const std::runtime_error& error) {
            std::fprintf(stderr, "Running off-screen, since there is %s\n", error.what());
        }
    }
    offscreen = std::make_unique<OffscreenSurface>(options.width, options.height, attributes);
    // Who cannot see the game does not want to hear it either, unless told otherwise.
    setenv("SDL_AUDIODRIVER", "dummy", 0);
}

void Desktop::run() {
    for (int frame = 1; !isOver(frame);) {
        player->attend();
        if (options.level) openLevelAfterSplash();
        playScript(frame);
        GameView::passTime(measure());
        // A stopped director draws nothing, yet its frames must count, or the script would never
        // reach the step that brings the game back to the foreground. Otherwise a turn without a
        // drawing keeps its number.
        if (GameView::drawFrame() || Director::sharedInstance()->isStopped()) {
            finishFrame(frame++);
        } else {
            SDL_Delay(1);
        }
    }
}

// The splash loads all that a level needs. The home after it stays in the dark: its greetings would only flash up.
void Desktop::openLevelAfterSplash() {
    Director* director = Director::sharedInstance();
    Scene* scene = director->getRunningScene();
    if (!scene || dynamic_cast<SplashLayer*>(scene->getChildren().front())) return;
    scene->setVisible(false);
    // A transition has to end first; run() comes back here on each turn until then.
    if (director->getTransition()) return;
    // The exchange empties options.level, so the level is opened just once.
    GameData* play = GameData::create(*std::exchange(options.level, std::nullopt), nullptr);
    director->replaceScene(LoadingTransitionScene::create(SceneParamPuzzle::create(play)));
}

bool Desktop::isOver(int frame) const {
    return player->hasLeft() || Director::sharedInstance()->isEnded() || (options.frames && frame > options.frames);
}

void Desktop::playScript(int frame) {
    for (const TouchScript::Step& step : script.take(frame)) take(step);
}

void Desktop::finishFrame(int frame) {
    // The picture is read before the frame is handed on by show() or finishFrame().
    if (auto picture = options.pictures.find(frame); picture != options.pictures.end()) {
        const SDL_Point size = getSize();
        if (!Picture::capture(size.x, size.y).save(picture->second))
            throw std::runtime_error("cannot write " + picture->second);
    }
    if (window && !Director::sharedInstance()->isStopped()) return window->show();
    if (offscreen) offscreen->finishFrame();
    // Nothing but a screen keeps the time.
    const double rest = lastTurn + kFrameLength - now();
    // If 4 ms have gone since measure(), about 12.7 are left, which the cast cuts to 12.
    if (!options.stepping && rest > 0) SDL_Delay(static_cast<Uint32>(rest * 1000));
}

SDL_Point Desktop::getSize() const { return window ? window->getSize() : SDL_Point{options.width, options.height}; }

double Desktop::measure() {
    // A fixed length makes stepped runs independent of the machine's speed. In real time each call
    // also moves lastTurn, so a second call in the same turn would get next to nothing.
    if (options.stepping) return kFrameLength;
    const double turn = now();
    const double passed = turn - lastTurn;
    lastTurn = turn;
    return passed;
}

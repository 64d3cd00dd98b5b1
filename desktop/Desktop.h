#pragma once

#include "desktop/OffscreenSurface.h"
#include "desktop/Options.h"
#include "desktop/PhoneClock.h"
#include "desktop/Player.h"
#include "desktop/TouchScript.h"
#include "desktop/Window.h"

#include <memory>

// Owns the surface and runs the game on it, frame by frame, as a phone would.
class Desktop {
public:
    // Throws std::runtime_error, as everything here does that cannot go on.
    explicit Desktop(const Options& wanted);
    ~Desktop();

    // Until the frames asked for are done, the player leaves or the game ends.
    void run();

private:
    void choosePlayer();
    void chooseSaves();
    void writeSamplePlayer();
    void openSurface();
    void openLevelAfterSplash();
    bool isOver(int frame) const;
    void playScript(int frame);
    void finishFrame(int frame);
    SDL_Point getSize() const;
    // The seconds since the last call, or a frame's length when every frame counts the same.
    double measure();

    Options options;
    // Of a sample player whose files nobody wants to keep.
    std::string scratchFolder;
    PhoneClock clock;
    TouchScript script;
    std::unique_ptr<Window> window;
    std::unique_ptr<OffscreenSurface> offscreen;
    std::unique_ptr<Player> player;
    double lastTurn = 0;
};

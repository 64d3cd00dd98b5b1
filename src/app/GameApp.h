#pragma once

#include "engine/app/Application.h"

// Where the platform enters the game: it sets the engine up for this device, hands over to the splash, and saves when
// the player leaves.
class GameApp : public Application {
public:
    ~GameApp() override;

    bool applicationDidFinishLaunching() override;
    void applicationDidEnterBackground() override;
    void applicationWillEnterForeground() override;

    // For platforms on which the game can lose the player's attention while it stays on screen.
    void applicationWillResignActive();
    void applicationDidBecomeActive();

    static void scheduleNotifications();

private:
    static void setSupportLanguage();
    static void setSupportResolutions();
    static void fitResolution();
};

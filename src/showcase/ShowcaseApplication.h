#pragma once

#include "engine/app/Application.h"

// Shows the engine at work until the game has a scene of its own.
class ShowcaseApplication : public Application {
public:
    bool applicationDidFinishLaunching() override;
    void applicationDidEnterBackground() override;
    void applicationWillEnterForeground() override;

private:
    bool musicWasPlaying = false;
};

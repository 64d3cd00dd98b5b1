#pragma once

#include "engine/app/Application.h"

#include <string>

// The game as the phone's activity sees it: every call goes through the Java class Engine.GameView into the library,
// on the thread that owns the surface.
class GameView {
public:
    enum class Touch { Began, Moved, Ended, Cancelled };

    // Once; it throws std::runtime_error, as `load` does.
    static void startJava();
    // Lets Java load the library and make the application: the first, or the next after one was destroyed.
    static void load();
    static ContextAttributes getContextAttributes();

    static void surfaceCreated();
    static void surfaceChanged(int width, int height);
    // False when there is nothing new to show: the frame came too soon, or the game holds them.
    static bool drawFrame();
    // Lets the phone's services answer; so many seconds have passed for them.
    static void passTime(double seconds);

    static void touch(Touch touch, int finger, float x, float y);
    static void pressBack();
    static void releaseBack();

    // A change that is none does nothing.
    static void setInForeground(bool inForeground);
    static void destroyed();
};

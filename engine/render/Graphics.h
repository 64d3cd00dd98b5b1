#pragma once

#include <functional>

// The GL context of the main thread, or its absence: the engine lays out, animates and answers touches without one, and
// only draws nothing.
//
// Every GL object remembers the context it was made in. Once that is lost its number may belong to another object, so
// it is only forgotten, never deleted.
class Graphics {
public:
    static bool isAvailable();
    // Counts the contexts so far; 0 before the first.
    static unsigned getContext();

    // For the platform. A new context after a lost one rebuilds, in this order: the engine's programs, the game's
    // through the hook, the textures from their files, and the pages of glyphs.
    static void contextCreated();
    static void contextLost();

    // Rebuilds the game's own programs after a lost context.
    static void setProgramHook(std::function<void()> hook);
};

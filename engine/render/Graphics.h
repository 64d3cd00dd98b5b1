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
    // Whether what was made in that context still exists.
    static bool owns(unsigned context) { return isAvailable() && context == getContext(); }

    // For the platform. A new context rebuilds the engine's programs, then the game's through the hook; textures and
    // pages of glyphs follow as they are drawn.
    static void contextCreated();
    static void contextLost();

    // Rebuilds the game's own programs after a lost context. Answers with the former hook.
    static std::function<void()> setProgramHook(std::function<void()> hook);
};

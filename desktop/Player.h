#pragma once

#include "desktop/Window.h"

// The player at the desk, told to the game as one who holds a phone: the mouse is a finger and its wheel a pinch,
// Escape is the back key, and a minimised window is a game in the background.
class Player {
public:
    // Without a window only the wish to leave is heard.
    explicit Player(const Window* window) : window(window) {}

    // Hands on what has happened since the last call.
    void attend();
    bool hasLeft() const { return left; }

private:
    void mouse(const SDL_Event& event);
    void key(const SDL_KeyboardEvent& event);
    void type(const SDL_KeyboardEvent& event);
    void change(const SDL_WindowEvent& event);

    const Window* window = nullptr;
    // In pixels from the top left.
    SDL_FPoint pointer = {};
    bool touching = false;
    bool holdingBack = false;
    bool left = false;
};

#pragma once

#include "engine/app/Application.h"

#include <SDL.h>

// A window with a GL context, current on the thread that makes it.
class Window {
public:
    // Throws std::runtime_error when there is no display, or none with OpenGL ES 2.0.
    Window(int width, int height, const ContextAttributes& attributes);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // In pixels, of which a display can have more than the desktop counts.
    SDL_Point getSize() const;
    SDL_FPoint toPixels(int x, int y) const;
    // Puts the finished frame on the screen.
    void show();

private:
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
};

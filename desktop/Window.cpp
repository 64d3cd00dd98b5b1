/*
 * Opens a desktop window with an OpenGL ES 2.0 context and releases both at the end. The
 * constructor either completes or throws, so the other methods can count on a window and a
 * context. Sizes are reported in drawable pixels, and toPixels brings desktop coordinates to that
 * same scale.
 */
#include "desktop/Window.h"

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace {

constexpr const char* kTitle = "Oakhallow";

void require(bool condition) {
    if (!condition) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
}

// Without one SDL would fall back on surfaces that nobody sees.
bool hasDisplay() { return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY"); }

}

Window::Window(int width, int height, const ContextAttributes& attributes) {
    if (!hasDisplay()) throw std::runtime_error("no display");
    require(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    // SDL reads these attributes when it creates the window and the context, so they must be set
    // before both.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_RED_SIZE, attributes.red);
    SDL_GL_SetAttribute(SDL_GL_GREEN_SIZE, attributes.green);
    SDL_GL_SetAttribute(SDL_GL_BLUE_SIZE, attributes.blue);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, attributes.alpha);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, attributes.depth);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, attributes.stencil);
    window = SDL_CreateWindow(kTitle, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                              SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    require(window);
    context = SDL_GL_CreateContext(window);
    // The destructor does not run when the constructor throws, so the window has to be released
    // here.
    if (!context) SDL_DestroyWindow(window);
    require(context);
    // Makes show wait for the display's refresh where the driver supports it.
    SDL_GL_SetSwapInterval(1);
}

Window::~Window() {
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(window);
}

SDL_Point Window::getSize() const {
    SDL_Point size = {};
    SDL_GL_GetDrawableSize(window, &size.x, &size.y);
    return size;
}

// Scales each axis by pixels per desktop unit: in a window of 800 by 600 units with 1600 by 1200
// pixels, (100, 50) becomes (200, 100). The cast keeps the division from cutting off fractions.
SDL_FPoint Window::toPixels(int x, int y) const {
    const SDL_Point pixels = getSize();
    SDL_Point units = {};
    SDL_GetWindowSize(window, &units.x, &units.y);
    return {static_cast<float>(x) * pixels.x / units.x, static_cast<float>(y) * pixels.y / units.y};
}

void Window::show() { SDL_GL_SwapWindow(window); }

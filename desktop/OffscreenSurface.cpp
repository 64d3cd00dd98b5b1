/*
 * Opens Mesa's surfaceless display through EGL, chooses a configuration and makes a pbuffer and an
 * OpenGL ES 2 context current. The steps build on each other's handles, so their order is fixed,
 * and the first that fails throws with its own reason.
 */
#include "desktop/OffscreenSurface.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES2/gl2.h>

#include <stdexcept>

namespace {

void require(bool condition, const char* what) {
    if (!condition) throw std::runtime_error(std::string("no off-screen surface: ") + what);
}

}

OffscreenSurface::OffscreenSurface(int width, int height, const ContextAttributes& attributes) {
    display = eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
    require(display && eglInitialize(display, nullptr, nullptr), "no display");
    require(eglBindAPI(EGL_OPENGL_ES_API), "no OpenGL ES");

    // EGL takes the colour, depth and stencil sizes as minimums, so the configuration found may
    // have more bits than were asked for.
    const EGLint wanted[] = {
        EGL_SURFACE_TYPE, EGL_PBUFFER_BIT,  EGL_RENDERABLE_TYPE, EGL_OPENGL_ES2_BIT, EGL_RED_SIZE,   attributes.red,
        EGL_GREEN_SIZE,   attributes.green, EGL_BLUE_SIZE,       attributes.blue,    EGL_ALPHA_SIZE, attributes.alpha,
        EGL_DEPTH_SIZE,   attributes.depth, EGL_STENCIL_SIZE,    attributes.stencil, EGL_NONE};
    EGLConfig config = nullptr;
    EGLint found = 0;
    // The call succeeds even when nothing matches, so the count has to be checked as well.
    require(eglChooseConfig(display, wanted, &config, 1, &found) && found == 1, "no fitting configuration");

    const EGLint size[] = {EGL_WIDTH, width, EGL_HEIGHT, height, EGL_NONE};
    surface = eglCreatePbufferSurface(display, config, size);
    require(surface, "no surface of this size");
    const EGLint version[] = {EGL_CONTEXT_CLIENT_VERSION, 2, EGL_NONE};
    context = eglCreateContext(display, config, EGL_NO_CONTEXT, version);
    require(context && eglMakeCurrent(display, surface, surface, context), "no context");
}

void OffscreenSurface::finishFrame() { glFinish(); }

OffscreenSurface::~OffscreenSurface() {
    // EGL puts off destroying a context or surface while it is current, so both are let go first.
    eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    eglDestroyContext(display, context);
    eglDestroySurface(display, surface);
    // The display stays initialised: others may use it, and the process has only the one.
}

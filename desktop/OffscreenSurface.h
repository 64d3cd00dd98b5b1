#pragma once

#include "engine/app/Application.h"

// A GL context with a surface that nobody sees, current on the thread that makes it.
class OffscreenSurface {
public:
    // Throws std::runtime_error when the machine has no OpenGL ES 2.0.
    OffscreenSurface(int width, int height, const ContextAttributes& attributes = {});
    ~OffscreenSurface();
    OffscreenSurface(const OffscreenSurface&) = delete;
    OffscreenSurface& operator=(const OffscreenSurface&) = delete;

    // Waits until the frame is drawn. Without that the driver heaps up frames, and hundreds of megabytes for them.
    void finishFrame();

private:
    void* display = nullptr;
    void* surface = nullptr;
    void* context = nullptr;
};

/*
 * Fits the design area into the surface and converts between design units and pixels. Setting
 * either size goes through fitDesignArea, which derives the scale and viewport that
 * pointFromPixels and setScissorRect then rely on.
 */
#include "engine/scene/View.h"

#include "engine/render/Graphics.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cmath>

bool View::init(const std::string& newName, const Size& newFrameSize) {
    name = newName;
    designSize = newFrameSize;
    setFrameSize(newFrameSize);
    return true;
}

void View::setFrameSize(const Size& pixels) {
    frameSize = pixels;
    scissorRect = Rect();
    fitDesignArea();
}

void View::setDesignSize(const Size& units) {
    designSize = units;
    fitDesignArea();
}

void View::fitDesignArea() {
    // An empty design size keeps the former scale and viewport, so that nothing is divided by
    // zero.
    if (designSize.width <= 0 || designSize.height <= 0) return;
    // The smaller ratio fits both axes: 1920x1080 pixels for 960x640 units give min(2, 1.6875), so
    // the area is 1620 pixels wide with a bar of 150 on either side.
    scale = std::min(frameSize.width / designSize.width, frameSize.height / designSize.height);
    Size shown = designSize * scale;
    viewport = {(frameSize.width - shown.width) / 2, (frameSize.height - shown.height) / 2, shown.width, shown.height};
}

Vec2 View::pointFromPixels(const Vec2& pixels) const {
    return (Vec2(pixels.x, frameSize.height - pixels.y) - viewport.origin) / scale;
}

void View::setScissorEnabled(bool enabled) {
    scissorEnabled = enabled;
    if (!Graphics::isAvailable()) return;
    if (enabled) {
        glEnable(GL_SCISSOR_TEST);
    } else {
        glDisable(GL_SCISSOR_TEST);
    }
}

void View::setScissorRect(const Rect& rect) {
    scissorRect = rect;
    if (!Graphics::isAvailable()) return;
    // Rounds edges, not sizes, so that rectangles which share an edge in units share it in pixels
    // too.
    auto pixel = [this](float units, float start) { return static_cast<int>(std::lround(units * scale + start)); };
    int left = pixel(rect.minX(), viewport.origin.x);
    int bottom = pixel(rect.minY(), viewport.origin.y);
    int right = pixel(rect.maxX(), viewport.origin.x);
    int top = pixel(rect.maxY(), viewport.origin.y);
    glScissor(left, bottom, std::max(right - left, 0), std::max(top - bottom, 0));
}

void View::contextRecreated() {
    scissorEnabled = false;
    scissorRect = Rect();
}

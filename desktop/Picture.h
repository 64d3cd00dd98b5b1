#pragma once

#include "engine/base/Color.h"

#include <string>
#include <vector>

// What has been drawn on the current surface, to be looked at or probed. Places are pixels from the bottom left.
class Picture {
public:
    static Picture capture(int width, int height);

    int getWidth() const { return width; }
    int getHeight() const { return height; }
    const Color4& at(int x, int y) const { return pixels.at(static_cast<std::size_t>(y) * width + x); }

    // As PNG, opaque: that is how a screen shows it.
    bool save(const std::string& path) const;

private:
    int width = 0;
    int height = 0;
    std::vector<Color4> pixels;
};

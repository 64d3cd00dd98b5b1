#pragma once

#include "engine/base/Color.h"
#include "sample/kit/Shape.h"

#include <cstdint>
#include <vector>

class Key;

// Straight colours, four bytes a pixel, rows from the top.
struct Bitmap {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> bytes;
};

// What becomes of some strokes as a whole.
struct Filter {
    float opacity = 1;
    float saturation = 1;
    // Covers them as far as its alpha says.
    Color4F tint{0, 0, 0, 0};
};

// One step in painting a picture.
struct Stroke {
    enum class Kind {
        // From the first colour at the shape's top to the second at its bottom.
        Fill,
        // The first colour, gone at the reach outside the edge.
        Glow,
        // The first colour along the edge, gone at the reach inside.
        Shade,
        // The first colour on edges that face upwards and the second on those that face down.
        Bevel,
        // The inner strokes, filtered and seen through the shape, whose edge is as soft as the reach.
        Group,
    };

    Kind kind;
    Shape shape;
    Color4F first = {};
    Color4F second = {};
    float reach = 0;
    Filter filter = {};
    std::vector<Stroke> inner = {};
};

// A picture before it has pixels. Listing its strokes costs next to nothing, and their key tells whether the same
// picture was ever painted before, whichever code has asked for it.
struct Picture {
    Size size;
    std::vector<Stroke> strokes;

    Key getKey() const;
    Size getPixels(float pixelsPerUnit) const;
    Bitmap paint(float pixelsPerUnit) const;
};

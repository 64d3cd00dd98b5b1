#pragma once

#include "engine/base/Color.h"
#include "sample/kit/Palette.h"
#include "sample/kit/Shape.h"

#include <cstdint>
#include <vector>

// Straight colours, four bytes a pixel, rows from the top.
struct Bitmap {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> bytes;
};

// What a shape is filled with: one colour, or two that run into each other from its top to its bottom.
struct Paint {
    constexpr Paint(const Color4F& color) : top(color), bottom(color) {}
    constexpr Paint(const Color4F& top, const Color4F& bottom) : top(top), bottom(bottom) {}

    Color4F top;
    Color4F bottom;
};

// A picture to draw on, in design units, at any number of pixels for each of them. The light comes from above.
class Canvas {
public:
    Canvas(const Size& size, float pixelsPerUnit);

    const Size& getSize() const { return size; }

    // Smooth at its edges.
    void fill(const Shape& shape, const Paint& paint);
    // Strongest at the shape's edge and inside, gone at some distance.
    void glow(const Shape& shape, const Color4F& color, float reach);
    // Light on the edges that face upwards and shade on those that face down, up to some depth.
    void bevel(const Shape& shape, float depth, float strength = 1);
    // Where a smooth surface reflects the sky.
    void gloss(const Shape& shape, float strength = 1);

    // The looks that all things share: a soft shadow, a dark rim, and a round, shining body.
    void thing(const Shape& shape, const Tone& tone, float depth);

    Bitmap getBitmap() const;

private:
    // The distance of every pixel; beyond the reach it is only known to be farther away.
    std::vector<float> measure(const Shape& shape, float reach = 0) const;
    Vec2 pointAt(int x, int y) const;
    void fill(const std::vector<float>& distances, const Paint& paint);
    void bevel(const std::vector<float>& distances, float depth, float strength);
    void blend(std::size_t pixel, const Color4F& color, float cover);

    Size size;
    float scale;
    int width;
    int height;
    // Premultiplied.
    std::vector<Color4F> pixels;
};

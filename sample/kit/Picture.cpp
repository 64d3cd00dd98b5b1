/*
 * Turns a list of strokes into pixels. `Picture::paint` hands the strokes to a `Painter`, which
 * for each one measures how far the pixels lie from the shape's edge, turns that distance into
 * cover and lays the colour over what is already there. Colours stay premultiplied until the end,
 * when they are divided by alpha and stored as bytes. A group is painted by a second `Painter` on
 * pixels of its own, then filtered and laid down as one. `getKey` goes through the same strokes
 * without painting them.
 */
#include "sample/kit/Picture.h"

#include "sample/kit/Form.h"

namespace {

// The side of the squares in which pixels far from a shape's edge are measured all at once.
constexpr int kBlock = 8;

float unit(float number) { return std::clamp(number, 0.0f, 1.0f); }

float smooth(float progress) {
    progress = unit(progress);
    return progress * progress * (3 - 2 * progress);
}

Color4F between(const Color4F& from, const Color4F& to, float progress) {
    return {from.r + (to.r - from.r) * progress, from.g + (to.g - from.g) * progress,
            from.b + (to.b - from.b) * progress, from.a + (to.a - from.a) * progress};
}

void addTo(Key& key, const std::vector<Stroke>& strokes) {
    // The count keeps nested lists apart. Without it, a group holding A, followed by B, would add
    // the same values as a group holding both A and B.
    key.add(static_cast<int>(strokes.size()));
    for (const auto& [kind, shape, first, second, reach, filter, inner] : strokes) {
        key.add(static_cast<int>(kind), shape.getForm().key, reach, filter.opacity, filter.saturation);
        for (const Color4F& color : {first, second, filter.tint}) key.add(color.r, color.g, color.b, color.a);
        addTo(key, inner);
    }
}

// Values for a rectangle of pixels, which are counted from the picture's top left.
template <class Value> struct Grid {
    int left;
    int top;
    int right;
    int bottom;
    std::vector<Value> values = {};

    void allocate(const Value& value) { values.assign(static_cast<std::size_t>(right - left) * (bottom - top), value); }
    Value& at(int x, int y) { return values[static_cast<std::size_t>(y - top) * (right - left) + x - left]; }
    // Leaves out the outermost pixels, so that a visitor may look at the neighbours on all sides.
    template <class Visit> void visitInside(Visit visit) {
        for (int y = top + 1; y < bottom - 1; ++y) {
            for (int x = left + 1; x < right - 1; ++x) visit(x, y, at(x, y));
        }
    }
};
// Premultiplied.
using Colors = Grid<Color4F>;
// In pixels, with a border of one pixel around those that count.
using Distances = Grid<float>;

class Painter {
public:
    Painter(const Vec2& middle, float scale, Colors area) : middle(middle), scale(scale), pixels(std::move(area)) {
        pixels.allocate({0, 0, 0, 0});
    }

    Colors& paint(const std::vector<Stroke>& strokes) {
        for (const Stroke& stroke : strokes) paint(stroke);
        return pixels;
    }

private:
    void paint(const Stroke& stroke) {
        // At least one pixel, since the reach is divided by and a stroke without one still needs a
        // smooth edge.
        const float reach = std::max(stroke.reach * scale, 1.0f);
        const bool reachesOut = stroke.kind == Stroke::Kind::Glow;
        Distances distances = measure(stroke.shape, reachesOut ? reach : 1, reachesOut ? 1 : reach);
        if (distances.values.empty()) return;
        switch (stroke.kind) {
        case Stroke::Kind::Fill:
            return fill(distances, stroke);
        case Stroke::Kind::Glow:
            return distances.visitInside([&](int x, int y, float distance) {
                // Inside the shape and on its edge this is 1. Halfway through the reach `smooth`
                // gives 0.5, which squared leaves a cover of 0.25.
                const float strength = smooth(1 - distance / reach);
                blend(x, y, stroke.first, strength * strength);
            });
        case Stroke::Kind::Shade:
            return distances.visitInside([&](int x, int y, float distance) {
                const float strength = smooth(1 + distance / reach);
                blend(x, y, stroke.first, strength * strength * unit(0.5f - distance));
            });
        case Stroke::Kind::Bevel:
            return bevel(distances, stroke, reach);
        case Stroke::Kind::Group:
            return group(distances, stroke, reach);
        }
    }

    // Beyond so many pixels outside and inside of the edge, a distance is only known to be larger.
    Distances measure(const Shape& shape, float outside, float inside) const {
        const Form& form = shape.getForm();
        const Rect box = widened(form.bounds / (1 / scale), outside + 2);
        // Shapes count y upwards from the picture's middle, pixels downwards from its top, so the
        // box's highest y gives the top row.
        Distances distances{std::max(static_cast<int>(middle.x + box.minX()) - 1, pixels.left - 1),
                            std::max(static_cast<int>(middle.y - box.maxY()) - 1, pixels.top - 1),
                            std::min(static_cast<int>(middle.x + box.maxX()) + 1, pixels.right + 1),
                            std::min(static_cast<int>(middle.y - box.minY()) + 1, pixels.bottom + 1)};
        // Fewer than three columns or rows are nothing but border. The grid then stays without
        // values, which tells `paint` to skip the stroke.
        if (distances.right - distances.left < 3 || distances.bottom - distances.top < 3) return distances;
        distances.allocate(0);
        const auto distanceAt = [&](float x, float y) {
            return form.distance(Vec2(x - middle.x, middle.y - y) / scale) * scale;
        };
        for (int top = distances.top; top < distances.bottom; top += kBlock) {
            for (int left = distances.left; left < distances.right; left += kBlock) {
                // No pixel is more than 5.7 from its block's middle. With `outside` at 1 a block
                // counts as far from 9.2 on, so where distances are exact even its nearest pixel
                // is more than 3 away, and one measurement does for up to 64 pixels.
                const float here = distanceAt(left + kBlock / 2.0f, top + kBlock / 2.0f);
                // With room to spare, since some distances are only roughly right.
                const bool isFar = here > 1.2f * outside + kBlock || here < -1.2f * inside - kBlock;
                for (int y = top; y < std::min(top + kBlock, distances.bottom); ++y) {
                    for (int x = left; x < std::min(left + kBlock, distances.right); ++x)
                        distances.at(x, y) = isFar ? here : distanceAt(x + 0.5f, y + 0.5f);
                }
            }
        }
        return distances;
    }

    void blend(int x, int y, const Color4F& color, float cover) {
        if (cover > 0) lay(x, y, Color4F(color.r, color.g, color.b, color.a * cover).premultiplied());
    }

    // Both colours must be premultiplied. What lies below shows through by what the new alpha
    // leaves over.
    void lay(int x, int y, const Color4F& over) {
        Color4F& below = pixels.at(x, y);
        const float rest = 1 - over.a;
        below = {over.r + below.r * rest, over.g + below.g * rest, over.b + below.b * rest, over.a + below.a * rest};
    }

    void fill(Distances& distances, const Stroke& stroke) {
        int top = distances.bottom;
        int bottom = 0;
        // Rows come in order from the top, so the last one seen inside the shape is the bottom.
        // Only rows in the painted area count: a shape that sticks out at the top starts its
        // gradient at the first visible row.
        distances.visitInside([&](int, int y, float distance) {
            if (distance > 0) return;
            top = std::min(top, y);
            bottom = y;
        });
        const float step = 1.0f / std::max(bottom - top, 1);
        distances.visitInside([&](int x, int y, float distance) {
            if (distance < 0.5f)
                blend(x, y, between(stroke.first, stroke.second, unit((y - top) * step)), unit(0.5f - distance));
        });
    }

    void bevel(Distances& distances, const Stroke& stroke, float depth) {
        distances.visitInside([&](int x, int y, float distance) {
            if (distance >= 0.5f || distance <= -depth) return;
            // Half the difference between the rows above and below: about 1 on an edge facing up,
            // -1 on one facing down, and 0 on upright sides, which therefore stay unpainted.
            const float up = (distances.at(x, y - 1) - distances.at(x, y + 1)) / 2;
            blend(x, y, up > 0 ? stroke.first : stroke.second,
                  unit(0.5f - distance) * smooth(1 + distance / depth) * unit(std::abs(up)));
        });
    }

    void group(Distances& distances, const Stroke& stroke, float softness) {
        // Middle and scale are shared, so the inner strokes use the same coordinates as the outer
        // ones. The area is the measured one without its border, exactly the pixels visited below.
        Painter painter(middle, scale,
                        {distances.left + 1, distances.top + 1, distances.right - 1, distances.bottom - 1});
        Colors& inner = painter.paint(stroke.inner);
        distances.visitInside([&](int x, int y, float distance) {
            const float cover = stroke.filter.opacity * smooth((0.5f - distance) / softness);
            lay(x, y, filtered(inner.at(x, y), stroke.filter) * Color4F(cover, cover, cover, cover));
        });
    }

    static Color4F filtered(const Color4F& color, const Filter& filter) {
        // The colour is premultiplied, so its grey is too and fits the unchanged alpha.
        const float grey = 0.35f * color.r + 0.5f * color.g + 0.15f * color.b;
        const Color4F pale = between({grey, grey, grey, color.a}, color, filter.saturation);
        // The tint takes on the pixel's own alpha, so that transparent pixels stay transparent.
        return between(pale, Color4F(filter.tint.r, filter.tint.g, filter.tint.b, color.a).premultiplied(),
                       filter.tint.a);
    }

    Vec2 middle;
    float scale;
    Colors pixels;
};

}

Key Picture::getKey() const {
    Key key("picture", size.width, size.height);
    addTo(key, strokes);
    return key;
}

Size Picture::getPixels(float pixelsPerUnit) const {
    return {std::max(std::round(size.width * pixelsPerUnit), 1.0f),
            std::max(std::round(size.height * pixelsPerUnit), 1.0f)};
}

Bitmap Picture::paint(float pixelsPerUnit) const {
    const Size pixels = getPixels(pixelsPerUnit);
    Bitmap bitmap{static_cast<int>(pixels.width), static_cast<int>(pixels.height), {}};
    Painter painter(Vec2(pixels) / 2, pixelsPerUnit, {0, 0, bitmap.width, bitmap.height});
    const std::vector<Color4F>& colors = painter.paint(strokes).values;
    bitmap.bytes.resize(colors.size() * 4);
    auto byte = bitmap.bytes.begin();
    for (const Color4F& pixel : colors) {
        // Back to straight colours: red 0.25 at alpha 0.5 becomes 0.5. The lower limit avoids
        // dividing by zero where nothing was painted.
        const float straight = 1 / std::max(pixel.a, 1e-6f);
        const Color4 color = Color4F(pixel.r * straight, pixel.g * straight, pixel.b * straight, pixel.a).bytes();
        for (std::uint8_t channel : {color.r, color.g, color.b, color.a}) *byte++ = channel;
    }
    return bitmap;
}

/*
 * Draws shapes into a grid of pixels by their signed distances, which are below 0 inside. The
 * drawing methods measure a shape at the pixel centres, turn the distances into cover or strength,
 * and blend a colour over what is there, so later calls lie on top. Distances are in design units,
 * and the scale makes pixels of them. The colours stay premultiplied until getBitmap divides the
 * alpha out again.
 */
#include "sample/kit/Canvas.h"

#include <algorithm>
#include <cmath>

namespace {

// Within this distance of a shape every pixel counts.
constexpr float kNear = 2;
constexpr float kRim = 1.1f;
constexpr float kShadowReach = 3;
constexpr float kShadowStrength = 0.35f;
constexpr Vec2 kShadowOffset(0, -1.6f);

float smooth(float progress) {
    progress = std::clamp(progress, 0.0f, 1.0f);
    return progress * progress * (3 - 2 * progress);
}

}

Canvas::Canvas(const Size& size, float pixelsPerUnit)
    : size(size),
      scale(pixelsPerUnit),
      width(static_cast<int>(std::ceil(size.width * scale))),
      height(static_cast<int>(std::ceil(size.height * scale))),
      pixels(static_cast<std::size_t>(width) * height, Color4F(0, 0, 0, 0)) {}

// The origin is the middle of the picture and y points up, while rows count down. In 4 by 4 pixels
// at scale 2, the centre of pixel (0, 0) lies at (-0.75, 0.75).
Vec2 Canvas::pointAt(int x, int y) const { return Vec2(x + 0.5f - width / 2.0f, height / 2.0f - y - 0.5f) / scale; }

std::vector<float> Canvas::measure(const Shape& shape, float reach) const {
    std::vector<float> distances(pixels.size());
    auto distance = distances.begin();
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width;) {
            const float here = shape(pointAt(x, y));
            // Half of the way to the shape can be passed over, even where the distance is only roughly right.
            const int same = std::max(static_cast<int>((here - reach - kNear) / 2 * scale), 1);
            // With a distance of 12, no reach and scale 2, (12 - 2) / 2 * 2 = 10 pixels share one
            // value. The last of them is 4.5 units on, so still about 7.5 away.
            const int end = std::min(x + same, width);
            distance = std::fill_n(distance, end - x, here);
            x = end;
        }
    }
    return distances;
}

void Canvas::blend(std::size_t pixel, const Color4F& color, float cover) {
    const float alpha = color.a * cover;
    Color4F& below = pixels[pixel];
    below = {color.r * alpha + below.r * (1 - alpha), color.g * alpha + below.g * (1 - alpha),
             color.b * alpha + below.b * (1 - alpha), alpha + below.a * (1 - alpha)};
}

void Canvas::fill(const Shape& shape, const Paint& paint) { fill(measure(shape), paint); }

void Canvas::fill(const std::vector<float>& distances, const Paint& paint) {
    // The colours run over the rows that the shape takes up, not over the whole canvas. If no
    // pixel centre is inside, top stays below bottom's row and the clamp further down leaves the
    // top colour.
    int top = height;
    int bottom = 0;
    for (std::size_t i = 0; i < distances.size(); ++i) {
        if (distances[i] > 0) continue;
        top = std::min(top, static_cast<int>(i / width));
        bottom = static_cast<int>(i / width);
    }
    for (std::size_t i = 0; i < distances.size(); ++i) {
        // A pixel whose centre is on the edge is half covered; half a pixel farther out it gets
        // nothing, half a pixel farther in everything.
        const float cover = std::clamp(0.5f - distances[i] * scale, 0.0f, 1.0f);
        if (cover <= 0) continue;
        const float progress = (static_cast<float>(i / width) - top) / std::max(bottom - top, 1);
        blend(i, mix(paint.top, paint.bottom, std::clamp(progress, 0.0f, 1.0f)), cover);
    }
}

void Canvas::glow(const Shape& shape, const Color4F& color, float reach) {
    const std::vector<float> distances = measure(shape, reach);
    for (std::size_t i = 0; i < distances.size(); ++i) {
        const float strength = smooth(1 - distances[i] / reach);
        // Squared to fade faster: halfway to the reach a quarter of the colour is left. Inside,
        // the strength is 1.
        if (strength > 0) blend(i, color, strength * strength);
    }
}

void Canvas::bevel(const Shape& shape, float depth, float strength) { bevel(measure(shape), depth, strength); }

void Canvas::bevel(const std::vector<float>& distances, float depth, float strength) {
    // The outermost pixels are left out, as the slope needs the rows above and below.
    for (int y = 1; y < height - 1; ++y) {
        for (int x = 1; x < width - 1; ++x) {
            const std::size_t i = static_cast<std::size_t>(y) * width + x;
            const float cover = std::clamp(0.5f - distances[i] * scale, 0.0f, 1.0f);
            const float nearness = 1 + distances[i] / depth;
            if (cover <= 0 || nearness <= 0) continue;
            // The slope of the distance over two rows: 1 where the edge faces straight up, because
            // the row above is farther out, -1 where it faces down, and 0 at upright edges.
            const float up = std::clamp((distances[i - width] - distances[i + width]) * scale / 2, -1.0f, 1.0f);
            const float amount = strength * cover * smooth(nearness) * std::abs(up);
            blend(i, up > 0 ? palette::kLight : palette::kShade, amount * (up > 0 ? 0.6f : 0.35f));
        }
    }
}

void Canvas::gloss(const Shape& shape, float strength) {
    const std::vector<float> distances = measure(shape);
    // The greatest depth stands for the shape's size, so the gloss keeps its proportions: at a
    // depth of 10 it stays 2.4 inside the edge.
    const float deepest = -*std::min_element(distances.begin(), distances.end());
    const Shape inner = grown(-deepest * 0.24f, shape);
    const Shape sky = at({0, deepest * 1.05f}, ellipse(deepest * 3.2f, deepest * 1.9f));
    fill(overlap(inner, sky), {faded(palette::kLight, 0.62f * strength), faded(palette::kLight, 0.08f * strength)});
}

void Canvas::thing(const Shape& shape, const Tone& tone, float depth) {
    glow(at(kShadowOffset, shape), faded(palette::kShade, kShadowStrength), kShadowReach);
    // The whole shape is filled dark first; the smaller body then covers all but the rim.
    fill(shape, {tone.deep, mix(tone.deep, palette::kShade, 0.45f)});
    const std::vector<float> body = measure(grown(-kRim, shape));
    fill(body, {mix(tone.light, tone.base, 0.35f), mix(tone.base, tone.deep, 0.45f)});
    bevel(body, depth, 1);
}

Bitmap Canvas::getBitmap() const {
    Bitmap bitmap{width, height, {}};
    bitmap.bytes.reserve(pixels.size() * 4);
    for (const Color4F& pixel : pixels) {
        // Keeps empty pixels from being divided by 0; they come out as zeros.
        const float alpha = std::max(pixel.a, 1e-6f);
        const Color4 color = Color4F(pixel.r / alpha, pixel.g / alpha, pixel.b / alpha, pixel.a).bytes();
        bitmap.bytes.insert(bitmap.bytes.end(), {color.r, color.g, color.b, color.a});
    }
    return bitmap;
}

/*
 * Turns calls for fills, glows, bevels and whole looks into a list of strokes; nothing is painted
 * here. A Canvas holds that list by reference, and its placement carries shapes and reaches into
 * the picture's units as they are added. A nested canvas from draw() writes to the same list,
 * while clip() fills a list inside a group stroke, so the order of calls is the order of strokes.
 * The free functions wrap drawings in one another and draw nothing until they are given a canvas.
 */
#include "sample/families/Canvas.h"

namespace {

constexpr Size kIconBox(100, 100);
// In an icon's own units, and at the most in those of the picture.
constexpr float kIconRim = 1.7f;
constexpr float kWidestRim = 5;

float shorterSide(const Shape& shape) { return std::min(shape.getBounds().size.width, shape.getBounds().size.height); }

// Collects what hides its background: only fills whose second colour is opaque, so glows, shades
// and bevels leave no outline. A group counts as what its inner strokes cover, cut to its shape,
// and is passed over when that is nothing.
void addCovered(const std::vector<Stroke>& strokes, std::vector<Shape>& shapes) {
    for (const Stroke& stroke : strokes) {
        if (stroke.kind == Stroke::Kind::Fill && stroke.second.a >= 1) shapes.push_back(stroke.shape);
        if (stroke.kind != Stroke::Kind::Group) continue;
        std::vector<Shape> inner;
        addCovered(stroke.inner, inner);
        if (!inner.empty()) shapes.push_back(joined(inner) & stroke.shape);
    }
}

}

// A rim of 0 or less asks for one from the size: a side up to 90 gives 2, 135 gives 3, and from
// 202.5 on it stays 4.5. side() reads the member size, which must therefore stay declared before
// rimWidth.
Canvas::Canvas(std::vector<Stroke>& strokes, const Placement& placement, const Size& size, float rim)
    : strokes(strokes),
      placement(placement),
      size(size),
      rimWidth(rim > 0 ? rim : std::clamp(side() / 45, 2.0f, 4.5f)) {}

Picture Canvas::record(const Size& size, const Drawing& drawing) {
    Picture picture{size, {}};
    Canvas canvas(picture.strokes, {}, size, 0);
    drawing(canvas);
    return picture;
}

// Raised by 0.7 rims because the shadow falls: 3.2 rims stay free below and 1.8 above.
Shape Canvas::plate(float corner) const {
    return box({0, rimWidth * 0.7f}, width() - 2 * margin(), height() - 2 * margin(), corner);
}

void Canvas::add(Stroke::Kind kind, const Shape& shape, const Paint& paint, float reach) {
    strokes.push_back({kind, placed(placement, shape), paint.top, paint.bottom, reach * placement.getScale()});
}

void Canvas::fill(const Shape& shape, const Paint& paint) { add(Stroke::Kind::Fill, shape, paint, 0); }

void Canvas::glow(const Shape& shape, const Color4F& color, float reach) {
    add(Stroke::Kind::Glow, shape, color, reach);
}

void Canvas::shade(const Shape& shape, const Color4F& color, float reach) {
    add(Stroke::Kind::Shade, shape, color, reach);
}

void Canvas::bevel(const Shape& shape, float depth, float strength) {
    add(Stroke::Kind::Bevel, shape, {faded(kLight, 0.6f * strength), faded(kShade, 0.35f * strength)}, depth);
}

void Canvas::gloss(const Shape& shape, float strength) {
    const Rect& bounds = shape.getBounds();
    const float reach = shorterSide(shape);
    const Shape sky =
        box({bounds.center().x, bounds.maxY() - reach * 0.1f}, bounds.size.width, reach * 0.72f, reach * 0.36f);
    // The sky ends 0.46 of the shorter side below the top. On a shape 100 wide and high, shrunk by
    // 9, the light runs from 9 to 46 below the top.
    fill(grown(-reach * 0.09f, shape) & sky, {faded(kLight, 0.55f * strength), faded(kLight, 0.06f * strength)});
}

// It falls downwards in the picture, however the canvas is turned.
void Canvas::shadow(const Shape& shape) {
    glow(shape, faded(kShade, 0.35f), 2.5f * rimWidth);
    // The glow just added is already in the picture's coordinates, so the shift needs the scale
    // but no turn; moving the shape beforehand would turn the shift with the canvas.
    strokes.back().shape = at({0, -1.3f * rimWidth * placement.getScale()}, strokes.back().shape);
}

void Canvas::thing(const Shape& shape, const Tone& tone, float depth) {
    shadow(shape);
    piece(shape, tone, depth);
}

void Canvas::piece(const Shape& shape, const Tone& tone, float depth) {
    // A seventh at most, so that small shapes keep a body: 7 across with a rim of 1.7 gives an
    // edge of 1 and a body of 5.
    const float edge = std::min(rimWidth, shorterSide(shape) / 7);
    const Shape body = grown(-edge, shape);
    fill(shape, {tone.deep, mix(tone.deep, kShade, 0.45f)});
    fill(body, {mix(tone.light, tone.base, 0.35f), mix(tone.base, tone.deep, 0.35f)});
    bevel(body, depth > 0 ? depth : std::min(shorterSide(shape) / 6, 6 * rimWidth));
}

void Canvas::candy(const Shape& shape, const Tone& tone, float depth) {
    thing(shape, tone, depth);
    gloss(shape);
}

void Canvas::hollow(const Shape& shape, const Tone& tone) {
    fill(at({0, -rimWidth * 0.8f}, shape), faded(kLight, 0.5f));
    fill(shape, {mix(tone.base, tone.deep, 0.22f), tone.base});
    shade(shape, faded(tone.deep, 0.75f), std::min(4.5f * rimWidth, shorterSide(shape) / 3));
}

void Canvas::write(const Shape& letters, const Ink& ink, float fontSize) {
    if (ink.rim.a > 0) {
        const Shape edge = grown(fontSize * 0.075f, letters);
        fill(edge + at({0, -fontSize * 0.04f}, edge), ink.rim);
    }
    fill(letters, ink.face);
}

void Canvas::draw(const Drawing& drawing, const Vec2& middle, const Size& innerSize, float degrees) {
    draw(drawing, Placement::of(middle, 1, degrees), innerSize);
}

void Canvas::draw(const Drawing& drawing, const Vec2& middle, float innerSide, float degrees) {
    draw(drawing, middle, Size(innerSide, innerSide), degrees);
}

void Canvas::draw(const Drawing& drawing, const Placement& within, const Size& innerSize, float rim) {
    const Placement inner = placement.apply(within);
    // A rim of 0 passes through and lets the new canvas derive its own. Any other is held to 5 in
    // the picture: an icon's 1.7 at scale 4 becomes 1.25.
    Canvas canvas(strokes, inner, innerSize, std::min(rim, kWidestRim / inner.getScale()));
    drawing(canvas);
}

void Canvas::clip(const Shape& shape, const Drawing& drawing, float softness, const Filter& filter) {
    add(Stroke::Kind::Group, shape, kClear, softness);
    strokes.back().filter = filter;
    // The inner canvas refers to a list within the last stroke, so nothing may be added to the
    // outer list while the drawing runs: its growth could move the group.
    Canvas canvas(strokes.back().inner, placement, size, rimWidth);
    drawing(canvas);
}

// A trial run on a separate, unplaced picture of the same size, so the shape comes back in this
// canvas's own units and can be handed to fill() or glow().
Shape Canvas::outlineOf(const Drawing& drawing) const {
    std::vector<Shape> shapes;
    addCovered(record(size, drawing).strokes, shapes);
    return joined(shapes);
}

Drawing icon(const Drawing& drawing) { return icon(kIconBox, drawing); }

Drawing icon(const Size& box, const Drawing& drawing) {
    return [=](Canvas& canvas) {
        const float scale = std::min(canvas.width() / box.width, canvas.height() / box.height);
        canvas.draw(drawing, Placement::of({}, scale), box, kIconRim);
    };
}

// The lambda copies both drawings, though they come by reference, so the result can outlive its
// arguments.
Drawing operator+(const Drawing& first, const Drawing& second) {
    return [=](Canvas& canvas) {
        first(canvas);
        second(canvas);
    };
}

Drawing inset(float share, const Drawing& drawing) {
    return [=](Canvas& canvas) { canvas.draw(drawing, Vec2(), Size(canvas.width(), canvas.height()) * share); };
}

Drawing at(const Vec2& middle, const Size& size, const Drawing& drawing) {
    return [=](Canvas& canvas) { canvas.draw(drawing, middle, size); };
}

Drawing turned(float degrees, const Drawing& drawing) {
    // A quarter turn swaps the sides: a canvas of 200 × 100 gives the drawing 100 × 200, which
    // fills it once turned. Other angles keep the size.
    const bool liesAcross = degrees == 90 || degrees == -90 || degrees == 270;
    return [=](Canvas& canvas) {
        const Size size(canvas.width(), canvas.height());
        canvas.draw(drawing, Vec2(), liesAcross ? Size(size.height, size.width) : size, degrees);
    };
}

Drawing flipped(const Drawing& drawing) {
    return [=](Canvas& canvas) { canvas.draw(drawing, Placement{{}, {-1, 0}}, {canvas.width(), canvas.height()}); };
}

Drawing filtered(const Filter& filter, const Drawing& drawing) {
    // Wider than the canvas, whose outermost pixels would else be seen through the shape's soft edge.
    return [=](Canvas& canvas) { canvas.clip(box(canvas.width() + 8, canvas.height() + 8), drawing, 0, filter); };
}

Drawing greyed(const Drawing& drawing) { return filtered({1, 0, faded(kGrey.light, 0.25f)}, drawing); }

Drawing faded(float opacity, const Drawing& drawing) { return filtered({opacity}, drawing); }

Drawing tinted(const Color4F& color, const Drawing& drawing) { return filtered({1, 1, color}, drawing); }

Drawing glowing(const Drawing& drawing, const Color4F& color) {
    return [=, smaller = inset(0.84f, drawing)](Canvas& canvas) {
        canvas.glow(grown(canvas.side() * 0.015f, canvas.outlineOf(smaller)), color, canvas.side() * 0.11f);
        smaller(canvas);
    };
}

Drawing outlined(const Drawing& drawing, const Color4F& color) {
    return [=, smaller = inset(0.92f, drawing)](Canvas& canvas) {
        canvas.fill(grown(canvas.side() * 0.035f, canvas.outlineOf(smaller)), color);
        smaller(canvas);
    };
}

Drawing blank() {
    return [](Canvas&) {};
}

#pragma once

#include "sample/families/Palette.h"
#include "sample/kit/Picture.h"

#include <functional>

class Canvas;

// How something is drawn on a canvas of any size: a function, a lambda, or what a family gives.
using Drawing = std::function<void(Canvas&)>;

// What a drawing draws on. The origin is its middle, y upwards; the light comes from above.
class Canvas {
public:
    static Picture record(const Size& size, const Drawing& drawing);

    float width() const { return size.width; }
    float height() const { return size.height; }
    float side() const { return std::min(size.width, size.height); }
    // The width of the dark line around things, and the room that their shadow needs beside it.
    float rim() const { return rimWidth; }
    float margin() const { return 2.5f * rimWidth; }
    // The box that fills the canvas but for that room.
    Shape plate(float corner) const;

    void fill(const Shape& shape, const Paint& paint);
    // Strongest at the shape's edge and inside, gone at some distance outside.
    void glow(const Shape& shape, const Color4F& color, float reach);
    // Strongest at the shape's edge, gone at some distance inside.
    void shade(const Shape& shape, const Color4F& color, float reach);
    // Light on the edges that face upwards and shade on those that face down, up to some depth.
    void bevel(const Shape& shape, float depth, float strength = 1);
    // Where a smooth surface reflects the sky.
    void gloss(const Shape& shape, float strength = 1);
    void shadow(const Shape& shape);

    // The look that all things share: a soft shadow, a dark rim and a round body, whose depth follows its size when
    // none is given. A piece is the same without the shadow, for what lies flat on a thing.
    void thing(const Shape& shape, const Tone& tone, float depth = 0);
    void piece(const Shape& shape, const Tone& tone, float depth = 0);
    // A thing with gloss.
    void candy(const Shape& shape, const Tone& tone, float depth = 0);
    // Sunk into what lies around it.
    void hollow(const Shape& shape, const Tone& tone);
    // Letters or a sign in ink; the size is that of their font.
    void write(const Shape& letters, const Ink& ink, float fontSize);

    // Gives a drawing a canvas of its own within this one.
    void draw(const Drawing& drawing, const Vec2& middle, const Size& size, float degrees = 0);
    void draw(const Drawing& drawing, const Vec2& middle, float side, float degrees = 0);
    void draw(const Drawing& drawing, const Placement& placement, const Size& size, float rim = 0);
    // Shows a drawing through a shape, whose edge may be soft, and through a filter.
    void clip(const Shape& shape, const Drawing& drawing, float softness = 0, const Filter& filter = {});
    // All that a drawing would cover.
    Shape outlineOf(const Drawing& drawing) const;

private:
    Canvas(std::vector<Stroke>& strokes, const Placement& placement, const Size& size, float rim);

    void add(Stroke::Kind kind, const Shape& shape, const Paint& paint, float reach);

    std::vector<Stroke>& strokes;
    Placement placement;
    Size size;
    float rimWidth;
};

// A drawing of an object: it draws in a box of 100 × 100 (or the given one), which is fitted into any canvas.
Drawing icon(const Drawing& drawing);
Drawing icon(const Size& box, const Drawing& drawing);

// The second over the first.
Drawing operator+(const Drawing& first, const Drawing& second);
// On a smaller canvas: a share of the whole in the middle, or one of a size at a place.
Drawing inset(float share, const Drawing& drawing);
Drawing at(const Vec2& middle, const Size& size, const Drawing& drawing);
Drawing turned(float degrees, const Drawing& drawing);
Drawing flipped(const Drawing& drawing);
// Filtered as a whole.
Drawing filtered(const Filter& filter, const Drawing& drawing);
// What is switched off, locked or not yet there.
Drawing greyed(const Drawing& drawing);
Drawing faded(float opacity, const Drawing& drawing);
// Covered as far as the colour's alpha says.
Drawing tinted(const Color4F& color, const Drawing& drawing);
// With a halo or a line around it, for which it shrinks a little.
Drawing glowing(const Drawing& drawing, const Color4F& color = kYellow.light);
Drawing outlined(const Drawing& drawing, const Color4F& color = kLight);
// Nothing at all.
Drawing blank();

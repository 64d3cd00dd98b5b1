#pragma once

#include "engine/base/Geometry.h"

#include <memory>
#include <string_view>
#include <vector>

struct Form;

// A part of the plane. The origin is the middle of the picture, y upwards; angles are degrees, clockwise from the top.
class Shape {
public:
    // Nothing at all.
    Shape();
    explicit Shape(Form form);

    const Form& getForm() const { return *form; }
    // A box that holds it, not always the smallest one.
    const Rect& getBounds() const;

private:
    std::shared_ptr<const Form> form;
};

// Where something lies that was moved, turned, scaled or mirrored: its origin and its unit steps.
struct Placement {
    Vec2 origin;
    Vec2 right{1, 0};
    Vec2 up{0, 1};

    static Placement of(const Vec2& origin, float scale = 1, float degrees = 0);
    Vec2 apply(const Vec2& point) const { return origin + right * point.x + up * point.y; }
    // Of something that lies so within this one.
    Placement apply(const Placement& inner) const;
    float getScale() const;
};

Shape circle(float radius);
Shape circle(const Vec2& middle, float radius);
Shape ellipse(float width, float height);
Shape ellipse(const Vec2& middle, float width, float height, float degrees = 0);
Shape box(float width, float height, float corner = 0);
Shape box(const Vec2& middle, float width, float height, float corner = 0, float degrees = 0);
// A corner lies at the top.
Shape polygon(int sides, float radius, float corner = 0);
// From 0, a polygon, to 1, the thinnest rays.
Shape star(int points, float radius, float sharpness, float corner = 0);
Shape heart(float width);
// Round below, pointed at the top.
Shape drop(float radius, float height, float tip);
// Pointed at both ends.
Shape leaf(const Vec2& from, const Vec2& to, float width);
// Straight edges from point to point, grown by the radius of its corners.
Shape outline(const std::vector<Vec2>& points, float corner = 0);
// A smooth outline through the points.
Shape blob(const std::vector<Vec2>& points);

// Strokes with round ends. One with a second radius tapers.
Shape line(const Vec2& from, const Vec2& to, float radius, float endRadius = -1);
Shape path(const std::vector<Vec2>& points, float radius);
Shape curve(const Vec2& from, const Vec2& pull, const Vec2& to, float radius, float endRadius = -1);
Shape arc(float circleRadius, float fromDegrees, float toDegrees, float radius);

// One line of text, the middle of its width and of a capital's height on the origin.
Shape lettering(std::string_view text, float fontSize);

// Without bounds.
Shape everywhere();
Shape below(float y);
Shape above(float y);
// All that lies below a line that swings around y = 0.
Shape waves(float height, float length, float phase);
Shape stripes(float width, float step, float degrees = 0);

Shape placed(const Placement& placement, const Shape& shape);
Shape at(const Vec2& place, const Shape& shape);
Shape turned(float degrees, const Shape& shape);
Shape scaled(float factor, const Shape& shape);
// Squeezed from both sides, as a picture would be: what grows around it later is narrower there, too.
Shape squeezed(float factor, const Shape& shape);
// Left and right change places.
Shape flipped(const Shape& shape);
// Rounds the corners as well.
Shape grown(float by, const Shape& shape);
// The outline alone.
Shape ring(float width, const Shape& shape);

// Both together, what both have in common, and the first without the second.
Shape operator+(const Shape& first, const Shape& second);
Shape operator&(const Shape& first, const Shape& second);
Shape operator-(const Shape& shape, const Shape& hole);
Shape joined(const std::vector<Shape>& shapes);
// Both together, flowing into each other where they meet.
Shape melted(const Shape& first, const Shape& second, float softness);
// With its mirror image.
Shape pair(const Shape& shape);
// Copies around the origin, and in a row whose middle is the shape's own place.
Shape around(int count, const Shape& shape);
Shape repeated(int count, const Vec2& step, const Shape& shape);

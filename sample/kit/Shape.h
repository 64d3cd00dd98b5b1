#pragma once

#include "engine/base/Geometry.h"

#include <functional>
#include <initializer_list>

// A shape as its signed distance: how far a point lies outside of it, in design units, and below 0 how deep inside.
// The origin is the middle of the picture, y upwards; angles are degrees, clockwise positive.
using Shape = std::function<float(const Vec2&)>;

Shape circle(float radius);
Shape ellipse(float width, float height);
Shape box(float width, float height, float corner = 0);
Shape line(const Vec2& from, const Vec2& to, float radius);
// A corner lies at the top.
Shape polygon(int sides, float radius, float corner = 0);
// From 0, a polygon, to 1, the thinnest rays.
Shape star(int points, float radius, float sharpness, float corner = 0);
Shape heart(float width);
// Round below, pointed at the top.
Shape drop(float radius, float height, float tip);
// All that lies below a line that swings around y = 0.
Shape waves(float height, float length, float phase);

Shape at(const Vec2& place, const Shape& shape);
Shape turned(float degrees, const Shape& shape);
Shape scaled(float factor, const Shape& shape);
// Rounds the corners as well.
Shape grown(float by, const Shape& shape);
Shape joined(std::initializer_list<Shape> shapes);
Shape overlap(const Shape& first, const Shape& second);
Shape without(const Shape& shape, const Shape& hole);
// The outline alone.
Shape ring(float width, const Shape& shape);

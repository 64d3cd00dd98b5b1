#include "sample/kit/Shape.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace {

float smallest(const std::vector<Shape>& shapes, const Vec2& point) {
    float distance = shapes.front()(point);
    for (const Shape& shape : shapes) distance = std::min(distance, shape(point));
    return distance;
}

// `reach` tells how wide the rays are: 2 gives a polygon, the number of points the thinnest.
float starDistance(Vec2 point, float points, float reach, float radius) {
    const Vec2 side(std::cos(kPi / points), std::sin(kPi / points));
    const Vec2 edge(std::cos(kPi / reach), std::sin(kPi / reach));
    const float sector = 2 * kPi / points;
    float angle = std::atan2(point.x, point.y);
    angle -= std::floor(angle / sector) * sector + sector / 2;
    point = Vec2(std::cos(angle), std::abs(std::sin(angle))) * point.length() - side * radius;
    point += edge * std::clamp(-point.dot(edge), 0.0f, radius * side.y / edge.y);
    return std::copysign(point.length(), point.x);
}

}

Shape circle(float radius) {
    return [=](const Vec2& point) { return point.length() - radius; };
}

Shape ellipse(float width, float height) {
    const Vec2 half(width / 2, height / 2);
    return [=](const Vec2& point) {
        const float length = Vec2(point.x / half.x, point.y / half.y).length();
        const float slope = Vec2(point.x / (half.x * half.x), point.y / (half.y * half.y)).length();
        return slope > 0 ? length * (length - 1) / slope : -std::min(half.x, half.y);
    };
}

Shape box(float width, float height, float corner) {
    const Vec2 half(width / 2 - corner, height / 2 - corner);
    return [=](const Vec2& point) {
        const Vec2 outside(std::abs(point.x) - half.x, std::abs(point.y) - half.y);
        return Vec2(std::max(outside.x, 0.0f), std::max(outside.y, 0.0f)).length() +
               std::min(std::max(outside.x, outside.y), 0.0f) - corner;
    };
}

Shape line(const Vec2& from, const Vec2& to, float radius) {
    const Vec2 way = to - from;
    return [=](const Vec2& point) {
        const float progress = std::clamp((point - from).dot(way) / std::max(way.dot(way), 1e-6f), 0.0f, 1.0f);
        return point.distance(from + way * progress) - radius;
    };
}

Shape polygon(int sides, float radius, float corner) { return star(sides, radius, 0, corner); }

Shape star(int points, float radius, float sharpness, float corner) {
    const auto count = static_cast<float>(points);
    const float reach = std::lerp(2.0f, count, sharpness);
    return [=](const Vec2& point) { return starDistance(point, count, reach, radius - corner) - corner; };
}

Shape heart(float width) {
    // The formula's heart is 1.207 wide and stands on the origin.
    const float scale = width / 1.207f;
    return [=](const Vec2& place) {
        const Vec2 point(std::abs(place.x) / scale, place.y / scale + 0.55f);
        if (point.x + point.y > 1) return scale * (point.distance({0.25f, 0.75f}) - std::sqrt(2.0f) / 4);
        const float diagonal = std::max(point.x + point.y, 0.0f) / 2;
        const float distance = std::min(point.distance({0, 1}), point.distance({diagonal, diagonal}));
        return scale * std::copysign(distance, point.x - point.y);
    };
}

Shape drop(float radius, float height, float tip) {
    const float length = height - radius - tip;
    const float slope = (radius - tip) / length;
    const Vec2 side(std::sqrt(1 - slope * slope), slope);
    const float bottom = radius - height / 2;
    return [=](const Vec2& place) {
        const Vec2 point(std::abs(place.x), place.y - bottom);
        const float along = Vec2(-side.y, side.x).dot(point);
        if (along < 0) return point.length() - radius;
        if (along > side.x * length) return point.distance({0, length}) - tip;
        return point.dot(side) - radius;
    };
}

Shape waves(float height, float length, float phase) {
    return [=](const Vec2& point) {
        const float angle = point.x / length * 2 * kPi + phase;
        // The second, slower swing keeps the hills from looking alike.
        const float crest = height * (0.65f * std::sin(angle) + 0.35f * std::sin(angle * 0.37f + 2 * phase));
        return (point.y - crest) * 0.9f;
    };
}

Shape at(const Vec2& place, const Shape& shape) {
    return [=](const Vec2& point) { return shape(point - place); };
}

Shape turned(float degrees, const Shape& shape) {
    return [shape, angle = radians(degrees)](const Vec2& point) { return shape(point.rotated({}, angle)); };
}

Shape scaled(float factor, const Shape& shape) {
    return [=](const Vec2& point) { return shape(point / factor) * factor; };
}

Shape grown(float by, const Shape& shape) {
    return [=](const Vec2& point) { return shape(point) - by; };
}

Shape joined(std::initializer_list<Shape> shapes) {
    return [all = std::vector<Shape>(shapes)](const Vec2& point) { return smallest(all, point); };
}

Shape overlap(const Shape& first, const Shape& second) {
    return [=](const Vec2& point) { return std::max(first(point), second(point)); };
}

Shape without(const Shape& shape, const Shape& hole) {
    return [=](const Vec2& point) { return std::max(shape(point), -hole(point)); };
}

Shape ring(float width, const Shape& shape) {
    return [=](const Vec2& point) { return std::abs(shape(point)) - width / 2; };
}

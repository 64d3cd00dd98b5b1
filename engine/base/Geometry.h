/*
 * Supplies the plane and space arithmetic as small values that own nothing and are copied freely.
 * Points and extents are separate types with explicit conversions between them, so one can't slip
 * in for the other unnoticed; a rectangle joins one of each and derives its edges on demand. What
 * is plain arithmetic is constexpr and stands here, while roots, angles and text reading are only
 * declared. Sizes are taken as given: the edge methods of a rectangle rely on width and height not
 * being negative.
 */
#pragma once

#include <algorithm>
#include <string>

struct Size;

// A point or a direction in the plane, y upwards. Angles are radians, counter-clockwise positive.
struct Vec2 {
    float x = 0;
    float y = 0;

    constexpr Vec2() = default;
    constexpr Vec2(float x, float y) : x(x), y(y) {}
    // Only declared here, since Size is still incomplete; the body follows once its members are
    // known.
    explicit constexpr Vec2(const Size& size);

    // Compares the floats exactly, without tolerance, so results reached by different roundings
    // may count as different.
    constexpr bool operator==(const Vec2&) const = default;
    constexpr Vec2 operator+(const Vec2& other) const { return {x + other.x, y + other.y}; }
    constexpr Vec2 operator-(const Vec2& other) const { return {x - other.x, y - other.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
    // The divisor is not checked; `normalized` tests the length first for that reason.
    constexpr Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    constexpr Vec2& operator+=(const Vec2& other) { return *this = *this + other; }
    constexpr Vec2& operator-=(const Vec2& other) { return *this = *this - other; }
    constexpr Vec2& operator*=(float factor) { return *this = *this * factor; }

    constexpr float dot(const Vec2& other) const { return x * other.x + y * other.y; }
    // Positive when the other direction lies counter-clockwise of this one, negative when
    // clockwise, and zero when they are parallel or one is zero: (1,0) with (0,1) gives 1.
    constexpr float cross(const Vec2& other) const { return x * other.y - y * other.x; }
    constexpr Vec2 midpoint(const Vec2& other) const { return (*this + other) * 0.5f; }
    // Progress is not clamped: 0.25 from (0,0) to (8,4) gives (2,1), and 1.5 runs past the end to
    // (12,6).
    constexpr Vec2 lerp(const Vec2& to, float progress) const { return *this + (to - *this) * progress; }
    float length() const;
    float distance(const Vec2& other) const { return (*this - other).length(); }
    // Zero stays zero.
    Vec2 normalized() const;
    // The direction's own angle, −π to π, 0 along x.
    float angle() const;
    // The angle between two directions, 0 to π.
    static float angleBetween(const Vec2& a, const Vec2& b);
    // The turn that leads from this direction to the other, −π to π.
    float angleTo(const Vec2& other) const;
    // Turns the arm from pivot to point and puts the pivot back: (2,1) about (1,1) by π/2 has the
    // arm (1,0), which becomes (0,1), giving (1,2).
    Vec2 rotated(const Vec2& pivot, float radians) const;
};

struct Vec3 {
    float x = 0;
    float y = 0;
    float z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float x, float y, float z) : x(x), y(y), z(z) {}
    explicit constexpr Vec3(const Vec2& point, float z = 0) : x(point.x), y(point.y), z(z) {}

    constexpr bool operator==(const Vec3&) const = default;
    constexpr Vec3 operator+(const Vec3& other) const { return {x + other.x, y + other.y, z + other.z}; }
    constexpr Vec3 operator-(const Vec3& other) const { return {x - other.x, y - other.y, z - other.z}; }
    constexpr Vec3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
    constexpr Vec2 xy() const { return {x, y}; }
};

struct Size {
    float width = 0;
    float height = 0;

    constexpr Size() = default;
    constexpr Size(float width, float height) : width(width), height(height) {}
    explicit constexpr Size(const Vec2& extent) : width(extent.x), height(extent.y) {}

    constexpr bool operator==(const Size&) const = default;
    constexpr Size operator*(float factor) const { return {width * factor, height * factor}; }
    constexpr Size operator/(float divisor) const { return {width / divisor, height / divisor}; }
};

// Stands behind Size because it reads its members.
constexpr Vec2::Vec2(const Size& size) : x(size.width), y(size.height) {}

// The origin is the lower left corner.
struct Rect {
    Vec2 origin;
    Size size;

    constexpr Rect() = default;
    constexpr Rect(const Vec2& origin, const Size& size) : origin(origin), size(size) {}
    constexpr Rect(float x, float y, float width, float height) : origin(x, y), size(width, height) {}

    constexpr bool operator==(const Rect&) const = default;
    // Divides the origin as well as the size, so the rectangle shrinks towards the coordinate
    // origin and not towards its own corner.
    constexpr Rect operator/(float divisor) const { return {origin / divisor, size / divisor}; }
    constexpr float minX() const { return origin.x; }
    constexpr float minY() const { return origin.y; }
    constexpr float maxX() const { return origin.x + size.width; }
    constexpr float maxY() const { return origin.y + size.height; }
    constexpr Vec2 center() const { return {origin.x + size.width / 2, origin.y + size.height / 2}; }

    // The edges lie inside.
    constexpr bool contains(const Vec2& point) const {
        return point.x >= minX() && point.x <= maxX() && point.y >= minY() && point.y <= maxY();
    }
    // Without width or height where the two do not meet.
    constexpr Rect intersection(const Rect& other) const {
        // The overlap starts at the larger minimum and ends at the smaller maximum. (0,0,10,10)
        // with (6,4,10,10) gives (6,4,4,6). Where the two lie apart along an axis the difference
        // is negative and is cut to 0, though the other extent may stay positive.
        float x = std::max(minX(), other.minX());
        float y = std::max(minY(), other.minY());
        return {x, y, std::max(std::min(maxX(), other.maxX()) - x, 0.0f),
                std::max(std::min(maxY(), other.maxY()) - y, 0.0f)};
    }
    constexpr bool intersects(const Rect& other) const {
        // Touching edges count as meeting, as in `contains`, so this can be true while
        // `intersection` has no width or height.
        return minX() <= other.maxX() && other.minX() <= maxX() && minY() <= other.maxY() && other.minY() <= maxY();
    }
};

constexpr float kPi = 3.14159265358979323846f;
constexpr float radians(float degrees) { return degrees * (kPi / 180); }
constexpr float degrees(float radians) { return radians * (180 / kPi); }

// Read "{x,y}" and "{w,h}"; text of any other form gives zeros.
Vec2 pointFromText(const std::string& text);
// Goes through `pointFromText`, x becoming the width and y the height; signs are not checked.
Size sizeFromText(const std::string& text);

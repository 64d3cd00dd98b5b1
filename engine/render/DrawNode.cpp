/*
 * Collects convex shapes as triangles and hands them to the renderer in one call. Rectangles,
 * segments and lines all end in addShape, which appends to what is already there until clear
 * empties both lists. Each draw works on a transformed and tinted copy, so the stored corners stay
 * as they were given.
 */
#include "engine/render/DrawNode.h"

#include <array>

namespace {

// Of each of a segment's round ends.
constexpr int kCornersPerEnd = 9;

}

void DrawNode::addShape(std::span<const Vec2> outline, const Color4F& color) {
    std::size_t first = corners.size();
    for (const Vec2& corner : outline) corners.push_back({corner, color.bytes(), Vec2()});
    // A fan around the first corner: four corners that start at index 4 give the triangles 4, 5, 6
    // and 4, 6, 7.
    for (std::size_t corner = 2; corner < outline.size(); corner++) {
        for (std::size_t index : {first, first + corner - 1, first + corner}) {
            indices.push_back(static_cast<std::uint16_t>(index));
        }
    }
}

void DrawNode::drawSolidRect(const Vec2& from, const Vec2& to, const Color4F& color) {
    addShape(std::array{from, Vec2(to.x, from.y), to, Vec2(from.x, to.y)}, color);
}

void DrawNode::drawSegment(const Vec2& from, const Vec2& to, float radius, const Color4F& color) {
    // A way of no length gets a fixed side, so a segment whose ends coincide still becomes a round
    // dot.
    Vec2 way = (to - from).normalized();
    // From the right of the way around its end, and on around its start.
    Vec2 side = (way == Vec2() ? Vec2(0, -1) : Vec2(way.y, -way.x)) * radius;
    std::array<Vec2, 2 * kCornersPerEnd> outline;
    for (int corner = 0; corner < kCornersPerEnd; corner++) {
        // Half a circle in eight steps of 22.5 degrees; the same arm negated gives the opposite
        // half.
        Vec2 arm = side.rotated(Vec2(), kPi * corner / (kCornersPerEnd - 1));
        outline[corner] = to + arm;
        outline[kCornersPerEnd + corner] = from - arm;
    }
    addShape(outline, color);
}

void DrawNode::drawLine(const Vec2& from, const Vec2& to, const Color4F& color) {
    drawSegment(from, to, lineWidth / 2, color);
}

void DrawNode::clear() {
    corners.clear();
    indices.clear();
}

void DrawNode::draw(Renderer* renderer, const Affine& transform, std::uint32_t) {
    const Color4 shade(getDisplayedColor(), getDisplayedOpacity());
    drawn.clear();
    for (const Vertex& corner : corners) {
        drawn.push_back({transform.apply(corner.position), (corner.color * shade).premultiplied(), Vec2()});
    }
    renderer->addTriangles({nullptr, getProgramState(), blend}, drawn, indices, getGlobalZOrder());
}

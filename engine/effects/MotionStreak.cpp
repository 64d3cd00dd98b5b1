/*
 * Lays down points where the node has been and draws them as a ribbon of triangles. advance fades,
 * drops and adds points; visit notes the parent's transform, which the vertices need because the
 * points lie in the parent's space; draw then has each point turned into two vertices. The indices
 * are laid out once in init, and drawing uses as many of them as the points call for.
 */
#include "engine/effects/MotionStreak.h"

#include "engine/render/TextureCache.h"

#include <algorithm>
#include <cmath>

// Keeps the indices within 16 bits: 4000 + 2 points and the node itself make 8006 vertices.
static constexpr float kMostPoints = 4000;

MotionStreak* MotionStreak::create(float fadeTime, float minSegment, float stroke, const Color3& color,
                                   const std::string& file) {
    return create(fadeTime, minSegment, stroke, color, TextureCache::add(file));
}

bool MotionStreak::init(float newFadeTime, float newMinSegment, float newStroke, const Color3& color,
                        Texture* newTexture, float pointRate) {
    if (!newTexture || !Node::init()) return false;
    texture = newTexture;
    fadeTime = newFadeTime;
    minSegment = newMinSegment < 0 ? newStroke / 5 : newMinSegment;
    stroke = newStroke;
    setColor(color);

    capacity = static_cast<std::size_t>(std::clamp(fadeTime * pointRate, 0.0f, kMostPoints)) + 2;
    // While drawing, the node itself is one more point.
    points.reserve(capacity + 1);
    vertices.reserve(2 * (capacity + 1));
    // Stored points and the node together bound one quad for each stored point, made of two
    // triangles that share corners 1 and 2.
    for (std::size_t i = 0; i < capacity; i++) {
        auto corner = static_cast<std::uint16_t>(2 * i);
        for (int offset : {0, 1, 2, 2, 1, 3}) indices.push_back(static_cast<std::uint16_t>(corner + offset));
    }
    setAdvancing(true);
    return true;
}

void MotionStreak::reset() {
    points.clear();
    lastPosition.reset();
}

void MotionStreak::onExit() {
    Node::onExit();
    reset();
}

void MotionStreak::advance(float delta) {
    if (!isShown()) return reset();
    for (Point& point : points) point.strength -= delta / fadeTime;
    // The negation also drops a strength that is not a number, as 0 / 0 gives when there is no
    // fade time.
    std::erase_if(points, [](const Point& point) { return !(point.strength > 0); });

    Vec2 position = getPosition();
    // An empty lastPosition differs from every position, so the first visible tick lays a point.
    bool hasMoved = lastPosition != position;
    lastPosition = position;
    if (!hasMoved || (!points.empty() && points.back().position.distance(position) < minSegment)) return;
    if (points.size() == capacity) points.erase(points.begin());
    points.push_back({position});
}

void MotionStreak::visit(Renderer* renderer, const Affine& parentTransform, std::uint32_t parentFlags) {
    parentSpace = parentTransform;
    Node::visit(renderer, parentTransform, parentFlags);
}

void MotionStreak::draw(Renderer* renderer, const Affine&, std::uint32_t) {
    if (points.empty()) return;
    // Joins the ribbon to the node for this frame only. Once it is popped, the count of points is
    // again the count of quads.
    points.push_back({getPosition(), points.back().strength});
    layOutVertices();
    points.pop_back();
    renderer->addTriangles({texture, getProgramState(), blend}, vertices, {indices.data(), 6 * points.size()},
                           getGlobalZOrder());
}

void MotionStreak::layOutVertices() {
    Color4F tint(getDisplayedColor(), getDisplayedOpacity() / 255.0f);
    Vec2 edges[2] = {points.front().position, points.front().position};
    vertices.clear();
    for (std::size_t i = 0; i < points.size(); i++) {
        const Point& point = points[i];
        const Point& before = points[i ? i - 1 : 0];
        const Point& after = points[std::min(i + 1, points.size() - 1)];
        Vec2 way = point.position - before.position;
        // The direction runs from the point before to the point after, which splits a bend evenly
        // between its two sides.
        Vec2 along = (after.position - before.position).normalized();
        Vec2 side = Vec2(-along.y, along.x) * (stroke / 2);
        Color4 color = (tint * Color4F(1, 1, 1, point.strength)).premultiplied().bytes();
        for (int edge = 0; edge < 2; edge++) {
            // In a sharp turn the inner edge would run backwards: it stays where it is until the way is past it.
            Vec2 next = edge ? point.position - side : point.position + side;
            if (i == 0 || (next - edges[edge]).dot(way) > 0) edges[edge] = next;
            // Strength is also the texture coordinate along the ribbon, so the picture spreads by
            // age, not by length.
            vertices.push_back({parentSpace.apply(edges[edge]), color, {static_cast<float>(edge), point.strength}});
        }
    }
}

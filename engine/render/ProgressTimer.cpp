/*
 * Draws part of a picture as a bar or a sector. `draw` turns the percentage into a fraction and
 * chooses the shape; `drawBar` hands on a rectangle, while `drawSector` builds a fan of triangles.
 * Both work in fractions of the picture, y upwards, and leave the transform to `drawPart` and
 * `vertexAt`.
 */
#include "engine/render/ProgressTimer.h"

#include <array>
#include <cmath>

bool ProgressTimer::init(Sprite* sprite) {
    if (!sprite || !Sprite::init()) return false;
    setSpriteFrame(sprite->getSpriteFrame());
    setContentSize(sprite->getContentSize());
    return true;
}

void ProgressTimer::draw(Renderer* renderer, const Affine& transform, std::uint32_t) {
    float progress = std::clamp(percent / 100, 0.0f, 1.0f);
    if (!frame || progress <= 0) return;
    // A full radial timer goes to `drawBar` as well: progress 1 gives start (0, 0) and length (1,
    // 1), the whole picture.
    if (type == Type::Radial && progress < 1) {
        drawSector(renderer, transform, progress);
    } else {
        drawBar(renderer, transform, progress);
    }
}

void ProgressTimer::drawBar(Renderer* renderer, const Affine& transform, float progress) const {
    // With rate (0, 1), midpoint (0.5, 0) and progress 0.25, the length is (1, 0.25) and the start
    // (0, 0): the lowest quarter.
    Size length(1 - barChangeRate.x * (1 - progress), 1 - barChangeRate.y * (1 - progress));
    Vec2 start(midpoint.x * (1 - length.width), midpoint.y * (1 - length.height));
    drawPart({start, length}, renderer, transform);
}

// A fan around the middle, along the edge of what trimming has left of the picture.
void ProgressTimer::drawSector(Renderer* renderer, const Affine& transform, float progress) const {
    const Rect& part = frame->getVisiblePart();
    const Size& size = getContentSize();
    Vec2 middle(std::clamp(0.5f, part.minX(), part.maxX()), std::clamp(0.5f, part.minY(), part.maxY()));
    // Clockwise from the top, in the picture's real proportions. Straight up gives 2π, not 0, so a
    // corner right above the middle never counts as passed.
    auto angleOf = [&](const Vec2& place) {
        Vec2 way = place - middle;
        float angle = std::atan2(way.x * size.width, way.y * size.height);
        return angle > 0 ? angle : angle + 2 * kPi;
    };
    // Follows the ray to whichever edge it meets first, the side or the top or bottom.
    auto edgeAt = [&](float angle) {
        Vec2 way(std::sin(angle) / size.width, std::cos(angle) / size.height);
        float toSide = ((way.x > 0 ? part.maxX() : part.minX()) - middle.x) / way.x;
        float toTop = ((way.y > 0 ? part.maxY() : part.minY()) - middle.y) / way.y;
        return middle + way * std::min(toSide, toTop);
    };

    constexpr std::array<std::uint16_t, 15> kFan = {0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6};
    const float end = progress * 2 * kPi;
    const Vec2 clockwise[] = {
        {part.maxX(), part.maxY()}, {part.maxX(), part.minY()}, {part.minX(), part.minY()}, {part.minX(), part.maxY()}};
    std::array<Vertex, 7> vertices;
    std::size_t count = 0;
    vertices[count++] = vertexAt(middle, transform);
    vertices[count++] = vertexAt({middle.x, part.maxY()}, transform);
    // For a quarter of an untrimmed square, only the upper right corner (π/4) comes before the end
    // (π/2): 4 vertices, 2 triangles, 6 indices.
    for (const Vec2& corner : clockwise) {
        if (angleOf(corner) < end) vertices[count++] = vertexAt(corner, transform);
    }
    vertices[count++] = vertexAt(edgeAt(end), transform);
    renderer->addTriangles(getMaterial(), std::span(vertices).first(count), std::span(kFan).first(3 * (count - 2)),
                           getGlobalZOrder());
}

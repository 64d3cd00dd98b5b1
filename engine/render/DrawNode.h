#pragma once

#include "engine/render/Renderer.h"
#include "engine/scene/Node.h"

#include <vector>

// Draws plain shapes, given in its own coordinates, until they are cleared.
class DrawNode : public Node {
public:
    static DrawNode* create() { return make<DrawNode>(); }

    void drawSolidRect(const Vec2& from, const Vec2& to, const Color4F& color);
    // A thick line with round ends.
    void drawSegment(const Vec2& from, const Vec2& to, float radius, const Color4F& color);
    // A thin line, as wide as the line width.
    void drawLine(const Vec2& from, const Vec2& to, const Color4F& color);
    float getLineWidth() const { return lineWidth; }
    void setLineWidth(float width) { lineWidth = width; }
    void clear();

    const Blend& getBlend() const { return blend; }
    void setBlend(const Blend& value) { blend = value; }

    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

private:
    // Of a convex shape.
    void addShape(std::span<const Vec2> outline, const Color4F& color);

    // In the node's own coordinates, with straight colours.
    std::vector<Vertex> corners;
    std::vector<std::uint16_t> indices;
    // What the corners become in the window; kept so that a frame allocates nothing.
    std::vector<Vertex> drawn;
    float lineWidth = 2;
    Blend blend = Blend::Straight;
};

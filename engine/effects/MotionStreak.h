#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/Node.h"

#include <optional>
#include <vector>

// A ribbon that the node draws behind it as it moves and that fades after a time. Its points stay where they were laid
// down, in the parent's space. The picture's upper edge lies at the far end of the ribbon, its lower edge at the node.
//
// The ribbon begins at the first position in which the node is found visible. A node that was hidden or out of the
// scene, or that rested until all of its ribbon had faded, begins a new one where it moves next.
class MotionStreak : public Node {
public:
    // A smallest segment of −1 means a fifth of the stroke.
    static MotionStreak* create(float fadeTime, float minSegment, float stroke, const Color3& color,
                                const std::string& file);
    static MotionStreak* create(float fadeTime, float minSegment, float stroke, const Color3& color, Texture* texture) {
        return make<MotionStreak>(fadeTime, minSegment, stroke, color, texture);
    }

    using Node::init;
    // The rate is the number of points laid down a second at the most. False without a texture.
    virtual bool init(float fadeTime, float minSegment, float stroke, const Color3& color, Texture* texture,
                      float pointRate = 60);

    // Forgets the ribbon so far.
    void reset();
    int getPointCount() const { return static_cast<int>(points.size()); }
    const Blend& getBlend() const { return blend; }
    void setBlend(const Blend& value) { blend = value; }

    void onExit() override;
    void visit(Renderer* renderer, const Affine& parentTransform, std::uint32_t parentFlags) override;
    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    void advance(float delta) override;

private:
    struct Point {
        Vec2 position;
        // From 1 down to 0, when it goes.
        float strength = 1;
    };

    void layOutVertices();

    RefPtr<Texture> texture;
    Blend blend = Blend::Straight;
    float fadeTime = 0;
    float minSegment = 0;
    float stroke = 0;

    // The oldest first.
    std::vector<Point> points;
    std::size_t capacity = 0;
    // Where the node was in the tick before, if it was visible.
    std::optional<Vec2> lastPosition;

    Affine parentSpace;
    std::vector<Vertex> vertices;
    std::vector<std::uint16_t> indices;
};

#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/Node.h"

// A ribbon that the node draws behind it as it moves and that fades after a time. Its points stay where they were laid
// down, in the parent's space.
class MotionStreak : public Node {
public:
    // A smallest segment of −1 means a fifth of the stroke.
    static MotionStreak* create(float fadeTime, float minSegment, float stroke, const Color3& color,
                                const std::string& file);
    static MotionStreak* create(float fadeTime, float minSegment, float stroke, const Color3& color, Texture* texture);

    MotionStreak();
    ~MotionStreak() override;
    using Node::init;
    // The rate is the number of points laid down a second at the most.
    virtual bool init(float fadeTime, float minSegment, float stroke, const Color3& color, Texture* texture,
                      float pointRate = 60);

    // Forgets the ribbon so far.
    void reset();
    int getPointCount() const;
    const Blend& getBlend() const;
    void setBlend(const Blend& blend);

    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    void advance(float delta) override;
};

#pragma once

#include "engine/render/Progress.h"
#include "engine/render/Sprite.h"

// Shows a part of a sprite's picture: a sector from the top clockwise, or a bar. It takes only the picture and the
// size, so that the sprite may be hidden, or stand elsewhere.
class ProgressTimer : public Sprite, public Progress {
public:
    enum class Type { Radial = 0, Bar = 1 };

    // Null without a sprite.
    static ProgressTimer* create(Sprite* sprite) { return make<ProgressTimer>(sprite); }
    using Sprite::init;
    virtual bool init(Sprite* sprite);

    float getPercent() const override { return percent; }
    void setPercent(float newPercent) override { percent = newPercent; }
    Type getType() const { return type; }
    void setType(Type value) { type = value; }
    // Of a bar: the point, as a fraction of the picture, from which it grows, and how far it grows along each axis. It
    // fills from the bottom up with (0.5, 0) and (0, 1).
    void setMidpoint(const Vec2& point) { midpoint = point; }
    void setBarChangeRate(const Vec2& rate) { barChangeRate = rate; }

    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

private:
    void drawBar(Renderer* renderer, const Affine& transform, float progress) const;
    void drawSector(Renderer* renderer, const Affine& transform, float progress) const;

    Type type = Type::Radial;
    float percent = 0;
    Vec2 midpoint{0.5f, 0.5f};
    Vec2 barChangeRate{1, 1};
};

#pragma once

#include "engine/render/Progress.h"
#include "engine/render/Sprite.h"

// Shows a part of a sprite's picture: a sector from the top clockwise, or a bar. It takes only the sprite's picture, so
// that the sprite may be hidden, or stand elsewhere.
class ProgressTimer : public Node, public Progress {
public:
    enum class Type { Radial = 0, Bar = 1 };

    static ProgressTimer* create(Sprite* sprite) { return make<ProgressTimer>(sprite); }
    using Node::init;
    virtual bool init(Sprite* sprite);

    float getPercent() const override { return percent; }
    void setPercent(float percent) override;
    Type getType() const { return type; }
    void setType(Type value) { type = value; }
    // Of a bar: the point, as a fraction of the picture, from which it grows, and how far it grows along each axis. It
    // fills from the bottom up with (0.5, 0) and (0, 1).
    void setMidpoint(const Vec2& point) { midpoint = point; }
    void setBarChangeRate(const Vec2& rate) { barChangeRate = rate; }
    Sprite* getSprite() const { return sprite; }
    void setSprite(Sprite* sprite);

    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

private:
    RefPtr<Sprite> sprite;
    Type type = Type::Radial;
    float percent = 0;
    Vec2 midpoint{0.5f, 0.5f};
    Vec2 barChangeRate{1, 1};
};

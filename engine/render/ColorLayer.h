#pragma once

#include "engine/render/Renderer.h"
#include "engine/scene/Layer.h"

// A rectangle of one colour, the size of the window unless another is given. The colour's alpha is only its first
// opacity. It gives texture coordinates from 0 to 1 to programs that draw masks.
class ColorLayer : public Layer {
public:
    static ColorLayer* create(const Color4& color) { return make<ColorLayer>(color); }
    static ColorLayer* create(const Color4& color, const Size& size) { return make<ColorLayer>(color, size); }

    ColorLayer();
    using Layer::init;
    virtual bool init(const Color4& color);
    virtual bool init(const Color4& color, const Size& size);

    const Blend& getBlend() const { return blend; }
    void setBlend(const Blend& value) { blend = value; }

    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

private:
    Blend blend = Blend::Straight;
};

/*
 * Draws one untextured rectangle in a single colour, as a quad of four corners that goes to the
 * renderer through the same program as sprites.
 */
#include "engine/render/ColorLayer.h"

#include "engine/render/ProgramCache.h"

ColorLayer::ColorLayer() { setProgram(ProgramCache::getSpriteProgram()); }

bool ColorLayer::init(const Color4& color) {
    if (!Layer::init()) return false;
    setColor(color.rgb());
    setOpacity(color.a);
    return true;
}

bool ColorLayer::init(const Color4& color, const Size& size) {
    if (!init(color)) return false;
    // Replaces the size that the shorter init has left, so it has to come after it.
    setContentSize(size);
    return true;
}

void ColorLayer::draw(Renderer* renderer, const Affine& transform, std::uint32_t) {
    const Size& size = getContentSize();
    Color4 tint = Color4::premultiplied(getDisplayedColor(), getDisplayedOpacity());
    // The second texture coordinate runs from 1 at y = 0 to 0 at the full height.
    const Vertex corners[] = {
        {transform.apply({0, 0}), tint, {0, 1}},
        {transform.apply({size.width, 0}), tint, {1, 1}},
        {transform.apply({0, size.height}), tint, {0, 0}},
        {transform.apply({size.width, size.height}), tint, {1, 0}},
    };
    renderer->addQuad({nullptr, getProgramState(), blend}, corners, getGlobalZOrder());
}

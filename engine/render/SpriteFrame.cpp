#include "engine/render/SpriteFrame.h"

#include "engine/scene/Director.h"

bool SpriteFrame::init(Texture* newTexture) {
    if (!newTexture) return false;
    Size size(static_cast<float>(newTexture->getPixelWidth()), static_cast<float>(newTexture->getPixelHeight()));
    return init(newTexture, {{Vec2(), size}, false, Vec2(), size});
}

bool SpriteFrame::init(Texture* newTexture, const Cut& cut) {
    const auto& [rect, turned, offset, full] = cut;
    bool hasSize = rect.size.width > 0 && rect.size.height > 0 && full.width > 0 && full.height > 0;
    if (!newTexture || !hasSize) return false;
    texture = newTexture;
    pixelSize = full;

    // The trimmed picture's lower left corner in the untrimmed one.
    Vec2 start = (Vec2(full) - Vec2(rect.size)) / 2 + offset;
    visiblePart = {start.x / full.width, start.y / full.height, rect.size.width / full.width,
                   rect.size.height / full.height};

    // Turned clockwise, the lower left corner lies at the top left of the sheet's rectangle, and the picture's own axes
    // lead down and to the right.
    Affine toPicture{full.width, 0, 0, full.height, -start.x, -start.y};
    Affine toSheet = turned ? Affine{0, 1, 1, 0, rect.origin.x, rect.origin.y}
                            : Affine{1, 0, 0, -1, rect.origin.x, rect.origin.y + rect.size.height};
    Affine toTexture{1.0f / texture->getPixelWidth(), 0, 0, 1.0f / texture->getPixelHeight(), 0, 0};
    placeToTexture = toTexture * toSheet * toPicture;
    return true;
}

Size SpriteFrame::getOriginalSize() const { return pixelSize / Director::sharedInstance()->getContentScale(); }

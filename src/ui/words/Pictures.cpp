/*
 * Creates sprites from files or sheet frames, with an empty sprite in place of a missing one.
 * Stretched ones take their measures in layout units and fit them here.
 */
#include "ui/words/Pictures.h"

#include "ui/util/Fitted.h"

#include <algorithm>

namespace {

template <class T> T* orEmpty(T* sprite) {
    if (!sprite) sprite = T::create();
    sprite->setOpacityCascading(true);
    return sprite;
}

NineSliceSprite* stretched(NineSliceSprite* sprite, const Rect& middle, const Size& size) {
    sprite = orEmpty(sprite);
    sprite->setMiddle({fitted(middle.origin), fitted(middle.size)});
    sprite->setContentSize(fitted(size));
    return sprite;
}

}

float ByDefinition::get() const {
    using namespace quarn2d;
    // Definitions outside the range count as the nearest end, which keeps the index from 0 to 3:
    // with kEnlarged, D1620P and above give 2.25.
    return scales[std::clamp(QNResolutionManager::sharedInstance()->getDefinition(), D480P, D1620P) - D480P];
}

Sprite* picture(const std::string& file, const ByDefinition& scale) {
    Sprite* sprite = orEmpty(Sprite::create(file));
    // Placing multiplies this scale and does not replace it, so a picture at 1.5 put with scale 2
    // ends at 3.
    sprite->setScale(scale.get());
    return sprite;
}

Sprite* frame(const std::string& name) { return orEmpty(Sprite::createWithSpriteFrameName(name)); }

NineSliceSprite* stretchedPicture(const std::string& file, const Rect& middle, const Size& size) {
    return stretched(NineSliceSprite::create(file), middle, size);
}

NineSliceSprite* stretchedFrame(const std::string& name, const Rect& middle, const Size& size) {
    return stretched(NineSliceSprite::createWithSpriteFrameName(name), middle, size);
}

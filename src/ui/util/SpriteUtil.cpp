/*
 * Puts an empty sprite in place of a missing frame.
 */
#include "ui/util/SpriteUtil.h"

Sprite* SpriteUtil::createWithSpriteFrameName(const std::string& name) {
    Sprite* sprite = Sprite::createWithSpriteFrameName(name);
    return sprite ? sprite : Sprite::create();
}

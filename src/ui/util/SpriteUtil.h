#pragma once

#include "engine/render/Sprite.h"

class SpriteUtil {
public:
    // Never null: without such a frame in the loaded sheets it is an empty sprite.
    static Sprite* createWithSpriteFrameName(const std::string& name);
};

#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/RefVector.h"

#include <string>
#include <vector>

class ProgramState;
class SkinItemCfg;
class Sprite;

// Makes the pictures of scenery and buildings that have a file of their own, so that they can be repeated. Their
// textures and shaders are given back with it.
class TiledPictures {
public:
    TiledPictures();
    ~TiledPictures();

    // The item's scale makes the sprite larger than its picture. By the item's display type that is stretched over it,
    // or repeated, straight or along the slope. Null without the file.
    Sprite* create(const std::string& file, const SkinItemCfg* item, const Vec2& slope);

private:
    std::vector<std::string> files;
    RefVector<ProgramState> tiledStates;
    RefVector<ProgramState> slopeStates;
};

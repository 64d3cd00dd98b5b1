#pragma once

#include "engine/base/RefMap.h"
#include "engine/render/SpriteFrame.h"

#include <string>

// The pictures of skeletons, from an ".atlas" file and its pages, which are textures of the common cache.
class SkeletonAtlas : public Ref {
public:
    // Null when the file or a page is missing.
    static SkeletonAtlas* create(const std::string& file) { return make<SkeletonAtlas>(file); }
    bool init(const std::string& file);

    SpriteFrame* find(const std::string& name) const { return regions.get(name); }

private:
    RefMap<std::string, SpriteFrame> regions;
};

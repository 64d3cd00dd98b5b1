#pragma once

#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"
#include "engine/render/SpriteFrame.h"

#include <string>

// The pictures of skeletons: regions of pages, which are textures of the common cache. An ".atlas" file has a line for
// each, with the page's file beside it and the region's place in pixels from the page's top left corner, then "end":
//
//     page CoinAni.png
//     region 0 0 128 128 coin
//     region 128 0 64 64 star
//     end
class SkeletonAtlas : public Ref {
public:
    // Null when the file or a page is missing or damaged.
    static SkeletonAtlas* create(const std::string& file) { return make<SkeletonAtlas>(file); }
    bool init(const std::string& file);

    // False when there is no such picture.
    bool addPage(const std::string& folder, const std::string& name);
    // A piece of the page added last. False when it reaches beyond it.
    bool addRegion(const std::string& name, const Rect& pixels);

    SpriteFrame* find(const std::string& name) const { return regions.get(name); }
    const RefVector<Texture>& getPages() const { return pages; }

private:
    RefMap<std::string, SpriteFrame> regions;
    RefVector<Texture> pages;
};

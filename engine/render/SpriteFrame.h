#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/RefPtr.h"
#include "engine/render/Texture.h"

// One picture of a sheet, or a whole texture. It keeps its texture. Sizes are in design units and those of the
// untrimmed picture.
class SpriteFrame : public Ref {
public:
    // Where the frame lies in the sheet, in pixels from the top left.
    struct Cut {
        Rect rect;
        // Turned clockwise by a quarter: `rect` then has the size of the picture as it was before.
        bool turned = false;
        // From the middle of the untrimmed picture to the middle of what is left, y upwards.
        Vec2 offset;
        Size originalSize;
    };

    static SpriteFrame* create(Texture* texture) { return make<SpriteFrame>(texture); }
    static SpriteFrame* create(Texture* texture, const Cut& cut) { return make<SpriteFrame>(texture, cut); }
    bool init(Texture* texture);
    bool init(Texture* texture, const Cut& cut);

    Texture* getTexture() const { return texture; }
    const Cut& getCut() const { return cut; }
    Size getOriginalSize() const;

private:
    RefPtr<Texture> texture;
    Cut cut;
};

#pragma once

#include "engine/base/Affine.h"
#include "engine/base/RefPtr.h"
#include "engine/render/Texture.h"

// One picture of a sheet, or a whole texture. It keeps its texture. Places in the picture are fractions of the
// untrimmed one, counted from its lower left corner.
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
    // Null when the cut has no size.
    static SpriteFrame* create(Texture* texture, const Cut& cut) { return make<SpriteFrame>(texture, cut); }
    bool init(Texture* texture);
    bool init(Texture* texture, const Cut& cut);

    Texture* getTexture() const { return texture; }
    // Of the untrimmed picture, in design units.
    Size getOriginalSize() const;
    // What is left of the picture after trimming.
    const Rect& getVisiblePart() const { return visiblePart; }
    // The texture coordinates of a place.
    Vec2 textureAt(const Vec2& place) const { return placeToTexture.apply(place); }

private:
    RefPtr<Texture> texture;
    Size pixelSize;
    Rect visiblePart;
    Affine placeToTexture;
};

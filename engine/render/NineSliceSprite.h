#pragma once

#include "engine/render/Sprite.h"

// A picture whose middle stretches with the content size while its borders keep theirs. The middle is a rectangle in
// the picture's design units, y from its top edge; without one the picture stretches whole. Below the sum of two
// borders they shrink in proportion.
class NineSliceSprite : public Sprite {
public:
    static NineSliceSprite* create() { return make<NineSliceSprite>(); }
    // Null when the file or frame is missing.
    static NineSliceSprite* create(const std::string& file, const Rect& middle = Rect());
    static NineSliceSprite* createWithSpriteFrameName(const std::string& name, const Rect& middle = Rect());
    static NineSliceSprite* createWithSpriteFrame(SpriteFrame* frame, const Rect& middle = Rect());

    const Rect& getMiddle() const { return middle; }
    // A rectangle that reaches beyond the picture is cut to it.
    void setMiddle(const Rect& rect) { middle = rect; }

    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    // Fills a box in the node's own coordinates.
    void drawSlices(Renderer* renderer, const Affine& transform, const Rect& box);

private:
    Rect middle;
};

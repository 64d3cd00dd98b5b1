#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

class Texture;

// A font at one size, as a label uses it. Lengths are design units, places count from the pen on the baseline.
class Font : public Ref {
public:
    // What is drawn for a character: a part of a texture, in fractions of it from the top left, and where it goes.
    struct Picture {
        Texture* texture = nullptr;
        Rect part;
        Rect place;
    };

    struct Glyph {
        float advance = 0;
        Rect ink;
        Picture picture;
    };

    // Null for a character that shows nothing and takes no room. A glyph stays where it is as long as the font lives.
    virtual const Glyph* find(char32_t character) = 0;
    // The picture of a glyph of this font, ready for the next drawing. Without a texture there is nothing to draw.
    virtual const Picture& draw(const Glyph& glyph) = 0;
    // Changes when the pictures told so far no longer hold.
    virtual unsigned getPictureGeneration() const { return 0; }
    // Added between two neighbours.
    virtual float getKerning(char32_t left, char32_t right) = 0;

    float getLineHeight() const { return lineHeight; }
    // From the bottom of the line up to the baseline.
    float getBaseline() const { return baseline; }

protected:
    float lineHeight = 0;
    float baseline = 0;
};

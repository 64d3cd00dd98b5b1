#pragma once

#include "engine/text/FontFile.h"

class Texture;

// The textures that hold the glyphs of all outline fonts, whatever their size, so that most texts of a screen are drawn
// in one call. They sample as the coverage of the glyph with its outline in red, and of the glyph alone in alpha.
class GlyphPages {
public:
    // Copies a glyph into a page that has room, and tells which part of it was taken, in fractions from the top left.
    // Null when there is no such page.
    static Texture* add(const FontFile::Coverage& coverage, Rect& part);
    static void addPage();
    // Begins anew without a page. Those that the running frame draws from last until it has ended.
    static void clear();
    // Sends what was added to the graphics processor; once for many glyphs.
    static void upload();

    // Counts the beginnings: what was added before the last one must be added again.
    static unsigned getGeneration();
    static int getCount();
};

#pragma once

#include "engine/base/RefPtr.h"
#include "engine/text/Font.h"
#include "engine/text/FontFile.h"
#include "engine/text/TTFConfig.h"

#include <unordered_map>

// An outline font at one size and with one width of outline, shared by all labels that use it. Its measures do not
// depend on the screen; only the pictures of its glyphs do.
class OutlineFont : public Font {
public:
    // Null when the file cannot be read, or for a size of 0.
    static OutlineFont* get(const TTFConfig& config);

    OutlineFont(FontFile* file, float size, float outline);

    const Glyph* find(char32_t character) override;
    const Picture& draw(const Glyph& glyph) override;
    unsigned getPictureGeneration() const override;
    float getKerning(char32_t left, char32_t right) override;

private:
    struct OutlineGlyph : Glyph {
        unsigned index = 0;
        // Of the pages that hold its picture.
        unsigned generation = 0;
    };

    static void makeRoom();

    OutlineGlyph& glyphOf(char32_t character);
    void drawIntoPage(OutlineGlyph& glyph);
    float getPagesTaken() const;

    RefPtr<FontFile> file;
    float size = 0;
    float outline = 0;
    std::unordered_map<char32_t, OutlineGlyph> glyphs;
};

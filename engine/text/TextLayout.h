#pragma once

#include "engine/text/Font.h"
#include "engine/text/TTFConfig.h"

#include <string_view>
#include <vector>

// Where the letters of a text go. The origin is the lower left corner of the whole.
class TextLayout {
public:
    struct Style {
        // A side of 0 is as long as the text needs.
        Size box;
        // The length at which lines are wrapped; 0 for no limit. The width of a box is one, too.
        float maxLineWidth = 0;
        TextHAlignment horizontal = TextHAlignment::Left;
        TextVAlignment vertical = TextVAlignment::Top;
        float lineSpacing = 0;
        float kerning = 0;
        bool breakAnywhere = false;
    };

    struct Letter {
        // Null for a line feed, and for what shows nothing.
        const Font::Glyph* glyph = nullptr;
        Vec2 pen;
    };

    struct Line {
        std::size_t begin = 0;
        std::size_t end = 0;
        // Without the blanks at which it was wrapped.
        float width = 0;
        // The lower left corner.
        Vec2 origin;
    };

    // One letter for each character. An empty text has no line and no size.
    void arrange(std::u32string_view text, Font& font, const Style& style);
    void clear();

    const std::vector<Letter>& getLetters() const { return letters; }
    const std::vector<Line>& getLines() const { return lines; }
    const Size& getSize() const { return size; }

private:
    std::size_t fillLine(std::u32string_view text, std::size_t begin, Font& font, const Style& style);
    void closeLine(std::u32string_view text, std::size_t begin, std::size_t end, bool wrapped);
    void align(const Font& font, const Style& style);

    std::vector<Letter> letters;
    std::vector<Line> lines;
    Size size;
};

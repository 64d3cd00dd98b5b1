/*
 * Breaks a text into lines, then aligns them. fillLine places letters from 0 on each line and
 * closes it at a line feed, at the limit or at the end; only when all lines are known can align
 * work out the whole size and shift each letter to its final place. Letters and characters share
 * their indices throughout.
 */
#include "engine/text/TextLayout.h"

#include "engine/text/Characters.h"

#include <algorithm>

namespace {

// A line that is as long as its limit on paper must not be wrapped.
constexpr float kTolerance = 0.01f;

// The share of the free room that goes before the text.
constexpr float shareBefore(TextHAlignment alignment) { return static_cast<float>(alignment) / 2; }
// Rests on the enumerators' order: 0, 1 and 2 give 0, 0.5 and 1.
constexpr float shareBefore(TextVAlignment alignment) { return static_cast<float>(alignment) / 2; }

float lineLimit(const TextLayout::Style& style) {
    if (style.box.width <= 0) return style.maxLineWidth;
    return style.maxLineWidth > 0 ? std::min(style.box.width, style.maxLineWidth) : style.box.width;
}

}

void TextLayout::clear() {
    letters.clear();
    lines.clear();
    size = {};
}

void TextLayout::arrange(std::u32string_view text, Font& font, const Style& style) {
    clear();
    if (text.empty()) return;
    for (char32_t character : text) letters.push_back({font.find(character), Vec2()});
    // For "a\n" begin runs 0, 2, 3: a final line feed opens one more, empty line, and size + 1
    // ends the loop.
    std::size_t begin = 0;
    while (begin <= text.size()) begin = fillLine(text, begin, font, style);
    align(font, style);
}

// Answers where the next line begins; behind the end there is none.
std::size_t TextLayout::fillLine(std::u32string_view text, std::size_t begin, Font& font, const Style& style) {
    const float limit = lineLimit(style);
    float pen = 0;
    // Where the line may end between words, and where it may if need be.
    std::size_t wordEnd = begin;
    std::size_t letterEnd = begin;
    for (std::size_t i = begin; i < text.size(); i++) {
        if (text[i] == '\n') {
            closeLine(text, begin, i, false);
            return i + 1;
        }
        bool isMark = isCombiningMark(text[i]);
        // A mark never starts a line by this rule, so it stays with its letter.
        if (!isMark) letterEnd = i;
        if (i > begin && canBreakBetween(text[i - 1], text[i], style.breakAnywhere)) wordEnd = i;
        const Font::Glyph* glyph = letters[i].glyph;
        if (!glyph) continue;

        if (i > begin && !isMark) pen += style.kerning + font.getKerning(text[i - 1], text[i]);
        // Blanks may run past the limit; closeLine leaves them out of the width.
        bool isFull = limit > 0 && pen + glyph->advance > limit + kTolerance && !isBlank(text[i]);
        std::size_t end = wordEnd > begin ? wordEnd : letterEnd;
        // Without end > begin, a first letter wider than the limit would yield an empty line and
        // no progress, forever.
        if (isFull && end > begin) {
            closeLine(text, begin, end, true);
            return end;
        }
        // Assigned, not added to, as letters moved to the next line are placed a second time
        // there.
        letters[i].pen.x = pen;
        pen += glyph->advance;
    }
    closeLine(text, begin, text.size(), false);
    return text.size() + 1;
}

// Trailing blanks count towards the width unless the line was wrapped. Letters without a glyph
// have no pen to measure from and are passed over.
void TextLayout::closeLine(std::u32string_view text, std::size_t begin, std::size_t end, bool wrapped) {
    std::size_t last = end;
    while (last > begin && (!letters[last - 1].glyph || (wrapped && isBlank(text[last - 1])))) last--;
    float width = last > begin ? letters[last - 1].pen.x + letters[last - 1].glyph->advance : 0;
    lines.push_back({begin, end, width, Vec2()});
}

void TextLayout::align(const Font& font, const Style& style) {
    const float lineHeight = font.getLineHeight();
    const float step = lineHeight + style.lineSpacing;
    const float height = std::max(lineHeight + step * static_cast<float>(lines.size() - 1), 0.0f);
    float width = 0;
    for (const Line& line : lines) width = std::max(width, line.width);
    size = {style.box.width > 0 ? style.box.width : width, style.box.height > 0 ? style.box.height : height};

    // Three lines of 20 with a spacing of 5 are 70 high. In a box of 100, aligned to the bottom,
    // the first starts at 100 - 30 - 20 = 50, the others at 25 and 0.
    float bottom = size.height - (size.height - height) * shareBefore(style.vertical) - lineHeight;
    for (Line& line : lines) {
        line.origin = {(size.width - line.width) * shareBefore(style.horizontal), bottom};
        for (std::size_t i = line.begin; i < line.end; i++) {
            letters[i].pen += line.origin + Vec2(0, font.getBaseline());
        }
        bottom -= step;
    }
}

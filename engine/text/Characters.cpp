/*
 * Sorts characters by their code points to decide where a line may end. Control characters, marks
 * and East Asian signs are looked up in tables of ranges, blanks are compared directly.
 * canBreakBetween() builds on these tests, and their order in it settles which one wins.
 */
#include "engine/text/Characters.h"

#include <algorithm>
#include <span>
#include <string_view>

namespace {

struct Range {
    char32_t first;
    char32_t last;
};

constexpr char32_t kZeroWidthSpace = 0x200B;

constexpr Range kInvisible[] = {
    {0x00, 0x08},     {0x0A, 0x1F},     {0x7F, 0x9F},     {0xAD, 0xAD},     {0x200B, 0x200F},
    {0x2028, 0x202E}, {0x2060, 0x206F}, {0xFE00, 0xFE0F}, {0xFEFF, 0xFEFF},
};

constexpr Range kMarks[] = {
    {0x0300, 0x036F}, {0x0483, 0x0489}, {0x0E31, 0x0E31}, {0x0E34, 0x0E3A}, {0x0E47, 0x0E4E},
    {0x1AB0, 0x1AFF}, {0x1DC0, 0x1DFF}, {0x20D0, 0x20FF}, {0x3099, 0x309A}, {0xFE20, 0xFE2F},
};

// Ideographs, kana and the signs among them; Korean sets blanks between its words.
constexpr Range kChineseOrJapanese[] = {
    {0x2E80, 0x312F}, {0x3190, 0x4DBF}, {0x4E00, 0x9FFF}, {0xF900, 0xFAFF}, {0xFF00, 0xFFEF}, {0x20000, 0x3FFFF},
};

// Signs that no Chinese or Japanese line begins with, or ends with.
constexpr std::u32string_view kClosing =
    U"、。，．：；！？）］｝〕〉》」』】〗〟’”…‥ー々ゝゞ・％ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ";
constexpr std::u32string_view kOpening = U"（［｛〔〈《「『【〖〝‘“￥＄";

bool isIn(char32_t character, std::span<const Range> ranges) {
    // Finds the first range that ends at or after the character, then asks whether it has begun.
    // This needs sorted ranges that do not overlap: in kInvisible both 0x09 and 0x0A lead to
    // {0x0A, 0x1F}, which holds only the second.
    auto range = std::lower_bound(ranges.begin(), ranges.end(), character,
                                  [](const Range& range, char32_t character) { return range.last < character; });
    return range != ranges.end() && range->first <= character;
}

bool isIn(char32_t character, std::u32string_view signs) { return signs.find(character) != signs.npos; }

}

bool isBlank(char32_t character) {
    // The figure space, 0x2007, is left out because Unicode does not let a line break at it.
    return character == ' ' || character == '\t' || character == 0x3000 || character == kZeroWidthSpace ||
           (character >= 0x2000 && character <= 0x200A && character != 0x2007);
}

bool isInvisible(char32_t character) { return isIn(character, kInvisible); }
bool isCombiningMark(char32_t character) { return isIn(character, kMarks); }

bool canBreakBetween(char32_t left, char32_t right, bool anywhere) {
    // Tested first, so that neither `anywhere` nor a blank on the left parts a mark from its
    // character.
    if (isCombiningMark(right)) return false;
    if (anywhere || isBlank(left)) return true;
    return isIn(left, kChineseOrJapanese) && isIn(right, kChineseOrJapanese) && !isIn(left, kOpening) &&
           !isIn(right, kClosing);
}

/*
 * Converts text between UTF-8, UTF-16 and UTF-32 by way of single code points: `next` decodes one
 * from UTF-8 and `append` encodes one. The four converters are strict: they build the result aside
 * and move it to the target only at the end, so a failure returns false and leaves the target as
 * it was. `readUtf8` is the lenient one and skips what it can't decode.
 */
#include "engine/base/Utf8.h"

#include <cstdint>

namespace {

// Lies above `kLargest`, so it can't be mistaken for a code point.
constexpr char32_t kMalformed = 0xFFFFFFFF;
constexpr char32_t kLargest = 0x10FFFF;

bool isSurrogate(char32_t point) { return point >= 0xD800 && point <= 0xDFFF; }

// Reads one code point and moves on behind it. Overlong forms, surrogates and cut-off sequences are malformed.
char32_t next(std::string_view text, std::size_t& index) {
    // The index must be below the size. It moves on by at least one byte even on failure, so
    // callers' loops end.
    auto first = static_cast<std::uint8_t>(text[index++]);
    if (first < 0x80) return first;
    int rest = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    // Bytes below 0xC2 are continuation bytes or would start an overlong pair; those above 0xF4
    // would exceed `kLargest`. The length is checked here, before the loop reads on.
    if (first < 0xC2 || first > 0xF4 || index + rest > text.size()) return kMalformed;
    // Keeps the payload of the lead byte: 5, 4 or 3 bits for 1, 2 or 3 further bytes. E2 82 AC
    // starts with 2, then becomes 0x82, then 0x20AC.
    char32_t point = first & (0x3F >> rest);
    for (int i = 0; i < rest; i++) {
        auto byte = static_cast<std::uint8_t>(text[index++]);
        if ((byte & 0xC0) != 0x80) return kMalformed;
        point = point << 6 | (byte & 0x3F);
    }
    // The smallest point that needs this many further bytes; E0 80 80 decodes to 0, below 0x800,
    // and is refused as overlong.
    constexpr char32_t kSmallest[] = {0, 0x80, 0x800, 0x10000};
    return point < kSmallest[rest] || point > kLargest || isSurrogate(point) ? kMalformed : point;
}

// Checks nothing: callers pass only points up to `kLargest` that are no surrogates.
void append(char32_t point, std::string& target) {
    auto put = [&target](char32_t byte) { target.push_back(static_cast<char>(byte)); };
    if (point < 0x80) {
        put(point);
    } else if (point < 0x800) {
        put(0xC0 | point >> 6);
        put(0x80 | (point & 0x3F));
    } else if (point < 0x10000) {
        put(0xE0 | point >> 12);
        put(0x80 | (point >> 6 & 0x3F));
        put(0x80 | (point & 0x3F));
    } else {
        put(0xF0 | point >> 18);
        put(0x80 | (point >> 12 & 0x3F));
        put(0x80 | (point >> 6 & 0x3F));
        put(0x80 | (point & 0x3F));
    }
}

}

bool utf8ToUtf32(std::string_view text, std::u32string& target) {
    std::u32string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size();) {
        char32_t point = next(text, i);
        if (point == kMalformed) return false;
        result.push_back(point);
    }
    target = std::move(result);
    return true;
}

bool utf32ToUtf8(std::u32string_view text, std::string& target) {
    std::string result;
    result.reserve(text.size());
    for (char32_t point : text) {
        if (point > kLargest || isSurrogate(point)) return false;
        append(point, result);
    }
    target = std::move(result);
    return true;
}

bool utf8ToUtf16(std::string_view text, std::u16string& target) {
    std::u16string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size();) {
        char32_t point = next(text, i);
        if (point == kMalformed) return false;
        if (point >= 0x10000) {
            // Splits the 20 bits above 0x10000 into two units: 0x1F600 leaves 0xF600, whose upper
            // bits give 0xD83D and lower ten 0xDE00. The second is pushed by the shared line
            // below.
            result.push_back(static_cast<char16_t>(0xD800 + ((point - 0x10000) >> 10)));
            point = 0xDC00 + ((point - 0x10000) & 0x3FF);
        }
        result.push_back(static_cast<char16_t>(point));
    }
    target = std::move(result);
    return true;
}

bool utf16ToUtf8(std::u16string_view text, std::string& target) {
    std::string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); i++) {
        char32_t point = text[i];
        if (isSurrogate(point)) {
            // A high unit must come first with a low one right behind it; a lone or reversed
            // surrogate fails the whole text.
            bool paired = point < 0xDC00 && i + 1 < text.size() && text[i + 1] >= 0xDC00 && text[i + 1] <= 0xDFFF;
            if (!paired) return false;
            point = 0x10000 + ((point - 0xD800) << 10) + (text[++i] - 0xDC00);
        }
        append(point, result);
    }
    target = std::move(result);
    return true;
}

std::u32string readUtf8(std::string_view text) {
    std::u32string result;
    for (std::size_t i = 0; i < text.size();) {
        std::size_t start = i;
        char32_t point = next(text, i);
        if (point != kMalformed) {
            result.push_back(point);
        } else {
            // Retries one byte further on, not where decoding stopped, so that a valid character
            // inside a broken sequence survives: E2 82 41 yields "A".
            i = start + 1;
        }
    }
    return result;
}

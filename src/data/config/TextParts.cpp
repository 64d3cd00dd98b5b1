/*
 * Splits a configured text once, in the constructor, and converts single parts on request, so that
 * callers can read optional values by position without checking the count first.
 */
#include "data/config/TextParts.h"

#include "framework/core/QNString.h"

using quarn2d::QNString;

TextParts::TextParts(std::string_view text, std::string_view separator)
    : parts(QNString::componentsSeparatedByStringV(text, separator, false)) {}

// Reads through operator[], which gives an empty text past the end, so a missing part and an empty
// one fail alike: of "120,,0.5", has(0, 2) is false and has(2) is true.
bool TextParts::has(std::size_t index, std::size_t count) const {
    for (std::size_t i = index; i < index + count; ++i) {
        if ((*this)[i].empty()) return false;
    }
    return true;
}

const std::string& TextParts::operator[](std::size_t index) const {
    // Static because the caller gets a reference, which has to outlive the call.
    static const std::string kMissing;
    return index < size() ? parts[index] : kMissing;
}

int TextParts::intAt(std::size_t index, int fallback) const {
    return has(index) ? QNString::intValue(parts[index]) : fallback;
}

float TextParts::floatAt(std::size_t index, float fallback) const {
    return has(index) ? QNString::floatValue(parts[index]) : fallback;
}

bool TextParts::boolAt(std::size_t index, bool fallback) const {
    return has(index) ? QNString::boolValue(parts[index]) : fallback;
}

std::vector<int> TextParts::ints() const {
    std::vector<int> numbers;
    for (const std::string& part : parts) numbers.push_back(QNString::intValue(part));
    return numbers;
}

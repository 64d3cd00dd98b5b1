/*
 * Builds the strings that labels show and works on single letters of a label. Label letters are
 * counted in decoded characters while std::string counts bytes, so positions go through
 * countLetters before they reach a label. The highlight marks and the vector's comma are both read
 * by split. Nothing is kept between calls.
 */
#include "ui/util/StringUtil.h"

#include "engine/base/Truncate.h"
#include "engine/base/Utf8.h"
#include "engine/text/Label.h"
#include "framework/core/QNString.h"

#include <cmath>
#include <sstream>

using quarn2d::QNString;

namespace {

constexpr std::string_view kPlaceholder = "{0}";
constexpr const char* kHighlightMark = "#";
constexpr int kDigitGroup = 3;

int countLetters(const std::string& text) { return static_cast<int>(readUtf8(text).size()); }

void colorLetters(Label* label, int from, int to, const Color3& color) {
    for (int i = from; i < to; i++) {
        // A letter without a sprite is passed over, but it still takes up its index.
        if (Sprite* letter = label->getLetter(i)) letter->setColor(color);
    }
}

}

std::vector<std::string> StringUtil::split(const std::string& text, const std::string& delimiter) {
    return QNString::componentsSeparatedByStringV(text, delimiter, false);
}

std::string StringUtil::replaceLocalizedStringNum(const std::string& text, int number) {
    return replaceLocalizedStringString(text, std::to_string(number));
}

std::string StringUtil::replaceLocalizedStringString(const std::string& text, const std::string& value) {
    const std::size_t place = text.find(kPlaceholder);
    return place == std::string::npos ? text : std::string(text).replace(place, kPlaceholder.size(), value);
}

std::string StringUtil::to_string_with_precision(float number, int digits) {
    const float unit = std::pow(10.0f, static_cast<float>(digits));
    std::ostringstream text;
    // 1.236 with two digits: 123.6 + 0.5 is cut to 124, and 124 / 100 gives 1.24. The stream's
    // default format writes no zeros at the end.
    text << static_cast<float>(truncated<int>(number * unit + 0.5f)) / unit;
    return text.str();
}

std::string StringUtil::to_string_with_space(int number) {
    std::string text = std::to_string(number);
    const int firstDigit = number < 0 ? 1 : 0;
    // Working from the right keeps the places still to come valid: 1234567 gets a space at 4, then
    // at 1. The minus sign does not count as a digit, so -123 stays whole.
    for (int place = static_cast<int>(text.size()) - kDigitGroup; place > firstDigit; place -= kDigitGroup) {
        text.insert(static_cast<std::size_t>(place), " ");
    }
    return text;
}

void StringUtil::setHighlightStringForLabel(Label* label, const std::string& text, const Color3& normal,
                                            const Color3& highlight) {
    if (!label) return;
    const std::vector<std::string> pieces = split(text, kHighlightMark);
    std::string plain;
    for (const std::string& piece : pieces) plain += piece;
    // The string has to be set before the colouring, which looks letters up in the label.
    label->setString(plain);

    int place = 0;
    bool isHighlighted = false;
    // Pieces alternate between normal and highlight. "Collect #3# stars" colours letters 0 to 7
    // normal, 8 highlighted and 9 to 14 normal. A text that begins with a mark has an empty first
    // piece, which keeps the turns right.
    for (const std::string& piece : pieces) {
        const int end = place + countLetters(piece);
        colorLetters(label, place, end, isHighlighted ? highlight : normal);
        place = end;
        isHighlighted = !isHighlighted;
    }
}

Vec2 StringUtil::getLetterWorldPos(Label* label, const std::string& marker) {
    // An empty marker would be found at 0 in any text, so it counts as not found.
    const std::size_t place = label && !marker.empty() ? label->getString().find(marker) : std::string::npos;
    if (place == std::string::npos) return {};
    // The byte offset becomes a letter index by counting the letters before it.
    const Sprite* letter = label->getLetter(countLetters(label->getString().substr(0, place)));
    return letter ? letter->toWorld(Vec2(letter->getContentSize()) / 2) : Vec2();
}

Vec2 StringUtil::tryToParseVec2(const std::string& text) {
    const std::vector<std::string> numbers = split(text, ",");
    auto read = [&numbers](std::size_t index) {
        return index < numbers.size() ? QNString::floatValue(numbers[index]) : 0;
    };
    return {read(0), read(1)};
}

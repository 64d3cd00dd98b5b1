#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"

#include <string>
#include <vector>

class Label;

// What the screens do with texts.
class StringUtil {
public:
    // The pieces between the delimiters, empty ones included; none for an empty text.
    static std::vector<std::string> split(const std::string& text, const std::string& delimiter);

    // Localised texts have a place for a number or a name: "Level {0}". Only the first one is filled.
    static std::string replaceLocalizedStringNum(const std::string& text, int number);
    static std::string replaceLocalizedStringString(const std::string& text, const std::string& value);

    // Rounded to so many decimals and without zeros at the end: 1.236 gives "1.24", 2.0 gives "2".
    static std::string to_string_with_precision(float number, int digits);
    // In groups of three: "1 234 567".
    static std::string to_string_with_space(int number);

    // Shows a text whose "#" are marks: "Collect #3# stars" reads without them, the 3 in the highlight's colour.
    static void setHighlightStringForLabel(Label* label, const std::string& text, const Color3& normal,
                                           const Color3& highlight);
    // The middle of the first letter that is the marker, in the world: where a screen puts an icon into a text. (0, 0)
    // when there is none.
    static Vec2 getLetterWorldPos(Label* label, const std::string& marker);

    // Reads "12.5,-3". What is missing is 0.
    static Vec2 tryToParseVec2(const std::string& text);
};

/*
 * Holds plain values that choose font and alignment; TextLayout computes with the enumerators'
 * order.
 */
#pragma once

#include <string>

enum class TextHAlignment { Left, Center, Right };
enum class TextVAlignment { Top, Center, Bottom };

// The font of a label.
struct TTFConfig {
    std::string fontFilePath;
    float fontSize = 12;
    float outlineSize = 0;

    bool operator==(const TTFConfig&) const = default;
};

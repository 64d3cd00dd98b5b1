#pragma once

#include "engine/base/Geometry.h"

#include <string>
#include <string_view>
#include <vector>

// A configured text that lists values between separators: "120,,0.5". A part that is empty or missing reads as its
// fallback, and the empty text has no parts.
class TextParts {
public:
    TextParts(std::string_view text, std::string_view separator);

    std::size_t size() const { return parts.size(); }
    auto begin() const { return parts.begin(); }
    auto end() const { return parts.end(); }

    // Whether so many parts from the index on are there, and none of them empty.
    bool has(std::size_t index, std::size_t count = 1) const;
    const std::string& operator[](std::size_t index) const;

    int intAt(std::size_t index, int fallback = 0) const;
    float floatAt(std::size_t index, float fallback = 0) const;
    bool boolAt(std::size_t index, bool fallback = false) const;

    // One for each part, 0 for an empty one.
    std::vector<int> ints() const;
    // The first two parts.
    Vec2 vec2(const Vec2& fallback = {}) const { return {floatAt(0, fallback.x), floatAt(1, fallback.y)}; }

private:
    std::vector<std::string> parts;
};

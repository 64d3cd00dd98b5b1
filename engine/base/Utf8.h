#pragma once

#include <string>
#include <string_view>

// Conversions between the encodings of a text. Each answers false for malformed input and then leaves the target as it
// was.
bool utf8ToUtf32(std::string_view text, std::u32string& target);
bool utf32ToUtf8(std::u32string_view text, std::string& target);
bool utf8ToUtf16(std::string_view text, std::u16string& target);
bool utf16ToUtf8(std::u16string_view text, std::string& target);

// The characters of a text that comes from outside. What is malformed is left out.
std::u32string readUtf8(std::string_view text);

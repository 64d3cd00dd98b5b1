#include "framework/core/QNString.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <memory>
#include <type_traits>

namespace quarn2d {

namespace {

// The longest formatted text, with its final zero.
constexpr std::size_t kFormatBuffer = 102400;

}

QNString* QNString::createWithFormat(const char* format, ...) {
    QNString* string = create();
    if (!string) return nullptr;
    std::va_list arguments;
    va_start(arguments, format);
    string->initWithFormatAndValist(format, arguments);
    va_end(arguments);
    return string;
}

bool QNString::initWithFormatAndValist(const char* format, std::va_list arguments) {
    std::unique_ptr<char[]> buffer(new (std::nothrow) char[kFormatBuffer]);
    if (!buffer) return false;
    buffer[0] = '\0';
    std::vsnprintf(buffer.get(), kFormatBuffer, format, arguments);
    text = buffer.get();
    return true;
}

int QNString::intValue(const std::string& text) { return static_cast<int>(int64Value(text)); }
unsigned QNString::uintValue(const std::string& text) { return static_cast<unsigned>(int64Value(text)); }
std::int64_t QNString::int64Value(const std::string& text) { return std::strtoll(text.c_str(), nullptr, 10); }
float QNString::floatValue(const std::string& text) { return static_cast<float>(doubleValue(text)); }
double QNString::doubleValue(const std::string& text) { return std::strtod(text.c_str(), nullptr); }

bool QNString::boolValue(const std::string& text) {
    std::string lowered = lowercaseString(text);
    return !text.empty() && std::strcmp(lowered.c_str(), "0") != 0 && std::strcmp(lowered.c_str(), "false") != 0;
}

template <class T> T QNString::as() const {
    if constexpr (std::is_same_v<T, bool>)
        return boolValue();
    else if constexpr (std::is_floating_point_v<T>)
        return static_cast<T>(doubleValue());
    else if constexpr (std::is_signed_v<T>)
        return static_cast<T>(int64Value());
    else
        return uintValue();
}

template bool QNString::as() const;
template int QNString::as() const;
template unsigned QNString::as() const;
template float QNString::as() const;
template double QNString::as() const;
template std::int64_t QNString::as() const;
template std::uint64_t QNString::as() const;

std::string QNString::lowercaseString(std::string text) {
    for (char& letter : text) {
        if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
    }
    return text;
}

std::string QNString::uppercaseString(std::string text) {
    for (char& letter : text) {
        if (letter >= 'a' && letter <= 'z') letter -= 'a' - 'A';
    }
    return text;
}

bool QNString::isEqual(const char* other) const { return other && std::strcmp(text.c_str(), other) == 0; }

std::vector<std::string> QNString::componentsSeparatedByStringV(std::string_view text, std::string_view separator,
                                                                bool skipEmpty) {
    std::vector<std::string> pieces;
    if (text.empty() || separator.empty()) return pieces;
    for (std::size_t start = 0, end = 0; end != std::string_view::npos; start = end + separator.size()) {
        end = text.find(separator, start);
        std::string_view piece = text.substr(start, end - start);
        if (!piece.empty() || !skipEmpty) pieces.emplace_back(piece);
    }
    return pieces;
}

}

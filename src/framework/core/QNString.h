#pragma once

#include "engine/base/Ref.h"

#include <cstdarg>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace quarn2d {

// Text that can stand among counted objects, and what the game does with plain text.
class QNString : public Ref {
public:
    // Takes what the constructors take.
    template <class... Args> static QNString* create(Args&&... args) {
        return makeValue<QNString>(std::forward<Args>(args)...);
    }
    static QNString* createWithString(const QNString& other) { return create(other); }
    // Printf form; longer results are cut at 102,399 bytes.
    [[gnu::format(printf, 1, 2)]] static QNString* createWithFormat(const char* format, ...);

    QNString() = default;
    explicit QNString(std::string text) : text(std::move(text)) {}
    explicit QNString(const char* text) : text(text) {}

    virtual bool initWithFormatAndValist(const char* format, std::va_list arguments);

    const std::string& getString() const { return text; }
    const char* getCString() const { return text.c_str(); }
    std::size_t length() const { return text.size(); }
    bool empty() const { return text.empty(); }

    // The number at the start of the text, behind white space; 0 when there is none.
    static int intValue(const std::string& text);
    static unsigned uintValue(const std::string& text);
    static std::int64_t int64Value(const std::string& text);
    static float floatValue(const std::string& text);
    static double doubleValue(const std::string& text);
    // False for the empty text, "0" and "false" in any case, true for everything else.
    static bool boolValue(const std::string& text);
    int intValue() const { return intValue(text); }
    unsigned uintValue() const { return uintValue(text); }
    std::int64_t int64Value() const { return int64Value(text); }
    float floatValue() const { return floatValue(text); }
    double doubleValue() const { return doubleValue(text); }
    bool boolValue() const { return boolValue(text); }
    // The reading for a type that is known by its name only. Wide unsigned numbers are read as 32 bits.
    template <class T> T as() const;

    // Only the letters A to Z change, so UTF-8 stays whole.
    static std::string lowercaseString(std::string text);
    static std::string uppercaseString(std::string text);
    std::string lowercaseString() const { return lowercaseString(text); }
    std::string uppercaseString() const { return uppercaseString(text); }
    QNString* lowercaseQNString() const { return create(lowercaseString()); }
    QNString* uppercaseQNString() const { return create(uppercaseString()); }

    // A null pointer is never contained and never equal. Equality ends at the first zero byte of either text.
    bool containsString(const char* part) const { return part && text.find(part) != std::string::npos; }
    bool containsString(const std::string& part) const { return text.find(part) != std::string::npos; }
    bool containsString(const QNString* part) const { return part && containsString(part->text); }
    bool isEqual(const char* other) const;
    bool isEqual(const std::string& other) const { return isEqual(other.c_str()); }
    bool isEqual(const QNString* other) const { return other && isEqual(other->text); }
    bool isEqual(const QNString& other) const { return isEqual(other.text); }
    bool operator==(const char* other) const { return isEqual(other); }
    bool operator==(const std::string& other) const { return isEqual(other); }
    bool operator==(const QNString* other) const { return isEqual(other); }
    bool operator==(const QNString& other) const { return isEqual(other); }

    // The pieces between the separators; none for an empty text or separator.
    static std::vector<std::string> componentsSeparatedByStringV(std::string_view text, std::string_view separator,
                                                                 bool skipEmpty);
    std::vector<std::string> componentsSeparatedByStringV(std::string_view separator, bool skipEmpty) const {
        return componentsSeparatedByStringV(text, separator, skipEmpty);
    }

private:
    std::string text;
};

}

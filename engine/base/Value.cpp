/*
 * Reads a variant of plain kinds as whichever kind the caller asks for. Numeric readings run
 * through asDouble, which also parses text; only int and unsigned convert to each other directly.
 * Container readings hand out references, either into the value itself or to a shared empty
 * container, so nothing is copied.
 */
#include "engine/base/Value.h"

#include "engine/base/Truncate.h"

#include <charconv>
#include <cstdlib>

namespace {

template <class Number> std::string decimal(Number value) {
    // The longest double in plain form has 309 digits before its point, or some 340 places behind it.
    char digits[400];
    std::to_chars_result end{};
    if constexpr (std::is_floating_point_v<Number>) {
        // The type stays the one the value holds, so the float 0.1 gives "0.1"; widened to double
        // first, it would give 0.10000000149011612.
        end = std::to_chars(digits, digits + sizeof digits, value, std::chars_format::fixed);
    } else {
        end = std::to_chars(digits, digits + sizeof digits, value);
    }
    return std::string(digits, end.ptr);
}

template <class Container, class Variant> const Container& containerIn(const Variant& content) {
    static const Container none;
    const Container* container = std::get_if<Container>(&content);
    return container ? *container : none;
}

}

Value::Value(ValueList value) : content(std::move(value)) {}
Value::Value(ValueMap value) : content(std::move(value)) {}
Value::Value(ValueMapInt value) : content(std::move(value)) {}

int Value::asInt() const {
    // The cast keeps the bits: 4294967295 reads as -1, and asUInt turns -1 back into 4294967295.
    if (const auto* value = std::get_if<unsigned>(&content)) return static_cast<int>(*value);
    return truncated<int>(asDouble());
}

unsigned Value::asUInt() const {
    if (const auto* value = std::get_if<int>(&content)) return static_cast<unsigned>(*value);
    return truncated<unsigned>(asDouble());
}

double Value::asDouble() const {
    return std::visit(
        [](const auto& value) -> double {
            using Type = std::decay_t<decltype(value)>;
            if constexpr (std::is_arithmetic_v<Type>) return value;
            // Parsing stops at the first character that fits no number: "12px" gives 12 and "abc"
            // gives 0.
            if constexpr (std::is_same_v<Type, std::string>) return std::strtod(value.c_str(), nullptr);
            return 0;
        },
        content);
}

bool Value::asBool() const {
    // Text is compared here, not parsed, so "0.0" and "no" count as true.
    if (const auto* text = std::get_if<std::string>(&content))
        return !text->empty() && *text != "0" && *text != "false";
    return asDouble() != 0;
}

std::string Value::asText() const {
    return std::visit(
        [](const auto& value) -> std::string {
            using Type = std::decay_t<decltype(value)>;
            if constexpr (std::is_same_v<Type, std::string>) return value;
            if constexpr (std::is_same_v<Type, bool>) return value ? "true" : "false";
            if constexpr (std::is_same_v<Type, unsigned char>) return decimal<int>(value);
            // The tests are not chained by else, so this one must exclude bool itself: to_chars
            // has a deleted overload for it, and the template would not compile.
            if constexpr (std::is_arithmetic_v<Type> && !std::is_same_v<Type, bool> &&
                          !std::is_same_v<Type, unsigned char>) {
                return decimal(value);
            }
            return {};
        },
        content);
}

const ValueList& Value::asList() const { return containerIn<ValueList>(content); }
const ValueMap& Value::asMap() const { return containerIn<ValueMap>(content); }
const ValueMapInt& Value::asMapInt() const { return containerIn<ValueMapInt>(content); }

const Value& valueAt(const ValueMap& map, const std::string& key) {
    static const Value none;
    // find adds no entry for a missing key. A reference to a found value lasts no longer than its
    // entry.
    auto found = map.find(key);
    return found == map.end() ? none : found->second;
}

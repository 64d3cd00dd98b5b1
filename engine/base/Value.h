#pragma once

#include <string>
#include <unordered_map>
#include <variant>
#include <vector>

class Value;
using ValueList = std::vector<Value>;
using ValueMap = std::unordered_map<std::string, Value>;
using ValueMapInt = std::unordered_map<int, Value>;

// A plain value of one of several kinds, as property lists hold them. Its readings are safe for every kind: text is
// read as a number where one is asked for, and what has no such reading gives 0, false or empty.
class Value {
public:
    enum class Kind { None, Byte, Int, UInt, Float, Double, Bool, Text, List, Map, MapInt };

    Value() = default;
    explicit Value(unsigned char value) : content(value) {}
    explicit Value(int value) : content(value) {}
    explicit Value(unsigned value) : content(value) {}
    explicit Value(float value) : content(value) {}
    explicit Value(double value) : content(value) {}
    explicit Value(bool value) : content(value) {}
    explicit Value(const char* value) : content(std::string(value)) {}
    explicit Value(std::string value) : content(std::move(value)) {}
    explicit Value(ValueList value);
    explicit Value(ValueMap value);
    explicit Value(ValueMapInt value);

    Kind getKind() const { return static_cast<Kind>(content.index()); }
    bool isNone() const { return getKind() == Kind::None; }

    int asInt() const;
    unsigned asUInt() const;
    float asFloat() const { return static_cast<float>(asDouble()); }
    double asDouble() const;
    bool asBool() const;
    // Numbers in plain decimal form; lists and maps give the empty text.
    std::string asText() const;
    // An empty container for any other kind.
    const ValueList& asList() const;
    const ValueMap& asMap() const;
    const ValueMapInt& asMapInt() const;

    bool operator==(const Value&) const = default;

private:
    std::variant<std::monostate, unsigned char, int, unsigned, float, double, bool, std::string, ValueList, ValueMap,
                 ValueMapInt>
        content;
};

// The value stored under the key, or a value of kind None.
const Value& valueAt(const ValueMap& map, const std::string& key);
